/*
 * Tests how a ticket's status is reported to the platform's middleware and to the plugin, with a
 * fake relay in place of the network. Each test builds a connector with seeded settings, runs a
 * step and then inspects the recorded requests. Relay requests carry logins and statuses, while
 * plugin updates are picked out of the cloud calls. The cases cover accepted, rejected, prepared
 * and picked-up orders, refused replies, failed logins and orders of another restaurant.
 */
import { answer, refusal } from '@dev/testing/answers';
import { fakeRelay } from '@dev/testing/platforms/fakeRelay';
import { makeOrder, makeVendor, seededConnector } from '@dev/testing/platforms/yemeksepeti';

let relay: ReturnType<typeof fakeRelay>;
beforeEach(() => {
  // The 900 milliseconds at the end matter: cut to whole seconds this is 1700000000, as the
  // expected acceptanceTime says, while rounding would give 1700000001.
  jest.spyOn(Date, 'now').mockReturnValue(1_700_000_000_900);
  // A new relay for each test, so recorded calls and replies do not carry over.
  relay = fakeRelay();
  relay.reply('/v2/login', { data: { access_token: 'T' } });
});

const ticketIn = (orderStatus: string, order = makeOrder()) => ({
  orderStatus,
  integrationOrderId: JSON.stringify(order),
});
const pluginUpdates = () =>
  relay.cloudCalls
    .filter(({ line }) => /^PUT .*POSEntegration\/UpdateOrder$/.test(line))
    .map(({ body }) => JSON.stringify(body));

/**
 * The slash in the order's token must be encoded as %2F, or it would split the path into another
 * segment.
 */
const STATUS_URL = 'https://mw/v2/order/status/t%2F77';
const READY_URL = 'https://mw/v2/orders/t%2F77/preparation-completed';
/**
 * Compared as text, so the order of the members and the quotes around the numbers count too.
 */
const decision = (status: string) =>
  `{"status":"${status}","acceptanceTime":"1700000000","remoteOrderId":"77"}`;
/**
 * The updates column is the number of plugin updates: one for accepting, none for rejecting, two
 * for the later steps. The Prepared case sets isRejected and still expects the ready call, so the
 * flag has no effect there.
 */
const STEPS = [
  { status: 'New', isRejected: false, url: STATUS_URL, data: decision('order_accepted'), updates: 1 },
  { status: 'New', isRejected: true, url: STATUS_URL, data: decision('order_rejected'), updates: 0 },
  { status: 'Prepared', isRejected: true, url: READY_URL, data: '{}', updates: 2 },
  {
    status: 'OnDelivery',
    isRejected: false,
    url: STATUS_URL,
    data: '{"status":"order_picked_up"}',
    updates: 2,
  },
];

describe.each(STEPS)('$status, rejected: $isRejected', ({ status, isRejected, url, data, updates }) => {
  test('logs in, sends the status and updates the plugin', async () => {
    // Success does not depend on the reply's data.
    relay.reply(url, false);
    expect(await seededConnector().handleYemeksepetiOrder(ticketIn(status), isRejected)).toBeUndefined();
    const form = 'application/x-www-form-urlencoded';
    expect(relay.requests).toEqual([
      {
        methodType: 2,
        url: 'https://mw/v2/login',
        data: '{"grant_type":"client_credentials","username":"user","password":"pass"}',
        headers: [{ headerKey: 'yemeksepeti', headerValue: 'yemeksepeti' }],
        acceptHeaders: [{ headerKey: form, headerValue: form }],
      },
      {
        methodType: 2,
        url,
        data,
        headers: [{ headerKey: 'Authorization', headerValue: 'Bearer T' }],
        acceptHeaders: [],
      },
    ]);
    // With 0 updates the filled array is empty, so a rejected order must not reach the plugin at
    // all.
    expect(pluginUpdates()).toEqual(
      Array(updates).fill('{"remoteOrderId":"k77","onlineSystemKey":"system","restaurantKey":"remote-1"}'),
    );
  });

  test('returns false when the middleware refuses, and still updates the plugin', async () => {
    relay.refuse(url);
    // A refusal by the middleware is a return value of false, whereas a failed login or an
    // unreadable order throws.
    expect(await seededConnector().handleYemeksepetiOrder(ticketIn(status), isRejected)).toBe(false);
    expect(pluginUpdates()).toHaveLength(updates);
  });
});

test('sends nothing for a delivered ticket and throws for an unreadable order', async () => {
  const { handleYemeksepetiOrder } = seededConnector();
  expect(await handleYemeksepetiOrder(ticketIn('Delivered'))).toBeUndefined();
  await expect(handleYemeksepetiOrder({ orderStatus: 'New', integrationOrderId: '' })).rejects.toThrow(
    'okunamadı',
  );
  // Neither case may get as far as a login.
  expect(relay.cloudCalls).toEqual([]);
});

test("a failed login throws the relay's text and stops the step", async () => {
  relay.refuse('/v2/login', 'Şifre hatalı');
  // The address ends in a slash here, and the expected login line shows that it must not be
  // doubled.
  const connector = seededConnector({ middlewareAddress: 'https://mw/' });
  await expect(connector.handleYemeksepetiOrder(ticketIn('New'))).rejects.toThrow('Şifre hatalı');
  expect(relay.lines()).toEqual(['POST https://mw/v2/login']);
  expect(pluginUpdates()).toEqual([]);
});

test('a refused login is tried once more with the settings that another till has corrected', async () => {
  // Answers by password: the seeded one is refused and the stored one gets a token, so success
  // proves that the settings were read again.
  relay.on('/v2/login', ({ data }) =>
    data?.includes('corrected') ? answer({ data: { access_token: 'T' } }) : refusal('Şifre hatalı'),
  );
  relay.reply('/availability', [{ vendorId: 'remote-1', platformRestaurantId: 'ys-1' }]);
  relay.storeSettings('YemekSepeti', {
    username: 'user',
    password: 'corrected',
    middlewareAddress: 'https://mw',
    deliveryHeroRestaurants: [{ ...makeVendor(), restaurantId: '' }],
  });
  // Starts without restaurants. The plugin update expected below therefore depends on those in the
  // stored settings.
  const connector = seededConnector({ deliveryHeroRestaurants: [] });
  expect(await connector.handleYemeksepetiOrder(ticketIn('New'))).toBeUndefined();
  expect(relay.lines().filter((line) => line.endsWith(STATUS_URL))).toHaveLength(1);
  expect(pluginUpdates()).toHaveLength(1);
});

test("does not update the plugin for another restaurant's order", async () => {
  await seededConnector().handleYemeksepetiOrder(
    ticketIn('New', makeOrder({ platformRestaurant: { id: 'x' } })),
  );
  // Login and status still go out; the foreign restaurant blocks just the plugin update.
  expect(relay.requests).toHaveLength(2);
  expect(pluginUpdates()).toEqual([]);
});

test('reports all three steps of a paid order, each after its own login', async () => {
  await seededConnector().changeOrderStatusPaymentAfter(ticketIn('New'));
  // Three steps with a login each make six requests, in the order accept, ready, picked up.
  expect(relay.requests.map(({ url }) => url)).toEqual(
    [STATUS_URL, READY_URL, STATUS_URL].flatMap((url) => ['https://mw/v2/login', url]),
  );
  // One update for the whole run, although the same steps handled singly would send 1 + 2 + 2.
  expect(pluginUpdates()).toHaveLength(1);
});
