/*
 * Provides the building blocks from which the skeleton screens are composed. The functions are
 * called directly rather than used as JSX components, and they return elements, or arrays for the
 * caller to spread. They use no hooks, so they may run in loops and conditions; card gets the
 * theme as an argument for that reason.
 */
import { createElement, type ReactNode } from 'react';
import { type DimensionValue, type StyleProp, View, type ViewStyle } from 'react-native';
import { ns, type ThemeTokens } from '../theme/themeIndex';
import { SkeletonBar } from './skeletons';

/** Skeletons are composed of nested boxes and bars. */
export const box = (style: StyleProp<ViewStyle>, ...parts: ReactNode[]) =>
  createElement(View, { style }, ...parts);

/**
 * An omitted radius arrives as undefined, which makes SkeletonBar use its default of 4.
 */
export const bar = (width: DimensionValue, height: number, borderRadius?: number, style?: ViewStyle) => (
  <SkeletonBar width={width} height={height} borderRadius={borderRadius} style={style} />
);

export const square = (size: number, borderRadius?: number) => bar(size, size, borderRadius);
export const pill = (width: number, height: number) => bar(width, height, 10);

/** Two stacked bars; percentages are relative to their box. */
export const twoLines = (first: [DimensionValue, number], second: [DimensionValue, number]) =>
  box([ns.flex1, ns.gap1], bar(...first), bar(...second));

/**
 * The width doubles as the React key, so one list must not contain the same width twice.
 */
export const bars = (widths: number[], height: number, borderRadius: number) =>
  widths.map((width) => (
    <SkeletonBar key={width} width={width} height={height} borderRadius={borderRadius} />
  ));

export const search = (style?: ViewStyle) => box(style, bar('100%', 42, 10));

interface PageHeader {
  title: number;
  /**
   * Width and height of the pill beside the title.
   */
  count?: [number, number];
  /** The width of the button at the right end. */
  button?: number;
  below?: ViewStyle;
}

/**
 * An omitted count or button leaves out its part.
 */
export const pageHeader = ({ title, count, button, below }: PageHeader) =>
  box(
    [ns.rowBetween, ns.px1, below],
    box([ns.rowCenter, ns.gap2], square(18), bar(title, 18), count && pill(...count)),
    button && bar(button, 36, 10),
  );

/**
 * The caller's style comes last and can override the padding or border.
 */
export const card = (theme: ThemeTokens, style: StyleProp<ViewStyle>, ...parts: ReactNode[]) =>
  box([ns.border, ns.roundedXl, theme.bgSurface, theme.borderDefault, { padding: 14 }, style], ...parts);

/**
 * The boxes have no keys, so spread the result into box.
 */
export const repeat = (count: number, part: (index: number) => ReactNode) =>
  Array.from({ length: count }, (_, index) => box({}, part(index)));

/** The last row is padded with empty cells, so all cells have the same width. */
export function grid(columns: number, count: number, cell: () => ReactNode) {
  // With 5 cards in 2 columns, ceil(2.5) gives 3 rows. The last slot is 2 * 2 + 1 = 5, which is
  // not below 5, so it stays empty.
  const rows = Array.from({ length: Math.ceil(count / columns) }, (_, row) =>
    box(
      ns.row,
      ...Array.from({ length: columns }, (_, column) =>
        box([ns.flex1, { margin: 6 }], row * columns + column < count && cell()),
      ),
    ),
  );
  return box({}, ...rows);
}
