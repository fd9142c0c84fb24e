import { isOutcomeUnknown } from '@/core/http/isOutcomeUnknown';
import { ceilToKurus, roundMoney } from '@/core/utils/amounts';
import { rememberOwnPayment } from '@/data/payments/ownPayments';
import type { PaymentListEntry, PaymentListRequest } from '@/data/payments/paymentRequests';
import { paymentService } from '@/data/payments/paymentService';
import { ticketService } from '@/data/tickets/ticketService';
import { getPaymentAmount } from '@/data/tickets/ticketTotals';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { fetchTicket } from '@/data/tickets/writes/fetchTicket';
import { showCloudCopy } from '@/features/ticket/sending/reloadTicket';
import { withPayments } from '../rules/ticketAfterPayment';

export interface TraceSink {
  flowStart(source: string, action: string, data: object): void;
  flowEnd(outcome: 'SUCCESS' | 'NO_TICKET' | 'ERROR'): void;
}

export interface SavedPayments {
  /** The ticket with the payments. Computed on the device if it could not be read again. */
  ticket: Ticket;
  /** What was charged above the amount due, because another till has taken a payment meanwhile. */
  excess: number;
}

/** The payments are not booked: the cloud has refused them, or has no such ticket. */
export interface RefusedPayments {
  isRefused: true;
  /** Null if the selected branch has no such ticket. */
  ticket: Ticket | null;
}

/** A lost session or too many requests say nothing about the payment. */
const NO_REFUSAL = [401, 429];

/** Books those payments of a terminal sale that the ticket does not have yet. Returns null if unsure. */
export async function savePaymentListOnce(
  ticketId: string,
  request: PaymentListRequest,
  trace?: TraceSink,
): Promise<SavedPayments | RefusedPayments | null> {
  const findUnbooked = (ticket: Ticket) =>
    request.payments.filter((entry) => !isBooked(entry, request.orderId, ticket));

  rememberOwnPayment(request.orderId);
  const before = await ticketService.getTicketById(ticketId);
  if (!before) return (await isGone(ticketId)) ? { isRefused: true, ticket: null } : null;
  const payments = findUnbooked(before);
  if (!payments.length) return { ticket: before, excess: 0 };
  if (isMerged(before)) return { isRefused: true, ticket: before };
  // While the guest was paying, another till may have moved a held order, and printed it.
  showCloudCopy(before);

  const result = await paymentService.savePaymentList({ ...request, payments }, request.branchId);
  const isUnknown = isOutcomeUnknown(result);
  const isRefused = !result.success && !isUnknown;
  if (isRefused && NO_REFUSAL.includes(result.status)) return null;
  const after = await reload(ticketId, trace);
  if (isRefused || (after && isMerged(after))) return { isRefused: true, ticket: after ?? before };
  if (isUnknown && (!after || findUnbooked(after).length)) return null;
  const booked = payments.map((entry) => ({ ...entry, orderId: request.orderId }));
  const ticket = after ?? withPayments({ ...before, id: ticketId }, booked);
  const excess = getPaymentAmount(ticket) - getPaymentAmount(before) - ceilToKurus(before.remainingAmount);
  return { ticket, excess: Math.max(0, roundMoney(excess)) };
}

/** Another till has moved all lines to another ticket: a payment would count for nothing here. */
const isMerged = ({ products }: Ticket): boolean => !products?.length;

const isGone = async (ticketId: string): Promise<boolean> => (await fetchTicket(ticketId)).status === 404;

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
