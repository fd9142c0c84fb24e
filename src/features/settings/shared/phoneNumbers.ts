export const TURKEY = '+90';

export const digitsOf = (text: string) => text.replace(/\D/g, '');

/** Drops the trunk or country prefix of a Turkish number. */
export const toNationalNumber = (text: string) => digitsOf(text).replace(/^0*(90+)?/, '');

/** Without another country's prefix, the number is Turkish. */
export function toInternationalNumber(text: string): string {
  const typed = text.replace(/[\s-]/g, '');
  if (/^\+(?!90)/.test(typed)) return typed;
  const number = toNationalNumber(typed);
  return number && TURKEY + number;
}
