import { ceilToKurus } from '@/core/utils/amounts';
import { isMerged } from '@/data/tickets/readBill';
import { getPaymentAmount, sameLine } from '@/data/tickets/ticketTotals';
import type { Ticket, TicketItem, TicketPayment } from '@/data/tickets/ticketTypes';
import { withCloudCopy } from '@/features/ticket/sending/reloadTicket';
import type { PaymentOrder } from '../takePayment';
import { unitsLeft, unpaidValue } from './lineAmounts';

/** The ticket after one payment, computed on the device. A negative remaining amount is the change. */
export function buildUpdatedTicketAfterPayment(
  ticket: Ticket,
  ticketId: string,
  amount: number,
  paidAmount: number,
  selectedItems: readonly TicketItem[],
  payment: TicketPayment,
) {
  const left = (ticket.remainingAmount ?? ticket.totalAmount - paidAmount) - amount;
  // Payments are rounded up, and the fraction of a kuruş that this adds is no change.
  const newRemainingAmount = ceilToKurus(left) === 0 ? 0 : left;
  const isNowPaid = newRemainingAmount <= 0;
  const payments = [...(ticket.payments ?? []), payment];
  const updatedTicket: Ticket = {
    ...ticket,
    id: ticketId,
    remainingAmount: newRemainingAmount,
    isPaid: isNowPaid,
    payments,
    cancelPayments: payments.filter(({ id }) => id),
    products: ticket.products.map((line) => {
      const selected = selectedItems.find((each) => isCopyOf(each, line));
      const after = selected ? withPaidUnits(line, selected.selectedQuantity || 1) : line;
      return { ...after, selectedQuantity: 0, paymentPagePrice: unpaidValue(after) };
    }),
  };
  return { updatedTicket, newRemainingAmount, isNowPaid };
}

/** A line that was selected before it was stored still has its temporary id, or none. */
export const isCopyOf = (selected: TicketItem, line: TicketItem): boolean =>
  sameLine(selected, line) || (!selected.isSendDb && sameLine({ ...selected, id: undefined }, line));

function withPaidUnits(line: TicketItem, units: number): TicketItem {
  const remainingQuantity = unitsLeft(line) - units;
  const salesCount = (line.salesCount ?? 0) + units;
  return { ...line, salesCount, remainingQuantity, isPaid: remainingQuantity <= 0 };
}

/** Merges the cloud's copy after a payment. Its paid flag decides, unless there are lines that it does not know. */
export function withPaidCopy(edited: Ticket, copy: Ticket): Ticket {
  // The lines are on another bill, and this payment is too much.
  if (isMerged(copy)) return copy;
  const merged = withCloudCopy(edited, copy);
  const owesMore = merged.remainingAmount > 0 && merged.products.some((line) => !line.isSendDb);
  if (owesMore) return { ...merged, isPaid: false };
  return merged.isPaid ? { ...merged, remainingAmount: 0 } : merged;
}

/** While a part is being paid, the bill is shown as it will be after it, for the next guest. */
export function withRunningPayment(ticket: Ticket, order: PaymentOrder | null): Ticket {
  const isOver = !order || getPaymentAmount(ticket) !== getPaymentAmount(order.ticket);
  if (isOver) return ticket;
  const after = withPayment(ticket, { amount: order.amount }, order.lines);
  return after.isPaid ? ticket : after;
}

/** For a payment that is booked when the ticket cannot be read again. */
export const withPayment = (
  ticket: Ticket,
  payment: TicketPayment,
  lines: readonly TicketItem[] = [],
): Ticket =>
  buildUpdatedTicketAfterPayment(
    ticket,
    ticket.id ?? '',
    payment.amount ?? 0,
    getPaymentAmount(ticket),
    lines,
    payment,
  ).updatedTicket;
