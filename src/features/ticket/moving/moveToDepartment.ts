import { openTicketService } from '@/data/tickets/openTicketService';
import { ticketService } from '@/data/tickets/ticketService';

/** Without a yes from the cloud the ticket itself tells whether it has moved: the answer may have got lost. */
export async function moveToDepartment(
  ticketId: string,
  departmentId: string,
  tableId?: string | null,
): Promise<boolean> {
  if (await openTicketService.changeDepartment(ticketId, departmentId, tableId)) return true;
  return (await ticketService.getTicketWithId(ticketId))?.departmentId === departmentId;
}
