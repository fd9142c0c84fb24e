import { getAlertService } from '@/core/ports/alertService';
import { queryKeys } from '@/data/queryKeys';
import { useUpdateTableMutation } from '@/data/tables/layoutMutations';
import type { SalesTable } from '@/data/tables/tableTypes';
import { useTableSettingsState } from '@/features/tables/tableStore';
import { SwitchRow } from '@/ui/controls/choices/SwitchRow';
import { TextField } from '@/ui/controls/fields/TextField';
import { FormDialog, whileVisible } from '../shared/FormDialog';
import { runWithToast } from '../shared/runWithToast';
import { useRecordForm } from '../shared/useRecordForm';
import { useSettingsUI2Store } from '../store/ui2/settingsUI2Store';

const store = useSettingsUI2Store.getState;
const getForm = () => store().su2Table.editTableForm;
const toForm = ({ name, isActive }: SalesTable) => ({ tableName: name ?? '', isActive: isActive ?? true });

export const EditTableModalInner = whileVisible(function EditTableModal({
  tables,
  onHide,
}: {
  /** The area's tables. */
  tables: readonly SalesTable[];
  onHide: () => void;
}) {
  const form = useSettingsUI2Store((state) => state.su2Table.editTableForm);
  const setFields = store().setTableSettEditFormField;
  const { selectedRegion, selectedTable } = useTableSettingsState();
  // The selected copy may be older than the last save.
  const table = tables.find(({ id }) => id === selectedTable?.id) ?? selectedTable;
  const update = useUpdateTableMutation(selectedRegion?.id ?? '');
  useRecordForm(queryKeys.tables(), table, toForm, getForm, setFields);

  const save = () => {
    if (!table?.id || !selectedRegion) return false;
    const { tableName, isActive } = getForm();
    const name = tableName.trim();
    if (!name) return getAlertService().warning('Masa adı boş bırakılamaz');
    return runWithToast(() => update.mutateAsync({ id: table.id, name, isActive }), {
      success: 'Masa başarıyla güncellendi',
      failure: 'Masa güncellenirken bir hata oluştu',
    });
  };
  return (
    <FormDialog
      form="sheet"
      title="Masa Düzenle"
      subtitle="Masayı buradan düzenleyebilirsiniz."
      confirmText="Güncelle"
      busyText="Güncelleniyor..."
      cancelsWhileBusy
      onSave={save}
      onHide={() => {
        store().resetTableSettEditForm();
        onHide();
      }}
    >
      <TextField
        label="Masa Adı"
        placeholder="Masa adı giriniz"
        maxLength={50}
        value={form.tableName}
        onChangeText={(tableName) => setFields({ tableName })}
      />
      <SwitchRow
        title={form.isActive ? 'Aktif' : 'Pasif'}
        value={form.isActive}
        onValueChange={(isActive) => setFields({ isActive })}
      />
    </FormDialog>
  );
});
