import { isTicketOpen, watchListing } from '@/data/tickets/findOpenTickets';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { fetchTicket } from '@/data/tickets/writes/fetchTicket';
import { resolveCreates } from '@/data/tickets/writes/sendLines';
import { withNewLines } from './newLines';

type OpenedTicket =
  | { status: 'opened'; ticket: Ticket }
  /** The server has no such ticket, or the table is free: start an empty one. */
  | { status: 'unknown' }
  /** Another till has paid, merged or moved the ticket since the table plan was read: start an empty one. */
  | { status: 'gone' }
  /** There may be a bill, so no empty ticket must be started. */
  | { status: 'failed' };

/**
 * Reads a ticket for the sale screen, resolves its unconfirmed writes and marks its unprinted lines.
 * Without a ticket id it checks whether an unconfirmed create has opened a ticket on the table.
 * Omit `tableId` when the user asked for an additional ticket on the table.
 */
export async function openTicket(target: {
  ticketId?: string | null;
  tableId?: string | null;
}): Promise<OpenedTicket> {
  const { ticketId, tableId } = target;
  if (ticketId) {
    watchListing(ticketId, tableId);
    const { ticket, success, status } = await fetchTicket(ticketId);
    if (ticket && tableId && !(await isOnTable(ticket, tableId))) return { status: 'gone' };
    return toOpened(ticket, success || status === 404);
  }
  if (!tableId) return { status: 'unknown' };
  const created = await resolveCreates(({ place }) => place.tableId === tableId);
  const [ticket] = created ?? [];
  return toOpened(ticket && (await isOnTable(ticket, tableId)) ? ticket : null, created !== null);
}

/** Asks for the open tickets only if it looks closed. A merge moves all lines to the other ticket. */
async function isOnTable(ticket: Ticket, tableId: string): Promise<boolean> {
  if (ticket.tableId && ticket.tableId !== tableId) return false;
  const looksClosed = ticket.isPaid || !ticket.products?.length;
  return !looksClosed || (await isTicketOpen(String(ticket.id))) !== false;
}

function toOpened(ticket: Ticket | null | undefined, isCertain: boolean): OpenedTicket {
  if (ticket) return { status: 'opened', ticket: withNewLines(ticket) };
  return { status: isCertain ? 'unknown' : 'failed' };
}
