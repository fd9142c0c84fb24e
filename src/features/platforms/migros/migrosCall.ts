/*
 * Builds the Migros calls from small declarations. `migrosPost` and `migrosGet` take an endpoint
 * and a converter and return a function that sends one request through `send`, which unwraps the
 * response envelope; the converter then shapes the bare `data`. A POST encrypts its body with the
 * secret key, while a GET needs only the API key. A failed HTTP status or a refusal in the
 * envelope is thrown, so converters run only after an accepted response.
 */
import { type DirectRequest, sendDirect } from '@/core/http/sendDirect';
import { isRecord } from '@/core/utils/json';
import { migrosFullErrorMessage, type RefusalReader } from './refusalTexts';
import { buildMigrosRijndaelAesEncryptedWirePayload } from './wirePayload';

interface Endpoint {
  path: string;
  /** The error's message when a refusal gives no reason. */
  fallback: string;
  readRefusal?: RefusalReader;
  timeout?: number;
}

const DEFAULT_TIMEOUT = 30_000;

/** Declares an encrypted POST. The call throws an error whose message is meant for the user. */
export const migrosPost =
  <Request extends object, Result>(endpoint: Endpoint, toResult: (data: unknown) => Result) =>
  async (baseAddress: string, xApiKey: string, request: Request, secretKey: string): Promise<Result> =>
    toResult(
      await send(endpoint, baseAddress, {
        method: 'POST',
        headers: { 'Content-Type': 'application/json', XApiKey: xApiKey },
        body: buildMigrosRijndaelAesEncryptedWirePayload(request, secretKey),
      }),
    );

export const migrosGet =
  <Result>(endpoint: Endpoint, toResult: (data: unknown) => Result) =>
  async (baseAddress: string, xApiKey: string): Promise<Result> =>
    toResult(
      await send(endpoint, baseAddress, {
        method: 'GET',
        headers: { XApiKey: xApiKey, Accept: 'application/json' },
      }),
    );

export const noResult = (): void => undefined;

export const orNull = <Data>(data: unknown) => (data ?? null) as Data | null;

/**
 * A null entry becomes an empty record, so `toItem` can read its fields; data that is no array
 * gives an empty list.
 */
export const listOf =
  <Item>(toItem: (entry: Record<string, unknown>) => Item) =>
  (data: unknown): Item[] =>
    Array.isArray(data) ? data.map((entry) => toItem(entry ?? {})) : [];

export const toNumber = (value: unknown): number => Number(value) || 0;

export const toText = (value: unknown): string => String(value ?? '');

/**
 * The paths begin with a slash, so the address must not end in one: 'host// ' and 'host' both
 * become 'host'.
 */
const trimBaseAddress = (baseAddress: string) => baseAddress.trim().replace(/\/+$/, '');

async function send(
  { path, fallback, readRefusal = migrosFullErrorMessage, timeout = DEFAULT_TIMEOUT }: Endpoint,
  baseAddress: string,
  request: Omit<DirectRequest, 'url'>,
): Promise<unknown> {
  const url = trimBaseAddress(baseAddress) + path;
  const { ok, status, data: envelope } = await sendDirect({ ...request, url, timeout });
  if (!ok) throw new Error(`Migros Yemek isteği başarısız oldu (HTTP ${status}).`);
  // A body that is no record counts as accepted without data, and the converter receives
  // undefined.
  if (!isRecord(envelope)) return undefined;
  // Only an exact false refuses; a missing `success` passes. `||` is needed because a reader may
  // return an empty text, which must also give way to the fallback.
  if (envelope.success === false) throw new Error(readRefusal(envelope) || fallback);
  return envelope.data;
}
