/*
 * Turns a debt collection into a basket without items and sends it over one route. True has two
 * meanings: on the wired route the payment itself succeeded, while on the cloud route the basket
 * was merely accepted. Failures are logged and resolve to false.
 */
import { newGuid } from '@/core/utils/text';
import { bekoCloud } from '@/data/integrations/providers/bekoCloud';
import type { BekoBasket } from '@/data/integrations/providers/bekoTypes';
import type { BekoContext } from './BekoContext';
import { toKurus } from './basket/basketItems';
import { BekoDocumentType } from './bekoModel';

interface Collection {
  vknTckn: string;
  name: string;
  documentNo: string;
  documentDate: Date;
  amount: number;
}

/** Collects a customer's debt: on the wired device if there is one, otherwise through the cloud. */
export async function makeOpenAccountPayment(
  beko: BekoContext,
  collection: Collection,
  branchKey?: string,
): Promise<boolean> {
  if (!beko.isOn('isEnable')) {
    beko.log('WARN', 'Beko etkin degil, cari tahsilat gonderilemedi.');
    return false;
  }
  const { port } = beko;
  const isWired = beko.isOn('isWiredEnabled');
  const { vknTckn, amount } = collection;
  beko.log('INFO', '[makeOpenAccountPayment] Basladi', {
    vknTckn,
    amount,
    mode: isWired ? 'wired' : 'cloud',
  });
  try {
    const basket = toCollectionBasket(beko, collection);
    // The wired route wins when both are enabled, and a failure there does not fall back to the
    // cloud.
    if (isWired && port) {
      const { success, error } = await port.sendBasket(basket);
      // The await keeps a rejected payment promise inside this try block, so the user still gets
      // the alert.
      if (success) return await beko.nextPaymentSucceeds();
      beko.log('ERROR', 'Cari tahsilat gonderilemedi:', error);
      port.showAlert('Cari tahsilat gonderilemedi.', 'error');
    } else if (beko.isOn('isCloudEnabled')) {
      const { success, error } = await bekoCloud.sendBasket(basket, branchKey);
      if (success) return true;
      beko.log('ERROR', 'Cari tahsilat cloud hatasi:', error);
      port?.showToast('Cari tahsilat gonderilemedi.', 'error');
    }
  } catch (error) {
    beko.log('ERROR', 'Cari tahsilat hata:', error);
    port?.showAlert('Cari tahsilat sirasinda hata olustu.', 'error');
  }
  return false;
}

/**
 * The amount travels as taxFreeAmount in kurus, so 75 becomes 7500. The number is padded to ten
 * digits, 1234567 to 0001234567, and longer ones stay as they are. Terminal and branch are added
 * only when the cloud is enabled.
 */
const toCollectionBasket = (
  { settings }: BekoContext,
  { vknTckn, name, documentNo, documentDate, amount }: Collection,
): BekoBasket => ({
  basketID: newGuid(),
  documentType: BekoDocumentType.CurrentCollection,
  taxFreeAmount: toKurus(amount),
  isVoid: false,
  items: [],
  paymentItems: [],
  customerInfo: { name, taxID: vknTckn.padStart(10, '0') },
  infoReceiptInfo: { documentDate: toDayMonthYear(documentDate), documentNo },
  ...(settings?.isCloudEnabled && { terminalId: settings.terminalId, branchId: settings.branchId }),
});

/**
 * getMonth counts from zero, hence the added 1: 5 March 2025 gives 05-03-2025. The parts are in
 * local time.
 */
const toDayMonthYear = (date: Date): string =>
  [date.getDate(), date.getMonth() + 1, date.getFullYear()]
    .map((part) => String(part).padStart(2, '0'))
    .join('-');
