/*
 * Plays one tab of a browser against storage entries that another tab would have written. A bare
 * event target and two in-memory storages stand in for the page, and a single test walks through
 * start-up, lock, sign-out and this tab's own commands. The steps build on each other: the times
 * already handled stay in sessionStorage, so a later command needs a different time.
 */
import { useAuthCoreStore } from './auth/authCoreStore';
import { followOtherTabs, tellOtherTabs } from './otherTabs';
import { runLogoutCallbacks } from './sessionEvents';
import { storageService } from './storageService';
import { finishBeforeSignOut } from './unfinishedWork';

const browser = new EventTarget();
const createStorage = () => {
  const entries = new Map<string, string>();
  return {
    getItem: (key: string) => entries.get(key) ?? null,
    setItem: (key: string, value: string) => void entries.set(key, value),
  };
};
const localStorage = createStorage();
/**
 * Bound, because the listener must land on this event target even when the function is called on
 * the global object.
 */
const addEventListener = browser.addEventListener.bind(browser);
// Can follow the imports, since otherTabs looks for document when its functions run, not when it
// is loaded.
Object.assign(globalThis, {
  document: browser,
  addEventListener,
  localStorage,
  sessionStorage: createStorage(),
  location: { reload: jest.fn() },
});

const settle = () => new Promise(setImmediate);
const login = { username: 'ayse', password: 'sifre', autoLogin: true };

test('a tab carries out what another tab has done, also if it was closed or asleep, and once', async () => {
  const lock = jest.fn(storageService.markLoginRequiresPin);
  // Fires both events on purpose: the first one notes the time in sessionStorage, so the second
  // must find nothing new.
  const catchUp = async (command: string, time: string) => {
    localStorage.setItem(`zuvori-last-${command}`, time);
    browser.dispatchEvent(new Event('visibilitychange'));
    browser.dispatchEvent(new Event('storage'));
    await settle();
  };
  await storageService.setLoginData(login);
  localStorage.setItem('zuvori-last-signOut', '1');
  followOtherTabs(lock);
  await settle();
  expect(await storageService.getLoginData()).toEqual({
    ...login,
    autoLogin: false,
    requiresPin: true,
    password: '',
  });

  lock.mockClear();
  // Without a session a sign-out reloads nothing, which is why the start-up above needed none.
  useAuthCoreStore.setState({ authIsAuthenticated: true });
  await catchUp('lock', '2');
  expect(lock).toHaveBeenCalledTimes(1);
  expect(location.reload).not.toHaveBeenCalled();
  // Collects the functions that finish each piece of work, so the test decides when the reload may
  // come.
  const ends: (() => void)[] = [];
  const work = () => finishBeforeSignOut(new Promise<void>((end) => ends.push(end)));
  // An order, and then its slip.
  void work().then(work);
  await catchUp('signOut', '2');
  // The second piece starts after the first has ended, and the reload must wait for it too.
  for (let index = 0; index < 2; index++) {
    expect(location.reload).not.toHaveBeenCalled();
    ends[index]!();
    await settle();
  }
  expect(location.reload).toHaveBeenCalledTimes(1);

  lock.mockClear();
  // Notes the time for this tab as well, so its own command does not come back to it.
  tellOtherTabs('lock');
  runLogoutCallbacks();
  browser.dispatchEvent(new Event('storage'));
  expect(lock).not.toHaveBeenCalled();
  expect(Number(localStorage.getItem('zuvori-last-signOut'))).toBeGreaterThan(2);
});
