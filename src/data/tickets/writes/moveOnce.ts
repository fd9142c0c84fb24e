import { hasDebt } from '@/data/payments/paymentKinds';
import { QUIET } from '@/data/restCalls';
import { patchTable } from '@/data/tables/saleTableService';
import { findTicketsOnTable } from '../findOpenTickets';
import { isClosed, isMerged, readBill } from '../readBill';
import type { Ticket } from '../ticketTypes';
import { changeOnce } from './changeOnce';
import { recallOnce } from './recallOnce';
import { isHeld } from './storedLines';

interface TicketMove {
  ticketId: string;
  tableId: string;
  currentDepartmentId?: string;
  newDepartmentId?: string;
  /** The table's ticket, into which it is merged. */
  hostId?: string | null;
}

/**
 * "closed": the ticket has been merged, paid or cancelled, here or on another till. "debt": the merge would make a payment
 * on account the debt of another customer. "table": the table is no longer free, or its bill no longer open. Nothing was
 * sent, as for "locked".
 */
type MoveResult = 'moved' | 'closed' | 'locked' | 'table' | 'debt' | 'failed';

/** An order that stayed on hold would reach its table, but not the kitchen. */
const NOT_SENT = { success: false, status: 409 };

/** Moves a ticket to a table, or merges it into that table's ticket. Safe to retry after an unknown outcome. */
export async function moveOnce(move: TicketMove): Promise<MoveResult> {
  const { ticketId, tableId, currentDepartmentId = '', newDepartmentId = '', hostId } = move;
  const [host, onTable] = await Promise.all([
    hostId ? readBill(hostId, QUIET) : null,
    hostId ? null : findTicketsOnTable(tableId),
  ]);
  const findRefusal = (ticket: Ticket): MoveResult | undefined => {
    if (hostId && !host) return 'failed';
    if (isClosed(ticket)) return 'closed';
    if (ticket.isLocked) return 'locked';
    if (host ? host.isListed === false : onTable?.some((id) => id !== ticketId)) return 'table';
    const isSameCustomer = (ticket.customerId || null) === (host?.customerId || null);
    return host && !isSameCustomer && (hasDebt(ticket) || hasDebt(host)) ? 'debt' : undefined;
  };
  const { status, ticket } = await changeOnce(ticketId, {
    isApplied: (copy) => (hostId ? isMerged(copy) : copy.tableId === tableId),
    isOutdated: (copy) => findRefusal(copy) !== undefined,
    send: async (copy) => {
      const order = await recallOnce(ticketId, copy);
      return !order || isHeld(order)
        ? NOT_SENT
        : patchTable(ticketId, tableId, currentDepartmentId, newDepartmentId, Boolean(hostId));
    },
    tableId,
    settles: hostId,
  });
  if (status === 'sent' || status === 'found') return 'moved';
  return (status === 'outdated' && ticket && findRefusal(ticket)) || 'failed';
}
