import { isOutcomeUnknown } from '@/core/http/isOutcomeUnknown';
import { hasDebt } from '@/data/payments/paymentKinds';
import { QUIET } from '@/data/restCalls';
import { patchTable } from '@/data/tables/saleTableService';
import { findTicketsOnTable, isTicketOpen } from '../findOpenTickets';
import { isClosedSince, readBill } from '../readBill';
import { fetchTicket } from './fetchTicket';
import { recallOnce } from './recallOnce';
import { isHeld } from './storedLines';
import { getUnconfirmedWrites, trackWrite } from './unconfirmedWrites';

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
 * on account the debt of another customer. "occupied": the table is no longer free. Nothing was sent, as for "locked".
 */
type MoveResult = 'moved' | 'closed' | 'locked' | 'occupied' | 'debt' | 'failed';

/** Moves a ticket to a table, or merges it into that table's ticket. Safe to retry after an unknown outcome. */
export async function moveOnce(move: TicketMove): Promise<MoveResult> {
  const { ticketId, tableId, currentDepartmentId = '', newDepartmentId = '', hostId } = move;
  const earlierTableIds = (await getUnconfirmedWrites()).flatMap((write) =>
    write.kind === 'move' && write.ticketId === ticketId ? write.tableId : [],
  );
  if (earlierTableIds.includes(tableId)) {
    const hasMoved = await hasArrived(move);
    if (hasMoved !== false) return hasMoved ? 'moved' : 'failed';
  } else {
    const [ticket, onTable] = await Promise.all([
      readBill(ticketId, QUIET),
      hostId ? null : findTicketsOnTable(tableId),
    ]);
    if (!ticket) return 'failed';
    if (isClosedSince({ isListed: Boolean(ticket.tableId) }, ticket)) return 'closed';
    if (ticket.isLocked) return 'locked';
    if (onTable?.some((id) => id !== ticketId)) return 'occupied';
    if (ticket.isListed === undefined && earlierTableIds.length) return 'failed';
    const host = hostId ? (await fetchTicket(hostId, QUIET)).ticket : null;
    const isSameCustomer = (ticket.customerId || null) === (host?.customerId || null);
    if (host && !isSameCustomer && (hasDebt(ticket) || hasDebt(host))) return 'debt';
    if (isHeld(await recallOnce(ticketId, ticket))) return 'failed';
  }
  return trackWrite({ kind: 'move', ticketId, tableId }, async (settle) => {
    const result = await patchTable(ticketId, tableId, currentDepartmentId, newDepartmentId, Boolean(hostId));
    const isMoved = isOutcomeUnknown(result) ? await hasArrived(move) : result.success;
    if (isMoved !== null) settle();
    return isMoved ? 'moved' : 'failed';
  });
}

/** Returns null if the server could not be read. A merged ticket is no longer open. */
async function hasArrived({ ticketId, tableId, hostId }: TicketMove): Promise<boolean | null> {
  const onTable = await findTicketsOnTable(tableId);
  if (!onTable) return null;
  // A bill beside another one on its table has not been merged with it yet.
  if (onTable.includes(ticketId)) return !hostId || onTable.length === 1;
  if (!hostId) return false;
  const isOpen = await isTicketOpen(ticketId);
  return isOpen === null ? null : !isOpen;
}
