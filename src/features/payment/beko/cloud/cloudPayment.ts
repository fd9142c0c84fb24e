/*
 * Sends a ticket's basket with its payment to the cloud and, in instant mode, waits for the
 * outcome. The basket is recorded as sent before the wait; a paid result then updates that record,
 * and a failed one removes it. The outcome comes from the port's result channel if it has one,
 * otherwise from a single sale lookup. Both outcomes of an instant payment are also announced as
 * payment events.
 */
import { bekoCloud } from '@/data/integrations/providers/bekoCloud';
import type { BekoSale } from '@/data/integrations/providers/bekoTypes';
import type { Ticket } from '@/data/tickets/ticketTypes';
import type { BekoContext } from '../BekoContext';
import { canBasketSent } from '../basket/canBasketSent';
import { type BasketPayment, createBasket, NO_BASKET_TEXT } from '../basket/createBasket';
import { removeBekoInfo, writeSyncRecord } from '../basket/syncRecords';
import { NOT_PAID, PAID } from '../bekoModel';
import { ensureFiscalInfo, OPEN_BASKET_ERROR, recordSentBasket, showFailure } from './cloudBaskets';

const NOT_INSTANT_ERROR = '1104';
/**
 * A sale with this status counts as failed, just like one with NOT_PAID.
 */
const SALE_FAILED = 99;
/**
 * Passed to the port together with the result handler. The single lookup does not use it.
 */
const RESULT_TIMEOUT = 60_000;

/**
 * The data is the sale, if one came with the result. It is absent when the lookup fails or gives
 * no clear status.
 */
interface CloudPaymentResult {
  success: boolean;
  data?: BekoSale;
}

/** True only for a paid instant basket. Any other basket is paid on the device later. */
export const sendCloudBasket = (
  beko: BekoContext,
  ticket: Ticket,
  payment: BasketPayment,
  branchKey?: string,
): Promise<boolean> =>
  beko.guarded('Beko fisi gonderilirken beklenmeyen hata olustu:', async () => {
    if (!canBasketSent(beko, ticket)) return false;
    const isInstant = beko.isOn('sendInstantBasket');
    const { id: ticketId, totalAmount, products } = ticket;
    const about = { ticketId, totalAmount, lineCount: products?.length, mode: 'cloud', isInstant };
    beko.log('INFO', '[sendCloudBasket] Basladi', about);
    await ensureFiscalInfo(beko, branchKey);
    const basket = createBasket(beko, ticket, payment);
    if (!basket) return showFailure(beko, NO_BASKET_TEXT);

    // The chosen function is called apart from bekoCloud, so both functions must work without
    // `this`.
    const sent = await (isInstant ? bekoCloud.sendInstantBasket : bekoCloud.sendBasket)(basket, branchKey);
    if (!sent.success) {
      reportRefusal(beko, sent.error);
      return false;
    }
    beko.log('INFO', 'Beko cloud sepeti gonderildi.');
    // Written before the outcome is known, so settleInstantPayment has to undo it when the payment
    // fails.
    recordSentBasket(beko, ticket, basket.basketID);
    if (isInstant) return settleInstantPayment(beko, ticket, basket.basketID);
    beko.log('INFO', 'Beko normal cloud modu: sepet gonderildi, masalar ekranina donuluyor.');
    return false;
  });

function reportRefusal(beko: BekoContext, error: string): void {
  // Tested before the open-basket number because one error text can hold both: "1100 1104" must
  // lead to the advice about instant mode.
  if (error.includes(NOT_INSTANT_ERROR)) {
    beko.port?.showAlert(
      'Beko Cihazinin Anlik Sepet Modunda Olmadigi Tespit Edildi. Lutfen Beko Cihaz Ayarlarindan Anlik Sepet Modunu Aktif Ediniz.',
      'error',
    );
  } else if (error.includes(OPEN_BASKET_ERROR)) {
    beko.port?.showAlert(
      'Cihaz Uzerinde Acik Bir Sepet Var. Lutfen Mevcut Sepeti Kapatip Tekrar Deneyiniz.',
      'error',
    );
  } else showFailure(beko, 'Beko sepeti gonderilemedi.');
  beko.log('ERROR', 'Beko SendBasket hatasi:', error);
}

