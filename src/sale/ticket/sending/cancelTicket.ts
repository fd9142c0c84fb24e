/*
 * Ends a ticket in one of two ways: one the cloud knows is cancelled there, one that exists only
 * here is simply replaced by an empty ticket. Both begin with a confirmation and, while the user
 * is still on the screen, finish by moving on. A lost answer is remembered in unansweredId between
 * calls, so that a second attempt can find out whether the first one worked.
 */
import { isUnanswered } from '../../../core/http/isUnanswered';
import { getAlertService } from '../../../core/ports/alertService';
import { isTicketOpen } from '../../../data/tickets/findOpenTickets';
import { patchCancel } from '../../../data/tickets/ticketService';
import { getSaleTerminal } from '../../../payment/terminal/saleTerminal';
import type { SaleVisit } from '../saleVisit';
import { takeNewLines } from './autoPrint';
import { recallTicket } from './storeTicket';
import {
  backTargetOf,
  emptyTicketOf,
  PACKAGE_ORDERS,
  reportTicket,
  startTicket,
  TABLE_LIST,
  type TicketOperationOptions,
} from './ticketOperationTools';

/** The ticket that was to be cancelled when the answer got lost. */
let unansweredId: string | undefined;

/** Cancels the whole ticket, on the cloud where that has it. */
export async function cancelTicket(options: TicketOperationOptions, visit: SaleVisit): Promise<void> {
  const { ticket, selectedDepartment } = options;
  const question = ticket.id
    ? 'Adisyonu iptal etmek istediğinize emin misiniz?'
    : 'Adisyonu kapatmak istediğinize emin misiniz?';
  if (!(await getAlertService().confirm(question))) return;

  // When the answer to a send got lost, the cloud may have a ticket that looks unsaved here.
  const known = ticket.id ? ticket : await recallTicket(ticket);
  // The recall found no cloud ticket, so there is nothing to cancel remotely. If it gave no result
  // at all, the next check reports an error and the ticket stays.
  if (known && !known.id) return visit.isOver ? undefined : dropTicket(options);
  const about = { ticketId: known?.id };
  if (!known?.id || !(await cancelOnCloud(known.id))) {
    return reportTicket('error', 'cancelTicket: Adisyon iptal edilemedi', 'Adisyon iptal edilemedi.', about);
  }
  // Nobody is to cook them any more.
  takeNewLines(known);
  getSaleTerminal().deleteBasket(known);
  reportTicket('info', 'cancelTicket: Adisyon iptal edildi', 'Adisyon iptal edildi.', about);
  if (visit.isOver) return;
  if (options.selfServiceTicketStatus) startTicket(emptyTicketOf(selectedDepartment));
  else options.onNavigate(backTargetOf(selectedDepartment));
}

async function cancelOnCloud(ticketId: string): Promise<boolean> {
  // Only a plain false from isTicketOpen counts as already cancelled; with any other answer the
  // cancellation is sent again.
  const isDone = unansweredId === ticketId && (await isTicketOpen(ticketId)) === false;
  if (isDone) return true;
  const result = await patchCancel(ticketId);
  unansweredId = isUnanswered(result) ? ticketId : undefined;
  return result.success;
}

function dropTicket(options: TicketOperationOptions): void {
  const { ticket, selectedDepartment } = options;
  const empty = emptyTicketOf(selectedDepartment);
  if (options.selfServiceTicketStatus) {
    startTicket(empty);
  } else {
    // The new empty ticket keeps the table, unlike the self-service case, which starts with none.
    startTicket({ ...empty, tableId: ticket.tableId, tableName: ticket.tableName });
    options.onNavigate(options.isPackSaleScreen ? PACKAGE_ORDERS : TABLE_LIST);
  }
  const about = { productCount: ticket.products.length };
  reportTicket('info', 'cancelTicket: Lokal adisyon iptal edildi', 'Adisyon iptal edildi.', about);
}
