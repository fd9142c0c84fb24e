import type { Ticket } from '../tickets/ticketTypes';
import { getWritesState, setWritesState } from '../tickets/writes/unconfirmedWritesStore';
import type { OwnPayment } from '../tickets/writes/writeTypes';

/** `key` is the payment's id, or the order number of its terminal sale. */
export function rememberOwnPayment(ticketId: string, key?: string): void {
  const { ownPayments } = getWritesState();
  if (!key || ownPayments.some((own) => own.key === key)) return;
  setWritesState('ownPayment', { ownPayments: [...ownPayments, { ticketId, key, time: Date.now() }] });
}

function findLastPayment({ payments }: Ticket): OwnPayment | undefined {
  const last = payments?.at(-1);
  return last && getWritesState().ownPayments.find(({ key }) => key === last.id || key === last.orderId);
}

/** True if this till has taken the last payment. */
export const isSettledHere = (ticket: Ticket): boolean => Boolean(ticket.isPaid && findLastPayment(ticket));

/** Whether a print that starts now gets the receipt: the till that has taken the last payment prints it, once. */
export function takeReceipt(ticket: Ticket): boolean {
  if (!ticket.payments?.length) return Boolean(ticket.isPaid);
  const { receipt = 'due' } = findLastPayment(ticket) ?? {};
  if (!isSettledHere(ticket) || receipt !== 'due') return false;
  setReceipt(ticket, 'printing');
  return true;
}

/** Call it with "printed" after the print. */
export function setReceipt(ticket: Ticket, receipt: OwnPayment['receipt']): void {
  const last = findLastPayment(ticket);
  const ownPayments = getWritesState().ownPayments.map((own) => (own === last ? { ...own, receipt } : own));
  setWritesState('receipt', { ownPayments });
}
