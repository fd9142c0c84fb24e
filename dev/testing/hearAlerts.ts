import { type AlertService, setAlertService } from '@/core/ports/alertService';

/**
 * Records the messages shown to the user, and the errors among them also in `errors`. Confirmations are accepted unless
 * `confirm` is given.
 */
export function hearAlerts(
  confirm: AlertService['confirm'] = async () => true,
  errors: string[] = [],
): string[] {
  const messages: string[] = [];
  const record = (text: string) => void messages.push(text);
  const toast: AlertService['toast'] = (text, level) => {
    record(text);
    if (level === 'error') errors.push(text);
  };
  const error = (text: string) => toast(text, 'error');
  setAlertService({ success: record, error, warning: record, info: record, toast, confirm });
  return messages;
}
