import { answer } from '@dev/testing/answers';
import { fakeRelay } from '@dev/testing/platforms/fakeRelay';
import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import { runLogoutCallbacks } from '@/core/session/sessionEvents';
import { notifyConnectorOfNewOrders } from '../newOrderNotices';
import { updateGetirProductSaleStatusViaProxy } from './getirRestaurantService';
import { getirService } from './getirService';
import type { GetirRestaurantEntry } from './getirSettings';
import type { GetirOrder } from './getirTypes';

const settings = {
  baseAddress: 'https://getir.test',
  apiKey: 'app',
  getirYemekRestaurants: [
    { id: 'r1', restaurantApiKey: 'first' },
    { id: 'r2', restaurantApiKey: 'second' },
  ] as GetirRestaurantEntry[],
};

const ticket = (orderStatus: string, order: object = { id: 'a/1' }) => ({
  integrationOrderId: JSON.stringify(order),
  orderStatus,
});

let relay: ReturnType<typeof fakeRelay>;
beforeEach(() => {
  jest.spyOn(console, 'warn').mockImplementation();
  relay = fakeRelay();
  relay.on('/auth/login', ({ data }) =>
    answer({ data: { token: `${JSON.parse(data).restaurantSecretKey}-token` } }),
  );
  getirService.clearAuthResponse();
  getirService.resetServiceState();
});

describe('status steps', () => {
  test.each([
    ['New', false, 'verify'],
    ['New', true, 'cancel'],
    ['Prepared', false, 'prepare'],
    ['Prepared', true, 'prepare'],
    ['OnDelivery', false, 'deliver'],
  ])('%s with reject %s sends %s and reports a refusal', async (status, reject, action) => {
    // A success may have no data.
    relay.reply('/food-orders/', null);
    expect(await getirService.handleGetirOrder(ticket(status), reject, settings)).toBeUndefined();
    expect(relay.requests).toEqual([
      {
        url: 'https://getir.test/auth/login',
        methodType: 2,
        headers: [],
        acceptHeaders: [],
        data: '{"appSecretKey":"app","restaurantSecretKey":"first"}',
      },
      {
        url: `https://getir.test/food-orders/a%2F1/${action}`,
        methodType: 2,
        headers: [{ headerKey: 'token', headerValue: 'first-token' }],
        acceptHeaders: [],
        data: '',
      },
    ]);
    relay.refuse('/food-orders/');
    expect(await getirService.handleGetirOrder(ticket(status), reject, settings)).toBe(false);
  });

  test.each([
    ['r2', 'second-token'],
    ['unknown', 'first-token'],
  ])('an order of restaurant %s goes out with %s', async (id, token) => {
    await getirService.handleGetirOrder(ticket('New', { id: 'a', restaurant: { id } }), false, settings);
    expect(relay.requests[1]?.headers[0]?.headerValue).toBe(token);
  });

  test('nothing is sent for a delivered ticket, without settings or without an order', async () => {
    expect(await getirService.handleGetirOrder(ticket('Delivered'), false, settings)).toBeUndefined();
    expect(await getirService.handleGetirOrder(ticket('New'), false, null, settings)).toBeUndefined();
    for (const integrationOrderId of ['', 'null', '{}']) {
      const step = getirService.handleGetirOrder({ integrationOrderId, orderStatus: 'New' }, false, settings);
      await expect(step).rejects.toThrow();
    }
    expect(relay.requests).toEqual([]);
  });

  test('a request that throws counts as failed', async () => {
    relay.on('/food-orders/', () => Promise.reject(new Error('offline')));
    expect(await getirService.handleGetirOrder(ticket('New'), false, settings)).toBe(false);
  });
});

describe('login', () => {
  test('overlapping logins share a request, and the token is cached until the sign-out', async () => {
    const [one, other] = await Promise.all([
      getirService.login(settings),
      getirService.login(null, settings),
    ]);
    expect([one, other]).toEqual(Array(2).fill({ token: 'first-token', restaurantId: '' }));
    expect(await getirService.ensureAuthenticated(settings)).toBe(true);
    expect(relay.requests).toHaveLength(1);
    runLogoutCallbacks();
    expect(getirService.getAuthToken()).toBeNull();
  });

  test('a token that arrives in another session is not cached', async () => {
    const login = getirService.login(settings);
    useAuthCoreStore.setState({ authBranchId: 'next' });
    await login;
    expect(getirService.getAuthToken()).toBeNull();
  });

  test('after two failed logins a status change goes out with an empty token, a restaurant read not at all', async () => {
    relay.reply('/auth/login', { token: '' });
    await getirService.changeOrderStatus('a', 'verify', settings);
    expect(relay.requests.map(({ headers }) => headers[0]?.headerValue)).toEqual([undefined, undefined, '']);
    expect(await getirService.getRestaurantInfo('first', settings)).toBeNull();
    expect(relay.lines().join()).not.toContain('/restaurants');
  });
});

test('a sale status uses the given token and branch, and throws when it is refused', async () => {
  relay.refuse('PUT https://getir.test/products/p1/status', '');
  const request = { baseAddress: 'https://getir.test', token: 'given', productId: 'p1', status: 200 };
  await expect(updateGetirProductSaleStatusViaProxy(request, 'b2')).rejects.toThrow(
    'Entegrasyon proxy istegi basarisiz',
  );
  expect(relay.requests).toMatchObject([{ data: '{"status":200}', headers: [{ headerValue: 'given' }] }]);
  expect(relay.cloudCalls[0]?.options).toEqual({ showLoading: false, headers: { 'x-branch-key': 'b2' } });
});

test('the start-up runs once, and again after a failure or a reset', async () => {
  const onNavigateHome = jest.fn();
  await getirService.initializeService({}, { onNavigateHome });
  await getirService.initializeService({}, { onNavigateHome });
  expect(onNavigateHome).toHaveBeenCalledTimes(1);

  getirService.resetServiceState();
  const onLoadCategories = jest.fn().mockRejectedValueOnce(new Error('offline'));
  const start = () => getirService.initializeService({ departmentId: 'paket' }, { onLoadCategories });
  await expect(start()).rejects.toThrow('offline');
  expect(getirService.isServiceInitialized()).toBe(false);
  await Promise.all([start(), start()]);
  expect(onLoadCategories.mock.calls).toEqual([['paket'], ['paket']]);
  expect(getirService.isServiceInitialized()).toBe(true);
});

test('only a new order is handed to the intake', async () => {
  const onAutoCreateOrder = jest.fn();
  for (const status of [400, 500]) {
    await getirService.processGetirOrder({ status } as GetirOrder, 'context', { onAutoCreateOrder });
  }
  expect(onAutoCreateOrder.mock.calls).toEqual([[{ status: 400 }, 'context']]);
});

test("the hub's notice of new orders reaches the listener", () => {
  const listener = jest.fn();
  getirService.setOnNewOrderCreated(listener);
  notifyConnectorOfNewOrders('GetirYemek');
  expect(listener).toHaveBeenCalledTimes(1);
});
