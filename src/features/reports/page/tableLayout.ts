import { formatCurrency, type ReportCardColumn, toAmount, toCellText } from './columns';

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

/** In points, at the normal font size. */
interface ColumnWidths {
  text: number;
  word: number;
}

/** Measures the widest text and the longest word of each column. */
export const measureColumns = (
  columns: readonly ReportCardColumn[],
  rows: readonly object[],
): ColumnWidths[] =>
  columns.map((column) => {
    const texts = [column.header, ...longTexts(column, rows)];
    return { text: widestOf(texts), word: isName(column) ? widestOf(texts.join(' ').split(' ')) : 0 };
  });

/**
 * The column's texts. A report can have thousands of rows and formatting them takes time, so a column of amounts gives
 * only its largest and its smallest, one of which is the widest.
 */
function longTexts(column: ReportCardColumn, rows: readonly object[]): string[] {
  if (column.formatter !== formatCurrency) return rows.map((row) => toCellText(row, column));
  let [least, most] = [0, 0];
  for (const row of rows) {
    const amount = toAmount(Reflect.get(row, column.accessor));
    least = Math.min(least, amount);
    most = Math.max(most, amount);
  }
  return [formatCurrency(least), formatCurrency(most)];
}

/**
 * Numbers get the room they need, so they are never cut or wrapped. Names get what is left, up to
 * their length, and the rest is shared by `flex`.
 */
export function layOutTable(
  columns: readonly ReportCardColumn[],
  widths: readonly ColumnWidths[],
  { width, fontScale }: { width: number; fontScale: number },
): TableLayout {
  const all = columns.map(
    ({ flex = 1, align = 'left' }, at): TableCell => ({
      at,
      flex,
      align,
      width: Math.ceil((widths[at]?.text ?? 0) * fontScale),
    }),
  );
  const leastOf = ({ at }: TableCell) =>
    fontScale * Math.min(Math.max(widths[at]?.word ?? 0, NAME_WIDTHS.least), NAME_WIDTHS.comfortable);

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

const isName = ({ align }: Pick<ReportCardColumn, 'align'>) => align !== 'center' && align !== 'right';

const limitNames = (cells: TableCell[], limit: number) =>
  cells.map((cell) => (isName(cell) ? { ...cell, width: Math.min(cell.width, limit) } : cell));

const spanOf = (cells: TableCell[]) => cells.reduce((sum, cell) => sum + cell.width + CELL_GAP, 0);

const widthOf = (cells: TableCell[]) => spanOf(cells) - CELL_GAP + 2 * ROW_PADDING;

/** Skips the texts that are too short to be the widest. */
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
