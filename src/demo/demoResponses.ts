import type { HttpResult } from '@/core/http/httpTypes';
import { isRecord } from '@/core/utils/json';
import type { DemoRouteContext } from './demoRouteTable';

/** Returns a copy, because callers freeze or extend the data they receive. */
export const ok = (data: unknown): HttpResult => ({ success: true, status: 200, data: copyOf(data) });

export const okList = (list: unknown[], wrapped = false): HttpResult =>
  ok(wrapped ? { count: list.length, dataList: list } : list);

/** Falls back to the first row, so a read by id always returns a record. */
export const okById = <Row extends { id: string }>(rows: Row[], id: string): HttpResult =>
  ok(rows.find((row) => row.id === id) ?? rows[0]);

export const okMsg = (data: unknown, message: string): HttpResult => ({ ...ok(data), message }) as HttpResult;

export const fail = (error: string, status = 400): HttpResult => ({ success: false, status, error });

export const noopMutation = (): HttpResult => ok(null);

/** The response to a request that matches no route. */
export const sandboxFallback = (): HttpResult => ({ success: true, status: 200, data: undefined });

/** Returns the body as if saved, adding an id to a record without one. */
export const echoBody = (body: unknown): HttpResult =>
  ok(isRecord(body) && !body.id ? { ...body, id: genId() } : body);

/** `echoBody` as a route handler. */
export const echo = ({ body }: DemoRouteContext): HttpResult => echoBody(body);

/** A copy of the request body, or an empty record if the body is not a record. */
export const bodyFields = <Fields = Record<string, unknown>>(body: unknown): Partial<Fields> =>
  isRecord(body) ? (copyOf(body) as Partial<Fields>) : {};

export const genId = (): string => `demo-${Date.now()}-${randomText(6)}`;

export const randomText = (length: number): string =>
  Math.random()
    .toString(36)
    .slice(2, 2 + length);

/** Copies lists and plain records; other values (a file, a 64-bit time) are kept by reference. */
function copyOf(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(copyOf);
  if (!isRecord(value) || Object.getPrototypeOf(value) !== Object.prototype) return value;
  return Object.fromEntries(Object.entries(value).map(([name, member]) => [name, copyOf(member)]));
}
