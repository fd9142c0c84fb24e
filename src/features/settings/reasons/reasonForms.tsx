import { useLayoutEffect } from 'react';
import { getAlertService } from '@/core/ports/alertService';
import { queryKeys } from '@/data/queryKeys';
import type { Reason } from '@/data/reasons/reasonTypes';
import { TextField, type TextFieldProps } from '@/ui/controls/fields/TextField';
import { FormDialog, whileVisible } from '../shared/FormDialog';
import { useRecordForm } from '../shared/useRecordForm';
import type { ReasonForm, ReasonFormName } from '../store/ui4/reasons';
import { useSettingsUI4Store } from '../store/ui4/settingsUI4Store';
import { REASON_KINDS, type ReasonKind } from './reasonKinds';

interface DialogProps<Saved> {
  /** The dialog closes if this resolves to true. */
  onSave: (saved: Saved) => unknown;
  onHide: () => void;
  isPending: boolean;
}

const store = useSettingsUI4Store.getState();

/** The place of a dialog's form in the store, and its actions. */
interface FormAccess {
  name: ReasonFormName;
  setFields: (fields: Partial<ReasonForm>) => void;
  reset: () => void;
}

export const AddGiftReasonModalInner = addDialog('gift', {
  name: 'su4AddGiftReasonForm',
  setFields: store.setSu4AddGiftReasonFormField,
  reset: store.resetSu4AddGiftReasonForm,
});
export const AddVoidReasonModalInner = addDialog('void', {
  name: 'su4AddVoidReasonForm',
  setFields: store.setSu4AddVoidReasonFormField,
  reset: store.resetSu4AddVoidReasonForm,
});
export const EditGiftReasonModalInner = editDialog('gift', {
  name: 'su4EditGiftReasonForm',
  setFields: store.setSu4EditGiftReasonFormField,
  reset: store.resetSu4EditGiftReasonForm,
});
export const EditVoidReasonModalInner = editDialog('void', {
  name: 'su4EditVoidReasonForm',
  setFields: store.setSu4EditVoidReasonFormField,
  reset: store.resetSu4EditVoidReasonForm,
});

function addDialog(kind: ReasonKind, { name, setFields, reset }: FormAccess) {
  const texts = REASON_KINDS[kind];
  return whileVisible(function AddReasonDialog({ onSave, onHide, isPending }: DialogProps<string>) {
    const form = useSettingsUI4Store((state) => state[name]);
    useLayoutEffect(reset, []);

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

function editDialog(kind: ReasonKind, { name, setFields, reset }: FormAccess) {
  const texts = REASON_KINDS[kind];
  const getForm = () => useSettingsUI4Store.getState()[name];
  const toForm = ({ value }: Reason) => ({ value: value ?? '' });
  return whileVisible(function EditReasonDialog({
    item,
    onSave,
    onHide,
    isPending,
  }: DialogProps<Reason> & { item: Reason | undefined }) {
    const form = useSettingsUI4Store((state) => state[name]);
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

const ReasonField = ({ kind, ...field }: TextFieldProps & { kind: ReasonKind }) => (
  <TextField
    label={REASON_KINDS[kind].label}
    placeholder={REASON_KINDS[kind].placeholder}
    maxLength={200}
    {...field}
  />
);
