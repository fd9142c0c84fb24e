import { fakeRelay } from '@dev/testing/platforms/fakeRelay';
import { trendyolOrder, trendyolSettings } from '@dev/testing/platforms/trendyol';
import { resetTrendyolCircuit } from './circuitBreaker';
import {
  changeTrendyolOrderStatus,
  getTrendyolOrders,
  getTrendyolRestaurantProducts,
  getTrendyolRestaurants,
  updateTrendyolRestaurantProductSaleStatus,
  updateTrendyolRestaurantStatus,
} from './trendyolApi';

const settings = trendyolSettings();
let relay: ReturnType<typeof fakeRelay>;
let now: number;

beforeEach(() => {
  relay = fakeRelay();
  resetTrendyolCircuit();
  now = 1_800_000_000_000;
  jest.spyOn(Date, 'now').mockImplementation(() => now);
});

const readProducts = () => getTrendyolRestaurantProducts(settings, 5);

/** Advances the clock until a call goes out again, which that call's outcome then affects. */
async function secondsUntilNextCall() {
  const [start, sent] = [now, relay.requests.length];
  for (await readProducts(); relay.requests.length === sent; await readProducts()) now += 10_000;
  return (now - start) / 1000;
}

test.each([
  [500, [0, 0, 0, 30, 60, 90, 120, 150, 180, 180]],
  [401, [0, 0, 0, 60, 60, 90]],
])('failures with status %i pause the calls for %j seconds', async (status, pauses) => {
  relay.refuse('/products', 'Hata', status);
  for (const pause of pauses) expect(await secondsUntilNextCall()).toBe(pause);
});

test('a success resets the count; an empty reply and an error count as failures', async () => {
  for (const reply of [null, null, {}, '', null]) {
    relay.reply('/products', reply);
    expect(await secondsUntilNextCall()).toBe(0);
  }
  relay.on('/products', () => Promise.reject(new Error('Ağ yok')));
  expect(await readProducts()).toBeNull();

  relay.requests.length = 0;
  expect(await getTrendyolOrders(settings, 'a@b.test')).toMatchObject({ size: 0, content: [] });
  expect(await getTrendyolRestaurants(settings)).toBeNull();
  expect(relay.requests).toEqual([]);
});

test('the lists join all complete suppliers in order, whether or not a reply is wrapped', async () => {
  const incomplete = { supplierId: '9', apiKey: 'k', apiSecret: '' };
  const three = trendyolSettings({
    trendyolYemekRestaurants: [incomplete, ...settings.trendyolYemekRestaurants],
  });
  relay.reply('/107385/', { restaurants: [{ id: 1, supplierId: 0 }], content: [{ id: 'a' }] });
  relay.reply('/12%2F34/', { data: { restaurants: [{ id: 2 }], content: [{ id: 'b' }] } });

  expect((await getTrendyolRestaurants(three))?.restaurants).toEqual([
    { id: 1, supplierId: '107385' },
    { id: 2, supplierId: '12/34' },
  ]);
  expect(relay.requests[0]?.acceptHeaders).toEqual([
    { headerKey: 'Content-Type', headerValue: 'application/json' },
  ]);
  expect(await getTrendyolOrders(three, 'a@b.test')).toMatchObject({
    size: 2,
    content: [{ id: 'a' }, { id: 'b' }],
  });
  expect(relay.requests).toHaveLength(4);
});

test("a store is switched with its own supplier's credentials", async () => {
  await updateTrendyolRestaurantStatus(settings, '../7', { status: 'CLOSED' }, 'branch-2', '12/34');
  expect(relay.requests).toEqual([
    {
      url: 'https://ty.test/integrator/store/meal/suppliers/12%2F34/stores/..%2F7/status',
      methodType: 3,
      data: '{"status":"CLOSED"}',
      headers: [
        { headerKey: 'Authorization', headerValue: `Basic ${btoa('k2:s2')}` },
        { headerKey: 'User-Agent', headerValue: '12/34 - ZuvORI' },
      ],
      acceptHeaders: [],
    },
  ]);
  expect(relay.cloudCalls[0]?.options).toEqual({
    showLoading: false,
    headers: { 'x-branch-key': 'branch-2' },
  });
});

test('no status is sent for an order of an unknown supplier', async () => {
  const ticket = { integrationOrderId: JSON.stringify(trendyolOrder({ supplierId: 5 })) };
  expect(await changeTrendyolOrderStatus(settings, ticket, 'picked', '')).toBeNull();
  expect(relay.requests).toEqual([]);
});

test('a sale status bypasses the open circuit and throws on failure', async () => {
  relay.refuse('/products');
  for (let failure = 0; failure < 3; failure += 1) await readProducts();
  const account = { baseAddress: 'https://ty.test', supplierId: 1, apiKey: 'k', apiSecret: 's' };
  const params = { ...account, storeId: '5', productId: 'a/b', status: 'PASSIVE' };

  await expect(updateTrendyolRestaurantProductSaleStatus({ ...params, apiKey: '' }, 'b')).rejects.toThrow(
    'Trendyol API bilgileri eksik',
  );
  relay.refuse('/products', 'Ürün yok');
  await expect(updateTrendyolRestaurantProductSaleStatus(params, 'b')).rejects.toThrow('Ürün yok');
  expect(relay.lines().slice(3)).toEqual([
    'PUT https://ty.test/integrator/product/meal/suppliers/1/stores/5/products/a%2Fb/status',
  ]);
});
