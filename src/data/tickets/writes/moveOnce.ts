import { isOutcomeUnknown } from '@/core/http/isOutcomeUnknown';
import { QUIET } from '@/data/restCalls';
import { patchTable } from '@/data/tables/saleTableService';
import { findTicketsOnTable, isTicketOpen } from '../findOpenTickets';
import { isClosedSince, readBill } from '../readBill';
import { getUnconfirmedWrites, trackWrite } from './unconfirmedWrites';

interface TicketMove {
  ticketId: string;
  tableId: string;
  currentDepartmentId?: string;
  newDepartmentId?: string;
  mergeTicket: boolean;
}

/** "closed": the ticket has been merged, paid or cancelled, here or on another till. Nothing was sent, as for "locked". */
type MoveResult = 'moved' | 'closed' | 'locked' | 'failed';

/** Moves a ticket to a table, or merges it into that table's ticket. Safe to retry after an unknown outcome. */
export async function moveOnce(move: TicketMove): Promise<MoveResult> {
  const { ticketId, tableId, currentDepartmentId = '', newDepartmentId = '', mergeTicket } = move;
  const earlierTableIds = (await getUnconfirmedWrites()).flatMap((write) =>
    write.kind === 'move' && write.ticketId === ticketId ? write.tableId : [],
  );
  if (earlierTableIds.includes(tableId)) {
    const hasMoved = await hasArrived(move);
    if (hasMoved !== false) return hasMoved ? 'moved' : 'failed';
  } else {
    const ticket = await readBill(ticketId, QUIET);
    if (ticket && isClosedSince({ isListed: Boolean(ticket.tableId) }, ticket)) return 'closed';
    if (ticket?.isLocked) return 'locked';
    if (ticket?.isListed === undefined && earlierTableIds.length) return 'failed';
  }
  return trackWrite({ kind: 'move', ticketId, tableId }, async (settle) => {
    const result = await patchTable(ticketId, tableId, currentDepartmentId, newDepartmentId, mergeTicket);
    const isMoved = isOutcomeUnknown(result) ? await hasArrived(move) : result.success;
    if (isMoved !== null) settle();
    return isMoved ? 'moved' : 'failed';
  });
}

/** Returns null if the server could not be read. A merged ticket is no longer open. */
async function hasArrived({ ticketId, tableId, mergeTicket }: TicketMove): Promise<boolean | null> {
  const onTable = await findTicketsOnTable(tableId);
  if (!onTable) return null;
  // A bill beside another one on its table has not been merged with it yet.
  if (onTable.includes(ticketId)) return !mergeTicket || onTable.length === 1;
  if (!mergeTicket) return false;
  const isOpen = await isTicketOpen(ticketId);
  return isOpen === null ? null : !isOpen;
}
