import { log } from '@/core/log/logService';
import { getAlertService } from '@/core/ports/alertService';

export const PAYMENT_NOT_SAVED = 'Ödeme kaydedilemedi. Lütfen tekrar deneyin.';
export const TICKET_NOT_READ = 'Adisyon bilgisi yüklenemedi. Lütfen tekrar deneyin.';
export const REFUND_ON_BILL =
  'İade edilen kart ödemesi adisyondan henüz silinemedi. Lütfen biraz sonra tekrar deneyin.';
export const STILL_BOOKING = 'Önceki ödeme henüz sonuçlanmadı. Lütfen bekleyin.';
export const PAID_ELSEWHERE = 'Bu adisyon zaten ödenmiş. Masa listesine yönlendiriliyorsunuz.';

/** Logs a failure and shows it to the user. Returns null, so that a caller can return the call. */
export function failPayment(entry: string, message: string, data?: object): null {
  log('Payment', 'error', entry, data);
  getAlertService().error(message);
  return null;
}

/** The same for a payment that takes nothing. */
export function stopPayment(...failure: Parameters<typeof failPayment>): { status: 'stopped' } {
  failPayment(...failure);
  return { status: 'stopped' };
}
