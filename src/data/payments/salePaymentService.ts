import { log } from '../../core/log/logService';
import { createProcessTime } from '../../core/utils/dates';
import { logged, restCalls, uri } from '../restCalls';
import type { TicketPayment } from '../tickets/ticketTypes';
import type { ProductPaymentLine, ProductPaymentRequest } from './paymentTypes';

const { call, done } = restCalls('transactions', 'Payment');

/** Both ways to add a payment answer its id; null means that it was not booked. */
export const salePaymentService = {
  addPayment: (ticketId: string, payment: TicketPayment) =>
    book(uri`tickets/${ticketId}/payments`, payment, 'Ödeme eklendi', 'Ödeme ekleme başarısız'),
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
      uri`tickets/${ticketId}/products/payment`,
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
  deletePayments: (ticketId: string, ids: string[]) =>
    done(
      'delete',
      uri`tickets/${ticketId}/payments`,
      { ids, processTime: createProcessTime() },
      logged('Ödemeler silindi', 'Ödemeler silme başarısız'),
    ),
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

async function book(path: string, body: object, success: string, failure: string): Promise<string | null> {
  const { data } = await call<string | { id?: string } | null>('post', path, body, logged(success, failure));
  return (typeof data === 'string' ? data : data?.id) || null;
}
