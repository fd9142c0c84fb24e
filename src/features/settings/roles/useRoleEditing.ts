import { getAlertService } from '@/core/ports/alertService';
import { queryKeys } from '@/data/queryKeys';
import { permissionService } from '@/data/roles/permissionService';
import type { EditableRole, PermissionAction } from '@/data/roles/permissionTypes';
import { useBusyAction } from '@/ui/useBusyAction';
import { useIsMounted } from '@/ui/useIsMounted';
import { confirmAndDelete } from '../shared/cardActions';
import { dialogForm } from '../shared/dialogForm';
import { runWithToast } from '../shared/runWithToast';
import { useRecordForm } from '../shared/useRecordForm';
import { useSettingsUI5Store } from '../store/ui5/settingsUI5Store';
import { planDeletion, toRolesToSave } from './roleEdits';

/** The callbacks also run if the dialog was closed during the request. */
export interface RoleEditing {
  roles: EditableRole[];
  parentActions: PermissionAction[];
  /** Gets the saved list, in which admin roles hold every right. The caller closes the dialog. */
  onUpdate: (roles: EditableRole[]) => void;
  /**
   * Like `onUpdate`, for the save that precedes deleting the last saved admin role. The dialog stays open, and
   * the role is kept if this rejects.
   */
  onSavedBeforeDelete: (roles: EditableRole[]) => Promise<void>;
  onDelete: (roleId: string) => void;
}

const ADMIN_REQUIRED = 'En az bir admin rolü bulunmalıdır.';

const store = useSettingsUI5Store.getState;
const editedRoles = () => store().su5PermissionEditForm.editedRoles;

const editForm = dialogForm(useSettingsUI5Store, (state) => state.su5PermissionEditForm);
const toForm = (roles: EditableRole[]) => ({ editedRoles: roles });

/** Fills the edit form on mount and returns its two writes. */
export function useRoleEditing({ roles, parentActions, ...report }: RoleEditing) {
  const isMounted = useIsMounted();
  const record = useRecordForm(editForm, roles, toForm, [queryKeys.permissions()]);

  const whileLoading = async (write: () => Promise<void>) => {
    store().setSu5PermEditLoading(true);
    try {
      await write();
    } finally {
      if (isMounted.current) store().setSu5PermEditLoading(false);
    }
  };
  const sendRoles = async (edited: EditableRole[]) => {
    const list = toRolesToSave(edited, roles, parentActions);
    if (!(await permissionService.updateRoles({ roles: list }))) throw new Error('Güncelleme başarısız');
    return list;
  };

  const save = async () => {
    if (!editedRoles().some(({ isAdmin }) => isAdmin)) return getAlertService().warning(ADMIN_REQUIRED);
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
        await record.read();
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
