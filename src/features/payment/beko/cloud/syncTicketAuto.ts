/*
 * Keeps the cloud basket in step with a ticket, sending it the first time and updating it
 * afterwards. A key in beko.syncsInFlight means that a sync is running for that ticket; its value
 * is the request waiting to follow, or null. Each run gets one retry.
 */
import { log } from '@/core/log/logService';
import { sleep } from '@/core/utils/timing';
import type { BekoContext, SyncRequest } from '../BekoContext';
import { isTicketSentToBeko } from '../basket/syncRecords';
import { sendBasketOnly, updateCloudBasket } from './cloudBaskets';

const RETRY_DELAY = 1000;

/** One sync runs per ticket. Of the requests that arrive meanwhile, only the last runs afterwards. */
export async function syncTicketAuto(beko: BekoContext, request: SyncRequest): Promise<void> {
  const { id } = request.ticket;
  if (!beko.isAutoSendEnabled || !id) return;
  if (beko.syncsInFlight.has(id)) {
    // Overwrites an earlier waiting request. With quantities 1, 2 and 3 in quick succession, only
    // 1 and 3 are sent.
    beko.syncsInFlight.set(id, request);
    beko.log('INFO', `[BekoService] syncTicketAuto queued (in-flight): ${id}`);
    return;
  }
  beko.syncsInFlight.set(id, null);
  try {
    await sync(beko, request);
  } catch (error) {
    log('Beko', 'error', 'syncTicketAuto attempt error', error);
  }
  const queued = beko.syncsInFlight.get(id);
  // Must come before the rerun, which would otherwise find the key and merely queue itself.
  beko.syncsInFlight.delete(id);
  if (!queued) return;
  beko.log('INFO', `[BekoService] syncTicketAuto re-running queued: ${id}`);
  void syncTicketAuto(beko, queued);
}

async function sync(
  beko: BekoContext,
  { ticket, branchKey, onEntitySyncUpdate }: SyncRequest,
): Promise<void> {
  // Read once before the first attempt, so the retry repeats the same operation.
  const wasSent = isTicketSentToBeko(beko, ticket);
  const attempt = () => (wasSent ? updateCloudBasket : sendBasketOnly)(beko, ticket, branchKey);
  const retry = () => sleep(RETRY_DELAY).then(attempt);

  if ((await attempt()) || (await retry())) {
    beko.log('INFO', `[BekoService] syncTicketAuto basarili (${wasSent ? 'update' : 'send'}): ${ticket.id}`);
    if (!wasSent && ticket.entitySyncInfo) onEntitySyncUpdate?.(ticket.entitySyncInfo);
    return;
  }
  log('Beko', 'warn', 'syncTicketAuto basarisiz (retry sonrasi)', { ticketId: ticket.id, wasSent });
  beko.port?.showToast(
    `POS otomatik gönderim başarısız. Manuel "POS'a Gönder" butonunu deneyebilirsiniz.`,
    'warning',
  );
}
