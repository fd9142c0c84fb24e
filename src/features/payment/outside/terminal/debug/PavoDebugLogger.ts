/*
 * Filters terminal events by level and category, prints them to the browser console and keeps the
 * newest ones in memory and in local storage. The four level methods all end in `write`, which
 * reads the current configuration on each call, so a change takes effect with the next event. The
 * entry list is loaded from storage when the logger is constructed, and the whole list is written
 * back after each kept event. The query and export methods read only the list in memory, so they
 * work without storage too.
 */
import { isRecordList, parseJson } from '@/core/utils/json';
import { foldForSearch } from '@/core/utils/text';
import { browserPage, downloadJson, type PageStorage } from './browserPage';

/** In rising order of weight. */
export const PavoLogLevel = { DEBUG: 'DEBUG', INFO: 'INFO', WARN: 'WARN', ERROR: 'ERROR' } as const;
export type PavoLogLevel = keyof typeof PavoLogLevel;

export interface PavoDebugLogEntry {
  timestamp: string;
  level: PavoLogLevel;
  category: string;
  message: string;
  data?: unknown;
}

export interface PavoDebugLogConfig {
  enabled: boolean;
  /** The lowest level that is written. */
  logLevel: PavoLogLevel;
  logToConsole: boolean;
  /**
   * Also decides whether an event is kept in memory: when it is off, `getLogs` and the export do
   * not see new events.
   */
  logToStorage: boolean;
  maxStoredLogs: number;
  /** By lower-case name. A category that is not listed is on. */
  categories: Record<string, boolean>;
}

interface LogFilter {
  level?: PavoLogLevel;
  category?: string;
  startTime?: string;
  endTime?: string;
  searchText?: string;
}

const STORAGE_KEY = 'pavo_debug_logs';
/**
 * The declaration order of `PavoLogLevel` gives the weights, so reordering its keys changes what
 * is filtered out.
 */
const LEVELS = Object.values(PavoLogLevel);
const CONSOLE_LOOKS = {
  DEBUG: ['log', 'gray'],
  INFO: ['log', 'dodgerblue'],
  WARN: ['warn', 'orange'],
  ERROR: ['error', 'red'],
} as const;

/** A log of terminal events for debugging in the browser. It is off in a production build. */
export class PavoDebugLogger {
  private config = createDefaultConfig(__DEV__);
  private entries = readStoredEntries();

  /**
   * Merges only the top level. A new `categories` map replaces the old one, and a category left
   * out of it counts as on.
   */
  setConfig = (config: Partial<PavoDebugLogConfig>): void => {
    this.config = { ...this.config, ...config };
  };
  /**
   * With the production defaults this alone shows nothing, because the console and storage outputs
   * are off as well.
   */
  setEnabled = (enabled: boolean): void => this.setConfig({ enabled });
  setLogLevel = (logLevel: PavoLogLevel): void => this.setConfig({ logLevel });
  /**
   * Copies `categories` too, so that a caller cannot switch a category of the live configuration
   * by accident.
   */
  getConfig = (): PavoDebugLogConfig => ({ ...this.config, categories: { ...this.config.categories } });

  debug = (category: string, message: string, data?: unknown) =>
    this.write({ level: 'DEBUG', category, message, data });
  info = (category: string, message: string, data?: unknown) =>
    this.write({ level: 'INFO', category, message, data });
  warn = (category: string, message: string, data?: unknown) =>
    this.write({ level: 'WARN', category, message, data });
  error = (category: string, message: string, data?: object, error?: Error) =>
    this.write({
      level: 'ERROR',
      category,
      message,
      data: { ...data, ...(error && { errorMessage: error.message, stackTrace: error.stack }) },
    });

  getLogs = (): PavoDebugLogEntry[] => [...this.entries];

  /**
   * A condition left out or empty matches everything. Times are compared as text, so they need the
   * ISO form of `toISOString`; a bare day as `endTime` excludes that day's own entries, since a
   * longer text sorts after its prefix. The category must match exactly, including its case.
   */
  getFilteredLogs = ({ level, category, startTime, endTime, searchText }: LogFilter): PavoDebugLogEntry[] =>
    this.entries.filter(
      (entry) =>
        (!level || entry.level === level) &&
        (!category || entry.category === category) &&
        (!startTime || entry.timestamp >= startTime) &&
        (!endTime || entry.timestamp <= endTime) &&
        (!searchText || foldForSearch(entry.message).includes(foldForSearch(searchText))),
    );

  clearLogs = (): void => {
    this.entries = [];
    withStorage((storage) => storage.removeItem(STORAGE_KEY));
  };

  exportLogs = (): string => JSON.stringify(this.entries, null, 2);

  downloadLogs = (): void =>
    downloadJson(`pavo_logs_${new Date().toISOString().slice(0, 10)}.json`, this.exportLogs());

  private write(event: Omit<PavoDebugLogEntry, 'timestamp'>): void {
    const { enabled, logLevel, categories, logToConsole, logToStorage, maxStoredLogs } = this.config;
    const { level, category, message, data } = event;
    // With `logLevel` INFO (index 1), DEBUG (0) is dropped and WARN (2) passes.
    if (!enabled || LEVELS.indexOf(level) < LEVELS.indexOf(logLevel)) return;
    if (categories[category.toLowerCase()] === false) return;

    if (logToConsole && browserPage().window) {
      const [method, color] = CONSOLE_LOOKS[level];
      console[method](`%c[PAVO][${category.toUpperCase()}] ${message}`, `color: ${color}`, data ?? '');
    }
    if (!logToStorage) return;
    this.entries.push({ timestamp: new Date().toISOString(), ...event });
    // Drops the oldest entries: 501 with a limit of 500 removes one. Below the limit the count is
    // negative, which `splice` treats as zero.
    this.entries.splice(0, this.entries.length - maxStoredLogs);
    // Serialising inside the callback means that data which cannot become JSON is caught like a
    // full storage, and the caller's payment flow goes on.
    withStorage((storage) => storage.setItem(STORAGE_KEY, JSON.stringify(this.entries)));
  }
}

const createDefaultConfig = (isOn: boolean): PavoDebugLogConfig => ({
  enabled: isOn,
  logLevel: isOn ? 'INFO' : 'ERROR',
  logToConsole: isOn,
  logToStorage: isOn,
  maxStoredLogs: 500,
  categories: { pairing: isOn, payment: isOn, cancel: isOn, network: isOn, error: true, store: isOn },
});

function readStoredEntries(): PavoDebugLogEntry[] {
  // A missing, unreadable or differently shaped value gives an empty log instead of an error at
  // construction.
  const stored = parseJson(withStorage((storage) => storage.getItem(STORAGE_KEY)));
  return isRecordList(stored) ? (stored as unknown as PavoDebugLogEntry[]) : [];
}

/** The local storage may be missing, full or blocked. */
function withStorage<Result>(access: (storage: PageStorage) => Result): Result | undefined {
  try {
    const storage = browserPage().localStorage;
    return storage && access(storage);
  } catch {
    return undefined;
  }
}
