import { buildSettings } from '../config/buildSettings';
import { isSandboxMode, loadDemoMode } from '../http/demoMode';
import type { HttpResult } from '../http/httpTypes';
import { postDirect } from '../http/postDirect';
import { log } from '../log/logService';
import type { AuthUser, Credentials, LoginResponse } from './authTypes';
import { useBTMStore } from './btmStore';
import { useConfigStore } from './configStore';

/**
 * Asks the credentials service beside the HTTP client. A refusal is a result with the server's own text;
 * no answer, and a refusal that cannot be read, raise.
 */
export async function askCredentials<Data>(path: string, body: unknown): Promise<HttpResult<Data>> {
  const { ok, status, json } = await postDirect(path, body);
  const content = (await json().catch((error) => {
    if (!ok) throw error;
  })) as { data?: Data; message?: string } | undefined;
  return ok
    ? { success: true, data: content?.data as Data, status }
    : { success: false, error: content?.message ?? '', status };
}

/** An answer without user or token is no sign-in. */
export function usableLogin(login: LoginResponse | undefined): LoginResponse {
  if (!login?.user || !login.token) throw new Error('The answer holds no session');
  return login;
}

export async function sendLogin(credentials: Credentials): Promise<HttpResult<LoginResponse>> {
  try {
    const result = await askCredentials<LoginResponse>('login', transformDemoCredentials(credentials));
    if (result.success) {
      log('Auth', 'info', 'Login başarılı', { userId: usableLogin(result.data).user.id });
    } else {
      const { status, error } = result;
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

/** What follows is meant for the cloud: the demo ends, also one that the application was closed in. */
export async function leaveDemo(): Promise<boolean> {
  if (!isSandboxMode()) return false;
  await endDemo();
  useBTMStore.getState().resetBranchTerminalOnLogin();
  return true;
}

/** A sign-in takes over no branch that is not the user's. */
export async function leaveForeignBranch(user: AuthUser): Promise<void> {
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
