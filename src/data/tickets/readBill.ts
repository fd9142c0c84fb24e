import { type CallOptions, QUIET } from '../restCalls';
import { isTicketOpen, wasListed } from './findOpenTickets';
import type { Ticket } from './ticketTypes';
import { fetchTicket } from './writes/fetchTicket';

/** The list adds to what the ticket shows, so a slow one must not hold up the step. */
const SHORT_WAIT = { ...QUIET, timeout: 2000 };

/**
 * Reads a ticket before a step that depends on what other tills have done to it. At the same time it looks for it among
 * the open tickets, because its own record shows neither a cancellation nor a merge. Returns null if it cannot be read.
 */
export async function readBill(ticketId: string, options?: CallOptions): Promise<Ticket | null> {
  const [{ ticket, success, status }, isListed] = await Promise.all([
    fetchTicket(ticketId, options),
    isTicketOpen(ticketId, SHORT_WAIT),
  ]);
  if (ticket) {
    // A merge leaves no lines.
    const looksClosed = ticket.isPaid || !ticket.products?.length;
    const isClosed = isListed === false && (looksClosed || wasListed(ticketId));
    return { ...ticket, isOpen: isClosed ? false : isListed || undefined };
  }
  const isDeleted = isListed === false && (success || status === 404);
  return isDeleted ? { id: ticketId, products: [], totalAmount: 0, remainingAmount: 0, isOpen: false } : null;
}
