import { openTicketService } from '@/data/tickets/openTicketService';
import { ticketService } from '@/data/tickets/ticketService';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { keepNewLines, releaseNewLines } from '../sending/newLines';
import { useTicketProductSelectionStore } from '../ticketProductSelectionStore';

/** After a failure, reads the ticket to check whether it moved anyway: the response may have been lost. */
export async function moveToDepartment(
  ticket: Ticket & { id: string },
  departmentId: string,
  tableId?: string | null,
): Promise<boolean> {
  const { id: ticketId } = ticket;
  // A held takeaway order prints later. In another department its lines would look printed, so they are noted first.
  // They include those that another till has just added.
  const { tktCurrentTicket: edited } = useTicketProductSelectionStore.getState();
  const shared = await keepNewLines(edited?.id === ticketId ? edited : ticket);
  if (await openTicketService.changeDepartment(ticketId, departmentId, tableId)) return true;
  const copy = await ticketService.getTicketWithId(ticketId);
  if (copy?.departmentId === departmentId) return true;
  // Another till may take it from the counter, and print it.
  if (copy) releaseNewLines({ ...ticket, products: shared });
  return false;
}
