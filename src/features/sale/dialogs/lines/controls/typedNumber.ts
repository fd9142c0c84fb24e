import { clamp, parseAmount, toDecimals } from '@/core/utils/amounts';

/** A field's text as typed, and the number that it stands for. */
export interface TypedNumber {
  text: string;
  value: number;
}

export const QUANTITY_STEP = 0.5;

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
