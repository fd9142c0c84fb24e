import { type LogLevel, log } from '@/core/log/logService';
import { type AlertLevel, getAlertService } from '@/core/ports/alertService';

const TOAST_LEVELS: Record<LogLevel, AlertLevel> = {
  debug: 'info',
  info: 'success',
  warn: 'warning',
  error: 'error',
};

/** Tells the log and the user how an operation went. */
export const reportTo =
  (category: string) =>
  (level: LogLevel, entry: string, toast: string, data?: object): void => {
    log(category, level, entry, data);
    getAlertService().toast(toast, TOAST_LEVELS[level]);
  };

/** An error's own text, where it has one. */
export const textOf = (error: unknown): string => (error instanceof Error ? error.message : '');
