import { ceilToKurus } from '@/core/utils/amounts';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { hasRunningWrite } from '@/data/tickets/writes/unconfirmedWrites';
import { moveNewLines } from '@/features/ticket/moving/moveNewLines';
import { PAID_BY_OTHER_TILL } from '@/features/ticket/sending/changedElsewhere';
import { storeTicket } from '@/features/ticket/sending/storeTicket';
import { isCheckingAmount } from './isAmountOutdated';
import { AMOUNT_CHANGED, failPayment } from './paymentMessages';

export type SavedTicket = Ticket & { id: string };

/**
 * Creates the ticket or sends its unsent lines, so that the cloud asks for the same amount as the screen.
 * On failure shows an error and returns null. `toLogEntry` words the reason for the caller's log.
 */
export async function storeForPayment(
  ticket: Ticket,
  businessDate: string | null | undefined,
  toLogEntry: (reason: string) => string,
): Promise<SavedTicket | null> {
  const fail = (reason: string, message: string, data?: object) =>
    failPayment(toLogEntry(reason), message, data);
  // After an unconfirmed send the ticket is read again, with whatever other tills have done to it.
  const hasChanged = ({ remainingAmount }: Ticket) =>
    ceilToKurus(remainingAmount) !== ceilToKurus(ticket.remainingAmount);
  const failChanged = ({ isPaid }: Ticket) =>
    fail('amount changed', isPaid ? PAID_BY_OTHER_TILL : AMOUNT_CHANGED);

  if (ticket.id) {
    // The screen was left and opened again while that payment waited for its response.
    if (hasRunningWrite(ticket.id, 'payment') || isCheckingAmount(ticket.id)) {
      return fail('earlier payment still running', 'Önceki ödeme henüz sonuçlanmadı. Lütfen bekleyin.');
    }
    if (await moveNewLines(ticket)) return null;
    const stored = await storeTicket(ticket);
    if (stored && hasChanged(stored)) return failChanged(stored);
    if (stored) return { ...stored, id: ticket.id };
    const unsentCount = ticket.products.filter((line) => !line.isSendDb).length;
    const about = { ticketId: ticket.id, unsentCount };
    // Without unsent lines only the outcome of an earlier change could not be read.
    return unsentCount
      ? fail('addTicketItems failed', 'Ürünler gönderilemedi. Lütfen tekrar deneyin.', about)
      : fail('ticket not read', 'Adisyon bilgisi yüklenemedi. Lütfen tekrar deneyin.', about);
  }
  if (!ticket.departmentId) return fail('no departmentId', 'Departman seçilmedi.');
  if (!businessDate) return fail('no businessDate', 'İş tarihi bulunamadı.');
  if (ticket.departmentType == null) return fail('no departmentType', 'Departman tipi bulunamadı.');
  const created = await storeTicket({ ...ticket, businessDate });
  if (!created?.id) return fail('createTicket returned no id', 'Adisyon oluşturulamadı.');
  return hasChanged(created) ? failChanged(created) : { ...created, id: created.id };
}
