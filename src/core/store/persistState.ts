import { getStorageAdapter, storageReadyPromise } from '../ports/storageAdapter';

export interface PersistHandle {
  hasHydrated(): boolean;
  /** The names of the fields that are written. */
  fields(): string[];
  /** Calls the listener once the stored state has been read; answers how to stop listening. */
  onFinishHydration(listener: () => void): () => void;
  /** Tells that the state has changed and wants to be written. */
  changed(): void;
  /** Resolves when the changes so far have been written, or the write has failed. Call it after hydration. */
  flush(): Promise<void>;
}

interface PersistedStore {
  getState(): object;
  setState(part: object): void;
}

interface PersistedRecord {
  state: Record<string, unknown>;
  version: number;
}

const VERSION = 0;

const hydrations: Promise<void>[] = [];

/** Resolves when every store created so far has read its stored fields. */
export const allStoresHydrated = () => Promise.allSettled(hydrations);

/**
 * Reads the stored fields once, then writes after every change.
 * A change that comes before the read has ended is written after it: written at once, it would replace
 * the other stored fields with their defaults. While one write is under way the changes that follow
 * share the next one, which carries the newest state.
 */
export function persistState(store: PersistedStore, key: string, excluded: readonly string[]): PersistHandle {
  const listeners = new Set<() => void>();
  const skipped = new Set(excluded);
  let hydrated = false;
  let dirty = false;
  let writing = false;
  let written = '';
  let lastWrite = Promise.resolve();

  const persistedState = (): Record<string, unknown> =>
    Object.fromEntries(
      Object.entries(store.getState()).filter(
        ([field, value]) => typeof value !== 'function' && !skipped.has(field),
      ),
    );

  async function write(): Promise<void> {
    writing = true;
    while (dirty) {
      dirty = false;
      const record: PersistedRecord = { state: persistedState(), version: VERSION };
      try {
        const text = JSON.stringify(record);
        // Most changes touch only fields that are not kept.
        if (text === written) continue;
        await getStorageAdapter().setItem(key, text);
        written = text;
      } catch {
        // The state in memory stands; the next change tries again.
      }
    }
    writing = false;
  }

  async function hydrate(): Promise<void> {
    await storageReadyPromise;
    const stored = await readRecord(key);
    if (stored) store.setState(stored.state);
    hydrated = true;
    if (dirty) lastWrite = write();
    for (const listener of [...listeners]) listener();
  }

  hydrations.push(hydrate());

  return {
    hasHydrated: () => hydrated,
    fields: () => Object.keys(persistedState()),
    onFinishHydration: (listener) => {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
    changed: () => {
      dirty = true;
      if (hydrated && !writing) lastWrite = write();
    },
    flush: () => lastWrite,
  };
}

/** A damaged record counts as nothing stored: it must never keep the till from starting. */
async function readRecord(key: string): Promise<PersistedRecord | null> {
  try {
    const text = await getStorageAdapter().getItem(key);
    const record = typeof text === 'string' ? (JSON.parse(text) as PersistedRecord | null) : null;
    const usable = record?.version === VERSION && typeof record.state === 'object' && record.state !== null;
    return usable ? record : null;
  } catch {
    return null;
  }
}
