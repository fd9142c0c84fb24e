import { getAlertService } from '@/core/ports/alertService';
import { sendPaymentDeletion } from '@/data/payments/salePaymentService';
import type { Ticket, TicketPayment } from '@/data/tickets/ticketTypes';
import { changeOnce } from '@/data/tickets/writes/changeOnce';
import { textOf } from '@/features/ticket/report';
import { stopIfChangedElsewhere } from '@/features/ticket/sending/changedElsewhere';
import { pavoService } from '../terminal/pavoService';
import { cancelDiscounts, changeEditedTicket } from './editedTicketChanges';

export type StoredPayment = TicketPayment & { id: string };

/** Refunds a terminal payment on the terminal and deletes any other. Shows the outcome; true on success. */
export async function cancelPayment(ticketId: string, payment: StoredPayment): Promise<boolean> {
  try {
    await takeBack(ticketId, payment);
  } catch (error) {
    getAlertService().error(textOf(error) || 'Ödeme iptal işlemi sırasında hata oluştu.');
    return false;
  }
  changeEditedTicket(ticketId, ({ payments }) => ({
    payments: payments?.filter(({ id }) => id !== payment.id),
    paidAmount: undefined,
    isPaid: false,
  }));
  getAlertService().success('Ödeme iptal edildi.');
  return true;
}

/** Shows the outcome. After a failure some discounts may be gone all the same. */
export async function cancelAllDiscounts(ticket: Ticket): Promise<void> {
  const { id, discounts } = ticket;
  if (!id || !discounts?.length || (await stopIfChangedElsewhere(ticket))) return;
  try {
    await cancelDiscounts(id, discounts);
    getAlertService().success('Tüm indirimler kaldırıldı.');
  } catch (error) {
    getAlertService().error(textOf(error) || 'İndirim işlemi sırasında hata oluştu.');
  }
}

async function takeBack(ticketId: string, { id, orderId, mediatorPaymentReference }: StoredPayment) {
  if (orderId && mediatorPaymentReference && pavoService.canUsePavo()) {
    if (!(await pavoService.cancelSaleByTicketId(orderId))) throw new Error('Pavo ödeme iptali başarısız.');
    return;
  }
  const { status } = await changeOnce(ticketId, {
    send: () => sendPaymentDeletion(ticketId, [id]),
    isApplied: ({ payments }) => !payments?.some((stored) => stored.id === id),
  });
  if (status === 'failed') throw new Error('Ödeme iptal edilemedi.');
}
