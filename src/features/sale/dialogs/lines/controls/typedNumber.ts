import { clamp, isUnreadableAmount, parseAmount, toDecimals } from '@/core/utils/amounts';
import { UNREADABLE_AMOUNT } from '@/ui/controls/fields/AmountField';

/** A field's text as typed, and its value. */
export interface TypedNumber {
  text: string;
  value: number;
}

export const QUANTITY_STEP = 0.5;

export const UNREADABLE_QUANTITY = 'Miktar okunamadı. Örnek: 1,5';

/** Six decimals drop floating-point noise such as 99.99999999999999. */
export function toTypedNumber(number: number): TypedNumber {
  const value = toDecimals(number, 6);
  return { text: String(value), value };
}

export const readPrice = (text: string): TypedNumber => ({ text, value: parseAmount(text) || 0 });

export const readQuantity = (text: string, max: number): TypedNumber => ({
  text,
  value: clamp(parseAmount(text) || 0, QUANTITY_STEP, max),
});

export const stepQuantity = ({ value }: TypedNumber, step: number, max: number): TypedNumber =>
  toTypedNumber(clamp(value + step, QUANTITY_STEP, max));

/** Returns null if both texts can be read. */
export function unreadableWarnings(quantity: TypedNumber, price: TypedNumber): string[] | null {
  if (isUnreadableAmount(quantity.text)) return [UNREADABLE_QUANTITY];
  return isUnreadableAmount(price.text) ? [UNREADABLE_AMOUNT] : null;
}
