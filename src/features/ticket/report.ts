import { type LogLevel, log } from '@/core/log/logService';
import { type AlertLevel, getAlertService } from '@/core/ports/alertService';

const TOAST_LEVELS: Record<LogLevel, AlertLevel> = {
  debug: 'info',
  info: 'success',
  warn: 'warning',
  error: 'error',
};

/** Creates a function that logs an outcome and shows it as a toast. */
export const reportTo =
  (category: string) =>
  (level: LogLevel, entry: string, toast: string, data?: object): void => {
    log(category, level, entry, data);
    getAlertService().toast(toast, TOAST_LEVELS[level]);
  };
