import { roundMoney } from '@/core/utils/amounts';
import { overpaidAmount } from '../tickets/doubleBookings';
import { isMoreMoney } from '../tickets/ticketTotals';
import type { Ticket, TicketPayment } from '../tickets/ticketTypes';
import { getWritesState, setWritesState } from '../tickets/writes/unconfirmedWritesStore';
import type { OwnPayment } from '../tickets/writes/writeTypes';

/**
 * `key` is the payment's id, or the order number of its terminal sale. `change` is what the guest gave on purpose above all
 * that the bill owed: cash that is changed, or a tip. It is below zero if the payment was for a part.
 */
export function rememberOwnPayment(ticketId: string, key?: string, change = -1): void {
  const { ownPayments } = getWritesState();
  if (!key || ownPayments.some((own) => own.key === key)) return;
  const receipt = isMoreMoney(0, change) ? undefined : 'due';
  const payment: OwnPayment = { ticketId, key, receipt, change, time: Date.now() };
  setWritesState('ownPayment', { ownPayments: [...ownPayments, payment] });
}

/** The payments after which something was left to pay. */
const partPayments = new Set<string | undefined>();

/** Call it with each copy of a bill that is read: the order in which the cloud lists the payments shows nothing. */
export function notePartPayments({ isPaid, payments }: Ticket): void {
  if (!isPaid) for (const { id } of payments ?? []) partPayments.add(id);
}

/** The payment that has settled the bill. If there may be several, the one that is listed last. */
export const lastPaymentOf = ({ payments }: Ticket): TicketPayment | undefined =>
  payments?.findLast(({ id }) => !partPayments.has(id)) ?? payments?.at(-1);

function findLastPayment(ticket: Ticket): OwnPayment | undefined {
  const last = lastPaymentOf(ticket);
  return last && getWritesState().ownPayments.find(({ key }) => key === last.id || key === last.orderId);
}

/** True if this till has taken the last payment. */
export const isSettledHere = (ticket: Ticket): boolean => Boolean(ticket.isPaid && findLastPayment(ticket));

/**
 * Call it on the till that has settled the bill: with its last payment, or with a change after which it owes nothing.
 * That till prints the receipt.
 */
export function claimReceipt(ticket: Ticket): void {
  if (!findLastPayment(ticket)) rememberOwnPayment(ticket.id ?? '', lastPaymentOf(ticket)?.id);
  if (!findLastPayment(ticket)?.receipt) setReceipt(ticket, 'due');
}

/** What guests have paid above the bill, apart from the change of the last payment. */
export const findExcess = (ticket: Ticket): number =>
  roundMoney(overpaidAmount(ticket) - Math.max(0, findLastPayment(ticket)?.change ?? 0));

/** True if this till has settled the bill, but not begun to print its receipt. */
export const isReceiptDue = (ticket: Ticket): boolean =>
  Boolean(ticket.isPaid) && findLastPayment(ticket)?.receipt === 'due';

/** Whether a print that starts now gets the receipt. */
export function takeReceipt(ticket: Ticket): boolean {
  if (!ticket.payments?.length) return Boolean(ticket.isPaid);
  if (!isReceiptDue(ticket)) return false;
  setReceipt(ticket, 'printing');
  return true;
}

export function setReceipt(ticket: Ticket, receipt: OwnPayment['receipt']): void {
  const last = findLastPayment(ticket);
  const ownPayments = getWritesState().ownPayments.map((own) => (own === last ? { ...own, receipt } : own));
  setWritesState('receipt', { ownPayments });
}
