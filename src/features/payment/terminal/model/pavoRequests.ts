/*
 * Builds what is sent to the terminal in layers: a transaction handle, a body around it and an
 * envelope with the address and method. The envelope turns an object body into text at once, so
 * changes to the handle or the sale must be made before `createPavoPostRequest` is called.
 */
import type { PavoPostRequest } from '@/core/ports/pavoPlatform';
import { isRecord } from '@/core/utils/json';
import type { IntegrationLog } from '../pavoTypes';
import { HttpMethodType, type PavoMethodType } from './pavoEnums';

/** Identifies the calling application and numbers the request. */
export interface TransactionHandle {
  SerialNumber: string;
  TransactionDate: string;
  TransactionSequence: number;
  Fingerprint: string;
}

/** The body of a tax number lookup. One of the two numbers is empty. */
export interface PavoInvoice {
  TransactionHandle: TransactionHandle;
  TurmobInput: { Tckn: string; Vkn: string };
}

export const FINGERPRINT = 'ZopCloud';

/** The layout items below these keys keep their lower-case keys. */
export const PRESERVE_INNER_KEYS: ReadonlySet<string> = new Set([
  'BottomPrintableItems',
  'bottomPrintableItems',
]);

/**
 * Exactly one slash joins address and method: 'till' and 'till/' both give 'till/Pairing'. A body
 * that is already text passes unchanged, as encoding it again would wrap it in quotes. Without a
 * timeout the member is left out entirely.
 */
export const createPavoPostRequest = (
  address: string,
  method: PavoMethodType | 'PrintOut',
  body: object | string,
  integrationData: IntegrationLog | null,
  isPartial = false,
  timeout?: number,
): PavoPostRequest => ({
  Url: address.endsWith('/') ? address + method : `${address}/${method}`,
  Method: method,
  MethodType: HttpMethodType.POST,
  Body: typeof body === 'string' ? body : JSON.stringify(body),
  IsPartial: isPartial,
  IntegrationData: integrationData,
  ...(timeout === undefined ? {} : { Timeout: timeout }),
});

export const createTransactionHandle = (fingerprint: string, serialNumber = ''): TransactionHandle =>
  createTransactionHandleWithDate(fingerprint, serialNumber, new Date());

/**
 * The sequence is 1 here, so a caller that numbers its requests must replace it. The date is
 * shifted by the zone offset before it is printed as UTC: at UTC+3 the offset is -180, so 180
 * minutes are added and the text shows local time.
 */
export const createTransactionHandleWithDate = (
  fingerprint: string,
  serialNumber: string,
  date: Date,
): TransactionHandle => ({
  SerialNumber: serialNumber,
  TransactionDate: toLocalTimestamp(date),
  TransactionSequence: 1,
  Fingerprint: fingerprint,
});

export const createPairingRequest = (handle: TransactionHandle) => ({ TransactionHandle: handle });

export const createRestaurantSaleRequest = <Sale>(
  handle: TransactionHandle,
  sale: Sale,
  transactionId = '',
) => ({
  TransactionHandle: handle,
  Sale: sale,
  TransactionId: transactionId,
});

export const createCancelSaleRequest = <Sale>(handle: TransactionHandle, sale: Sale) => ({
  TransactionHandle: handle,
  Sale: sale,
});

export const createPavoInvoice = (handle: TransactionHandle, tckn = '', vkn = ''): PavoInvoice => ({
  TransactionHandle: handle,
  TurmobInput: { Tckn: tckn, Vkn: vkn },
});

/** Gives every key a capital first letter, as the terminal expects. */
export function capitalizeKeys(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(capitalizeKeys);
  // Strings, numbers and null end the recursion unchanged.
  if (!isRecord(value)) return value;
  // A preserved key still gets its own capital; only the value below it is left alone. If two keys
  // differ just in the case of their first letter, the later one wins.
  return Object.fromEntries(
    Object.entries(value).map(([key, member]) => [
      key.charAt(0).toUpperCase() + key.slice(1),
      PRESERVE_INNER_KEYS.has(key) ? member : capitalizeKeys(member),
    ]),
  );
}

/** "2026-12-17T09:05:07.042000": local time without a zone. */
const toLocalTimestamp = (date: Date): string =>
  new Date(date.getTime() - date.getTimezoneOffset() * 60_000).toISOString().replace('Z', '000');
