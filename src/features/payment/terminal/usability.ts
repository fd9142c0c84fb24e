import { isSandboxMode } from '@/core/http/demoMode';
import { log } from '@/core/log/logService';
import { usePavoStore } from './pavoStore';
import { isPlainBrowser } from './transport/hosts';

/** Like `canUsePavo`, but changes nothing, so it is safe while rendering. */
export const isPavoUsable = (): boolean =>
  falseOnError('canUsePavo kontrol hatasi', () => {
    const device = usePavoStore.getState().pavoInfo;
    if (!device?.IsEnabled || isSandboxMode()) return false;
    return Boolean(device.IsWebEnable || (device.IsTerminalEnable && !isPlainBrowser()));
  });

/** True if a payment may go to the terminal. An enabled terminal counts as paired from here on. */
export function canUsePavo(): boolean {
  const { pavoInfo, pavoPairingStatus, setPavoPairingStatus } = usePavoStore.getState();
  if (pavoInfo?.IsEnabled && !pavoPairingStatus && !isSandboxMode()) setPavoPairingStatus(true);
  return isPavoUsable();
}

/** True if the guest splits the payment on the terminal instead of in the payment dialog. */
export const pavoPartialControl = (): boolean =>
  falseOnError(
    'pavoPartialControl hatasi',
    () => canUsePavo() && Boolean(usePavoStore.getState().pavoInfo?.IsPartial),
  );

/** Fetches the branch's terminals unless an enabled one is active. True if there is any. */
export async function ensurePavoSettings(): Promise<boolean> {
  const { pavoInfo, pavoFetchSettings } = usePavoStore.getState();
  if (pavoInfo?.IsEnabled) return true;
  if (isPlainBrowser() || isSandboxMode()) return false;
  return Boolean((await pavoFetchSettings())?.length);
}

function falseOnError(logText: string, check: () => boolean): boolean {
  try {
    return check();
  } catch (error) {
    log('Pavo', 'error', logText, error);
    return false;
  }
}
