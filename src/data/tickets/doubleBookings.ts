import { getAlertService } from '@/core/ports/alertService';
import { createZopStore } from '@/core/store/createZopStore';
import { ceilToKurus, formatLira, roundMoney } from '@/core/utils/amounts';
import { getPaymentAmount, ticketTotals } from './ticketTotals';
import type { Ticket, TicketPayment } from './ticketTypes';

interface DoubleBookingState {
  /** The terminal's references of the payments that the user knows about, oldest first. */
  reported: string[];
}

const KEPT_REFERENCES = 100;

export const useDoubleBookingStore = createZopStore<DoubleBookingState>('DoubleBookings', () => ({
  reported: [],
}));

/** A browser may send the booking of a terminal payment twice. Warns once and leaves it to the user to cancel one. */
export function reportDoubleBookings({ payments = [], ticketNumber }: Ticket): void {
  for (const payment of payments.filter(isSecond)) {
    const { mediatorPaymentReference: reference = '', amount } = payment;
    const { reported } = useDoubleBookingStore.getState();
    if (reported.includes(reference)) continue;
    useDoubleBookingStore.setState({ reported: [...reported, reference].slice(-KEPT_REFERENCES) });
    getAlertService().warning(
      `Adisyon ${ticketNumber ?? ''}: ${formatLira(amount)} tutarındaki ödeme iki kez kaydedilmiş. Misafirden bir kez alındı.`,
    );
  }
}

/** What guests have paid above the bill. A payment that is booked twice was taken once. */
export function overpaidAmount(ticket: Ticket): number {
  const { total, tagDiscount, discount } = ticketTotals(ticket);
  const taken = ticket.payments?.filter((...payment) => !isSecond(...payment));
  // Fixed discounts may exceed what a gift has left.
  const due = Math.max(0, ceilToKurus(total - tagDiscount - discount));
  return Math.max(0, roundMoney(getPaymentAmount({ payments: taken }) - due));
}

const isSecond = (payment: TicketPayment, index: number, payments: TicketPayment[]): boolean =>
  Boolean(payment.mediatorPaymentReference) && payments.findIndex((other) => isSame(other, payment)) < index;

const isSame = (one: TicketPayment, other: TicketPayment): boolean =>
  one.mediatorPaymentReference === other.mediatorPaymentReference &&
  one.orderId === other.orderId &&
  one.amount === other.amount;
