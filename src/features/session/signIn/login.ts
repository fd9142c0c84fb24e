import { apiConfigService } from '@/core/config/apiConfigService';
import { CONNECTION_ERROR } from '@/core/http/httpTypes';
import { sessionProof } from '@/core/http/sessionSource';
import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import type { AuthUser, Credentials } from '@/core/session/auth/authTypes';
import { useBTMStore } from '@/core/session/btmStore';
import { ensurePermissions } from '@/core/session/rights/loadPermissions';
import { storageService } from '@/core/session/storageService';
import { sleep } from '@/core/utils/timing';
import { showMessage } from '@/ui/feedback/showMessage';
import { useLockScreenStore } from '../lock/lockScreenStore';
import { useAuthFormStore } from './authFormStore';
import { loginErrors } from './formRules';

/** On success the form stays busy: the screen unmounts when the session starts, which resets it. */
export async function handleLogin(): Promise<void> {
  const { authLoginPageForm: form, ...forms } = useAuthFormStore.getState();
  const { authLoading, authRememberMe: rememberMe } = useAuthCoreStore.getState();
  if (form.isLoading || authLoading) return;

  const { email: username, password } = form;
  trace('handleLogin BAŞLADI', { username, passwordLength: password.length });
  const errors = loginErrors(form);
  forms.setAuthLoginPageErrors(errors);
  if (Object.keys(errors).length) return trace('validate FAIL', errors);

  forms.setAuthLoginPageIsLoading(true);
  trace('rememberMe', rememberMe);
  // Only a typed password unlocks the till.
  if (!form.isPasswordRemembered) useLockScreenStore.getState().setLocked(false);
  const login = { username, password };
  const requiresPin = useLockScreenStore.getState().isLocked;
  if (rememberMe) await storageService.setLoginData({ ...login, autoLogin: true, requiresPin });
  else await storageService.clearLoginData();
  trace(rememberMe ? 'setLoginData OK' : 'clearLoginData OK');
  trace('API URL', `${apiConfigService.credentials}login`);

  const failure = await signIn(login, 'authLogin');
  if (failure) {
    forms.setAuthLoginPageIsLoading(false);
    void showMessage('Giriş Başarısız', failure);
  }
  trace('handleLogin BİTTİ');
}

/** Runs once when the login screen opens. */
export async function loadSavedLoginData(): Promise<void> {
  const forms = useAuthFormStore.getState();
  try {
    const saved = await storageService.getLoginData();
    if (saved) {
      forms.setAuthLoginPageEmail(saved.username);
      forms.setAuthLoginPagePassword(saved.password);
      forms.setAuthLoginPageIsPasswordRemembered(Boolean(saved.password));
      useAuthCoreStore.getState().setAuthRememberMe(true);
      // Before the session starts, so that no screen behind the lock is ever rendered.
      if (saved.requiresPin) useLockScreenStore.getState().setLocked(true);
      if (saved.autoLogin && (await mayReopenSession()))
        return await handleAutoLogin(saved.username, saved.password);
    }
  } catch (error) {
    if (__DEV__) console.error('[LoginScreen] loadSavedLoginData HATA:', error);
  }
  forms.setAuthLoginPageIsInitialized(true);
}

const REOPENING_SPREAD_MS = 5000;
const SHORTEST_SESSION_MS = 10_000;
let hadSession = false;

/**
 * False if the cloud has ended the session of the last automatic sign-in at once, or has accepted no request in it: it
 * would do the same to the next one. After a session end it waits for a random moment: the cloud may have ended the
 * sessions of all tills together.
 */
async function mayReopenSession(): Promise<boolean> {
  const { reopenedAt, isGiven } = sessionProof;
  if (!isGiven || Date.now() < reopenedAt + SHORTEST_SESSION_MS) return false;
  if (hadSession) await sleep(Math.random() * REOPENING_SPREAD_MS);
  return true;
}

async function handleAutoLogin(username: string, password: string): Promise<void> {
  const forms = useAuthFormStore.getState();
  trace('handleAutoLogin BAŞLADI', { username, passwordLength: password.length });
  forms.setAuthLoginPageIsLoading(true);
  Object.assign(sessionProof, { reopenedAt: Date.now(), isGiven: false });
  const failure = await signIn({ username, password }, 'autoLogin');
  if (failure) {
    forms.setAuthLoginPageIsLoading(false);
    forms.setAuthLoginPageIsInitialized(true);
    void showMessage('Giriş Başarısız', failure);
  }
  trace('handleAutoLogin BİTTİ');
}

/** Returns the error message, or undefined on success. */
async function signIn(login: Credentials, request: 'authLogin' | 'autoLogin'): Promise<string | undefined> {
  const { authRememberMe: rememberMe, authLogin } = useAuthCoreStore.getState();
  try {
    trace(`${request} REQUEST payload`, { username: login.username, rememberMe });
    const response = await authLogin(login);
    trace(`${request} RESPONSE`, response && { user: response.user });
    if (response) {
      hadSession = true;
      await handlePostLogin(response.user);
      trace('handlePostLogin OK');
      return undefined;
    }
    const { authError } = useAuthCoreStore.getState();
    trace(request === 'authLogin' ? 'authError' : 'autoLogin authError', authError);
    return authError || 'Bilinmeyen bir hata oluştu';
  } catch (error) {
    trace(request === 'authLogin' ? 'handleLogin CATCH' : 'handleAutoLogin CATCH', error);
    return (error as Error).message || CONNECTION_ERROR;
  }
}

/** Loads branches and permissions. Continues after the login screen has closed. */
async function handlePostLogin(user: AuthUser): Promise<void> {
  if (!user.isOnboarded) return;
  const { setAuthorizedBranchIds, fetchBranches } = useBTMStore.getState();
  if (user.branches?.length) setAuthorizedBranchIds(user.branches);
  await fetchBranches();
  // Another user may have entered a PIN meanwhile and must not get this user's permissions.
  if (useAuthCoreStore.getState().authUser?.id !== user.id) return;
  // After a restart the till may already be working in a branch where the user has another role.
  const branchId = useBTMStore.getState().selectedBranch?.id || user.branchId || user.branches?.[0];
  await ensurePermissions(user, branchId);
}

/** Development log. Never pass a password or a token. */
function trace(step: string, data?: unknown): void {
  if (__DEV__) console.log(`[LoginScreen] ${step}`, data ?? '');
}
