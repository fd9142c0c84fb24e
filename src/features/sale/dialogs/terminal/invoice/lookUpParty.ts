/*
 * Looks up the number of the invoice form through the terminal and fills the form from the answer.
 * After the local checks it pings, queries and applies, and each step starts only if the one
 * before gave a result. The sale modal store holds the form and the busy flag; the Pavo store
 * holds the connection status and the transaction counter. Pings that finally fail and the outcome
 * of a query are recorded in that status.
 */
import { getAlertService } from '@/core/ports/alertService';
import type { PavoResponse } from '@/core/ports/pavoPlatform';
import { errorText } from '@/core/utils/errors';
import { isRecord } from '@/core/utils/json';
import { sleep } from '@/core/utils/timing';
import {
  calculateAvgResponseTime,
  getAutoMessage,
} from '@/features/payment/terminal/model/connectionQuality';
import { pavoService } from '@/features/payment/terminal/pavoService';
import { usePavoStore } from '@/features/payment/terminal/pavoStore';
import type { PingStatus } from '@/features/payment/terminal/pavoTypes';
import { SLOW_RESPONSE } from '@/features/payment/terminal/transport/networkPing';
import { useSaleModalStore } from '@/features/ticket/dialogs/saleModalStore';
import { useUiStore } from '@/ui/store/uiStore';
import { getPartyKind, type InvoiceForm } from './invoiceForm';

const PING_ATTEMPTS = 4;
const PING_PAUSE = 1000;
const NO_ERROR_CODES: unknown[] = ['000', '0'];
/**
 * Maps members of the answer to form fields. The dialog has no field for country, so that value
 * goes into the customer party without being shown.
 */
const FIELD_BY_MEMBER: Record<string, keyof InvoiceForm> = {
  unvan: 'companyName',
  ad: 'firstName',
  soyad: 'lastName',
  vergiDairesiAdi: 'taxOffice',
  ulke: 'country',
};

const toast = (text: string, level: 'warning' | 'error') => getAlertService().toast(text, level);
const invoice = () => useSaleModalStore.getState().smfInvoiceModeForm;

/** Asks the terminal for the names and the tax office of the form's number. Never throws. */
export async function lookUpParty(ticketId?: string): Promise<void> {
  const number = invoice().form.vknTckn.trim();
  // The flag is set further down with no await in between, so a second tap cannot slip past this
  // check.
  if (!number || invoice().queryLoading) return;
  if (!getPartyKind(number))
    return toast('Geçersiz VKN/TCKN uzunluğu. VKN 10, TCKN 11 hane olmalı.', 'warning');
  if (!usePavoStore.getState().pavoInfo?.IpAddress) {
    return toast(
      'Pavo cihazı yapılandırılmamış. Ayarlar > Entegrasyonlar bölümünden Pavo ayarlarını yapınız.',
      'warning',
    );
  }
  setQuerying(true);
  try {
    // An unreachable terminal gives false and a failed query gives null. Both have already been
    // reported by then, so neither is applied.
    const response = (await isReachable()) && (await query(number));
    if (response) await applyResponse(response, number, ticketId);
  } catch (error) {
    reportUnreachable(`Pavo cihazına ulaşılamadı! ${errorText(error, 'Bilinmeyen hata')}`);
  } finally {
    setQuerying(false);
  }
}

function setQuerying(isQuerying: boolean): void {
  useSaleModalStore.getState().smfSetInvoiceModeQueryLoading(isQuerying);
  useUiStore.getState().uiSetLoading(isQuerying);
}

async function isReachable(): Promise<boolean> {
  for (let attempt = 1; ; attempt++) {
    const ping = await pavoService.networkPing();
    // Only an explicit false denies reachability; a successful ping that leaves isReachable out is
    // accepted.
    if (ping.success && ping.isReachable !== false) return true;
    // The last failure returns without a pause, so four attempts wait three times, 3 × PING_PAUSE
    // in total.
    if (attempt === PING_ATTEMPTS) {
      reportUnreachable(`Pavo cihazına ulaşılamıyor. ${ping.message ?? ''}`.trim(), ping.responseTime);
      return false;
    }
    await sleep(PING_PAUSE);
  }
}

