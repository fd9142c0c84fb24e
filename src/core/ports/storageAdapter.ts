/** Port to persistent storage. Callers pass plain values; the adapter encodes them. */
export interface StorageAdapter {
  getItem(key: string): Promise<unknown>;
  setItem(key: string, value: unknown): Promise<void>;
  removeItem(key: string): Promise<void>;
  clear(): Promise<void>;
  multiGet?(keys: string[]): Promise<unknown[]>;
}

let installed: StorageAdapter | null = null;
let release: () => void;

/** Stores are created before start-up installs the storage; their first read waits for this. */
export const storageReadyPromise = new Promise<void>((resolve) => {
  release = resolve;
});

export function initializeStorage(adapter: StorageAdapter): void {
  installed = adapter;
  release();
}

export const hasStorageAdapter = (): boolean => installed !== null;

export function getStorageAdapter(): StorageAdapter {
  if (!installed) {
    throw new Error(
      '[StorageAdapter] Storage adapter not initialized! Call initializeStorage() at app startup before using storage services.',
    );
  }
  return installed;
}
