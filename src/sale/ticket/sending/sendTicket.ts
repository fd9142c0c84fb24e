/*
 * Closes a ticket in steps that stop at the first refusal: check the lines, store, tell the user,
 * leave or start the next ticket, print. An empty ticket skips all of this and just goes back. The
 * ticket is passed in separately from the options, so a caller can close another one than the
 * options hold. The visit decides whether the screen may still be moved.
 */
import { log } from '../../../core/log/logService';
import { getAlertService } from '../../../core/ports/alertService';
import { integrationService } from '../../../data/integrations/integrationService';
import type { Ticket } from '../../../data/tickets/ticketTypes';
import { getSaleTerminal } from '../../../payment/terminal/saleTerminal';
import { flushPrintAuditForTableOrder } from '../../../printing/printAudit';
import { validateTicketProperties } from '../adding/usePropertyValidation';
import type { SaleVisit } from '../saleVisit';
import { hasNewLines, takeNewLines } from './autoPrint';
import {
  backTargetOf,
  emptyTicketOf,
  reportTicket,
  startTicket,
  storeFor,
  TABLE_LIST,
  type TicketOperationOptions,
} from './ticketOperationTools';

/** Stores what the cloud does not have yet, leaves the ticket, and prints what is new. */
export async function sendTicket(
  options: TicketOperationOptions,
  visit: SaleVisit,
  ticket: Ticket,
  isPartOfOther: boolean,
): Promise<void> {
  if (!ticket.products.length) {
    const about = { ticketId: ticket.id, backTarget: backTargetOf(options.selectedDepartment) };
    log('Ticket', 'info', 'closeTicket: Ürün yok, geri dönülüyor', about);
    return goBack(options, ticket, 'no_products');
  }
  if (!isComplete(options, ticket)) return;

  const terminal = getSaleTerminal();
  if (ticket.isPaid) {
    terminal.clearCustomerParty();
    if (ticket.id) void integrationService.sendTicketToZopCost(ticket.id);
  }
  // Counted before storing, because the messages and the basket sync depend on what was unsent
  // until now.
  const unsentCount = ticket.products.filter((line) => !line.isSendDb).length;
  const stored = await storeFor('closeTicket', ticket, options);
  // storeFor has already told the user why.
  if (!stored) return;
  tellSent(ticket, stored, unsentCount);
  // The sync may answer late, when another ticket is open; comparing the ids keeps its result off
  // that one.
  if (!ticket.id || unsentCount) {
    terminal.syncBasket(stored, (entitySyncInfo) =>
      options.setTicket((current) => (current.id === stored.id ? { ...current, entitySyncInfo } : current)),
    );
  }

  const isLeaving = !visit.isOver && !options.selfServiceTicketStatus;
  // A part of another operation leaves the print to the departure, where one follows.
  const isPrinted = (!isPartOfOther || !isLeaving) && options.onAutoPrint && hasNewLines(stored);
  // Lines are taken before the screen moves on, while the selection store can still hold this
  // ticket and have its lines marked as printed. The print itself starts last and is not awaited,
  // so a failing printer does not hold up the departure.
  const toPrint = isPrinted ? takeNewLines(stored) : null;
  if (isLeaving) goBack(options, stored, 'close_ticket_success');
  else if (!visit.isOver) startTicket(emptyTicketOf(options.selectedDepartment));
  if (toPrint) options.onAutoPrint?.(toPrint).catch(() => undefined);
}

function isComplete(options: TicketOperationOptions, { id: ticketId, products }: Ticket): boolean {
  const { isValid, errors, invalidTransactionIds } = validateTicketProperties(products, options.allProducts);
  if (!isValid) {
    log('Ticket', 'warn', 'closeTicket: Property validasyonu basarisiz', { ticketId, errors });
    for (const { message } of errors) getAlertService().warning(message);
    options.onPropertyValidationFail?.(invalidTransactionIds);
    return false;
  }
  // Only an explicit false blocks, so a screen without this check passes.
  if (options.forceTicketTagGroupControl?.() === false) {
    log('Ticket', 'warn', 'closeTicket: Zorunlu etiket eksik', { ticketId });
    options.setShowTicketTagsModal?.(true);
    return false;
  }
  return true;
}

/**
 * Looks at the ticket as it was before storing: without an id it counts as new, whatever the
 * number of lines; with an id and two unsent lines it reports two items.
 */
function tellSent(before: Ticket, { id: ticketId }: Ticket, unsentCount: number): void {
  if (!before.id) {
    const about = { ticketId, productCount: before.products.length };
    reportTicket('info', 'closeTicket: Yeni adisyon olusturuldu', 'Adisyon gönderildi.', about);
  } else if (unsentCount) {
    const about = { ticketId, itemCount: unsentCount };
    reportTicket('info', 'closeTicket: Urunler gonderildi', 'Ürünler gönderildi.', about);
  } else {
    const entry = 'closeTicket: Adisyon kapatildi (yeni urun yok)';
    reportTicket('info', entry, 'Adisyon kapatıldı.', { ticketId });
  }
}

function goBack({ selectedDepartment, onNavigate }: TicketOperationOptions, ticket: Ticket, phase: string) {
  const backTarget = backTargetOf(selectedDepartment);
  // The print audit is flushed only on the way to the table list, not to the package orders.
  if (backTarget === TABLE_LIST) flushPrintAuditForTableOrder({ ticketId: ticket.id, phase, backTarget });
  onNavigate(backTarget);
}
