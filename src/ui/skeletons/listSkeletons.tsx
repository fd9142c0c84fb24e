/*
 * Draws placeholders for settings screens made of lists, permission tables and nested cards. Small
 * local functions describe the innermost piece, and larger ones repeat it until the page is
 * complete. Hooks are called at the top of the component and their results are captured by those
 * functions, which are ordinary functions and run a varying number of times. Boxes inside cards
 * take their colours from useInnerBox, which follows the dark scheme.
 */
import { memo, type ReactNode } from 'react';
import { useIsDark } from '../theme/DarkSchemeContext';
import { colors, ns } from '../theme/themeIndex';
import { useThemeTokens } from '../theme/useThemeTokens';
import { useDeviceType } from '../useDeviceType';
import { bar, bars, box, card, pageHeader, pill, repeat, square, twoLines } from './skeletonParts';

export function SettingsGiftVoidSkeletonInner() {
  const innerBox = useInnerBox();
  const { isTablet } = useDeviceType();
  const reasonRow = () =>
    box(
      [ns.rowBetween, ns.border, ns.rounded10, ns.py3, ns.mb2, innerBox, { paddingHorizontal: 14 }],
      bar('65%', 13),
      square(18),
    );
  // Called twice below. On a tablet the two lists share a row, and flex1 lets them divide its
  // width; on a phone they stack at their natural height.
  const reasonList = () =>
    box(
      isTablet && ns.flex1,
      box([ns.rowCenter, ns.gap2, ns.px1, ns.mb2h], square(16), bar(110, 14), pill(24, 20)),
      ...repeat(4, reasonRow),
    );
  return box(
    ns.flex1,
    box([ns.row, ns.gap2h, ns.mb3], ...bars([170, 160], 40, 10)),
    box([ns.gap3, isTablet && ns.row], reasonList(), reasonList()),
  );
}

export function SettingsPermissionSkeletonInner() {
  const theme = useThemeTokens();
  // The head and the rows both use this cell, so the name column has the same share of the width
  // in each and the columns line up.
  const nameCell = (width: `${number}%`, height: number) => box([ns.pr2, { flex: 6 }], bar(width, height));
  // Takes a function instead of an element, so the head can fill its three cells with bars and the
  // rows theirs with squares. The array must be spread into the row, as its boxes carry no keys.
  const roleCells = (cell: () => ReactNode) =>
    Array.from({ length: 3 }, () => box([ns.flex2, ns.itemsCenter], cell()));
  // One head followed by four rows, returned as an array for the caller to spread into a box.
  const section = () => [
    box(
      [ns.row, ns.itemsEnd, ns.roundedLg, ns.borderB2, theme.bgSurfaceSubtle, theme.borderMedium, HEAD_INSET],
      nameCell('60%', 14),
      ...roleCells(() => bar(60, 14)),
    ),
    ...repeat(4, () =>
      box(
        [ns.rowCenter, ns.borderB, theme.borderDefault, ROW_INSET],
        nameCell('50%', 13),
        ...roleCells(() => square(28, 6)),
      ),
    ),
  ];
  return box(
    ns.flex1,
    box(
      [ns.px1, ns.borderB, theme.borderDefault, { paddingVertical: 14 }],
      pageHeader({ title: 120, count: [24, 20] }),
    ),
    box(
      [ns.rowBetween, ns.px2, ns.py2h, ns.mb3h],
      box([ns.row, ns.gap4], bar(120, 40, 8), bar(120, 40, 8)),
      bar(100, 40, 8),
    ),
    ...repeat(3, () => box(ns.mb4, ...section())),
  );
}

/**
 * Head and rows must keep the same left and right padding, or their columns would shift against
 * each other.
 */
const HEAD_INSET = { paddingVertical: 14, paddingLeft: 26, paddingRight: 8 };
/**
 * The later property wins: the vertical padding drops from 14 to 10 while 26 and 8 stay.
 */
const ROW_INSET = { ...HEAD_INSET, paddingVertical: 10 };

