/*
 * Shows the sheet in which one table's name and active flag are edited. The table is found in the
 * `tables` prop by the id held in the table settings state, and `toForm` turns it into the form's
 * values. RecordDialog gets `save` as its save handler, which sends the edited values under the
 * record's id and reports the outcome in a toast.
 */
import { queryKeys } from '@/data/queryKeys';
import { useUpdateTableMutation } from '@/data/tables/layoutMutations';
import type { SalesTable } from '@/data/tables/tableTypes';
import { useTableSettingsState } from '@/features/tables/tableStore';
import { SwitchRow } from '@/ui/controls/choices/SwitchRow';
import { TextField } from '@/ui/controls/fields/TextField';
import { dialogForm } from '../shared/dialogForm';
import { RecordDialog } from '../shared/RecordDialog';
import { runWithToast } from '../shared/runWithToast';
import { whileVisible } from '../shared/whileVisible';
import { useSettingsUI2Store } from '../store/ui2/settingsUI2Store';

const editForm = dialogForm(useSettingsUI2Store, (state) => state.su2Table.editTableForm);
/**
 * Only null and undefined are replaced by the defaults, so a table without a flag opens as active
 * while an explicit `isActive: false` stays false.
 */
const toForm = ({ name, isActive }: SalesTable) => ({ tableName: name ?? '', isActive: isActive ?? true });

export const EditTableModalInner = whileVisible(function EditTableModal({
  tables,
  onHide,
}: {
  /** The area's tables. */
  tables: readonly SalesTable[];
  onHide: () => void;
}) {
  const { selectedRegion, selectedTable } = useTableSettingsState();
  // Takes the list's copy of the table and uses the selection only for its id, so the form starts
  // from what the list now holds.
  const table = tables.find(({ id }) => id === selectedTable?.id);
  const update = useUpdateTableMutation(selectedRegion?.id ?? '');

  const save = ({ tableName, isActive }: ReturnType<typeof toForm>) => {
    // Without a table id or a selected area nothing is sent and the result is false. Otherwise the
    // name is trimmed on its way out, so " Masa 1 " is saved as "Masa 1".
    if (!table?.id || !selectedRegion) return false;
    return runWithToast(() => update.mutateAsync({ id: table.id, name: tableName.trim(), isActive }), {
      success: 'Masa başarıyla güncellendi',
      failure: 'Masa güncellenirken bir hata oluştu',
    });
  };
  return (
    <RecordDialog
      form="sheet"
      title="Masa Düzenle"
      subtitle="Masayı buradan düzenleyebilirsiniz."
      confirmText="Güncelle"
      busyText="Güncelleniyor..."
      dialogForm={editForm}
      record={table}
      toForm={toForm}
      queryKeys={[queryKeys.tables()]}
      findProblems={({ tableName }) => ({ tableName: !tableName.trim() && 'Masa adı boş bırakılamaz' })}
      onSave={save}
      onHide={onHide}
    >
      {({ form, text, toggle }) => (
        <>
          <TextField label="Masa Adı" placeholder="Masa adı giriniz" maxLength={50} {...text('tableName')} />
          <SwitchRow title={form.isActive ? 'Aktif' : 'Pasif'} {...toggle('isActive')} />
        </>
      )}
    </RecordDialog>
  );
});