async function settleInstantPayment(beko: BekoContext, ticket: Ticket, basketId: string): Promise<boolean> {
  // A missing sale becomes null here, so the event's raw field holds null and not undefined.
  const { success, data = null } = await waitForCloudPayment(beko, basketId);
  if (!success) {
    beko.log('WARN', 'Beko cloud odeme basarisiz:', data);
    beko.port?.showAlert('Beko cloud odeme basarisiz oldu veya zaman asimina ugradi.', 'warning');
    // Together with the next line this reverses recordSentBasket. Without both steps the unpaid
    // ticket could still count as sent.
    removeBekoInfo(beko, ticket, basketId);
    if (ticket.id) beko.cloudBaskets.delete(ticket.id);
    beko.emitPaymentEvent({
      basketId,
      status: NOT_PAID,
      receiptNo: 0,
      message: 'Cloud odeme basarisiz',
      raw: data,
    });
    return false;
  }
  beko.log('INFO', 'Beko cloud odeme basarili:', data);
  beko.isBasketOpen = false;
  // Uses the same basketId as the record made after sending, now with status true and the sale as
  // JSON for the receipt.
  writeSyncRecord(beko, ticket, { receiptInfo: JSON.stringify(data), basketId, status: true });
  // A paid sale may lack a receipt number, for instance when the channel reports only a status.
  // The event then carries 0.
  const receiptNo = data?.receiptNo ?? 0;
  beko.emitPaymentEvent({ basketId, status: PAID, receiptNo, message: 'Cloud odeme basarili', raw: data });
  return true;
}

function waitForCloudPayment(beko: BekoContext, basketId: string): Promise<CloudPaymentResult> {
  const { port } = beko;
  const hasResultChannel = Boolean(port?.onBekoPaymentResult);
  beko.log('INFO', '[waitForCloudPayment] Bekleme basladi', { basketId, hasResultChannel });
  if (!hasResultChannel) {
    beko.log('WARN', 'Beko SignalR timeout, fallback polling deneniyor...');
    return pollCloudPaymentOnce(beko, basketId);
  }
  // No timer runs here. The promise settles only when the port calls the handler, so the port has
  // to apply RESULT_TIMEOUT itself. Later calls cannot change a settled result.
  return new Promise((resolve) =>
    port?.onBekoPaymentResult?.(
      basketId,
      ({ status, data }) => {
        if (status === PAID) beko.log('INFO', `Cloud odeme SignalR ile basarili: ${basketId}`);
        else beko.log('WARN', `Cloud odeme SignalR ile basarisiz: ${basketId}`);
        resolve({ success: status === PAID, data });
      },
      RESULT_TIMEOUT,
    ),
  );
}

async function pollCloudPaymentOnce(beko: BekoContext, basketId: string): Promise<CloudPaymentResult> {
  const terminalId = beko.settings?.terminalId;
  beko.log('INFO', '[pollCloudPaymentOnce] Polling basladi', { basketId, terminalId });
  try {
    // Without a terminal ID no request is made, and the payment counts as failed.
    const sale = terminalId ? await bekoCloud.getSale(terminalId, basketId) : undefined;
    if (sale?.status === PAID) return { success: true, data: sale };
    if (sale?.status === NOT_PAID || sale?.status === SALE_FAILED) return { success: false, data: sale };
  } catch (error) {
    beko.log('WARN', 'Cloud odeme polling hatasi', error);
  }
  // Reached after an error, without a sale, or with a status that is neither paid nor failed.
  // Since there is just one lookup, an undecided sale also counts as not paid.
  return { success: false };
}
