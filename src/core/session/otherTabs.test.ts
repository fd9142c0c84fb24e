import { useAuthCoreStore } from './auth/authCoreStore';
import { followOtherTabs, tellOtherTabs } from './otherTabs';
import { runLogoutCallbacks } from './sessionEvents';
import { storageService } from './storageService';

const browser = new EventTarget();
const createStorage = () => {
  const entries = new Map<string, string>();
  return {
    getItem: (key: string) => entries.get(key) ?? null,
    setItem: (key: string, value: string) => void entries.set(key, value),
  };
};
const localStorage = createStorage();
const addEventListener = browser.addEventListener.bind(browser);
Object.assign(globalThis, {
  document: browser,
  addEventListener,
  localStorage,
  sessionStorage: createStorage(),
});

const settle = () => new Promise(setImmediate);
const login = { username: 'ayse', password: 'sifre', autoLogin: true };

test('a tab carries out what another tab has done, also if it was closed or asleep, and once', async () => {
  const carryOut = { lock: jest.fn(), signOut: jest.fn(() => settle().then(runLogoutCallbacks)) };
  await storageService.setLoginData(login);
  localStorage.setItem('zuvori-last-lock', '1');
  localStorage.setItem('zuvori-last-signOut', '1');
  followOtherTabs(carryOut);
  await settle();
  expect(await storageService.getLoginData()).toEqual({
    ...login,
    autoLogin: false,
    requiresPin: true,
    password: '',
  });
  expect(carryOut.signOut).not.toHaveBeenCalled();

  useAuthCoreStore.setState({ authIsAuthenticated: true });
  localStorage.setItem('zuvori-last-lock', '2');
  localStorage.setItem('zuvori-last-signOut', '2');
  browser.dispatchEvent(new Event('visibilitychange'));
  browser.dispatchEvent(new Event('storage'));
  await settle().then(settle);
  expect(carryOut.lock).toHaveBeenCalledTimes(1);
  expect(carryOut.signOut).toHaveBeenCalledTimes(1);
  // Not passed on: it would end a session that another tab has started since.
  expect(localStorage.getItem('zuvori-last-signOut')).toBe('2');

  tellOtherTabs('lock');
  runLogoutCallbacks();
  browser.dispatchEvent(new Event('storage'));
  expect(carryOut.lock).toHaveBeenCalledTimes(1);
  expect(Number(localStorage.getItem('zuvori-last-signOut'))).toBeGreaterThan(2);
});
