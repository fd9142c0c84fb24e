import type { HttpResult } from '@/core/http/httpTypes';
import type { DemoRouteContext } from './demoRouteTable';

/** Every answer is a fresh copy, as from the cloud: callers freeze what they keep, or add members to it. */
export const ok = (data: unknown): HttpResult => ({ success: true, status: 200, data: copyOf(data) });

export const okList = (list: unknown[], wrapped = false): HttpResult =>
  ok(wrapped ? { count: list.length, dataList: list } : list);

/** The record with that id, else the first: a read by id never comes back empty. */
export const okById = <Row extends { id: string }>(rows: Row[], id: string): HttpResult =>
  ok(rows.find((row) => row.id === id) ?? rows[0]);

export const okMsg = (data: unknown, message: string): HttpResult => ({ ...ok(data), message }) as HttpResult;

export const fail = (error: string, status = 400): HttpResult => ({ success: false, status, error });

export const noopMutation = (): HttpResult => ok(null);

/** Says that a request went well for which no route stands. */
export const sandboxFallback = (): HttpResult => ({ success: true, status: 200, data: undefined });

/** The body comes back as if stored: a record without an id has one now. */
export const echoBody = (body: unknown): HttpResult =>
  ok(isRecord(body) && !body.id ? { ...body, id: genId() } : body);

/** `echoBody` as a route's handler. */
export const echo = ({ body }: DemoRouteContext): HttpResult => echoBody(body);

/** A copy of the request body's members; none when it is absent, a list or a text. */
export const bodyFields = <Fields = Record<string, unknown>>(body: unknown): Partial<Fields> =>
  isRecord(body) ? (copyOf(body) as Partial<Fields>) : {};

export const genId = (): string => `demo-${Date.now()}-${randomText(6)}`;

export const randomText = (length: number): string =>
  Math.random()
    .toString(36)
    .slice(2, 2 + length);

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Lists and records are copied; what else a request may carry (a file, a 64-bit time) stays as it is. */
function copyOf(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(copyOf);
  if (!isRecord(value) || Object.getPrototypeOf(value) !== Object.prototype) return value;
  return Object.fromEntries(Object.entries(value).map(([name, member]) => [name, copyOf(member)]));
}
