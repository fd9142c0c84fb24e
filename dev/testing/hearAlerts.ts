import { type AlertService, setAlertService } from '@/core/ports/alertService';

/** Records the messages shown to the user. Confirmations are accepted unless `confirm` is given. */
export function hearAlerts(confirm: AlertService['confirm'] = async () => true): string[] {
  const messages: string[] = [];
  const record = (text: string) => void messages.push(text);
  setAlertService({ success: record, error: record, warning: record, info: record, toast: record, confirm });
  return messages;
}
