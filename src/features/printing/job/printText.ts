import { roundMoney } from '@/core/utils/amounts';

/** Letters and signs that receipt printers lack and that are not a plain letter with an accent. */
const PLAIN: Record<string, string> = {
  '\t': ' ',
  ı: 'i',
  ß: 'ss',
  ø: 'o',
  Ø: 'O',
  '₺': 'TL',
  '€': 'EUR',
  '×': 'x',
  '’': "'",
  '‘': "'",
  '“': '"',
  '”': '"',
  '‐': '-',
  '–': '-',
  '—': '-',
  '•': '*',
  '⁄': '/',
};

/**
 * Receipt printers have no UTF-8: a letter outside ASCII prints as two to four others. Control characters in a note
 * or a name would run as printer commands, such as opening the cash drawer.
 */
export const replaceTurkishChars = (text: string): string =>
  text
    // "1½" must not become "11/2".
    .replace(/(\d)(?=[¼-¾⅐-⅞])/g, '$1 ')
    .normalize('NFKD')
    .replace(/[^\n -~]/g, (character) => PLAIN[character] ?? (/\p{L}/u.test(character) ? '?' : ''));

/** For notes and names: a line break would print the rest as a line of its own, such as another product. */
export const toSingleLine = (value?: string): string =>
  replaceTurkishChars(value ?? '').replaceAll('\n', ' ');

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
