/** @jest-environment node */

import { hearAlerts } from '@dev/testing/hearAlerts';
import { fakeRelay } from '@dev/testing/platforms/fakeRelay';
import { MENU, makeOrder, makeVendor, seededConnector } from '@dev/testing/platforms/yemeksepeti';
import { setUpCloud } from '@dev/testing/setUpCloud';
import { makeLine, makeTicket } from '@dev/testing/tickets';
import { apiConfigService } from '@/core/config/apiConfigService';
import { logService } from '@/core/log/logService';
import { nativeStorageAdapter } from '@/core/native/nativeStorageAdapter';
import { initializeStorage } from '@/core/ports/storageAdapter';
import { useBTMStore } from '@/core/session/btmStore';
import { watchSession } from '@/core/session/sessionEvents';
import { yemeksepetiService } from '@/data/integrations/providers/yemeksepetiService';
import { ticketService } from '@/data/tickets/ticketService';
import { ticketTotals } from '@/data/tickets/ticketTotals';
import { notifyConnectorOfNewOrders } from '../newOrderNotices';
import { getOrders } from './api/orderCalls';
import { changeRestaurantStatus, getAvailabilityStatus } from './api/vendorCalls';
import './registerMatcher';
import { yemeksepetiFullService as connector } from './yemeksepetiFullService';
import { getYemeksepetiSettings } from './yemeksepetiSettings';

/**
 * Shared by the tests that open a branch. The others work with a fake relay or with the connector
 * alone.
 */
const cloud = setUpCloud();
beforeAll(() => {
  initializeStorage(nativeStorageAdapter);
});

test('an order is delivered and the restaurant closed on the stand-in, with no secret in the log', async () => {
  const branch = await cloud.openBranch('ys.test');
  const platform = { world: 'ys.test', platform: 'yemeksepeti' };
  // Two orders are placed so that one can be delivered while the other stays in the list: the test
  // moves 7001 and expects 7002 to remain.
  await cloud.control('place-order', platform);
  await cloud.control('place-order', platform);
  // Logging has to be on before the steps run, or the search for secrets at the end would have
  // nothing to look through.
  await logService.setEnabled(true);

  const settings = (await getYemeksepetiSettings())[0]!;
  const vendor = settings.deliveryHeroRestaurants[0]!;
  connector.updateState({ yemeksepetiSettings: settings });
  // Fills the vendor's ids, among them the `restaurantId` by which the order steps find the
  // restaurant, and its open state, which is checked further down.
  await connector.getAllRestaurantAvailability([vendor]);
  const { integrationOrderId } = (await branch.tickets()).find((each) =>
    each.integrationOrderId?.includes('7001'),
  )!;
  // Builds a fresh ticket for a step from the stored order text and a status, so nothing is
  // carried over on the ticket itself.
  const step = (orderStatus: string) => connector.handleYemeksepetiOrder({ integrationOrderId, orderStatus });

  await cloud.control('platform-fault', {
    ...platform,
    on: '/order/status',
    refuse: 'Sipariş iptal edilmiş',
  });
  // The refusal gives false and does not throw. The same step succeeds below, so a refused status
  // can be sent again.
  expect(await step('New')).toBe(false);
  // Makes earlier tokens useless. The steps still pass because a status request is preceded by its
  // own login.
  await cloud.control('expire-platform-tokens', platform);
  for (const status of ['New', 'Prepared', 'OnDelivery']) expect(await step(status)).toBeUndefined();

  const account = [settings.middlewareAddress, settings.username, settings.password] as const;
  expect(vendor.isOpen).toBe(true);
  // Works on a copy, so the closing cannot alter `vendor`. Its `isOpen` turns false through the
  // read that follows, which shows that the platform itself holds the new state.
  expect(await changeRestaurantStatus({ ...vendor }, false, ...account)).toBe(true);
  await getAvailabilityStatus(vendor.restaurantRemoteId, vendor, ...account);
  expect(vendor.isOpen).toBe(false);
  expect(await getOrders(vendor, settings.pluginAddress, settings.onlineSystemKey)).toMatchObject([
    { id: 7002 },
  ]);

  // Taken before logging is turned off and flushed, so the entries of the steps above are in the
  // text.
  const logged = JSON.stringify(await logService.getAll());
  await logService.setEnabled(false);
  await logService.flush();
  // Proves that the failed step was logged, so the search for secrets on the next line does not
  // pass merely because the log is empty.
  expect(logged).toContain('changeOrderStatus: Siparis durumu degistirilemedi');
  expect(logged.match(/ys-key|\w+-(token|password)\b/g)).toBeNull();
});

test('a saved order counts its toppings once when it is read again', async () => {
  const branch = await cloud.openBranch('toppings.test');
  const till = seededConnector();
  // Saves through the real ticket service and hands back the new id, so the ticket can be read
  // again from the cloud below.
  till.setCallbacks({ saveTicket: async (ticket) => (await ticketService.createTicket(ticket))?.id });
  const products = [
    { name: 'Pizza', remoteCode: 'p7', unitPrice: 12.5, selectedToppings: [{ name: 'Mısır', price: 5 }] },
  ];
  await till.autoCreateYemeksepetiOrder(makeOrder({ products }), false, true);

  const [saved] = await branch.tickets();
  const read = (await ticketService.getTicketById(saved!.id!))!;
  expect(read.products).toMatchObject([{ price: 17.5, properties: [{ propertyName: 'Mısır', price: 5 }] }]);
  // 12.5 for the pizza and 5 for the topping make 17.5. A topping added again on reading would
  // give 22.5. The stored amount and the recalculated one are both checked, since either could
  // drift alone.
  expect([read.remainingAmount, ticketTotals(read).remaining]).toEqual([17.5, 17.5]);
});

