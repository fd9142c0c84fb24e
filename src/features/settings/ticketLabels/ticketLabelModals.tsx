/*
 * Provides the add and the edit dialog for ticket tag groups. Both put the same fields and the
 * same checks into `RecordDialog` and differ in the draft they use and in whether a stored record
 * stands behind it. Saving goes through `saveGroup`, which converts the form, hands it to the
 * caller's `onSave` and afterwards names the rows that could not be stored.
 */
import type { QueryKey } from '@tanstack/react-query';
import { getAlertService } from '@/core/ports/alertService';
import type { TicketTagGroup, TicketTagGroupDraft } from '@/data/tags/tagTypes';
import { dialogForm } from '../shared/dialogForm';
import { RecordDialog, type SaveDialogProps } from '../shared/RecordDialog';
import { whileVisible } from '../shared/whileVisible';
import { useSettingsUI2Store } from '../store/ui2/settingsUI2Store';
import type { TicketLabelForm } from '../store/ui2/ticketLabels';
import { TicketLabelFields } from './TicketLabelFields';
import { findLabelProblems, findLeftOutTags, toTagGroup, toTicketLabelForm } from './ticketLabelForm';

type LabelDialogProps = SaveDialogProps<TicketTagGroupDraft>;

/**
 * Each dialog has a draft of its own in the store, so text typed for a new group does not show up
 * while another is edited.
 */
const addForm = dialogForm(useSettingsUI2Store, (state) => state.su2TicketLabel.addForm);
const editForm = dialogForm(useSettingsUI2Store, (state) => state.su2TicketLabel.editForm);
const SIZE = { maxWidth: 520, heightRatio: 0.88 };

/**
 * `onSave` is taken out of the props because it expects a finished record, whereas `RecordDialog`
 * calls back with the form.
 */
export const AddTicketLabelModalInner = whileVisible(function AddTicketLabelModal({
  onSave,
  ...dialog
}: LabelDialogProps) {
  return (
    <RecordDialog
      {...dialog}
      {...SIZE}
      title="Etiket Grubu Ekle"
      confirmIcon="Plus"
      dialogForm={addForm}
      findProblems={findLabelProblems}
      onSave={(form) => saveGroup(form, onSave)}
    >
      {(fields) => <TicketLabelFields {...fields} />}
    </RecordDialog>
  );
});

/**
 * Without an `item` there is no id to save under, so confirming is disabled until the group is
 * known. The id comes from the item and not from the form, which does not hold one.
 */
export const EditTicketLabelModalInner = whileVisible(function EditTicketLabelModal({
  queryKeys,
  item,
  onSave,
  ...dialog
}: LabelDialogProps & { queryKeys: QueryKey[]; item: TicketTagGroup | undefined }) {
  return (
    <RecordDialog
      {...dialog}
      {...SIZE}
      title="Etiket Grubu Düzenle"
      confirmText="Güncelle"
      confirmIcon="Save"
      canConfirm={item !== undefined}
      dialogForm={editForm}
      record={item}
      toForm={toTicketLabelForm}
      queryKeys={queryKeys}
      findProblems={findLabelProblems}
      onSave={(form) => saveGroup(form, onSave, item?.id)}
    >
      {(fields) => <TicketLabelFields {...fields} />}
    </RecordDialog>
  );
});

async function saveGroup(form: TicketLabelForm, onSave: LabelDialogProps['onSave'], groupId?: string) {
  // Without a `groupId` the draft's id is undefined, which is the case for a new group.
  const isSaved = await onSave(toTagGroup(form, groupId));
  const leftOut = findLeftOutTags(form);
  // Warns after a confirmed save alone, since its text says that the group was saved. Any result
  // other than `true` skips it.
  if (isSaved === true && leftOut.length > 0) {
    getAlertService().warning(
      `Etiket grubu kaydedildi, ancak şu etiketler kaydedilmedi: ${leftOut.join(', ')}`,
    );
  }
  // The outcome is passed on unchanged, so left-out rows do not turn a successful save into a
  // failed one.
  return isSaved;
}
