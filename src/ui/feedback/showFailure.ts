import { getAlertService } from '@/core/ports/alertService';
import { messageOr } from '@/core/utils/errors';

export const showFailure = (error: unknown, fallbackText: string) =>
  getAlertService().error(messageOr(error, fallbackText));
