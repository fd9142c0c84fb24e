import type { HttpResult } from '../core/http/httpTypes';
import { deepClone } from '../core/utils/objects';
import type { DemoRouteContext } from './demoRouteTable';

/** Every answer is a fresh copy, as from the cloud: callers freeze what they keep, or add members to it. */
export const ok = (data: unknown): HttpResult => ({
  success: true,
  status: 200,
  data: data == null ? data : deepClone(data),
});

export const okList = (list: unknown[], wrapped = false): HttpResult =>
  ok(wrapped ? { count: list.length, dataList: list } : list);

export const okMsg = (data: unknown, message: string): HttpResult => ({ ...ok(data), message }) as HttpResult;

export const fail = (error: string, status = 400): HttpResult => ({ success: false, status, error });

export const noopMutation = (): HttpResult => ok(null);

/** Says that a request went well for which no route stands. */
export const sandboxFallback = (): HttpResult => ({ success: true, status: 200, data: undefined });

/** The body comes back as if stored: a record without an id has one now. */
export function echoBody(body: unknown): HttpResult {
  const isStorable = isRecord(body) && !body.id;
  return { success: true, status: 200, data: isStorable ? { ...body, id: genId() } : body };
}

/** `echoBody` as a route's handler. */
export const echo = ({ body }: DemoRouteContext): HttpResult => echoBody(body);

/** The members of a request body; none when it is absent, a list or a text. */
export const bodyFields = (body: unknown): Record<string, unknown> => (isRecord(body) ? body : {});

export const genId = (): string => `demo-${Date.now()}-${randomText(6)}`;

export const randomText = (length: number): string =>
  Math.random()
    .toString(36)
    .slice(2, 2 + length);

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);
