/*
 * Draws grey placeholder layouts for settings screens out of the helpers in skeletonParts. A
 * component reads the theme, and where the layout depends on it the device type, then builds a
 * tree of nested boxes and bars by plain function calls instead of JSX. Local helper functions
 * return one card or line, and repeat, grid or a spread places the copies. The exported constants
 * are memo wrappers around the Inner functions, so a parent's re-render with equal props does not
 * redraw them.
 */
import { memo } from 'react';
import { colors, ns } from '../theme/themeIndex';
import { useThemeTokens } from '../theme/useThemeTokens';
import { useDeviceType } from '../useDeviceType';
import {
  bar,
  bars,
  box,
  card,
  grid,
  pageHeader,
  pill,
  repeat,
  search,
  square,
  twoLines,
} from './skeletonParts';

interface GridProps {
  cardCount?: number;
  showSearch?: boolean;
  /**
   * A lower bound: a card still grows when its content is taller.
   */
  cardMinHeight?: number;
}

export function SettingsGridSkeletonInner({
  cardCount = 6,
  showSearch = true,
  cardMinHeight = 100,
}: GridProps) {
  const theme = useThemeTokens();
  const { isTablet } = useDeviceType();
  // A false part such as a switched-off search renders nothing. The search bar takes one style
  // object rather than an array, so its two margins are merged by spreading. With the default 6
  // cards, a tablet shows 2 rows of 3 and a phone 3 rows of 2.
  return box(
    ns.flex1,
    pageHeader({ title: 120, count: [28, 20], below: ns.mb3h }),
    showSearch && search({ ...ns.mx1, ...ns.mb3h }),
    grid(isTablet ? 3 : 2, cardCount, () =>
      card(
        theme,
        { minHeight: cardMinHeight },
        box(
          [ns.row, ns.itemsStart, ns.gap2],
          box([ns.flex1, ns.gap1h], bar('70%', 14), bar('45%', 11)),
          square(32, 8),
        ),
      ),
    ),
  );
}

export function SettingsCategoryListSkeletonInner() {
  const theme = useThemeTokens();
  // Cards with an even index get two extra indented bars. Of the five cards, those at 0, 2 and 4
  // are taller, which varies the list. The indent of 34 exceeds the 24 wide square, so the extra
  // bars start to the right of it.
  const categoryCard = (index: number) =>
    card(
      theme,
      null,
      box(
        ns.rowBetween,
        box([ns.flex1RowCenter, ns.gap2h], square(24, 6), bar('50%', 14)),
        box([ns.row, ns.gap1h], square(28, 6), square(28, 6), square(28, 6)),
      ),
      index % 2 === 0 && box([ns.mt2h, ns.gap1h, { paddingLeft: 34 }], bar('60%', 12), bar('45%', 12)),
    );
  return box(
    ns.flex1,
    pageHeader({ title: 100, button: 80, below: ns.mb2h }),
    box([ns.row, ns.gap2h, ns.px1, ns.mb3], bar(160, 42, 10), search(ns.flex1)),
    box([ns.mx1, ns.mb3], bar('100%', 48, 12)),
    box([ns.px1, ns.gap2], ...repeat(5, categoryCard)),
  );
}

export function SettingsPrinterListSkeletonInner() {
  const theme = useThemeTokens();
  // The middle box takes the free width, which keeps the bar and the square at the right edge.
  const printerCard = () =>
    card(
      theme,
      ns.mb2,
      box(
        [ns.rowCenter, ns.gap2],
        box([ns.flex1RowCenter, ns.gap3], square(40, 10), twoLines(['60%', 14], ['40%', 12])),
        bar(60, 28, 8),
        square(32, 8),
      ),
    );
  return box(
    ns.flex1,
    pageHeader({ title: 80, count: [24, 20], button: 110, below: ns.mb3h }),
    search(ns.mb3h),
    ...repeat(5, printerCard),
  );
}

export function SettingsTableSkeletonInner() {
  const theme = useThemeTokens();
  const { isTablet } = useDeviceType();
  // A function, because the heading appears twice and each place gets its own element.
  const heading = () =>
    box([ns.rowCenter, ns.mb2], square(16), box([ns.rowCenter, ns.gap2, ns.ml1h], bar(60, 14), pill(24, 20)));
  return box(
    ns.flex1,
    box([ns.rowWrap, ns.gap2, ns.px1, ns.mb2h], ...bars([100, 130, 120, 110], 36, 10)),
    box([ns.px1, ns.mb3], heading(), box([ns.row, ns.gap2], ...bars([80, 90, 70], 36, 10))),
    search({ ...ns.mx1, ...ns.mb3 }),
    box(ns.px1, heading()),
    grid(isTablet ? 4 : 2, 8, () =>
      card(theme, [ns.p3, ns.gap1h, { minHeight: 80 }], bar('70%', 14), bar('40%', 11)),
    ),
  );
}

