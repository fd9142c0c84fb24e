/** @jest-environment node */
import { setUpCloud } from '@dev/testing/setUpCloud';
import { logService } from '@/core/log/logService';
import { nativeStorageAdapter } from '@/core/native/nativeStorageAdapter';
import { initializeStorage } from '@/core/ports/storageAdapter';
import { fetchMigrosCancelReasonsForOrder, handleMigrosYemekOrder } from './migrosOrders';
import { getMigrosYemekSettings } from './migrosSettings';

const cloud = setUpCloud();
/**
 * Numbers the worlds, so each placed order gets its own (migros1.test, migros2.test) and its
 * recorded calls can be asked for separately.
 */
let companies = 0;
beforeAll(() => {
  initializeStorage(nativeStorageAdapter);
});

/**
 * Places one order in a new world and returns operations bound to it. They reuse the ticket as
 * first read and replace only its status, so a test chooses the status itself and the ticket is
 * not read again between steps.
 */
async function placeOrder() {
  const place = { world: `migros${++companies}.test`, platform: 'migros' };
  const branch = await cloud.openBranch(place.world);
  const { ticketId } = await cloud.control('place-order', place);
  const ticket = (await branch.tickets()).find(({ id }) => id === ticketId);
  // Gives the order a known customer, which `handleMigrosYemekOrder` parses and sends as `userId`
  // 55.
  const order = { ...ticket, entitySyncInfo: '{"CustomerInfo":{"Id":55}}' };
  const settings = await getMigrosYemekSettings();
  return {
    reasons: () => fetchMigrosCancelReasonsForOrder(settings, order),
    step: (status: string) => handleMigrosYemekOrder({ ...order, status }, false, settings),
    reject: (status: string, cancelReasonId?: number) =>
      handleMigrosYemekOrder({ ...order, status }, true, settings, { cancelReasonId }),
    fault: (fault: object) => cloud.control('platform-fault', { ...place, ...fault }),
    // Turns each recorded call into its path and the plain text of its body, in one string. A call
    // without a body, such as the one for the cancel reasons, ends in 'undefined'.
    received: async (): Promise<string[]> =>
      (await cloud.control('platform-calls', place)).map(
        ({ path, body }: { path: string; body?: { plainText?: string } }) => `${path} ${body?.plainText}`,
      ),
  };
}

/**
 * Bodies are compared as text, so the order of the members in the request objects matters here.
 */
const SUMMARY = '/Order/GetSummarizedOrder {"orderId":7001,"userId":55}';
const update = (members: string) => `/Order/v2/UpdateOrderStatus {"orderId":7001,"storeId":2301,${members}}`;

// Four steps make seven calls: 'Delivered' has no counterpart among the reported statuses, so its
// step ends after reading the summary.
test('each status step reads the summary and then reports the step', async () => {
  const { step, received } = await placeOrder();
  for (const status of ['New', 'Prepared', 'OnDelivery', 'Delivered']) await step(status);
  expect(await received()).toEqual([
    SUMMARY,
    update('"orderStatus":"Approved"'),
    SUMMARY,
    update('"orderStatus":"Prepared"'),
    SUMMARY,
    update('"orderStatus":"Delivery"'),
    SUMMARY,
  ]);
});

// A new order is rejected through the status call, one already accepted through the cancel call,
// which also carries the customer's id.
test.each([
  ['New', update('"orderStatus":"Rejected","cancelReasonId":11')],
  ['Prepared', '/Order/v2/CancelOrder {"orderId":7001,"userId":55,"notifyUser":true,"cancelReasonId":11}'],
])('a %s order is cancelled once, and takes no step afterwards', async (status, request) => {
  const { reasons, reject, step, received } = await placeOrder();
  const [reason] = await reasons();
  await reject(status, reason!.reasonId);
  await reject(status, reason!.reasonId);
  await expect(step(status)).rejects.toThrow('Migros Yemek tarafında bu sipariş iptal edilmiş');
  // The slice drops the call for the reasons. The first rejection reads the summary and sends its
  // request; the second finds the order cancelled and stops after the summary, and so does the
  // step, which throws.
  expect((await received()).slice(1)).toEqual([SUMMARY, request, SUMMARY, SUMMARY]);
});

test('refusals reach the caller, and no key reaches the log', async () => {
  await logService.setEnabled(true);
  const { step, reject, fault, received } = await placeOrder();
  await fault({ on: 'UpdateOrderStatus', reply: { success: false, errorMessage: 'Restoran kapalı' } });
  await expect(step('New')).rejects.toThrow('Restoran kapalı');
  // Without an `errorMessage` the reader finds no reason, so the endpoint's fallback text is
  // thrown.
  await fault({ on: 'UpdateOrderStatus', reply: { success: false } });
  await expect(step('New')).rejects.toThrow('Migros Yemek sipariş durumu bildirilemedi');
  // NaN is sent as 0, and the refusal comes back as the answer to that call. The fault set above
  // does not interfere, because a 'Prepared' order goes through the cancel call.
  await expect(reject('Prepared', Number.NaN)).rejects.toThrow('İptal sebebi geçersiz');
  expect((await received()).at(-1)).toContain('"cancelReasonId":0}');

  await fault({ on: 'GetSummarizedOrder', refuse: 'Bakım', status: 503 });
  await expect(step('New')).rejects.toThrow('HTTP 503');
  // The failed summary ends the step, so no status update follows it.
  expect((await received()).at(-1)).toContain('GetSummarizedOrder');

  const logged = JSON.stringify(await logService.getAll());
  await logService.setEnabled(false);
  await logService.flush();
  // Shows that the calls were logged at all; on an empty log the check for keys below would pass
  // without proving anything.
  expect(logged).toContain('MigrosYemek');
  expect(logged).not.toMatch(/migros-(key|secret)/);
});
