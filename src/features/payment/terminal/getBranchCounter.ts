import { isSandboxMode } from '@/core/http/demoMode';
import { readBranchCounter } from '@/data/integrations/readBranchCounter';
import { usePavoStore } from './pavoStore';

/** Refreshes the payment terminal's transaction counter. A failed read leaves it unchanged. */
export async function getBranchCounter(): Promise<void> {
  // The demo's counter is not the real terminal's.
  if (isSandboxMode()) return;
  const { success, data } = await readBranchCounter();
  if (success) usePavoStore.getState().setPavoDevicePairingCount((Number(data) || 0) + 1);
}
