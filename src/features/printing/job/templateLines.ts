import type { PrinterTemplateLine } from '@/data/printers/templateTypes';
import { COLUMN_WIDTH, getFontSizeCommand, toSizeFactor } from './escPos';
import { replaceTurkishChars, toPrintable, wrap } from './printText';
import type { PrintTemplateValues } from './templateValues';

/** Wrapping needs room for one character and the blank that separates columns. */
const NARROWEST_COLUMN = 2;

/** The strings of a job for the lines above or below the products. */
export function getFormattedLines(
  lines: PrinterTemplateLine[] | null | undefined,
  values: PrintTemplateValues,
  width = COLUMN_WIDTH,
): string[] {
  const strings: string[] = [];
  const waiting = [...(lines ?? [])];
  for (let line = waiting.shift(); line; line = waiting.shift()) {
    const [next] = waiting;
    const isPair = columnCountOf(line) === 2 && next && columnCountOf(next) === 2;
    const halves = (isPair ? [line, waiting.shift() ?? line] : [line]).map((half) => ({
      size: getFontSizeCommand(half.textHeight, half.textWidth),
      rows: formatLine(half, values, width).split('\n'),
    }));
    const rowCount = Math.max(...halves.map(({ rows }) => rows.length));
    for (let row = 0; row < rowCount; row++) {
      for (const { size, rows } of halves) {
        if (isPair || row === 0) strings.push(size);
        strings.push(rows[row] ?? ' '.repeat(rows[0]?.length ?? 0));
      }
      // A pair fills its row.
      if (!isPair && (rowCount > 1 || columnCountOf(line) === 1)) strings.push('\n');
    }
  }
  return strings;
}

/** The line's text, wrapped and aligned in its column. Rows are joined by line feeds. */
export function formatLine(
  line: PrinterTemplateLine,
  values: PrintTemplateValues,
  width = COLUMN_WIDTH,
): string {
  const text = replaceTurkishChars(textOf(line, values));
  if (!text) return '';
  const column = Math.max(
    Math.floor(width / toSizeFactor(line.textWidth) / columnCountOf(line)),
    NARROWEST_COLUMN,
  );
  // A row of its own for each line of an address or a note, unless the row is shared.
  const parts = columnCountOf(line) === 1 ? text.split('\n') : [text.replaceAll('\n', ' ')];
  return parts
    .flatMap((part) => wrap(part, column - 1))
    .map((piece) => align(piece, column, line.location))
    .join('\n');
}

const columnCountOf = (line: PrinterTemplateLine): number => line.columnCount || 1;

function textOf(line: PrinterTemplateLine, values: PrintTemplateValues): string {
  const title = line.includeTitle ? toPrintable(line.title) : '';
  const prefix = title && `${title}: `;
  if (line.editableLine) return prefix + toPrintable(line.value);
  return prefix + toPrintable(values[line.key]) + (columnCountOf(line) === 2 ? '  ' : '');
}

function align(piece: string, column: number, location: PrinterTemplateLine['location']): string {
  if (location === 'end') return piece.padStart(column);
  const indent = location === 'center' ? Math.floor((column - piece.length) / 2) : 0;
  return (' '.repeat(indent) + piece).padEnd(column);
}
