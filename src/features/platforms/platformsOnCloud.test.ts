/** @jest-environment node */
import { setUpCloud } from '@dev/testing/setUpCloud';
import { sendDirect } from '@/core/http/sendDirect';
import { logService } from '@/core/log/logService';
import { nativeStorageAdapter } from '@/core/native/nativeStorageAdapter';
import { initializeStorage } from '@/core/ports/storageAdapter';
import { integrationCalls } from '@/data/integrations/integrationCalls';
import { getResetIntegrationMatch } from '@/data/integrations/integrationMatches';
import { callRelay, MethodType, relayRequest } from '@/data/integrations/relay';
import { getGetirSettings } from './getir/getirSettings';
import { getMigrosYemekSettings } from './migros/migrosSettings';
import { findTicketOfOrder } from './tickets/savedOrders';
import {
  deleteTrendyolIntegrationMatches,
  getTrendyolIntegrationMatches,
  setTrendyolIntegrationMatches,
} from './trendyol/trendyolMatches';
import {
  defaultTrendyolSettings,
  getTrendyolSettings,
  saveTrendyolSettings,
} from './trendyol/trendyolSettings';

/**
 * Shared by the tests below. Each opens a branch under its own name, so none builds on data that
 * another has saved.
 */
const cloud = setUpCloud();
// Storage gets its adapter once, before the first test opens a branch.
beforeAll(() => {
  initializeStorage(nativeStorageAdapter);
});

test('Trendyol settings and matches are saved, read back and deleted', async () => {
  await cloud.openBranch('matches.test');
  const settings = { ...defaultTrendyolSettings, departmentId: 'paket' };
  expect(await saveTrendyolSettings(settings)).toBe(true);
  expect(await getTrendyolSettings()).toEqual(settings);
  // A different key must give null, not the settings that were just saved.
  expect(await getTrendyolSettings('matches.test:other')).toBeNull();

  const match = (integratorId: string) => ({
    ...getResetIntegrationMatch(),
    integrationCompany: 'TrendyolYemek',
    integratorId,
  });
  await setTrendyolIntegrationMatches([match('1'), match('2')]);
  // Read back to learn the ids, which the deletion needs and the test does not set itself.
  const [first, second] = await getTrendyolIntegrationMatches();
  // Names only the first match, so the second must survive unchanged.
  await deleteTrendyolIntegrationMatches([first!.id!]);
  expect(await getTrendyolIntegrationMatches()).toEqual([second]);
  // With true as the second argument, the empty id list clears whatever is left instead of
  // deleting nothing.
  await deleteTrendyolIntegrationMatches([], true);
  expect(await getTrendyolIntegrationMatches()).toEqual([]);
});

test('a placed order becomes a package ticket that holds the order', async () => {
  const branch = await cloud.openBranch('orders.test');
  // The order is placed through the test cloud's control, not by the app, so the ticket has to be
  // found by the order's id among the branch's tickets.
  const { ticketId, order } = await cloud.control('place-order', { world: 'orders.test', platform: 'getir' });
  expect(findTicketOfOrder(await branch.tickets(), order.id)).toMatchObject({
    id: ticketId,
    departmentId: 'paket',
    orderStatus: 'New',
    totalAmount: order.totalPrice,
  });
  // The settings name the same department in which the ticket was found.
  expect(await getGetirSettings()).toMatchObject({ departmentId: 'paket' });
});

test("a direct call carries none of the cloud's headers", async () => {
  await cloud.openBranch('direct.test');
  const migros = { world: 'direct.test', platform: 'migros' };
  await cloud.control('connect-platform', migros);
  // Prepares the platform's answer before the call is made; it reports a failure in its body.
  await cloud.control('platform-fault', { ...migros, reply: { success: false } });
  const settings = (await getMigrosYemekSettings())!;
  const reply = await sendDirect({
    method: 'POST',
    url: `${settings.BaseAddress}Store/GetStores`,
    headers: { 'Content-Type': 'application/json', XApiKey: settings.MigrosYemekRestaurants[0]!.XApiKey! },
    body: { value: 'ş' },
  });
  // `ok` tells that the exchange itself worked, while `success: false` is the platform's own
  // answer and must arrive untouched.
  expect(reply).toMatchObject({ ok: true, data: { success: false } });
  const [{ headers, body }] = await cloud.control('platform-calls', migros);
  // The letter outside ASCII would come back changed if the body were encoded wrongly.
  expect(body).toEqual({ value: 'ş' });
  // Joining the names lets one pattern check all headers. The `XApiKey` sent above has no hyphens,
  // so it does not match `x-api-key`.
  expect(Object.keys(headers).join()).not.toMatch(/authorization|x-api-key|x-branch-key|accept-language/);
});

test('no platform key, token or password reaches the log', async () => {
  await cloud.openBranch('log.test');
  const getir = { world: 'log.test', platform: 'getir' };
  for (const platform of ['yemeksepeti', 'trendyol', 'migros', 'kiraz']) {
    await cloud.control('connect-platform', { world: 'log.test', platform });
  }
  // Turned on after the platforms are connected and before the damaged record is saved, so the
  // steps from here on are logged.
  await logService.setEnabled(true);

  // Cut off in the middle of a member name, so parsing fails while the text still holds a key that
  // an error message could repeat.
  const damaged = '{"isEnable":true,"apiKey":"damaged-key","get';
  await integrationCalls.saveRecord({ integrationCompanyType: 'GetirYemek', value: damaged, isActive: true });
  expect(await getGetirSettings()).toBeNull();

  // Places a marked value in the address, a header and the body, the parts of a request that a log
  // entry might copy.
  const request = relayRequest(
    MethodType.Post,
    'https://getir.platform.test/v2/order/status/order-token?k=q-key',
    {
      headers: { token: 'header-token' },
      body: { credential: 'body-secret' },
    },
  );
  // Three answers for the three calls below: a success that contains a token, then two refusals
  // that repeat a credential, once in plain text and once inside quoted JSON.
  await cloud.control('platform-fault', { ...getir, reply: { data: { access_token: 'reply-token' } } });
  await cloud.control('platform-fault', { ...getir, refuse: 'Bearer echoed-token geçersiz' });
  await cloud.control('platform-fault', { ...getir, refuse: 'Hata: {"restaurantSecretKey":"quoted-key"}' });
  // The awaits run one after another, so the first call meets the success and the other two the
  // refusals. Starting them together would not guarantee that order.
  const results = [await callRelay(request), await callRelay(request), await callRelay(request)];
  expect(results.map(({ success }) => success)).toEqual([true, false, false]);

  // Collected before logging is switched off again, and turned into one text so that nested
  // details are searched as well.
  const logged = JSON.stringify(await logService.getAll());
  await logService.setEnabled(false);
  await logService.flush();
  // This and the next check show that the log really recorded something; an empty log would pass
  // the last check for the wrong reason.
  expect(logged).toContain('getGetirSettings: JSON parse hatasi');
  expect(logged).toContain('Lokanta Kadıköy');
  // The marked values above end in a hyphen and key, token or secret, as in `header-token`, so one
  // pattern finds whichever slipped through. `match` gives null only if there is no hit at all.
  expect(logged.match(/\w+-(key|token|secret|password)\b/g)).toBeNull();
});
