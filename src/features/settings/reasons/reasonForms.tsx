import { useLayoutEffect } from 'react';
import { getAlertService } from '@/core/ports/alertService';
import { queryKeys } from '@/data/queryKeys';
import type { Reason } from '@/data/reasons/reasonTypes';
import { TextField, type TextFieldProps } from '@/ui/controls/fields/TextField';
import { FormDialog, whileVisible } from '../shared/FormDialog';
import { useRecordForm } from '../shared/useRecordForm';
import { useSettingsUI4Store } from '../store/ui4/settingsUI4Store';
import { REASON_KINDS, type ReasonKind } from './reasonKinds';

interface DialogProps<Saved> {
  /** The dialog closes if this resolves to true. */
  onSave: (saved: Saved) => unknown;
  onHide: () => void;
  isPending: boolean;
}

type FormName = `${'Add' | 'Edit'}${'Gift' | 'Void'}ReasonForm`;

export const AddGiftReasonModalInner = addDialog('gift', 'AddGiftReasonForm');
export const AddVoidReasonModalInner = addDialog('void', 'AddVoidReasonForm');
export const EditGiftReasonModalInner = editDialog('gift', 'EditGiftReasonForm');
export const EditVoidReasonModalInner = editDialog('void', 'EditVoidReasonForm');

function addDialog(kind: ReasonKind, formName: FormName) {
  const texts = REASON_KINDS[kind];
  return whileVisible(function AddReasonDialog({ onSave, onHide, isPending }: DialogProps<string>) {
    const { form, setFields, reset } = useReasonForm(formName);
    useLayoutEffect(() => reset(), [reset]);

    const save = () => {
      const text = form.value.trim();
      if (text) return onSave(text);
      getAlertService().warning(texts.required);
      setFields({ hasError: true });
    };
    return (
      <FormDialog
        title={texts.addTitle}
        subtitle={texts.addSubtitle}
        confirmIcon="Plus"
        isBusy={isPending}
        onSave={save}
        onHide={() => {
          reset();
          onHide();
        }}
      >
        <ReasonField
          kind={kind}
          value={form.value}
          error={form.hasError}
          onChangeText={(value) => setFields({ value, hasError: false })}
        />
      </FormDialog>
    );
  });
}

function editDialog(kind: ReasonKind, formName: FormName) {
  const texts = REASON_KINDS[kind];
  const getForm = () => useSettingsUI4Store.getState()[`su4${formName}`];
  const toForm = ({ value }: Reason) => ({ value: value ?? '' });
  return whileVisible(function EditReasonDialog({
    item,
    onSave,
    onHide,
    isPending,
  }: DialogProps<Reason> & { item: Reason | undefined }) {
    const { form, setFields, reset } = useReasonForm(formName);
    useRecordForm(queryKeys.lookups(), item, toForm, getForm, setFields);

    const save = () => {
      const value = form.value.trim();
      if (!value) return getAlertService().warning(texts.required);
      return item && onSave({ ...item, value });
    };
    return (
      <FormDialog
        title={texts.editTitle}
        subtitle={texts.editSubtitle}
        confirmIcon="Check"
        isBusy={isPending}
        onSave={save}
        onHide={() => {
          reset();
          onHide();
        }}
      >
        <ReasonField kind={kind} value={form.value} onChangeText={(value) => setFields({ value })} />
      </FormDialog>
    );
  });
}

const useReasonForm = (name: FormName) => ({
  form: useSettingsUI4Store((store) => store[`su4${name}`]),
  setFields: useSettingsUI4Store((store) => store[`setSu4${name}Field`]),
  reset: useSettingsUI4Store((store) => store[`resetSu4${name}`]),
});

const ReasonField = ({ kind, ...field }: TextFieldProps & { kind: ReasonKind }) => (
  <TextField
    label={REASON_KINDS[kind].label}
    placeholder={REASON_KINDS[kind].placeholder}
    maxLength={200}
    {...field}
  />
);
