import { buildSettings } from '@/core/config/buildSettings';
import { isSandboxMode, loadDemoMode } from '@/core/http/demoMode';
import type { HttpResult } from '@/core/http/httpTypes';
import { isRefusal, postDirect } from '@/core/http/postDirect';
import { log } from '@/core/log/logService';
import { useBTMStore } from '../btmStore';
import { useConfigStore } from '../configStore';
import { storageService } from '../storageService';
import type { AuthUser, Credentials, LoginResponse } from './authTypes';

/**
 * Posts to the credentials service, bypassing the HTTP client. An error response is returned with the
 * server's message; a network failure or an unreadable error response throws.
 */
export async function postToCredentials<Data>(path: string, body: unknown): Promise<HttpResult<Data>> {
  const { ok, status, json } = await postDirect(path, body);
  const content = (await json().catch((error) => {
    if (!ok) throw error;
  })) as { data?: Data; message?: string } | undefined;
  return ok
    ? { success: true, data: content?.data as Data, status }
    : { success: false, error: content?.message ?? '', status };
}

/** Throws if the response lacks the user or the token. */
export function requireSession(login: LoginResponse | undefined): LoginResponse {
  if (!login?.user || !login.token) throw new Error('The response contains no session');
  return login;
}

export async function sendLogin(credentials: Credentials): Promise<HttpResult<LoginResponse>> {
  try {
    const result = await postToCredentials<LoginResponse>('login', transformDemoCredentials(credentials));
    if (result.success) {
      log('Auth', 'info', 'Login başarılı', { userId: requireSession(result.data).user.id });
    } else {
      const { status, error } = result;
      if (isRefusal(status)) await storageService.clearLoginData();
      log('Auth', 'error', 'Login başarısız', { status, error: error || 'Giriş başarısız' });
    }
    return result;
  } catch (error) {
    log('Auth', 'error', 'Login bağlantı hatası');
    throw error;
  }
}

/** "admin" with the deployment's short password opens the cloud's demo account. */
function transformDemoCredentials(typed: Credentials): Credentials {
  const { demoShortcutPassword, demoAccountEmail, demoAccountPassword } = buildSettings;
  const isShortcut = typed.username === 'admin' && typed.password === demoShortcutPassword;
  return isShortcut && demoShortcutPassword && demoAccountEmail && demoAccountPassword
    ? { username: demoAccountEmail, password: demoAccountPassword }
    : typed;
}

/** Ends demo mode, which survives a restart, so that requests reach the cloud. Returns whether it was on. */
export async function leaveDemo(): Promise<boolean> {
  if (!isSandboxMode()) return false;
  await endDemo();
  useBTMStore.getState().resetBranchTerminalOnLogin();
  return true;
}

/** Clears the selected branch and terminal if the user has no access to that branch. */
export async function clearUnauthorizedBranch(user: AuthUser): Promise<void> {
  if (await leaveDemo()) return;
  const { selectedBranch, resetBranchTerminalOnLogin } = useBTMStore.getState();
  if (!selectedBranch) return;
  const { id, companyId } = selectedBranch;
  const isElsewhere = user.branches?.length && !user.branches.includes(id);
  const isOtherCompany = user.companyId && companyId && user.companyId !== companyId;
  if (isElsewhere || isOtherCompany) resetBranchTerminalOnLogin();
}

export async function startDemo(): Promise<LoginResponse> {
  const demo = await loadDemoMode();
  return demo.startDemoSession() as LoginResponse;
}

export async function endDemo(): Promise<void> {
  try {
    const demo = await loadDemoMode();
    demo.endDemoSession();
  } catch {
    // Even when the demo cannot be loaded, requests have to reach the cloud again.
    useConfigStore.getState().setConfigSandboxMode(false);
  }
}
