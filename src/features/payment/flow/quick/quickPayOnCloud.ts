/*
 * Books a quick payment directly in the cloud and then brings the screen up to date. The cloud
 * copy is compared with the ticket on screen as part of the submission, and the result decides
 * whether the flow stops, shows an earlier payment or reports this one. A booked payment is
 * announced first, and only then is the ticket read again and shown. Closing a paid ticket is left
 * to showTicket, which the terminal flow uses too.
 */
import { log } from '@/core/log/logService';
import { getAlertService } from '@/core/ports/alertService';
import { formatCurrency } from '@/core/utils/amounts';
import { notifyPaymentBooked } from '@/data/payments/paymentEvents';
import { salePaymentService } from '@/data/payments/salePaymentService';
import { ticketService } from '@/data/tickets/ticketService';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { usePavoStore } from '@/features/payment/terminal/pavoStore';
import { showCloudCopy } from '@/features/ticket/sending/reloadTicket';
import { isAlreadyPaidError } from '../execution/saveOnCloud';
import { isCopyOutdated } from '../isAmountOutdated';
import { usePaymentCartStore } from '../paymentCartStore';
import { failPayment, PAYMENT_NOT_SAVED } from '../paymentMessages';
import { withPaidCopy, withPayments } from '../rules/ticketAfterPayment';
import type { QuickPayment } from './quickPayTypes';

/** Throws if the ticket has been paid elsewhere. */
export async function quickPayOnCloud(quick: QuickPayment): Promise<void> {
  const { ticket, payment } = quick;
  const { amount, paymentTypeName: name, method } = payment;
  const about = { ticketId: ticket.id, amount, paymentMethod: method.value, paymentTypeName: name };
  const result = await salePaymentService.submitPayment(
    ticket.id,
    payment,
    (copy) => !isCopyOutdated(ticket, copy),
  );
  // isCopyOutdated has already shown the new amount and the message, so nothing is added here.
  if (result.status === 'outdated') return;
  if (result.status === 'failed') {
    // Passed on to the caller instead of being shown as a failed save, since trying again would
    // not help with a paid ticket.
    if (isAlreadyPaidError(result.error)) throw new Error(result.error);
    failPayment('processQuickPayment failed: addPayment returned no id', PAYMENT_NOT_SAVED, about);
    return;
  }
  // Once the visit is over, the amount and lines in the store may belong to another ticket, so
  // they are left alone.
  if (!quick.visit.isOver) resetScreen(quick);
  // This payment is not the one that was saved, so it is neither announced nor confirmed with a
  // toast.
  if (result.status === 'earlierSaved') return showTicket(quick, withPaidCopy(ticket, result.ticket));

  notifyPaymentBooked();
  log('Payment', 'info', 'Quick payment completed successfully', about);
  const copy = await ticketService.getTicketWithId(ticket.id, true);
  // Without the reload the screen must still not ask for the amount again.
  const paid = copy ? withPaidCopy(ticket, copy) : withPayments(ticket, [{ ...payment, id: result.id }]);
  if (paid.isPaid) {
    log('Payment', 'info', 'Quick payment: ticket fully paid', about);
    getAlertService().toast(`${name} ile ödeme alındı. Toplam: ${formatCurrency(amount)}`, 'success');
  } else {
    log('Payment', 'info', 'Quick payment: partial payment recorded', {
      remainingAmount: paid.remainingAmount,
    });
    getAlertService().toast(`${name} ile ${formatCurrency(amount)} ödeme alındı.`, 'success');
  }
  await showTicket(quick, paid);
}

/**
 * Clears the choice in both stores, so that the next payment does not start with this one's amount
 * or items.
 */
function resetScreen({ onRefreshCategories }: QuickPayment): void {
  usePaymentCartStore.getState().resetPaymentData();
  usePavoStore.getState().setPavoPartialPaymentItems([]);
  onRefreshCategories?.();
}

/** Shows the ticket after a payment, and closes it if it is paid. */
export async function showTicket(quick: QuickPayment, ticket: Ticket): Promise<void> {
  // The ticket may have been opened again before the payment arrived.
  if (quick.visit.isOver) showCloudCopy(ticket);
  quick.setTicket(ticket);
  quick.setSelectedTicketItems([]);
  // A ticket with an amount still due stays open for the next payment.
  if (!ticket.isPaid) return;
  quick.onClearCustomerScreen?.();
  await quick.onCloseTicket?.(false, ticket);
}
