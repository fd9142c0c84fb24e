import { getAlertService } from '@/core/ports/alertService';
import { recomputeTicket } from '@/data/tickets/ticketTotals';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { useDepartmentStore } from '../departmentStore';
import { describeReplacement, findReplacement } from '../sending/findReplacement';
import { startTicket } from '../sending/ticketOperation';
import { useTicketProductSelectionStore } from '../ticketProductSelectionStore';

/**
 * Moves the unsent lines to a new ticket if another till has closed theirs, which they would open again. Returns true
 * if it did: what is due has changed, so the caller stops until the user has seen it.
 */
export async function moveNewLines(ticket: Ticket): Promise<boolean> {
  const { deptSelectedDepartment: selectedDepartment } = useDepartmentStore.getState();
  const replacement = await findReplacement({ ticket, selectedDepartment });
  const edited = useTicketProductSelectionStore.getState().tktCurrentTicket;
  if (!replacement || edited?.id !== ticket.id) return false;
  startTicket(recomputeTicket(replacement));
  getAlertService().warning(describeReplacement(ticket));
  return true;
}
