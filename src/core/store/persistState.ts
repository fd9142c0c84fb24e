import {
  getStorageAdapter,
  hasStorageAdapter,
  type StorageAdapter,
  storageReadyPromise,
} from '../ports/storageAdapter';
import { isRecord, type StoredShapes, usableFields } from './storedFields';

export interface PersistHandle {
  key: string;
  hasHydrated(): boolean;
  /** The names of the fields that are written. */
  fields(): string[];
  /** Calls the listener with the state once the stored fields have been read. Returns an unsubscribe function. */
  onFinishHydration(listener: (state: object) => void): () => void;
  /** Takes over the stored fields again, which another tab of the browser may have changed. */
  reload(): Promise<void>;
  /** Schedules a write of the current state. */
  changed(): void;
  /** Resolves when the changes so far have been written, or the write has failed. Call it after hydration. */
  flush(): Promise<void>;
}

interface PersistedStore {
  getState(): object;
  setState(part: object): void;
}

interface PersistOptions {
  key: string;
  excludedFields?: readonly string[];
  excludedMembers?: readonly string[];
  storedShapes?: StoredShapes;
}

const VERSION = 0;

const hydrations: Promise<void>[] = [];

/** Resolves when every store created so far has read its stored fields. */
export const allStoresHydrated = () => Promise.allSettled(hydrations);

/** The storage port as stores use it: every call waits until start-up has installed the adapter. */
export const storePersistStorage = {
  getItem: (key: string) => readyStorage((storage) => storage.getItem(key)).catch(() => null),
  setItem: (key: string, value: string) => readyStorage((storage) => storage.setItem(key, value)),
  removeItem: (key: string) => readyStorage((storage) => storage.removeItem(key)),
};

/**
 * Reads the stored fields once, then writes after every change. A change made before the read has finished
 * is written after it, or it would replace the other stored fields with their defaults. Changes made
 * during a write share the next one.
 */
export function persistState(store: PersistedStore, options: PersistOptions): PersistHandle {
  const { key, excludedMembers, storedShapes } = options;
  const excluded = new Set(options.excludedFields);
  const persistedState = () => {
    const state = store.getState() as Record<string, unknown>;
    const fields = Object.keys(state).filter(
      (field) => !excluded.has(field) && typeof state[field] !== 'function',
    );
    return Object.fromEntries(fields.map((field) => [field, state[field]]));
  };
  // Undefined for most stores: a replacer would slow down their writes.
  const withoutSecrets =
    excludedMembers &&
    ((name: string, value: unknown) => (excludedMembers.includes(name) ? undefined : value));
  const defaults = persistedState();
  const listeners = new Set<(state: object) => void>();
  let hydrated = false;
  let dirty = false;
  let writing = false;
  let written = '';
  let lastWrite = Promise.resolve();

  async function write(): Promise<void> {
    writing = true;
    while (dirty) {
      dirty = false;
      try {
        const text = JSON.stringify({ state: persistedState(), version: VERSION }, withoutSecrets);
        // Most changes touch only excluded fields.
        if (text === written) continue;
        await storePersistStorage.setItem(key, text);
        written = text;
      } catch {
        // The state in memory is kept; the next change writes again.
      }
    }
    writing = false;
  }

  async function read(): Promise<void> {
    const stored = parseRecord(await storePersistStorage.getItem(key));
    if (stored) store.setState(usableFields(stored, defaults, storedShapes));
  }

  async function hydrate(): Promise<void> {
    await read();
    hydrated = true;
    if (dirty) lastWrite = write();
    for (const listener of [...listeners]) listener(store.getState());
  }

  hydrations.push(hydrate());

  return {
    key,
    hasHydrated: () => hydrated,
    fields: () => Object.keys(defaults),
    onFinishHydration: (listener) => {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
    reload: () => {
      written = '';
      return read();
    },
    changed: () => {
      dirty = true;
      if (hydrated && !writing) lastWrite = write();
    },
    flush: async () => {
      if (hasStorageAdapter()) await lastWrite;
    },
  };
}

/** Calls the adapter synchronously once it exists, so a write starts before the code that follows the change. */
async function readyStorage<Result>(use: (storage: StorageAdapter) => Promise<Result>): Promise<Result> {
  if (!hasStorageAdapter()) await storageReadyPromise;
  return use(getStorageAdapter());
}

/** A damaged record counts as nothing stored: it must never keep the till from starting. */
function parseRecord(text: unknown): Record<string, unknown> | null {
  try {
    const record = typeof text === 'string' ? JSON.parse(text) : null;
    return record?.version === VERSION && isRecord(record.state) ? record.state : null;
  } catch {
    return null;
  }
}
