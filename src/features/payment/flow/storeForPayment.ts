import type { SavedTicket, Ticket } from '@/data/tickets/ticketTypes';
import { isRunning } from '@/data/tickets/writes/runningRequests';
import { useDepartmentStore } from '@/features/ticket/departmentStore';
import { placeNewLines } from '@/features/ticket/sending/placeNewLines';
import { storeTicket } from '@/features/ticket/sending/storeTicket';
import { takeOffHold } from '@/features/ticket/sending/takeOffHold';
import { withTable } from '@/features/ticket/sending/ticketOperation';
import { stopIfAmountChanged } from './checkAmountDue';
import { failPayment, STILL_BOOKING, TICKET_NOT_READ } from './paymentMessages';

/** The key of the request that books a payment on the cloud. */
export const bookingOn = (ticketId: string) => `payment of ${ticketId}`;

/** True after the screen was left during a payment and opened again. */
export const isBooking = (ticketId: string): boolean => isRunning(bookingOn(ticketId));

/**
 * Creates the ticket or sends its unsent lines, so that the cloud asks for the same amount as the screen.
 * On failure shows an error and returns null. `toLogEntry` words the reason for the caller's log. Without `amount` the
 * whole ticket is paid.
 */
export async function storeForPayment(
  ticket: Ticket,
  businessDate: string | null | undefined,
  toLogEntry: (reason: string) => string,
  amount?: number,
): Promise<SavedTicket | null> {
  const fail = (reason: string, message: string, data?: object) =>
    failPayment(toLogEntry(reason), withTable(ticket, message), data);
  // After an unconfirmed send the ticket is read again, with whatever other tills have done to it.
  const hasChanged = (stored: Ticket) =>
    stopIfAmountChanged({ ...ticket, id: stored.id }, stored, { amount });

  if (ticket.id) {
    if (isBooking(ticket.id)) return fail('earlier payment still running', STILL_BOOKING);
    const { deptSelectedDepartment: selectedDepartment } = useDepartmentStore.getState();
    // What is due has changed if the lines are on a new ticket, so the user must see it first.
    if ((await placeNewLines({ ticket, selectedDepartment }))?.id !== ticket.id) return null;
    const taken = await takeOffHold(ticket);
    if (!taken) return fail('order on hold not read', TICKET_NOT_READ, { ticketId: ticket.id });
    const stored = await storeTicket(taken);
    if (stored) return hasChanged(stored) ? null : { ...stored, id: ticket.id };
    const unsentCount = ticket.products.filter((line) => !line.isSendDb).length;
    const about = { ticketId: ticket.id, unsentCount };
    // Without unsent lines only the outcome of an earlier change could not be read.
    return unsentCount
      ? fail('addTicketItems failed', 'Ürünler gönderilemedi. Lütfen tekrar deneyin.', about)
      : fail('ticket not read', TICKET_NOT_READ, about);
  }
  if (!ticket.departmentId) return fail('no departmentId', 'Departman seçilmedi.');
  if (!businessDate) return fail('no businessDate', 'İş tarihi bulunamadı.');
  if (ticket.departmentType == null) return fail('no departmentType', 'Departman tipi bulunamadı.');
  const created = await storeTicket({ ...ticket, businessDate });
  if (!created?.id) return fail('createTicket returned no id', 'Adisyon oluşturulamadı.');
  return hasChanged(created) ? null : { ...created, id: created.id };
}
