import { ceilToKurus } from '@/core/utils/amounts';
import type { PaymentType } from '@/data/payments/paymentTypes';
import { QUIET } from '@/data/restCalls';
import { getPaymentAmount } from '@/data/tickets/ticketTotals';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { fetchTicket } from '@/data/tickets/writes/fetchTicket';
import { hasUnconfirmedWrite } from '@/data/tickets/writes/unconfirmedWrites';
import type { PavoPaymentData } from '@/features/payment/terminal/model/paymentData';
import { pavoService } from '@/features/payment/terminal/pavoService';
import { usePavoStore } from '@/features/payment/terminal/pavoStore';
import { showCloudCopy } from '@/features/ticket/sending/reloadTicket';
import { QUICK_READ } from '../isAmountOutdated';
import { AMOUNT_CHANGED, failPayment, PAYMENT_NOT_SAVED } from '../paymentMessages';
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

/** Runs one terminal sale and waits for its booking, so that a receipt prints only for a booked payment. */
export async function payOnTerminal(
  ticket: SavedTicket,
  methodId: number,
  paymentTypes: readonly PaymentType[],
): Promise<TerminalOutcome> {
  const { id: ticketId } = ticket;
  const earlier = await checkEarlierWrites(ticketId);
  if (earlier) return earlier;
  if (await isPaidElsewhere(ticket)) return { status: 'stopped' };

  const { result, booking } = await withBooking(ticketId, () =>
    pavoService.takePayment(ticketId, methodId, formatPavoPaymentTypes(paymentTypes)),
  );
  if (booking) return { status: 'handled', booking };
  if (result.status === 'paid') return { status: 'unbooked', data: result.data };
  return { status: result.status === 'failed' ? 'failed' : 'stopped' };
}

/** An unconfirmed payment or discount may have lowered the amount. Returns null if the sale may start. */
async function checkEarlierWrites(ticketId: string): Promise<TerminalOutcome | null> {
  if (!(await hasUnconfirmedWrite(ticketId, 'payment', 'discount'))) return null;
  const { ticket, found } = await fetchTicket(ticketId, QUIET);
  if (ticket) return found.length ? { status: 'earlierSaved', ticket } : null;
  failPayment('Pavo payment stopped: unconfirmed write', PAYMENT_NOT_SAVED, { ticketId });
  return { status: 'stopped' };
}

/**
 * The cloud refuses a second payment only after the card is charged, so look for another till's payment first.
 * If the cloud cannot be reached the sale goes ahead, and is booked later.
 */
async function isPaidElsewhere(ticket: SavedTicket): Promise<boolean> {
  // The till's own pending sale may be booked already; the terminal service settles that one.
  if (usePavoStore.getState().pavoPendingPayment?.ticketId === ticket.id) return false;
  const { ticket: copy } = await fetchTicket(ticket.id, QUICK_READ);
  if (!copy || ceilToKurus(getPaymentAmount(copy)) <= ceilToKurus(getPaymentAmount(ticket))) return false;
  showCloudCopy(copy);
  failPayment('Pavo payment stopped: paid on another till', AMOUNT_CHANGED, { ticketId: ticket.id });
  return true;
}
