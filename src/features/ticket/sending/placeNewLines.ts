import { DepartmentType } from '@/core/types/departmentType';
import { QUICK_READ } from '@/data/restCalls';
import { isClosed, isMerged, readBill } from '@/data/tickets/readBill';
import { recomputeTicket } from '@/data/tickets/ticketTotals';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import { findMovedLines } from '@/data/tickets/writes/findMovedLines';
import { useTicketProductSelectionStore } from '../ticketProductSelectionStore';
import { withCloudCopy } from './reloadTicket';
import { isLockedByOther, reportChange, warnOfOtherTill } from './sameBill';
import { resolveTicket } from './storeTicket';
import { emptyTicketOf, startTicket, type TicketOperation } from './ticketOperation';

/**
 * Finds the bill for unsent lines: their own as it is now, wherever it has been moved, the one into which it has been merged,
 * or a new one on the same table if another till has closed it. The screen then shows that one. Returns null, after a message,
 * if they must not be sent.
 */
export async function placeNewLines({
  ticket,
  selectedDepartment,
}: Pick<TicketOperation, 'ticket' | 'selectedDepartment'>): Promise<Ticket | null> {
  const { id, tableId, tableName } = ticket;
  if (!id || ticket.products.every((line) => line.isSendDb)) return ticket;
  const copy = await readBill(id, QUICK_READ, ticket);
  const refuse = (change: 'closed' | 'locked') => {
    reportChange(change, copy ?? ticket);
    return null;
  };
  if (!copy) return isLockedByOther(ticket) ? refuse('locked') : ticket;
  const isPackage = selectedDepartment?.type === DepartmentType.Package;
  const isOver = isClosed(copy, ticket) || (copy.isPaid && !copy.isListed);
  // More for a phone order goes to its address, also after it has been paid, but not if it was cancelled.
  if (!isOver || (isPackage && copy.isPaid)) {
    const current = withCloudCopy(ticket, copy);
    return isLockedByOther(current) ? refuse('locked') : current;
  }
  if (isPackage) return refuse('closed');

  // Lines whose response was lost may be stored on the ticket, or on the one into which it was merged.
  const resolved = await resolveTicket(ticket);
  const products = resolved?.id === id ? resolved.products.filter((line) => !line.isSendDb) : [];
  if (!products.length) return ticket;
  const host = isMerged(copy) && (await findHost(ticket));
  if (host && isLockedByOther(host)) return refuse('locked');
  const replacement = host
    ? withCloudCopy({ ...host, products }, host)
    : recomputeTicket({ ...emptyTicketOf(selectedDepartment), tableId, tableName, products });
  if (useTicketProductSelectionStore.getState().tktCurrentTicket?.id === id) startTicket(replacement);
  if (host) return replacement;
  warnOfOtherTill(
    tableName,
    'Adisyon başka bir cihazda kapatılmış. Yeni ürünler için yeni bir adisyon açıldı.',
  );
  return replacement;
}

/** The guests have joined another table. */
async function findHost({ products }: Ticket): Promise<Ticket | null> {
  const isOwn = ({ id }: TicketItem) => products.some((line) => line.isSendDb && line.id === id);
  const [hostId] = (await findMovedLines(Date.now(), isOwn)) ?? [];
  const host = hostId ? await readBill(hostId, QUICK_READ) : null;
  return host && !isClosed(host) ? host : null;
}
