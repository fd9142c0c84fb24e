/*
 * Parks a ticket in a fixed order: it is stored first, because the hold needs its cloud id, then
 * held, and only then replaced on screen. A failure on the way leaves the ticket in hand.
 */
import { ticketService } from '../../../data/tickets/ticketService';
import type { SaleVisit } from '../saleVisit';
import { useNewLinesStore } from './newLines';
import {
  emptyTicketOf,
  reportTicket,
  startTicket,
  storeFor,
  type TicketOperationOptions,
} from './ticketOperationTools';

/** Parks the ticket among the pending ones of its department, and starts the next. It prints when it comes back. */
export async function holdTicket(options: TicketOperationOptions, visit: SaleVisit): Promise<void> {
  const { ticket, selectedDepartment: department } = options;
  if (!department?.id) {
    const about = { ticketId: ticket.id };
    return reportTicket('error', 'holdTicket: Departman secilmedi', 'Departman seçilmedi.', about);
  }
  const stored = await storeFor('holdTicket', ticket, options);
  if (!stored?.id) return;
  const about = { ticketId: stored.id };
  if (!(await ticketService.holdTicket(stored.id, department.id))) {
    const entry = 'holdTicket: Adisyon askiya alinamadi';
    return reportTicket('error', entry, 'Adisyon askıya alınamadı.', about);
  }
  // Takes the stored copy, since a line without an id cannot be remembered.
  useNewLinesStore.getState().rememberNewLines(stored);
  reportTicket('info', 'holdTicket: Adisyon askiya alindi', 'Adisyon askıya alındı.', about);
  // Leaving the screen skips the new ticket, but the pending count is still refreshed.
  if (!visit.isOver) startTicket(emptyTicketOf(department));
  await options.updatePendingTicketsCount();
}
