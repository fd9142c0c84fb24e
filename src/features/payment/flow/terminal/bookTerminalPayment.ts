import { log } from '@/core/log/logService';
import { getAlertService } from '@/core/ports/alertService';
import { integrationService } from '@/data/integrations/integrationService';
import { currencyService } from '@/data/payments/currencyService';
import { notifyPaymentBooked } from '@/data/payments/paymentEvents';
import type { Currency, PaymentType } from '@/data/payments/paymentTypes';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { joinRunning } from '@/data/tickets/writes/runningRequests';
import type { SaleDepartment } from '@/features/ticket/departmentStore';
import { textOf } from '@/features/ticket/report';
import { withSharedTicketLock } from '@/features/ticket/saleVisit';
import { withNewLines } from '@/features/ticket/sending/newLines';
import { withCloudCopy } from '@/features/ticket/sending/reloadTicket';
import { emptyTicketOf } from '@/features/ticket/sending/ticketOperation';
import { usePavoStore } from '../../terminal/pavoStore';
import type { PavoPendingPayment } from '../../terminal/pavoTypes';
import { PAYMENT_NOT_SAVED } from '../paymentMessages';
import { isCompleted, type TerminalSaleResult, toAddedPayments } from './addedPayments';
import { announceBooking, type Booking } from './bookingEvents';
import { pavoPartialPaymentControl } from './pavoPartialPaymentControl';
import { type SavedPayments, savePaymentListOnce } from './saveOnce';

export interface BookingOptions {
  ticket: Ticket;
  paymentTypes: PaymentType[];
  currencies: Currency[];
  selectedDepartment?: SaleDepartment | null;
  branchId?: string;
  setTicket: (ticket: Ticket) => void;
  setShowPaymentModal: (isShown: boolean) => void;
  resetPaymentLock: () => void;
  /** Prints and closes the ticket being edited. */
  handleCloseTicket: (isStatus: boolean, ticket: Ticket) => Promise<void>;
  /** Prints a paid ticket that is not on the screen. */
  onPaidOffScreen?: (ticket: Ticket) => void;
}

const pavo = usePavoStore.getState;

/**
 * The only place that books what the terminal took, always on the ticket of the pending payment.
 * Returns false and keeps the pending payment if it is not known to be booked.
 */
export async function bookTerminalPayment(
  latest: () => BookingOptions,
  result?: TerminalSaleResult | null,
): Promise<boolean> {
  pavo().setPavoShowLoading(false);
  const pending = pavo().pavoPendingPayment;
  if (!result || !pending) return false;
  const booking = joinRunning(`booking ${pending.orderNo}`, () => book(latest, pending, result));
  announceBooking(pending.ticketId, booking);
  return (await booking).isBooked;
}

async function book(
  latest: () => BookingOptions,
  pending: PavoPendingPayment,
  result: TerminalSaleResult,
): Promise<Booking> {
  const { ticketId, orderNo } = pending;
  const booking: Booking = { isBooked: false };
  const run = () => control(latest, pending, result, booking);
  try {
    await (latest().ticket.id === ticketId ? withSharedTicketLock(run) : run());
    if (booking.isBooked) log('Pavo', 'info', 'Pavo partial payment control completed', { ticketId });
  } catch (error) {
    log('Pavo', 'error', 'Pavo partial payment control failed', { error: textOf(error) });
    if (booking.isBooked) getAlertService().error('Pavo ödeme işlemi sırasında hata oluştu');
  }
  latest().resetPaymentLock();
  if (booking.isBooked) notifyPaymentBooked();
  if (!booking.isBooked && toAddedPayments(result).some(isCompleted)) getAlertService().error(PAYMENT_NOT_SAVED);
  else if (pavo().pavoPendingPayment?.orderNo === orderNo) pavo().clearPavoPendingPayment();
  return booking;
}

function control(
  latest: () => BookingOptions,
  { ticketId, orderNo, paymentTypeId }: PavoPendingPayment,
  result: TerminalSaleResult,
  booking: Booking,
): Promise<void> {
  const { ticket, paymentTypes, currencies, branchId = '' } = latest();
  const isOnScreen = () => latest().ticket.id === ticketId;
  let saved: SavedPayments | null = null;
  let wasClosedOnScreen = false;

  return pavoPartialPaymentControl({
    ticketId,
    pavoOrderNo: orderNo,
    response: { AddedPayments: toAddedPayments(result) },
    paymentTypes,
    selectedPaymentTypeId: paymentTypeId,
    selectedCurrency: currencyService.getDefaultCurrency(currencies),
    ticketProducts: ticket.products,
    ticketRemainingAmount: ticket.remainingAmount,
    ticketIsPaid: false,
    paySelectedTicketItems: [],
    onSavePaymentList: async (request) => {
      saved = await savePaymentListOnce(ticketId, { ...request, branchId });
      booking.isBooked = saved !== null;
      return booking.isBooked;
    },
    onGetTicketWithId: async () => {
      if (!saved) return null;
      booking.ticket = isOnScreen() ? merge(latest().ticket, saved.ticket) : withNewLines(saved.ticket);
      if (isOnScreen()) latest().setTicket(booking.ticket);
      return booking.ticket;
    },
    onCloseTicket: async () => {
      if (!booking.ticket) return;
      const paid = { ...booking.ticket, isPaid: true };
      wasClosedOnScreen = isOnScreen();
      if (wasClosedOnScreen) return latest().handleCloseTicket(false, paid).catch(() => undefined);
      void integrationService.sendTicketToZopCost(ticketId);
      if (saved?.isNew) latest().onPaidOffScreen?.(paid);
    },
    onCloseModal: () => {
      if (wasClosedOnScreen) latest().setShowPaymentModal(false);
    },
    onNewTicket: () => {
      if (isOnScreen()) latest().setTicket(emptyTicketOf(latest().selectedDepartment));
    },
  });
}

/** The cloud does not know the unsent lines, which are still to be paid. */
function merge(edited: Ticket, copy: Ticket): Ticket {
  const merged = withCloudCopy(edited, copy);
  const owesMore = merged.remainingAmount > 0 && merged.products.some((line) => !line.isSendDb);
  return owesMore ? { ...merged, isPaid: false } : merged;
}
