import { isRefusedForGood } from '@/core/http/isOutcomeUnknown';
import { rememberOwnPayment } from '@/data/payments/ownPayments';
import type { PaymentListEntry, PaymentListRequest } from '@/data/payments/paymentRequests';
import { paymentService } from '@/data/payments/paymentService';
import { QUICK_READ } from '@/data/restCalls';
import { fetchBill, isClosed, isMerged } from '@/data/tickets/readBill';
import { ticketService } from '@/data/tickets/ticketService';
import { isMoreMoney } from '@/data/tickets/ticketTotals';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { withPayment } from '../rules/ticketAfterPayment';

export interface TraceSink {
  flowStart(source: string, action: string, data: object): void;
  flowEnd(outcome: 'SUCCESS' | 'NO_TICKET' | 'ERROR'): void;
}

export interface SavedPayments {
  /** The cloud has refused the payments, or has no such ticket. */
  isRefused: boolean;
  /** With the payments, if they are booked. Null if the selected branch has no such ticket. */
  ticket: Ticket | null;
}

/**
 * Books those payments of a terminal sale that the ticket does not have yet. Returns null if unsure. What the guest has paid
 * above `asked` is a tip.
 */
export async function savePaymentListOnce(
  ticketId: string,
  request: PaymentListRequest,
  asked?: number,
  trace?: TraceSink,
): Promise<SavedPayments | null> {
  const findUnbooked = (ticket: Ticket) =>
    request.payments.filter((entry) => !isBooked(entry, request.orderId, ticket));

  const { ticket: before, isRead } = await fetchBill(ticketId);
  if (!before) return isRead ? { isRefused: true, ticket: null } : null;
  const payments = findUnbooked(before);
  const amount = payments.reduce((total, entry) => total + (entry.amount ?? 0), 0);
  const isPart = isMoreMoney(before.remainingAmount, amount);
  rememberOwnPayment(ticketId, request.orderId, isPart ? undefined : amount - (asked ?? amount));
  if (!payments.length) return { isRefused: false, ticket: before };
  // The cloud would book the payment on a cancelled or merged bill too.
  if (isClosed(before)) return { isRefused: true, ticket: before };

  const result = await paymentService.savePaymentList({ ...request, payments }, request.branchId);
  const after = await reload(ticketId, trace);
  if (isRefusedForGood(result) || (after && isMerged(after)))
    return { isRefused: true, ticket: after ?? before };
  if (!result.success && (!after || findUnbooked(after).length)) return null;
  const ticket = payments.reduce<Ticket>(
    (paid, entry) => withPayment(paid, { ...entry, orderId: request.orderId }),
    { ...before, id: ticketId },
  );
  return { isRefused: false, ticket: after ?? ticket };
}

async function reload(ticketId: string, trace?: TraceSink): Promise<Ticket | null> {
  const about = { ticketId, openTicketPage: false, paymentAndDiscountInclude: true };
  trace?.flowStart('ActionService', 'getTicketWithId()', about);
  try {
    const ticket = await ticketService.getTicketById(ticketId, QUICK_READ);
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
