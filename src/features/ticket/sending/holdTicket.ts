import { postHold } from '@/data/tickets/ticketService';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { changeOnce } from '@/data/tickets/writes/changeOnce';
import { moveNewLines } from '../moving/moveNewLines';
import { isChangedElsewhere, isInOtherDepartment, reportChangedElsewhere } from './changedElsewhere';
import { isHeld, keepNewLines, releaseNewLines } from './newLines';
import {
  emptyTicketOf,
  reportTicket,
  runOperation,
  startTicket,
  storeTicketOrReport,
  type TicketOperation,
} from './ticketOperation';

/** Holds the ticket and starts an empty one. Its lines print after it is recalled. */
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
  const { ticket, selectedDepartment: department, visit } = operation;
  if (!department?.id) {
    const about = { ticketId: ticket.id };
    return reportTicket('error', 'holdTicket: Departman secilmedi', 'Departman seçilmedi.', about);
  }
  if (await moveNewLines(ticket)) return;
  const stored = await storeTicketOrReport('holdTicket', operation);
  if (!stored?.id) return;
  // Another till has taken the payment before the response to the order, which looked unsaved here.
  if (stored.isPaid) return refusePaid(stored);
  const { id: ticketId } = stored;
  const about = { ticketId };
  const shown = { ...stored, departmentId: department.id };
  // Before the request, because a restart may follow it.
  const products = releaseNewLines(stored);
  const { status, ticket: copy } = await changeOnce(ticketId, {
    send: () => postHold(ticketId, department.id),
    isApplied: isHeld,
    // Held in the hall, its new lines would wait for a payment that may be taken on another till.
    isOutdated: (current) => isChangedElsewhere(shown, current) || isInOtherDepartment(shown, current),
  });
  if (status === 'outdated' || status === 'failed') await keepNewLines({ ...stored, products });
  if (status === 'outdated' && copy) return reportChangedElsewhere(shown, copy);
  if (status === 'failed') {
    const entry = 'holdTicket: Adisyon askiya alinamadi';
    return reportTicket('error', entry, 'Adisyon askıya alınamadı.', about);
  }
  reportTicket('info', 'holdTicket: Adisyon askiya alindi', 'Adisyon askıya alındı.', about);
  if (!visit.isOver) startTicket(emptyTicketOf(department));
  await operation.updatePendingTicketsCount();
}

const refusePaid = ({ id: ticketId }: Ticket): void =>
  reportTicket('warn', 'holdTicket: Odenmis adisyon askiya alinamaz', 'Ödenmiş adisyon askıya alınamaz.', {
    ticketId,
  });
