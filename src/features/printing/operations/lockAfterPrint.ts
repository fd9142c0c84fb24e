import { log } from '@/core/log/logService';
import { getDepartmentType } from '@/core/types/departmentType';
import { ticketService } from '@/data/tickets/ticketService';
import type { PrintContext } from './printContext';

/** Locks a saved à la carte ticket. Returns true only when the cloud accepted the lock. */
export async function lockAfterPrint(context: PrintContext): Promise<boolean> {
  const { id: ticketId, isLocked, isPaid } = context.ticket;
  if (!getDepartmentType(context.selectedDepartment?.type).isAlaCarte || !ticketId || isLocked || isPaid)
    return false;
  if (!(await ticketService.changeTicketLocked(ticketId, true))) {
    log('Printer', 'error', 'Şablon ayarı ile adisyon kilitlenemedi', { ticketId });
    return false;
  }
  context.setTicket((current) => ({ ...current, isLocked: true, lockedBy: context.branchId }));
  return true;
}
