import { log } from '@/core/log/logService';
import { getAlertService } from '@/core/ports/alertService';
import { DepartmentType } from '@/core/types/departmentType';
import { retryDelay } from '@/core/utils/retryDelay';
import { sleep } from '@/core/utils/timing';
import { QUICK_READ } from '@/data/restCalls';
import { findTicketsOnTable } from '@/data/tickets/findOpenTickets';
import { isClosedSince, readBill } from '@/data/tickets/readBill';
import { recomputeTicket } from '@/data/tickets/ticketTotals';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import { moveOnce } from '@/data/tickets/writes/moveOnce';
import { reopenIfOwed } from '@/data/tickets/writes/reopenIfOwed';
import { findStoredDraft } from '@/data/tickets/writes/storedLines';
import { useTicketProductSelectionStore } from '../ticketProductSelectionStore';
import { reloadTicket, withCloudCopy } from './reloadTicket';
import { isLockedByOther, reportChange } from './sameBill';
import { resolveTicket } from './storeTicket';
import { emptyTicketOf, startTicket, type TicketOperation } from './ticketOperation';

const MOST_RETRIES = 4;
const FIRST_PAUSE = 5000;

/**
 * Finds the bill for unsent lines: their own as it is now, wherever it has been moved, or a new one on the same table if
 * another till has closed it. The screen then shows the new one. Returns null, after a message, if they must not be sent.
 */
export async function placeNewLines({
  ticket,
  selectedDepartment,
}: Pick<TicketOperation, 'ticket' | 'selectedDepartment'>): Promise<Ticket | null> {
  const { id, tableId, tableName } = ticket;
  if (!id || ticket.products.every((line) => line.isSendDb)) return ticket;
  const copy = await readBill(id, QUICK_READ, ticket.isListed);
  const refuse = (change: 'closed' | 'locked') => {
    reportChange(change, copy ?? ticket);
    return null;
  };
  if (!copy) return isLockedByOther(ticket) ? refuse('locked') : ticket;
  const isPackage = selectedDepartment?.type === DepartmentType.Package;
  const isClosed = isClosedSince(ticket, copy) || (copy.isPaid && !copy.isListed);
  // More for a phone order goes to its address, also after it has been paid, but not if it was cancelled.
  if (!isClosed || (isPackage && copy.isPaid)) {
    const current = withCloudCopy(ticket, copy);
    return isLockedByOther(current) ? refuse('locked') : current;
  }
  if (isPackage) return refuse('closed');

  // Lines whose response was lost may be stored on the ticket, or on the one into which it was merged.
  const resolved = await resolveTicket(ticket);
  const products = resolved?.id === id ? resolved.products.filter((line) => !line.isSendDb) : [];
  if (!products.length) return ticket;
  const replacement = recomputeTicket({
    ...emptyTicketOf(selectedDepartment),
    tableId,
    tableName,
    products,
  });
  if (useTicketProductSelectionStore.getState().tktCurrentTicket?.id === id) startTicket(replacement);
  warn(tableName, 'Adisyon başka bir cihazda kapatılmış. Yeni ürünler için yeni bir adisyon açıldı.');
  return replacement;
}

/** Lines sent to a ticket that another till has just cancelled or merged are cooked, but on no open bill. */
export async function warnIfClosed(bill: Partial<Ticket>, sent: TicketItem[]): Promise<void> {
  const copy = bill.id ? await readBill(bill.id, QUICK_READ, bill.isListed) : null;
  if (!copy || copy.isPaid || !isClosedSince(bill, copy)) return;
  const sentIds = sent.map((line) => findStoredDraft(line)?.lineId);
  const products = copy.products.filter(({ id }) => !sentIds.includes(id));
  if (await reopenIfOwed({ ...copy, products })) return;
  const text = 'Son gönderilen ürünler hesapta olmayabilir, lütfen kontrol edin.';
  warn(bill.tableName, `Adisyon başka bir cihazda kapatılmış. ${text}`);
}

/**
 * The guests of a table get one bill. Call it after putting one on a table that was free on this till: another may have done
 * the same.
 */
export async function joinFirstBill(
  bill: Pick<Ticket, 'id' | 'tableId' | 'tableName'> & { isMoved?: boolean },
  retries = 0,
): Promise<void> {
  const { id, tableId, tableName, isMoved } = bill;
  if (!id || !tableId) return;
  const onTable = await findTicketsOnTable(tableId);
  const [hostId, second] = onTable ?? [];
  // A bill that comes from another table may be older than the one that was here first.
  const ticketId = hostId === id ? isMoved && second : id;
  if (onTable && !(ticketId && onTable.includes(id))) return;
  const result = hostId && ticketId ? await moveOnce({ ticketId, tableId, hostId }) : 'failed';
  if (result === 'moved') {
    warn(tableName, 'Başka bir cihazda da adisyon açılmış. Adisyonlar birleştirildi.');
    // If the first bill is open on the screen, it lacks the lines that have just joined it.
    await reloadTicket();
  } else if (result === 'failed' && retries < MOST_RETRIES) {
    await sleep(retryDelay(retries, FIRST_PAUSE));
    // By then a waiter may have opened the second one on purpose.
    await joinFirstBill({ ...bill, isMoved: false }, retries + 1);
  }
}

function warn(tableName: string | undefined, text: string): void {
  log('Ticket', 'warn', 'Adisyon baska cihazda degismis', { tableName, text });
  getAlertService().warning(`${tableName ? `${tableName}: ` : ''}${text}`);
}
