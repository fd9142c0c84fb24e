/*
 * Runs the sign-in, lock and logout code through sequences of steps and checks whether the till
 * ends signed in, locked or open. The faked fetch answers as the manager and the faked
 * httpService.post as the waiter, so the user's id tells whose sign-in came last. Stores, saved
 * login and sessionProof are shared by all steps. Before each test the till is signed in with a
 * typed password, unlocked, and has a remembered login.
 */
import { answer } from '@dev/testing/answers';
import { waitFor } from '@testing-library/react-native';
import { apiConfigService } from '@/core/config/apiConfigService';
import { httpService } from '@/core/http/httpService';
import type { HttpResult } from '@/core/http/httpTypes';
import { sessionProof } from '@/core/http/sessionSource';
import { nativeStorageAdapter } from '@/core/native/nativeStorageAdapter';
import { initializeStorage } from '@/core/ports/storageAdapter';
import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import { logout } from '@/core/session/auth/logout';
import { type Branch, useBTMStore } from '@/core/session/btmStore';
import { useRoleStore } from '@/core/session/rights/roleStore';
import { watchSession } from '@/core/session/sessionEvents';
import { storageService } from '@/core/session/storageService';
import { handleLogout, lockApp, lockThisTab } from '../lock/lockActions';
import { useLockScreenStore } from '../lock/lockScreenStore';
import { useAuthFormStore } from './authFormStore';
import { handleLogin, loadSavedLoginData } from './login';

jest.mock('@/ui/feedback/showMessage');

const token = { accessToken: 'a', refreshToken: 'r', expirationDate: '2099-01-01' };
const manager = { id: 'manager', role: 'admin', branchId: 'b1', isOnboarded: true };
const body = JSON.stringify({ data: { user: manager, token } });
const accepted = { ok: true, status: 200, text: async () => body };
/**
 * setImmediate fires after the promise callbacks that are already queued, so work that nobody
 * awaited can move on first.
 */
const settle = () => new Promise(setImmediate);

/**
 * These are functions, not snapshots: each call reads the current state of the store.
 */
const forms = useAuthFormStore.getState;
const lock = useLockScreenStore.getState;
const loginRequest = jest.fn();
const get = jest.spyOn(httpService, 'get');

beforeAll(() => {
  // No wait before an automatic sign-in.
  jest.spyOn(Math, 'random').mockReturnValue(0);
  jest.spyOn(console, 'log').mockImplementation();
  jest.spyOn(httpService, 'post').mockResolvedValue(answer({ user: { id: 'waiter' }, token }));
  apiConfigService.getConfig().SERVER_CREDENTIALS = 'https://cloud.example/credentials/v1/';
  globalThis.fetch = loginRequest;
  initializeStorage(nativeStorageAdapter);
  watchSession();
});
// The saved login is cleared before restart, or the previous test's login would be used for an
// automatic sign-in. Remember-me must be on before typePassword, because handleLogin saves the
// login only then.
beforeEach(async () => {
  loginRequest.mockResolvedValue(accepted);
  get.mockResolvedValue(answer([]));
  useAuthCoreStore.getState().setAuthRememberMe(true);
  await storageService.clearLoginData();
  await restart();
  await typePassword();
});

/**
 * These values make mayReopenSession agree. An earlier sign-in has left hadSession true, so its
 * random wait still runs, but lasts 0 ms.
 */
async function restart() {
  Object.assign(sessionProof, { reopenedAt: 0, isGiven: true });
  await endSession();
}

/**
 * Leaves sessionProof alone, so the limits of mayReopenSession apply. Lock and form are reset in
 * memory, so a lock or password seen afterwards comes from the saved login.
 */
async function endSession() {
  await settle();
  useAuthCoreStore.setState({ authIsAuthenticated: false, authToken: null });
  lock().resetLockScreen();
  forms().resetAuthLoginPageForm();
  await loadSavedLoginData();
}

/**
 * Only the next request fails: the automatic sign-in ends with a pre-filled form, and a later
 * handleLogin is accepted.
 */
async function restartOffline() {
  loginRequest.mockRejectedValueOnce(new TypeError('Network request failed'));
  await restart();
}

