/*
 * Takes a ticket to the device and turns the device's answer into true or false. sendWiredBasket
 * checks the ticket, makes sure of the fiscal information, builds a basket and sends either all of
 * it or only its payment, then waits for the outcome. The calls are linked by isBasketOpen on the
 * shared BekoContext: a successful send sets it, a void clears it, and on a 300TR it decides what
 * the next call sends.
 */
import { ceilToKurus } from '@/core/utils/amounts';
import type { BekoBasket, BekoPaymentItem } from '@/data/integrations/providers/bekoTypes';
import type { Ticket } from '@/data/tickets/ticketTypes';
import type { BekoContext } from '../BekoContext';
import { toKurus } from '../basket/basketItems';
import { canBasketSent } from '../basket/canBasketSent';
import { type BasketPayment, createBasket, NO_BASKET_TEXT } from '../basket/createBasket';
import { invoiceOperation } from '../basket/invoiceOperation';
import { type BekoInvoiceInfo, DeviceModel } from '../bekoModel';
import type { BekoPlatformAdapter } from '../bekoPort';

/** Sends the basket and waits, without a time limit, for the device's result. */
export const sendWiredBasket = (
  beko: BekoContext,
  ticket: Ticket,
  payment: BasketPayment,
  invoiceInfo?: BekoInvoiceInfo | null,
): Promise<boolean> =>
  beko.guarded('Beko fisi gonderilirken beklenmeyen hata olustu:', async () => {
    const { port } = beko;
    if (!port) {
      beko.log('WARN', 'Platform adapter bulunamadi');
      return false;
    }
    // Comes first, so a refused ticket causes no request for fiscal information.
    if (!canBasketSent(beko, ticket)) return false;
    const { id: ticketId, totalAmount, products } = ticket;
    const about = { ticketId, totalAmount, lineCount: products?.length, mode: 'wired' };
    beko.log('INFO', '[sendWiredBasket] Basladi', about);
    // Requested only while beko holds none. fetchFiscalInfo shows its own alert, so nothing more
    // is shown here.
    if (!beko.fiscalInfo && !(await fetchFiscalInfo(beko, port))) return false;

    // Also built when only the payment is sent, because payOpenBasket takes the payment from it.
    const basket = createBasket(beko, ticket, payment);
    if (!basket) {
      port.showToast(NO_BASKET_TEXT, 'error');
      return false;
    }
    invoiceOperation(beko, basket, invoiceInfo);
    // A 300TR keeps the basket after a failed payment and then accepts only another payment.
    const isPaymentOnly = beko.isBasketOpen && beko.deviceModel === DeviceModel.TR300;
    const isSent = await (isPaymentOnly
      ? payOpenBasket(beko, basket, totalAmount)
      : sendBasket(beko, port, basket));
    // The state below stays untouched, so a 300TR whose payment could not be sent still counts as
    // having an open basket.
    if (!isSent) return false;

    beko.log('INFO', 'Beko fisi gonderildi, odeme yaniti bekleniyor...');
    // Set before the wait, so that a cancelled payment leaves it true for the next attempt.
    beko.isBasketOpen = true;
    // The answer comes as a separate device message, so the ticket and the payment must be on the
    // context before the wait begins.
    beko.currentTicket = ticket;
    beko.pendingPayment = { amount: totalAmount, paymentTypeName: payment.paymentType?.name ?? '' };
    // Without the wired mode there is no wait: the result is true if the cloud mode is on, and
    // false if neither is.
    return beko.isOn('isWiredEnabled') ? beko.nextPaymentSucceeds() : beko.isOn('isCloudEnabled');
  });

/**
 * True means that the device has taken the payment, not that the guest has paid. The basket state
 * is left to the caller.
 */
export const sendPayment = (beko: BekoContext, paymentItem: BekoPaymentItem): Promise<boolean> =>
  beko.guarded('[BekoService] sendPayment beklenmeyen hata:', async () => {
    const { port } = beko;
    if (!port) return false;
    beko.log('INFO', '[BekoService] sendPayment: Odeme gonderiliyor...', paymentItem);
    const { success, error } = await port.sendPayment(paymentItem);
    if (success) beko.log('INFO', '[BekoService] sendPayment: Odeme basariyla gonderildi.');
    else {
      beko.log('ERROR', '[BekoService] sendPayment hatasi:', error);
      port.showAlert('Odeme gonderilemedi.', 'error');
    }
    return success;
  });

export const sendVoidPayment = (beko: BekoContext): Promise<boolean> =>
  beko.guarded('Beko void payment hatasi:', async () => {
    // Nothing is sent in these cases, and an open basket stays open.
    if (!beko.isOn('isWiredEnabled') || !beko.connected || !beko.port) return false;
    const result = await beko.port.sendPayment({ isVoid: true });
    // Makes the next sendWiredBasket send a whole basket again. A rejected call skips this line.
    beko.isBasketOpen = false;
    return Boolean(result?.success);
  });

async function fetchFiscalInfo(beko: BekoContext, port: BekoPlatformAdapter): Promise<boolean> {
  beko.log('INFO', 'Beko Fiscal info mevcut degil, tekrar aliniyor...');
  const { success, fiscalInfo, error } = await port.getFiscalInfo();
  if (success && fiscalInfo) {
    beko.fiscalInfo = fiscalInfo;
    return true;
  }
  beko.log('ERROR', 'Beko Fiscal info alinamadi:', error);
  port.showAlert('Fiscal bilgi alinamadi. Lutfen baglantinizi kontrol edin.', 'error');
  return false;
}

/**
 * True once the port has accepted the basket; waiting for the payment is up to sendWiredBasket.
 */
async function sendBasket(
  beko: BekoContext,
  port: BekoPlatformAdapter,
  basket: BekoBasket,
): Promise<boolean> {
  const { success, error } = await port.sendBasket(basket);
  if (success) return true;
  beko.log('ERROR', 'Beko adisyon gonderilirken hata olustu:', error);
  port.showToast('Fis gonderilemedi.', 'error');
  return false;
}

/**
 * Sends just the first payment item, as the device still holds the lines from the earlier basket.
 */
async function payOpenBasket(beko: BekoContext, basket: BekoBasket, ticketTotal: number): Promise<boolean> {
  beko.log('INFO', 'Beko Onceki sepet kapatilmadi, odeme gonderiliyor...');
  const [payment] = basket.paymentItems;
  // Payment amounts are whole kuruş, so the total is converted as well: 120 becomes 12000.
  // Rounding up first lets a payment of the rounded-up rest pass.
  const total = toKurus(ceilToKurus(ticketTotal));
  if (!payment) {
    beko.log('ERROR', 'Beko sendTicket: Odeme bilgisi bulunamadi.');
    return false;
  }
  // Paying the exact total is allowed: 12000 of 12000 passes, 12100 does not.
  if (payment.amount > total) {
    beko.log('WARN', `Beko Odeme tutari ${payment.amount}, sepet tutari ${total}'dan buyuk`);
    beko.port?.showToast(
      'Odeme tutari, sepet tutarindan buyuk olamaz. Lutfen odeme bilgilerini kontrol edin.',
      'error',
    );
    return false;
  }
  if (await sendPayment(beko, payment)) return true;
  beko.port?.showToast('Odeme gonderilemedi.', 'error');
  beko.log('ERROR', 'Beko sendTicket: sendPayment basarisiz.');
  return false;
}
