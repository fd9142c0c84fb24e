import type { ReactNode } from 'react';
import { getAlertService } from '@/core/ports/alertService';
import { useBranch } from '@/core/session/facadeHooks';
import { useFreshSave } from '@/features/settings/shared/editedRecord';
import { runWithToast, type ToastTexts } from '@/features/settings/shared/runWithToast';
import { DialogFrame } from '@/ui/dialogs/DialogFrame';
import { brandOf } from '../integrationKinds';
import type { IntegrationDialogProps } from '../integrationSummary';
import { useIntegrationSettingsStore } from '../store/integrationSettingsStore';

type Forms = ReturnType<typeof useIntegrationSettingsStore.getState>;

interface ServiceDialogProps extends Pick<IntegrationDialogProps, 'onSave' | 'onClose'> {
  type: string;
  title: string;
  subtitle: ReactNode;
  /** The flag lives in the store, so a dialog that is reopened during its save is still busy. */
  form: { loading: boolean; setLoading: (loading: boolean) => void };
  save: (forms: Forms, branchId: string) => Promise<unknown>;
  toasts: ToastTexts & { invalid?: string };
  isValid?: (forms: Forms) => boolean;
  maxWidth?: number;
  maxHeightRatio?: number;
  children: ReactNode;
}

/** The frame of the one-page integration dialogs. Closing it does not cancel a running save. */
export function ServiceDialog({
  type,
  form,
  save,
  toasts,
  isValid = () => true,
  onSave,
  ...frame
}: ServiceDialogProps) {
  const branchId = useBranch().selectedBranch?.id ?? '';
  const canSave = useIntegrationSettingsStore(isValid);
  const saveAndClose = async () => {
    const forms = useIntegrationSettingsStore.getState();
    if (!isValid(forms)) {
      if (toasts.invalid) getAlertService().warning(toasts.invalid);
      return;
    }
    form.setLoading(true);
    if (await runWithToast(() => save(forms, branchId), toasts)) {
      onSave();
      frame.onClose();
    }
    form.setLoading(false);
  };
  const confirm = useFreshSave(saveAndClose);
  return (
    <DialogFrame
      {...brandOf(type)}
      {...frame}
      confirmIcon="Save"
      canConfirm={canSave}
      isBusy={form.loading}
      closesWhileBusy
      cancelsWhileBusy
      onConfirm={confirm}
    />
  );
}
