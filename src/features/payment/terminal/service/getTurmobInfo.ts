/*
 * Checks the length of a tax or identity number, then asks the terminal about it through
 * `logAndSend`, which also records the request in the cloud. The outcomes differ: null without an
 * active device, a result with only `error` for a wrong length, otherwise what the transport
 * returns.
 */
import { log } from '@/core/log/logService';
import type { PavoRequestResult } from '@/core/ports/pavoPlatform';
import { ErrorCode } from '../errors/pavoErrorCodes';
import { PavoMethodType } from '../model/pavoEnums';
import { createPavoInvoice, createPavoPostRequest } from '../model/pavoRequests';
import { createHandle, getActiveDevice, getCounter, logAndSend } from './deviceRequests';
import type { PavoReporter } from './PavoReporter';

const VKN_LENGTH = 10;
const TCKN_LENGTH = 11;

/** Looks up the name and tax office of a tax or identity number. The caller advances the counter. */
export async function getTurmobInfo(
  reporter: PavoReporter,
  taxNumber: string,
): Promise<Partial<PavoRequestResult> | null> {
  const device = getActiveDevice();
  if (!device) return null;
  const number = taxNumber.trim();
  if (number.length !== VKN_LENGTH && number.length !== TCKN_LENGTH) {
    return { error: 'Geçersiz kimlik numarası: VKN 10 hane, TCKN 11 hane olmalı.' };
  }
  // Uses the number after the stored one without storing it: with a counter of 7 the request
  // carries 8 and the store still holds 7.
  const handle = createHandle(device, getCounter() + 1);
  // An 11-digit number goes in as the second argument; a 10-digit one goes third, with the second
  // left empty.
  const body =
    number.length === TCKN_LENGTH ? createPavoInvoice(handle, number) : createPavoInvoice(handle, '', number);
  try {
    return await logAndSend(
      createPavoPostRequest(device.IpAddress, PavoMethodType.GetTurmobInfo, body, null),
    );
  } catch (error) {
    log('Pavo', 'error', 'getTurmobInfo turmob sorgulama hatasi', error);
    reporter.error(ErrorCode.TransportFailed);
    // Thrown again after the report, so the caller must handle the rejection but need not tell the
    // cashier.
    throw error;
  }
}
