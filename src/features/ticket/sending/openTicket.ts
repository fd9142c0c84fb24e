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
 * First it checks whether an unconfirmed create has opened a ticket on the table. Without a ticket id, that one is read.
 * Omit `tableId` when the user asked for an additional ticket on the table.
 */
export async function openTicket(target: {
  ticketId?: string | null;
  tableId?: string | null;
}): Promise<OpenedTicket> {
  const { tableId } = target;
  const created = tableId ? await resolveCreates(({ place }) => place.tableId === tableId) : [];
  const ticketId = target.ticketId || created?.[0]?.id;
  if (!ticketId) return { status: created ? 'unknown' : 'failed' };
  const { ticket, isRead } = await readCurrent(() => fetchBill(ticketId));
  const isOnTable = ticket?.isListed !== false && (ticket?.tableId || tableId) === tableId;
  if (ticket && tableId && !isOnTable) return { status: 'gone' };
  if (ticket) return { status: 'opened', ticket: withNewLines(ticket) };
  return { status: isRead ? 'unknown' : 'failed' };
}
