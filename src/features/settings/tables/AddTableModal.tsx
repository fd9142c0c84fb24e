/*
 * Shows a dialog that adds one table or a batch to the area selected in the table settings. Both
 * modes share the store form, the check and the save function, while isMultiple picks the name
 * field, texts, mutation and count stepper. The name and count are written to the store form,
 * whose values come back to save.
 */
import { StyleSheet, View } from 'react-native';
import { getAlertService } from '@/core/ports/alertService';
import { useCreateMultipleTablesMutation, useCreateTableMutation } from '@/data/tables/layoutMutations';
import { useTableSettingsState } from '@/features/tables/tableStore';
import { AppText } from '@/ui/controls/AppText';
import { FormSection } from '@/ui/controls/fields/FormSection';
import { TextField } from '@/ui/controls/fields/TextField';
import { IconButton } from '@/ui/controls/IconButton';
import { OnlyField } from '@/ui/dialogs/OnlyField';
import { radius } from '@/ui/theme/radius';
import { colors, ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { dialogForm } from '../shared/dialogForm';
import type { Problems } from '../shared/formFields';
import { RecordDialog } from '../shared/RecordDialog';
import { runWithToast } from '../shared/runWithToast';
import { whileVisible } from '../shared/whileVisible';
import { useSettingsUI2Store } from '../store/ui2/settingsUI2Store';
import type { AddTableForm } from '../store/ui2/tables';

/**
 * Limits the plus button and the check alike. The message in findProblems spells out 100 itself,
 * so change them together.
 */
const MAX_COUNT = 100;

const addForm = dialogForm(useSettingsUI2Store, (state) => state.su2Table.addTableForm);

/** Adds one table to the selected area, or with `isMultiple` a numbered run. */
export const AddTableModalInner = whileVisible(function AddTableModal({
  onHide,
  isMultiple = false,
}: {
  onHide: () => void;
  isMultiple?: boolean;
}) {
  const NameField = isMultiple ? TextField : OnlyField;
  const { selectedRegion } = useTableSettingsState();
  const regionId = selectedRegion?.id ?? '';
  // Starts with a space because it is appended directly to the subtitle sentence.
  const area = selectedRegion ? ` Alan: ${selectedRegion.name}` : '';
  // Both mutation hooks run on each render, whatever the mode, because React hooks must not be
  // called conditionally. A missing area is therefore dealt with in save.
  const createOne = useCreateTableMutation(regionId);
  const createRun = useCreateMultipleTablesMutation(regionId);

  const save = ({ tableName, tableCount: count }: AddTableForm) => {
    const name = tableName.trim();
    // Stops before either mutation starts, since a table needs an area to belong to.
    if (!regionId) return getAlertService().warning('Masa eklemek için önce bir alan ekleyin');
    // Only a batch sends the count: 'Masa' with 5 goes out as baseName 'Masa' and count 5.
    return isMultiple
      ? runWithToast(() => createRun.mutateAsync({ baseName: name, count }), {
          success: `${count} masa başarıyla eklendi`,
          failure: 'Masalar eklenirken bir hata oluştu',
        })
      : runWithToast(() => createOne.mutateAsync({ name }), {
          success: 'Masa başarıyla eklendi',
          failure: 'Masa eklenirken bir hata oluştu',
        });
  };
  return (
    <RecordDialog
      form="sheet"
      title={isMultiple ? 'Toplu Masa Ekle' : 'Masa Ekle'}
      subtitle={(isMultiple ? 'Birden fazla masa ekleyebilirsiniz.' : 'Yeni masa ekleyebilirsiniz.') + area}
      dialogForm={addForm}
      findProblems={findProblems}
      onSave={save}
      onHide={onHide}
    >
      {({ form, text, isWrong }) => (
        <>
          <NameField
            label="Masa Adı *"
            placeholder="Masa adı giriniz"
            maxLength={50}
            {...text('tableName')}
            error={isWrong('tableName') && 'Masa adı boş bırakılamaz.'}
          />
          {isMultiple ? <CountStepper count={form.tableCount} isTooHigh={isWrong('maxValueError')} /> : null}
        </>
      )}
    </RecordDialog>
  );
});

/**
 * The count is checked in both modes, even when the stepper is hidden. Too high a count has its
 * own key so that the stepper can mark it: 101 sets maxValueError, 0 sets tableCount, and 1 and
 * 100 set neither.
 */
const findProblems = ({ tableName, tableCount }: AddTableForm): Problems<AddTableForm> => ({
  tableName: !tableName.trim() && 'Masa adı boş bırakılamaz',
  maxValueError: tableCount > MAX_COUNT && 'Tek seferde en fazla 100 masa oluşturabilirsiniz',
  tableCount: tableCount < 1 && 'En az 1 masa oluşturmalısınız',
});

/**
 * Writes straight to addForm, so it serves this dialog only. The buttons are disabled at 1 and at
 * MAX_COUNT, which keeps single steps within the range.
 */
function CountStepper({ count, isTooHigh }: { count: number; isTooHigh: boolean }) {
  const theme = useThemeTokens();
  const buttonStyle = [styles.box, theme.bgSurfaceSecondary, theme.borderMedium];
  return (
    <FormSection label="Masa Sayısı">
      <View style={[ns.row, ns.gap2]}>
        <IconButton
          icon="Minus"
          label="Azalt"
          disabled={count <= 1}
          style={buttonStyle}
          onPress={() => addForm.set({ tableCount: count - 1 })}
        />
        <View style={[styles.box, ns.flex1, isTooHigh ? styles.invalid : theme.borderMedium]}>
          <AppText variant="title">{count}</AppText>
        </View>
        <IconButton
          icon="Plus"
          label="Artır"
          disabled={count >= MAX_COUNT}
          style={buttonStyle}
          onPress={() => addForm.set({ tableCount: count + 1 })}
        />
      </View>
    </FormSection>
  );
}

const styles = StyleSheet.create({
  box: {
    minWidth: 64,
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: radius.control,
  },
  invalid: { borderColor: colors.danger[500] },
});
