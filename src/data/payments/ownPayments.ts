import type { TicketPayment } from '../tickets/ticketTypes';

const own = new Set<string>();

/** Takes the payment's id, or the order number of its terminal sale. */
export function rememberOwnPayment(key?: string): void {
  if (key) own.add(key);
}

/** True for a payment that this till has booked since it was started. */
export const isOwnPayment = ({ id = '', orderId = '' }: TicketPayment): boolean =>
  own.has(id) || own.has(orderId);
