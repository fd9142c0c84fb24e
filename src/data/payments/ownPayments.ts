import type { Ticket, TicketPayment } from '../tickets/ticketTypes';
import { getWritesState, setWritesState } from '../tickets/writes/unconfirmedWritesStore';

/** Takes the payment's id, or the order number of its terminal sale. */
export function rememberOwnPayment(key?: string): void {
  const { ownPayments } = getWritesState();
  if (!key || ownPayments.some((own) => own.key === key)) return;
  setWritesState('ownPayment', { ownPayments: [...ownPayments, { key, time: Date.now() }] });
}

/** True for a payment that this till has booked. */
export const isOwnPayment = ({ id, orderId }: TicketPayment): boolean =>
  getWritesState().ownPayments.some(({ key }) => key === id || key === orderId);

/** True if this till has taken the last payment, so that it also prints what follows it. */
export function isSettledHere({ isPaid, payments }: Ticket): boolean {
  const last = payments?.at(-1);
  return Boolean(isPaid && last && isOwnPayment(last));
}
