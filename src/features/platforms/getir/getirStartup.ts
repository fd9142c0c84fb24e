import { log } from '@/core/log/logService';
import { onSessionEnded } from '@/core/session/sessionEvents';
import { useIntegrationCoreStore } from '../integrationCoreStore';
import type { GivenSettings } from './getirRequests';

export interface GetirStartupCallbacks {
  onLoadCategories?: (departmentId: string) => Promise<unknown>;
  onEnsureDefaultProduct?: () => Promise<unknown>;
  /** Called in place of the others when the settings name no department. */
  onNavigateHome?: () => void;
}

const store = () => useIntegrationCoreStore.getState();

let attempt: Promise<void> | undefined;

// Otherwise the next session would get this one's finished attempt and never start.
onSessionEnded(resetServiceState);

/** Runs once until `resetServiceState`. A failed start throws and may be repeated. */
export async function initializeService(
  settings: GivenSettings,
  callbacks: GetirStartupCallbacks = {},
): Promise<void> {
  if (isServiceInitialized()) return;
  attempt ??= performInitialization(settings?.departmentId, callbacks).catch((error) => {
    log('Getir', 'error', 'performInitialization: Servis baslatma hatasi', { error });
    attempt = undefined;
    throw error;
  });
  return attempt;
}

export function resetServiceState(): void {
  store().setGetirServiceInitialized(false);
  attempt = undefined;
}

export const isServiceInitialized = (): boolean => store().getirIsServiceInitialized;

async function performInitialization(departmentId: string | undefined, callbacks: GetirStartupCallbacks) {
  if (!departmentId) {
    callbacks.onNavigateHome?.();
    return;
  }
  await callbacks.onLoadCategories?.(departmentId);
  await callbacks.onEnsureDefaultProduct?.();
  store().setGetirServiceInitialized(true);
}
