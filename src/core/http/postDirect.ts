import { apiConfigService, assertCloudAddress } from '../config/apiConfigService';
import { CONNECTION_ERROR } from './httpTypes';
import { isUnusableBody } from './responseBody';

export interface DirectAnswer {
  ok: boolean;
  status: number;
  /** Fails when the body is not JSON. */
  json(): Promise<unknown>;
}

const ANSWER_TIMEOUT = 30_000;

/**
 * A request beside the HTTP client: no token, no branch, no log and never refreshed.
 * For signing in and for what must work while the session is in doubt. Fails when no answer comes.
 */
export async function postDirect(path: string, body: unknown): Promise<DirectAnswer> {
  const url = apiConfigService.credentials + path;
  assertCloudAddress(url);
  const abort = new AbortController();
  const timer = setTimeout(() => abort.abort(), ANSWER_TIMEOUT);
  try {
    const answer = await fetch(url, {
      method: 'POST',
      headers: {
        'Content-Type': 'application/json',
        'x-api-key': apiConfigService.appSecret,
        'Accept-Language': 'tr',
      },
      body: JSON.stringify(body),
      signal: abort.signal,
    });
    // The body is read here, so that the time-out also covers an answer that stops halfway.
    const text = await answer.text();
    if (answer.ok && isUnusableBody(text)) throw new Error(CONNECTION_ERROR);
    return { ok: answer.ok, status: answer.status, json: async () => JSON.parse(text) };
  } finally {
    clearTimeout(timer);
  }
}
