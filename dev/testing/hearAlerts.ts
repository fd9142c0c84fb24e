import { type AlertService, setAlertService } from '@/core/ports/alertService';

/** Collects what the till tells the user. Questions are answered with yes unless `confirm` says otherwise. */
export function hearAlerts(confirm: AlertService['confirm'] = async () => true): string[] {
  const told: string[] = [];
  const tell = (text: string) => void told.push(text);
  setAlertService({ success: tell, error: tell, warning: tell, info: tell, toast: tell, confirm });
  return told;
}
