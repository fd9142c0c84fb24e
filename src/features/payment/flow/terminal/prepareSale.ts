/*
 * Prepares what a terminal sale needs: the payment request to book with, the items to charge and
 * the payment types in the terminal's format. An empty item list stands for the whole ticket, so a
 * full payment has to be told apart from a part. Chosen lines are fitted to the amount and keep
 * their names, while a part without chosen lines is built from what remains on the ticket.
 */
import { log } from '@/core/log/logService';
import { ceilToKurus, clamp, toDecimals } from '@/core/utils/amounts';
import { toSavePaymentRequest } from '@/data/payments/paymentRequests';
import type { PaymentType } from '@/data/payments/paymentTypes';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import { usePavoStore } from '@/features/payment/terminal/pavoStore';
import type { PartialPaymentItem, PavoPaymentOption } from '@/features/payment/terminal/pavoTypes';
import { GUEST_CHOOSES } from '@/features/payment/terminal/sale/buildSale';
import { pavoPartialControl } from '@/features/payment/terminal/usability';
import { usePaymentCartStore } from '../paymentCartStore';
import { fitLinesTo, sumOf } from '../rules/lineAmounts';
import { buildFromAllRemainingItems, DEFAULT_VAT_RATE } from '../rules/vatSplit';

/**
 * A quantity that becomes zero at this precision is sent as 1 by `toLineItems`.
 */
const QUANTITY_DECIMALS = 3;

/** Stores the payment type with which the next terminal sale is sent and booked. */
export function invokePavoSavePayment(
  paymentType: PaymentType,
  isOtherPayment: boolean,
  amount: number,
  currencyId: string,
): void {
  const { name: paymentTypeName, id: paymentTypeId } = paymentType;
  log('Payment', 'info', 'Pavo savePayment invoked', {
    paymentTypeName,
    paymentTypeId,
    amount,
    isOtherPayment,
  });
  const request = toSavePaymentRequest(paymentType, { amount, currencyId, isOtherPayment });
  usePaymentCartStore.getState().setPpSavePayment(request);
}

/** Stores what the next terminal sale charges. Without items it charges the whole ticket. */
export const invokePavoPartialPaymentItems = (...payment: Parameters<typeof toPartialItems>): void =>
  usePavoStore.getState().setPavoPartialPaymentItems(toPartialItems(...payment));

/** What the terminal charges for a payment. Without items it charges the whole ticket. */
export function toPartialItems(
  ticket: Ticket,
  selectedItems: readonly TicketItem[],
  ticketRemainingAmount: number,
  totalAmount: number,
  paymentAmount: number,
): PartialPaymentItem[] {
  const about = { selectedCount: selectedItems.length, ticketRemainingAmount, totalAmount, paymentAmount };
  log('Payment', 'info', 'Pavo partial payment items calculated', about);
  const remaining = ceilToKurus(ticketRemainingAmount);
  // Keeps the charge within what is still owed: cash of 200 for a bill of 100 charges 100.
  const target = clamp(paymentAmount, 0, remaining);
  // An earlier payment, a discount or a smaller amount each make a part. Paying 80 on a ticket
  // reduced from 100 to 80 is a part, because 80 is below the total. Paying 100 of 100 with no
  // earlier payment is not, and gives the empty list.
  const isPart =
    Boolean(ticket.payments?.length) || remaining < ceilToKurus(totalAmount) || target < remaining;
  // Chosen lines are listed even when they cover the whole bill, so `isPart` does not matter for
  // them.
  if (selectedItems.length) return toLineItems(selectedItems, target);
  return isPart ? buildFromAllRemainingItems(ticket, target) : [];
}

/** The items of a payment. Where the guest splits the bill on the terminal, a discounted ticket goes there whole. */
export function toSaleItems(
  ticket: Ticket,
  lines: readonly TicketItem[],
  amount: number,
): PartialPaymentItem[] {
  const { remainingAmount: remaining, totalAmount } = ticket;
  // Passing the remaining amount as the total makes the discount comparison false. An earlier
  // payment or a smaller amount still makes the sale a part.
  return toPartialItems(ticket, lines, remaining, pavoPartialControl() ? remaining : totalAmount, amount);
}

/**
 * A method value that is neither a number nor a string becomes 0, as do a missing code, mediator
 * and type.
 */
export const formatPavoPaymentTypes = (paymentTypes: readonly PaymentType[]): PavoPaymentOption[] =>
  paymentTypes.map(({ id, name, method, code, mediator, type }) => ({
    id,
    name: name ?? '',
    method: { value: ['number', 'string'].includes(typeof method?.value) ? (method?.value ?? 0) : 0 },
    code: code ?? 0,
    mediator: mediator ?? 0,
    type: type ?? 0,
  }));

/**
 * A type without a method id is sent like a payment for which no type was named.
 */
export const getPavoMethodId = ({ method }: PaymentType): number => method?.id ?? GUEST_CHOOSES;

function toLineItems(selectedItems: readonly TicketItem[], target: number): PartialPaymentItem[] {
  // Lines without a positive price are removed before the fitting, so they take no share of a
  // reduction.
  const priced = selectedItems.filter(({ paymentPagePrice = 0 }) => paymentPagePrice > 0);
  const value = sumOf(priced.map(({ paymentPagePrice = 0 }) => paymentPagePrice));
  // The cap keeps lines from being raised beyond their value rounded up to a kuruş: two of 3.334
  // are worth 6.668, which allows 6.67, sent as 3.34 and 3.33. A line can also be reduced to
  // nothing. Fitting 5 and 95 to 20 leaves only the second line, with 20, and the last filter
  // drops the other.
  return fitLinesTo(Math.min(target, ceilToKurus(value)), priced)
    .map((line) => ({
      vatTemplateId: line.vatTemplateId ?? '',
      vatTemplateName: `${line.productName}/${line.portionName ?? ''}`,
      productId: line.productId ?? '',
      quantity: toDecimals(line.selectedQuantity ?? 1, QUANTITY_DECIMALS) || 1,
      amount: line.paymentPagePrice ?? 0,
      vatRate: line.vatRate || DEFAULT_VAT_RATE,
    }))
    .filter(({ amount }) => amount > 0);
}
