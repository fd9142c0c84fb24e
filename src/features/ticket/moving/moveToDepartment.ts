import { openTicketService } from '@/data/tickets/openTicketService';
import { ticketService } from '@/data/tickets/ticketService';

/** After a failure, reads the ticket to check whether it moved anyway: the response may have been lost. */
export async function moveToDepartment(
  ticketId: string,
  departmentId: string,
  tableId?: string | null,
): Promise<boolean> {
  if (await openTicketService.changeDepartment(ticketId, departmentId, tableId)) return true;
  return (await ticketService.getTicketWithId(ticketId))?.departmentId === departmentId;
}
