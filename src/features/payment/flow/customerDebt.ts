import { getAlertService } from '@/core/ports/alertService';
import { customerService } from '@/data/customers/customerService';
import { hasDebt } from '@/data/payments/paymentKinds';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { IF_OPEN, readSameBill } from '@/features/ticket/sending/sameBill';
import { STILL_BOOKING } from './paymentMessages';
import { isBooking } from './storeForPayment';

/** Returns false, after showing why, if the bill is closed or has a payment on account, which would go to the new customer. */
export async function mayChangeCustomer(ticket: Ticket): Promise<boolean> {
  if (ticket.id && isBooking(ticket.id)) {
    getAlertService().warning(STILL_BOOKING);
    return false;
  }
  const bill = await readSameBill(ticket, IF_OPEN);
  if (!bill || !hasDebt(bill)) return bill !== null;
  getAlertService().warning('Adisyonda cariye yazılmış ödeme var. Önce o ödemeyi iptal edin.');
  return false;
}

/** Returns false if the customer stays, and throws if the cloud does not remove it. */
export async function removeCustomer(ticket: Ticket): Promise<boolean> {
  if (!(await mayChangeCustomer(ticket))) return false;
  if (ticket.id && !(await customerService.cancelCustomer(ticket.id)))
    throw new Error('Cari iptal edilemedi');
  return true;
}
