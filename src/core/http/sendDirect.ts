import { create } from 'axios';
import { isSandboxMode } from './demoMode';
import { CONNECTION_ERROR } from './httpTypes';

export interface DirectRequest {
  method: 'GET' | 'POST' | 'PUT';
  url: string;
  headers: Record<string, string>;
  /** Sent as JSON. */
  body?: unknown;
  /** In milliseconds. Without it the request waits as long as the connection lasts. */
  timeout?: number;
}

export interface DirectReply {
  /** The status is in the 200 range. */
  ok: boolean;
  status: number;
  statusText: string;
  /** Parsed if it is JSON, otherwise the text. Null in demo mode. */
  data: unknown;
}

/**
 * Calls a service outside the cloud with only the given headers: no token, application key, branch, log entry
 * or loading indicator. Throws when there is no response. Demo mode sends nothing and reports success.
 */
export async function sendDirect({ body, headers, ...request }: DirectRequest): Promise<DirectReply> {
  if (isSandboxMode()) return { ok: true, status: 200, statusText: 'OK', data: null };
  try {
    const { status, statusText, data } = await create().request({
      ...request,
      headers: { Accept: false, ...headers },
      data: body,
      validateStatus: null,
    });
    return { ok: status >= 200 && status < 300, status, statusText: statusText ?? '', data };
  } catch {
    // The library's error is in English and carries the request with its keys.
    throw new Error(CONNECTION_ERROR);
  }
}
