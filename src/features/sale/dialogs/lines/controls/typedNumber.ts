import {
  clamp,
  isUnreadableDecimal,
  isUnreadableMoney,
  parseDecimal,
  parseMoney,
  toDecimals,
} from '@/core/utils/amounts';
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

export function toTypedPrice(price: number): TypedNumber {
  const { value } = toTypedNumber(price);
  return { text: String(value).replace('.', ','), value };
}

export const readPrice = (text: string): TypedNumber => ({ text, value: parseMoney(text) || 0 });

interface QuantityLimits {
  /** Sold by weight, so any quantity above 0 can be typed. Others are sold from half a portion. */
  isWeighed: boolean;
  max: number;
}

export function readQuantity(text: string, { isWeighed, max }: QuantityLimits): TypedNumber {
  const typed = parseDecimal(text) || 0;
  return { text, value: clamp(typed, isWeighed && typed > 0 ? typed : QUANTITY_STEP, max) };
}

export const stepQuantity = ({ value }: TypedNumber, step: number, { max }: QuantityLimits): TypedNumber =>
  toTypedNumber(clamp(value + step, Math.min(value, QUANTITY_STEP), max));

/** Returns null if both texts can be read. */
export function unreadableWarnings(quantity: TypedNumber, price: TypedNumber): string[] | null {
  if (isUnreadableDecimal(quantity.text)) return [UNREADABLE_QUANTITY];
  return isUnreadableMoney(price.text) ? [UNREADABLE_AMOUNT] : null;
}
