import { getStorageAdapter, hasStorageAdapter } from '../ports/storageAdapter';
import { maskAddresses, maskForLog } from './maskForLog';

export type LogLevel = 'debug' | 'info' | 'warn' | 'error';

export interface LogEntry {
  id: string;
  category: string;
  level: LogLevel;
  message: string;
  data?: unknown;
  timestamp: string;
}

const LOGS_KEY = 'zuvori_logs';
const ENABLED_KEY = 'zuvori_log_enabled';
const RETENTION = 14 * 24 * 60 * 60 * 1000;
/** In characters of JSON. Android cannot read back a stored value of more than about 2 MB. */
const ROOM = 1_500_000;

let enabled = false;
let lastWrite: Promise<void> = Promise.resolve();

const isRecent = (entry: LogEntry): boolean => Date.parse(entry.timestamp) >= Date.now() - RETENTION;

/** The newest entries, as many as can be read back. */
function thatFit(entries: LogEntry[]): LogEntry[] {
  let room = ROOM;
  const firstTooMany = entries.findIndex((entry) => {
    room -= JSON.stringify(entry).length + 1;
    return room < 0;
  });
  return firstTooMany < 0 ? entries : entries.slice(0, firstTooMany);
}

async function readEntries(): Promise<LogEntry[]> {
  if (!hasStorageAdapter()) return [];
  try {
    const stored = (await getStorageAdapter().getItem(LOGS_KEY)) as { entries?: LogEntry[] } | null;
    return Array.isArray(stored?.entries) ? stored.entries : [];
  } catch {
    return [];
  }
}

/** Each change reads, changes and stores the whole list, so they run one after another. */
function rewrite(change: (entries: LogEntry[]) => LogEntry[]): Promise<void> {
  lastWrite = lastWrite.then(async () => {
    if (!hasStorageAdapter()) return;
    try {
      await getStorageAdapter().setItem(LOGS_KEY, { entries: change(await readEntries()) });
    } catch {
      // A log that cannot be written must not disturb what it reports on.
    }
  });
  return lastWrite;
}

const readRecent = async (): Promise<LogEntry[]> => (await readEntries()).filter(isRecent);

/** A diagnostic list kept on the device, newest entry first, for 14 days. */
export const logService = {
  async add(category: string, level: LogLevel, message: string, data?: unknown): Promise<void> {
    if (!enabled) return;
    const entry: LogEntry = {
      id: `${Date.now()}_${Math.random().toString(36).slice(2, 8)}`,
      category,
      level,
      message: maskAddresses(message),
      data: maskForLog(data),
      timestamp: new Date().toISOString(),
    };
    await rewrite((entries) => thatFit([entry, ...entries].filter(isRecent)));
  },
  getAll: readRecent,
  getByCategory: async (category: string) =>
    (await readRecent()).filter((entry) => entry.category === category),
  getCategories: async () => [...new Set((await readRecent()).map((entry) => entry.category))],
  getCount: async () => (await readRecent()).length,
  clear: () => rewrite(() => []),
  clearByCategory: (category: string) =>
    rewrite((entries) => entries.filter((entry) => entry.category !== category)),
  deleteByIds: (ids: string[]) => rewrite((entries) => entries.filter((entry) => !ids.includes(entry.id))),
  isEnabled: () => enabled,
  async setEnabled(value: boolean): Promise<void> {
    enabled = value;
    try {
      await getStorageAdapter().setItem(ENABLED_KEY, value);
    } catch {
      // The switch still holds for this run.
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

/** Records an event and goes on at once. What the data holds of passwords, PINs, tokens and keys is left out. */
export function log(category: string, level: LogLevel, message: string, data?: unknown): void {
  if (enabled) void logService.add(category, level, message, data);
}
