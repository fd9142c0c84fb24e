/*
 * Checks the availability, opening and catalogue calls against a fake relay that records requests
 * and gives prepared replies. The tests call through a seeded connector or directly into the
 * vendor calls, then compare the returned value with the requests that were recorded. The last
 * test saves settings and looks at the body sent to the cloud.
 */
import { fakeRelay } from '@dev/testing/platforms/fakeRelay';
import { makeVendor, seededConnector } from '@dev/testing/platforms/yemeksepeti';
import { changeRestaurantStatus } from '../api/vendorCalls';
import { DEFAULT_YEMEKSEPETI_SETTINGS, updateYemeksepetiSettings } from '../yemeksepetiSettings';

const AVAILABILITY = 'https://mw/v2/chains/chain/remoteVendors/remote-1/availability';
const entry = (vendorId: string) => ({
  vendorId,
  platformKey: `key-${vendorId}`,
  platformRestaurantId: `id-${vendorId}`,
});

let relay: ReturnType<typeof fakeRelay>;
// A new relay for each test keeps replies and recorded requests from leaking into the next one.
beforeEach(() => {
  relay = fakeRelay();
  relay.reply('/v2/login', { access_token: 'T' });
});

// The first case picks the entry whose `vendorId` matches, although it is second. The next has no
// match and takes the first entry of a wrapped list. The last lacks a platform id, so
// `restaurantId` stays "ys-1".
test.each([
  [[entry('other'), entry('remote-1')], { platformKey: 'key-remote-1', restaurantId: 'id-remote-1' }],
  [{ data: [entry('a'), entry('b')] }, { platformKey: 'key-a', restaurantId: 'id-a' }],
  [[{ platformKey: 'only' }], { platformKey: 'only', platformRestaurantId: undefined, restaurantId: 'ys-1' }],
])('fills the ids of the known restaurants from %j', async (reply, ids) => {
  relay.reply(`GET ${AVAILABILITY}`, reply);
  const unknown = { ...makeVendor(), restaurantRemoteId: 'new' };
  // The unknown restaurant is passed as a copy, because the call writes into the records it gets.
  // A change to it would then show against `unknown`.
  const restaurants = await seededConnector().getAllRestaurantAvailability([{ ...unknown }, makeVendor()]);
  expect(restaurants).toEqual([unknown, expect.objectContaining(ids)]);
});

test.each([
  [true, '{"availabilityState":"OPEN","platformKey":"key-a","platformRestaurantId":"id-a"}'],
  [
    false,
    '{"availabilityState":"CLOSED","closedReason":"OTHER","platformKey":"key-a","platformRestaurantId":"id-a"}',
  ],
])('sets a restaurant to open: %s', async (isOpen, data) => {
  relay.reply(`GET ${AVAILABILITY}`, [entry('a')]);
  expect(await changeRestaurantStatus(makeVendor(), isOpen, 'https://mw', 'user', 'pass')).toBe(true);
  expect(relay.requests.at(-1)).toMatchObject({ methodType: 3, url: AVAILABILITY, data });
});

test.each([[null], [''], [[{ platformKey: 'only' }]]])(
  'sends no change after the reply %j',
  async (reply) => {
    relay.reply(`GET ${AVAILABILITY}`, reply);
    // The old ids would be enough to build a request, so the test shows that they are not used
    // when the fresh read lacks them.
    const vendor = { ...makeVendor(), platformKey: 'old', platformRestaurantId: 'old' };
    expect(await changeRestaurantStatus(vendor, true, 'https://mw', 'user', 'pass')).toBe(false);
    expect(relay.lines()).not.toContain(`PUT ${AVAILABILITY}`);
  },
);

test("catalogue calls use the connector's own restaurants and address", async () => {
  const connector = seededConnector();
  expect(await connector.submitCatalog('remote-1', {})).toBe(false);
  connector.restaurantInfos = [makeVendor()];
  connector.middlewareUrl = 'https://own';
  expect(await connector.submitCatalog('remote-1', { items: 1 })).toBe(true);
  relay.refuse('/items/availability');
  expect(await connector.updateCatalogItem({ items: 2 }, 'remote-1')).toBe(false);
  // Two entries are expected for three calls: the first submit found no restaurant and sent
  // nothing, while the refused item update was still sent.
  expect(relay.requests.filter(({ methodType }) => methodType === 3)).toMatchObject([
    { url: 'https://own/v2/chains/chain/catalog', data: '{"items":1}' },
    { url: 'https://own/v2/chains/chain/vendors/remote-1/catalog/items/availability', data: '{"items":2}' },
  ]);
});

test("saved settings do not hold a restaurant's token", async () => {
  const withVendor = (vendor: ReturnType<typeof makeVendor>) => ({
    ...DEFAULT_YEMEKSEPETI_SETTINGS,
    deliveryHeroRestaurants: [vendor],
  });
  // Carries the two fields that live in memory only. The saved text must equal that of a vendor
  // without them.
  const used = { ...makeVendor(), accessToken: 'T', isOpen: true };
  expect(await updateYemeksepetiSettings(withVendor(used))).toBe(true);
  expect(relay.cloudCalls[0]?.body).toEqual({
    isActive: true,
    integrationCompanyType: 'YemekSepeti',
    value: JSON.stringify(withVendor(makeVendor())),
  });
});
