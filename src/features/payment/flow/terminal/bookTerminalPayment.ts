import { log } from '@/core/log/logService';
import { getAlertService } from '@/core/ports/alertService';
import { integrationService } from '@/data/integrations/integrationService';
import { currencyService } from '@/data/payments/currencyService';
import { notifyPaymentBooked } from '@/data/payments/paymentEvents';
import type { Currency, PaymentType } from '@/data/payments/paymentTypes';
import type { Ticket } from '@/data/tickets/ticketTypes';
import type { PavoPaymentData } from '@/features/payment/terminal/model/paymentData';
import type { PavoPendingPayment } from '@/features/payment/terminal/pavoTypes';
import type { SaleDepartment } from '@/features/ticket/departmentStore';
import { textOf } from '@/features/ticket/report';
import { withSharedTicketLock } from '@/features/ticket/saleVisit';
import { withNewLines } from '@/features/ticket/sending/newLines';
import { showCloudCopy } from '@/features/ticket/sending/reloadTicket';
import { emptyTicketOf } from '@/features/ticket/sending/ticketOperation';
import { PAYMENT_NOT_SAVED } from '../paymentMessages';
import { withPaidCopy } from '../rules/ticketAfterPayment';
import { announceBooking, type Booking } from './bookingEvents';
import { hideOverlay } from './overlay';
import { pavoPartialPaymentControl } from './pavoPartialPaymentControl';
import { savePaymentListOnce, type TraceSink } from './saveOnce';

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
  debug?: TraceSink;
}

/**
 * The only place that books what the terminal took, always on the ticket of the pending payment.
 * Returns false if it is not known to be booked; the terminal service then keeps the pending payment.
 */
export async function bookTerminalPayment(
  latest: () => BookingOptions,
  result: PavoPaymentData,
  pending: PavoPendingPayment,
): Promise<boolean> {
  hideOverlay();
  const booking = book(latest, pending, result);
  announceBooking(pending.ticketId, booking);
  return (await booking).isBooked;
}

async function book(
  latest: () => BookingOptions,
  pending: PavoPendingPayment,
  result: PavoPaymentData,
): Promise<Booking> {
  const { ticketId } = pending;
  const booking: Booking = { isBooked: false };
  const run = () => control(latest, pending, result, booking);
  try {
    await (latest().ticket.id === ticketId ? withSharedTicketLock(run) : run());
    log('Pavo', 'info', 'Pavo partial payment control completed', { ticketId, isBooked: booking.isBooked });
  } catch (error) {
    log('Pavo', 'error', 'Pavo partial payment control failed', { error: textOf(error) });
    if (booking.isBooked) getAlertService().error('Pavo ödeme işlemi sırasında hata oluştu');
  }
  latest().resetPaymentLock();
  if (booking.isBooked) notifyPaymentBooked();
  else getAlertService().error(PAYMENT_NOT_SAVED);
  return booking;
}

function control(
  latest: () => BookingOptions,
  { ticketId, orderNo, paymentTypeId }: PavoPendingPayment,
  result: PavoPaymentData,
  booking: Booking,
): Promise<void> {
  const { ticket, paymentTypes, currencies, branchId = '' } = latest();
  const isOnScreen = () => latest().ticket.id === ticketId;
  let saved: Ticket | null = null;
  let wasClosedOnScreen = false;

  return pavoPartialPaymentControl({
    ticketId,
    pavoOrderNo: orderNo,
    response: result,
    paymentTypes,
    selectedPaymentTypeId: paymentTypeId,
    selectedCurrency: currencyService.getDefaultCurrency(currencies),
    ticketProducts: ticket.products,
    ticketRemainingAmount: ticket.remainingAmount,
    ticketIsPaid: false,
    paySelectedTicketItems: [],
    onSavePaymentList: async (request) => {
      saved = await savePaymentListOnce(ticketId, { ...request, branchId }, latest().debug);
      booking.isBooked = saved !== null;
      return booking.isBooked;
    },
    onGetTicketWithId: async () => {
      if (!saved) return null;
      // Also reaches a later visit of the screen, where `setTicket` does nothing.
      showCloudCopy(saved);
      booking.ticket = isOnScreen() ? withPaidCopy(latest().ticket, saved) : withNewLines(saved);
      if (isOnScreen()) latest().setTicket(booking.ticket);
      return booking.ticket;
    },
    onCloseTicket: async () => {
      if (!booking.ticket) return;
      const paid = { ...booking.ticket, isPaid: true };
      wasClosedOnScreen = isOnScreen();
      if (wasClosedOnScreen)
        return latest()
          .handleCloseTicket(false, paid)
          .catch(() => undefined);
      void integrationService.sendTicketToZopCost(ticketId);
      latest().onPaidOffScreen?.(paid);
    },
    onCloseModal: () => {
      if (wasClosedOnScreen) latest().setShowPaymentModal(false);
    },
    onNewTicket: () => {
      if (isOnScreen()) latest().setTicket(emptyTicketOf(latest().selectedDepartment));
    },
  });
}
