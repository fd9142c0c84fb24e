import { apiConfigService, assertCloudAddress } from '../config/apiConfigService';
import { CONNECTION_ERROR } from './httpTypes';
import { isUnusableBody } from './responseBody';

export interface DirectResponse {
  ok: boolean;
  status: number;
  /** Rejects when the body is not JSON. */
  json(): Promise<unknown>;
}

const RESPONSE_TIMEOUT = 30_000;

/**
 * Only a refusal ends a session or forgets a remembered login. While the cloud or a proxy in front of it is down,
 * no response or any other status can arrive.
 */
export const isRefusal = (status: number): boolean => [400, 401, 403].includes(status);

/**
 * Posts without the HTTP client: no token, branch header, logging or refresh. Used for sign-in and token
 * refresh. Throws on a connection error.
 */
export async function postDirect(path: string, body: unknown): Promise<DirectResponse> {
  const url = apiConfigService.credentials + path;
  assertCloudAddress(url);
  const abort = new AbortController();
  const timer = setTimeout(() => abort.abort(), RESPONSE_TIMEOUT);
  try {
    const response = await fetch(url, {
      method: 'POST',
      headers: {
        'Content-Type': 'application/json',
        'x-api-key': apiConfigService.appSecret,
        'Accept-Language': 'tr',
      },
      body: JSON.stringify(body),
      signal: abort.signal,
    });
    // Read here so that the timeout also covers a body that stalls.
    const text = await response.text();
    if (response.ok && isUnusableBody(text)) throw new Error(CONNECTION_ERROR);
    return { ok: response.ok, status: response.status, json: async () => JSON.parse(text) };
  } finally {
    clearTimeout(timer);
  }
}
