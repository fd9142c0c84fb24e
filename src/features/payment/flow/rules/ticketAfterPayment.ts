import { roundMoney } from '@/core/utils/amounts';
import { getPaymentAmount, sameLine } from '@/data/tickets/ticketTotals';
import type { Ticket, TicketItem, TicketPayment } from '@/data/tickets/ticketTypes';
import type { SavedTicket } from '../storeForPayment';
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
  // A fraction of a kuruş can be neither paid nor given back.
  const newRemainingAmount = roundMoney(left) === 0 || (left < 0 && left > -0.009_999) ? 0 : left;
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

/** For payments that are booked when the ticket cannot be read again. */
export const withPayments = (ticket: SavedTicket, payments: readonly TicketPayment[]): Ticket =>
  payments.reduce<Ticket>(
    (before, payment) =>
      buildUpdatedTicketAfterPayment(
        before,
        ticket.id,
        payment.amount ?? 0,
        getPaymentAmount(before),
        [],
        payment,
      ).updatedTicket,
    ticket,
  );
