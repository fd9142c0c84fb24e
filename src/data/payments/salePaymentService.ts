/*
 * Books and cancels payments on tickets and changes the order status of a ticket. Both kinds of
 * booking, a plain payment and one for selected lines, go through `submitPayment`, which picks
 * path and texts by the shape of the body and hands the sending to `payOnce`. The two add methods
 * reduce its result to an id. Cancelling, deleting and status changes do not pass through
 * `payOnce`.
 */
import { log } from '@/core/log/logService';
import { createProcessTime } from '@/core/utils/dates';
import { type CallOptions, logged, restCalls, uri } from '../restCalls';
import type { TicketPayment } from '../tickets/ticketTypes';
import { type BookingResult, payOnce, toStoredId } from '../tickets/writes/payOnce';
import type { ProductPaymentLine, ProductPaymentRequest } from './paymentTypes';

const { call, done } = restCalls('transactions', 'Payment');

/** `addPayment` and `addPaymentWithProducts` return the payment's id, or null if it was not booked. */
export const salePaymentService = {
  submitPayment,
  addPayment: async (ticketId: string, payment: TicketPayment) =>
    toId(await submitPayment(ticketId, payment)),
  addPaymentWithProducts: async (
    ticketId: string,
    paymentTypeId: string,
    currencyId: string,
    paymentName: string,
    products: ProductPaymentLine[],
    mediator?: number,
  ) => {
    // The process time is taken once per call, so adding the same lines again gives a body that
    // differs only in this field.
    const payment: ProductPaymentRequest = {
      paymentTypeId,
      currencyId,
      products,
      paymentName,
      processTime: createProcessTime(),
      mediator: mediator ?? 0,
    };
    return toId(await submitPayment(ticketId, payment));
  },
  cancelPayment: (ticketId: string, paymentId: string) =>
    done(
      'delete',
      uri`tickets/${ticketId}/payments/${paymentId}`,
      undefined,
      logged('Ödeme iptal edildi', 'Ödeme iptal başarısız', { logData: { ticketId, paymentId } }),
    ),
  deletePayments: async (ticketId: string, ids: string[]): Promise<boolean> =>
    (await sendPaymentDeletion(ticketId, ids)).success,
  updateTicketOrderStatus: async (
    ticketId: string,
    status: string,
    departmentId: string,
  ): Promise<boolean> => {
    // An empty id or status ends here with a warning and false, before a path with a gap could be
    // built.
    if (!ticketId || !status || !departmentId) {
      const given = { ticketId, status, departmentId };
      log('Payment', 'warn', 'Sipariş durumu güncelleme eksik parametre', given);
      return false;
    }
    return done(
      'post',
      uri`department/${departmentId}/tickets/update-ticket-status`,
      { ticketId, status },
      logged('Sipariş durumu güncellendi', 'Sipariş durumu güncelleme başarısız', {
        logData: { ticketId, status },
      }),
    );
  },
};

/** Returns the full result, so callers can distinguish a refusal from an unknown outcome. */
export const sendPaymentDeletion = (ticketId: string, ids: string[], options?: CallOptions) =>
  call(
    'delete',
    uri`tickets/${ticketId}/payments`,
    { ids, processTime: createProcessTime() },
    logged('Ödemeler silindi', 'Ödemeler silme başarısız', {
      ...options,
      logData: { ticketId, paymentIds: ids },
    }),
  );

/**
 * `Obstacle` is the type of what `prepare` may return instead of null. It defaults to `never`, so
 * callers without a `prepare` step get a plain `BookingResult`.
 */
function submitPayment<Obstacle = never>(
  ticketId: string,
  body: TicketPayment | ProductPaymentRequest,
  change?: number,
  prepare?: () => Promise<Obstacle | null>,
): Promise<BookingResult | Obstacle> {
  // The presence of the `products` key decides, not its content, so a body with an empty product
  // list still takes the products path.
  const { path, successText, failureText, details } =
    'products' in body
      ? {
          path: uri`tickets/${ticketId}/products/payment`,
          successText: 'Ürün bazlı ödeme eklendi',
          failureText: 'Ürün bazlı ödeme ekleme başarısız',
          details: { productCount: body.products.length },
        }
      : {
          path: uri`tickets/${ticketId}/payments`,
          successText: 'Ödeme eklendi',
          failureText: 'Ödeme ekleme başarısız',
          details: {},
        };
  const options = logged(successText, failureText, {
    expects: Boolean,
    logData: { ticketId },
    successData: (data) => ({ ticketId, paymentId: toStoredId(data) ?? null, ...details }),
  });
  // Passed to `payOnce` on its own, because the request text below leaves it out.
  const { processTime } = body;
  // `JSON.stringify` drops undefined fields, so two bodies that differ only in process time give
  // the same text, while an amount of 50 and one of 60 give different texts. The order of the
  // fields counts too.
  const request = path + JSON.stringify({ ...body, processTime: undefined });
  return payOnce(
    { kind: 'payment', ticketId, request, processTime, change },
    () => call('post', path, body, options),
    prepare,
  );
}

/**
 * Callers that need to know the status behind a null must use `submitPayment` itself.
 */
const toId = (result: BookingResult): string | null => (result.status === 'saved' ? result.id : null);
