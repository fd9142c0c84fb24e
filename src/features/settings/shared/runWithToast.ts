import { getAlertService } from '@/core/ports/alertService';
import { messageOr } from '@/core/utils/errors';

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
  try {
    const result = (await write()) as { success?: boolean; error?: string } | null | undefined;
    if (result?.success === false) throw new Error(texts.refusal ?? result.error ?? '');
  } catch (error) {
    alerts.error(messageOr(error, texts.failure));
    return false;
  }
  if (texts.success) alerts.success(texts.success);
  return true;
}
