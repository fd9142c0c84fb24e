import type { HttpResult } from '@/core/http/httpTypes';
import { isOutcomeUnknown } from '@/core/http/isOutcomeUnknown';
import { getAlertService } from '@/core/ports/alertService';
import { messageOr } from '@/core/utils/errors';
import type { FailedRequestError } from '@/data/createMutation';

/** A repeated save could create the same record twice. */
const MAY_BE_DONE = 'İşlem tamamlanmış olabilir. Tekrar denemeden önce listeyi kontrol edin.';

export interface ToastTexts {
  /** Without it a success shows nothing. */
  success?: string;
  /** Shown when the failure has no text of its own. */
  failure: string;
  /** Shown for a `success: false` result instead of the result's own text. */
  refusal?: string;
}

/**
 * Runs a write and shows its outcome. A write fails by rejecting or by resolving with `success: false`.
 * Resolves to true on success, which closes a `FormDialog` or a sort dialog.
 */
export async function runWithToast(write: () => Promise<unknown>, texts: ToastTexts): Promise<boolean> {
  const alerts = getAlertService();
  let mayBeDone = false;
  try {
    const result = (await write()) as HttpResult | null | undefined;
    if (result?.success === false) {
      mayBeDone = isOutcomeUnknown(result);
      throw new Error(texts.refusal ?? result.error ?? '');
    }
  } catch (error) {
    mayBeDone ||= (error as Partial<FailedRequestError>).isOutcomeUnknown === true;
    const message = messageOr(error, texts.failure);
    alerts.error(mayBeDone && texts.success ? `${message}\n${MAY_BE_DONE}` : message);
    return false;
  }
  if (texts.success) alerts.success(texts.success);
  return true;
}