test("the paid notice and other statuses go out under the id on the cloud's ticket", async () => {
  await cloud.openBranch('paid.test');
  const platform = { world: 'paid.test', platform: 'yemeksepeti' };
  const { ticketId } = await cloud.control('place-order', platform);
  // The order id is taken from the ticket as the cloud returns it, not from the reply to placing
  // the order, because the id on that ticket is the one under test.
  const orderId = (await ticketService.getTicketWithId(ticketId, true))!.yemeksepetiOrderId!;

  expect(await yemeksepetiService.changeOrderStatusPaymentAfter(orderId)).toBe(true);
  expect(await yemeksepetiService.updateOrderStatus(orderId, 'CANCELLED', 'Ürün yok')).toMatchObject({
    success: true,
  });
  // The paid notice arrives as one DELIVERED call, unlike the connector's function of the same
  // name, which sends three statuses itself.
  expect(await cloud.control('platform-calls', platform)).toMatchObject([
    { path: '/orders/7001/status', body: { status: 'DELIVERED' } },
    { body: { status: 'CANCELLED', reason: 'Ürün yok' } },
  ]);

  const config = apiConfigService.getConfig();
  const { SERVER_INTEGRATIONS } = config;
  // Points the calls at a local port where no server is expected, to bring about a connection
  // failure.
  config.SERVER_INTEGRATIONS = 'http://127.0.0.1:1/';
  const offline = [
    await yemeksepetiService.changeOrderStatusPaymentAfter(orderId),
    await yemeksepetiService.updateOrderStatus(orderId, 'CANCELLED'),
  ];
  // The configuration object is shared, so the address is put back before the assertion. A failing
  // expectation then cannot leave it changed for later tests.
  config.SERVER_INTEGRATIONS = SERVER_INTEGRATIONS;
  expect(offline).toMatchObject([false, { success: false, error: 'Bağlantı hatası' }]);
});

// The second host merely begins with the cloud's host name. It is a different server, so the
// user's token must be left out there.
test.each([
  ['https://cloud.test/api/v1', false],
  ['https://cloud.test.elsewhere.test/api/v1', true],
])("the order list at %s is read without the user's token: %s", async (address, skipAuth) => {
  // Ends in a slash while the address in the first case does not. The two must still count as the
  // same server.
  apiConfigService.getConfig().SERVER_YS_PLUGIN = 'https://cloud.test/api/v1/';
  const relay = fakeRelay();
  relay.reply('/GetOrder', []);
  await getOrders(makeVendor(), address, 'key');
  expect(relay.cloudCalls).toMatchObject([{ options: { skipAuth } }]);
});

test('loading a ticket matches its lines', async () => {
  const integrationOrderId = JSON.stringify(makeOrder({ products: [{ name: 'Pizza', remoteCode: 'p7' }] }));
  const products = [makeLine({ note: 'Yemeksepeti: Pizza' })];
  fakeRelay().reply('GET ', makeTicket({ platformName: 'Yemeksepeti', integrationOrderId, products }));
  // The match needs the menu, so it is seeded before the ticket is loaded. The load itself starts
  // the matching through the matcher registered by the import at the top.
  connector.updateState({ salesPage: { allProducts: MENU } });
  expect((await ticketService.getTicketWithId('t1'))?.products).toMatchObject([{ portionName: 'Büyük' }]);
});

test('a new-order notice reaches the listener', () => {
  const alerts = hearAlerts();
  // The listener receives no count or order, so it calls the notification itself. The name passed
  // below must equal the one the service registered under.
  connector.setOnNewOrderCreated(() => void connector.showOrderNotification(3));
  jest.spyOn(console, 'warn').mockImplementation();
  notifyConnectorOfNewOrders('Yemeksepeti');
  expect(alerts).toEqual(['Yemeksepeti platformundan 3 yeni siparişiniz var!']);
});

test('the settings and the ticket list survive a seeding but not a change of branch', () => {
  // Must run before a branch is selected, since the connector learns of the change through these
  // session events.
  const stop = watchSession();
  const selectBranch = (id: string) => useBTMStore.setState({ selectedBranch: { id } as never });
  selectBranch('first');
  connector.updateState({ yemeksepetiSettings: { username: 'first' }, packagePage: { getAll: [{}] } });
  // Seeds again with an empty list and no settings. Neither may wipe what is held: the list keeps
  // its one row and the username stays "first".
  connector.updateState({ packagePage: { getAll: [] } });
  expect(connector).toMatchObject({
    yemeksepetiSettings: { username: 'first' },
    packagePage: { getAll: [{}] },
  });
  // Selecting another branch clears both values, so they cannot be used for the second branch.
  selectBranch('second');
  stop();
  expect(connector).toMatchObject({ yemeksepetiSettings: null, packagePage: null });
});
