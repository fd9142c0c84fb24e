/*
 * Pairs with the active terminal, or only sets the paired status when `send` is false. An error
 * response from the terminal is reported and returned as a normal result, while a failure on the
 * way is reported and thrown. The counter and the paired status change only after a response
 * without an error.
 */
import { log } from '@/core/log/logService';
import type { PavoRequestResult } from '@/core/ports/pavoPlatform';
import { ErrorCode } from '../errors/pavoErrorCodes';
import { getBranchCounter } from '../getBranchCounter';
import { PavoMethodType } from '../model/pavoEnums';
import { createPairingRequest, createPavoPostRequest } from '../model/pavoRequests';
import { usePavoStore } from '../pavoStore';
import { sendPavoRequest } from '../transport/sendPavoRequest';
import {
  advanceCounter,
  createHandle,
  getActiveDevice,
  LoggedProcess,
  setLog,
  withIntegrationData,
} from './deviceRequests';
import type { PavoReporter } from './PavoReporter';

/** Without `send` the terminal is only marked as paired. Throws if the transport fails. */
export async function startPairing(
  reporter: PavoReporter,
  { send, resetCounter }: { send: boolean; resetCounter: boolean },
): Promise<PavoRequestResult | null> {
  const device = getActiveDevice();
  if (!device) return null;
  const { setPavoDevicePairingCount, setPavoPairingStatus } = usePavoStore.getState();
  try {
    await getBranchCounter();
    // Must come after the await above and before `createHandle`, so that a reset pairing goes out
    // with sequence 1.
    if (resetCounter) setPavoDevicePairingCount(1);
    if (!send) {
      setPavoPairingStatus(true);
      return null;
    }
    const body = createPairingRequest(createHandle(device));
    const request = createPavoPostRequest(device.IpAddress, PavoMethodType.Pairing, body, null);
    // Saved before the request is sent, because `withIntegrationData` attaches the last entry in
    // the store. In the opposite order the pairing would carry the entry of an earlier request.
    await setLog(request, LoggedProcess.Pairing, resetCounter);
    const result = await sendPavoRequest(withIntegrationData(request));
    if (result?.success && result.data && !result.data.HasError) {
      advanceCounter();
      setPavoPairingStatus(true);
    } else {
      // A null result, when no transport took the request, also ends here and is reported as
      // `TransportFailed`.
      reporter.error(result?.data?.ErrorCode || ErrorCode.TransportFailed);
    }
    return result;
  } catch (error) {
    log('Pavo', 'error', 'startPairing eslestirme hatasi', error);
    reporter.error(ErrorCode.TransportFailed);
    const message = error instanceof Error ? error.message : JSON.stringify(error);
    // Only the message survives: the new error does not carry the `details` and `cause` that
    // `sendPavoRequest` attaches.
    throw new Error(message || 'Eşleştirme sırasında bilinmeyen bir hata oluştu.');
  }
}
