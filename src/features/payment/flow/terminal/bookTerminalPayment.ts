import { log } from '@/core/log/logService';
import { getAlertService } from '@/core/ports/alertService';
import { integrationService } from '@/data/integrations/integrationService';
import { currencyService } from '@/data/payments/currencyService';
import { notifyPaymentBooked } from '@/data/payments/paymentEvents';
import type { Currency, PaymentType } from '@/data/payments/paymentTypes';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { amountTaken, type PavoPaymentData } from '@/features/payment/terminal/model/paymentData';
import type { PavoPendingPayment, RefusedCharge } from '@/features/payment/terminal/pavoTypes';
import type { BookingOutcome } from '@/features/payment/terminal/service/PavoReporter';
import type { SaleDepartment } from '@/features/ticket/departmentStore';
import { textOf } from '@/features/ticket/report';
import { withSharedTicketLock } from '@/features/ticket/saleVisit';
import { withNewLines } from '@/features/ticket/sending/newLines';
import { showCloudCopy } from '@/features/ticket/sending/reloadTicket';
import { emptyTicketOf } from '@/features/ticket/sending/ticketOperation';
import { PAYMENT_NOT_SAVED } from '../paymentMessages';
import { isSettledElsewhere, withPaidCopy } from '../rules/ticketAfterPayment';
import { announceBooking, type Booking } from './bookingEvents';
import { type RefusalReason, showExcess, showRefusedCharge } from './chargeMessages';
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

/** The only place that books what the terminal took, always on the ticket of the pending payment. */
export async function bookTerminalPayment(
  latest: () => BookingOptions,
  result: PavoPaymentData,
  pending: PavoPendingPayment | RefusedCharge,
): Promise<BookingOutcome> {
  hideOverlay();
  const booking = book(latest, pending, result);
  announceBooking(pending.ticketId, booking);
  return (await booking).outcome;
}

async function book(
  latest: () => BookingOptions,
  pending: PavoPendingPayment | RefusedCharge,
  result: PavoPaymentData,
): Promise<Booking> {
  const { ticketId } = pending;
  const booking: Booking = { outcome: 'unknown' };
  const run = () => control(latest, pending, result, booking);
  try {
    if (isOfOtherBranch(pending, latest())) refuse(booking, pending, result, 'otherBranch');
    else await (latest().ticket.id === ticketId ? withSharedTicketLock(run) : run());
    log('Pavo', 'info', 'Pavo partial payment control completed', { ticketId, outcome: booking.outcome });
  } catch (error) {
    log('Pavo', 'error', 'Pavo partial payment control failed', { error: textOf(error) });
    if (booking.outcome === 'booked') getAlertService().error('Pavo ödeme işlemi sırasında hata oluştu');
  }
  latest().resetPaymentLock();
  if (booking.outcome === 'booked') notifyPaymentBooked();
  if (booking.outcome === 'unknown') getAlertService().error(PAYMENT_NOT_SAVED);
  return booking;
}

/** A ticket that was created for this payment had neither on the device. */
const nameOf = (ticket: Ticket | null) =>
  ticket && { tableName: ticket.tableName, ticketNumber: ticket.ticketNumber };

/** The cloud looks for the ticket in the selected branch. */
const isOfOtherBranch = (pending: PavoPendingPayment, { branchId }: BookingOptions): boolean =>
  Boolean(pending.branchId && branchId && pending.branchId !== branchId);

function refuse(
  booking: Booking,
  pending: PavoPendingPayment | RefusedCharge,
  result: PavoPaymentData,
  reason: RefusalReason,
): void {
  booking.outcome = 'refused';
  const wasShown = 'amount' in pending;
  if (!wasShown) showRefusedCharge(pending, amountTaken(result), reason);
}

function control(
  latest: () => BookingOptions,
  pending: PavoPendingPayment | RefusedCharge,
  result: PavoPaymentData,
  booking: Booking,
): Promise<void> {
  const { ticketId, orderNo, paymentTypeId } = pending;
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
      const answer = await savePaymentListOnce(ticketId, { ...request, branchId }, latest().debug);
      if (answer && 'isRefused' in answer) {
        // What the other till has left to pay.
        if (answer.ticket) showCloudCopy(answer.ticket);
        refuse(
          booking,
          { ...pending, ...nameOf(answer.ticket) },
          result,
          answer.ticket?.isPaid ? 'paid' : 'notAccepted',
        );
        return false;
      }
      if (!answer) return false;
      saved = answer.ticket;
      booking.outcome = 'booked';
      if (answer.excess > 0) showExcess({ ...pending, ...nameOf(saved) }, amountTaken(result), answer.excess);
      return true;
    },
    onGetTicketWithId: async () => {
      if (!saved) return null;
      const { ticket: seen } = latest();
      // Also reaches a later visit of the screen, where `setTicket` does nothing.
      showCloudCopy(saved);
      booking.ticket = isOnScreen()
        ? withPaidCopy(seen, saved)
        : { ...withNewLines(saved), hasReceiptElsewhere: isSettledElsewhere({}, saved) };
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
