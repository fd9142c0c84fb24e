/*
 * Runs loginToIletmen against a faked fetch and a faked Linking, with the real stores in between.
 * prepare sets up a login that succeeds unless a test overrides one condition, and returns the
 * list in which alerts are collected. The tests compare that list with the address that was or was
 * not opened.
 */
import { hearAlerts } from '@dev/testing/hearAlerts';
import { Linking } from 'react-native';
import { buildSettings } from '@/core/config/buildSettings';
import { useHomeStore } from '@/data/home/homeStore';
import { useIntegrationCoreStore } from '@/features/platforms/integrationCoreStore';
import { loginToIletmen } from './iletmenLogin';

const login = { status: 200, url: 'https://panel.test/giris', queryKey: 'key', queryValue: 'once' };
const send = jest.spyOn(globalThis, 'fetch');
const openURL = jest.spyOn(Linking, 'openURL');

function prepare({ body = login as unknown, isEnable = true, key = 'secret', canOpen = true }) {
  Object.assign(buildSettings, { iletmenApi: 'https://iletmen.test/', iletmenLoginKey: key });
  // The disabled store stands first, so a lookup that ignored isEnable would send "closed" instead
  // of "s1".
  useIntegrationCoreStore.getState().setIntIletmenIntegrations([
    { isEnable: false, storeId: 'closed' },
    { isEnable, storeId: 's1' },
  ]);
  // An Error as the body makes fetch itself reject, as it does when the connection fails; anything
  // else is returned as the parsed JSON.
  send.mockReset().mockImplementation(async () => {
    if (body instanceof Error) throw body;
    return { json: async () => body } as Response;
  });
  jest.spyOn(Linking, 'canOpenURL').mockResolvedValue(canOpen);
  openURL.mockReset().mockResolvedValue(undefined);
  return hearAlerts();
}

test('opens the one-time address of the enabled store, sending only the login key', async () => {
  const alerts = prepare({});
  await loginToIletmen();
  expect(send).toHaveBeenCalledWith(
    'https://iletmen.test/webhook/login-key/zuvori',
    expect.objectContaining({
      headers: { 'x-api-key': 'secret', 'Content-Type': 'application/json' },
      body: '{"storeId":"s1"}',
    }),
  );
  expect(openURL).toHaveBeenCalledWith('https://panel.test/giris?key=once');
  expect(alerts).toEqual(['İletmen login oluşturuldu ve tarayıcıda açıldı.']);
});

// Comparing the whole list also proves that a failure is reported once. With canOpen false, the
// message quotes the address without its query, so the key "once" does not appear.
test.each([
  [{ isEnable: false }, 'İletmen mağaza ID bulunamadı.'],
  [{ key: '' }, 'İletmen login oluşturulamadı.'],
  [{ body: { ...login, status: 500 } }, 'İletmen login oluşturulamadı.'],
  [{ canOpen: false }, 'Bu URL acilamadi: https://panel.test/giris'],
  [{ body: new TypeError('Network request failed') }, 'Bağlantı hatası. Lütfen tekrar deneyin.'],
])('opens nothing with %j', async (state, message) => {
  const alerts = prepare(state);
  await loginToIletmen();
  expect(alerts).toEqual([message]);
  expect(openURL).not.toHaveBeenCalled();
  // Holds for the missing store too, where the function returns before it raises the flag.
  expect(useHomeStore.getState().homeIletmenLogin.isLoading).toBe(false);
});
