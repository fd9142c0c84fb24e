/*
 * Turns log entries into text for the screen and for copying.
 */
import type { LogEntry } from '@/core/log/logService';
import { formatDateTimeWithSeconds } from '@/core/utils/dates';

/**
 * Data always goes through JSON here, so the string `Bar` is copied with quotes, while
 * `formatData` shows it bare.
 */
export function formatLogForCopy({ timestamp, level, category, message, data }: LogEntry): string {
  const line = `[${timestamp}] [${level.toUpperCase()}] [${category}] ${message}`;
  return hasData(data) ? `${line} ${toJson(data)}` : line;
}

export function formatData(data: unknown): string {
  if (!hasData(data)) return '';
  return typeof data === 'string' ? data : toJson(data);
}

export function formatTimestamp(timestamp: string): string {
  const date = new Date(timestamp);
  return Number.isNaN(date.getTime()) ? timestamp : formatDateTimeWithSeconds(date);
}

export const hasData = (data: unknown): boolean => data !== undefined && data !== null;

function toJson(data: unknown): string {
  // `JSON.stringify` throws on circular structures and on BigInt values.
  try {
    return JSON.stringify(data, null, 2);
  } catch {
    return String(data);
  }
}
