import { buildSettings } from '@/core/config/buildSettings';
import { isSandboxMode } from '@/core/http/demoMode';
import { isRecord } from '@/core/utils/json';

const RESPONSE_TIMEOUT = 30_000;

/**
 * Requests a one-time sign-on address for the store. Returns null if the service refuses or is not configured;
 * throws on a connection error. It bypasses the HTTP client, so the cloud's tokens never reach this outside service.
 */
export async function getIletmenLoginUrl(storeId: string): Promise<string | null> {
  const { iletmenApi, iletmenLoginKey } = buildSettings;
  if (!iletmenApi || !iletmenLoginKey || isSandboxMode()) return null;
  const abort = new AbortController();
  const timer = setTimeout(() => abort.abort(), RESPONSE_TIMEOUT);
  try {
    const response = await fetch(`${iletmenApi.replace(/\/$/, '')}/webhook/login-key/zuvori`, {
      method: 'POST',
      headers: { 'x-api-key': iletmenLoginKey, 'Content-Type': 'application/json' },
      body: JSON.stringify({ storeId }),
      signal: abort.signal,
    });
    const login: unknown = await response.json();
    return isRecord(login) && login.status === 200 && login.url
      ? `${login.url}?${login.queryKey}=${login.queryValue}`
      : null;
  } finally {
    clearTimeout(timer);
  }
}
