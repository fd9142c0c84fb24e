import { apiConfigService, assertCloudAddress, cloudHeaders } from '../config/apiConfigService';
import { fetchInTime } from './fetchInTime';
import { CONNECTION_ERROR } from './httpTypes';
import { isJson, isUnusableBody } from './responseBody';

export interface DirectResponse {
  ok: boolean;
  status: number;
  /** Rejects when the body is not JSON. */
  json(): Promise<unknown>;
}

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
  const request = { method: 'POST', headers: cloudHeaders(), body: JSON.stringify(body) };
  return fetchInTime(url, request, async (response) => {
    const text = await response.text();
    // A proxy's error page must not count as the cloud's refusal. That has a JSON body or none; a 401 may be plain text.
    const isPage = response.ok || response.status === 401 ? isUnusableBody(text) : text && !isJson(text);
    if (isPage) throw new Error(CONNECTION_ERROR);
    return { ok: response.ok, status: response.status, json: async () => JSON.parse(text) };
  });
}
