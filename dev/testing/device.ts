import { httpService } from '@/core/http/httpService';
import { initializeStorage } from '@/core/ports/storageAdapter';
import { afterRestart, useUnconfirmedWritesStore } from '@/data/tickets/writes/unconfirmedWritesStore';

/** Installs a slow storage and remembers what it held when each write request went out. */
export function startDevice() {
  const storage = new Map<string, unknown>();
  const { persist } = useUnconfirmedWritesStore;
  let storedAtLastRequest: unknown;

  const device = {
    /** The URLs of all POST and PATCH requests. */
    requests: [] as string[],
    /** Runs once, just before the next of these requests. */
    beforeNextRequest: undefined as (() => unknown) | undefined,
    /** Reloads the record of unconfirmed writes. A till that dies `duringRequest` finds the older one. */
    async restart({ duringRequest = false, hoursLater = 0 } = {}): Promise<void> {
      await persist.flush();
      const record = duringRequest ? storedAtLastRequest : storage.get(persist.key);
      const state = { ...useUnconfirmedWritesStore.getInitialState() };
      Object.assign(state, record ? JSON.parse(String(record)).state : {});
      const writes = state.writes.map((write) => ({ ...write, time: write.time - hoursLater * 3_600_000 }));
      const storedLines = state.storedLines.map(afterRestart);
      useUnconfirmedWritesStore.setState({ ...state, writes, storedLines });
    },
  };

  initializeStorage({
    getItem: async (key) => storage.get(key) ?? null,
    setItem: async (key, value) => {
      await new Promise(setImmediate);
      storage.set(key, value);
    },
    removeItem: async (key) => void storage.delete(key),
    clear: async () => storage.clear(),
  });
  for (const verb of ['post', 'patch'] as const) {
    const send = httpService[verb];
    httpService[verb] = async (...request) => {
      storedAtLastRequest = storage.get(persist.key);
      device.requests.push(request[0]);
      const step = device.beforeNextRequest;
      device.beforeNextRequest = undefined;
      await step?.();
      return send(...request);
    };
  }
  return device;
}
