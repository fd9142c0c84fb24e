import { useLayoutEffect, useRef } from 'react';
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
import { FormDialog, whileVisible } from '../shared/FormDialog';
import { runWithToast } from '../shared/runWithToast';
import { useRecordForm } from '../shared/useRecordForm';
import { useSettingsUI2Store } from '../store/ui2/settingsUI2Store';
import type { EditableRegion } from '../store/ui2/tables';

const store = useSettingsUI2Store.getState;
const NONE: SalesRegion[] = [];

const editForm = dialogForm(useSettingsUI2Store, (state) => state.su2Table.editRegionForm);
const toForm = (regions: SalesRegion[]) => ({ editableRegions: regions.map(toRow) });

export const EditRegionModalInner = whileVisible(function EditRegionModal({
  onHide,
}: {
  onHide: () => void;
}) {
  const { editableRegions: rows, saving } = editForm.useForm();
  const update = useUpdateRegionMutation();
  const deletion = useDeleteRegionMutation();

  const { data = NONE } = useRegionsQuery();
  useRecordForm(editForm, data, toForm, [queryKeys.regions()]);
  // A running save compares with the list as it is by then.
  const regions = useRef(data);
  useLayoutEffect(() => {
    regions.current = data;
  }, [data]);

  const sendChangedRows = async () => {
    for (const row of store().su2Table.editRegionForm.editableRegions) {
      if (!isChanged(row, regions.current)) continue;
      const result = await update.mutateAsync(row);
      if (!result.success) throw new Error(result.error || `"${row.name}" alanı güncellenemedi`);
    }
  };
  const save = async () => {
    store().setTableSettEditRegionSaving(true);
    const isSaved = await runWithToast(sendChangedRows, {
      success: 'Alanlar başarıyla güncellendi',
      failure: 'Alanlar güncellenirken bir hata oluştu',
    });
    store().setTableSettEditRegionSaving(false);
    return isSaved;
  };
  const remove = async ({ id, name }: EditableRegion) => {
    const isDeleted = await confirmAndDelete(() => deletion.mutateAsync(id), {
      title: 'Alan Sil',
      question: `"${name}" alanını silmek istediğinizden emin misiniz? Bu alana ait tüm masalar da silinecektir.`,
      success: 'Alan başarıyla silindi',
      failure: 'Alan silinemedi',
    });
    if (isDeleted) store().removeTableSettEditableRegion(id);
  };
  return (
    <FormDialog
      form="sheet"
      title="Alanları Düzenle"
      subtitle="Alanları buradan düzenleyebilirsiniz."
      heightRatio={0.92}
      canConfirm={rows.length > 0}
      isBusy={saving}
      cancelsWhileBusy
      onSave={save}
      onHide={onHide}
    >
      {rows.length === 0 ? <EmptyState icon="MapPin" title="Henüz hiç alan eklenmemiş." /> : null}
      {rows.map((row, at) => (
        <RegionRow key={row.id} row={row} position={at + 1} onDelete={() => remove(row)} />
      ))}
    </FormDialog>
  );
});

function RegionRow({
  row,
  position,
  onDelete,
}: {
  row: EditableRegion;
  position: number;
  onDelete: () => void;
}) {
  const change = (updates: Partial<EditableRegion>) =>
    store().updateTableSettEditableRegion({ id: row.id, updates });
  return (
    <View style={[ns.rowCenter, ns.gap2]}>
      <TextField
        accessibilityLabel={`${position}. alanın adı`}
        maxLength={50}
        value={row.name}
        onChangeText={(name) => change({ name })}
        style={ns.flex1}
      />
      <IconButton
        icon="Trash2"
        tone="danger"
        size={20}
        label={`${row.name} alanını sil`}
        onPress={onDelete}
      />
      <Toggle
        accessibilityLabel={`${row.name} aktif`}
        value={row.isActive}
        onValueChange={(isActive) => change({ isActive })}
      />
    </View>
  );
}

const toRow = ({ id, name, isActive, order }: SalesRegion): EditableRegion => ({
  id: id ?? '',
  name: name ?? '',
  isActive: isActive ?? true,
  order: order ?? 0,
});

/** False also for an area that has been deleted or switched off meanwhile. */
function isChanged(row: EditableRegion, regions: readonly SalesRegion[]): boolean {
  const stored = row.id ? regions.find(({ id }) => id === row.id) : undefined;
  return stored !== undefined && (stored.name !== row.name || stored.isActive !== row.isActive);
}
