import { buildSettings } from '@/core/config/buildSettings';
import { isSandboxMode } from '@/core/http/demoMode';
import { fetchInTime } from '@/core/http/fetchInTime';
import { isRecord } from '@/core/utils/json';

/**
 * Requests a one-time sign-on address for the store. Returns null if the service refuses or is not configured;
 * throws on a connection error. It bypasses the HTTP client, so the cloud's tokens never reach this outside service.
 */
export async function getIletmenLoginUrl(storeId: string): Promise<string | null> {
  const { iletmenApi, iletmenLoginKey } = buildSettings;
  if (!iletmenApi || !iletmenLoginKey || isSandboxMode()) return null;
  const request = {
    method: 'POST',
    headers: { 'x-api-key': iletmenLoginKey, 'Content-Type': 'application/json' },
    body: JSON.stringify({ storeId }),
  };
  const url = `${iletmenApi.replace(/\/$/, '')}/webhook/login-key/zuvori`;
  const login: unknown = await fetchInTime(url, request, (response) => response.json());
  return isRecord(login) && login.status === 200 && login.url
    ? `${login.url}?${login.queryKey}=${login.queryValue}`
    : null;
}
