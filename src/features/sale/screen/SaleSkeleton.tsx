/*
 * Draws grey placeholders in the shape of the sale screen while it loads. The variant picks a
 * tablet or a phone arrangement, and both are composed from the same small builders, which are
 * plain functions returning nodes rather than components. The builders call no hooks, so those
 * that need colours receive the theme as an argument. Nothing here reads a store.
 */
import { memo, type ReactNode } from 'react';
import { type DimensionValue, View } from 'react-native';
import { bar, box, square } from '@/ui/skeletons/skeletonParts';
import { ns, type ThemeTokens } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';

/**
 * Wrapping the function above its declaration works because function declarations are hoisted. As
 * a const arrow it would throw when the module loads.
 */
export const SaleSkeleton = memo(SaleSkeletonInner);

function SaleSkeletonInner({ variant = 'tablet' }: { variant?: 'tablet' | 'mobile' }) {
  const theme = useThemeTokens();
  return (
    <View role="progressbar" aria-label="Yükleniyor" style={[ns.flex1, ns.overflowHidden, theme.bgBase]}>
      {variant === 'mobile' ? <MobileSkeletonInner /> : <TabletSkeletonInner />}
    </View>
  );
}

function TabletSkeletonInner() {
  const theme = useThemeTokens();
  const line = theme.borderDefault;
  // The childless flex box takes up the spare width and so pushes the last bar and icon to the
  // right edge.
  const topBar = box(
    [ns.rowCenter, ns.borderB, line, { height: 56 }],
    iconCell(48),
    box({ width: 52 }, captionedIcon(20, 32)),
    box([ns.px3, { minWidth: 100 }], bar(110, 16)),
    box(ns.flex1),
    bar(200, 38, 10),
    iconCell(48),
  );
  // The fixed 90-point width keeps the rail from shrinking with the columns beside it. Overflow is
  // hidden, so on a low screen the seven icons are cut off instead of spilling over the footer.
  const rail = box(
    [ns.borderR, line, { width: 90 }],
    box([ns.flex1, ns.py4, ns.gap6, ns.overflowHidden], ...times(7, () => captionedIcon(24, 52))),
    box([ns.itemsCenter, ns.py4, ns.borderT, line], bar(52, 10)),
  );
  const basket = box(
    [ns.flex1, ns.borderR, line],
    box([ns.rowBetween, ns.p3], bar(110, 16), bar(56, 14)),
    box([ns.flex1, ns.px2, ns.gap2, ns.overflowHidden], ...times(5, (index) => basketRow(theme, index))),
    box(
      [ns.p3, ns.gap3, ns.borderT, line],
      box(ns.rowBetween, bar(70, 14), bar(96, 20)),
      box([ns.row, ns.gap2], ...times(2, () => box(ns.flex1, bar('100%', 42, 8)))),
    ),
  );
  const menu = box(
    ns.flex1Row,
    box([ns.p1, ns.gap1, ns.borderR, line, { width: 110 }], ...times(6, () => bar('100%', 65, 8))),
    box(ns.flex1, chips(4, 70, 36), productCards(theme, 9, '31.5%')),
  );
  return box(ns.flex1, topBar, box(ns.flex1Row, rail, basket, menu));
}

/**
 * Only the product area flexes. The bars above and below keep their own heights, so a shorter
 * phone clips cards, not the bottom rows.
 */
function MobileSkeletonInner() {
  const theme = useThemeTokens();
  const line = theme.borderDefault;
  return box(
    ns.flex1,
    box(
      [ns.rowCenter, ns.borderB, line, { height: 44 }],
      iconCell(40),
      box([ns.flex1, ns.px2], bar('55%', 16)),
      iconCell(40),
      iconCell(40),
    ),
    box([ns.borderB, line], chips(4, 72, 38)),
    chips(3, 64, 32),
    box([ns.flex1, ns.overflowHidden], productCards(theme, 6, '48.5%')),
    box([ns.row, ns.borderT, line, { height: 44 }], ...times(2, () => box(ns.flex1Center, bar(72, 14)))),
    box(
      [ns.rowCenter, ns.borderT, line, { height: 60 }],
      ...times(4, () => box(ns.flex1, captionedIcon(22, 44))),
    ),
  );
}

/**
 * Callers spread the result, so each part reaches box as an argument of its own.
 */
const times = (count: number, part: (index: number) => ReactNode) =>
  Array.from({ length: count }, (_, index) => part(index));

const iconCell = (width: number) => box([ns.center, { width }], square(22));

const captionedIcon = (size: number, captionWidth: number) =>
  box([ns.itemsCenter, ns.gap1h], square(size), bar(captionWidth, 8));

const chips = (count: number, width: number, height: number) =>
  box([ns.row, ns.p2, ns.gap2, ns.overflowHidden], ...times(count, () => bar(width, height, 8)));

/**
 * Odd rows get a shorter title bar: indexes 0 to 4 give 70%, 55%, 70%, 55%, 70%.
 */
const basketRow = (theme: ThemeTokens, index: number) =>
  box(
    [ns.rowCenter, ns.p3, ns.gap3, ns.roundedLg, theme.bgSurfaceSubtle],
    square(28),
    box([ns.flex1, ns.gap1h], bar(index % 2 ? '55%' : '70%', 14), bar('35%', 10)),
    bar(56, 14),
  );

/**
 * The width decides the number of columns, and the space left over becomes the gaps. At 31.5%,
 * three cards fill 94.5% and a fourth wraps, so nine cards make three rows. At 48.5%, two fill 97%
 * and six again make three rows.
 */
function productCards(theme: ThemeTokens, count: number, width: DimensionValue) {
  const frame = [
    ns.justifyEnd,
    ns.p2h,
    ns.gap2,
    ns.border,
    ns.rounded10,
    theme.bgSurface,
    theme.borderDefault,
  ];
  return box(
    [ns.rowWrap, ns.justifyBetween, ns.px2, { rowGap: 8 }],
    ...times(count, () => box([frame, { width, height: 100 }], bar('80%', 12), bar('45%', 12))),
  );
}
