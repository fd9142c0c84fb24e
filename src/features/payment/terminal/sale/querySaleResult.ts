import { log } from '@/core/log/logService';
import type { PavoRequestResult, PavoResponse } from '@/core/ports/pavoPlatform';
import { errorText } from '@/core/utils/errors';
import { ErrorCode, type PavoErrorCode } from '../errors/pavoErrorCodes';
import { getBranchCounter } from '../getBranchCounter';
import { PavoMethodType } from '../model/pavoEnums';
import { createPavoPostRequest } from '../model/pavoRequests';
import { usePavoStore } from '../pavoStore';
import { createHandle, getActiveDevice, getCounter, getIntegrationLog } from '../service/deviceRequests';
import { getAvailablePort } from '../transport/hosts';
import { sendPavoRequest } from '../transport/sendPavoRequest';

export interface PavoSaleResultError {
  hasError: true;
  errorCode: PavoErrorCode;
  customMessage: string;
}

type SaleResult =
  | { response: PavoResponse; error?: undefined }
  /** `isUnknown`: the failure says nothing about whether the guest has paid. */
  | { error: PavoSaleResultError; isUnknown: boolean };

const QUERY_TIMEOUT = 60_000;
const NO_ERROR: PavoErrorCode[] = ['0', '000'];
/** The terminal refuses a query with these, whatever the result of the sale: it is busy, or expects another sequence. */
const NO_RESULT = [20, 30, 73, 90, 130, 138, 145, 194];

/** Asks the terminal with this serial number, or the active one, for the result of a sale. Never throws. */
export async function querySaleResult(orderNo: string, serialNumber?: string): Promise<SaleResult> {
  const device = findDevice(serialNumber);
  if (!device) return failure(0, 'Pavo bilgisi bulunamadı');
  const handle = { ...createHandle(device), TransactionDate: new Date().toISOString() };
  const request = createPavoPostRequest(
    device.IpAddress,
    PavoMethodType.GetSaleResult,
    { TransactionHandle: handle, Sale: { OrderNo: orderNo } },
    getIntegrationLog(),
    device.IsPartial,
    QUERY_TIMEOUT,
  );
  try {
    return readResult(await sendPavoRequest(request));
  } catch (error) {
    log('Pavo', 'error', 'getSaleResult satis sonucu sorgulama hatasi', error);
    return failure(ErrorCode.TransportFailed, errorText(error, 'GetSaleResult hatası'));
  }
}

/** An unanswered request leaves the counter unchanged, although the terminal may have used up its number. */
export async function queryWithValidSequence(orderNo: string, serialNumber?: string): Promise<SaleResult> {
  const sequence = getCounter();
  const result = await querySaleResult(orderNo, serialNumber);
  if (Number(result.error?.errorCode) !== ErrorCode.WrongSequence) return result;
  await getBranchCounter();
  usePavoStore.getState().setPavoDevicePairingCount(Math.max(getCounter(), sequence + 1));
  return querySaleResult(orderNo, serialNumber);
}

/** Another terminal's "no such sale" says nothing. On Android the terminal is always the device itself. */
export const isKnownTerminal = (serialNumber?: string): boolean =>
  !serialNumber || Boolean(getAvailablePort()) || findDevice(serialNumber)?.SerialNumber === serialNumber;

function findDevice(serialNumber?: string) {
  const active = getActiveDevice();
  if (!active || !serialNumber || active.SerialNumber === serialNumber) return active;
  const others = usePavoStore.getState().pavoAllDevices;
  return others.find(({ SerialNumber }) => SerialNumber === serialNumber) ?? active;
}

function readResult(result: PavoRequestResult | null): SaleResult {
  const response = result?.data;
  if (!response) return failure(ErrorCode.NoConnection, 'Bağlantı hatası');
  const { ErrorCode: code, Message, HasError } = response;
  // An interrupted intent may return a copy of the request, which is no response of the terminal.
  const isUnknown = code ? NO_RESULT.includes(Number(code)) : !HasError;
  const refusal = (text: string) => ({
    ...failure(code || ErrorCode.NoConnection, Message || text),
    isUnknown,
  });
  if (!result.success) return refusal('Bağlantı hatası');
  if (HasError) return refusal('Bilinmeyen hata');
  return !code || NO_ERROR.includes(code) ? { response } : refusal('Hata oluştu');
}

const failure = (errorCode: PavoErrorCode, customMessage: string) => ({
  error: { hasError: true, errorCode, customMessage } as const,
  isUnknown: true,
});
