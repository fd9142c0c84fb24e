import { isSandboxMode } from '@/core/http/demoMode';
import type { PavoPostRequest, PavoRequestResult } from '@/core/ports/pavoPlatform';
import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import { useBTMStore } from '@/core/session/btmStore';
import { putIntegrationLog } from '@/data/integrations/putIntegrationLog';
import { createIntegrationLog } from '../model/pavoDefaults';
import { LogType, PavoIntegrationCompanyType } from '../model/pavoEnums';
import { createTransactionHandle, FINGERPRINT, type TransactionHandle } from '../model/pavoRequests';
import { usePavoStore } from '../pavoStore';
import type { IntegrationLog, PavoSettings } from '../pavoTypes';
import { sendPavoRequest } from '../transport/sendPavoRequest';

/** The `processType` of a log entry. */
export const LoggedProcess = { Pairing: 0, Transaction: 1 } as const;

/** Null in demo mode, which must never reach a real terminal. */
export const getActiveDevice = (): PavoSettings | null =>
  isSandboxMode() ? null : usePavoStore.getState().pavoInfo;

export const getCounter = (): number => usePavoStore.getState().pavoDevicePairingCount || 1;

export const advanceCounter = (): void => usePavoStore.getState().pavoIncrementPairingCount();

export const createHandle = (device: PavoSettings, sequence = getCounter()): TransactionHandle => ({
  ...createTransactionHandle(FINGERPRINT, device.SerialNumber),
  TransactionSequence: sequence,
});

export function getIntegrationLog(): IntegrationLog {
  const { selectedBranch, selectedTerminal } = useBTMStore.getState();
  return createIntegrationLog(selectedBranch?.id, selectedTerminal?.id);
}

/** Records the request in the cloud. A failure does not stop the request. */
export async function setLog(
  request: PavoPostRequest,
  processType: number,
  manualCounter = false,
): Promise<void> {
  const saved = await putIntegrationLog({
    terminalId: useBTMStore.getState().selectedTerminal?.id,
    counter: 1,
    status: 0,
    date: new Date().toISOString(),
    request: request.Body || '{}',
    response: '',
    integrationCompanyType: PavoIntegrationCompanyType.Pavo,
    logType: LogType.Added,
    manuelCounter: manualCounter,
    processType,
  });
  if (saved) usePavoStore.getState().setPavoIntegrationLog(saved as IntegrationLog);
}

/** Adds the last saved log entry and the user's token. Only the host bridges pass them on. */
export function withIntegrationData(request: PavoPostRequest): PavoPostRequest {
  const entry = usePavoStore.getState().pavoIntegrationLog;
  const token = useAuthCoreStore.getState().authToken?.accessToken;
  return { ...request, IntegrationData: entry && { ...entry, jwtToken: token ? `Bearer ${token}` : '' } };
}

/** For a cancel or a lookup. Unlike a pairing or a sale, these carry the log entry before their own. */
export async function logAndSend(request: PavoPostRequest): Promise<PavoRequestResult | null> {
  const outgoing = withIntegrationData(request);
  await setLog(request, LoggedProcess.Transaction);
  return sendPavoRequest(outgoing);
}

export function getPavoOrderNo(renew = false): string {
  const { pavoOrderNo, setPavoOrderNo } = usePavoStore.getState();
  if (renew || !pavoOrderNo) setPavoOrderNo();
  return usePavoStore.getState().pavoOrderNo;
}
