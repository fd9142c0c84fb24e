import { getStorageAdapter } from '@/core/ports/storageAdapter';
import { captureNewCallbacks, onBranchChanged, onSessionEnded } from '@/core/session/sessionEvents';
import { allStoresHydrated } from '@/core/store/persistState';

const EVENTS = ['sessionEnded', 'branchChanged'] as const;
type SessionEvent = (typeof EVENTS)[number];

const keyOf = (event: SessionEvent) => `zuvori_missed_${event}`;
const ignore = () => undefined;

/**
 * Returns a function that loads and hydrates the deferred stores; it may be called again after a failure.
 * A change of company or branch that happens before then is recorded, also across a restart, and passed
 * on to those stores afterwards, so they never keep the previous company's data.
 */
export function createDeferredStoreLoader(importStores: () => Promise<unknown>): () => Promise<void> {
  const missed = new Set<SessionEvent>();
  const record = (event: SessionEvent) => () => {
    missed.add(event);
    getStorageAdapter().setItem(keyOf(event), true).catch(ignore);
  };
  const subscriptions = [onSessionEnded(record('sessionEnded')), onBranchChanged(record('branchChanged'))];
  let replay: ((event: SessionEvent) => void) | undefined;
  let loading: Promise<void> | undefined;

  async function load(): Promise<void> {
    replay ??= captureNewCallbacks();
    await importStores();
    await allStoresHydrated();
    const storage = getStorageAdapter();
    for (const event of EVENTS) {
      if (await storage.getItem(keyOf(event)).catch(ignore)) missed.add(event);
    }
    for (const unsubscribe of subscriptions) unsubscribe();
    for (const event of missed) {
      replay(event);
      storage.removeItem(keyOf(event)).catch(ignore);
    }
  }

  return () => {
    loading ??= load().catch((error) => {
      loading = undefined;
      throw error;
    });
    return loading;
  };
}
