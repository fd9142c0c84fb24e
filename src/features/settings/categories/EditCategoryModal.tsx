import { getAlertService } from '@/core/ports/alertService';
import type { CategoryTreeNode } from '@/data/catalogue/catalogueTypes';
import { queryKeys } from '@/data/queryKeys';
import { TextField } from '@/ui/controls/fields/TextField';
import { useIsMounted } from '@/ui/useIsMounted';
import { FormDialog, type SaveDialogProps, whileVisible } from '../shared/FormDialog';
import { useRecordForm } from '../shared/useRecordForm';
import { useSettingsUI2Store } from '../store/ui2/settingsUI2Store';
import { CATEGORY_LEVELS } from './categoryLevels';

const store = useSettingsUI2Store.getState;
const getForm = () => store().su2Category.editForm;
const toForm = ({ category }: CategoryTreeNode) => ({ name: category.name, formValid: true });

export const EditCategoryModalInner = whileVisible(function EditCategoryDialog({
  category,
  isSubCategory = false,
  isSaving,
  onSave,
  onHide,
}: SaveDialogProps<string> & { category: CategoryTreeNode | undefined; isSubCategory?: boolean }) {
  const texts = CATEGORY_LEVELS[isSubCategory ? 'sub' : 'top'];
  const isMounted = useIsMounted();
  const { name, formValid } = useSettingsUI2Store((state) => state.su2Category.editForm);
  const setFields = store().setCategorySettEditFormField;
  useRecordForm(queryKeys.menuCategories(), category, toForm, getForm, setFields);

  const save = () => {
    const entered = getForm().name.trim();
    if (entered) return onSave(entered);
    setFields({ formValid: false });
    getAlertService().warning(texts.required);
  };
  const close = () => {
    store().resetCategorySettEditForm();
    onHide();
  };
  const submit = async () => {
    if ((await save()) === true && isMounted.current) close();
  };
  return (
    <FormDialog
      title={texts.editTitle}
      subtitle={texts.editHint}
      maxWidth={460}
      cancelText="Iptal"
      confirmText="Guncelle"
      confirmIcon="Save"
      isBusy={isSaving}
      cancelsWhileBusy
      onSave={save}
      onHide={close}
    >
      <TextField
        autoFocus
        label={texts.editLabel}
        placeholder={texts.editPlaceholder}
        maxLength={100}
        returnKeyType="done"
        value={name}
        error={!formValid && !name.trim()}
        onChangeText={(text) => setFields(text.trim() ? { name: text, formValid: true } : { name: text })}
        onSubmitEditing={submit}
      />
    </FormDialog>
  );
});
