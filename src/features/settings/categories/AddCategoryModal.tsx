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
import { FormDialog, type SaveDialogProps, whileVisible } from '../shared/FormDialog';
import { useFreshForm } from '../shared/useRecordForm';
import { useSettingsUI2Store } from '../store/ui2/settingsUI2Store';
import { CATEGORY_LEVELS } from './categoryLevels';

const store = useSettingsUI2Store.getState;

/** Collects the names of new categories, or of new sub-categories of `parentCategory`. */
export const AddCategoryModalInner = whileVisible(function AddCategoryDialog({
  parentCategory,
  isSaving,
  onSave,
  onHide,
}: SaveDialogProps<string[]> & { parentCategory?: CategoryTreeNode }) {
  const theme = useThemeTokens();
  const texts = CATEGORY_LEVELS[parentCategory ? 'sub' : 'top'];
  const { name, createList, formValid } = useSettingsUI2Store((state) => state.su2Category.addForm);
  const { setCategorySettAddFormField: setFields, setCategorySettAddFormCreateList: setList } = store();
  useFreshForm(store().resetCategorySettAddForm);

  /** Returns whether the typed name is in the list now. */
  const addName = (): boolean => {
    const form = store().su2Category.addForm;
    const entered = form.name.trim();
    if (!entered) {
      setFields({ formValid: false });
      getAlertService().warning(texts.required);
      return false;
    }
    if (form.createList.some((entry) => entry.name.toLowerCase() === entered.toLowerCase())) {
      getAlertService().warning(texts.duplicate);
      return false;
    }
    const entry = { id: `temp-${Date.now()}`, name: entered };
    setFields({ createList: [...form.createList, entry], name: '', formValid: true });
    return true;
  };
  const save = () => {
    if (store().su2Category.addForm.name.trim() && !addName()) return false;
    const entries = store().su2Category.addForm.createList;
    if (entries.length === 0) return getAlertService().warning(texts.emptyList);
    const names = entries.map((entry) => entry.name.trim()).filter(Boolean);
    return names.length > 0 ? onSave(names) : getAlertService().warning(texts.noName);
  };
  const hasEntries = createList.length > 0;
  return (
    <FormDialog
      title={parentCategory ? `Alt Kategori Ekle: ${parentCategory.category.name}` : 'Kategori Ekle'}
      subtitle={texts.addHint}
      maxWidth={460}
      maxHeightRatio={0.85}
      isBusy={isSaving}
      canConfirm={hasEntries || name.trim() !== ''}
      cancelsWhileBusy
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
            onChangeText={(text) => setFields(text.trim() ? { name: text, formValid: true } : { name: text })}
            onSubmitEditing={addName}
            style={ns.flex1}
          />
          <Button kind="secondary" icon="Plus" text="Ekle" onPress={addName} />
        </View>
      }
    >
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
                setList(createList.map((other) => (other === entry ? { ...entry, name: text } : other)))
              }
              style={ns.flex1}
            />
            <IconButton
              icon="Trash2"
              tone="danger"
              size={18}
              label={`${entry.name} sil`}
              onPress={() => setList(createList.filter((other) => other !== entry))}
            />
          </View>
        ))}
      </View>
    </FormDialog>
  );
});
