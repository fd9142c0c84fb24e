export type AlertLevel = 'success' | 'error' | 'warning' | 'info';

/** Port for toasts and confirmations; the UI layer implements it. */
export interface AlertService {
  success(text: string, title?: string): void;
  error(text: string, title?: string): void;
  warning(text: string, title?: string): void;
  info(text: string, title?: string): void;
  toast(text: string, type: AlertLevel): void;
  /** Resolves to false when the user cancels or closes the question. */
  confirm(
    message: string,
    title?: string,
    confirmText?: string,
    cancelText?: string,
    options?: { isDanger?: boolean; isUnexpected?: boolean },
  ): Promise<boolean>;
}

let installed: AlertService | null = null;

export function setAlertService(service: AlertService): void {
  installed = service;
}

export const hasAlertService = (): boolean => installed !== null;

export function getAlertService(): AlertService {
  if (!installed) {
    throw new Error(
      '[AlertInterface] Alert service not initialized! Call setAlertService() at app startup before using hooks.',
    );
  }
  return installed;
}
