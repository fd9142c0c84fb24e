import type { ReportCardColumn } from './columns';

export const CELL_GAP = 8;
export const ROW_PADDING = 10;

/** Slightly more than a bold digit of the table's font. */
const CHARACTER_WIDTH = 7.6;
/** Names wrap, so they need room only for a word or two. */
const NAME_CHARACTERS = 11;

export interface TableCell {
  /** The position of the column in the list of all columns. */
  at: number;
  minWidth: number;
  flex: number;
  align: 'left' | 'center' | 'right';
  /** Positions of the columns that are shown below this cell's text. */
  folded: number[];
}

/**
 * Gives every column room for its longest number, so amounts are never cut or wrapped. If the columns
 * do not fit, the secondary ones move below the name; a table that is still too wide scrolls.
 */
export function layOutTable(
  columns: readonly ReportCardColumn[],
  lines: readonly string[][],
  { width, fontScale }: { width: number; fontScale: number },
): { cells: TableCell[]; minWidth: number } {
  const all = columns.map(({ flex = 1, align }, at): TableCell => {
    const isName = align !== 'center' && align !== 'right';
    const longest = lines.reduce((most, line) => Math.max(most, line[at]?.length ?? 0), 0);
    const characters = isName ? Math.min(longest, NAME_CHARACTERS) : longest;
    const minWidth = Math.ceil(characters * CHARACTER_WIDTH * fontScale);
    return { at, flex, align: isName ? 'left' : align, minWidth, folded: [] };
  });
  const kept = all.filter(({ at }) => !columns[at]?.isSecondary);
  const name = kept.find((cell) => cell.align === 'left');
  if (!name || widthOf(all) <= width) return { cells: all, minWidth: widthOf(all) };
  name.folded = all.filter((cell) => !kept.includes(cell)).map((cell) => cell.at);
  return { cells: kept, minWidth: widthOf(kept) };
}

const widthOf = (cells: TableCell[]) =>
  cells.reduce((sum, cell) => sum + cell.minWidth + CELL_GAP, 2 * ROW_PADDING - CELL_GAP);
