/*
 * Runs finishOnboarding against the real stores, with only the HTTP post and the alerts replaced.
 * Each test starts with a signed-in user and a wizard ready to submit, then checks what was sent,
 * who was marked as onboarded and what is left in the wizard. The last table covers which input
 * survives when a session ends.
 */
import { httpService } from '@/core/http/httpService';
import { type AlertService, setAlertService } from '@/core/ports/alertService';
import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import { runLogoutCallbacks } from '@/core/session/sessionEvents';
import { finishOnboarding } from './finishOnboarding';
import { useOnboardingStore } from './onboardingStore';
import { openWizard } from './wizardSession';

const token = { accessToken: 'a', refreshToken: 'r', expirationDate: '2099-01-01' };
/**
 * Signs in a user without the isOnboarded flag, so a test sees it only if the submission sets it.
 */
const signIn = (id: string) => useAuthCoreStore.getState().setAuthCredentials({ id }, token);
const isOnboarded = () => !!useAuthCoreStore.getState().authUser?.isOnboarded;
const wizard = useOnboardingStore.getState;

const post = jest.spyOn(httpService, 'post');
const alert = { success: jest.fn(), error: jest.fn() };
setAlertService(alert as unknown as AlertService);

// The order matters: the logout callbacks clear the wizard left by the previous test, and
// openWizard needs the new user to be signed in already. Without step3Done, finishOnboarding would
// return before sending anything.
beforeEach(() => {
  jest.clearAllMocks();
  post.mockResolvedValue({ success: true, data: null, status: 200 });
  runLogoutCallbacks();
  signIn('selin');
  openWizard();
  wizard().setOnboardingReadyPageField({ step3Done: true });
});

test('a single-branch company sends no branches, and a double tap sends one request', async () => {
  wizard().setOnboardingBranches([{ name: 'Moda' }, { name: 'Bebek' }]);
  wizard().setOnboardingBranchType('single');
  wizard().mergeOnboardingCompany({ taxNumber: '123' });
  // The first call sets isSubmitting before it reaches its first await, so the second finds the
  // flag and returns.
  await Promise.all([finishOnboarding(), finishOnboarding()]);
  expect(post.mock.calls.map(([, body]) => body)).toEqual([
    { company: { taxNumber: '123' }, branches: [], departments: [] },
  ]);
  expect(isOnboarded()).toBe(true);
});

// The second message is the service's own fallback; it reaches the alert as the message of the
// thrown Error.
test.each([
  { error: 'Vergi numarası geçersiz', message: 'Vergi numarası geçersiz' },
  { error: '', message: 'Onboarding işlemi başarısız' },
])('a rejected request shows its error and can be retried: $message', async ({ error, message }) => {
  post.mockResolvedValueOnce({ success: false, status: 400, error });
  await finishOnboarding();
  expect(alert.error).toHaveBeenCalledWith(message);
  expect(isOnboarded()).toBe(false);
  expect(wizard().onboardingReadyPage).toMatchObject({ step3Done: true, isSubmitting: false });
});

test('a late response does not onboard the next user', async () => {
  // Not awaited: the call has noted selin as the sender and started the request before kerem signs
  // in, so the ids differ when the answer arrives.
  const sent = finishOnboarding();
  signIn('kerem');
  await sent;
  expect(isOnboarded()).toBe(false);
});

// An expired session keeps the input for the same user only, while signing out discards it even
// for that user.
test.each([
  { leaving: 'an expired session', next: 'selin', kept: 'Moda' },
  { leaving: 'an expired session', next: 'kerem', kept: '' },
  { leaving: 'signing out', next: 'selin', kept: '' },
])('after $leaving $next finds "$kept" in the wizard', ({ leaving, next, kept }) => {
  wizard().updateOnboardingBranchName(0, 'Moda');
  if (leaving === 'signing out') runLogoutCallbacks();
  useAuthCoreStore.getState().authLogout();
  signIn(next);
  openWizard();
  expect(wizard().onboardingBranchNames).toEqual([kept]);
});