async function typePassword() {
  forms().setAuthLoginPageEmail('mudur@lokanta.test');
  forms().setAuthLoginPagePassword('sifre123');
  await handleLogin();
}

const isSignedIn = () => useAuthCoreStore.getState().authIsAuthenticated;
/**
 * Like refuse, this only queues an answer. It takes effect at the next cloud request, which may
 * come some steps later.
 */
const loseConnection = () => loginRequest.mockRejectedValueOnce(new TypeError('Network request failed'));
const refuse = () => loginRequest.mockResolvedValueOnce({ ok: false, status: 403, text: async () => '{}' });

const enterPin = () => lock().loginWithPin('5678');

// The steps start from an unlocked till. In "a pre-filled sign-in", loadSavedLoginData locks the
// till again through requiresPin and marks the password as remembered, so handleLogin signs in
// without unlocking. A refusal alone adds no lock.
test.each([
  { after: 'a restart', steps: [restart], isLocked: false },
  { after: 'a restart while locked', steps: [lockApp, restart], isLocked: true },
  { after: 'a restart by a PIN user', steps: [lockApp, enterPin, restart], isLocked: true },
  { after: 'a pre-filled sign-in', steps: [lockApp, restartOffline, handleLogin], isLocked: true },
  {
    after: 'a pre-filled sign-in and a restart',
    steps: [lockApp, restartOffline, handleLogin, restart],
    isLocked: true,
  },
  {
    after: 'a pre-filled sign-in that another tab has locked meanwhile',
    steps: [restartOffline, lockThisTab, handleLogin],
    isLocked: true,
  },
  { after: 'a sign-in that was refused once', steps: [refuse, restart, handleLogin], isLocked: false },
  { after: 'a typed password', steps: [lockApp, restartOffline, typePassword], isLocked: false },
  {
    after: 'a typed password and a restart',
    steps: [lockApp, restartOffline, typePassword, restart],
    isLocked: false,
  },
])('after $after the till is locked: $isLocked', async ({ steps, isLocked }) => {
  for (const step of steps) await step();
  expect(useAuthCoreStore.getState().authIsAuthenticated).toBe(true);
  expect(lock().isLocked).toBe(isLocked);
});

// Tries each ordered pair of the 8 acts from 3 locked starts, 192 runs in all, and looks at the
// till after each act.
test('nothing but a PIN or a typed password opens a locked till', async () => {
  // Unlike restart, this keeps the lock store as it is, so the lock must survive in memory too.
  const loseSession = async () => {
    if (!isSignedIn()) return;
    useAuthCoreStore.getState().authLogout();
    Object.assign(sessionProof, { reopenedAt: 0, isGiven: true });
    forms().resetAuthLoginPageForm();
    await loadSavedLoginData();
  };
  const tapSignIn = async () => {
    if (!isSignedIn()) await handleLogin();
  };
  const acts = {
    restart,
    loseSession,
    tapSignIn,
    loseConnection,
    refuse,
    forget: () => useAuthCoreStore.getState().setAuthRememberMe(false),
    // No password is typed here, so the sign-in that follows must leave the lock on.
    typeOtherName: () => forms().setAuthLoginPageEmail('garson@lokanta.test'),
    signOut: async () => {
      if (isSignedIn()) await handleLogout();
    },
  };
  const names = Object.keys(acts) as (keyof typeof acts)[];
  const pairs = names.flatMap((first) => names.map((second) => [first, second] as const));
  // Collected instead of asserted at once, so that a failure lists all opening sequences, such as
  // "lockApp restart,refuse".
  const opened: string[] = [];
  // The third start ends with loseSession: a till just opened by PIN is rightly unlocked and would
  // be recorded.
  for (const start of [[lockApp], [lockApp, restartOffline], [lockApp, enterPin, loseSession]]) {
    for (const pair of pairs) {
      // mockReset also drops queued answers that the previous pair did not use; mockClear would
      // keep them.
      loginRequest.mockReset().mockResolvedValue(accepted);
      useAuthCoreStore.getState().setAuthRememberMe(true);
      await restart();
      await typePassword();
      for (const step of start) await step();
      // A queued failure can use up the first tap, so a second one follows.
      for (const name of [...pair, 'tapSignIn', 'tapSignIn'] as const) {
        await acts[name]();
        if (isSignedIn() && !lock().isLocked) opened.push(`${start.at(-1)?.name} ${pair}`);
      }
    }
  }
  expect(opened).toEqual([]);
});

