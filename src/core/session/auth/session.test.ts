/*
 * Runs the real session stores together, with only the network, the demo code and a few single
 * methods faked. The tests cover sign-in and its error texts, entering and leaving demo mode,
 * which branch survives a sign-in, what a change of company or branch clears, and what a sign-out
 * keeps. The stores, the query cache and the listeners are shared by all tests, so each test
 * starts from a reset state and has to remove the watchers it adds.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { waitFor } from '@testing-library/react-native';
import { apiConfigService } from '@/core/config/apiConfigService';
import { buildSettings } from '@/core/config/buildSettings';
import { registerDemoMode } from '@/core/http/demoMode';
import { httpService } from '@/core/http/httpService';
import { logService } from '@/core/log/logService';
import { nativeStorageAdapter } from '@/core/native/nativeStorageAdapter';
import { initializeStorage } from '@/core/ports/storageAdapter';
import { queryClient } from '@/core/query/queryClient';
import { type Branch, type Terminal, useBTMStore } from '../btmStore';
import { type BranchSettings, useConfigStore } from '../configStore';
import { onBranchChanged, onLogout, onSessionEnded, watchSession } from '../sessionEvents';
import { storageService } from '../storageService';
import { useAuthCoreStore } from './authCoreStore';
import type { AuthUser } from './authTypes';
import { logout } from './logout';

const token = { accessToken: 'a', refreshToken: 'r', expirationDate: '2099-01-01' };
/**
 * Branches b1 and b2 are allowed; the tests use b9 as one that is not.
 */
const ayse: AuthUser = { id: 'ayse', companyId: 'c1', branches: ['b1', 'b2'], branchId: 'b1' };
const branch = (id: string, companyId = 'c1') => ({ id, companyId, name: id, isActive: true }) as Branch;

/** Fakes the credentials service with one response. Returns a getter for the request bodies. */
function mockCredentials(status: number, body: string) {
  // The body is handed over as raw text, so a test can also answer with something that is not
  // JSON.
  const request = jest.fn(async () => ({ ok: status < 300, status, text: async () => body }));
  globalThis.fetch = request as unknown as typeof fetch;
  // Reads the recorded calls when it is called, so requests made after the setup are included. The
  // options are the second argument of fetch.
  return () =>
    (request.mock.calls as unknown[][]).map(([, options]) =>
      JSON.parse((options as RequestInit).body as string),
    );
}
/**
 * Goes through authLogin and not setAuthCredentials, because only the former checks the selected
 * branch against the user.
 */
const signIn = (user: AuthUser) => {
  mockCredentials(200, JSON.stringify({ data: { user, token } }));
  return useAuthCoreStore.getState().authLogin({ username: 'x', password: 'y' });
};

/**
 * Replaces the demo code that is loaded on demand. Starting it turns on sandbox mode and selects a
 * branch of the company "demo", the two traces that a later real sign-in has to remove.
 */
const demo = {
  ensureDemoRoutesRegistered: () => {},
  matchDemoRoute: async () => null,
  sandboxFallback: () => ({ success: true, data: null, status: 200 }) as const,
  startDemoSession: () => {
    useConfigStore.getState().setConfigSandboxMode(true);
    useBTMStore.getState().setSelectedBranch(branch('demo', 'demo'));
    return { user: { id: 'demo', companyId: 'demo' }, token };
  },
  endDemoSession: () => useConfigStore.getState().setConfigSandboxMode(false),
};
/**
 * A mock, so that tests can count the loads and make one fail.
 */
const loadDemo = jest.fn(async () => demo);
registerDemoMode(loadDemo);

beforeAll(async () => {
  apiConfigService.getConfig().SERVER_CREDENTIALS = 'https://cloud.example/credentials/v1/';
  initializeStorage(nativeStorageAdapter);
  // The first read of the stores waits for the storage installed above. This lets the waiting
  // reads run now, so that they do not overwrite state set by a test.
  await new Promise(setImmediate);
});
beforeEach(() => {
  useAuthCoreStore.getState().authLogout();
  useBTMStore.getState().resetBranchTerminalOnLogout();
  useConfigStore.getState().setConfigSandboxMode(false);
  // Comes last, because the sign-out above may itself load the demo code if the previous test
  // ended in demo mode.
  loadDemo.mockClear();
});

const CONNECTION = 'Bağlantı hatası. Lütfen tekrar deneyin.';

