/*
 * Handles the messages that arrive from the wired device: payment receipts update the ticket's
 * sync record, and other types become warnings. The raw data is parsed once and yields both the
 * text to show and the receipt fields. Each message ends in a payment event for the listeners,
 * except the one about a missing basket, which is passed to the manual closing.
 */
import { isRecord, parseJson } from '@/core/utils/json';
import type { BekoContext } from '../BekoContext';
import { writeSyncRecord } from '../basket/syncRecords';
import { BekoMessageType, NOT_PAID, PAID } from '../bekoModel';
import type { BekoDeviceMessage } from '../bekoPort';
import { basketCloseManual } from './basketCloseManual';

const DEVICE_NOTICE = 1;
const POS_NOTICE = 10;
/** The device's message when it holds no basket. */
const NO_BASKET = 'Ödeme başlamadan önce satış yapınız';
const CHECK_CONNECTION = 'Lutfen baglantinizi ve fisinizi kontrol ediniz.';

interface Receipt {
  basketID?: string;
  status?: number;
  receiptNo?: number;
}

export function handlePaymentResult(beko: BekoContext, { messageType, data }: BekoDeviceMessage): void {
  beko.log('INFO', '[handlePaymentResult] Odeme sonucu alindi', {
    messageType,
    ticketId: beko.currentTicket?.id,
    amount: beko.pendingPayment?.amount,
  });
  const parsed = (typeof data === 'string' ? parseJson(data) : data) ?? null;
  // Empty text, as from missing data or a null message field, is replaced by the advice to check
  // the connection.
  const message = toMessage(parsed) || CHECK_CONNECTION;
  beko.log('INFO', `[BekoService] Odeme sonucu mesaji: ${message}`);

  // The text must match exactly. This path returns early because basketCloseManual emits the event
  // itself; going on would announce a second result.
  if (messageType === POS_NOTICE && message === NO_BASKET) {
    beko.isBasketOpen = false;
    void basketCloseManual(beko);
    return;
  }
  // Data that is not an object gives an empty receipt, so the event below reports NOT_PAID without
  // a receipt number.
  const receipt: Receipt = isRecord(parsed) ? parsed : {};
  const isReceipt = messageType === BekoMessageType.PaymentResult;
  // An error in showing or recording is caught here, so that the payment event below is still
  // sent.
  try {
    if (!isReceipt) showNotice(beko, messageType, message);
    else if (data && !parsed) beko.log('WARN', '[BekoService] Fis bilgisi alinamadi.');
    else applyReceipt(beko, receipt, typeof data === 'string' && data ? data : JSON.stringify(receipt));
  } catch (error) {
    beko.log('ERROR', '[BekoService] Odeme sonucu islenirken hata: ', error);
  }
  // Only a payment result may report its own status. For other types NOT_PAID is used even if the
  // data contains a status.
  beko.emitPaymentEvent({
    basketId: receipt.basketID ?? '',
    status: isReceipt ? (receipt.status ?? NOT_PAID) : NOT_PAID,
    receiptNo: receipt.receiptNo,
    message,
    raw: parsed,
  });
}

/**
 * Plain values become text, and an object gives its message field or, without one, its whole JSON.
 * For example, {"status":0} is returned as that JSON text.
 */
function toMessage(parsed: unknown): string {
  if (typeof parsed !== 'object' || parsed === null) return String(parsed ?? '');
  return 'message' in parsed ? String(parsed.message ?? '') : JSON.stringify(parsed);
}

function showNotice(beko: BekoContext, type: number, message: string): void {
  const show = (alert: string, entry: string) => {
    beko.port?.showAlert(alert, 'warning');
    beko.log('WARN', `[BekoService] ${entry}`);
  };
  if (type === POS_NOTICE) show(message, `Odeme sonucu hata: ${message}`);
  else if (type === DEVICE_NOTICE) show(message, 'handlePaymentResult case 1');
  else if (type === BekoMessageType.BasketError) {
    show(
      'Beko cihazinin satisa hazir oldugundan emin olun.',
      `Odeme sonucu: Sepet POS tarafindan islenenemedi, messageType: ${type}`,
    );
  } else {
    show(
      `Beko odeme islemi sirasinda bilinmeyen bir durumla karsilasildi. ${CHECK_CONNECTION}`,
      `handlePaymentResult bilinmeyen type: ${type}`,
    );
  }
}

/**
 * Only PAID closes the basket and clears the pending payment. Other statuses are recorded as
 * false, and just NOT_PAID shows the cancellation alert.
 */
function applyReceipt(beko: BekoContext, { basketID, status }: Receipt, receiptInfo: string): void {
  const isPaid = status === PAID;
  if (isPaid) {
    beko.isBasketOpen = false;
    beko.pendingPayment = null;
  }
  if (beko.currentTicket) {
    writeSyncRecord(beko, beko.currentTicket, { receiptInfo, basketId: basketID ?? '', status: isPaid });
  }
  if (isPaid) beko.port?.showToast('Odeme islemi tamamlandi.', 'success');
  else if (status === NOT_PAID) beko.port?.showAlert('Odemeden Vazgecildi', 'warning');
}
