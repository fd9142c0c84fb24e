/*
 * Provides the pulsing bar on which the skeletons rest, and ready-made circles, rows, cards and
 * pages built from it. Sizes and counts come in as props with defaults, and SkeletonBar turns them
 * into the shape of a PulsingView filled from the theme. Larger pieces use the memoized exports of
 * smaller ones, so an update of a page skips the parts whose props are unchanged. The caller's
 * style is applied after the built-in one and can override it.
 */
import { memo, type ReactNode } from 'react';
import { type DimensionValue, type StyleProp, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { ns } from '../theme/themeIndex';
import { useThemeTokens } from '../theme/useThemeTokens';
import { PulsingView } from './PulsingView';

interface Styled {
  style?: StyleProp<ViewStyle>;
}

interface BarProps extends Styled {
  width?: DimensionValue;
  height?: number;
  borderRadius?: number;
}

/**
 * The size, radius and fill form the shape, while the caller's style stays separate because
 * PulsingView applies it after the shape and the pulsing opacity.
 */
export function SkeletonBarInner({ width = '100%', height = 16, borderRadius = 4, style }: BarProps) {
  const fill = useThemeTokens().divider;
  return <PulsingView shape={{ width, height, borderRadius, ...fill }} style={style} />;
}

/**
 * Half the size as radius gives a circle: 40 becomes a 40 by 40 bar with radius 20.
 */
export function SkeletonCircleInner({ size = 40, style }: Styled & { size?: number }) {
  return <SkeletonBarInner width={size} height={size} borderRadius={size / 2} style={style} />;
}

interface RowProps extends Styled {
  showCircle?: boolean;
  circleSize?: number;
  lines?: number;
}

/**
 * The first line is 14 high like a title and the others 10. Widths repeat after three lines, so a
 * fourth line is 75% wide again.
 */
export function SkeletonRowInner({ showCircle = true, circleSize = 40, lines = 2, style }: RowProps) {
  const theme = useThemeTokens();
  return (
    <View style={[ns.rowCenter, ns.roundedLg, ns.px3, ns.py3, theme.bgSurface, style]}>
      {showCircle && (
        <View style={ns.mr3}>
          <SkeletonCircle size={circleSize} />
        </View>
      )}
      <View style={[ns.flex1, ns.gap2]}>
        {times(lines, (line) => (
          <SkeletonBar key={line} width={ROW_WIDTHS[line % 3]} height={line === 0 ? 14 : 10} />
        ))}
      </View>
    </View>
  );
}

interface CardProps extends Styled {
  lines?: number;
  showHeader?: boolean;
}

/**
 * Line widths repeat after four entries; the default of 3 lines uses 90%, 70% and 50%.
 */
export function SkeletonCardInner({ lines = 3, showHeader = true, style }: CardProps) {
  const theme = useThemeTokens();
  return (
    <View style={[ns.roundedXl, ns.p4, theme.bgSurface, style]}>
      {showHeader && (
        <View style={ns.mb3}>
          <SkeletonBar width="45%" height={18} />
        </View>
      )}
      <View style={ns.gap2h}>
        {times(lines, (line) => (
          <SkeletonBar key={line} width={CARD_WIDTHS[line % 4]} height={12} />
        ))}
      </View>
    </View>
  );
}

interface ListPageProps extends Styled {
  rowCount?: number;
  showSearch?: boolean;
  showCircle?: boolean;
}

/**
 * Only the circle switch is passed on, so rows keep their default circle size and two lines.
 */
export function SkeletonListPageInner({
  rowCount = 7,
  showSearch = true,
  showCircle = true,
  style,
}: ListPageProps) {
  return (
    <Page style={style}>
      {showSearch && (
        <View style={ns.mb4}>
          <SkeletonBar height={44} borderRadius={8} />
        </View>
      )}
      <View style={ns.mb3}>
        <SkeletonBar width="30%" height={20} />
      </View>
      <View style={ns.gap2}>
        {times(rowCount, (row) => (
          <SkeletonRow key={row} showCircle={showCircle} />
        ))}
      </View>
    </Page>
  );
}

/**
 * A field is a short label bar above a 44 high input bar, and the 48 high bar at the end stands
 * apart from them.
 */
export function SkeletonFormPageInner({ fieldCount = 5, style }: Styled & { fieldCount?: number }) {
  return (
    <Page style={style}>
      <View style={ns.mb6}>
        <SkeletonBar width="40%" height={22} />
      </View>
      <View style={ns.gap5}>
        {times(fieldCount, (field) => (
          <View key={field}>
            <View style={ns.mb2}>
              <SkeletonBar width="25%" height={12} />
            </View>
            <SkeletonBar height={44} borderRadius={8} />
          </View>
        ))}
      </View>
      <View style={ns.mt6}>
        <SkeletonBar height={48} borderRadius={8} />
      </View>
    </Page>
  );
}

/**
 * Used both for the gap style and for the card width, which must agree or the cards no longer fill
 * a row.
 */
const GRID_GAP = 12;
/**
 * Has to match the padding that Page applies, since it is subtracted from the window width.
 */
const PAGE_PADDING = 16;

export function SkeletonGridInner({
  columns = 2,
  rows = 3,
  style,
}: Styled & { columns?: number; rows?: number }) {
  // The width left for cards in one row. For a window of 400 and 2 columns it is 400 - 32 - 12 =
  // 356, so a card is 178 wide. It assumes that the page spans the whole window; in a narrower
  // container the cards would wrap early.
  const free = useWindowDimensions().width - 2 * PAGE_PADDING - GRID_GAP * (columns - 1);
  return (
    <Page style={style}>
      <View style={[ns.rowWrap, { gap: GRID_GAP }]}>
        {times(columns * rows, (card) => (
          <SkeletonCard key={card} lines={2} style={{ width: free / columns }} />
        ))}
      </View>
    </Page>
  );
}

/**
 * The functions above refer to these constants before their declaration. That works because they
 * read them only when rendering.
 */
export const SkeletonBar = memo(SkeletonBarInner);
export const SkeletonCircle = memo(SkeletonCircleInner);
export const SkeletonRow = memo(SkeletonRowInner);
export const SkeletonCard = memo(SkeletonCardInner);
export const SkeletonListPage = memo(SkeletonListPageInner);
export const SkeletonFormPage = memo(SkeletonFormPageInner);
export const SkeletonGrid = memo(SkeletonGridInner);

const ROW_WIDTHS = ['75%', '55%', '65%'] as const;
const CARD_WIDTHS = ['90%', '70%', '50%', '80%'] as const;

/**
 * The comma in the type parameter keeps the TSX parser from reading it as a tag. A count of 0
 * gives an empty array.
 */
const times = <Item,>(count: number, make: (index: number) => Item) =>
  Array.from({ length: count }, (_, index) => make(index));

function Page({ children, style }: Styled & { children: ReactNode }) {
  const theme = useThemeTokens();
  return <View style={[ns.flex1, ns.p4, theme.bgScreen, style]}>{children}</View>;
}
