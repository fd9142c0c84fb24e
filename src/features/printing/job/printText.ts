import { roundMoney } from '@/core/utils/amounts';

/** What remains when accents are gone, for letters and signs that most printers do not know. */
const PLAIN: Record<string, string> = {
  ı: 'i',
  '₺': 'TL',
  '’': "'",
  '‘': "'",
  '“': '"',
  '”': '"',
  '–': '-',
  '—': '-',
  '…': '...',
};

/** 00 to 1F and 7F, except the line feed. */
const CONTROL_CHARACTERS = /[^\n -~\u0080-\uffff]/g;

/** Receipt printers have no UTF-8: a letter outside ASCII prints as two to four others. */
export const replaceTurkishChars = (text: string): string =>
  text
    .normalize('NFD')
    .replace(/\p{M}/gu, '')
    .replace(/[^\n -~]/gu, (letter) => PLAIN[letter] ?? '');

/** Control characters in a note or a name would run as printer commands, such as opening the cash drawer. */
export const toPrintable = (value?: string | number | null): string =>
  String(value ?? '').replace(CONTROL_CHARACTERS, '');

/** For notes and names: a line break would print the rest as a line of its own, such as another product. */
export const toSingleLine = (value?: string | number | null): string =>
  toPrintable(value).replaceAll('\n', ' ');

/** Rounded like the amounts on the screen: `toFixed` alone prints 8.925 as 8.92. */
export const toAmountText = (amount?: number | null): string => roundMoney(Number(amount ?? 0)).toFixed(2);

/** A blank in the first 30 % of a row is too early to break at. */
const EARLIEST_BREAK = 0.3;

export function wrap(text: string, longest: number): string[] {
  const rows: string[] = [];
  let rest = text;
  while (rest.length > longest) {
    const blank = rest.lastIndexOf(' ', longest);
    const cut = blank > (longest + 1) * EARLIEST_BREAK ? blank : longest;
    rows.push(rest.slice(0, cut).trim());
    rest = rest.slice(cut).trim();
  }
  if (rest) rows.push(rest);
  return rows;
}
