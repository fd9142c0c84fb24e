import type { Ticket, TicketPayment } from '../tickets/ticketTypes';
import { getWritesState, setWritesState } from '../tickets/writes/unconfirmedWritesStore';
import type { OwnPayment } from '../tickets/writes/writeTypes';

/** `key` is the payment's id, or the order number of its terminal sale. */
export function rememberOwnPayment(ticketId: string, key?: string): void {
  const { ownPayments } = getWritesState();
  if (!key || ownPayments.some((own) => own.key === key)) return;
  setWritesState('ownPayment', { ownPayments: [...ownPayments, { ticketId, key, time: Date.now() }] });
}

const isKeyOf =
  ({ id, orderId }: TicketPayment) =>
  ({ key }: OwnPayment): boolean =>
    key === id || key === orderId;

/** True if this till has taken the last payment. */
export function isSettledHere({ isPaid, payments }: Ticket): boolean {
  const last = payments?.at(-1);
  return Boolean(isPaid && last && getWritesState().ownPayments.some(isKeyOf(last)));
}

/** Whether a print that starts now gets the receipt: the till that has taken the last payment prints it, once. */
export function takeReceipt(ticket: Ticket): boolean {
  const last = ticket.payments?.at(-1);
  if (!last) return Boolean(ticket.isPaid);
  const isTaken = getWritesState().ownPayments.some(
    (own) => isKeyOf(last)(own) && (own.receipt ?? 'due') !== 'due',
  );
  if (!isSettledHere(ticket) || isTaken) return false;
  setReceipt(ticket, 'printing');
  return true;
}

/** Call it with "printed" after the print. */
export function setReceipt({ payments }: Ticket, receipt: OwnPayment['receipt']): void {
  const isLast = isKeyOf(payments?.at(-1) ?? {});
  const ownPayments = getWritesState().ownPayments.map((own) => (isLast(own) ? { ...own, receipt } : own));
  setWritesState('receipt', { ownPayments });
}
