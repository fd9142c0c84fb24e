import { getAlertService } from '@/core/ports/alertService';
import { customerService } from '@/data/customers/customerService';
import { isDebt } from '@/data/payments/paymentKinds';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { IF_OPEN, readSameBill } from '@/features/ticket/sending/sameBill';

/** Returns false, after showing why, if the bill is closed or its customer owes a part of it: another would owe that then. */
export async function mayChangeCustomer(ticket: Ticket): Promise<boolean> {
  const bill = await readSameBill(ticket, IF_OPEN);
  if (!bill) return false;
  const hasDebt = Boolean(bill.payments?.some(isDebt));
  if (hasDebt) getAlertService().warning('Adisyonda cariye yazılmış ödeme var. Önce o ödemeyi iptal edin.');
  return !hasDebt;
}

/** Returns false if the customer stays, and throws if the cloud does not remove it. */
export async function removeCustomer(ticket: Ticket): Promise<boolean> {
  if (!(await mayChangeCustomer(ticket))) return false;
  if (ticket.id && !(await customerService.cancelCustomer(ticket.id)))
    throw new Error('Cari iptal edilemedi');
  return true;
}
