/*
 * Books a prepared payment through the payment service and turns the status of the result into the
 * next step. Payments for chosen lines are sent with an amount per line, others as they are. A
 * saved payment goes on to completion under its new id, while one saved earlier only has the paid
 * ticket shown. An error saying that the ticket is already paid is thrown to the caller; other
 * errors are reported here.
 */
import { log } from '@/core/log/logService';
import type { ProductPaymentRequest } from '@/data/payments/paymentTypes';
import { salePaymentService } from '@/data/payments/salePaymentService';
import { isCopyOutdated } from '../isAmountOutdated';
import { failPayment, PAYMENT_NOT_SAVED } from '../paymentMessages';
import { fitLinesTo } from '../rules/lineAmounts';
import { isCopyOf, withPaidCopy } from '../rules/ticketAfterPayment';
import { completePayment, showPaidTicket } from './completePayment';
import type { PreparedPayment } from './executionTypes';

/**
 * Matches part of the error's text, with case, so a reworded message would be treated as an
 * ordinary failure. No message gives false. The terminal path uses the same test to choose what it
 * rethrows.
 */
export const isAlreadyPaidError = (message?: string): boolean => Boolean(message?.includes('already paid'));

/** Books the payment on the cloud. Throws if the ticket has been paid elsewhere. */
export async function saveOnCloud(prepared: PreparedPayment): Promise<void> {
  const { ticket, payment, paidLines } = prepared;
  const withProducts = paidLines.length > 0;
  const body = withProducts ? toProductPayment(prepared) : payment;
  const result = await salePaymentService.submitPayment(
    ticket.id,
    body,
    (copy) => !isCopyOutdated(ticket, copy, payment.amount),
  );
  const about = { ticketId: ticket.id, amount: payment.amount, paymentTypeName: payment.paymentTypeName };

  if (result.status === 'saved') {
    log('Payment', 'info', 'Payment saved successfully', { ...about, paymentId: result.id, withProducts });
    await completePayment(prepared, { ...payment, id: result.id });
  } else if (result.status === 'earlierSaved') {
    showPaidTicket(prepared, withPaidCopy(ticket, result.ticket));
  } else if (result.status === 'outdated') {
    // The user has seen the new amount.
  } else if (isAlreadyPaidError(result.error)) {
    throw new Error(result.error);
  } else {
    failPayment('Payment save failed', PAYMENT_NOT_SAVED, about);
  }
}

/** The cloud books the sum of the lines' amounts, so they must add up to the amount on the screen. */
function toProductPayment({ ticket, payment, paidLines }: PreparedPayment): ProductPaymentRequest {
  const { paymentTypeId, currencyId, paymentTypeName: paymentName, processTime, mediator } = payment;
  const products = fitLinesTo(payment.amount, paidLines).map((selected) => {
    // The same line is preferred; failing that, one with the same product and order index supplies
    // the id. If neither the stored nor the selected line has an id, an empty one is sent.
    const stored =
      ticket.products.find((line) => isCopyOf(selected, line)) ??
      ticket.products.find(
        ({ productId, orderIndex }) => productId === selected.productId && orderIndex === selected.orderIndex,
      );
    return {
      ticketProductId: stored?.id || selected.id || '',
      quantity: selected.selectedQuantity || 1,
      amount: selected.paymentPagePrice ?? 0,
      orderIndex: selected.orderIndex ?? 0,
    };
  });
  return { paymentTypeId, currencyId, products, paymentName, processTime, mediator };
}