// The name stays in the form in each case. The password stays only if its owner signs out of an
// unlocked till.
test.each([
  { how: 'as the password’s owner', steps: [logout], password: 'sifre123' },
  { how: 'on the lock screen', steps: [lockApp, handleLogout], password: '' },
  { how: 'as a PIN user', steps: [lockApp, enterPin, logout], password: '' },
])('signing out $how leaves the password "$password" in the form', async ({ steps, password }) => {
  for (const step of steps) await step();
  await restart();
  expect(useAuthCoreStore.getState().authIsAuthenticated).toBe(false);
  expect(forms().authLoginPageForm).toMatchObject({ email: 'mudur@lokanta.test', password });
});

test.each([
  { failure: 'no response', status: 0, isRemembered: true },
  { failure: 'an overloaded cloud', status: 503, isRemembered: true },
  { failure: 'a refusal', status: 401, isRemembered: false },
])('after an automatic sign-in with $failure the login is still remembered: $isRemembered', async (row) => {
  const { status, isRemembered } = row;
  // Status 0 stands for no response at all, which restartOffline produces by a rejected fetch.
  if (status) loginRequest.mockResolvedValueOnce({ ok: false, status, text: async () => '{}' });
  await (status ? restart() : restartOffline());
  expect(forms().authLoginPageForm).toMatchObject({ isInitialized: true, password: 'sifre123' });
  // The failed attempt leaves the form filled in each case. Only a second restart shows whether
  // the automatic sign-in is still on.
  await restart();
  expect(useAuthCoreStore.getState().authIsAuthenticated).toBe(isRemembered);
});

test('a session that the cloud ends at once is reopened only once', async () => {
  loginRequest.mockClear();
  await endSession();
  await endSession();
  expect(loginRequest).toHaveBeenCalledTimes(1);
  expect(forms().authLoginPageForm).toMatchObject({ isInitialized: true, isLoading: false });
  // Some requests may have succeeded.
  sessionProof.isGiven = true;
  // Accepted requests are not enough: the session is still younger than SHORTEST_SESSION_MS.
  await endSession();
  expect(loginRequest).toHaveBeenCalledTimes(1);
  // Makes the session 10 seconds old, which is just enough. The sign-in that follows sets isGiven
  // to false again, so ageing the next session does not help.
  sessionProof.reopenedAt -= 10_000;
  await endSession();
  expect(loginRequest).toHaveBeenCalledTimes(2);
  // This session ended later, but no request has succeeded in it.
  sessionProof.reopenedAt -= 10_000;
  await endSession();
  expect(loginRequest).toHaveBeenCalledTimes(2);
});

test('a PIN user does not get the permissions of a slow automatic sign-in', async () => {
  let sendBranches = (_: HttpResult<never>) => {};
  // Holds back the branches, so handlePostLogin of the manager stays waiting in fetchBranches.
  get.mockClear().mockReturnValueOnce(new Promise((resolve) => (sendBranches = resolve)));
  lockApp();
  const started = restart();
  // The PIN must come after the manager's sign-in has reached this request; earlier, the test
  // would not meet the overlap.
  await waitFor(() => expect(get).toHaveBeenCalled());
  await enterPin();
  // handlePostLogin now goes on, finds the waiter as authUser and stops before it loads the
  // manager's permissions.
  sendBranches(answer([]));
  await started;
  expect(useAuthCoreStore.getState().authUser?.id).toBe('waiter');
  expect(useRoleStore.getState()).toMatchObject({ roleOwnerId: 'waiter', roleUserRole: { isAdmin: false } });
});

test('an automatic sign-in loads the role in the till’s branch, not in the user’s own', async () => {
  // The manager's own branch is b1, so b2 in the request can only come from the till.
  useBTMStore.setState({ selectedBranch: { id: 'b2' } as Branch });
  // Forgets the role requests of the sign-in in beforeEach.
  get.mockClear();
  await restart();
  const roleRequests = get.mock.calls.map(([url]) => url).filter((url) => url.includes('role-users'));
  expect(roleRequests).toEqual([expect.stringContaining('BranchId=b2')]);
});
