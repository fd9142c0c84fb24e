/*
 * Sends a ticket from the sale screen: it places and checks the lines, stores them, closes the
 * bill if nothing is left to pay, then leaves the screen or starts the next ticket, and finally
 * prints. The steps run one after another under a ticket lock, and a failed one ends the send
 * before anything is reported as sent or printed. A nested send runs inside another operation, so
 * it uses the shared lock and skips the steps that belong to a send of its own.
 */
import { log } from '@/core/log/logService';
import { getAlertService } from '@/core/ports/alertService';
import { DepartmentType } from '@/core/types/departmentType';
import { integrationService } from '@/data/integrations/integrationService';
import { isClosed } from '@/data/tickets/readBill';
import { postClose } from '@/data/tickets/ticketService';
import { isOpenWithoutDebt } from '@/data/tickets/ticketTotals';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { type ChangeResult, changeOnce } from '@/data/tickets/writes/changeOnce';
import { isHeld } from '@/data/tickets/writes/storedLines';
import { flushPrintAuditForTableOrder } from '@/features/printing/printAudit';
import { validateTicketProperties } from '../adding/usePropertyValidation';
import { useSaleStore } from '../saleStore';
import { getSaleTerminal } from '../saleTerminal';
import { withSharedTicketLock, withTicketLock } from '../saleVisit';
import { takeForPrint, takeNewLines } from './newLines';
import { placeNewLines } from './placeNewLines';
import { stopIfLost } from './stopIfLost';
import { takeOffHold } from './takeOffHold';
import {
  backTargetOf,
  reportTicket,
  runOperation,
  startNextTicket,
  storeTicketOrReport,
  TABLE_LIST,
  type TicketOperation,
  withTable,
} from './ticketOperation';

/** Stores the unsent lines, leaves the ticket and prints the new lines. */
export const sendTicket = (operation: TicketOperation, isNested: boolean): Promise<void> =>
  runOperation(
    'closeTicket',
    operation,
    () => send(operation, isNested),
    isNested ? withSharedTicketLock : withTicketLock,
  );

async function send(given: TicketOperation, isNested: boolean): Promise<void> {
  // A nested send uses the ticket as given. Otherwise the new lines are placed first, and no
  // ticket as the result ends the send.
  const ticket = isNested ? given.ticket : await placeNewLines(given);
  if (!ticket) return;
  const operation = { ...given, ticket };
  const { selectedDepartment, visit, onAutoPrint } = operation;
  const isFree = isOpenWithoutDebt(ticket);
  if (!isNested && !isFree && (await stopIfLost(ticket, selectedDepartment))) return;
  if (!ticket.products.length) {
    const about = { ticketId: ticket.id, backTarget: backTargetOf(selectedDepartment) };
    log('Ticket', 'info', 'closeTicket: Ürün yok, geri dönülüyor', about);
    return goBack(operation, ticket.id, 'no_products');
  }
  // After a late payment the checks would judge the ticket that is open now.
  if (!(visit.isOver && ticket.isPaid) && !validateBeforeSend(operation)) return;

  const terminal = getSaleTerminal();
  if (ticket.isPaid) {
    terminal.clearCustomerParty(ticket.id);
    if (ticket.id) void integrationService.sendTicketToZopCost(ticket.id);
  }
  // Counted before the store, because the closing rule, the message and the basket sync below
  // depend on what was unsent at the start.
  const unsentCount = ticket.products.filter((line) => !line.isSendDb).length;
  // With nothing owed, a bill with 0 unsent lines is closed in any department. With 2 unsent lines
  // it is closed for takeaway, but stays open elsewhere.
  const isOver = isFree && (!unsentCount || selectedDepartment?.type === DepartmentType.Takeaway);
  // An order on the house is never paid, but the kitchen needs it.
  const order = isOver ? await takeOffHold(ticket) : ticket;
  // Ends here before storing, so an order that could not be taken off hold is not closed.
  if (!order || (isOver && isHeld(order))) return reportNotClosed(ticket.id);
  const stored = await storeTicketOrReport('closeTicket', { ...operation, ticket: order });
  const closing = stored && isOver ? await closeAgain(stored) : undefined;
  if (!stored || closing === 'failed') return;
  reportSent(operation, stored.id, unsentCount);
  if (!ticket.id || unsentCount) {
    terminal.syncBasket(stored, (entitySyncInfo) =>
      operation.setTicket((current) => (current.id === stored.id ? { ...current, entitySyncInfo } : current)),
    );
  }

  // When the visit is over or a self-service status is set, the screen is not left and the next
  // ticket starts instead.
  const isLeaving = !visit.isOver && !operation.selfServiceTicketStatus;
  // Another operation prints before or after this step.
  const isFinished = isOver && closing !== 'outdated';
  // `stored` dates from before the close, so the closed state is set by hand for the print.
  const take = () => (isFinished ? takeForPrint({ ...stored, isListed: false }) : takeNewLines(stored));
  // Without `onAutoPrint` nothing is taken, so the lines are not used up by a print that cannot
  // happen. They are taken before the screen moves on.
  const toPrint = onAutoPrint && (isFinished || !isNested) ? take() : null;
  if (isLeaving) goBack(operation, stored.id, 'close_ticket_success');
  else startNextTicket(operation);
  // Not awaited: the send is complete by now, and a failed print must not turn it into a failure.
  if (toPrint) onAutoPrint?.(toPrint).catch(() => undefined);
}

