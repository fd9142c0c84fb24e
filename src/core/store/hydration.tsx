import { type ReactNode, useSyncExternalStore } from 'react';
import type { PersistHandle } from './persistState';

type Hydration = Pick<PersistHandle, 'hasHydrated' | 'onFinishHydration'>;

const critical: { name: string; api: Hydration }[] = [];
const listeners = new Set<() => void>();
let allHydrated = false;

const notifyListeners = () => {
  for (const listener of [...listeners]) listener();
};

/** Makes `HydrationGate` wait for this store. Must be called before the first render. */
export function registerCriticalStore(api: Hydration, name?: string): void {
  critical.push({ name: name || `store-${critical.length}`, api });
  if (allHydrated) return;
  notifyListeners();
  if (!api.hasHydrated()) api.onFinishHydration(notifyListeners);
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