test.each([
  { response: 'a refusal', status: 401, body: '{"message":"Şifre yanlış"}', error: 'Şifre yanlış' },
  { response: 'a refusal without a message', status: 400, body: '{}', error: 'Giriş başarısız' },
  { response: 'an error page', status: 502, body: '<html>', error: CONNECTION },
  { response: 'a success without a session', status: 200, body: '{"message":"ok"}', error: CONNECTION },
])('$response fails the login with an error message', async ({ status, body, error }) => {
  mockCredentials(status, body);
  const login = await useAuthCoreStore.getState().authLogin({ username: 'x', password: 'y' });
  // A failed login resolves to null and does not throw; the reason is found only in the state
  // checked below.
  expect(login).toBeNull();
  expect(useAuthCoreStore.getState()).toMatchObject({
    authError: error,
    authLoading: false,
    authIsAuthenticated: false,
  });
});

test('a login distinguishes a network failure from a missing cloud address', async () => {
  const { authLogin } = useAuthCoreStore.getState();
  // A fetch without a connection rejects with a TypeError and gives no response at all, unlike the
  // error page in the table above.
  globalThis.fetch = () => Promise.reject(new TypeError('Network request failed'));
  await authLogin({ username: 'x', password: 'y' });
  expect(useAuthCoreStore.getState().authError).toBe(CONNECTION);

  const config = apiConfigService.getConfig();
  const address = config.SERVER_CREDENTIALS;
  // Without a host the address is only a path, which has to be reported as a configuration problem
  // and not as a lost connection.
  config.SERVER_CREDENTIALS = '/credentials/v1/';
  await authLogin({ username: 'x', password: 'y' });
  // Restored before the expectation, so that a failure there does not leave the later tests
  // without an address.
  config.SERVER_CREDENTIALS = address;
  expect(useAuthCoreStore.getState().authError).toContain('EXPO_PUBLIC_CLOUD');
});

test('tokens, passwords and PINs are never written to plain storage', async () => {
  // Every secret value in this test contains "secret-", so one search of the storage covers all of
  // them.
  const secrets = { ...token, accessToken: 'secret-access', refreshToken: 'secret-refresh' };
  await storageService.setLoginData({ username: 'ayse', password: 'secret-password', autoLogin: true });
  const user = { id: 'stored-user', password: 'secret-password', pinCode: 'secret-pin' };
  mockCredentials(200, JSON.stringify({ data: { user, token: secrets } }));
  await useAuthCoreStore.getState().authLogin({ username: 'ayse', password: 'secret-password' });

  const stored = async () => JSON.stringify(await AsyncStorage.multiGet(await AsyncStorage.getAllKeys()));
  // Waiting until the user is stored proves that the write has happened. Without it the next check
  // could pass on storage that is still empty.
  await waitFor(async () => expect(await stored()).toContain('stored-user'));
  expect(await stored()).not.toContain('secret-');
});

test('"admin" opens the demo account of the cloud only where the deployment has one', async () => {
  // A refusal is enough, since only the credentials that were sent matter here.
  const sent = mockCredentials(401, '{}');
  const { authLogin } = useAuthCoreStore.getState();
  await authLogin({ username: 'admin', password: '' });
  // Set after the first login, which therefore shows the behaviour of a deployment without a demo
  // account.
  Object.assign(buildSettings, {
    demoShortcutPassword: '1234',
    demoAccountEmail: 'demo@cloud.example',
    demoAccountPassword: 'long',
  });
  await authLogin({ username: 'admin', password: '1234' });
  await authLogin({ username: 'admin', password: '4321' });
  // Only the second login is exchanged for the demo account. The third has the wrong shortcut
  // password and is sent as typed.
  expect(sent()).toEqual([
    { username: 'admin', password: '' },
    { username: 'demo@cloud.example', password: 'long' },
    { username: 'admin', password: '4321' },
  ]);
});

