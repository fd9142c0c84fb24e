import type { HttpResult } from '@/core/http/httpTypes';
import { isOutcomeUnknown } from '@/core/http/isOutcomeUnknown';
import { getAlertService } from '@/core/ports/alertService';
import { errorText } from '@/core/utils/errors';
import type { FailedRequestError } from '@/data/createMutation';
import { MAY_BE_DONE } from '@/ui/dialogs/repeatedCreation';

export interface ToastTexts {
  /** A success shows nothing if it is empty. Leave it out for a write that can be repeated without harm. */
  success?: string;
  /** Shown when the failure has no text of its own. */
  failure: string;
  /** Shown for a `success: false` result instead of the result's own text. */
  refusal?: string;
}

/**
 * Runs a write and shows its outcome. A write fails by rejecting or by resolving with `success: false`.
 * Resolves to true on success, which closes a `FormDialog` or a sort dialog, and to null if the write may have been
 * carried out although it failed.
 */
export async function runWithToast(
  write: () => Promise<unknown>,
  texts: ToastTexts,
): Promise<boolean | null> {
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
    const message = errorText(error, texts.failure);
    alerts.error(mayBeDone && texts.success !== undefined ? `${message}\n${MAY_BE_DONE}` : message);
    return mayBeDone ? null : false;
  }
  if (texts.success) alerts.success(texts.success);
  return true;
}