export function SettingsPermissionMobileSkeletonInner() {
  const theme = useThemeTokens();
  // Zero padding overrides the 14 from card, so the tinted strip reaches the card's edges, and the
  // hidden overflow clips it at the rounded corners.
  const sectionCard = () =>
    card(
      theme,
      [ns.mb2, ns.overflowHidden, { padding: 0 }],
      box(
        [ns.rowCenter, ns.gap2, ns.py3, theme.bgSurfaceSubtle, { paddingHorizontal: 14 }],
        box([ns.flex1RowCenter, ns.gap2], square(18), bar('55%', 14)),
        pill(40, 20),
      ),
    );
  return box(
    ns.flex1,
    box(
      [ns.rowBetween, ns.px1, ns.mb2h],
      box([ns.rowCenter, ns.gap1h], square(16), bar(100, 15), pill(22, 18)),
      box([ns.row, ns.gap1h], square(36, 10), square(36, 10), square(36, 10)),
    ),
    box([ns.row, ns.gap2, ns.px1, ns.mb2h], ...bars([80, 100, 70], 36, 20)),
    box(ns.px1, ...repeat(5, sectionCard)),
  );
}

/**
 * The header and the row of bars below it appear together, and only on request; by default just
 * the printer groups are drawn.
 */
export function SettingsPrinterRedirectionSkeletonInner({ showHeader = false }: { showHeader?: boolean }) {
  const theme = useThemeTokens();
  const innerBox = useInnerBox();
  const entry = () =>
    box(
      ns.mb1,
      box([ns.rowCenter, ns.gap1h, ns.p1], square(13, 3), bar(90, 12)),
      box(
        [ns.rowBetween, ns.p1, ns.ml3],
        box([ns.rowCenter, ns.gap1], square(12, 2), square(12, 2), bar(70, 11)),
        bar(36, 16, 6),
      ),
    );
  // Both the outer frame and its head use innerBox, so the head's bottom border has the same
  // colour as the frame.
  const template = () =>
    box(
      [ns.border, ns.rounded10, ns.overflowHidden, ns.mb2, innerBox],
      box(
        [ns.rowCenter, ns.gap2, ns.p3, ns.borderB, innerBox],
        box([ns.flex1RowCenter, ns.gap2h], square(32, 8), twoLines(['50%', 13], ['35%', 11])),
        square(30, 8),
      ),
      box(ns.p2, ...repeat(2, entry)),
    );
  // The levels multiply: 2 groups with 2 templates of 2 entries draw 8 entries. Raising a count on
  // one level therefore adds many pulsing bars.
  const printerGroup = () =>
    card(
      theme,
      [ns.mb3, ns.overflowHidden, { padding: 0, borderRadius: 14 }],
      box(
        [ns.rowCenter, ns.gap3, ns.borderB, theme.borderDefault, { padding: 14 }],
        square(40, 10),
        twoLines(['55%', 14], ['30%', 12]),
      ),
      box(ns.p2h, ...repeat(2, template)),
    );
  return box(
    ns.flex1,
    showHeader && pageHeader({ title: 140, count: [28, 20], button: 110, below: ns.mb3h }),
    showHeader && box([ns.row, ns.gap2, ns.px1, ns.mb3h], ...bars([100, 120, 90], 36, 10)),
    box(ns.px1, ...repeat(2, printerGroup)),
  );
}

/** The style of a box nested in a card. */
const useInnerBox = () => (useIsDark() ? INNER_BOX.dark : INNER_BOX.light);
/**
 * Kept outside the hook, so a render picks an existing object instead of building a new one.
 */
const INNER_BOX = {
  light: { backgroundColor: colors.gray[50], borderColor: colors.gray[200] },
  // One shade darker than the bars, so they stay visible.
  dark: { backgroundColor: colors.gray[800], borderColor: colors.gray[600] },
};

export const SettingsGiftVoidSkeleton = memo(SettingsGiftVoidSkeletonInner);
export const SettingsPermissionSkeleton = memo(SettingsPermissionSkeletonInner);
export const SettingsPermissionMobileSkeleton = memo(SettingsPermissionMobileSkeletonInner);
export const SettingsPrinterRedirectionSkeleton = memo(SettingsPrinterRedirectionSkeletonInner);
