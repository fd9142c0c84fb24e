export const FALLBACK_VAT_RATE = 18;
/** The cloud's VAT template for lines whose product names none. */
export const FALLBACK_VAT_TEMPLATE_ID = '0212a5af-5379-487b-9654-58f795a51f58';
export const NO_VAT_TEMPLATE_TEXT = 'Lütfen Restaurant Ayarlarından En Az 1 Adet KDV Aktif Ediniz.';

/** Joins all digits of a VAT template's name: "KDV %8" is 8 and "%0" is 0. */
export function vatRateFromName(name: string | null | undefined): number {
  const digits = name?.replace(/\D/g, '');
  return digits ? Number(digits) : FALLBACK_VAT_RATE;
}
