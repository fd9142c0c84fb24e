import { isClosed } from '@/data/tickets/readBill';
import { postHold } from '@/data/tickets/ticketService';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { changeOnce } from '@/data/tickets/writes/changeOnce';
import { isHeld, unitsToCook } from '@/data/tickets/writes/storedLines';
import { isMissing, takeNewLines } from './newLines';
import { placeNewLines } from './placeNewLines';
import { withCloudCopy } from './reloadTicket';
import { findChange, reportChange } from './sameBill';
import {
  reportTicket,
  runOperation,
  startNextTicket,
  storeTicketOrReport,
  type TicketOperation,
} from './ticketOperation';

/**
 * Holds the ticket and starts an empty one. The kitchen gets nothing of it until a till takes it off hold, so an order of
 * which it has something already stays open instead.
 */
export async function holdTicket(operation: TicketOperation): Promise<void> {
  const { ticket, setIsHolding } = operation;
  if (!ticket.products.length) {
    const entry = 'holdTicket: Askiya alinacak urun yok';
    return reportTicket('warn', entry, 'Askıya alınacak ürün bulunmuyor.');
  }
  if (ticket.isPaid) return refusePaid(ticket);
  await runOperation('holdTicket', operation, async () => {
    setIsHolding(true);
    await hold(operation).finally(() => setIsHolding(false));
  });
}

async function hold(operation: TicketOperation): Promise<void> {
  const { ticket, selectedDepartment: department } = operation;
  if (!department?.id) {
    const about = { ticketId: ticket.id };
    return reportTicket('error', 'holdTicket: Departman secilmedi', 'Departman seçilmedi.', about);
  }
  const current = await placeNewLines(operation);
  if (!current || current.id !== ticket.id) return;
  const stored = await storeTicketOrReport('holdTicket', { ...operation, ticket: current });
  if (!stored?.id) return;
  // Another till has taken the payment before the response to the order, which looked unsaved here.
  if (stored.isPaid) return refusePaid(stored);
  const { id: ticketId } = stored;
  const about = { ticketId };
  let order = stored;
  let isChanged = false;
  const { status } = await changeOnce(ticketId, {
    send: () => postHold(ticketId, department.id),
    isApplied: isHeld,
    isOutdated: (copy) => {
      order = withCloudCopy(stored, copy);
      // Also if units that the kitchen is still to get have been split off to a table.
      const isInKitchen = order.products.some(
        (line) =>
          !line.isCanceled && (!isMissing(order, line) || unitsToCook(ticketId, line) > line.quantity),
      );
      // It is on hold already if the response to an earlier tap was lost. A cancelled one keeps that status.
      const change = isHeld(copy) && !isClosed(copy, stored) ? undefined : findChange(stored, copy);
      // Nothing is written to an order that the kitchen has, so its lock does not matter.
      isChanged = change !== undefined && !(isInKitchen && change === 'locked');
      if (change && isChanged) reportChange(change, copy);
      // Another till may have taken it to a table, where it waits for its payment.
      return isChanged || isInKitchen || Boolean(order.tableId);
    },
    orderStatus: 'Pending',
  });
  if (isChanged) return;
  if (status === 'outdated') {
    const toPrint = takeNewLines(order);
    if (toPrint) operation.onAutoPrint?.(toPrint).catch(() => undefined);
    const text = 'Fişi mutfağa gönderilen sipariş askıya alınmadı. Adisyonlar listesinde açık kalır.';
    reportTicket('warn', 'holdTicket: Adisyon mutfakta, acik kaldi', text, about);
    return startNextTicket(operation);
  }
  if (status === 'failed') {
    const entry = 'holdTicket: Adisyon askiya alinamadi';
    return reportTicket('error', entry, 'Adisyon askıya alınamadı.', about);
  }
  reportTicket('info', 'holdTicket: Adisyon askiya alindi', 'Adisyon askıya alındı.', about);
  startNextTicket(operation);
}

const refusePaid = ({ id: ticketId }: Ticket): void =>
  reportTicket('warn', 'holdTicket: Odenmis adisyon askiya alinamaz', 'Ödenmiş adisyon askıya alınamaz.', {
    ticketId,
  });
