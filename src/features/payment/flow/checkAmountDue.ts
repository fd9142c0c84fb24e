import { isDebt } from '@/data/payments/paymentKinds';
import { QUICK_READ } from '@/data/restCalls';
import { readBill } from '@/data/tickets/readBill';
import { isMoreMoney } from '@/data/tickets/ticketTotals';
import type { SavedTicket, Ticket, TicketPayment } from '@/data/tickets/ticketTypes';
import { fetchTicket } from '@/data/tickets/writes/fetchTicket';
import { hasUnconfirmedWrite } from '@/data/tickets/writes/unconfirmedWrites';
import { IF_OPEN, reportChange, stopIfChanged } from '@/features/ticket/sending/sameBill';
import { stopPayment, TICKET_NOT_READ } from './paymentMessages';
import { withPaidCopy } from './rules/ticketAfterPayment';
import type { PaymentResult } from './takePayment';

/** Without a payment type, no customer is compared; without an amount, the whole ticket is paid. */
type Payment = Pick<TicketPayment, 'amount' | 'paymentTypeName' | 'method'>;

/**
 * Returns null if the payment may be taken, also if the ticket cannot be read. Otherwise another till has changed what the
 * ticket owes, which the cloud would not notice, or an earlier payment that had no response is stored or may still arrive.
 */
export async function checkAmountDue(ticket: SavedTicket, payment: Payment): Promise<PaymentResult | null> {
  if (await hasUnconfirmedWrite(ticket.id, 'payment')) {
    const { ticket: copy, found } = await fetchTicket(ticket.id, QUICK_READ);
    if (copy && found.length) return { status: 'booked', ticket: withPaidCopy(ticket, copy) };
    if (!copy || (await hasUnconfirmedWrite(ticket.id, 'payment')))
      return stopPayment('Payment stopped: ticket not read', TICKET_NOT_READ, { ticketId: ticket.id });
  }
  const copy = await readBill(ticket.id, QUICK_READ, ticket);
  if (copy?.isPaid) return { status: 'paidElsewhere' };
  return copy && stopIfAmountChanged(ticket, copy, payment) ? { status: 'stopped' } : null;
}

/** Returns true, after showing why, if the bill has been closed or the payment may no longer be taken of it. */
export function stopIfAmountChanged(shown: Ticket, copy: Ticket, payment: Payment = {}): boolean {
  if (stopIfChanged(shown, copy, IF_OPEN)) return true;
  const isOtherCustomer = isDebt(payment) && (copy.customerId || null) !== (shown.customerId || null);
  const isChanged = isOtherCustomer || isAmountChanged(shown, copy, payment.amount);
  if (isChanged) reportChange(isOtherCustomer ? 'customer' : 'amount', copy);
  return isChanged;
}

function isAmountChanged(shown: Ticket, copy: Ticket, amount = Number.POSITIVE_INFINITY): boolean {
  const { remainingAmount: seen } = shown;
  const { remainingAmount: due } = copy;
  if (isMoreMoney(seen, due)) return true;
  // A guest's part of the bill stays the same when more is ordered, unless another till has taken it.
  const isPart = isMoreMoney(seen, amount);
  const isPaidElsewhere = (copy.payments?.length ?? 0) > (shown.payments?.length ?? 0);
  return isMoreMoney(due, seen) && (!isPart || isPaidElsewhere);
}
