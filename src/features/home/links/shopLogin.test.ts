/*
 * Runs loginToShop against a faked fetch and browser, with the real session stores and login
 * storage. prepare builds a case that succeeds: the manager is signed in, her login is remembered
 * and both requests are answered. Each test then changes what it needs and checks the alerts, the
 * number of requests and whether an address was opened.
 */
import { hearAlerts } from '@dev/testing/hearAlerts';
import { Linking } from 'react-native';
import { buildSettings } from '@/core/config/buildSettings';
import { registerSandboxModeProvider } from '@/core/http/demoMode';
import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import type { AuthUser } from '@/core/session/auth/authTypes';
import { storageService } from '@/core/session/storageService';
import { useLockScreenStore } from '@/features/session/lock/lockScreenStore';
import { loginToShop } from './shopLogin';

const MANAGER = { id: 'u1', email: 'derya@lokanta.test', fullName: 'Derya Aksoy' };
const WAITER = { id: 'u2', email: 'emre@lokanta.test', fullName: 'Emre Yıldız' };
const USER = { isSuccessful: true, data: { key: 'k1' } };
/**
 * The value holds characters with a meaning in a query, so the success test can show that they are
 * encoded: "a&b=c+ d" becomes a%26b%3Dc%2B%20d.
 */
const SESSION = { isSuccessful: true, data: { queryKey: 'once', queryValue: 'a&b=c+ d' } };

const send = jest.spyOn(globalThis, 'fetch');
const openURL = jest.spyOn(Linking, 'openURL');

async function prepare({
  user = MANAGER as AuthUser | null,
  bodies = [USER, SESSION] as object[],
  ok = true,
  shopApi = 'https://shop.test',
  isDemo = false,
}) {
  Object.assign(buildSettings, { shopApi, shopLogin: 'https://shop.test/login' });
  registerSandboxModeProvider(() => isDemo);
  useAuthCoreStore.setState({ authUser: user });
  useLockScreenStore.setState({ isLocked: false });
  // The capital D differs from the manager's stored email, so a successful login also proves that
  // the names are compared without regard to case.
  await storageService.setLoginData({ username: 'Derya@lokanta.test', password: 'gizli', autoLogin: true });
  // A test that stops early leaves answers in the queue. The reset drops them, so they cannot
  // reach the next test.
  send.mockReset();
  // Answers are used up in order: the first goes to the user request, the second to the session
  // request.
  for (const body of bodies) send.mockResolvedValueOnce({ ok, json: async () => body } as Response);
  openURL.mockReset().mockResolvedValue(undefined);
  return hearAlerts();
}

test('signs the user in with the remembered password and opens the one-time address', async () => {
  await prepare({});
  await loginToShop();
  expect(send.mock.calls.map(([url, request]) => [url, JSON.parse(String(request?.body))])).toEqual([
    [
      'https://shop.test/ecommerce/v1/webhook/user',
      { email: MANAGER.email, userName: 'Derya Aksoy', password: 'gizli' },
    ],
    ['https://shop.test/ecommerce/v1/customer/users/user-key', { userKey: 'k1' }],
  ]);
  expect(openURL).toHaveBeenCalledWith('https://shop.test/login?once=a%26b%3Dc%2B%20d');
});

// The number is how many requests go out before the login stops. The waiter gets 0, because the
// remembered password belongs to the manager. A refusal shows the server's message if it has one,
// as with "Hesap kapalı", and a fixed text otherwise.
test.each([
  ['no user', { user: null }, 0, 'önce giriş yapmalısınız'],
  ["another user's remembered login", { user: WAITER }, 0, 'Beni hatırla'],
  ['an empty name', { user: { ...MANAGER, fullName: '', userName: 'derya' } }, 0, 'Beni hatırla'],
  ['no shop address', { shopApi: '' }, 0, 'ayarlanmamış'],
  ['the demo', { isDemo: true }, 0, 'demo modunda'],
  ['an error status', { ok: false }, 1, 'Mağaza kullanıcı kaydı başarısız'],
  [
    'a refused user',
    { bodies: [{ ...USER, isSuccessful: false, message: 'Hesap kapalı' }] },
    1,
    'Hesap kapalı',
  ],
  ['a refused session', { bodies: [USER, { isSuccessful: false }] }, 2, 'Mağaza oturum oluşturulamadı'],
])('opens nothing with %s', async (_, state, requests, message) => {
  const alerts = await prepare(state);
  await loginToShop();
  expect(alerts).toEqual([expect.stringContaining(message)]);
  expect(send).toHaveBeenCalledTimes(requests);
  expect(openURL).not.toHaveBeenCalled();
});

test("the platform's error is shown without the one-time key that it quotes", async () => {
  const alerts = await prepare({});
  // Imitates a platform error that quotes the full address. The expected text loses everything
  // from the question mark up to the closing quote and keeps the rest.
  openURL.mockImplementation(async (url) => {
    throw new Error(`Could not open URL '${url}': No Activity found`);
  });
  await loginToShop();
  expect(alerts).toEqual(["Could not open URL 'https://shop.test/login': No Activity found"]);
});

test.each([
  ['the till is locked', () => useLockScreenStore.setState({ isLocked: true })],
  ['another user has taken over', () => useAuthCoreStore.setState({ authUser: WAITER })],
])('a late response opens nothing once %s', async (_, change) => {
  await prepare({});
  // Not awaited yet: loginToShop has already read the signed-in user when it pauses at its first
  // await, so change takes effect in the middle of the login.
  const login = loginToShop();
  change();
  await login;
  // Both requests still go out; only the opening of the browser is held back.
  expect(send).toHaveBeenCalledTimes(2);
  expect(openURL).not.toHaveBeenCalled();
});
