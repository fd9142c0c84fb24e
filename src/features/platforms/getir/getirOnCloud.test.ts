/** @jest-environment node */
import { setUpCloud } from '@dev/testing/setUpCloud';
import { logService } from '@/core/log/logService';
import { nativeStorageAdapter } from '@/core/native/nativeStorageAdapter';
import { initializeStorage } from '@/core/ports/storageAdapter';
import { getirService } from './getirService';

const cloud = setUpCloud();
beforeAll(() => {
  initializeStorage(nativeStorageAdapter);
});

test('an order is delivered despite an expired token and a silent platform, and no secret is logged', async () => {
  await cloud.openBranch('steps.test');
  const getir = { world: 'steps.test', platform: 'getir' };
  const { order } = await cloud.control('place-order', getir);
  await logService.setEnabled(true);
  const settings = await getirService.getGetirSettings();
  const step = (orderStatus: string) =>
    getirService.handleGetirOrder(
      { integrationOrderId: JSON.stringify(order), orderStatus },
      false,
      settings,
    );

  expect(await step('New')).toBeUndefined();
  expect(await getirService.getGetirOrders(settings)).toMatchObject({ data: [{ id: order.id }] });

  // The login fails, so the expired token goes out and is refused. The next login replaces it.
  await cloud.control('expire-platform-tokens', getir);
  await cloud.control('platform-fault', { ...getir, on: '/auth/login', silentFor: 10 });
  expect([await step('Prepared'), await step('Prepared')]).toEqual([false, undefined]);

  await cloud.control('platform-fault', { ...getir, on: '/deliver', silentFor: 10 });
  expect([await step('OnDelivery'), await step('OnDelivery')]).toEqual([false, undefined]);
  expect(await getirService.getGetirOrders(settings)).toEqual({ data: [] });
  // Unlike a status change, this request has the restaurant's key in its body.
  expect(await getirService.getRestaurantInfo('getir-restaurant-key', settings)).not.toBeNull();

  const logged = JSON.stringify(await logService.getAll());
  await logService.setEnabled(false);
  await logService.flush();
  expect(logged).toContain('/deliver');
  expect(logged).not.toMatch(/getir-(app-key|restaurant-key|token)/);
});

test('each restaurant is read and closed with its own key, and one with a wrong key is left out', async () => {
  await cloud.openBranch('restaurants.test');
  const keys = ['getir-restaurant-key', '', 'wrong-key', 'getir-second-key'];
  const settings = await cloud.control('connect-platform', {
    world: 'restaurants.test',
    platform: 'getir',
    settings: { getirYemekRestaurants: keys.map((restaurantApiKey) => ({ restaurantApiKey })) },
  });

  expect(await getirService.changeRestaurantStatus('close', settings, null, 'getir-second-key')).toBe(true);
  expect(await getirService.changeRestaurantStatus('close', settings, null, 'wrong-key')).toBe(false);
  await getirService.getRestaurants(settings);
  expect(await getirService.getRestaurants(settings, null, 'getir-second-key')).toHaveLength(1);
  expect(getirService.getRestaurantList()).toMatchObject([
    { name: 'Lokanta Kadıköy', status: 100, closedSource: 0, restaurantApiKey: 'getir-restaurant-key' },
    { name: 'Lokanta Moda', status: 200, closedSource: 0, restaurantApiKey: 'getir-second-key' },
  ]);
  expect((await getirService.getRestaurantProducts(settings))?.allProducts.at(-1)).toEqual({
    id: 'ayran',
    name: 'Ayran',
    description: null,
    price: 45.5,
    originalPrice: null,
    status: 100,
  });
});
