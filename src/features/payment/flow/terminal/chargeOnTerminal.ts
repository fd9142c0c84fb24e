/*
 * Sends one prepared payment to the terminal service and turns the result into what the payment
 * flow shows next. The service is handed `mayCharge`, a check that can stop the charge and leaves
 * its reason in `obstacle`. A payment with a named type may be sent a second time, within a limit
 * counted in the payment cart store.
 */
import { log } from '@/core/log/logService';
import { pavoService } from '@/features/payment/terminal/pavoService';
import { usePavoStore } from '@/features/payment/terminal/pavoStore';
import { GUEST_CHOOSES, type SaleOrder } from '@/features/payment/terminal/sale/buildSale';
import type { PavoPaymentResult } from '@/features/payment/terminal/sale/TerminalSale';
import type { SaleVisit } from '@/features/ticket/saleVisit';
import { withTable } from '@/features/ticket/sending/ticketOperation';
import { checkAmountDue } from '../checkAmountDue';
import { usePaymentCartStore } from '../paymentCartStore';
import { failPayment, PAYMENT_NOT_SAVED, stopPayment } from '../paymentMessages';
import type { PaymentResult, PreparedOrder } from '../takePayment';
import { formatPavoPaymentTypes, getPavoMethodId, toSaleItems } from './prepareSale';

/**
 * Limits the retries counted in the cart store, not the requests of one call, which are at most
 * two.
 */
const MAX_TRIES = 3;
const NO_RESPONSE = 'Pavo cihazından yanıt alınamadı. Lütfen cihazı kontrol edin.';

/** Has the terminal take a payment and waits for its booking. */
export async function chargeOnTerminal(order: PreparedOrder, visit: SaleVisit): Promise<PaymentResult> {
  const { ticket, payment, paymentType, amount, lines = [] } = order;
  const sale: SaleOrder = {
    ticket,
    methodId: paymentType ? getPavoMethodId(paymentType) : GUEST_CHOOSES,
    payment,
    items: toSaleItems(ticket, lines, amount),
    options: formatPavoPaymentTypes(order.paymentTypes),
  };
  log('Payment', 'info', 'Terminal payment started', {
    ticketId: ticket.id,
    amount,
    type: paymentType?.name,
  });
  let obstacle: PaymentResult | null = null;
  const mayCharge = async () => {
    // Each run overwrites `obstacle`, also with null, so after a retry it holds the verdict of the
    // last check.
    obstacle = visit.isOver
      ? stopPayment(order.toLogEntry('screen left'), withTable(ticket, PAYMENT_NOT_SAVED))
      : await checkAmountDue(ticket, payment ?? {});
    return obstacle === null;
  };
  const request = () => pavoService.takePayment(sale, mayCharge);
  // Without a named type the user would be asked for it again.
  const result = await (payment ? withRetry(request) : request());
  // The check has its own result, so it goes before whatever status the service gave for the
  // stopped sale.
  if (obstacle) return obstacle;
  // Called before the booking is awaited, because the guest has been charged whether or not the
  // booking succeeds.
  if (result.status === 'paid') order.onCharged?.();
  if (result.status === 'notForTerminal') return { status: 'notForTerminal', ticket };
  // An earlier payment counts as booked at once. A new one counts only if its booking ends as
  // 'booked'; a missing booking gives 'stopped'.
  const isBooked =
    result.status === 'paidEarlier' ||
    (result.status === 'paid' && (await result.booking)?.status === 'booked');
  return { status: isBooked ? 'shown' : 'stopped' };
}

/** The counter runs across payments; a success does not reset it. */
async function withRetry(request: () => Promise<PavoPaymentResult>): Promise<PavoPaymentResult> {
  const cart = usePaymentCartStore.getState();
  const first = await request();
  // Only these two results may lead to a second request. Any other is returned as it is, so a paid
  // sale is not charged again.
  if (first.status !== 'refused' && first.status !== 'failed') return first;
  if (!usePavoStore.getState().pavoInfo?.TryAgainOnPaymentFailure) {
    if (first.status === 'failed') failPayment('Terminal payment failed: no response', NO_RESPONSE);
    return first;
  }
  // Once three retries have been counted, the next failing payment gets no second request. The
  // counter is reset at that point, so later payments can be retried again.
  if (cart.ppPavoTryCount >= MAX_TRIES) {
    cart.resetPpPavoTryCount();
    const message = 'Pavo ödeme denemesi başarısız oldu. Lütfen cihazı kontrol edin.';
    failPayment('Terminal payment failed: too many tries', message, { maxTries: MAX_TRIES });
    return first;
  }
  cart.incrementPpPavoTryCount();
  const second = await request();
  // Only a failed retry shows a message here; a second refusal is returned without one.
  if (second.status === 'failed') failPayment('Terminal payment retry failed: no response', NO_RESPONSE);
  return second;
}
