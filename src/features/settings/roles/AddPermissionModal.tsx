import { getAlertService } from '@/core/ports/alertService';
import { queryClient } from '@/core/query/queryClient';
import { requireId } from '@/data/createMutation';
import { queryKeys } from '@/data/queryKeys';
import { createRole } from '@/data/roles/permissionService';
import type { EditableRole } from '@/data/roles/permissionTypes';
import { SwitchRow } from '@/ui/controls/choices/SwitchRow';
import { TextField } from '@/ui/controls/fields/TextField';
import { useIsMounted } from '@/ui/useIsMounted';
import { FormDialog, whileVisible } from '../shared/FormDialog';
import { runWithToast } from '../shared/runWithToast';
import { useFreshForm } from '../shared/useRecordForm';
import { useSettingsUI5Store } from '../store/ui5/settingsUI5Store';

interface AddRoleProps {
  onHide: () => void;
  /** Also called if the dialog was closed during the request. The caller closes the dialog. */
  onSuccess: (role: EditableRole) => void;
}

const store = useSettingsUI5Store.getState;

export const AddPermissionModalInner = whileVisible(function AddRole({ onHide, onSuccess }: AddRoleProps) {
  const form = useSettingsUI5Store((state) => state.su5PermissionAddForm);
  const isMounted = useIsMounted();
  useFreshForm(store().resetSu5PermAddForm);

  const save = async () => {
    const { name: typed, isAdmin } = store().su5PermissionAddForm;
    const name = typed.trim();
    if (!name) {
      getAlertService().warning('Rol adı boş bırakılamaz.');
      store().setSu5PermAddFormNameError(true);
      return;
    }
    const create = async () => {
      const id = requireId(await createRole({ name, isAdmin }), 'Rol oluşturulamadı');
      onSuccess({ id, name, isAdmin, actionIds: [] });
    };
    store().setSu5PermAddFormLoading(true);
    const isSaved = await runWithToast(create, {
      success: 'Rol başarıyla oluşturuldu.',
      failure: 'Rol oluşturulurken bir hata oluştu.',
    });
    if (isMounted.current) store().setSu5PermAddFormLoading(false);
    // The page shows whether a creation without a response was carried out.
    if (isSaved === null) void queryClient.invalidateQueries({ queryKey: queryKeys.permissions() });
    return isSaved;
  };
  return (
    <FormDialog
      title="Rol Ekle"
      subtitle="Firmanıza ait yeni rolü buradan ekleyebilirsiniz."
      confirmIcon="Plus"
      isBusy={form.loading}
      onSave={save}
      onHide={onHide}
    >
      <TextField
        label="Rol Adı *"
        placeholder="Rol adı giriniz"
        maxLength={50}
        value={form.name}
        error={form.nameError}
        onChangeText={store().setSu5PermAddFormName}
      />
      <SwitchRow title="Admin Rolü" value={form.isAdmin} onValueChange={store().setSu5PermAddFormIsAdmin} />
    </FormDialog>
  );
});
