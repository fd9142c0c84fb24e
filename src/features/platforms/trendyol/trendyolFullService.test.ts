/*
 * Runs the connector against a fake relay and checks both what is sent and what is returned:
 * status steps, the executor e-mail and its cache, the notice of new orders, and the saving and
 * finding of product matches. The connector is one shared instance whose fields outlive a test, so
 * the setup gives it a fresh relay, a reset circuit breaker and a preset e-mail before each test.
 */
import { fakeRelay } from '@dev/testing/platforms/fakeRelay';
import { trendyolOrder, trendyolSettings } from '@dev/testing/platforms/trendyol';
import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import { notifyConnectorOfNewOrders } from '../newOrderNotices';
import { resetTrendyolCircuit } from './api/circuitBreaker';
import { trendyolFullService as connector } from './trendyolFullService';

const PACKAGES = 'PUT https://ty.test/integrator/order/meal/suppliers/107385/packages';
/**
 * Compared as text, so the order of the members counts as well as their values.
 */
const STEP_BODY = '{"packageId":77,"preparationTime":30}';
const settings = trendyolSettings();
const ticket = { integrationOrderId: JSON.stringify(trendyolOrder()) };
let relay: ReturnType<typeof fakeRelay>;

beforeEach(() => {
  relay = fakeRelay();
  resetTrendyolCircuit();
  // With the e-mail preset no store lookup is sent, which leaves the status step as the only
  // request. Tests of the lookup empty this field first.
  connector.restaurantEmail = 'magaza@lokanta.test';
});

test.each([
  ['New', false, '/picked', STEP_BODY],
  ['New', true, '/unsupplied', '{"packageId":77,"itemIdList":["11","12","21"],"reasonId":621}'],
  ['Prepared', false, '/77/manual-shipped', STEP_BODY],
  ['Prepared', true, '/77/manual-shipped', STEP_BODY],
  ['OnDelivery', false, '/77/manual-delivered', STEP_BODY],
])(
  'the step from %s (rejected: %s) is sent to %s, and a refusal is returned',
  async (from, rejected, path, body) => {
    const step = () => connector.handleOrderByZuvORIStatus(settings, ticket, from, rejected);
    // The returned status equals the last part of the path: '/77/manual-shipped' gives
    // 'manual-shipped'.
    expect(await step()).toMatchObject({ success: true, data: { status: path.split('/').at(-1) } });
    expect(relay.lines()).toEqual([PACKAGES + path]);
    expect(relay.requests[0]).toMatchObject({
      data: body,
      headers: [
        { headerKey: 'Authorization', headerValue: `Basic ${btoa('k1:s1')}` },
        { headerKey: 'x-agentname', headerValue: '107385 - ZuvORI' },
        { headerKey: 'x-executor-user', headerValue: 'magaza@lokanta.test' },
      ],
    });

    relay.refuse(path);
    expect(await step()).toEqual({ success: false, message: 'Durum güncellenemedi' });
  },
);

// For the delivered order, success means that no step was needed. The ticket with an empty stored
// order fails before a request is made.
test.each([
  ['a delivered order', ticket, 'Delivered', true],
  ['a ticket without an order', { integrationOrderId: '' }, 'New', false],
])('nothing is sent for %s', async (_name, holder, status, success) => {
  expect(await connector.handleOrderByZuvORIStatus(settings, holder, status)).toMatchObject({ success });
  expect(relay.requests).toEqual([]);
});

test.each([
  ['ilk@lokanta.test', 'ilk@lokanta.test'],
  [' ', 'yedek@lokanta.test'],
])('with the store e-mail "%s" the executor is %s and is looked up once', async (email, executor) => {
  connector.restaurantEmail = '';
  relay.reply('/107385/stores', { restaurants: [{ email }] });
  await connector.ensureRestaurantEmail(settings);
  // Emptying the list lets the last check prove that the second call was answered from the cache,
  // also when the executor came from the settings.
  relay.requests.length = 0;
  expect(await connector.ensureRestaurantEmail(settings)).toBe(executor);
  expect(relay.requests).toEqual([]);
});

test('an e-mail that arrives after a change of branch is not kept', async () => {
  connector.restaurantEmail = '';
  relay.reply('/107385/stores', { restaurants: [{ email: 'ilk@lokanta.test' }] });
  // Not awaited yet: the call runs up to its first await and so notes the old branch before the
  // next line changes it. The caller still receives the e-mail, but the field stays empty.
  const lookup = connector.ensureRestaurantEmail(settings);
  useAuthCoreStore.setState({ authBranchId: 'next' });
  expect([await lookup, connector.restaurantEmail]).toEqual(['ilk@lokanta.test', '']);
});

test("the hub's notice reaches the listener", () => {
  const listener = jest.fn();
  connector.setOnNewOrderCreated(listener);
  notifyConnectorOfNewOrders('TrendyolYemek');
  expect(listener).toHaveBeenCalledTimes(1);
});

test('a match is saved with its members in order, and a refusal is not an error', async () => {
  const onError = jest.fn();
  connector.setCallbacks({ onError });
  relay.refuse('set-integration-matches');
  expect(await connector.confirmProductMatch('501', 'p7', 'Adana')).toEqual({
    success: false,
    message: 'Eşleştirme kaydedilemedi',
  });
  // Comparing the serialized text also fixes the order of the members, which a comparison of
  // objects would ignore.
  expect(JSON.stringify(relay.cloudCalls[0]?.body)).toBe(
    '{"integrationMatches":[{"integratorId":"501","integratorItemType":"Product","objectType":"MenuItems",' +
      '"objectId":"p7","object":null,"objectSetting":null,"name":"Adana","integrationCompany":"TrendyolYemek",' +
      '"entitySyncInfo":null,"transactionId":null}],"integrationCompany":"TrendyolYemek"}',
  );
  // A refusal comes back as a result with `success: false`; only a thrown error takes the path
  // that reports to the host.
  expect(onError).not.toHaveBeenCalled();
});

test('a match row is found by its id as text and needs a portion', () => {
  // The row for 502 has no objectId and the first menu entry has no portionId. Compared directly,
  // both would be undefined and would fit each other, so the lookup has to refuse the row first.
  const rows = [{ trendyolId: 501, objectId: 'p7' }, { trendyolId: 502 }];
  const menu = [{ portionId: undefined }, { portionId: 'p7' }];
  expect(connector.findAndSelectMatchingProduct('501', rows, menu)).toBe(menu[1]);
  expect(connector.findAndSelectMatchingProduct('502', rows, menu)).toBeNull();
});
