/*
 * Drives the lock screen through the real hook and stores, replacing only the `get` and `post`
 * calls of `httpService`. Each test starts with a signed-in manager, locks the till and types
 * digits; the mounted hook then submits the PIN by itself, and the mocked reply decides what the
 * stores hold afterwards. Timers and the clock are fake, so pauses pass only when a test advances
 * them. Since the stores are shared by the whole module, `beforeEach` has to put session, branch,
 * role and wrong-PIN count back.
 */
import { answer } from '@dev/testing/answers';
import { act, renderHook } from '@testing-library/react-native';
import { httpService } from '@/core/http/httpService';
import type { HttpResult } from '@/core/http/httpTypes';
import { sessionSource } from '@/core/http/sessionSource';
import { nativeStorageAdapter } from '@/core/native/nativeStorageAdapter';
import { initializeStorage } from '@/core/ports/storageAdapter';
import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import type { AuthUser } from '@/core/session/auth/authTypes';
import { type Branch, useBTMStore } from '@/core/session/btmStore';
import * as otherTabs from '@/core/session/otherTabs';
import { useRoleStore } from '@/core/session/rights/roleStore';
import { watchSession } from '@/core/session/sessionEvents';
import { storePersistStorage } from '@/core/store/persistState';
import { useLockScreenStore } from './lockScreenStore';
import { useLockScreen } from './useLockScreen';

const token = { accessToken: 'a', refreshToken: 'r', expirationDate: '2099-01-01' };
const manager: AuthUser = { id: 'manager', companyId: 'c1', branchId: 'b1', branches: ['b1', 'b2'] };
const waiter: AuthUser = { id: 'waiter', companyId: 'c1', roleId: 'waiter-role', branches: ['b2'] };
/**
 * Typed with `never`, so that one helper fits wherever a result of some data type is expected.
 */
const refused = (error: string) => ({ success: false, status: 400, error }) as HttpResult<never>;

const post = jest.spyOn(httpService, 'post');
/**
 * Reads the store anew on each call, so an assertion never sees an old snapshot.
 */
const lock = useLockScreenStore.getState;
const userId = () => useAuthCoreStore.getState().authUser?.id;

initializeStorage(nativeStorageAdapter);
watchSession();

beforeEach(() => {
  jest.useFakeTimers();
  post.mockReset();
  jest.spyOn(httpService, 'get').mockImplementation(async (url) =>
    // No user has a branch-specific role.
    answer(
      url.includes('role-id-actions?RoleId=waiter-role')
        ? [{ actionName: 'Satış Ekranı', status: true }]
        : [],
    ),
  );
  useAuthCoreStore.getState().setAuthCredentials(manager, token);
  useBTMStore.setState({ selectedBranch: { id: 'b2', isMasterBranch: true } as Branch });
  useRoleStore.getState().setRoleIsAdmin(true);
  lock().resetLockScreen();
  // `resetLockScreen` leaves these two fields alone, so a pause from one test would otherwise
  // block the PINs of the next.
  useLockScreenStore.setState({ wrongPinCount: 0, pinPauseEnd: 0 });
});
afterEach(() => jest.useRealTimers());

/**
 * Mounts the hook and locks. `type` enters its digits within one `act`, so the effect that submits
 * a complete PIN has run by the time it resolves.
 */
function lockTill() {
  const { result } = renderHook(useLockScreen);
  act(() => result.current.lockApp());
  const type = (digits: string) =>
    act(async () => {
      for (const digit of digits) result.current.handlePinInput(digit);
    });
  return { till: result, type };
}

const REFUSED = 'PIN ile giriş başarısız';

test.each([
  { response: 'a refusal', sent: refused('Hatalı PIN'), message: 'Hatalı PIN' },
  { response: 'a refusal without a message', sent: refused(''), message: REFUSED },
  {
    response: 'a success without a session',
    sent: answer({ data: null, message: 'Hatalı PIN' }),
    message: REFUSED,
  },
  { response: 'a user without a token', sent: answer({ user: waiter }), message: REFUSED },
])('$response keeps the till locked and allows a retry', async ({ sent, message }) => {
  const { till, type } = lockTill();
  post.mockResolvedValue(sent);
  await type('1234');
  expect(till.current).toMatchObject({ isLocked: true, errorMessage: message, pinInput: '' });
  expect(userId()).toBe('manager');

  // Neither Escape nor Enter ends the pause.
  act(() => till.current.handleClearPin());
  // The four digits are accepted during the pause but not sent, and calling `handleLogin` directly
  // sends nothing either. After 1.5 seconds they go out without another key press, which makes the
  // second call.
  await type('5678');
  await act(() => till.current.handleLogin());
  expect(post).toHaveBeenCalledTimes(1);
  await act(() => jest.advanceTimersByTimeAsync(1500));
  expect(post).toHaveBeenCalledTimes(2);
});

test('a session that cannot be renewed ends, so that the remembered login opens a new one', async () => {
  const { type } = lockTill();
  post.mockImplementation(async () => {
    // The session ends while the request is still running. `loginWithPin` then returns early,
    // without counting a wrong PIN and without clearing `isPinLoading`, so the next
    // `setLocked(true)` has to clear it.
    sessionSource.end();
    return { ...refused('HTTP 401'), status: 401 };
  });
  await type('1234');
  expect(useAuthCoreStore.getState().authIsAuthenticated).toBe(false);
  // As the next sign-in does.
  act(() => lock().setLocked(true));
  expect(lock()).toMatchObject({ isLocked: true, isPinLoading: false, wrongPinCount: 0 });
});

