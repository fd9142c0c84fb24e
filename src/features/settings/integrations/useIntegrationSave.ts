import { useBranch } from '@/core/session/facadeHooks';
import { runWithToast, type ToastTexts } from '@/features/settings/shared/runWithToast';
import type { IntegrationDialogProps } from './integrationSummary';

interface IntegrationSave extends Pick<IntegrationDialogProps, 'onSave'> {
  write: (branchId: string) => Promise<unknown>;
  texts: ToastTexts;
}

/** Returns the save of an integration's dialog, which goes on after the dialog is closed. */
export function useIntegrationSave(setLoading: (isLoading: boolean) => void) {
  const branchId = useBranch().selectedBranch?.id ?? '';
  return async ({ write, texts, onSave }: IntegrationSave) => {
    setLoading(true);
    const isSaved = await runWithToast(() => write(branchId), texts);
    setLoading(false);
    if (isSaved) onSave();
    return isSaved;
  };
}
