import type { ReactNode } from 'react';
import { getAlertService } from '@/core/ports/alertService';
import { useFreshSave } from '@/features/settings/shared/editedRecord';
import type { ToastTexts } from '@/features/settings/shared/runWithToast';
import { DialogFrame } from '@/ui/dialogs/DialogFrame';
import { brandOf } from '../integrationKinds';
import type { IntegrationDialogProps } from '../integrationSummary';
import { useIntegrationSettingsStore } from '../store/integrationSettingsStore';
import { useIntegrationSave } from '../useIntegrationSave';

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
  const saveAndClose = useIntegrationSave(form.setLoading);
  const canSave = useIntegrationSettingsStore(isValid);
  const checkAndSave = async () => {
    const forms = useIntegrationSettingsStore.getState();
    if (!isValid(forms)) {
      if (toasts.invalid) getAlertService().warning(toasts.invalid);
      return;
    }
    await saveAndClose({
      write: (branchId) => save(forms, branchId),
      texts: toasts,
      onSave,
      onClose: frame.onClose,
    });
  };
  const confirm = useFreshSave(checkAndSave);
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
