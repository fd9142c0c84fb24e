/*
 * Takes the payment that was entered in the dialog, from the tap to the final state of the entry.
 * The amount is limited first; under the ticket lock the entry is then emptied for the next guest,
 * the order is built and `takePayment` runs. The result decides which callbacks are called, and
 * the last step either moves the entry on to the rest of the bill or restores what failed. The
 * options keep the lines and amount of the tap, although the store is cleared early.
 */
import { log } from '@/core/log/logService';
import { DepartmentType } from '@/core/types/departmentType';
import { ceilToKurus, parseDecimal } from '@/core/utils/amounts';
import { errorText } from '@/core/utils/errors';
import { currencyService } from '@/data/payments/currencyService';
import { hasMethod, isOtherPaymentType } from '@/data/payments/paymentKinds';
import type { PaymentType } from '@/data/payments/paymentTypes';
import { toAmountDue } from '@/features/payment/dialog/paymentFigures';
import { isUntouched } from '@/features/payment/dialog/usePaymentAmountControl';
import { pavoService } from '@/features/payment/terminal/pavoService';
import { type SaleVisit, withTicketLock } from '@/features/ticket/saleVisit';
import { useTicketProductSelectionStore } from '@/features/ticket/ticketProductSelectionStore';
import { usePaymentCartStore } from '../paymentCartStore';
import { failPayment, PAID_ELSEWHERE } from '../paymentMessages';
import { partPaidBy } from '../rules/lineAmounts';
import { isForTerminal, type PaymentOrder, type PaymentResult, takePayment } from '../takePayment';
import { handlePaymentCompletion } from './completePayment';
import type { PaymentCustomer, PaymentExecutionOptions } from './executionTypes';

/** Takes one payment of the entered amount. Holds the ticket lock, so a second tap does nothing. */
export async function addDialogPayment(
  options: PaymentExecutionOptions,
  paymentType: PaymentType,
  customer?: PaymentCustomer,
): Promise<void> {
  // Text that is not a number becomes 0 and ends at the check below.
  const entered = parseDecimal(options.amount) || 0;
  log('Payment', 'info', 'handleAddPayment started', {
    paymentTypeName: paymentType.name,
    paymentTypeId: paymentType.id,
    amount: entered,
    ticketId: options.ticket.id ?? 'new',
  });
  // The lower of the rest and the selected lines, or the whole rest if nothing is selected: with
  // 140 left and 60 selected, 60 is due.
  const due = toAmountDue(options.ticketRemainingAmount, options.selectedItemsTotal);
  // The cloud gets all the cash that closes a bill. What is above the selected lines is only shown as change.
  const isAsGiven = hasMethod(paymentType, 'Cash') && due >= options.ticketRemainingAmount;
  // On a bill of 140, 200 in cash is passed on as 200, while a card is limited to 140. With lines
  // for 60 selected, the same cash counts as 60.
  const amount = isAsGiven ? ceilToKurus(entered) : Math.min(ceilToKurus(entered), due);
  // Comes before the lock, so the entry is still as the guest left it.
  if (amount <= 0) return log('Payment', 'warn', 'handleAddPayment aborted: amount <= 0');

  await withTicketLock(async (visit) => {
    // From here on, keys and taps enter what the next guest pays.
    options.setAmount(amount.toFixed(2));
    // With the selection empty and the keyed text reset, the entry is untouched. `endEntry` relies
    // on this to tell whether something new was entered meanwhile.
    options.setSelectedItems([]);
    const order = toOrder(options, paymentType, amount, customer);
    const showRest = () => options.setRunning?.(order);
    // Other payments show the rest at once. On the terminal the guest still has to pay, so the
    // dialog keeps showing the part until `onCharged`.
    if (!isForTerminal(order)) showRest();
    usePaymentCartStore.getState().setPpIsProcessing(true);
    // Stands if an exception comes before a result, so that `endEntry` treats the payment as
    // failed.
    let result: PaymentResult = { status: 'stopped' };
    try {
      await pavoService.ensurePavoSettings();
      result = await takePayment({ ...order, onCharged: showRest }, visit);
      showResult(options, result, visit);
    } catch (error) {
      const about = { error: errorText(error, 'unknown') };
      failPayment('handleAddPayment exception', 'Ödeme sırasında bir hata oluştu.', about);
    } finally {
      // Once the visit is over, the shared entry is left as it is.
      if (!visit.isOver) endEntry(options, amount, result);
    }
  });
}

