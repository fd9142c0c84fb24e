import type { Ticket } from '../tickets/ticketTypes';
import { getWritesState, setWritesState } from '../tickets/writes/unconfirmedWritesStore';
import type { OwnPayment } from '../tickets/writes/writeTypes';

/** `key` is the payment's id, or the order number of its terminal sale. `isLast` if it paid all that the bill owed. */
export function rememberOwnPayment(ticketId: string, key?: string, isLast = false): void {
  const { ownPayments } = getWritesState();
  if (!key || ownPayments.some((own) => own.key === key)) return;
  const payment: OwnPayment = { ticketId, key, receipt: isLast ? 'due' : undefined, time: Date.now() };
  setWritesState('ownPayment', { ownPayments: [...ownPayments, payment] });
}

function findLastPayment({ payments }: Ticket): OwnPayment | undefined {
  const last = payments?.at(-1);
  return last && getWritesState().ownPayments.find(({ key }) => key === last.id || key === last.orderId);
}

/** True if this till has taken the last payment. */
export const isSettledHere = (ticket: Ticket): boolean => Boolean(ticket.isPaid && findLastPayment(ticket));

/**
 * Call it on the till that has settled the bill: with its last payment, or with a change after which it owes nothing.
 * That till prints the receipt.
 */
export function claimReceipt(ticket: Ticket): void {
  rememberOwnPayment(ticket.id ?? '', findLastPayment(ticket)?.key ?? ticket.payments?.at(-1)?.id);
  if (!findLastPayment(ticket)?.receipt) setReceipt(ticket, 'due');
}

/** Whether a print that starts now gets the receipt. */
export function takeReceipt(ticket: Ticket): boolean {
  if (!ticket.payments?.length) return Boolean(ticket.isPaid);
  if (!ticket.isPaid || findLastPayment(ticket)?.receipt !== 'due') return false;
  setReceipt(ticket, 'printing');
  return true;
}

export function setReceipt(ticket: Ticket, receipt: OwnPayment['receipt']): void {
  const last = findLastPayment(ticket);
  const ownPayments = getWritesState().ownPayments.map((own) => (own === last ? { ...own, receipt } : own));
  setWritesState('receipt', { ownPayments });
}
