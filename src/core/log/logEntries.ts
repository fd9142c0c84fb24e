import { getStorageAdapter, hasStorageAdapter } from '../ports/storageAdapter';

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
const RETENTION = 14 * 24 * 60 * 60 * 1000;
const WRITE_DELAY = 10_000;
/** In characters of JSON. Android cannot read back a stored value of more than about 2 MB. */
const MAX_LENGTH = 1_500_000;

/** The stored list, newest first; read once, when first needed. */
let entries: LogEntry[] | null = null;
/** Entries that are not merged into `entries` yet, oldest first. */
let added: LogEntry[] = [];
let isDirty = false;
let timer: ReturnType<typeof setTimeout> | undefined;
let queue: Promise<unknown> = Promise.resolve();
const lengths = new WeakMap<LogEntry, number>();

/** Costs the same however long the log is: the entry is written with the next batch. */
export function appendEntry(entry: LogEntry): void {
  added.push(entry);
  timer ??= setTimeout(flushEntries, WRITE_DELAY);
}

/** The entries of the last 14 days, newest first, including those not written yet. */
export const readEntries = (): Promise<LogEntry[]> => withEntries((list) => list.filter(isRecent));

/** Removes the matching entries and writes the list at once. */
export const removeEntries = (matches: (entry: LogEntry) => boolean): Promise<void> =>
  withEntries((list) => {
    entries = list.filter((entry) => !matches(entry));
    isDirty = true;
    return writeStored();
  });

export async function flushEntries(): Promise<void> {
  if (timer === undefined && !isDirty) return;
  clearTimeout(timer);
  timer = undefined;
  await withEntries(writeStored);
}

/** Operations run one at a time in the order of their calls, each seeing the entries added before it. */
function withEntries<Result>(use: (list: LogEntry[]) => Result | Promise<Result>): Promise<Result> {
  const batch = added.reverse();
  added = [];
  const result = queue.then(async () => {
    if (!hasStorageAdapter()) return use([]);
    entries ??= await readStored();
    if (batch.length > 0) {
      entries = newestThatFit([...batch, ...entries].filter(isRecent));
      isDirty = true;
    }
    return use(entries);
  });
  queue = result.catch(() => undefined);
  return result;
}

async function readStored(): Promise<LogEntry[]> {
  try {
    const stored = (await getStorageAdapter().getItem(LOGS_KEY)) as { entries?: LogEntry[] } | null;
    return Array.isArray(stored?.entries) ? stored.entries.filter((entry) => entry?.timestamp) : [];
  } catch {
    return [];
  }
}

async function writeStored(): Promise<void> {
  if (!isDirty) return;
  try {
    await getStorageAdapter().setItem(LOGS_KEY, { entries });
    isDirty = false;
  } catch {
    // A failed write must not disturb the caller; the next batch writes these entries too.
  }
}

const isRecent = (entry: LogEntry): boolean => Date.parse(entry.timestamp) >= Date.now() - RETENTION;

function newestThatFit(list: LogEntry[]): LogEntry[] {
  let total = 0;
  const firstExcess = list.findIndex((entry) => {
    const length = lengths.get(entry) ?? JSON.stringify(entry).length + 1;
    lengths.set(entry, length);
    total += length;
    return total > MAX_LENGTH;
  });
  return firstExcess < 0 ? list : list.slice(0, firstExcess);
}
