import { useLayoutEffect } from 'react';
import { getAlertService } from '@/core/ports/alertService';
import { useCreateRegionMutation } from '@/data/tables/layoutMutations';
import { TextField } from '@/ui/controls/fields/TextField';
import { FormDialog, whileVisible } from '../shared/FormDialog';
import { runWithToast } from '../shared/runWithToast';
import { useSettingsUI2Store } from '../store/ui2/settingsUI2Store';

const store = useSettingsUI2Store.getState;

export const AddRegionModalInner = whileVisible(function AddRegionModal({ onHide }: { onHide: () => void }) {
  const form = useSettingsUI2Store((state) => state.su2Table.addRegionForm);
  const setFields = store().setTableSettAddRegionFormField;
  const creation = useCreateRegionMutation();
  useLayoutEffect(() => store().resetTableSettAddRegionForm(), []);

  const save = () => {
    const name = store().su2Table.addRegionForm.regionName.trim();
    if (!name) {
      setFields({ regionNameError: true });
      return getAlertService().warning('Alan adı boş bırakılamaz');
    }
    return runWithToast(() => creation.mutateAsync({ name }), {
      success: 'Alan başarıyla eklendi',
      failure: 'Alan eklenirken bir hata oluştu',
    });
  };
  return (
    <FormDialog
      form="sheet"
      title="Alan Ekle"
      subtitle="Yeni alan ekleyebilirsiniz."
      cancelsWhileBusy
      onSave={save}
      onHide={onHide}
    >
      <TextField
        label="Alan Adı *"
        placeholder="Alan adı giriniz"
        maxLength={50}
        value={form.regionName}
        error={form.regionNameError && 'Alan adı boş bırakılamaz.'}
        onChangeText={(regionName) => setFields({ regionName, regionNameError: false })}
      />
    </FormDialog>
  );
});
