/*
 * Finds out what became of a sale whose connection was lost. `recoverSale` queries the terminal
 * again and again, asking through `showRetryConfirmModal` after every query that brings no result.
 * It ends with payment data, with null, or when `isOver` reports that the sale was settled
 * elsewhere. `reportRecovered` announces the success separately, once the caller has accepted the
 * data.
 */
import { isRecord } from '@/core/utils/json';
import { sleep } from '@/core/utils/timing';
import { ErrorCode } from '../errors/pavoErrorCodes';
import { type PavoPaymentData, PaymentStatus, paymentsWithStatus } from '../model/paymentData';
import { advanceCounter } from '../service/deviceRequests';
import type { PavoReporter } from '../service/PavoReporter';
import { type PavoSaleResultError, querySaleResult } from './querySaleResult';

const RETRY_PAUSE = 2000;

/** Queries a sale until the terminal responds or the user gives up. Returns the data of a completed payment. */
export async function recoverSale(
  reporter: PavoReporter,
  orderNo: string,
  { isOver, onGiveUp }: { isOver?: () => boolean; onGiveUp: () => void },
): Promise<PavoPaymentData | null> {
  for (let failures = 1; !isOver?.(); failures++) {
    advanceCounter();
    const result = await querySaleResult(orderNo);
    // The sale can end during the query. Its late result is dropped here, so neither an error nor
    // a question appears after the sale's own outcome.
    if (isOver?.()) break;
    if (result.error) {
      reporter.error(result.error.errorCode, result.error.customMessage);
    } else if (isRecord(result.response.Data)) {
      const data = result.response.Data;
      // Null stops the queries without `onGiveUp`: the terminal has answered, but shows no
      // completed payment.
      return paymentsWithStatus(data, PaymentStatus.Completed).length ? data : null;
    }
    const { title, message } = toRetryQuestion(failures, result.error);
    if (await showRetryConfirmModal(reporter, title, message)) continue;
    if (isOver?.()) break;
    onGiveUp();
    reporter.emit('pavoHideLoading');
    break;
  }
  return null;
}

/** Without a screen to ask, the answer is yes after a pause. */
export async function showRetryConfirmModal(
  reporter: PavoReporter,
  title: string,
  message: string,
): Promise<boolean> {
  const { onRetryConfirm } = reporter.callbacks;
  // There is no timeout: the promise stays pending until the callback passes its answer to
  // `resolve`.
  if (onRetryConfirm) return new Promise((resolve) => onRetryConfirm(title, message, resolve));
  await sleep(RETRY_PAUSE);
  return true;
}

export const reportRecovered = (reporter: PavoReporter): void =>
  reporter.emit('pavoPaymentSuccess', { title: 'Ödeme Başarılı', message: 'Ödeme başarıyla alındı.' });

function toRetryQuestion(failures: number, error?: PavoSaleResultError) {
  const count = `Deneme sayısı: ${failures}`;
  // Codes can be strings, hence the conversion. Without an error the value is NaN, which equals no
  // code.
  if (Number(error?.errorCode) === ErrorCode.InProgress) {
    return {
      title: 'İşlem Devam Ediyor',
      message: `Ödeme işleminiz devam ediyor. Ödemeyi aldıktan sonra tekrar deneyiniz.\n\n${count}`,
    };
  }
  return {
    title: 'Sorgulama Başarısız',
    message: error ? `${error.customMessage}\n\n${count}` : `Ödeme durumu sorgulanamadı. (${count})`,
  };
}
