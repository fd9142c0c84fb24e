/*
 * Shows a dialog that edits the names and active flags of all areas together and can delete single
 * ones. The queried areas become form rows through toForm, are edited in the store's form, and on
 * save are compared with the query data so that only changed rows are sent. Deletion does not wait
 * for the save: it runs once the user confirms.
 */
import { View } from 'react-native';
import { queryKeys } from '@/data/queryKeys';
import { useDeleteRegionMutation, useUpdateRegionMutation } from '@/data/tables/layoutMutations';
import { useRegionsQuery } from '@/data/tables/layoutQueries';
import type { SalesRegion } from '@/data/tables/tableTypes';
import { Toggle } from '@/ui/controls/choices/Toggle';
import { TextField } from '@/ui/controls/fields/TextField';
import { IconButton } from '@/ui/controls/IconButton';
import { EmptyState } from '@/ui/feedback/EmptyState';
import { ns } from '@/ui/theme/themeIndex';
import { confirmAndDelete } from '../shared/cardActions';
import { dialogForm } from '../shared/dialogForm';
import { type FormFields, type Problems, useFormRows } from '../shared/formFields';
import { RecordDialog } from '../shared/RecordDialog';
import { runWithToast } from '../shared/runWithToast';
import { whileVisible } from '../shared/whileVisible';
import { useSettingsUI2Store } from '../store/ui2/settingsUI2Store';
import type { EditableRegion } from '../store/ui2/tables';

const editForm = dialogForm(useSettingsUI2Store, (state) => state.su2Table.editRegionForm);
type RegionsForm = ReturnType<typeof editForm.get>;
const toForm = (regions: SalesRegion[]) => ({ editableRegions: regions.map(toRow) });

export const EditRegionModalInner = whileVisible(function EditRegionModal({
  onHide,
}: {
  onHide: () => void;
}) {
  const { data: regions } = useRegionsQuery();
  const update = useUpdateRegionMutation();
  // Counts the rows in the form, not in the query, so confirming is disabled as soon as the last
  // row is removed.
  const hasRows = editForm.useForm().editableRegions.length > 0;

  // Sends rows one after another and stops at the first failure, without undoing earlier ones. If
  // the second of three changed rows fails, the first is already updated and the third is not
  // sent.
  const sendChangedRows = async (rows: EditableRegion[]) => {
    for (const row of rows) {
      if (!isChanged(row, regions ?? [])) continue;
      const result = await update.mutateAsync(row);
      // A failure can also arrive as a normal result, so it is thrown here to keep the success
      // toast from appearing.
      if (!result.success) throw new Error(result.error || `"${row.name}" alanı güncellenemedi`);
    }
  };
  return (
    <RecordDialog
      form="sheet"
      title="Alanları Düzenle"
      subtitle="Alanları buradan düzenleyebilirsiniz."
      heightRatio={0.92}
      canConfirm={hasRows}
      dialogForm={editForm}
      record={regions}
      toForm={toForm}
      queryKeys={[queryKeys.regions()]}
      findProblems={findProblems}
      onSave={({ editableRegions }) =>
        runWithToast(() => sendChangedRows(editableRegions), {
          success: 'Alanlar başarıyla güncellendi',
          failure: 'Alanlar güncellenirken bir hata oluştu',
        })
      }
      onHide={onHide}
    >
      {(fields) => <RegionRows {...fields} />}
    </RecordDialog>
  );
});

function RegionRows(fields: FormFields<RegionsForm>) {
  const deletion = useDeleteRegionMutation();
  const { rows } = useFormRows(fields, 'editableRegions');
  const remove = async ({ id, name }: EditableRegion) => {
    const isDeleted = await confirmAndDelete(() => deletion.mutateAsync(id), {
      title: 'Alan Sil',
      question: `"${name}" alanını silmek istediğinizden emin misiniz? Bu alana ait tüm masalar da silinecektir.`,
      success: 'Alan başarıyla silindi',
      failure: 'Alan silinemedi',
    });
    // The form holds its own copies of the areas, so the deleted row is taken out by id. The other
    // rows keep their unsaved edits.
    if (isDeleted) useSettingsUI2Store.getState().removeTableSettEditableRegion(id);
  };
  if (rows.length === 0) return <EmptyState icon="MapPin" title="Henüz hiç alan eklenmemiş." />;
  return rows.map(({ key, form, text, toggle }, at) => (
    <View key={key} style={[ns.rowCenter, ns.gap2]}>
      <TextField
        accessibilityLabel={`${at + 1}. alanın adı`}
        maxLength={50}
        {...text('name')}
        style={ns.flex1}
      />
      <IconButton
        icon="Trash2"
        tone="danger"
        size={20}
        label={`${form.name} alanını sil`}
        onPress={() => remove(form)}
      />
      <Toggle accessibilityLabel={`${form.name} aktif`} {...toggle('isActive')} />
    </View>
  ));
}

/**
 * Gives one entry per row in the same order, so a problem belongs to its row by position: names
 * 'A' and ' ' give false, then the message.
 */
const findProblems = ({ editableRegions }: RegionsForm): Problems<RegionsForm> => ({
  editableRegions: editableRegions.map(({ name }) => ({ name: !name.trim() && 'Alan adı boş bırakılamaz' })),
});

/**
 * Fills in absent values so that the form's fields are always defined; an area without isActive is
 * shown as active.
 */
const toRow = ({ id, name, isActive, order }: SalesRegion): EditableRegion => ({
  id: id ?? '',
  name: name ?? '',
  isActive: isActive ?? true,
  order: order ?? 0,
});

/**
 * A row whose id matches no queried area counts as unchanged and is not sent. The order is left
 * out of the comparison because this dialog offers no way to edit it.
 */
const isChanged = (row: EditableRegion, regions: readonly SalesRegion[]) =>
  regions.some(({ id, name, isActive }) => id === row.id && (name !== row.name || isActive !== row.isActive));
