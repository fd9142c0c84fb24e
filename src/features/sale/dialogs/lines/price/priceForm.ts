import { isUnreadableAmount, parseAmount, roundMoney } from '@/core/utils/amounts';
import { applyFloatingNumpadKeyToDecimalString } from '@/features/ticket/dialogs/floatingNumpad';
import type { SaleModalForms } from '@/features/ticket/dialogs/saleModalForms';

/** With a conversion, `price` is the amount of the whole line and `ratio` the price of one converted unit. */
export type PriceForm = SaleModalForms['smfChangePriceForm'];

const MAX_KEYED_LENGTH = 12;

/** `factor` is 0 for a line without a conversion. */
export function openPriceForm(price: number, quantity: number, factor: number): PriceForm {
  if (factor <= 0) return { price: price.toFixed(2), altQuantity: '', ratio: 0, linked: true };
  return {
    price: roundMoney(price * quantity).toFixed(2),
    altQuantity: (quantity * factor).toFixed(2),
    ratio: price / factor,
    linked: true,
  };
}

export const typePrice = (form: PriceForm, price: string): PriceForm => ({
  ...form,
  price,
  altQuantity: isFollowed(form, price) ? (parseAmount(price) / form.ratio).toFixed(2) : form.altQuantity,
});

export const typeAltQuantity = (form: PriceForm, altQuantity: string): PriceForm => ({
  ...form,
  altQuantity,
  price: isFollowed(form, altQuantity)
    ? roundMoney(parseAmount(altQuantity) * form.ratio).toFixed(2)
    : form.price,
});

/** A key of the floating numpad extends the price; the converted quantity does not follow. */
export function keyPrice(form: PriceForm, key: string): PriceForm {
  const text = form.price.includes(',') ? form.price.replaceAll('.', '').replace(',', '.') : form.price;
  return { ...form, price: applyFloatingNumpadKeyToDecimalString(text || '0', key, MAX_KEYED_LENGTH) };
}

/** Null while the price is not a number of 0 or more, or the linked quantity is unreadable. */
export function toPriceChange(
  form: PriceForm,
  factor: number,
): { unitPrice: number; quantity?: number } | null {
  const price = parseAmount(form.price);
  if (!(price >= 0) || isUnreadableAmount(form.price)) return null;
  if (form.linked && isUnreadableAmount(form.altQuantity)) return null;
  const altQuantity = parseAmount(form.altQuantity);
  if (!(form.linked && factor > 0 && altQuantity > 0)) return { unitPrice: price };
  const quantity = altQuantity / factor;
  return { unitPrice: price / quantity, quantity };
}

const isFollowed = ({ linked, ratio }: PriceForm, typed: string) =>
  linked && ratio > 0 && parseAmount(typed) > 0 && !isUnreadableAmount(typed);
