import { DepartmentType } from '@/core/types/departmentType';
import { QUICK_READ } from '@/data/restCalls';
import { isTicketOpen } from '@/data/tickets/findOpenTickets';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { resolveTicket } from './storeTicket';
import { emptyTicketOf, type TicketOperation } from './ticketOperation';

/**
 * Another till may have paid, merged or cancelled the ticket since it was read, and lines added to it would be on no open
 * bill. Returns a new ticket for them on the same table, or null if the ticket can be sent as it is. The lines of a package
 * order stay with its address.
 */
export async function findReplacement({
  ticket,
  selectedDepartment,
}: Pick<TicketOperation, 'ticket' | 'selectedDepartment'>): Promise<Ticket | null> {
  const { id, tableId, tableName } = ticket;
  const isPackage = selectedDepartment?.type === DepartmentType.Package;
  if (!id || isPackage || ticket.products.every((line) => line.isSendDb)) return null;
  if ((await isTicketOpen(id, QUICK_READ)) !== false) return null;
  // Lines whose response was lost may be stored on the ticket, or on the one into which it was merged.
  const resolved = await resolveTicket(ticket);
  const products = resolved?.id === id ? resolved.products.filter((line) => !line.isSendDb) : [];
  return products.length ? { ...emptyTicketOf(selectedDepartment), tableId, tableName, products } : null;
}

export const describeReplacement = ({ tableName }: Ticket): string =>
  `${tableName ? `${tableName}: ` : ''}Adisyon başka bir cihazda kapatılmış. Yeni ürünler için yeni bir adisyon açıldı.`;
