import { Dimensions } from 'react-native';

/** The card area of one list, as the screen has measured it. */
export interface OrderGrid {
  width: number;
  gap?: number;
  /** A CSS column template, such as "repeat(4, 1fr)" or "1fr 1fr 2fr". */
  columnTemplate?: string;
  firstCard?: { width: number; height: number };
  /** The status section around the grid. Without one, nothing limits the grid's height. */
  section?: { height: number; titleHeight?: number };
}

const DEFAULT_GAP = 12;
const DEFAULT_COLUMNS = 5;

/** How many of `total` cards fit. A row counts if at least half of it is visible. */
export function calculateVisibleCount(
  grid: OrderGrid | null | undefined,
  total: number,
  rotated: boolean,
): number {
  if (!grid || total === 0) return 0;
  if (!grid.section) return total;
  const { width, height } = availableSpace(grid.width, grid.section, rotated);
  if (width <= 0 || height <= 0) return 0;

  const { gap = DEFAULT_GAP, firstCard } = grid;
  const columns = countColumns(grid.columnTemplate);
  const squareCard = (width - gap * (columns - 1)) / columns;
  const card = !rotated && firstCard?.width && firstCard.height ? firstCard.height : squareCard;
  const rows = card <= 0 || height <= card ? 1 : 1 + Math.floor((height - card / 2) / (card + gap));
  return Math.min(columns * rows, total);
}

function availableSpace(gridWidth: number, section: NonNullable<OrderGrid['section']>, rotated: boolean) {
  const title = section.titleHeight === undefined ? 40 : section.titleHeight + 20;
  if (!rotated) return { width: gridWidth, height: section.height - title };
  // Turned by a quarter, the two sections share the window's width.
  const window = Dimensions.get('window');
  return { width: window.height, height: window.width / 2 - Math.min(title, 30) };
}

function countColumns(template = ''): number {
  const text = template.trim();
  if (['', 'none', 'auto'].includes(text)) return DEFAULT_COLUMNS;
  const repeated = /^repeat\(\s*(\d+)/.exec(text)?.[1];
  // A size such as "minmax(0, 1fr)" contains spaces.
  return repeated ? Number(repeated) : text.replace(/\([^)]*\)/g, '').split(/\s+/).length;
}
