import { log } from '@/core/log/logService';
import { isRecord } from '@/core/utils/json';
import { callRelay, MethodType, relayRequest } from '@/data/integrations/relay';
import { uri } from '@/data/restCalls';
import type { KirazSettings } from '@/features/platforms/kiraz/kirazSettings';

export type KirazConnection = Pick<KirazSettings, 'baseAddress' | 'appKey'>;

/** How a call appears in the log. */
export interface CallReport {
  operation: string;
  /** The error entry's text, and the thrown message when the relay gives no reason. */
  failure: string;
  /** The thrown message, where it differs from `failure`. */
  fallback?: string;
  /** The info entry's text. Without it a success is not logged. */
  success?: string;
  /** Goes into both entries. */
  data?: Record<string, unknown>;
  successData?: Record<string, unknown>;
}

/** Returns the reply without the relay's envelope. */
export async function readKiraz(
  { baseAddress, appKey }: KirazConnection,
  path: string,
  restaurantKey: string,
  report: CallReport,
): Promise<unknown> {
  const query = uri`?poscompanykey=${appKey}&restaurantAppKey=${restaurantKey}`;
  const result = await callRelay(relayRequest(MethodType.Get, baseAddress + path + query));
  if (!result.success) throw logFailure(report, result.error);
  return unwrapProxyResponse(result.data);
}

export async function writeKiraz(
  method: MethodType,
  url: string,
  body: object,
  report: CallReport,
): Promise<true> {
  const result = await callRelay(relayRequest(method, url, { body }));
  if (!result.success) throw logFailure(report, result.error);
  logSuccess(report);
  return true;
}

/** Returns the error to throw. */
export function logFailure(
  { operation, failure, fallback = failure, data }: CallReport,
  error?: string,
): Error {
  log('Kiraz', 'error', `${operation}: ${failure}`, { ...data, error });
  return new Error(error || fallback);
}

export function logSuccess({ operation, success, data, successData = data }: CallReport): void {
  if (success) log('Kiraz', 'info', `${operation}: ${success}`, successData);
}

const unwrapProxyResponse = (reply: unknown) =>
  isRecord(reply) && 'data' in reply && ('statusCode' in reply || 'isSuccessful' in reply)
    ? reply.data
    : reply;
