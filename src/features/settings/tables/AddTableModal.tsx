import { StyleSheet, View } from 'react-native';
import { getAlertService } from '@/core/ports/alertService';
import { useCreateMultipleTablesMutation, useCreateTableMutation } from '@/data/tables/layoutMutations';
import { useTableSettingsState } from '@/features/tables/tableStore';
import { AppText } from '@/ui/controls/AppText';
import { FormSection } from '@/ui/controls/fields/FormSection';
import { TextField } from '@/ui/controls/fields/TextField';
import { IconButton } from '@/ui/controls/IconButton';
import { radius } from '@/ui/theme/radius';
import { colors, ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { FormDialog, whileVisible } from '../shared/FormDialog';
import { runWithToast } from '../shared/runWithToast';
import { useFreshForm } from '../shared/useRecordForm';
import { useSettingsUI2Store } from '../store/ui2/settingsUI2Store';
import type { AddTableForm } from '../store/ui2/tables';

const MAX_COUNT = 100;

const store = useSettingsUI2Store.getState;
const setFields = (fields: Partial<AddTableForm>) => store().setTableSettAddFormField(fields);

/** Adds one table to the selected area, or with `isMultiple` a numbered run. */
export const AddTableModalInner = whileVisible(function AddTableModal({
  onHide,
  isMultiple = false,
}: {
  onHide: () => void;
  isMultiple?: boolean;
}) {
  const form = useSettingsUI2Store((state) => state.su2Table.addTableForm);
  const regionId = useTableSettingsState().selectedRegion?.id ?? '';
  const createOne = useCreateTableMutation(regionId);
  const createRun = useCreateMultipleTablesMutation(regionId);
  useFreshForm(store().resetTableSettAddForm);

  const save = () => {
    const { tableName, tableCount: count } = store().su2Table.addTableForm;
    const name = tableName.trim();
    const faults = findFaults(name, isMultiple ? count : 1);
    for (const { warning, marks } of faults) {
      getAlertService().warning(warning);
      setFields(marks);
    }
    if (faults.length > 0) return false;
    if (!regionId) return getAlertService().warning('Masa eklemek için önce bir alan ekleyin');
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
    <FormDialog
      form="sheet"
      title={isMultiple ? 'Toplu Masa Ekle' : 'Masa Ekle'}
      subtitle={isMultiple ? 'Birden fazla masa ekleyebilirsiniz.' : 'Yeni masa ekleyebilirsiniz.'}
      cancelsWhileBusy
      onSave={save}
      onHide={onHide}
    >
      <TextField
        label="Masa Adı *"
        placeholder="Masa adı giriniz"
        maxLength={50}
        value={form.tableName}
        error={form.tableNameError && 'Masa adı boş bırakılamaz.'}
        onChangeText={(tableName) => setFields({ tableName, tableNameError: false })}
      />
      {isMultiple ? <CountStepper count={form.tableCount} isTooHigh={form.maxValueError} /> : null}
    </FormDialog>
  );
});

const findFaults = (name: string, count: number) =>
  [
    { fails: !name, warning: 'Masa adı boş bırakılamaz', marks: { tableNameError: true } },
    {
      fails: count > MAX_COUNT,
      warning: 'Tek seferde en fazla 100 masa oluşturabilirsiniz',
      marks: { maxValueError: true },
    },
    { fails: count < 1, warning: 'En az 1 masa oluşturmalısınız', marks: {} },
  ].filter(({ fails }) => fails);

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
          onPress={() => setFields({ tableCount: count - 1 })}
        />
        <View style={[styles.box, ns.flex1, isTooHigh ? styles.invalid : theme.borderMedium]}>
          <AppText variant="title">{count}</AppText>
        </View>
        <IconButton
          icon="Plus"
          label="Artır"
          disabled={count >= MAX_COUNT}
          style={buttonStyle}
          onPress={() => setFields({ tableCount: count + 1, maxValueError: false })}
        />
      </View>
      {isTooHigh ? (
        <AppText variant="detail" tone="danger" role="alert">
          Tek seferde en fazla 100 masa oluşturabilirsiniz.
        </AppText>
      ) : null}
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