test('the demo signs in without a request; after a restart a real sign-in ends it', async () => {
  // Any request would fail with this status, so the demo login can succeed only without one.
  const sent = mockCredentials(500, '');
  const { demoCredential } = buildSettings;
  await useAuthCoreStore.getState().authLogin({ username: demoCredential, password: demoCredential });
  expect(sent()).toEqual([]);
  expect(useAuthCoreStore.getState()).toMatchObject({ authIsAuthenticated: true, authIsBeta: false });

  // Imitates a restart: these two fields are not persisted, while the demo user, the sandbox mode
  // and the demo branch are still there.
  useAuthCoreStore.setState({ authIsAuthenticated: false, authToken: null });
  await signIn({ id: 'ayse' });
  expect(useAuthCoreStore.getState().authUser?.id).toBe('ayse');
  expect(useConfigStore.getState().configSandboxMode).toBe(false);
  expect(useBTMStore.getState().selectedBranch).toBeNull();
});

test('a real sign-in ends demo mode even if the demo code fails to load', async () => {
  useConfigStore.getState().setConfigSandboxMode(true);
  // Only the next load fails. Sandbox mode must then be switched off without the demo's own
  // endDemoSession, which never became available.
  loadDemo.mockRejectedValueOnce(new Error('offline'));
  await signIn(ayse);
  expect(useConfigStore.getState().configSandboxMode).toBe(false);
});

test('a registration after an abandoned demo is sent to the cloud', async () => {
  useConfigStore.getState().setConfigSandboxMode(true);
  // Reads the mode at the moment of the request, so the error text reveals whether the demo was
  // left before or after sending.
  const post = jest.spyOn(httpService, 'post').mockImplementation(async () => {
    const isDemo = useConfigStore.getState().configSandboxMode;
    return { success: false, status: 409, error: isDemo ? 'demo' : 'Bu e-posta kayıtlı' };
  });
  const registration = { companyName: 'C', fullName: 'A', email: 'a@c', phoneNumber: '5', password: 'p' };
  expect(await useAuthCoreStore.getState().authRegister(registration)).toBe(false);
  expect(useAuthCoreStore.getState().authError).toBe('Bu e-posta kayıtlı');
  post.mockRestore();
});

test.each([
  { kept: 'the own branch', selected: branch('b2'), user: ayse, left: 'b2' },
  {
    kept: 'any branch for a user without a branch list',
    selected: branch('b9'),
    user: { ...ayse, branches: [] },
    left: 'b9',
  },
  { kept: 'no unauthorised branch', selected: branch('b9'), user: ayse, left: undefined },
  {
    kept: 'no branch of another company',
    selected: branch('b1', 'c2'),
    user: { ...ayse, branches: undefined },
    left: undefined,
  },
])('a sign-in keeps $kept', async ({ selected, user, left }) => {
  useBTMStore.getState().setSelectedBranch(selected);
  await signIn(user);
  // For ayse, b9 is not in [b1, b2] and is cleared, but with an empty list it stays. A branch of
  // c2 is cleared because her company is c1, even without a list.
  expect(useBTMStore.getState().selectedBranch?.id).toBe(left);
});

test('a change of company or branch clears the cache and the business date, and notifies listeners', async () => {
  const events: string[] = [];
  const stops = [
    onSessionEnded(() => events.push('session ended')),
    onBranchChanged(() => events.push('branch changed')),
    watchSession(),
  ];
  // Fills the cache and the business date, runs one step and returns the events it caused,
  // followed by the state of the cache.
  const eventsOf = (step: () => unknown) => {
    queryClient.setQueryData(['orders'], []);
    useConfigStore.getState().setConfigBusinessDate({ date: '2026-03-10', isOpen: true });
    // Empties the same array that the listeners push to; a new array would not receive their
    // events.
    events.length = 0;
    step();
    // The business date must be cleared exactly when the step caused an event.
    expect(useConfigStore.getState().configBusinessDate === null).toBe(events.length > 0);
    // An empty array is truthy, so "cache empty" means that the entry itself is gone.
    return [...events, queryClient.getQueryData(['orders']) ? 'cache kept' : 'cache empty'];
  };
  const { setAuthCredentials, authLogout } = useAuthCoreStore.getState();
  const { setSelectedBranch, resetBranchTerminalOnLogin } = useBTMStore.getState();

  expect(eventsOf(() => setAuthCredentials(ayse, token))).toEqual(['cache kept']);
  expect(eventsOf(() => setSelectedBranch(branch('b1')))).toEqual(['cache kept']);
  // Another user of the same company may go on using the cached data.
  expect(eventsOf(() => setAuthCredentials({ ...ayse, id: 'can' }, token))).toEqual(['cache kept']);
  // The id decides: a new name for the same branch is no change.
  expect(eventsOf(() => setSelectedBranch({ ...branch('b1'), name: 'Merkez' }))).toEqual(['cache kept']);
  expect(eventsOf(resetBranchTerminalOnLogin)).toEqual(['cache kept']);
  // The last selected branch was b1, and the reset in between has not made that forgotten, so b2
  // counts as a change.
  expect(eventsOf(() => setSelectedBranch(branch('b2')))).toEqual(['branch changed', 'cache empty']);
  expect(eventsOf(authLogout)).toEqual(['session ended', 'cache empty']);

  // After a restart without a sign-out, the previous user is still in the store.
  useAuthCoreStore.setState({ authUser: ayse });
  // Belongs to the previous user and must not carry over to a user of another company, as checked
  // below.
  useBTMStore.getState().setAuthorizedBranchIds(['b1']);
  expect(eventsOf(() => setAuthCredentials({ id: 'eve', companyId: 'c2' }, token))).toEqual([
    'session ended',
    'cache empty',
  ]);
  expect(useBTMStore.getState().authorizedBranchIds).toEqual([]);
  // The listeners would otherwise stay registered and react to the state changes of later tests.
  for (const stop of stops) stop();
});