export function SettingsIntegrationSkeletonInner() {
  const theme = useThemeTokens();
  const { isTablet } = useDeviceType();
  // The percentages leave room for the gaps of the wrapping row: three cards use 93% on a tablet
  // and two use 96% on a phone, so one more card moves to the next line.
  const integrationCard = () =>
    card(
      theme,
      { width: isTablet ? '31%' : '48%', minHeight: 120, borderRadius: 14 },
      box([ns.row, ns.justifyBetween, ns.itemsStart], square(44, 12), square(18)),
      box(ns.mt3, bar('70%', 14)),
      box([ns.rowCenter, ns.gap1, ns.mt1], square(13, 7), bar(40, 12)),
    );
  // Returns the heading and the card row as an array. Callers spread it, so both become direct
  // children of the page and need no keys.
  const group = (title: number, count: number) => [
    box([ns.rowBetween, ns.px1, ns.mb2h], bar(title, 14), pill(30, 24)),
    box([ns.rowWrap, ns.gap2h, ns.px1], ...Array.from({ length: count }, integrationCard)),
  ];
  return box(
    ns.flex1,
    pageHeader({ title: 160, below: ns.mb3h }),
    ...group(140, 3),
    box(ns.mt5),
    ...group(150, 6),
  );
}

export function SettingsCustomerScreenSkeletonInner() {
  const theme = useThemeTokens();
  const { isTablet } = useDeviceType();
  const sampleLine = () =>
    box(
      [ns.rowBetween, ns.mb2h],
      box([ns.rowCenter, ns.gap2h], bar(36, 24, 6), box(ns.gap1, bar(80, 12), bar(40, 10))),
      bar(60, 12),
    );
  // On a tablet the panels sit side by side and share the width 7 to 5. On a phone the flex
  // entries are false, which a style array ignores, and the panels stack.
  const linePanel = card(
    theme,
    [ns.p4, isTablet && { flex: 7 }],
    box([ns.rowBetween, ns.mb3], bar('45%', 13), bar('35%', 11)),
    ...repeat(3, sampleLine),
    box([ns.my3, theme.divider, { height: 1 }]),
    box([ns.rowBetween, ns.mb1h], bar('30%', 13), bar('20%', 13)),
    box([ns.rowBetween, ns.mb1h], bar('25%', 13), bar('20%', 13)),
    box([ns.rowBetween, ns.mt1], bar('20%', 14), bar('25%', 14)),
  );
  // The radius is half the size, 50 for 100 or 40 for 80, which makes the bar a circle.
  const logo = isTablet ? 100 : 80;
  const brandPanel = box(
    [ns.center, ns.roundedXl, ns.p5, BRAND_PANEL, isTablet && { flex: 5 }],
    bar(logo, logo, logo / 2, ON_BRAND),
    bar('60%', 16, 4, { ...ns.mt4, ...ON_BRAND }),
    bar('40%', 12, 4, { ...ns.mt1h, ...ON_BRAND }),
  );
  return box(
    ns.flex1,
    pageHeader({ title: 120, button: 100, below: ns.mb3h }),
    box([ns.px1, ns.gap3, isTablet && ns.row], linePanel, brandPanel),
  );
}

/**
 * Declared below the component that uses it, which works because it is read during rendering,
 * after the module has loaded.
 */
const BRAND_PANEL = { minHeight: 250, backgroundColor: colors.primary[700] };
/**
 * Passed as the bar's own style, which PulsingView applies last, so this translucent white wins
 * over a background from the theme's fill.
 */
const ON_BRAND = { backgroundColor: 'rgba(255,255,255,0.15)' };

export const SettingsGridSkeleton = memo(SettingsGridSkeletonInner);
export const SettingsCategoryListSkeleton = memo(SettingsCategoryListSkeletonInner);
export const SettingsPrinterListSkeleton = memo(SettingsPrinterListSkeletonInner);
export const SettingsTableSkeleton = memo(SettingsTableSkeletonInner);
export const SettingsIntegrationSkeleton = memo(SettingsIntegrationSkeletonInner);
export const SettingsCustomerScreenSkeleton = memo(SettingsCustomerScreenSkeletonInner);
