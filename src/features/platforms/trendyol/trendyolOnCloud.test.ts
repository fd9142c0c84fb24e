/** @jest-environment node */
import { setUpCloud } from '@dev/testing/setUpCloud';
import { logService } from '@/core/log/logService';
import { nativeStorageAdapter } from '@/core/native/nativeStorageAdapter';
import { initializeStorage } from '@/core/ports/storageAdapter';
import { getTrendyolOrders } from './api/trendyolApi';
import { trendyolFullService as connector } from './trendyolFullService';
import { getTrendyolSettings } from './trendyolSettings';

/**
 * Shared by the whole file; the test opens its own branch on it.
 */
const cloud = setUpCloud();
beforeAll(() => {
  initializeStorage(nativeStorageAdapter);
});

test('an order is delivered and the store closed, with no key or guest in the Trendyol log', async () => {
  const branch = await cloud.openBranch('trendyol.test');
  const trendyol = { world: 'trendyol.test', platform: 'trendyol' };
  await cloud.control('place-order', trendyol);
  const ticket = (await branch.tickets())[0]!;
  await logService.setEnabled(true);
  const settings = (await getTrendyolSettings())!;
  // Sends one status and keeps just the success flag. `holder` lets a step run on a changed copy
  // of the ticket.
  const step = async (status: string, holder = ticket) =>
    (await connector.handleOrderByZuvORIStatus(settings, holder, status)).success;

  // Makes the simulated platform refuse the `picked` action, which the step 'New' sends. The fault
  // hits once, so the first 'New' gives false and the repeated one true.
  await cloud.control('platform-fault', { ...trendyol, on: 'picked', refuse: 'Paket iptal edildi' });
  // The awaits run from left to right, so each step finds the package as the step before left it.
  expect([await step('New'), await step('New'), await step('Prepared'), await step('OnDelivery')]).toEqual([
    false,
    true,
    true,
    true,
  ]);
  // The stored order is replaced by a text that is no order, so the step must fail without copying
  // that text into the log.
  expect(await step('New', { ...ticket, integrationOrderId: 'Ayşe Yılmaz' })).toBe(false);
  const page = await getTrendyolOrders(settings, connector.restaurantEmail);
  expect(page?.content).toMatchObject([{ packageStatus: 'Delivered' }]);

  await connector.updateRestaurantStatus(settings, 153, false);
  expect(await connector.getRestaurantList(settings)).toMatchObject([{ workingStatus: 'CLOSED' }]);

  const all = JSON.stringify(await logService.getAll());
  const own = JSON.stringify(await logService.getByCategory('Trendyol'));
  await logService.setEnabled(false);
  await logService.flush();
  expect(all).not.toMatch(/trendyol-key|trendyol-secret/);
  // Basic authentication joins key and secret in Base64, a form the plain search above would miss.
  expect(all).not.toContain(btoa('trendyol-key:trendyol-secret'));
  expect(own).not.toMatch(/Ayşe|0532|Moda/);
  expect(own).toContain('"orderId":"package-7001"');
  expect(own).toContain(`"orderId":"${ticket.id}"`);
});
