/*
 * Collects several category names in one dialog and hands them over together. A typed name moves
 * into a list in the settings store, where entries can still be renamed or removed; saving passes
 * on the names alone. The parent category only selects the texts and the title, so the caller has
 * to know where the new categories belong. Handlers read the form through `addForm.get()`, since
 * one of them may change it and need the result before the next render.
 */
import { View } from 'react-native';
import { getAlertService } from '@/core/ports/alertService';
import type { CategoryTreeNode } from '@/data/catalogue/catalogueTypes';
import { AppText } from '@/ui/controls/AppText';
import { Button } from '@/ui/controls/Button';
import { TextField } from '@/ui/controls/fields/TextField';
import { IconButton } from '@/ui/controls/IconButton';
import { Icon } from '@/ui/icons/Icon';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { dialogForm } from '../shared/dialogForm';
import { RecordDialog, type SaveDialogProps } from '../shared/RecordDialog';
import { whileVisible } from '../shared/whileVisible';
import { useSettingsUI2Store } from '../store/ui2/settingsUI2Store';
import { CATEGORY_LEVELS } from './categoryLevels';

const addForm = dialogForm(useSettingsUI2Store, (state) => state.su2Category.addForm);

/** Collects the names of new categories, or of new sub-categories of `parentCategory`. */
export const AddCategoryModalInner = whileVisible(function AddCategoryDialog({
  parentCategory,
  isSaving,
  onSave,
  onHide,
}: SaveDialogProps<string[]> & { parentCategory?: CategoryTreeNode }) {
  const theme = useThemeTokens();
  const texts = CATEGORY_LEVELS[parentCategory ? 'sub' : 'top'];
  const { name, createList, formValid } = addForm.useForm();

  /** Returns whether the typed name is in the list now. */
  const addName = (): boolean => {
    const form = addForm.get();
    const entered = form.name.trim();
    if (!entered) {
      addForm.set({ formValid: false });
      getAlertService().warning(texts.required);
      return false;
    }
    if (form.createList.some((entry) => entry.name.toLowerCase() === entered.toLowerCase())) {
      getAlertService().warning(texts.duplicate);
      return false;
    }
    // The id exists only to identify the row on screen and is not passed to `onSave`.
    const entry = { id: `temp-${Date.now()}`, name: entered };
    addForm.set({ createList: [...form.createList, entry], name: '', formValid: true });
    return true;
  };
  // A name still in the field counts as well: with "Pizza" listed and "Salata" typed, `onSave`
  // gets both. If that name is refused, nothing is saved.
  const save = () => {
    if (addForm.get().name.trim() && !addName()) return false;
    // Read again, because `addName` replaces the list instead of changing it.
    const entries = addForm.get().createList;
    if (entries.length === 0) return getAlertService().warning(texts.emptyList);
    // Entries can be blanked after they were added. These are left out, and if none remains a
    // warning appears instead of a save.
    const names = entries.map((entry) => entry.name.trim()).filter(Boolean);
    return names.length > 0 ? onSave(names) : getAlertService().warning(texts.noName);
  };
  // Decides on heading or hint below the field. Confirming needs a listed entry or a typed name,
  // so one name can be saved without pressing the add button. In the rows, the key is the entry's
  // id and not its name, which lets an input keep its focus while the name is edited.
  const hasEntries = createList.length > 0;
  return (
    <RecordDialog
      title={parentCategory ? `Alt Kategori Ekle: ${parentCategory.category.name}` : 'Kategori Ekle'}
      subtitle={texts.addHint}
      maxWidth={460}
      maxHeightRatio={0.85}
      isSaving={isSaving}
      dialogForm={addForm}
      canConfirm={hasEntries || name.trim() !== ''}
      onSave={save}
      onHide={onHide}
      toolbar={
        <View style={[ns.row, ns.gap2]}>
          <TextField
            autoFocus
            placeholder={texts.addPlaceholder}
            maxLength={100}
            returnKeyType="done"
            blurOnSubmit={false}
            value={name}
            error={!formValid && !name.trim()}
            onChangeText={(text) =>
              addForm.set(text.trim() ? { name: text, formValid: true } : { name: text })
            }
            onSubmitEditing={addName}
            style={ns.flex1}
          />
          <Button kind="secondary" icon="Plus" text="Ekle" onPress={addName} />
        </View>
      }
    >
      {() => (
        <View style={ns.gap2}>
          <View style={[ns.rowCenter, ns.gap2]}>
            <Icon name={hasEntries ? 'List' : 'Info'} size={16} color={theme.textSubtle.color} />
            <AppText variant={hasEntries ? 'label' : 'detail'} style={ns.flex1}>
              {hasEntries ? `${texts.listHeading} (${createList.length})` : texts.emptyNote}
            </AppText>
          </View>
          {createList.map((entry) => (
            <View key={entry.id} style={[ns.rowCenter, ns.gap1]}>
              <TextField
                placeholder={texts.entryPlaceholder}
                maxLength={100}
                value={entry.name}
                onChangeText={(text) =>
                  addForm.set({
                    createList: createList.map((other) =>
                      other === entry ? { ...entry, name: text } : other,
                    ),
                  })
                }
                style={ns.flex1}
              />
              <IconButton
                icon="Trash2"
                tone="danger"
                size={18}
                label={`${entry.name} sil`}
                onPress={() => addForm.set({ createList: createList.filter((other) => other !== entry) })}
              />
            </View>
          ))}
        </View>
      )}
    </RecordDialog>
  );
});
