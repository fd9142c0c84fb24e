/*
 * Lets the user settle a payment by hand when the device reports that it has no basket. It applies
 * only to the TR300 model and needs a pending payment above zero. Once a port exists, each way out
 * emits a payment event, so listeners learn the result even after a refusal or an error.
 */
import type { BekoContext } from '../BekoContext';
import { writeSyncRecord } from '../basket/syncRecords';
import { DeviceModel, NOT_PAID, PAID } from '../bekoModel';

/** The device no longer holds the basket, so the user is asked whether it was paid there. */
export async function basketCloseManual(beko: BekoContext): Promise<void> {
  // These values are read before the question is shown, so the answer applies to the payment and
  // ticket that were current at that moment.
  const { port, deviceModel, pendingPayment, currentTicket } = beko;
  if (!port) return;
  const emitFailure = (message: string) =>
    beko.emitPaymentEvent({ basketId: '', status: NOT_PAID, message, raw: null });
  const refuse = (entry: string, message: string) => {
    beko.log('WARN', `[BekoService] basketCloseManual: ${entry}`);
    emitFailure(message);
  };

  if (deviceModel !== DeviceModel.TR300) {
    return refuse(
      `Manuel kapanis sadece TR300 modelinde uygulanir, mevcut model: ${deviceModel}`,
      'Manuel kapanis desteklenmeyen cihaz modeli',
    );
  }
  if (!pendingPayment) {
    return refuse('Manuel kapanis icin odeme bilgisi mevcut degil.', 'Odeme bilgisi mevcut degil');
  }
  if (pendingPayment.amount <= 0) {
    return refuse('Manuel kapanis icin odeme tutari sifir veya negatif.', 'Odeme tutari gecersiz');
  }
  try {
    if (!(await port.showConfirm("Sepet POS Tarafinda Bulunamadi\nOdeme POS'tan Alindi mi?"))) {
      return refuse('Kullanici reddetti.', 'Kullanici manuel odemeyi reddetti');
    }
    // The manualClose flag tells this record apart from one holding a device receipt.
    const receiptInfo = JSON.stringify({ manualClose: true, amount: pendingPayment.amount });
    if (currentTicket) writeSyncRecord(beko, currentTicket, { receiptInfo, basketId: '', status: true });
    port.showToast('Manuel odeme onayi alindi.', 'success');
    beko.log('INFO', '[BekoService] basketCloseManual: Kullanici onayladi, adisyon kapatildi.');
    beko.emitPaymentEvent({
      basketId: '',
      status: PAID,
      receiptNo: 0,
      message: 'Manuel odeme onayi',
      raw: null,
    });
    // Cleared only after a confirmed payment. A refusal leaves it in place.
    beko.pendingPayment = null;
  } catch (error) {
    beko.log('ERROR', '[BekoService] basketCloseManual error: ', error);
    emitFailure('Manuel kapanis sirasinda hata olustu');
  }
}
