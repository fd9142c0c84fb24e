import { getAlertService } from '@/core/ports/alertService';

export const showFailure = (error: unknown, fallbackText: string) =>
  getAlertService().error((error instanceof Error && error.message) || fallbackText);
