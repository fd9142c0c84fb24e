/*
 * Joins the form state, validation and saving of an integration to a `RecordDialog`. A caller
 * supplies how to read the stored record, how to check it and how to write it; the fields come in
 * as a render function. On confirming, the save hook supplies the branch id, and the form is sent
 * together with it.
 */
import type { ReactNode } from 'react';
import { queryKeys } from '@/data/queryKeys';
import { type FormFields, firstProblem, type Problems } from '@/features/settings/shared/formFields';
import { RecordDialog } from '@/features/settings/shared/RecordDialog';
import type { ToastTexts } from '@/features/settings/shared/runWithToast';
import type { IntegrationForm } from '../integrationForm';
import { brandOf } from '../integrationKinds';
import type { IntegrationDialogProps } from '../integrationSummary';
import { useIntegrationSave } from '../useIntegrationSave';

/**
 * `Stored` is what `toForm` reads and `Settings` is what the user edits, so `write` receives the
 * form's shape and not the stored one.
 */
interface ServiceDialogProps<Settings, Stored> extends Pick<IntegrationDialogProps, 'onSave' | 'onClose'> {
  type: string;
  title: string;
  subtitle: ReactNode;
  settingsForm: IntegrationForm<Settings>;
  stored: Stored;
  toForm: (stored: Stored) => Settings;
  findProblems?: (settings: Settings) => Problems<Settings>;
  write: (request: { settings: Settings; branchId: string }) => Promise<unknown>;
  texts: ToastTexts;
  maxWidth?: number;
  maxHeightRatio?: number;
  children: (fields: FormFields<Settings>) => ReactNode;
}

/** The frame of the one-page integration dialogs. Closing it does not cancel a running save. */
export function ServiceDialog<Settings extends object, Stored extends object>({
  type,
  settingsForm,
  stored,
  findProblems = () => ({}),
  write,
  texts,
  onSave,
  onClose,
  ...dialog
}: ServiceDialogProps<Settings, Stored>) {
  // Shares the `setLoading` of the form whose `useLoading` sets `isSaving` below. The live form is
  // checked on each render for `canConfirm`. `dialog` is spread after the brand, so a caller's
  // title wins over one of the same name there.
  const save = useIntegrationSave(settingsForm.setLoading);
  return (
    <RecordDialog
      {...brandOf(type)}
      {...dialog}
      confirmIcon="Save"
      busyText="Kaydet"
      canConfirm={!firstProblem(findProblems(settingsForm.useForm()))}
      dialogForm={settingsForm}
      record={stored}
      queryKeys={[queryKeys.integrations()]}
      findProblems={findProblems}
      isSaving={settingsForm.useLoading()}
      onSave={(settings) => save({ write: (branchId) => write({ settings, branchId }), texts, onSave })}
      onHide={onClose}
    />
  );
}