/** Shows an error if it fails. */
async function closeAgain({ id = '' }: Ticket): Promise<ChangeResult['status']> {
  // If another till adds a line that costs something, the bill owes money again and the close
  // counts as outdated. That shows no error here, and `send` then treats the ticket as unfinished.
  const { status } = await changeOnce(id, {
    send: () => postClose(id),
    isApplied: (copy) => isClosed(copy, { isListed: true }),
    // Another till may have added lines, which are still to be paid.
    isOutdated: (copy) => isClosed(copy, { isListed: true }) || !isOpenWithoutDebt(copy),
  });
  if (status === 'failed') reportNotClosed(id);
  return status;
}

const reportNotClosed = (ticketId?: string): void =>
  reportTicket('error', 'closeTicket: Adisyon kapatilamadi', 'Adisyon kapatılamadı.', { ticketId });

/**
 * Properties are checked before tags, so the user deals with one kind of problem at a time. False
 * stops the send before anything is stored.
 */
function validateBeforeSend(operation: TicketOperation): boolean {
  const { id: ticketId, products } = operation.ticket;
  const { isValid, errors, invalidTransactionIds } = validateTicketProperties(
    products,
    operation.allProducts,
  );
  if (!isValid) {
    log('Ticket', 'warn', 'closeTicket: Property validasyonu basarisiz', { ticketId, errors });
    for (const { message } of errors) getAlertService().warning(message);
    operation.onPropertyValidationFail?.(invalidTransactionIds);
    return false;
  }
  // Only an explicit false blocks the send; a missing callback gives undefined and passes.
  if (operation.forceTicketTagGroupControl?.() === false) {
    log('Ticket', 'warn', 'closeTicket: Zorunlu etiket eksik', { ticketId });
    useSaleStore.getState().setSaleSendsAfterTags(true);
    operation.setShowTicketTagsModal?.(true);
    return false;
  }
  return true;
}

/**
 * `operation.ticket` is the ticket from before the store, so a missing id still means a new bill.
 * With an id, 2 unsent lines give the message for sent products and 0 the one for a closed bill.
 */
function reportSent(operation: TicketOperation, ticketId: string | undefined, itemCount: number): void {
  const [entry, text] = !operation.ticket.id
    ? ['Yeni adisyon olusturuldu', 'Adisyon gönderildi.']
    : itemCount
      ? ['Urunler gonderildi', 'Ürünler gönderildi.']
      : ['Adisyon kapatildi (yeni urun yok)', 'Adisyon kapatıldı.'];
  reportTicket('info', `closeTicket: ${entry}`, withTable(operation.ticket, text), { ticketId, itemCount });
}

function goBack(
  { selectedDepartment, onNavigate }: TicketOperation,
  ticketId?: string,
  phase?: string,
): void {
  const backTarget = backTargetOf(selectedDepartment);
  // The print audit is flushed before navigating, and only when the way back leads to the table
  // list.
  if (backTarget === TABLE_LIST) flushPrintAuditForTableOrder({ ticketId, phase, backTarget });
  onNavigate(backTarget);
}
