/*
 * Cancels the order on the sale screen once the user has agreed. A ticket that turns out not to be
 * stored is only replaced by an empty one. A stored ticket is cancelled on the server first, and
 * the platform, the kitchen and the payment terminal hear of it only after that has succeeded.
 */
import { getAlertService } from '@/core/ports/alertService';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { cancelOnce } from '@/data/tickets/writes/cancelOnce';
import { printedAt, setKitchenState, unitsToCook } from '@/data/tickets/writes/storedLines';
import { platformSteps } from '../platformSteps';
import { getSaleTerminal } from '../saleTerminal';
import { printOffScreen } from './printTaken';
import { stopIfChanged } from './sameBill';
import { resolveTicket } from './storeTicket';
import {
  backTargetOf,
  emptyTicketOf,
  PACKAGE_ORDERS,
  reportTicket,
  runOperation,
  startNextTicket,
  startTicket,
  TABLE_LIST,
  type TicketOperation,
} from './ticketOperation';

/** Cancels the whole ticket, on the server too if it is saved. */
export async function cancelTicket(operation: TicketOperation): Promise<void> {
  if (!operation.ticket.products.length) {
    const entry = 'cancelTicket: Iptal edilecek adisyon yok';
    return reportTicket('warn', entry, 'İptal edilecek adisyon bulunmuyor.');
  }
  await runOperation('cancelTicket', operation, () => cancel(operation));
}

async function cancel(operation: TicketOperation): Promise<void> {
  const { ticket, selectedDepartment, visit } = operation;
  const question = ticket.id
    ? 'Adisyonu iptal etmek istediğinize emin misiniz?'
    : 'Adisyonu kapatmak istediğinize emin misiniz?';
  if (!(await getAlertService().confirm(question, undefined, undefined, 'Vazgeç', { isDanger: true })))
    return;

  // After an unconfirmed send, the server may have a ticket that looks unsaved here.
  const known = ticket.id ? ticket : await resolveTicket(ticket);
  // A result without an id can be dropped on this till alone. No result at all leaves open whether
  // the server has the ticket, so that ends as a failure and the order stays on the screen.
  if (known && !known.id) return visit.isOver ? undefined : dropTicket(operation);
  const about = { ticketId: known?.id };
  const fail = () =>
    reportTicket('error', 'cancelTicket: Adisyon iptal edilemedi', 'Adisyon iptal edilemedi.', about);
  if (!known?.id) return fail();
  // Comes before the cancellation because an empty answer here calls it off. The function it
  // returns runs only once the server has cancelled.
  const reject = await platformSteps.prepareRejection(known);
  if (!reject) return;
  // Lines that another till has added would be cancelled unseen.
  const isOutdated = (copy: Ticket) => stopIfChanged(known, copy, { lineIds: 'all' });
  const { status } = await cancelOnce(known.id, isOutdated);
  if (status === 'failed') return fail();
  if (status === 'outdated') return;
  void reject();
  tellOfCancellation(known);
  getSaleTerminal().deleteBasket(known);
  reportTicket('info', 'cancelTicket: Adisyon iptal edildi', 'Adisyon iptal edildi.', about);
  // The steps above belong to the cancelled bill and run even if the screen was left. Those below
  // would disturb what is open now.
  if (visit.isOver) return;
  if (!operation.selfServiceTicketStatus) return operation.onNavigate(backTargetOf(selectedDepartment));
  startNextTicket(operation);
}

/** The cook may have started. Of a platform's order the kitchen has only what was printed by hand. */
export function tellOfCancellation(bill: Ticket): void {
  // Picks stored lines only: a returned one if isStateStatus is not set, another if it has units
  // to cook. The copies are marked as returned for the slip, while `bill` keeps its own lines.
  const products = bill.products
    .filter((line) => line.isSendDb && (line.isReturned ? !line.isStateStatus : unitsToCook(bill.id, line)))
    .filter((line) => !bill.platformName || printedAt(bill.id, line))
    .map((line) => ({ ...line, isReturned: true, isStateStatus: false }));
  void printOffScreen({ ...bill, products });
  // Leaving the screen would send them to the kitchen.
  setKitchenState(bill.id ?? '', bill.products, 'printed');
}

/**
 * Replaces the ticket on the screen, so the caller first checks that the visit is not over.
 * Outside self-service the new ticket keeps the table.
 */
function dropTicket(operation: TicketOperation): void {
  const { ticket, selectedDepartment } = operation;
  const empty = emptyTicketOf(selectedDepartment);
  if (operation.selfServiceTicketStatus) {
    startTicket(empty);
  } else {
    startTicket({ ...empty, tableId: ticket.tableId, tableName: ticket.tableName });
    operation.onNavigate(operation.isPackSaleScreen ? PACKAGE_ORDERS : TABLE_LIST);
  }
  const about = { productCount: ticket.products.length };
  reportTicket('info', 'cancelTicket: Lokal adisyon iptal edildi', 'Adisyon iptal edildi.', about);
}
