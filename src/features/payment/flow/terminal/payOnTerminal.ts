import type { PaymentType } from '@/data/payments/paymentTypes';
import { QUIET } from '@/data/restCalls';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { fetchTicket } from '@/data/tickets/writes/fetchTicket';
import { hasUnconfirmedWrite } from '@/data/tickets/writes/unconfirmedWrites';
import type { PavoPaymentData } from '@/features/payment/terminal/model/paymentData';
import { pavoService } from '@/features/payment/terminal/pavoService';
import { isAmountOutdated } from '../isAmountOutdated';
import { failPayment, PAYMENT_NOT_SAVED } from '../paymentMessages';
import type { SavedTicket } from '../storeForPayment';
import { type Booking, withBooking } from './bookingEvents';
import { formatPavoPaymentTypes } from './prepareSale';

export type TerminalOutcome =
  /** The terminal took a payment and its booking has ended. A failed one has shown its error. */
  | { status: 'handled'; booking: Booking }
  /** The terminal took a payment, but no listener was there to book it. */
  | { status: 'unbooked'; data: PavoPaymentData }
  /** Nothing was charged, because an earlier payment or discount turned out to be stored. */
  | { status: 'earlierSaved'; ticket: Ticket }
  /** Nothing was charged, and the user needs no further message. */
  | { status: 'stopped' }
  | { status: 'failed' };

/**
 * Runs one terminal sale and waits for its booking, so that a receipt prints only for a booked payment. Check first
 * with `isAmountOutdated`: the cloud refuses a payment that is too high only after the card is charged.
 */
export async function payOnTerminal(
  ticket: SavedTicket,
  methodId: number,
  paymentTypes: readonly PaymentType[],
): Promise<TerminalOutcome> {
  const { id: ticketId } = ticket;
  const earlier = await checkEarlierWrites(ticket);
  if (earlier) return earlier;

  const { result, booking } = await withBooking(ticketId, () =>
    pavoService.takePayment(ticketId, methodId, formatPavoPaymentTypes(paymentTypes)),
  );
  if (booking) return { status: 'handled', booking };
  if (result.status === 'paid') return { status: 'unbooked', data: result.data };
  return { status: result.status === 'failed' ? 'failed' : 'stopped' };
}

/** An unconfirmed payment or discount may have lowered the amount. Returns null if the sale may start. */
async function checkEarlierWrites(ticket: SavedTicket): Promise<TerminalOutcome | null> {
  const { id: ticketId } = ticket;
  if (!(await hasUnconfirmedWrite(ticketId, 'payment', 'discount'))) return null;
  const { ticket: copy, found } = await fetchTicket(ticketId, QUIET);
  if (!copy) {
    failPayment('Pavo payment stopped: unconfirmed write', PAYMENT_NOT_SAVED, { ticketId });
    return { status: 'stopped' };
  }
  if (found.length) return { status: 'earlierSaved', ticket: copy };
  // The amount could not be compared while the write was unconfirmed.
  return (await isAmountOutdated(ticket)) ? { status: 'stopped' } : null;
}
