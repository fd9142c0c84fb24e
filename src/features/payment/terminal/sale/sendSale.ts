import { log } from '@/core/log/logService';
import type { PavoPostRequest, PavoRequestResult } from '@/core/ports/pavoPlatform';
import { newGuid } from '@/core/utils/text';
import { sleep } from '@/core/utils/timing';
import { ErrorCode } from '../errors/pavoErrorCodes';
import { PavoMethodType } from '../model/pavoEnums';
import { createPavoPostRequest } from '../model/pavoRequests';
import { completedPayments, type PavoPaymentData, toPaymentData } from '../model/paymentData';
import type { PavoSettings } from '../pavoTypes';
import {
  advanceCounter,
  getPavoOrderNo,
  LoggedProcess,
  setLog,
  withIntegrationData,
} from '../service/deviceRequests';
import type { PavoReporter } from '../service/PavoReporter';
import { getAvailablePort } from '../transport/hosts';
import { checkDeviceConnectivity } from '../transport/networkPing';
import { PAYMENT_TIMEOUT, sendPavoRequest } from '../transport/sendPavoRequest';
import { recoverSale, reportRecovered } from './connectionRecovery';
import { querySaleResult } from './querySaleResult';
import type { SaleOutcome } from './settleCharge';
import type { Watchdog } from './Watchdog';

interface SaleChannel {
  device: PavoSettings;
  reporter: PavoReporter;
  watchdog: Watchdog;
}

interface SaleResponse {
  result: PavoRequestResult | null;
  /** An earlier attempt went unanswered and may be running or done on the terminal. */
  isRepeat: boolean;
}

interface Verdict {
  outcome: SaleOutcome;
  /** Shows why nothing is known to be taken. */
  report?: (reporter: PavoReporter) => void;
}

const NETWORK_ATTEMPTS = 3;
const RETRY_PAUSE = 2000;
const CHECK_DEVICE = '\nLütfen cihazın açık olduğundan ve ağ bağlantısının olduğundan emin olun.';

/** Sends a sale, reports any failure and returns what is known about the money. Never throws. */
export async function sendSale(channel: SaleChannel, body: object, isPartial: boolean): Promise<SaleOutcome> {
  const { device, reporter } = channel;
  const hasPort = Boolean(getAvailablePort());
  const method = device.SendETicket ? PavoMethodType.CompleteSale : PavoMethodType.RestaurantSale;
  const sent = hasPort ? body : { ...body, TransactionId: newGuid() };
  const logged = createPavoPostRequest(device.IpAddress, method, sent, null, isPartial, PAYMENT_TIMEOUT);
  try {
    await setLog(logged, LoggedProcess.Transaction);
    const request = withIntegrationData(logged);
    return hasPort ? await sendIntent(reporter, request) : await sendOverNetwork(channel, request);
  } catch (error) {
    log('Pavo', 'error', 'sendPavo baglanti hatasi', error);
    reporter.error(ErrorCode.TransportFailed, 'Bağlantı hatası');
    return { status: 'unknown' };
  }
}

/** The payment application returns nothing if the user leaves it during the payment, which it may complete. */
async function sendIntent(reporter: PavoReporter, request: PavoPostRequest): Promise<SaleOutcome> {
  const { outcome, report } = judge(await attempt(request, 1));
  if (outcome.status === 'unknown') {
    const result = await querySaleResult(getPavoOrderNo());
    const data = result.error ? {} : toPaymentData(result.response);
    // An error would have the user take the payment again.
    if (completedPayments(data).length) return { status: 'taken', data };
    // That it knows no payment yet proves nothing: the guest may still be entering the PIN.
  }
  report?.(reporter);
  return outcome;
}

async function sendOverNetwork(
  { reporter, watchdog }: SaleChannel,
  request: PavoPostRequest,
): Promise<SaleOutcome> {
  const check = await checkDeviceConnectivity();
  if (!check.success) {
    reportNoContact(
      reporter,
      `Pavo cihazına ulaşılamıyor. ${check.message}`,
      'Cihaza ulaşılamıyor - Ping başarısız',
    );
    return { status: 'notTaken' };
  }

  let hasEnded = false;
  const isOver = () => hasEnded;
  const recovered = new Promise<{ recovered: PavoPaymentData }>((resolve) =>
    watchdog.start(async () => {
      const data = await recoverSale(reporter, getPavoOrderNo(), { isOver, onGiveUp: () => watchdog.stop() });
      if (data) resolve({ recovered: data });
    }),
  );
  // After a lost connection the request may hang for minutes, so the recovery does not wait for it.
  const first = await Promise.race([recovered, attempt(request, NETWORK_ATTEMPTS, isOver)]);
  hasEnded = true;
  watchdog.stop();
  if ('recovered' in first) {
    reportRecovered(reporter);
    return { status: 'taken', data: first.recovered };
  }
  const { outcome, report } = judge(first);
  report?.(reporter);
  return outcome;
}

/** Every attempt carries the same order number, which the terminal charges only once. */
async function attempt(
  request: PavoPostRequest,
  limit: number,
  isOver?: () => boolean,
): Promise<SaleResponse> {
  let result: PavoRequestResult | null = null;
  let count = 0;
  while (count < limit && !result?.success && !result?.data && !isOver?.()) {
    count += 1;
    try {
      result = (await sendPavoRequest(request)) ?? result;
    } catch {
      if (count < limit) await sleep(count * RETRY_PAUSE);
    }
  }
  return { result, isRepeat: count > 1 };
}

function judge({ result, isRepeat }: SaleResponse): Verdict {
  if (!result) {
    const text = 'Pavo cihazına bağlanılamadı. Timeout hatası oluştu.';
    return {
      outcome: { status: 'unknown' },
      report: (reporter) => reportNoContact(reporter, text, 'Timeout - İstek zaman aşımına uğradı'),
    };
  }
  advanceCounter();
  const response = result.data;
  if (!result.success || !response || response.HasError) {
    const text = response?.Message || result.error || 'Bilinmeyen hata';
    const code = Number(response?.ErrorCode);
    // A payment application that is closed during the payment may return an error without a reason.
    const isRefusal = code > 0 && code !== ErrorCode.Unexpected;
    // The refusal of a repeat says nothing about the first attempt. A browser also resends on its own.
    const wasSentBefore = isRepeat || code === ErrorCode.DuplicateOrderNo;
    return {
      outcome: { status: isRefusal && !wasSentBefore ? 'notTaken' : 'unknown' },
      report: (reporter) => reporter.error(response?.ErrorCode || ErrorCode.NoConnection, text),
    };
  }
  const data = toPaymentData(response);
  if (completedPayments(data).length) return { outcome: { status: 'taken', data } };
  const code = response.ErrorCode || data.ErrorCode || ErrorCode.Busy;
  const text = response.Message || data.Message || 'Ödeme Terkedildi';
  return { outcome: { status: 'notTaken' }, report: (reporter) => reporter.error(code, text) };
}

function reportNoContact(reporter: PavoReporter, text: string, reason: string): void {
  reporter.emit('pavoHideLoading');
  reporter.emit('pavoError', { code: ErrorCode.TransportFailed, message: text + CHECK_DEVICE });
  reporter.error(ErrorCode.TransportFailed, reason);
}
