/*
 * Sends payment requests directly to the transactions service, each with its own success and
 * failure text. Every method passes its ids through `about`, which packs them as log data and adds
 * the branch option when a key is given. Nothing here compares a request with an earlier one, so
 * calling a method twice asks for two bookings.
 */
import { type CallOptions, forBranch, logged, restCalls, uri } from '../restCalls';
import type { PaymentListRequest, SavePaymentRequest } from './paymentRequests';
import type { ProductPaymentRequest } from './paymentTypes';

const { call } = restCalls('transactions', 'Payment');

/** Plain requests that are not safe to retry. The sale screen adds payments with `submitPayment`. */
export const paymentService = {
  savePayment: (ticketId: string, body: SavePaymentRequest, branchKey?: string) =>
    call(
      'post',
      uri`tickets/${ticketId}/payments`,
      body,
      logged('Ödeme kaydedildi', 'Ödeme kaydedilemedi', about({ ticketId }, branchKey)),
    ),
  savePaymentList: (body: PaymentListRequest, branchKey?: string) =>
    call(
      'post',
      'tickets/add-payment-list',
      body,
      logged(
        'Çoklu ödeme kaydedildi',
        'Çoklu ödeme kaydedilemedi',
        about({ ticketIds: body.ticketIds }, branchKey),
      ),
    ),
  savePaymentWithProducts: (ticketId: string, body: ProductPaymentRequest, branchKey?: string) =>
    call(
      'post',
      uri`tickets/${ticketId}/products/payment`,
      body,
      logged('Ürün bazlı ödeme kaydedildi', 'Ürün bazlı ödeme kaydedilemedi', about({ ticketId }, branchKey)),
    ),
  getTicketAsync: (ticketId: string, body: object, branchKey?: string) =>
    call(
      'post',
      uri`pavointegration/tickets/${ticketId}`,
      body,
      logged('Pavo ticket async alındı', 'Pavo ticket async alınamadı', about({ ticketId }, branchKey)),
    ),
  // The ids travel in the body of the DELETE request. They are optional, and the log then holds
  // `paymentIds` as undefined.
  deletePayments: (ticketId: string, body: { paymentIds?: string[] }, branchKey?: string) =>
    call(
      'delete',
      uri`tickets/${ticketId}/payments`,
      body,
      logged(
        'Ödeme silindi',
        'Ödeme silinemedi',
        about({ ticketId, paymentIds: body.paymentIds }, branchKey),
      ),
    ),
  getPavoPayment: (paymentId: string, branchKey?: string) =>
    call(
      'get',
      uri`pavointegration/payment/${paymentId}`,
      undefined,
      logged('Pavo ödeme bilgisi alındı', 'Pavo ödeme bilgisi alınamadı', about({ paymentId }, branchKey)),
    ),
};

/**
 * An empty or absent key adds no branch option at all. The constant stands below the methods that
 * use it, which works because they read it when called, not while the object is built.
 */
const about = (logData: Record<string, unknown>, branchKey?: string): CallOptions => ({
  logData,
  ...(branchKey ? forBranch(branchKey) : {}),
});