/**
 * Turns the options of the tap into an order. Without a business date, the current date in UTC is
 * used.
 */
function toOrder(
  options: PaymentExecutionOptions,
  paymentType: PaymentType,
  amount: number,
  customer?: PaymentCustomer,
): PaymentOrder {
  const { ticket, currencies, selectedItems, onTicketCreated, onTicketUpdated } = options;
  // False for a new ticket or one with a line that is not stored yet. In those cases the dialog's
  // ticket is out of date once stored, and `onStored` hands over the stored one.
  const isComplete = ticket.id && ticket.products.every((line) => line.isSendDb);
  return {
    ticket: { ...ticket, ...customer, departmentType: ticket.departmentType ?? DepartmentType.AlaCarte },
    businessDate: options.businessDate || new Date().toISOString().slice(0, 10),
    paymentType,
    isOtherPayment: isOtherPaymentType(paymentType) || options.isOtherPaymentMode,
    amount,
    lines: partPaidBy(amount, selectedItems, options.selectedItemsTotal),
    currencyId: currencyService.getDefaultCurrency(currencies)?.id,
    paymentTypes: options.paymentTypes,
    toLogEntry: (reason) => `handleAddPayment failed: ${reason}`,
    onStored: (stored) => {
      // Tests the id from before the payment, so it reports only a ticket that this payment has
      // created.
      if (!ticket.id) onTicketCreated?.(stored.id);
      if (!isComplete) onTicketUpdated?.(stored);
      return true;
    },
  };
}

function showResult(options: PaymentExecutionOptions, result: PaymentResult, visit: SaleVisit): void {
  if (result.status === 'paidElsewhere') {
    failPayment('handleAddPayment failed: ticket already paid', PAID_ELSEWHERE);
    // The message is shown in either case, but the dialog is closed only if the visit still lasts.
    if (visit.isOver) return;
    options.onClose();
    options.onPaymentError?.('TicketIsPaid');
    return;
  }
  if (result.status === 'booked') options.onTicketUpdated?.(result.ticket);
  if (result.status !== 'booked') return;
  const { ticket } = result;
  handlePaymentCompletion(ticket.remainingAmount, Boolean(ticket.isPaid), ticket, options.onPaymentComplete);
}

/** What has been keyed or selected since the payment began stays. Otherwise a guest whose card failed tries again. */
function endEntry(options: PaymentExecutionOptions, amount: number, { status }: PaymentResult): void {
  const cart = usePaymentCartStore.getState();
  cart.setPpIsProcessing(false);
  options.setRunning?.(null);
  // The flags above are cleared in any case, but an entry begun during the payment must not be
  // overwritten.
  if (!isUntouched()) return;
  if (status === 'booked' || status === 'shown') options.resetAmounts();
  else if (amount < (useTicketProductSelectionStore.getState().tktCurrentTicket?.remainingAmount ?? 0)) {
    // Reached for a part of the bill only. A failed payment of the whole rest needs no restoring,
    // as the untouched entry already follows the bill, and without a current ticket the rest
    // counts as 0.
    options.setSelectedItems(options.selectedItems);
    options.setAmount(amount.toFixed(2));
    // Has to come after `setAmount`, which may reset the text. It marks the part as entered, so a
    // change of the bill does not replace it with the whole rest.
    cart.setPpCurrentAmount('');
  }
}
