/*
 * Asks for a new name for a category or sub-category in a dialog with one field. The form starts
 * from the given node, is kept in the UI2 store, and passes a trimmed name to the caller, which
 * does the writing.
 */
import type { CategoryTreeNode } from '@/data/catalogue/catalogueTypes';
import { queryKeys } from '@/data/queryKeys';
import { OnlyField } from '@/ui/dialogs/OnlyField';
import { dialogForm } from '../shared/dialogForm';
import { RecordDialog, type SaveDialogProps } from '../shared/RecordDialog';
import { whileVisible } from '../shared/whileVisible';
import { useSettingsUI2Store } from '../store/ui2/settingsUI2Store';
import { CATEGORY_LEVELS } from './categoryLevels';

const editForm = dialogForm(useSettingsUI2Store, (state) => state.su2Category.editForm);
const toForm = ({ category }: CategoryTreeNode) => ({ name: category.name });

/**
 * The level changes only the texts; both kinds of category share one form. A name of blanks alone
 * is reported as missing, and " Ayran " is saved as "Ayran". The field stops at 100 characters.
 */
export const EditCategoryModalInner = whileVisible(function EditCategoryDialog({
  category,
  isSubCategory = false,
  onSave,
  ...dialog
}: SaveDialogProps<string> & { category: CategoryTreeNode | undefined; isSubCategory?: boolean }) {
  const texts = CATEGORY_LEVELS[isSubCategory ? 'sub' : 'top'];
  return (
    <RecordDialog
      {...dialog}
      title={texts.editTitle}
      subtitle={texts.editHint}
      maxWidth={460}
      cancelText="Iptal"
      confirmText="Guncelle"
      confirmIcon="Save"
      dialogForm={editForm}
      record={category}
      toForm={toForm}
      queryKeys={[queryKeys.menuCategories()]}
      findProblems={({ name }) => ({ name: !name.trim() && texts.required })}
      onSave={({ name }) => onSave(name.trim())}
    >
      {({ text }) => (
        <OnlyField
          label={texts.editLabel}
          placeholder={texts.editPlaceholder}
          maxLength={100}
          {...text('name')}
        />
      )}
    </RecordDialog>
  );
});
