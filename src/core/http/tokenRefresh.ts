import { log } from '../log/logService';
import { parseDateSafe } from '../utils/dates';
import { isSandboxMode } from './demoMode';
import type { AuthToken } from './httpTypes';
import { postDirect } from './postDirect';
import { sessionSource } from './sessionSource';

const EXPIRY_MARGIN = 2 * 60_000;
const PAUSE_BETWEEN_REFRESHES = 30_000;
const MAX_ATTEMPTS = 2;

/** A refused or failed renewal; `status` is that of the cloud's answer, when there was one. */
export class RefreshError extends Error {
  constructor(
    message: string,
    readonly status = 0,
  ) {
    super(message);
  }
}

/** The one refresh under way, whoever began it. Answers whether a new token is stored. */
let refreshInProgress: Promise<boolean> | null = null;
/** Set while a refused request is being renewed: new requests wait for it. */
let recovering: Promise<void> | null = null;
/** The access tokens of the last renewal. */
let renewal: { from: string | null; to: string } | null = null;
let attempt = 0;
let lastRefreshAt = 0;

export function isTokenExpiringSoon(): boolean {
  const text = sessionSource.expirationDate();
  if (text === null) return false;
  const expiry = parseDateSafe(text)?.getTime() ?? Date.parse(text);
  return expiry - Date.now() < EXPIRY_MARGIN;
}

async function requestToken(refreshToken: string): Promise<boolean> {
  const answer = await postDirect('refresh-token', refreshToken);
  const body = (await answer.json().catch(() => null)) as {
    data?: { token?: AuthToken };
    message?: string;
  } | null;
  // Somebody else may have signed in while this answer was on its way: it says nothing about his session.
  if (sessionSource.refreshToken() !== refreshToken) return false;
  if (!answer.ok) throw new RefreshError(body?.message || `HTTP ${answer.status}`, answer.status);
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

/** Renews a token that is about to expire, before a request goes out. Never fails: a refused request is dealt with later. */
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
    lastRefreshAt = Date.now();
  }
}

/** New requests wait here while a refused one is being renewed, so that they go out with the new token. */
export async function waitForRecovery(): Promise<void> {
  if (!recovering) return;
  try {
    await recovering;
  } catch {
    throw new Error('Request call failed');
  }
}

/**
 * After a 401: answers whether the refused request may be sent again, fails when the session cannot be renewed.
 * Requests refused together share one refresh; one that was sent with the token from before only needs repeating.
 */
export async function refreshAuthLogic(refusedToken: string | null): Promise<boolean> {
  if (refreshInProgress && !recovering) await refreshInProgress.catch(() => false);
  const token = sessionSource.accessToken();
  // Any other new token is that of somebody who has signed in since: he did not ask for this.
  if (token !== refusedToken) return renewal?.from === refusedToken && renewal.to === token;
  recovering ??= renewSession().finally(() => {
    recovering = null;
  });
  await recovering;
  return true;
}

async function renewSession(): Promise<void> {
  if (attempt >= MAX_ATTEMPTS) {
    handleAuthFailure();
    throw new RefreshError('Max refresh attempts exceeded');
  }
  const refreshToken = sessionSource.refreshToken();
  if (!refreshToken) {
    handleAuthFailure();
    throw new RefreshError('No refresh token');
  }
  attempt += 1;
  try {
    if (!(await startRefresh(refreshToken))) throw new RefreshError('Token response invalid');
    attempt = 0;
  } catch (error) {
    const status = error instanceof RefreshError ? error.status : 0;
    log('Auth', 'error', 'Token refresh başarısız', { attempt, error: status || String(error) });
    if (status === 401 || status === 403) handleAuthFailure();
    throw error;
  }
}

function handleAuthFailure(): void {
  attempt = 0;
  log('Auth', 'error', 'Auth failure — token yenilenemedi, oturum sonlandırılıyor');
  sessionSource.end();
}

/** A refresh on request, for hosts that want one. Leaves the automatic refresh as it is and never ends the session. */
export async function refreshToken(): Promise<boolean> {
  if (isSandboxMode()) return true;
  const current = sessionSource.refreshToken();
  if (!current) return false;
  return requestToken(current).catch(() => false);
}
