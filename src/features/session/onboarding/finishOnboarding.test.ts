import { httpService } from '@/core/http/httpService';
import { type AlertService, setAlertService } from '@/core/ports/alertService';
import { useAuthCoreStore } from '@/core/session/authCoreStore';
import { runLogoutCallbacks } from '@/core/session/sessionEvents';
import { finishOnboarding } from './finishOnboarding';
import { useOnboardingStore } from './onboardingStore';
import { openWizard } from './wizardSession';

const token = { accessToken: 'a', refreshToken: 'r', expirationDate: '2099-01-01' };
const signIn = (id: string) => useAuthCoreStore.getState().setAuthCredentials({ id }, token);
const isOnboarded = () => !!useAuthCoreStore.getState().authUser?.isOnboarded;
const wizard = useOnboardingStore.getState;

const post = jest.spyOn(httpService, 'post');
const alert = { success: jest.fn(), error: jest.fn() };
setAlertService(alert as unknown as AlertService);

beforeEach(() => {
  jest.clearAllMocks();
  post.mockResolvedValue({ success: true, data: null, status: 200 });
  runLogoutCallbacks();
  signIn('selin');
  openWizard();
  wizard().setOnboardingReadyPageField({ step3Done: true });
});

test('a company that turned out to have one branch sends no branches, once', async () => {
  wizard().setOnboardingBranches([{ name: 'Moda' }, { name: 'Bebek' }]);
  wizard().setOnboardingBranchType('single');
  wizard().mergeOnboardingCompany({ taxNumber: '123' });
  await Promise.all([finishOnboarding(), finishOnboarding()]);
  expect(post.mock.calls.map(([, body]) => body)).toEqual([
    { company: { taxNumber: '123' }, branches: [], departments: [] },
  ]);
  expect(isOnboarded()).toBe(true);
});

test.each([
  { error: 'Vergi numarası geçersiz', told: 'Vergi numarası geçersiz' },
  { error: '', told: 'Onboarding işlemi başarısız' },
])('a refusal is told and leaves the answers to be sent again: $told', async ({ error, told }) => {
  post.mockResolvedValueOnce({ success: false, status: 400, error });
  await finishOnboarding();
  expect(alert.error).toHaveBeenCalledWith(told);
  expect(isOnboarded()).toBe(false);
  expect(wizard().onboardingReadyPage).toMatchObject({ step3Done: true, isSubmitting: false });
});

test('an answer that comes late does not onboard whoever signed in since', async () => {
  const sent = finishOnboarding();
  signIn('kerem');
  await sent;
  expect(isOnboarded()).toBe(false);
});

test.each([
  { leaving: 'a session that ran out', next: 'selin', kept: 'Moda' },
  { leaving: 'a session that ran out', next: 'kerem', kept: '' },
  { leaving: 'signing out', next: 'selin', kept: '' },
])('after $leaving $next finds "$kept" in the wizard', ({ leaving, next, kept }) => {
  wizard().updateOnboardingBranchName(0, 'Moda');
  if (leaving === 'signing out') runLogoutCallbacks();
  useAuthCoreStore.getState().authLogout();
  signIn(next);
  openWizard();
  expect(wizard().onboardingBranchNames).toEqual([kept]);
});
