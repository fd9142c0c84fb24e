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
  for (const line of lines ?? []) {
    strings.push(getFontSizeCommand(line.textHeight, line.textWidth));
    const text = replaceTurkishChars(formatLine(line, values, width));
    if (text.includes('\n')) for (const piece of text.split('\n')) strings.push(piece, '\n');
    else if (columnCountOf(line) === 1) strings.push(text, '\n');
    else strings.push(text);
  }
  return strings;
}

/** The line's text, wrapped and aligned in its column. Rows are joined by line feeds. */
export function formatLine(
  line: PrinterTemplateLine,
  values: PrintTemplateValues,
  width = COLUMN_WIDTH,
): string {
  const text = textOf(line, values).replaceAll('\n', ' ');
  if (!text) return '';
  const column = Math.max(
    Math.floor(width / toSizeFactor(line.textWidth) / columnCountOf(line)),
    NARROWEST_COLUMN,
  );
  return wrap(text, column - 1)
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