test('from the fifth wrong PIN on, the pad stays closed, longer each time, also after a restart', async () => {
  const { till, type } = lockTill();
  const wait = (seconds: number) => act(() => jest.advanceTimersByTimeAsync(seconds * 1000));
  const tryPin = async (digits: string) => {
    await type(digits);
    await wait(2);
  };
  // Replies with status 0 must not count as wrong PINs: nine of them in a row start no pause.
  post.mockResolvedValue({ ...refused(''), status: 0 });
  for (let lost = 0; lost < 9; lost++) await tryPin('1234');
  // An empty success does count. It is the first wrong PIN and the three refusals below are the
  // second to fourth, so the fifth follows after `mockClear`.
  post.mockResolvedValue(answer(null));
  await tryPin('1234');
  post.mockResolvedValue(refused('Hatalı PIN'));
  for (let wrong = 1; wrong < 4; wrong++) await tryPin('1234');
  // Forgets the earlier calls but keeps the mocked refusal. The single call expected below is the
  // fifth wrong PIN; the attempt after it falls into the 30-second pause and is not sent.
  post.mockClear();
  await tryPin('1234');
  expect(till.current.errorMessage).toContain('29 saniye');
  await tryPin('1234');
  expect(post).toHaveBeenCalledTimes(1);

  await act(async () => {
    const { persist, setState } = useLockScreenStore;
    await persist.flush();
    // Imitates a restart: keep the stored text, empty the store, put the text back and load it.
    // The second `flush` must come before `setItem`, or a pending write of the zeros could replace
    // the restored text.
    const stored = await storePersistStorage.getItem(persist.key);
    lock().resetLockScreen();
    setState({ wrongPinCount: 0, pinPauseEnd: 0 });
    await persist.flush();
    await storePersistStorage.setItem(persist.key, String(stored));
    await persist.reload();
  });
  const restarted = lockTill();
  await restarted.type('1234');
  // Two attempts of 2 seconds each have passed since the pause began, so 26 of its 30 seconds are
  // left.
  expect(restarted.till.current.errorMessage).toContain('26 saniye');
  await wait(27);
  await restarted.type('1234');
  // The sixth wrong PIN doubles the pause to 60 seconds: after 59 it still holds, and 2 seconds
  // later a right PIN is accepted and clears the count.
  await wait(59);
  expect(restarted.till.current.errorMessage).toContain('Çok fazla hatalı PIN');
  await wait(2);
  post.mockResolvedValue(answer({ user: waiter, token }));
  await restarted.type('5678');
  expect(restarted.till.current).toMatchObject({ isLocked: false });
  expect(lock()).toMatchObject({ wrongPinCount: 0, pinPauseEnd: 0 });
});

test('no pause after a wrong PIN is longer than ten minutes', async () => {
  const { type } = lockTill();
  // With 20 earlier wrong PINs the doubling would give 30,000 × 2^16 milliseconds, so the upper
  // limit applies. The exact comparison works because the fake clock stands still.
  useLockScreenStore.setState({ wrongPinCount: 20 });
  post.mockResolvedValue(refused('Hatalı PIN'));
  await type('1234');
  expect(lock().pinPauseEnd - Date.now()).toBe(600_000);
});

test('locking the till locks the other tabs of its browser', () => {
  const tell = jest.spyOn(otherTabs, 'tellOtherTabs');
  lockTill();
  expect(tell).toHaveBeenCalledWith('lock');
});

test('unlocking loads the PIN user’s permissions for the selected branch', async () => {
  const { till, type } = lockTill();
  post.mockResolvedValue(answer({ user: { ...waiter }, token }));
  // The fifth digit is dropped because the input is already full, so `1234` is sent, and only
  // once.
  await type('12345');
  expect(post).toHaveBeenCalledTimes(1);
  // The header carries the branch selected on the till, `b2`, and not the manager's own `b1`.
  const [url, body, options] = post.mock.calls[0]!;
  expect([url.split('/').pop(), body, options?.headers]).toEqual([
    'pincode',
    { pinCode: '1234' },
    { 'x-branch-key': 'b2' },
  ]);

  expect(till.current).toMatchObject({ isLocked: false, pinInput: '' });
  expect(userId()).toBe('waiter');
  expect(useBTMStore.getState().authorizedBranchIds).toEqual(['b2']);
  // `beforeEach` made the manager an admin. The waiter must end up with just the one permission
  // that the mocked role returns.
  const { salesPage, reportPage, isAdmin } = useRoleStore.getState().roleUserRole;
  expect({ salesPage, reportPage, isAdmin }).toEqual({ salesPage: true, reportPage: false, isAdmin: false });
});

test('signing out ends the session before the lock and ignores a late PIN response', async () => {
  const { till, type } = lockTill();
  let respond = (_: HttpResult<never>) => {};
  // The promise runs its callback at once, so `respond` is already the real resolver when the PIN
  // is typed.
  post.mockReturnValue(new Promise((resolve) => (respond = resolve)));
  await type('1234');
  // Collects who is signed in at every store change that finds the till unlocked. The set must
  // hold exactly `undefined`: the manager's id would mean the lock opened too early, and an empty
  // set that it never opened.
  const signedInWhenUnlocked: (string | undefined)[] = [];
  const stop = useLockScreenStore.subscribe(({ isLocked }) => {
    if (!isLocked) signedInWhenUnlocked.push(userId());
  });

  await act(till.current.handleLogout);
  await act(async () => respond(answer({ user: waiter, token })));
  stop();
  expect(new Set(signedInWhenUnlocked)).toEqual(new Set([undefined]));
  expect(useAuthCoreStore.getState().authIsAuthenticated).toBe(false);
});
