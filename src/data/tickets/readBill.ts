import { type CallOptions, QUIET } from '../restCalls';
import { isTicketOpen } from './findOpenTickets';
import type { Ticket } from './ticketTypes';
import { fetchTicket } from './writes/fetchTicket';

/** The list adds to what the ticket shows, so a slow one must not hold up the step. */
const SHORT_WAIT = { ...QUIET, timeout: 2000 };

/**
 * Reads a ticket and at the same time looks for it among the open ones, because its own record shows neither a
 * cancellation nor a merge.
 */
export async function fetchBill(ticketId: string, options?: CallOptions) {
  const [{ ticket, ...result }, listed] = await Promise.all([
    fetchTicket(ticketId, options),
    isTicketOpen(ticketId, SHORT_WAIT),
  ]);
  const isListed = listed ?? undefined;
  return { ...result, isListed, ticket: ticket && { ...ticket, isListed } };
}

/** Reads a ticket before a step that depends on what other tills have done to it. Null if it cannot be read. */
export async function readBill(ticketId: string, options?: CallOptions): Promise<Ticket | null> {
  const { ticket, success, status, isListed } = await fetchBill(ticketId, options);
  const isDeleted = !ticket && isListed === false && (success || status === 404);
  return isDeleted ? { id: ticketId, products: [], totalAmount: 0, remainingAmount: 0, isListed } : ticket;
}

/**
 * True if the ticket has been paid, cancelled or merged since `before` was read. The cloud may list an open order late
 * or not at all, so its absence counts only if it was listed before, or if it has no lines, as after a merge.
 */
export function isClosedSince(before: Pick<Ticket, 'isPaid' | 'isListed'>, copy: Ticket): boolean {
  if (copy.isPaid) return !before.isPaid;
  const isGone = copy.isListed === false && (before.isListed || !copy.products?.length);
  return isGone || copy.orderStatus === 'Cancelled';
}
