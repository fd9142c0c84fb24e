import { apiConfigService } from '@/core/config/apiConfigService';
import { CONNECTION_ERROR } from '@/core/http/httpTypes';
import { useAuthCoreStore } from '@/core/session/authCoreStore';
import type { AuthUser } from '@/core/session/authTypes';
import { useBTMStore } from '@/core/session/btmStore';
import { loadPermissions } from '@/core/session/loadPermissions';
import { storageService } from '@/core/session/storageService';
import { showMessage } from '@/ui/feedback/showMessage';
import { useAuthFormStore } from './authFormStore';
import { loginErrors } from './formRules';

// A success leaves the form as it is: the screen closes with the session's first moment, and takes the form along.

/** The button of the login screen. */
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
  if (rememberMe) await storageService.setLoginData({ username, password, autoLogin: true });
  else await storageService.clearLoginData();
  trace(rememberMe ? 'setLoginData OK' : 'clearLoginData OK');
  trace('API URL', `${apiConfigService.credentials}login`);

  const failure = await signIn({ username, password, rememberMe }, 'authLogin');
  if (failure) {
    forms.setAuthLoginPageIsLoading(false);
    void showMessage('Giriş Başarısız', failure);
  }
  trace('handleLogin BİTTİ');
}

/** Once when the login screen opens. */
export async function loadSavedLoginData(): Promise<void> {
  const forms = useAuthFormStore.getState();
  try {
    const saved = await storageService.getLoginData();
    if (saved) {
      forms.setAuthLoginPageEmail(saved.username);
      forms.setAuthLoginPagePassword(saved.password);
      useAuthCoreStore.getState().setAuthRememberMe(true);
      if (saved.autoLogin) return await handleAutoLogin(saved.username, saved.password);
    }
  } catch (error) {
    if (__DEV__) console.error('[LoginScreen] loadSavedLoginData HATA:', error);
  }
  forms.setAuthLoginPageIsInitialized(true);
}

async function handleAutoLogin(username: string, password: string): Promise<void> {
  const forms = useAuthFormStore.getState();
  trace('handleAutoLogin BAŞLADI', { username, passwordLength: password.length });
  forms.setAuthLoginPageIsLoading(true);
  const failure = await signIn({ username, password, rememberMe: true }, 'autoLogin');
  if (failure) {
    await storageService.clearLoginData();
    forms.setAuthLoginPageIsLoading(false);
    forms.setAuthLoginPageIsInitialized(true);
    void showMessage('Giriş Başarısız', failure);
  }
  trace('handleAutoLogin BİTTİ');
}

interface Login {
  username: string;
  password: string;
  rememberMe: boolean;
}

/** Answers what the user has to read when it fails. */
async function signIn(login: Login, request: 'authLogin' | 'autoLogin'): Promise<string | undefined> {
  const { username, password, rememberMe } = login;
  try {
    trace(`${request} REQUEST payload`, { username, rememberMe });
    const answer = await useAuthCoreStore.getState().authLogin({ username, password });
    trace(`${request} RESPONSE`, answer && { user: answer.user });
    if (answer) {
      await handlePostLogin(answer.user);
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

/** What device setup and the rights need. Runs on while the next screen is already there. */
async function handlePostLogin(user: AuthUser): Promise<void> {
  if (!user.isOnboarded) return;
  const { setAuthorizedBranchIds, fetchBranches } = useBTMStore.getState();
  if (user.branches?.length) setAuthorizedBranchIds(user.branches);
  await fetchBranches();
  await loadPermissions(user, user.branchId || user.branches?.[0]);
}

/** For developers; never a password, never a token. */
function trace(step: string, data?: unknown): void {
  if (__DEV__) console.log(`[LoginScreen] ${step}`, data ?? '');
}
