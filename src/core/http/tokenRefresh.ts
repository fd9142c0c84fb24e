import { log } from '../log/logService';
import { parseDateSafe } from '../utils/dates';
import { retryDelay } from '../utils/retryDelay';
import { sleep } from '../utils/timing';
import { isSandboxMode } from './demoMode';
import type { AuthToken } from './httpTypes';
import { isRefusal, postDirect } from './postDirect';
import { sessionSource } from './sessionSource';

const EXPIRY_MARGIN = 2 * 60_000;
const PAUSE_BETWEEN_REFRESHES = 30_000;

/** A failed token refresh. `status` is 0 when there was no response. */
export class RefreshError extends Error {
  constructor(
    message: string,
    readonly status = 0,
  ) {
    super(message);
  }
}

/** The running refresh, proactive or after a 401. Resolves to whether a new token was stored. */
let refreshInProgress: Promise<boolean> | null = null;
/** Set during the refresh after a 401. New requests wait for it. */
let recovering: Promise<void> | null = null;
/** The access token before and after the last refresh. */
let renewal: { from: string | null; to: string } | null = null;
let hasLastFailed = false;
let lastRefreshAt = 0;

export function isTokenExpiringSoon(): boolean {
  const text = sessionSource.expirationDate();
  if (text === null) return false;
  const expiry = parseDateSafe(text)?.getTime() ?? Date.parse(text);
  return expiry - Date.now() < EXPIRY_MARGIN;
}

/** Resolves to whether a new token was stored. A proxy may respond without one. */
async function requestToken(refreshToken: string): Promise<boolean> {
  const response = await postDirect('refresh-token', refreshToken);
  const body = (await response.json().catch(() => null)) as {
    data?: { token?: AuthToken };
    message?: string;
  } | null;
  // Another user may have signed in meanwhile; this response must not change that session.
  if (sessionSource.refreshToken() !== refreshToken) return false;
  if (!response.ok) {
    // Callers know a lost session by 401; another refusal would count as one of their own request.
    const status = isRefusal(response.status) ? 401 : response.status;
    throw new RefreshError(body?.message || `HTTP ${response.status}`, status);
  }
  const token = body?.data?.token;
  if (!token) return false;
  renewal = { from: sessionSource.accessToken(), to: token.accessToken };
  sessionSource.storeToken(token);
  return true;
}

function startRefresh(refreshToken: string): Promise<boolean> {
  refreshInProgress = requestToken(refreshToken).finally(() => {
    refreshInProgress = null;
  });
  return refreshInProgress;
}

/** Refreshes a token that is about to expire. Never throws: if it fails, the 401 handling takes over. */
export async function ensureValidToken(): Promise<void> {
  if (isSandboxMode() || !isTokenExpiringSoon()) return;
  if (Date.now() - lastRefreshAt < PAUSE_BETWEEN_REFRESHES) return;
  if (refreshInProgress) {
    await refreshInProgress.catch(() => false);
    return;
  }
  const refreshToken = sessionSource.refreshToken();
  if (!refreshToken) return;
  try {
    if (await startRefresh(refreshToken)) lastRefreshAt = Date.now();
  } catch {
    lastRefreshAt = Date.now() + retryDelay(0, PAUSE_BETWEEN_REFRESHES / 2);
  }
}

/** Holds new requests during the refresh after a 401, so that they use the new token. */
export async function waitForRecovery(): Promise<void> {
  if (!recovering) return;
  try {
    await recovering;
  } catch {
    throw new Error('Request call failed');
  }
}

/**
 * Handles a 401. Returns whether to retry the request; throws when the refresh fails. Concurrent 401s share
 * one refresh.
 */
export async function refreshAuthLogic(rejectedToken: string | null): Promise<boolean> {
  if (refreshInProgress && !recovering) await refreshInProgress.catch(() => false);
  const token = sessionSource.accessToken();
  // Retry only if the token changed through our refresh. Any other token belongs to a later sign-in.
  if (token !== rejectedToken) return renewal?.from === rejectedToken && renewal.to === token;
  recovering ??= renewSession().finally(() => {
    recovering = null;
  });
  await recovering;
  return true;
}

async function renewSession(): Promise<void> {
  if (hasLastFailed) await sleep(retryDelay(0, 2000));
  const refreshToken = sessionSource.refreshToken();
  if (!refreshToken) {
    handleAuthFailure();
    throw new RefreshError('No refresh token');
  }
  try {
    if (!(await startRefresh(refreshToken))) throw new RefreshError('Token response invalid');
    hasLastFailed = false;
  } catch (error) {
    hasLastFailed = true;
    const status = error instanceof RefreshError ? error.status : 0;
    log('Auth', 'error', 'Token refresh başarısız', { error: status || String(error) });
    if (status === 401) handleAuthFailure();
    throw error;
  }
}

function handleAuthFailure(): void {
  log('Auth', 'error', 'Auth failure — token yenilenemedi, oturum sonlandırılıyor');
  sessionSource.end();
}

/** Manual refresh for hosts. Independent of the automatic refresh and never ends the session. */
export async function refreshToken(): Promise<boolean> {
  if (isSandboxMode()) return true;
  const current = sessionSource.refreshToken();
  if (!current) return false;
  return requestToken(current).catch(() => false);
}