test.each([
  { next: 'b1', settings: 'kept' },
  { next: 'b2', settings: 'cleared' },
])("after a sign-out and a restart, selecting $next leaves b1's settings $settings", async (row) => {
  // Ending one watcher and starting another imitates a restart. The second starts after the
  // sign-out and has not seen b1 selected, yet must still recognise whose settings are stored.
  const endRun = watchSession();
  useBTMStore.getState().setSelectedBranch(branch('b1'));
  useConfigStore.getState().setConfigBranchSettings({ branchId: 'b1' } as BranchSettings);
  await logout();
  endRun();

  const stop = watchSession();
  useBTMStore.getState().setSelectedBranch(branch(row.next));
  expect(useConfigStore.getState().configBranchSettings ? 'kept' : 'cleared').toBe(row.settings);
  stop();
});

test('the log is kept for the next user of the company and cleared for another company', async () => {
  const stop = watchSession();
  const clear = jest.spyOn(logService, 'clear');
  // The first sign-in only sets a known starting company, so its count is dropped. The change from
  // c1 to c1 then clears nothing, and the change from c1 to c2 clears once.
  const [, ...clearings] = ['c1', 'c1', 'c2'].map((companyId) => {
    clear.mockClear();
    // Signs out before each sign-in, so the comparison has to work with the company of a session
    // that has already ended.
    useAuthCoreStore.getState().authLogout();
    useAuthCoreStore.getState().setAuthCredentials({ id: `of ${companyId}`, companyId }, token);
    return clear.mock.calls.length;
  });
  expect(clearings).toEqual([0, 1]);
  stop();
});

test('signing out clears branch and terminal, keeps the remembered login and does not load the demo', async () => {
  const clearDelivery = jest.fn();
  // Takes the place of a feature that drops its own state when the user signs out.
  const stop = onLogout(clearDelivery);
  await signIn(ayse);
  useBTMStore.getState().setSelectedBranch(branch('b1'));
  useBTMStore.getState().setSelectedModule('pos');
  await storageService.setSelectedTerminal({ id: 't1' } as Terminal);
  // A preference unrelated to the session, so it has to survive the clearing of the selections.
  await storageService.setNumpadPinned(true);
  await storageService.setLoginData({ username: 'ayse', password: 'p', autoLogin: true });

  await logout();
  expect(useAuthCoreStore.getState()).toMatchObject({ authIsAuthenticated: false, authUser: null });
  // The chosen module stays, although branch and terminal are cleared.
  expect(useBTMStore.getState()).toMatchObject({ selectedBranch: null, selectedModule: 'pos' });
  expect(await storageService.getSelectedTerminal()).toBeNull();
  expect(await storageService.getNumpadPinned()).toBe(true);
  // Only automatic sign-in is turned off; the password stays remembered because this was not a PIN
  // sign-in.
  expect(await storageService.getLoginData()).toEqual({ username: 'ayse', password: 'p', autoLogin: false });
  expect(clearDelivery).toHaveBeenCalledTimes(1);
  // The sign-out checks for sandbox mode first, so a real session has no reason to load the demo.
  expect(loadDemo).not.toHaveBeenCalled();
  stop();
});
