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
import type { SaleOutcome } from './PendingPayment';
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
    return hasPort ? judge(reporter, await attempt(request, 1)) : await sendOverNetwork(channel, request);
  } catch (error) {
    log('Pavo', 'error', 'sendPavo baglanti hatasi', error);
    reporter.error(ErrorCode.TransportFailed, 'Bağlantı hatası');
    return { status: 'unknown' };
  }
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
  if (!('recovered' in first)) return judge(reporter, first);
  reportRecovered(reporter);
  return { status: 'taken', data: first.recovered };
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

function judge(reporter: PavoReporter, { result, isRepeat }: SaleResponse): SaleOutcome {
  if (!result) {
    const text = 'Pavo cihazına bağlanılamadı. Timeout hatası oluştu.';
    reportNoContact(reporter, text, 'Timeout - İstek zaman aşımına uğradı');
    return { status: 'unknown' };
  }
  advanceCounter();
  const response = result.data;
  if (!result.success || !response || response.HasError) {
    reporter.error(response?.ErrorCode || ErrorCode.NoConnection, response?.Message || 'Bilinmeyen hata');
    // An interrupted intent may return a copy of the request, which is no response of the terminal.
    const isRefusal = response?.HasError || response?.ErrorCode;
    // The refusal of a repeat says nothing about the first attempt. A browser also resends on its own.
    const wasSentBefore = isRepeat || Number(response?.ErrorCode) === ErrorCode.DuplicateOrderNo;
    return { status: isRefusal && !wasSentBefore ? 'notTaken' : 'unknown' };
  }
  const data = toPaymentData(response);
  if (completedPayments(data).length) return { status: 'taken', data };
  reporter.error(
    response.ErrorCode || data.ErrorCode || ErrorCode.Busy,
    response.Message || data.Message || 'Ödeme Terkedildi',
  );
  return { status: 'notTaken' };
}

function reportNoContact(reporter: PavoReporter, text: string, reason: string): void {
  reporter.emit('pavoHideLoading');
  reporter.emit('pavoError', { code: ErrorCode.TransportFailed, message: text + CHECK_DEVICE });
  reporter.error(ErrorCode.TransportFailed, reason);
}
