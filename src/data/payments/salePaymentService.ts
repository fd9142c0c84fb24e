import { log } from '@/core/log/logService';
import { createProcessTime } from '@/core/utils/dates';
import { logged, restCalls, uri } from '../restCalls';
import { addOnce } from '../tickets/addOnce';
import type { TicketPayment } from '../tickets/ticketTypes';
import type { ProductPaymentLine, ProductPaymentRequest } from './paymentTypes';

const { call, done } = restCalls('transactions', 'Payment');

/** Both ways to add a payment answer its id; null means that it was not booked. */
export const salePaymentService = {
  addPayment: (ticketId: string, payment: TicketPayment) =>
    book(ticketId, 'payments', payment, 'Ödeme eklendi', 'Ödeme ekleme başarısız'),
  addPaymentWithProducts: (
    ticketId: string,
    paymentTypeId: string,
    currencyId: string,
    paymentName: string,
    products: ProductPaymentLine[],
    mediator?: number,
  ) => {
    const payment: ProductPaymentRequest = {
      paymentTypeId,
      currencyId,
      products,
      paymentName,
      processTime: createProcessTime(),
      mediator: mediator ?? 0,
    };
    return book(
      ticketId,
      'products/payment',
      payment,
      'Ürün bazlı ödeme eklendi',
      'Ürün bazlı ödeme ekleme başarısız',
    );
  },
  cancelPayment: (ticketId: string, paymentId: string) =>
    done(
      'delete',
      uri`tickets/${ticketId}/payments/${paymentId}`,
      undefined,
      logged('Ödeme iptal edildi', 'Ödeme iptal başarısız'),
    ),
  deletePayments: async (ticketId: string, ids: string[]) => (await deletePayments(ticketId, ids)).success,
  updateTicketOrderStatus: async (
    ticketId: string,
    status: string,
    departmentId: string,
  ): Promise<boolean> => {
    if (!ticketId || !status || !departmentId) {
      const given = { ticketId, status, departmentId };
      log('Payment', 'warn', 'Sipariş durumu güncelleme eksik parametre', given);
      return false;
    }
    return done(
      'post',
      uri`department/${departmentId}/tickets/update-ticket-status`,
      { ticketId, status },
      logged('Sipariş durumu güncellendi', 'Sipariş durumu güncelleme başarısız'),
    );
  },
};

const deletePayments = (ticketId: string, ids: string[]) =>
  call(
    'delete',
    uri`tickets/${ticketId}/payments`,
    { ids, processTime: createProcessTime() },
    logged('Ödemeler silindi', 'Ödemeler silme başarısız'),
  );

async function book(
  ticketId: string,
  way: string,
  body: Pick<TicketPayment, 'processTime'>,
  success: string,
  failure: string,
): Promise<string | null> {
  const { processTime = 0 } = body;
  const { data } = await addOnce({
    call,
    ticketId,
    path: `${uri`tickets/${ticketId}`}/${way}`,
    body,
    options: logged(success, failure, { expects: Boolean }),
    find: ({ payments }) => payments?.find((payment) => payment.processTime === processTime)?.id,
    remove: (id) => deletePayments(ticketId, [id]),
  });
  return (typeof data === 'string' ? data : data?.id) || null;
}
