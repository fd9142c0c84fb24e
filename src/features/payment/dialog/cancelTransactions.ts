import { getAlertService } from '@/core/ports/alertService';
import { sendPaymentDeletion } from '@/data/payments/salePaymentService';
import { getPaymentAmount } from '@/data/tickets/ticketTotals';
import type { SavedTicket, Ticket, TicketPayment } from '@/data/tickets/ticketTypes';
import { changeOnce } from '@/data/tickets/writes/changeOnce';
import { tellCashier } from '@/features/ticket/cashierMessages';
import { IF_OPEN, readSameBill, stopIfChanged } from '@/features/ticket/sending/sameBill';
import { showFailure } from '@/ui/feedback/showFailure';
import { pavoService } from '../terminal/pavoService';
import { isRefunded } from '../terminal/service/refundStore';
import { cancelDiscounts, changeEditedTicket } from './editedTicketChanges';

export type StoredPayment = TicketPayment & { id: string };

/** A terminal refunds a sale as a whole, also if the guest has split it into several payments. */
export const findCancelledWith = (payment: StoredPayment, payments: StoredPayment[]): StoredPayment[] =>
  isOfTerminal(payment) ? payments.filter(({ orderId }) => orderId === payment.orderId) : [payment];

const isOfTerminal = ({ orderId, mediatorPaymentReference }: TicketPayment): boolean =>
  Boolean(orderId && mediatorPaymentReference);

/** Takes one payment, or all parts of a terminal's sale, which are refunded if this till has a terminal. True on success. */
export async function cancelPayments(ticket: SavedTicket, parts: StoredPayment[]): Promise<boolean> {
  try {
    if (!(await takeBack(ticket, parts))) return false;
  } catch (error) {
    showFailure(error, 'Ödeme iptal işlemi sırasında hata oluştu.');
    return false;
  }
  changeEditedTicket(ticket.id, ({ payments }) => ({
    payments: payments?.filter(({ id }) => !parts.some((part) => part.id === id)),
    paidAmount: undefined,
    isPaid: false,
  }));
  if (!isRefunded(parts[0]?.orderId ?? '')) getAlertService().success('Ödeme iptal edildi.');
  return true;
}

/** Shows the outcome. After a failure some discounts may be gone all the same. */
export async function cancelAllDiscounts(ticket: Ticket): Promise<void> {
  const { id, discounts } = ticket;
  if (!id || !discounts?.length) return;
  try {
    if (await cancelDiscounts({ ...ticket, id }, discounts))
      getAlertService().success('Tüm indirimler kaldırıldı.');
  } catch (error) {
    showFailure(error, 'İndirim işlemi sırasında hata oluştu.');
  }
}

/** Returns false, after showing why, for a bill that another till has closed: it would be open again. */
async function takeBack(ticket: SavedTicket, parts: StoredPayment[]): Promise<boolean> {
  const isTerminalSale = parts.some(isOfTerminal);
  const orderNo = parts[0]?.orderId ?? '';
  const money = { amount: getPaymentAmount({ payments: parts }), orderNo };
  if (isTerminalSale && pavoService.canUsePavo()) {
    if (!(await readSameBill(ticket, IF_OPEN))) return false;
    const isCancelled = await pavoService.cancelSaleByTicketId(orderNo);
    if (isCancelled === false)
      throw new Error('Pavo ödeme iptali başarısız. Başka bir cihazda alındıysa orada iptal edin.');
    if (isRefunded(orderNo)) tellCashier('refundedOnly', money);
    return isCancelled === true;
  }
  const ids = parts.map(({ id }) => id);
  const countLeft = ({ payments }: Ticket) => payments?.filter(({ id = '' }) => ids.includes(id)).length ?? 0;
  // Another till that has deleted them may have refunded them, too.
  const step = { ...IF_OPEN, isPossible: (bill: Ticket) => countLeft(bill) === ids.length };
  const { status } = await changeOnce(ticket.id, {
    send: () => {
      // Not after the response, which may be lost.
      if (isTerminalSale) tellCashier('otherTerminal', money);
      return sendPaymentDeletion(ticket.id, ids);
    },
    isApplied: (copy) => countLeft(copy) === 0,
    isDeletion: true,
    isOutdated: (copy) => stopIfChanged(ticket, copy, step),
  });
  if (status === 'failed') throw new Error('Ödeme iptal edilemedi.');
  return status !== 'outdated';
}
