/*
 * Narrows log entries by category, level and search text, keeping their order. Folded texts are
 * cached per entry object, so an entry must not be changed after its first search.
 */
import type { LogEntry } from '@/core/log/logService';
import { foldForSearch } from '@/core/utils/text';
import { formatData } from './logFormats';

interface LogFilter {
  category: string | null;
  level?: string | null;
  searchText: string;
}

/** Serializing and folding thousands of entries is too slow to repeat on every key. */
const searchedTexts = new WeakMap<LogEntry, string[]>();

export function filterLogs(entries: LogEntry[], { category, level, searchText }: LogFilter): LogEntry[] {
  // A blank search matches everything, but otherwise spaces count: "out " does not find "Paper
  // out".
  const key = searchText.trim() ? foldForSearch(searchText) : '';
  return entries.filter(
    (entry) =>
      (!category || entry.category === category) &&
      (!level || entry.level === level) &&
      (!key || textsOf(entry).some((text) => text.includes(key))),
  );
}

function textsOf(entry: LogEntry): string[] {
  const texts =
    searchedTexts.get(entry) ?? [entry.message, entry.category, formatData(entry.data)].map(foldForSearch);
  searchedTexts.set(entry, texts);
  return texts;
}
