/*
 * Sends the dialog's payment to the terminal, repeats the request at most once, and then acts on
 * the outcome. The retry depends on a setting of the terminal and on a counter in the payment cart
 * store, which outlives a single call. A sale that the terminal charged but nobody booked is
 * completed here with the terminal's data attached; a handled one has been booked already, so only
 * the entry is reset and the platform told. Errors are reported here, except that the ticket is
 * already paid, which goes to the caller.
 */
import { log } from '@/core/log/logService';
import { amountTaken } from '@/features/payment/terminal/model/paymentData';
import { usePavoStore } from '@/features/payment/terminal/pavoStore';
import type { SaleOrder } from '@/features/payment/terminal/sale/buildSale';
import { textOf } from '@/features/ticket/report';
import { usePaymentCartStore } from '../paymentCartStore';
import { failPayment } from '../paymentMessages';
import { withPaidCopy } from '../rules/ticketAfterPayment';
import { payOnTerminal, type TerminalOutcome } from '../terminal/payOnTerminal';
import { formatPavoPaymentTypes, getPavoMethodId, toPartialItems } from '../terminal/prepareSale';
import { completePayment, notifyPlatform, resetEntry, showPaidTicket } from './completePayment';
import type { PreparedPayment } from './executionTypes';
import { isAlreadyPaidError } from './saveOnCloud';

const MAX_TRIES = 3;
const NO_RESPONSE = 'Pavo cihazından yanıt alınamadı. Lütfen cihazı kontrol edin.';

/** Has the terminal take the dialog's payment. The terminal's listener books it. */
export async function takeOnTerminal(prepared: PreparedPayment): Promise<void> {
  const { ticket, paymentType, paidLines, ticketRemainingAmount, totalAmount, visit } = prepared;
  const { amount, paymentTypeName } = prepared.payment;
  log('Payment', 'info', 'Pavo payment path started', { ticketId: ticket.id, amount, paymentTypeName });
  const order: SaleOrder = {
    ticket,
    methodId: getPavoMethodId(paymentType),
    payment: prepared.payment,
    items: toPartialItems(ticket, paidLines, ticketRemainingAmount, totalAmount, amount),
    options: formatPavoPaymentTypes(prepared.paymentTypes),
  };

  // Checks the visit at each call, so a visit that ends during the first try prevents a second
  // charge request. The status "stopped" is not retried and shows nothing.
  const request = async (): Promise<TerminalOutcome> =>
    visit.isOver ? { status: 'stopped' } : payOnTerminal(order);
  try {
    const outcome = await withRetry(request);
    if (outcome) await showOutcome(prepared, outcome);
  } catch (error) {
    // Rethrown because the caller has to treat a ticket paid elsewhere differently from a failed
    // charge.
    if (isAlreadyPaidError(textOf(error))) throw error;
    failPayment('Pavo payment exception', 'Pavo ödeme işlemi başarısız oldu.', { error: textOf(error) });
  }
}

/** Returns null after showing the failure. The counter runs across payments; a success does not reset it. */
async function withRetry(request: () => Promise<TerminalOutcome>): Promise<TerminalOutcome | null> {
  // A snapshot: "tries" keeps the value from before this payment, even after the increment below.
  // That is why the log entry for the failed retry adds 1.
  const {
    ppPavoTryCount: tries,
    incrementPpPavoTryCount,
    resetPpPavoTryCount,
  } = usePaymentCartStore.getState();
  const first = await request();
  if (!isWorthRetry(first)) {
    if (isCharged(first)) log('Payment', 'info', 'Pavo payment completed successfully');
    return first;
  }
  // With retries off, a refusal adds no message at this point; only a missing response is
  // reported.
  if (!usePavoStore.getState().pavoInfo?.TryAgainOnPaymentFailure) {
    if (first.status === 'refused') return null;
    return failPayment('Pavo payment failed: no response (retries disabled)', NO_RESPONSE);
  }
  // Counting up from 0, three failing payments get a second request each (tries 0, 1 and 2). The
  // fourth finds 3, resets the counter and fails after its first request, so the fifth may retry
  // again.
  if (tries >= MAX_TRIES) {
    resetPpPavoTryCount();
    const message = 'Pavo ödeme denemesi başarısız oldu. Lütfen cihazı kontrol edin.';
    return failPayment('Pavo payment max retries exceeded', message, { maxTries: MAX_TRIES });
  }
  incrementPpPavoTryCount();
  const second = await request();
  if (second.status === 'failed') {
    return failPayment('Pavo payment retry failed: no response', NO_RESPONSE, { tryCount: tries + 1 });
  }
  if (isCharged(second)) log('Payment', 'info', 'Pavo payment retry succeeded');
  return second;
}

const isWorthRetry = ({ status }: TerminalOutcome): boolean => status === 'refused' || status === 'failed';

/**
 * In both cases the terminal has taken the money; "unbooked" means that the booking is still to be
 * done.
 */
const isCharged = ({ status }: TerminalOutcome): boolean => status === 'handled' || status === 'unbooked';

async function showOutcome(prepared: PreparedPayment, outcome: TerminalOutcome): Promise<void> {
  if (outcome.status === 'earlierSaved') {
    showPaidTicket(prepared, withPaidCopy(prepared.ticket, outcome.ticket));
  } else if (outcome.status === 'unbooked' && !prepared.visit.isOver) {
    // The amount reported by the terminal wins over the one asked for, which serves only when the
    // report yields zero.
    const amount = amountTaken(outcome.data) || prepared.payment.amount;
    await completePayment(prepared, {
      ...prepared.payment,
      amount,
      entitySyncInfo: JSON.stringify(outcome.data),
    });
  } else if (outcome.status === 'handled' && outcome.booking.ticket) {
    // The booking has shown the new ticket, and has closed it if it is paid.
    const { ticket } = outcome.booking;
    resetEntry(prepared, ticket);
    // The platform is told directly because the completion callback is not run for a ticket that
    // the terminal's booking has closed.
    if (ticket.isPaid) notifyPlatform(ticket);
  }
}
