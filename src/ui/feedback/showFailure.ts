/*
 * Turns a caught error into a text and reports it through the current alert service.
 */
import { getAlertService } from '@/core/ports/alertService';
import { errorText } from '@/core/utils/errors';

export const showFailure = (error: unknown, fallbackText: string, title?: string) =>
  getAlertService().error(errorText(error, fallbackText), title);
