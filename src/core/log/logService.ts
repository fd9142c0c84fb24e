import { getStorageAdapter } from '../ports/storageAdapter';
import { appendEntry, flushEntries, type LogLevel, readEntries, removeEntries } from './logEntries';
import { maskAddresses, maskForLog } from './maskForLog';

export type { LogEntry, LogLevel } from './logEntries';

const ENABLED_KEY = 'zuvori_log_enabled';

let enabled = false;

/** A diagnostic list kept on the device, newest entry first, for 14 days. No operation throws. */
export const logService = {
  add: async (category: string, level: LogLevel, message: string, data?: unknown): Promise<void> =>
    log(category, level, message, data),
  /** Writes the entries that are waiting for the next batch. */
  flush: flushEntries,
  getAll: readEntries,
  getByCategory: async (category: string) =>
    (await readEntries()).filter((entry) => entry.category === category),
  getCategories: async () => [...new Set((await readEntries()).map((entry) => entry.category))],
  getCount: async () => (await readEntries()).length,
  clear: () => removeEntries(() => true),
  clearByCategory: (category: string) => removeEntries((entry) => entry.category === category),
  deleteByIds: (ids: string[]) => removeEntries((entry) => ids.includes(entry.id)),
  isEnabled: () => enabled,
  async setEnabled(value: boolean): Promise<void> {
    enabled = value;
    try {
      await getStorageAdapter().setItem(ENABLED_KEY, value);
    } catch {
      // The switch still applies to this run.
    }
  },
  async init(): Promise<void> {
    try {
      const stored = await getStorageAdapter().getItem(ENABLED_KEY);
      if (typeof stored === 'boolean') enabled = stored;
    } catch {
      // Without a readable switch logging stays off.
    }
  },
};

/** Records an event and returns at once. Passwords, PINs, tokens and keys are removed from the data. */
export function log(category: string, level: LogLevel, message: string, data?: unknown): void {
  if (!enabled) return;
  appendEntry({
    id: `${Date.now()}_${Math.random().toString(36).slice(2, 8)}`,
    category,
    level,
    message: maskAddresses(message),
    data: toLoggedData(data),
    timestamp: new Date().toISOString(),
  });
}

/** Data that cannot be serialized, such as a circular record, would make every later batch fail. */
function toLoggedData(data: unknown): unknown {
  try {
    const masked = maskForLog(data);
    JSON.stringify(masked);
    return masked;
  } catch {
    return '[kaydedilemedi]';
  }
}
