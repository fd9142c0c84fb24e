import type { ReportCardColumn } from './columns';

export const CELL_GAP = 8;
export const ROW_PADDING = 10;

/** Character widths of the widest common system font, in bold. */
const WIDTHS = { digit: 9.1, separator: 5, letter: 8.6 };
/**
 * Names wrap between words: below `comfortable` the secondary columns make room, below `least` or the longest word the
 * counts do too, and then the table scrolls.
 */
const NAME_WIDTHS = { least: 56, comfortable: 110 };

export interface TableCell {
  /** The position of the column in the list of all columns. */
  at: number;
  width: number;
  flex: number;
  align: 'left' | 'center' | 'right';
}

export interface TableLayout {
  cells: TableCell[];
  /** Positions of the columns that are shown on a second line. */
  folded: number[];
  /** Those of them that have a total. */
  foldedTotals: number[];
  /** Aligns the second line with the name. */
  indent: number;
  minWidth: number;
}

/**
 * Numbers get the room they need, so they are never cut or wrapped. Names get what is left, up to
 * their length, and the rest is shared by `flex`.
 */
export function layOutTable(
  columns: readonly ReportCardColumn[],
  lines: readonly string[][],
  { width, fontScale }: { width: number; fontScale: number },
): TableLayout {
  const all = columns.map(({ flex = 1, align = 'left' }, at): TableCell => {
    const widest = widestOf(lines.map((line) => line[at] ?? ''));
    return { at, flex, align, width: Math.ceil(widest * fontScale) };
  });
  const longestWord = (at: number) => widestOf(lines.flatMap((line) => (line[at] ?? '').split(' ')));
  const leastOf = ({ at }: TableCell) =>
    fontScale * Math.min(Math.max(longestWord(at), NAME_WIDTHS.least), NAME_WIDTHS.comfortable);

  const fold = (folded: TableCell[]): TableLayout => {
    const kept = all.filter((cell) => !folded.includes(cell));
    const nameCount = kept.filter(isName).length || 1;
    const nameWidth = Math.floor((width - widthOf(limitNames(kept, 0))) / nameCount);
    const cells = kept
      .flatMap((cell) =>
        isName(cell) ? limitNames([cell], Math.max(nameWidth, Math.ceil(leastOf(cell)))) : cell,
      )
      .map((cell) =>
        // With a second line only the name grows, so that its left edge is known.
        folded.length > 0 && !isName(cell) ? { ...cell, flex: 0 } : cell,
      );
    const positions = folded.map(({ at }) => at);
    return {
      cells,
      folded: positions,
      foldedTotals: positions.filter((at) => !columns[at]?.isSecondary),
      indent: spanOf(cells.slice(0, Math.max(cells.findIndex(isName), 0))),
      minWidth: widthOf(cells),
    };
  };
  const fits = widthOf(limitNames(all, NAME_WIDTHS.comfortable * fontScale)) <= width;
  const secondary = all.filter(({ at }) => !fits && columns[at]?.isSecondary);
  const layout = fold(secondary);
  if (layout.minWidth <= width) return layout;
  // Amounts must stay in view, so the counts make room too.
  return fold(all.filter((cell) => secondary.includes(cell) || cell.align === 'center'));
}

const isName = (cell: TableCell) => cell.align !== 'center' && cell.align !== 'right';

const limitNames = (cells: TableCell[], limit: number) =>
  cells.map((cell) => (isName(cell) ? { ...cell, width: Math.min(cell.width, limit) } : cell));

const spanOf = (cells: TableCell[]) => cells.reduce((sum, cell) => sum + cell.width + CELL_GAP, 0);

const widthOf = (cells: TableCell[]) => spanOf(cells) - CELL_GAP + 2 * ROW_PADDING;

/** A report can have thousands of rows, so a text too short to be the widest is not measured. */
function widestOf(texts: string[]): number {
  let widest = 0;
  for (const text of texts)
    if (text.length * WIDTHS.digit > widest) widest = Math.max(widest, estimateWidth(text));
  return widest;
}

function estimateWidth(text: string): number {
  let digits = 0;
  let separators = 0;
  for (let at = 0; at < text.length; at++) {
    const character = text.charAt(at);
    if ((character >= '0' && character <= '9') || character === '₺') digits++;
    else if (character === '.' || character === ',') separators++;
  }
  const letters = text.length - digits - separators;
  return digits * WIDTHS.digit + separators * WIDTHS.separator + letters * WIDTHS.letter;
}
