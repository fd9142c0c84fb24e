/*
 * Books a finished terminal charge on the cloud and brings the screen in line with the result. The
 * work runs through `pavoPartialPaymentControl`, which calls back in a fixed order: save the
 * payments, read the ticket, then close it if it is settled. The callbacks share the mutable
 * `booking` and the ticket that the save returned, and the outcome left in `booking` decides what
 * the cashier is told. Options are read through `latest()` when they are needed, because the user
 * may open another ticket while a request runs.
 */
import { log } from '@/core/log/logService';
import { getAlertService } from '@/core/ports/alertService';
import { errorText } from '@/core/utils/errors';
import { integrationService } from '@/data/integrations/integrationService';
import { currencyService } from '@/data/payments/currencyService';
import { notifyPaymentBooked } from '@/data/payments/paymentEvents';
import type { Currency, PaymentType } from '@/data/payments/paymentTypes';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { amountTaken, type PavoPaymentData } from '@/features/payment/terminal/model/paymentData';
import type { PavoPendingPayment, PaymentRefusal } from '@/features/payment/terminal/pavoTypes';
import type { BookingOutcome } from '@/features/payment/terminal/service/PavoReporter';
import { tellCashier } from '@/features/ticket/cashierMessages';
import type { SaleDepartment } from '@/features/ticket/departmentStore';
import { withSharedTicketLock } from '@/features/ticket/saleVisit';
import { withNewLines } from '@/features/ticket/sending/newLines';
import { showCloudCopy } from '@/features/ticket/sending/reloadTicket';
import { emptyTicketOf } from '@/features/ticket/sending/ticketOperation';
import { notifyPlatform } from '../execution/completePayment';
import { PAYMENT_NOT_SAVED } from '../paymentMessages';
import { withPaidCopy } from '../rules/ticketAfterPayment';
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

/** The only place that books what the terminal took, always on the ticket of the charge. */
export async function bookTerminalPayment(
  latest: () => BookingOptions,
  result: PavoPaymentData,
  charge: PavoPendingPayment,
): Promise<BookingOutcome> {
  const { ticketId } = charge;
  hideOverlay();
  // Stays 'unknown' when the save throws, gets no answer or is never reached, for instance because
  // the response holds no completed payment. The not-saved message below depends on this default.
  const booking: Booking = { outcome: 'unknown' };
  const run = () => control(latest, charge, result, booking);
  try {
    // A charge of another branch is refused before any save is tried. The shared lock is taken
    // only for the ticket on the screen.
    if (isOfOtherBranch(charge, latest())) refuse(booking, charge, result, 'otherBranch');
    else await (latest().ticket.id === ticketId ? withSharedTicketLock(run) : run());
    log('Pavo', 'info', 'Pavo partial payment control completed', { ticketId, outcome: booking.outcome });
  } catch (error) {
    log('Pavo', 'error', 'Pavo partial payment control failed', { error: errorText(error) });
    // An error after the save leaves the outcome at 'booked', so it gets this general message.
    // With an earlier error the outcome is still 'unknown' and the not-saved message covers it.
    if (booking.outcome === 'booked') getAlertService().error('Pavo ödeme işlemi sırasında hata oluştu');
  }
  latest().resetPaymentLock();
  if (booking.outcome === 'booked') notifyPaymentBooked();
  if (booking.outcome === 'unknown') getAlertService().error(PAYMENT_NOT_SAVED);
  return booking.outcome;
}

interface Booking {
  outcome: BookingOutcome;
  /** The ticket with the booked payments. */
  ticket?: Ticket;
}

/** The cloud looks for the ticket in the selected branch. */
const isOfOtherBranch = (charge: PavoPendingPayment, { branchId }: BookingOptions): boolean =>
  Boolean(charge.branchId && branchId && charge.branchId !== branchId);

function refuse(
  booking: Booking,
  charge: PavoPendingPayment,
  result: PavoPaymentData,
  reason: PaymentRefusal,
): void {
  booking.outcome = reason;
  // A charge that already carries this refusal only sets the outcome, so a repeated attempt does
  // not tell the cashier the same thing twice.
  if (charge.refusal !== reason) tellCashier(reason, { ...charge, amount: amountTaken(result) });
}

function control(
  latest: () => BookingOptions,
  charge: PavoPendingPayment,
  result: PavoPaymentData,
  booking: Booking,
): Promise<void> {
  const { ticketId, orderNo, paymentTypeId } = charge;
  const { ticket, paymentTypes, currencies, branchId = '' } = latest();
  // Evaluated again at each call, as the user can switch tickets between two callbacks. A stored
  // result could let the booking overwrite a different ticket.
  const isOnScreen = () => latest().ticket.id === ticketId;
  // Set by the save and read by the later callbacks, so the ticket is not fetched a second time.
  let saved: Ticket | null = null;
  let wasClosedOnScreen = false;

  // No `paymentWithProducts` is passed, so the control takes its payment list path for each charge
  // and needs no callback for product payments.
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
      const answer = await savePaymentListOnce(
        ticketId,
        { ...request, branchId },
        charge.amount,
        latest().debug,
      );
      // No answer is not a refusal: the outcome stays 'unknown', as the payment may or may not
      // have been stored.
      if (!answer) return false;
      saved = answer.ticket;
      // Also reaches a later visit of the screen, where `setTicket` does nothing.
      if (saved) showCloudCopy(saved);
      if (!answer.isRefused) {
        booking.outcome = 'booked';
        return true;
      }
      // A ticket that was created for this payment had neither a number nor a table on the device.
      const named = { ...charge, ...nameOf(saved) };
      // A refusal can bring back the cloud's ticket too. Its paid flag tells a bill that was
      // settled elsewhere from a payment that was just not accepted.
      refuse(booking, named, result, saved?.isPaid ? 'paidElsewhere' : 'notAccepted');
      return false;
    },
    onGetTicketWithId: async () => {
      if (!saved) return null;
      // The copy on the screen is merged in only while the ids match, since `latest().ticket` is a
      // different ticket once the user has moved on.
      booking.ticket = isOnScreen() ? withPaidCopy(latest().ticket, saved) : withNewLines(saved);
      if (isOnScreen()) latest().setTicket(booking.ticket);
      return booking.ticket;
    },
    onCloseTicket: async () => {
      if (!booking.ticket) return;
      // The flag is set here because a remaining amount of zero also leads to closing, even if the
      // saved ticket is not marked as paid.
      const paid = { ...booking.ticket, isPaid: true };
      void notifyPlatform(paid);
      wasClosedOnScreen = isOnScreen();
      // The screen case returns here, so the steps below run only for a ticket that is off the
      // screen. A failed close is swallowed, which lets the modal close and keeps a booked payment
      // from being reported as an error.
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
      // Checked once more, because closing may already have put another ticket on the screen, and
      // that one must not be emptied.
      if (isOnScreen()) latest().setTicket(emptyTicketOf(latest().selectedDepartment));
    },
  });
}

/**
 * Yields null without a ticket. Spreading null adds nothing, so the names already in the charge
 * are kept.
 */
const nameOf = (ticket: Ticket | null) =>
  ticket && { tableName: ticket.tableName, ticketNumber: ticket.ticketNumber };
