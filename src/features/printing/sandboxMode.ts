import { useConfigStore } from '@/core/session/configStore';

/** In demo mode every print succeeds without reaching a printer. */
export function isSandboxModeActive(): boolean {
  try {
    return useConfigStore.getState().configSandboxMode === true;
  } catch {
    return false;
  }
}
