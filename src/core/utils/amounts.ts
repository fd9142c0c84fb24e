/** Tolerance for floating-point error, in units of the last decimal. */
const BINARY_NOISE = 1e-6;

/** To two decimals, halves away from zero: 1.005 is 1.01, although the float is slightly below 1.005. */
export const roundMoney = (amount: number): number => roundTo(amount, 2);

/** Rounds the exact float, so 1.005 gives 1: for quantities and offers, not for what is charged. */
export const toDecimals = (value: number, decimals: number): number => Number(value.toFixed(decimals));

/** The smallest amount in whole kuruş that is not below the given one: what must be paid to owe nothing. */
export const ceilToKurus = (amount: number): number => Math.ceil(amount * 100 - BINARY_NOISE) / 100 + 0;

/** "1.250" and "1250.750", but not "12.5" or "0.125". */
const THREE_DIGITS_AFTER_POINT = /^-?[1-9]\d*\.\d{3}$/;

/**
 * Reads money as people type it. Kuruş have two digits, so the point in "1.250" is grouping. Anything else reads
 * like `parseDecimal`, except "1250.750", which is NaN because it is ambiguous.
 */
export function parseMoney(text: string | null | undefined): number {
  const typed = findNumber(text);
  if (!THREE_DIGITS_AFTER_POINT.test(typed)) return parseDecimal(typed);
  return /\d{4}\./.test(typed) ? Number.NaN : Number(typed.replace('.', ''));
}

/**
 * Reads a quantity, a rate or a stored number: comma or point separates the decimals, points before a comma are
 * grouping. NaN when there is no number in the text or it is ambiguous ("1.234.567"): `parseDecimal(text) || 0`.
 */
export function parseDecimal(text: string | null | undefined): number {
  const typed = findNumber(text);
  const comma = typed.indexOf(',');
  if (comma < 0) return Number(typed);
  return Number(`${typed.slice(0, comma).replaceAll('.', '')}.${typed.slice(comma + 1)}`);
}

const findNumber = (text: string | null | undefined): string => /-?[\d.,]+/.exec(text ?? '')?.[0] ?? '.';

/** True if the text is not blank and is not one amount as a whole: "1.25.00", "12-5", "1o0". */
export const isUnreadableMoney = (text: string): boolean => isUnreadable(text, parseMoney);

/** The same for a quantity or a rate. */
export const isUnreadableDecimal = (text: string): boolean => isUnreadable(text, parseDecimal);

const isUnreadable = (text: string, parse: typeof parseMoney): boolean =>
  text.trim() !== '' && (!/^-?[\d.,]+$/.test(text.trim()) || Number.isNaN(parse(text)));

/** "1.234,50". Formatted by hand because not every device has Turkish locale data. */
export function formatAmount(amount: number | null | undefined, decimals = 2): string {
  const rounded = roundTo(Number.isFinite(amount) ? Number(amount) : 0, decimals);
  const [whole = '0', fraction] = Math.abs(rounded).toFixed(decimals).split('.');
  let grouped = whole;
  for (let at = whole.length - 3; at > 0; at -= 3) grouped = `${grouped.slice(0, at)}.${grouped.slice(at)}`;
  return (rounded < 0 ? '-' : '') + grouped + (fraction ? `,${fraction}` : '');
}

/** "₺1.234,50" */
export const formatLira = (amount: number | null | undefined, decimals = 2): string =>
  `₺${formatAmount(amount, decimals)}`;

/** "-₺1.234,50": the minus sign precedes the symbol. */
export const formatSignedLira = (amount: number | null | undefined): string =>
  formatLira(amount).replace('₺-', '-₺');

/** "1.234,5": only the decimals that the number has, up to the given count. */
export function formatNumber(value: number | null | undefined, mostDecimals = 3): string {
  const decimals = String(roundTo(value ?? 0, mostDecimals)).split('.')[1];
  return formatAmount(value, decimals?.length ?? 0);
}

/** "₺1234.50": the plain notation, for records and older screens. */
export const formatCurrency = (amount: number, symbol = '₺'): string => `${symbol}${amount.toFixed(2)}`;

export const clamp = (value: number, min: number, max: number): number => Math.min(Math.max(value, min), max);

function roundTo(value: number, decimals: number): number {
  const scale = 10 ** decimals;
  // Adding 0 turns a negative zero into a plain one.
  return (Math.sign(value) * Math.round(Math.abs(value) * scale + BINARY_NOISE)) / scale + 0;
}