async function query(number: string): Promise<PavoResponse | null | undefined> {
  const startedAt = Date.now();
  const result = await pavoService.getTurmobInfo(number);
  const duration = Date.now() - startedAt;

  // Read before recordPing raises pingCount, so the old average goes together with the old count.
  const { avgResponseTime, pingCount } = usePavoStore.getState().pavoPingStatus;
  const quality = getAutoMessage(true, duration);
  const isSlow = duration >= SLOW_RESPONSE;
  const average = calculateAvgResponseTime(avgResponseTime, pingCount, duration);
  const isFailed = result?.success === false;
  // A failed query is recorded twice: here with its duration, then by reportUnreachable, which
  // sets isReachable to false. lostCount must not be reset in that case, or the count of failures
  // in a row would never get beyond 1.
  recordPing({
    ...quality,
    isReachable: true,
    responseTime: duration,
    avgResponseTime: average,
    showModal: isSlow,
    ...(!isFailed && { lostCount: 0 }),
  });
  if (isSlow) toast(quality.message, 'warning');

  // An answer marked as successful is unwrapped to its data; one without that mark is passed on as
  // it is.
  if (!isFailed) return result?.success ? result.data : result;
  reportUnreachable('Pavo cihazına ulaşılamadı! Turmob bilgisi alınamadı.', duration);
  return null;
}

async function applyResponse(
  { HasError, ErrorCode, Message, Data }: PavoResponse,
  number: string,
  ticketId?: string,
): Promise<void> {
  // Both error checks return before the form and the counter are touched.
  if (HasError) return toast(Message || 'Turmob sorgusu başarısız.', 'error');
  // A missing or empty code passes at once, and '000' and '0' pass through the list. A numeric 12
  // does neither and shows the message.
  if (ErrorCode && !NO_ERROR_CODES.includes(ErrorCode))
    return toast(Message || 'Turmob sorgusu hata döndü.', 'error');

  // By now the form may hold another number, or belong to another ticket.
  if (isRecord(Data) && isRecord(Data.TurmobInfo) && invoice().form.vknTckn.trim() === number) {
    for (const [member, field] of Object.entries(FIELD_BY_MEMBER)) {
      const value = Data.TurmobInfo[member];
      // An empty member is skipped, so what the user typed there stays.
      if (value) useSaleModalStore.getState().smfUpdateInvoiceModeFormFields({ [field]: String(value) });
    }
  }
  // This snapshot is older than the increment on the next line, which is why 1 is added below.
  // With a counter of 1, the store moves to 2 and the sync number is '2'. The counter goes up even
  // if the form was not filled.
  const pavo = usePavoStore.getState();
  pavo.pavoIncrementPairingCount();
  if (!ticketId) return;
  const syncInfo = { ticketId, number: String(pavo.pavoDevicePairingCount + 1) };
  pavo.setPavoSyncInfoValue(syncInfo);
  await pavo.pavoSyncInfoRequest(syncInfo);
}

/**
 * The response time stays 0 when none was measured, as after a thrown error.
 */
function reportUnreachable(message: string, responseTime = 0): void {
  const lostCount = usePavoStore.getState().pavoPingStatus.lostCount + 1;
  recordPing({
    isReachable: false,
    responseTime,
    lostCount,
    avgResponseTime: 0,
    message,
    messageType: 'error',
    showModal: true,
  });
  toast(message, 'error');
}

/**
 * The caller's status is spread last and so wins over the defaults. Every call raises pingCount by
 * one.
 */
function recordPing(status: Partial<PingStatus>): void {
  const { pavoInfo, pavoPingStatus, updatePavoPingStatusValue } = usePavoStore.getState();
  updatePavoPingStatusValue({
    ipAddress: pavoInfo?.IpAddress,
    lastPingTime: new Date().toISOString(),
    pingCount: pavoPingStatus.pingCount + 1,
    ...status,
  });
}
