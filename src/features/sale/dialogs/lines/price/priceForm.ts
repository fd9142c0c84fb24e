import {
  isUnreadableDecimal,
  isUnreadableMoney,
  parseDecimal,
  parseMoney,
  roundMoney,
} from '@/core/utils/amounts';
import { applyFloatingNumpadKeyToDecimalString } from '@/features/ticket/dialogs/floatingNumpad';
import type { SaleModalForms } from '@/features/ticket/dialogs/saleModalForms';

/** With a conversion, `price` is the amount of the whole line and `ratio` the price of one converted unit. */
export type PriceForm = SaleModalForms['smfChangePriceForm'];

const MAX_KEYED_LENGTH = 12;

/** `factor` is 0 for a line without a conversion. */
export function openPriceForm(price: number, quantity: number, factor: number): PriceForm {
  if (factor <= 0) return { price: toText(price), altQuantity: '', ratio: 0, linked: true };
  return {
    price: toText(price * quantity),
    altQuantity: (quantity * factor).toFixed(2),
    ratio: price / factor,
    linked: true,
  };
}

/** With a comma: a zero typed after "240.00" would make it 240,000. */
const toText = (amount: number): string => roundMoney(amount).toFixed(2).replace('.', ',');

export function typePrice(form: PriceForm, price: string): PriceForm {
  const amount = isUnreadableMoney(price) ? 0 : parseMoney(price);
  return isFollowed(form, amount)
    ? { ...form, price, altQuantity: (amount / form.ratio).toFixed(2) }
    : { ...form, price };
}

export function typeAltQuantity(form: PriceForm, altQuantity: string): PriceForm {
  const quantity = isUnreadableDecimal(altQuantity) ? 0 : parseDecimal(altQuantity);
  return isFollowed(form, quantity)
    ? { ...form, altQuantity, price: toText(quantity * form.ratio) }
    : { ...form, altQuantity };
}

/**
 * A key of the floating numpad. It starts a new price if the till has filled in the present one; "backspace" edits
 * it. The converted quantity does not follow.
 */
export function keyPrice(form: PriceForm, key: string, { isFilledIn = false } = {}): PriceForm {
  const text = isFilledIn && key !== 'backspace' ? '0' : withDecimalPoint(form.price);
  if (/\.\d\d$/.test(text) && /\d/.test(key)) return form;
  const keyed = applyFloatingNumpadKeyToDecimalString(text || '0', key, MAX_KEYED_LENGTH);
  return { ...form, price: keyed.replace('.', ',') };
}

function withDecimalPoint(text: string): string {
  if (text.includes(',')) return text.replaceAll('.', '').replace(',', '.');
  const isGrouped = parseMoney(text) > parseDecimal(text);
  return isGrouped ? text.replace('.', '') : text;
}

/** Null while the price is not a number of 0 or more, or the linked quantity is unreadable. */
export function toPriceChange(
  form: PriceForm,
  factor: number,
): { unitPrice: number; quantity?: number } | null {
  const price = parseMoney(form.price);
  if (!(price >= 0) || isUnreadableMoney(form.price)) return null;
  if (form.linked && isUnreadableDecimal(form.altQuantity)) return null;
  const altQuantity = parseDecimal(form.altQuantity);
  if (!(form.linked && factor > 0 && altQuantity > 0)) return { unitPrice: price };
  const quantity = altQuantity / factor;
  return { unitPrice: price / quantity, quantity };
}

const isFollowed = ({ linked, ratio }: PriceForm, typed: number) => linked && ratio > 0 && typed > 0;
