/*
 * Shows the dialog that creates a role with a name and an admin switch. The typed values live in a
 * settings store through addForm, and RecordDialog receives that form together with the check for
 * a blank name and the save function. Saving creates the role, reports the outcome in a toast and
 * hands the new role to the caller.
 */
import { queryClient } from '@/core/query/queryClient';
import { requireId } from '@/data/createMutation';
import { queryKeys } from '@/data/queryKeys';
import { createRole } from '@/data/roles/permissionService';
import type { EditableRole } from '@/data/roles/permissionTypes';
import { SwitchRow } from '@/ui/controls/choices/SwitchRow';
import { TextField } from '@/ui/controls/fields/TextField';
import { dialogForm } from '../shared/dialogForm';
import { RecordDialog } from '../shared/RecordDialog';
import { runWithToast } from '../shared/runWithToast';
import { whileVisible } from '../shared/whileVisible';
import { useSettingsUI5Store } from '../store/ui5/settingsUI5Store';

interface AddRoleProps {
  onHide: () => void;
  /** Also called if the dialog was closed during the request. The caller closes the dialog. */
  onSuccess: (role: EditableRole) => void;
}

/**
 * Created once at module level, so all renders of the dialog work with the same form object.
 */
const addForm = dialogForm(useSettingsUI5Store, (state) => state.su5PermissionAddForm);

export const AddPermissionModalInner = whileVisible(function AddRole({ onHide, onSuccess }: AddRoleProps) {
  const save = async ({ name: typed, isAdmin }: ReturnType<typeof addForm.get>) => {
    // Trimmed once, so the name sent and the name given to onSuccess are equal: ' Kasa ' becomes
    // 'Kasa' in both. The check below trims as well, so a name made of spaces is refused.
    const name = typed.trim();
    const create = async () => {
      // The request is awaited before onSuccess runs, so a rejected one never reports a role. The
      // new role is put together here from the id and the typed values, and it starts without any
      // rights.
      const id = requireId(await createRole({ name, isAdmin }), 'Rol oluşturulamadı');
      onSuccess({ id, name, isAdmin, actionIds: [] });
    };
    // The result has three cases, not two: null is told apart from a plain failure below, so it
    // must not be reduced to a truth test.
    const isSaved = await runWithToast(create, {
      success: 'Rol başarıyla oluşturuldu.',
      failure: 'Rol oluşturulurken bir hata oluştu.',
    });
    // The page shows whether a creation without a response was carried out.
    if (isSaved === null) void queryClient.invalidateQueries({ queryKey: queryKeys.permissions() });
    return isSaved;
  };
  return (
    <RecordDialog
      title="Rol Ekle"
      subtitle="Firmanıza ait yeni rolü buradan ekleyebilirsiniz."
      confirmIcon="Plus"
      cancelsWhileBusy={false}
      dialogForm={addForm}
      findProblems={({ name }) => ({ name: !name.trim() && 'Rol adı boş bırakılamaz.' })}
      onSave={save}
      onHide={onHide}
    >
      {({ text, toggle }) => (
        <>
          <TextField label="Rol Adı *" placeholder="Rol adı giriniz" maxLength={50} {...text('name')} />
          <SwitchRow title="Admin Rolü" {...toggle('isAdmin')} />
        </>
      )}
    </RecordDialog>
  );
});
