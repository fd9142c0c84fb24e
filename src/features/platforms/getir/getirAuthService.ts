import type { HttpResult } from '@/core/http/httpTypes';
import { onLogout } from '@/core/session/sessionEvents';
import { currentBranchId } from '@/data/currentBranch';
import {
  callRelay,
  findPayload,
  MethodType,
  relayRequest,
  type YemeksepetiPostIntegrationRequest,
} from '@/data/integrations/relay';
import { failureLogger } from '../failureLogger';
import { useIntegrationCoreStore } from '../integrationCoreStore';
import { chooseBaseAddress, chooseRestaurantKey, type GivenSettings, loginRequest } from './getirRequests';
import type { GetirAuthResponse } from './getirTypes';

const orLog = failureLogger('Getir');
const store = () => useIntegrationCoreStore.getState();

/** By the restaurant's secret key. */
const runningLogins = new Map<string, Promise<GetirAuthResponse | null>>();

onLogout(() => clearAuthResponse());

/** Always asks Getir. Logins for one restaurant that overlap share a request. */
export async function login(
  settings?: GivenSettings,
  fallback?: GivenSettings,
  restaurantKey?: string,
): Promise<GetirAuthResponse | null> {
  const key = chooseRestaurantKey(settings, fallback, restaurantKey);
  const appKey = settings?.apiKey || fallback?.apiKey;
  if (!key || !appKey) {
    console.warn('[GetirAuthService] Login atlandı: API anahtarları eksik');
    return null;
  }
  const attempt =
    runningLogins.get(key) ??
    orLog('login: Login basarisiz', null, () =>
      requestToken(key, loginRequest(chooseBaseAddress(settings, fallback), appKey, key)),
    ).finally(() => runningLogins.delete(key));
  runningLogins.set(key, attempt);
  return orLog('login: Login promise hatasi', null, () => attempt);
}

/** Sends nothing without a token. */
export const getRestaurantInfo = (
  restaurantKey?: string,
  settings?: GivenSettings,
  fallback?: GivenSettings,
): Promise<{ data: unknown } | null> =>
  orLog('getRestaurantInfo: Restoran bilgisi alinamadi', null, async () => {
    const token = restaurantKey && (await obtainToken({ settings, fallback, restaurantKey }));
    if (!token) return null;
    const baseAddress = settings ? (settings.baseAddress ?? '') : chooseBaseAddress(fallback);
    const { data } = await callRelay(
      relayRequest(MethodType.Get, `${baseAddress}/restaurants`, {
        headers: { token },
        body: { restaurantSecretKey: restaurantKey },
      }),
    );
    return data ? { data } : null;
  });

/** Without a key, the response that was cached first. */
export function getAuthResponse(restaurantKey?: string): GetirAuthResponse | null {
  const cache = store().getirAuthByKey;
  return (restaurantKey ? cache[restaurantKey] : Object.values(cache)[0]) ?? null;
}

export const getAuthToken = (restaurantKey?: string): string | null =>
  getAuthResponse(restaurantKey)?.token ?? null;

export function setAuthResponse(restaurantKey?: string, response?: GetirAuthResponse | null): void {
  if (!restaurantKey) return;
  if (response) store().setGetirAuth(restaurantKey, response);
  else store().clearGetirAuth(restaurantKey);
}

/** Without a key, clears every restaurant. */
export function clearAuthResponse(restaurantKey?: string): void {
  store().clearGetirAuth(restaurantKey);
  if (restaurantKey) runningLogins.delete(restaurantKey);
  else runningLogins.clear();
}

export async function ensureAuthenticated(
  settings?: GivenSettings,
  fallback?: GivenSettings,
  restaurantKey?: string,
): Promise<boolean> {
  const key = chooseRestaurantKey(settings, fallback, restaurantKey);
  return Boolean(key && (getAuthToken(key) || (await login(settings, fallback, key))));
}

export const getirAuthService = {
  login,
  getRestaurantInfo,
  getAuthToken,
  getAuthResponse,
  setAuthResponse,
  clearAuthResponse,
  ensureAuthenticated,
};

interface GetirAccess {
  settings: GivenSettings;
  fallback: GivenSettings;
  restaurantKey: string;
  /** How often to log in while there is no token. */
  loginAttempts?: number;
}

/** Logs in first, so an expired token is never reused while Getir is reachable. Goes out even without a token. */
export async function sendAuthorised(
  method: MethodType,
  path: string,
  access: GetirAccess,
): Promise<HttpResult> {
  const token = (await obtainToken(access)) ?? '';
  return callRelay(
    relayRequest(method, chooseBaseAddress(access.settings, access.fallback) + path, { headers: { token } }),
  );
}

async function obtainToken({ settings, fallback, restaurantKey, loginAttempts = 2 }: GetirAccess) {
  for (let attempt = 1; attempt <= loginAttempts; attempt += 1) {
    await login(settings, fallback, restaurantKey);
    const token = getAuthToken(restaurantKey);
    if (token) return token;
  }
  return null;
}

async function requestToken(key: string, request: YemeksepetiPostIntegrationRequest) {
  const branchId = currentBranchId();
  const { data } = await callRelay(request);
  const reply = findPayload<{ token: unknown; restaurantId?: string }>(data, 'token');
  if (typeof reply?.token !== 'string') return null;
  const response = { token: reply.token, restaurantId: reply.restaurantId ?? '' };
  // A reply that arrives after a sign-out must not fill the next session's cache.
  if (branchId === currentBranchId()) store().setGetirAuth(key, response);
  return response;
}
