import { QUIET } from '@/data/restCalls';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { fetchTicket } from '@/data/tickets/writes/fetchTicket';
import { hasUnconfirmedWrite } from '@/data/tickets/writes/unconfirmedWrites';
import type { PavoPaymentData } from '@/features/payment/terminal/model/paymentData';
import { pavoService } from '@/features/payment/terminal/pavoService';
import type { SaleOrder } from '@/features/payment/terminal/sale/buildSale';
import { useTicketProductSelectionStore } from '@/features/ticket/ticketProductSelectionStore';
import { isAmountOutdated } from '../isAmountOutdated';
import { failPayment, PAYMENT_NOT_SAVED } from '../paymentMessages';
import { type Booking, withBooking } from './bookingEvents';

export type TerminalOutcome =
  /** The terminal took a payment and its booking has ended. A failed one has shown its error. */
  | { status: 'handled'; booking: Booking }
  /** The terminal took a payment, but no listener was there to book it. */
  | { status: 'unbooked'; data: PavoPaymentData }
  /** Nothing was charged, because an earlier payment or discount turned out to be stored. */
  | { status: 'earlierSaved'; ticket: Ticket }
  /** Nothing was charged, and the user needs no further message. */
  | { status: 'stopped' }
  /** The user chose a type that is booked on the cloud. */
  | { status: 'notForTerminal' }
  /** The terminal took nothing, and its reason has been shown. */
  | { status: 'refused' }
  | { status: 'failed' };

/**
 * Runs one terminal sale and waits for its booking, so that a receipt prints only for a booked payment. Throws if the
 * ticket has been paid elsewhere.
 */
export async function payOnTerminal(order: SaleOrder): Promise<TerminalOutcome> {
  const { id: ticketId } = order.ticket;
  const earlier = await checkEarlierAdditions(order);
  if (earlier) return earlier;

  let refusal: unknown;
  const mayCharge = () =>
    isStillDue(order).catch((error) => {
      refusal = error;
      return false;
    });
  const { result, booking } = await withBooking(ticketId, () => pavoService.takePayment(order, mayCharge));
  if (refusal) throw refusal;
  if (booking) return { status: 'handled', booking };
  if (result.status === 'paid') return { status: 'unbooked', data: result.data };
  return result.status === 'refused' || result.status === 'failed' || result.status === 'notForTerminal'
    ? { status: result.status }
    : { status: 'stopped' };
}

/** The cloud refuses a payment that is too high only after the card has been charged. */
async function isStillDue({ ticket, payment }: SaleOrder): Promise<boolean> {
  if (useTicketProductSelectionStore.getState().tktCurrentTicket?.id !== ticket.id) return false;
  return !(await isAmountOutdated(ticket, payment?.amount));
}

/** An unconfirmed payment or discount may have lowered the amount. Returns null if the sale may start. */
async function checkEarlierAdditions(order: SaleOrder): Promise<TerminalOutcome | null> {
  const { id: ticketId } = order.ticket;
  if (!(await hasUnconfirmedWrite(ticketId, 'payment', 'discount'))) return null;
  const { ticket, found } = await fetchTicket(ticketId, QUIET);
  if (!ticket) {
    failPayment('Pavo payment stopped: unconfirmed write', PAYMENT_NOT_SAVED, { ticketId });
    return { status: 'stopped' };
  }
  if (found.length) return { status: 'earlierSaved', ticket };
  // The amount could not be compared while the write was unconfirmed, and the user may now be asked for the type.
  return (await isStillDue(order)) ? null : { status: 'stopped' };
}
