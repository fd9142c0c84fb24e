import { fetchBill } from '@/data/tickets/readBill';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { resolveCreates } from '@/data/tickets/writes/sendLines';
import { withNewLines } from './newLines';
import { readCurrent } from './reloadTicket';

type OpenedTicket =
  | { status: 'opened'; ticket: Ticket }
  /** The server has no such ticket, or the table is free: start an empty one. */
  | { status: 'unknown' }
  /** Another till has paid, cancelled, merged or moved the ticket since the table plan was read: start an empty one. */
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
    const { ticket, isRead } = await readCurrent(() => fetchBill(ticketId));
    const isOnTable = ticket?.isListed !== false && (ticket?.tableId || tableId) === tableId;
    if (ticket && tableId && !isOnTable) return { status: 'gone' };
    if (ticket) return { status: 'opened', ticket: withNewLines(ticket) };
    return { status: isRead ? 'unknown' : 'failed' };
  }
  if (!tableId) return { status: 'unknown' };
  const created = await resolveCreates(({ place }) => place.tableId === tableId);
  if (created?.[0]) return openTicket({ ticketId: created[0].id, tableId });
  return { status: created ? 'unknown' : 'failed' };
}
