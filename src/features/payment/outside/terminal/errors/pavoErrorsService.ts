/*
 * Translates the terminal's numeric codes into names, Turkish texts and outcome classes. Two
 * tables are kept apart because their numbers overlap, and the caller says which one applies. The
 * message methods look up the table's description and hand it with the original code to
 * `describeError`, which settles the final text; the alert and the log both use that text.
 */
import { log } from '@/core/log/logService';
import { getAlertService } from '@/core/ports/alertService';
import { describeError, type PavoErrorCode } from '@/features/payment/terminal/errors/pavoErrorCodes';

type Row = [code: number, name: string, description: string];

/**
 * Codes must be unique within a table, since a lookup takes the first match. Names may repeat: 2
 * and 4 are both `Completed`.
 */
const PAYMENT_STATUSES: Row[] = [
  [1, 'WaitingPayment', 'Ödeme bekleniyor'],
  [2, 'Completed', 'Ödeme işlemi tamamlandı'],
  [3, 'Failed', 'Ödeme işlemi tamamlanamadı'],
  [4, 'Completed', 'Ödeme işlemi tamamlandı'],
  [5, 'Cancelled', 'Ödeme iptal edildi'],
  [6, 'CancelFailed', 'İptal işlemi yapılamadı'],
  [7, 'Abandoned', 'Ödeme terk edildi'],
  [8, 'CancelAbandoned', 'Ödeme iptali terk edildi'],
  [9, 'InProgress', 'Ödeme işleminde'],
  [10, 'CompletePayment', 'Ödeme alındı'],
  [11, 'FailPayment', 'Ödeme başarısız'],
  [12, 'CompleteCancel', 'Ödeme iptali tamamlandı'],
  [13, 'FailCancel', 'Ödeme iptali başarısız'],
  [14, 'Abandon', 'Ödeme terk ediliyor'],
  [15, 'WaitingForReversal', 'Reversal işlemler için bekleniyor'],
  [16, 'CancelPending', 'Ödeme iptali bekleniyor'],
];

const GENERAL_ERRORS: Row[] = [
  [
    1468,
    'pavoNotFound',
    'Pavo cihazınızın bağlantısını kontrol ediniz. IP adresi veya ayarları yanlış olabilir.',
  ],
  [1, 'saleNotFound', 'Belirtilen ID ile satış bulunmamaktadır'],
  [2, 'saleNotBelongsToIntegration', 'İptal edilmek istenen satış harici uygulamadan yapılmamış'],
  [3, 'saleNotCancellable', 'Satış iptal edilebilir değil'],
  [4, 'cancelSaleException', 'Bilinmeyen satış iptal hatası'],
  [5, 'saleNoCannotBeEmpty', 'Satış id ya da satış numarası ya da sipariş numarası boş olamaz'],
  [20, 'deviceBusy', 'Cihaz meşgul'],
  [73, 'transactionSequenceError', 'İşlem sıra numarası hatası'],
  [130, 'ongoingSale', 'İşlem devam etmektedir'],
];

/**
 * These lists differ from the general ones in the key of the code, `StatusCode` against
 * `ErrorCode`.
 */
export const paymentErrors = PAYMENT_STATUSES.map(([StatusCode, Name, Description]) => ({
  StatusCode,
  Name,
  Description,
}));

export const generalErrors = GENERAL_ERRORS.map(([ErrorCode, Name, Description]) => ({
  ErrorCode,
  Name,
  Description,
}));

/** Texts and classes of the terminal's payment statuses and general errors. */
export class PavoErrorsService {
  readonly paymentError = paymentErrors;
  readonly generalError = generalErrors;

  getPaymentErrorDescription = (status: number) => findStatus(status)?.Description;
  getPaymentErrorName = (status: number) => findStatus(status)?.Name;
  getGeneralErrorDescription = (code: number) => findGeneralError(code)?.Description;
  getGeneralErrorName = (code: number) => findGeneralError(code)?.Name;

  /**
   * The four classes below share out the statuses 1 to 16 without overlap. An unknown status is in
   * none of them, so "not failed" does not mean "successful". A new status needs a row in the
   * table and a place in one class.
   */
  isPaymentSuccessful = (status: number) => [2, 4, 10].includes(status);
  isPaymentCancelled = (status: number) => [5, 12].includes(status);
  isPaymentInProgress = (status: number) => [1, 9, 15, 16].includes(status);
  isPaymentFailed = (status: number) => [3, 6, 7, 8, 11, 13, 14].includes(status);

  getUserFriendlyMessage(code: PavoErrorCode, isGeneral = true): string {
    // '01' becomes 1 and finds its row. Text without a leading number becomes NaN, which equals no
    // code, so no description is passed on.
    const number = typeof code === 'number' ? code : Number.parseInt(code, 10);
    // Code 1 reads "sale not found" as a general error but "waiting for payment" as a status, so a
    // wrong `isGeneral` gives a plausible but false text.
    return describeError(code, (isGeneral ? findGeneralError(number) : findStatus(number))?.Description);
  }

  showError(code: PavoErrorCode, isGeneral = true, isSilent = false): void {
    if (!isSilent) getAlertService().error(this.getUserFriendlyMessage(code, isGeneral));
  }

  logError(code: PavoErrorCode, _context?: unknown, isGeneral = true): void {
    log('Pavo', 'error', this.getUserFriendlyMessage(code, isGeneral), { code });
  }
}

/**
 * Constructing here works although the two lookups are defined below, because the methods call
 * them later. The two lists must already exist, as the fields read them at once.
 */
export const pavoErrorsService = new PavoErrorsService();

const findStatus = (status: number) => paymentErrors.find(({ StatusCode }) => StatusCode === status);
const findGeneralError = (code: number) => generalErrors.find(({ ErrorCode }) => ErrorCode === code);
