import { type ReactNode, useSyncExternalStore } from 'react';
import type { PersistHandle } from './persistState';

type Hydration = Pick<PersistHandle, 'hasHydrated' | 'onFinishHydration'>;

const critical: { name: string; api: Hydration }[] = [];
const listeners = new Set<() => void>();
let allHydrated = false;

const tellAll = () => {
  for (const listener of [...listeners]) listener();
};

/** The interface waits for this store's stored values. Called while the core loads, before anything is drawn. */
export function registerCriticalStore(api: Hydration, name?: string): void {
  critical.push({ name: name || `store-${critical.length}`, api });
  if (allHydrated) return;
  tellAll();
  if (!api.hasHydrated()) api.onFinishHydration(tellAll);
}

/** Once true it stays true: the loading screen never comes back. */
export function getAllHydratedSnapshot(): boolean {
  allHydrated ||= critical.length > 0 && critical.every(({ api }) => api.hasHydrated());
  return allHydrated;
}

export function subscribeToAllHydrations(listener: () => void): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

export function HydrationGate({ children, fallback = null }: { children: ReactNode; fallback?: ReactNode }) {
  const ready = useSyncExternalStore(
    subscribeToAllHydrations,
    getAllHydratedSnapshot,
    getAllHydratedSnapshot,
  );
  return ready ? children : fallback;
}
