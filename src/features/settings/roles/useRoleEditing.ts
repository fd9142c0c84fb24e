import { getAlertService } from '@/core/ports/alertService';
import { permissionService } from '@/data/roles/permissionService';
import type { EditableRole, PermissionAction } from '@/data/roles/permissionTypes';
import { useBusyAction } from '@/ui/useBusyAction';
import { useIsMounted } from '@/ui/useIsMounted';
import { confirmAndDelete } from '../shared/cardActions';
import { runWithToast } from '../shared/runWithToast';
import { useSettingsUI5Store } from '../store/ui5/settingsUI5Store';
import { planDeletion, toRolesToSave } from './roleEdits';

/** The callbacks also run if the dialog was closed during the request. */
export interface RoleEditing {
  roles: EditableRole[];
  parentActions: PermissionAction[];
  /** Updates the dialog's roles too. */
  readGrants: () => Promise<unknown>;
  /** Gets the saved list, in which admin roles hold every right. The caller closes the dialog. */
  onUpdate: (roles: EditableRole[]) => void;
  /**
   * Like `onUpdate`, for the save that precedes deleting the last saved admin role. The dialog stays open, and
   * the role is kept if this rejects.
   */
  onSavedBeforeDelete: (roles: EditableRole[]) => Promise<void>;
  onDelete: (roleId: string) => void;
}

export const ADMIN_REQUIRED = 'En az bir admin rolü bulunmalıdır.';

const store = useSettingsUI5Store.getState;
const editedRoles = () => store().su5PermissionEditForm.editedRoles;

/** The two writes of the edit dialog. */
export function useRoleEditing({ roles, parentActions, readGrants, ...report }: RoleEditing) {
  const isMounted = useIsMounted();

  const whileLoading = async (write: () => Promise<void>) => {
    store().setSu5PermEditLoading(true);
    try {
      await write();
    } finally {
      if (isMounted()) store().setSu5PermEditLoading(false);
    }
  };
  const sendRoles = async (edited: EditableRole[]) => {
    const list = toRolesToSave(edited, roles, parentActions);
    if (!(await permissionService.updateRoles({ roles: list }))) throw new Error('Güncelleme başarısız');
    return list;
  };

  const save = async () => {
    await runWithToast(() => whileLoading(async () => report.onUpdate(await sendRoles(editedRoles()))), {
      success: 'Roller başarıyla güncellendi.',
      failure: 'Roller güncellenirken bir hata oluştu.',
    });
  };

  const deletion = useBusyAction(async ({ id, name }: EditableRole) => {
    const edited = editedRoles();
    const plan = planDeletion(id, edited, roles);
    if (plan === 'refuse') return getAlertService().warning(ADMIN_REQUIRED);
    const remove = async () => {
      if (plan === 'saveFirst') {
        await readGrants();
        await report.onSavedBeforeDelete(await sendRoles(editedRoles()));
      }
      if (!(await permissionService.deleteRole(id))) throw new Error('Silme başarısız');
      store().removeSu5PermEditRole(id);
      report.onDelete(id);
    };
    await confirmAndDelete(() => whileLoading(remove), {
      title: 'Rol Sil',
      question: `"${name}" rolünü silmek istediğinize emin misiniz?`,
      success: 'Rol başarıyla silindi.',
      failure: 'Rol silinirken bir hata oluştu.',
    });
  });
  return { save, remove: deletion.run };
}
