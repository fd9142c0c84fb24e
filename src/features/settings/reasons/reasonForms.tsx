/*
 * Builds the four reason dialogs from two factories, one for adding and one for editing. Each
 * dialog is tied to its own form in the store, so text typed into one does not reach another. Both
 * factories take the field and its check from the same function and trim the value before passing
 * it to onSave.
 */
import { queryKeys } from '@/data/queryKeys';
import type { Reason } from '@/data/reasons/reasonTypes';
import { OnlyField } from '@/ui/dialogs/OnlyField';
import { type DialogForm, dialogForm } from '../shared/dialogForm';
import type { FormFields } from '../shared/formFields';
import { RecordDialog } from '../shared/RecordDialog';
import { whileVisible } from '../shared/whileVisible';
import type { ReasonForm } from '../store/ui4/reasons';
import { useSettingsUI4Store } from '../store/ui4/settingsUI4Store';
import { REASON_KINDS, type ReasonKind } from './reasonKinds';

/**
 * Saved is what the dialog hands over: the trimmed text when adding, the whole reason when
 * editing.
 */
interface DialogProps<Saved> {
  /** The dialog closes if this resolves to true. */
  onSave: (saved: Saved) => unknown;
  onHide: () => void;
  isPending: boolean;
}

/**
 * Must stand above the exported dialogs, because it is called while the module loads. The
 * factories further down can be called early only because they are function declarations.
 */
const formOf = (select: (state: ReturnType<typeof useSettingsUI4Store.getState>) => ReasonForm) =>
  dialogForm(useSettingsUI4Store, select);
export const AddGiftReasonModalInner = addDialog(
  'gift',
  formOf((state) => state.su4AddGiftReasonForm),
);
export const AddVoidReasonModalInner = addDialog(
  'void',
  formOf((state) => state.su4AddVoidReasonForm),
);
export const EditGiftReasonModalInner = editDialog(
  'gift',
  formOf((state) => state.su4EditGiftReasonForm),
);
export const EditVoidReasonModalInner = editDialog(
  'void',
  formOf((state) => state.su4EditVoidReasonForm),
);

function addDialog(kind: ReasonKind, form: DialogForm<ReasonForm>) {
  return whileVisible(({ onSave, onHide, isPending }: DialogProps<string>) => (
    <RecordDialog
      {...contentOf(kind)}
      title={REASON_KINDS[kind].addTitle}
      subtitle={REASON_KINDS[kind].addSubtitle}
      confirmIcon="Plus"
      isSaving={isPending}
      dialogForm={form}
      onSave={({ value }) => onSave(value.trim())}
      onHide={onHide}
    />
  ));
}

/**
 * The dialog is filled from the record through toReasonForm. If the record is undefined, onSave
 * yields undefined instead of true, so nothing is sent and the dialog does not close. Otherwise
 * the members that were not edited are carried over from the item.
 */
function editDialog(kind: ReasonKind, form: DialogForm<ReasonForm>) {
  return whileVisible(
    ({ item, onSave, onHide, isPending }: DialogProps<Reason> & { item: Reason | undefined }) => (
      <RecordDialog
        {...contentOf(kind)}
        title={REASON_KINDS[kind].editTitle}
        subtitle={REASON_KINDS[kind].editSubtitle}
        confirmIcon="Check"
        isSaving={isPending}
        dialogForm={form}
        record={item}
        toForm={toReasonForm}
        queryKeys={[queryKeys.lookups()]}
        onSave={({ value }) => item && onSave({ ...item, value: value.trim() })}
        onHide={onHide}
      />
    ),
  );
}

/**
 * A text field needs a string, so a missing value becomes an empty one.
 */
const toReasonForm = ({ value }: Reason) => ({ value: value ?? '' });

/**
 * Shared by both factories and read only when a dialog renders, which is why it may be defined
 * below them.
 */
const contentOf = (kind: ReasonKind) => ({
  cancelsWhileBusy: false,
  // The result is false for a valid value and the message for an invalid one. Three spaces trim to
  // nothing and give the message, in line with the trimming done on saving.
  findProblems: ({ value }: ReasonForm) => ({ value: !value.trim() && REASON_KINDS[kind].required }),
  children: ({ text }: FormFields<ReasonForm>) => (
    <OnlyField
      label={REASON_KINDS[kind].label}
      placeholder={REASON_KINDS[kind].placeholder}
      maxLength={200}
      {...text('value')}
    />
  ),
});
