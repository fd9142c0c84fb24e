import type { PrinterTemplateLine } from '@/data/printers/templateTypes';
import { COLUMN_WIDTH, getFontSizeCommand, toSizeFactor } from './escPos';
import { replaceTurkishChars, wrap } from './printText';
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
  while (waiting.length) {
    const isPair = waiting.slice(0, 2).every(isHalf);
    const columns = waiting.splice(0, isPair ? 2 : 1).map((line) => ({
      size: getFontSizeCommand(line.textHeight, line.textWidth),
      letterWidth: toSizeFactor(line.textWidth),
      pieces: formatLine(line, values, width).split('\n'),
    }));
    const used = columns.reduce(
      (sum, { pieces, letterWidth }) => sum + (pieces[0] ?? '').length * letterWidth,
      0,
    );
    for (let row = 0; columns.some(({ pieces }) => row < pieces.length); row++) {
      for (const { size, pieces } of columns)
        strings.push(size, pieces[row] ?? ' '.repeat(pieces[0]?.length ?? 0));
      // Two columns that fill the row end it, but printers cut only after a line feed.
      if (!isPair || used < width || !waiting.length) strings.push('\n');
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
    Math.floor(width / toSizeFactor(line.textWidth) / (isHalf(line) ? 2 : 1)),
    NARROWEST_COLUMN,
  );
  // An address or a note keeps its lines, unless it shares its rows.
  const parts = isHalf(line) ? [text.replaceAll('\n', ' ')] : text.split('\n');
  return parts
    .flatMap((part) => wrap(part, column - 1))
    .map((piece) => align(piece, column, line.location))
    .join('\n');
}

const isHalf = (line: PrinterTemplateLine): boolean => line.columnCount === 2;

function textOf(line: PrinterTemplateLine, values: PrintTemplateValues): string {
  const prefix = line.includeTitle && line.title ? `${line.title}: ` : '';
  if (line.editableLine) return prefix + (line.value ?? '');
  return prefix + (values[line.key] ?? '') + (isHalf(line) ? '  ' : '');
}

function align(piece: string, column: number, location: PrinterTemplateLine['location']): string {
  if (location === 'end') return piece.padStart(column);
  const indent = location === 'center' ? Math.floor((column - piece.length) / 2) : 0;
  return (' '.repeat(indent) + piece).padEnd(column);
}
