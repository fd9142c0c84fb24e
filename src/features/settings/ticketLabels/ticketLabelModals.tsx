import type { QueryKey } from '@tanstack/react-query';
import { useLayoutEffect } from 'react';
import { getAlertService } from '@/core/ports/alertService';
import type { TicketTagGroup, TicketTagGroupDraft } from '@/data/tags/tagTypes';
import { UNREADABLE_AMOUNT } from '@/ui/controls/fields/AmountField';
import { FormDialog, whileVisible } from '../shared/FormDialog';
import { useRecordForm } from '../shared/useRecordForm';
import type { FormName } from '../store/sharedFields';
import { useSettingsUI2Store } from '../store/ui2/settingsUI2Store';
import { TicketLabelFields } from './TicketLabelFields';
import { findLeftOutTags, toTagGroup, toTicketLabelForm } from './ticketLabelForm';

interface ModalProps {
  /** The dialog closes if this resolves to true. */
  onSave: (group: TicketTagGroupDraft) => unknown;
  onHide: () => void;
  isSaving?: boolean;
}

const store = useSettingsUI2Store.getState;
const getEditForm = () => store().su2TicketLabel.editForm;

export const AddTicketLabelModalInner = whileVisible(function AddTicketLabelModal(modal: ModalProps) {
  useLayoutEffect(() => store().resetTicketLabelSettAddForm(), []);
  return <TicketLabelModal {...modal} formName="addForm" />;
});

export const EditTicketLabelModalInner = whileVisible(function EditTicketLabelModal({
  queryKey,
  item,
  ...modal
}: ModalProps & { queryKey: QueryKey; item: TicketTagGroup | undefined }) {
  useRecordForm(queryKey, item, toTicketLabelForm, getEditForm, store().setTicketLabelSettEditFormField);
  return <TicketLabelModal {...modal} formName="editForm" groupId={item?.id} canSave={!!item} />;
});

const FORMS = {
  addForm: {
    title: 'Etiket Grubu Ekle',
    confirmText: 'Kaydet',
    confirmIcon: 'Plus',
    setFields: store().setTicketLabelSettAddFormField,
    reset: store().resetTicketLabelSettAddForm,
  },
  editForm: {
    title: 'Etiket Grubu Düzenle',
    confirmText: 'Güncelle',
    confirmIcon: 'Save',
    setFields: store().setTicketLabelSettEditFormField,
    reset: store().resetTicketLabelSettEditForm,
  },
} as const;

function TicketLabelModal({
  formName,
  groupId,
  onSave,
  onHide,
  isSaving,
  canSave = true,
}: ModalProps & { formName: FormName; groupId?: string; canSave?: boolean }) {
  const { setFields, reset, ...frame } = FORMS[formName];
  const form = useSettingsUI2Store((state) => state.su2TicketLabel[formName]);

  const save = async () => {
    const entered = store().su2TicketLabel[formName];
    const nameError = !entered.name.trim();
    const groupTypeError = entered.groupType === null;
    setFields({ nameError, groupTypeError });
    if (nameError) return getAlertService().warning('Lütfen etiket adını giriniz.');
    if (groupTypeError) return getAlertService().warning('Lütfen etiket tipini seçiniz.');
    if (entered.tags.some(({ price }) => Number.isNaN(price)))
      return getAlertService().warning(UNREADABLE_AMOUNT);
    const isSaved = await onSave(toTagGroup(entered, groupId));
    const leftOut = findLeftOutTags(entered);
    if (isSaved === true && leftOut.length > 0)
      getAlertService().warning(
        `Etiket grubu kaydedildi, ancak şu etiketler kaydedilmedi: ${leftOut.join(', ')}`,
      );
    return isSaved;
  };
  return (
    <FormDialog
      {...frame}
      maxWidth={520}
      heightRatio={0.88}
      canConfirm={canSave}
      isBusy={isSaving}
      cancelsWhileBusy
      onSave={save}
      onHide={() => {
        reset();
        onHide();
      }}
    >
      <TicketLabelFields form={form} setFields={setFields} />
    </FormDialog>
  );
}
