import { getAlertService } from '@/core/ports/alertService';
import { DepartmentType } from '@/core/types/departmentType';
import { QUICK_READ } from '@/data/restCalls';
import { isClosed, readBill } from '@/data/tickets/readBill';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { isHeld } from '@/data/tickets/writes/storedLines';
import type { SaleDepartment } from '../departmentStore';

/**
 * For a step that takes the ticket off the screen. Returns true, after a warning, for a takeaway order that would be
 * cooked, but neither be paid nor on hold nor at a table. Asks the cloud too: an order that another till has paid or
 * cancelled can be neither paid nor held here, and one that it has taken to the hall is paid there.
 */
export async function stopIfLost(ticket: Ticket, department?: SaleDepartment | null): Promise<boolean> {
  const isOwedHere = (order: Ticket) =>
    !order.isPaid && !isHeld(order) && (!order.departmentId || order.departmentId === department?.id);
  if (department?.type !== DepartmentType.Takeaway || !ticket.id || !isOwedHere(ticket)) return false;
  if (!ticket.products.some((line) => line.isSendDb)) return false;
  const copy = await readBill(ticket.id, QUICK_READ, ticket);
  if (copy && (isClosed(copy, ticket) || !isOwedHere(copy))) return false;
  getAlertService().warning(
    'Bu sipariş için ödeme alınması veya askıya alınması gerekmektedir.',
    'Sipariş Mevcut',
  );
  return true;
}
