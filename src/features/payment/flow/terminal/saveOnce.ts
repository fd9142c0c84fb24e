import { isOutcomeUnknown } from '@/core/http/isOutcomeUnknown';
import type { PaymentListEntry, PaymentListRequest } from '@/data/payments/paymentRequests';
import { paymentService } from '@/data/payments/paymentService';
import { ticketService } from '@/data/tickets/ticketService';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { withPayments } from '../rules/ticketAfterPayment';

export interface TraceSink {
  flowStart(source: string, action: string, data: object): void;
  flowEnd(outcome: 'SUCCESS' | 'NO_TICKET' | 'ERROR'): void;
}

/**
 * Books those payments of a terminal sale that the ticket does not have yet. Returns the ticket with all of them,
 * computed on the device if it could not be read again, or null if unsure or refused.
 */
export async function savePaymentListOnce(
  ticketId: string,
  request: PaymentListRequest,
  trace?: TraceSink,
): Promise<Ticket | null> {
  const findUnbooked = (ticket: Ticket) =>
    request.payments.filter((entry) => !isBooked(entry, request.orderId, ticket));

  const before = await ticketService.getTicketById(ticketId);
  if (!before) return null;
  const payments = findUnbooked(before);
  if (!payments.length) return before;

  const result = await paymentService.savePaymentList({ ...request, payments }, request.branchId);
  const isUnknown = isOutcomeUnknown(result);
  if (!result.success && !isUnknown) return null;
  const after = await reload(ticketId, trace);
  if (isUnknown && (!after || findUnbooked(after).length)) return null;
  const booked = payments.map((entry) => ({ ...entry, orderId: request.orderId }));
  return after ?? withPayments({ ...before, id: ticketId }, booked);
}

async function reload(ticketId: string, trace?: TraceSink): Promise<Ticket | null> {
  const about = { ticketId, openTicketPage: false, paymentAndDiscountInclude: true };
  trace?.flowStart('ActionService', 'getTicketWithId()', about);
  try {
    const ticket = await ticketService.getTicketById(ticketId);
    trace?.flowEnd(ticket ? 'SUCCESS' : 'NO_TICKET');
    return ticket;
  } catch {
    trace?.flowEnd('ERROR');
    return null;
  }
}

/** A payment without a reference, such as cash, is recognised by its sale's order number. */
const isBooked = (
  { mediatorPaymentReference: reference }: PaymentListEntry,
  orderId: string,
  ticket: Ticket,
) =>
  ticket.payments?.some((payment) =>
    reference ? payment.mediatorPaymentReference === reference : payment.orderId === orderId,
  );
