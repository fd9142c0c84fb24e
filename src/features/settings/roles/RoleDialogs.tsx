import { permissionService } from '@/data/roles/permissionService';
import type { EditableRole, PermissionAction } from '@/data/roles/permissionTypes';
import { useSettingsUI1Store } from '../store/ui1/settingsUI1Store';
import { AddPermissionModalInner } from './AddPermissionModal';
import { EditPermissionModalInner } from './EditPermissionModal';
import { withAdminRights } from './roleEdits';
import { setWorkingRoles, workingRoles } from './workingRoles';

interface RoleDialogsProps {
  parentActions: PermissionAction[];
  /** Resolves to the working roles, with what other tills have granted meanwhile. */
  readGrants: () => Promise<EditableRole[]>;
  /** Reads and sends the grants of the working roles. */
  saveGrants: () => unknown;
  onAdded?: (roleId: string) => void;
  onDeleted?: (roleId: string) => void;
}

const store = useSettingsUI1Store.getState;
export const showAddDialog = (isShown = true) => store().setPermissionSettShowAddModal(isShown);
export const showEditDialog = (isShown = true) => store().setPermissionSettShowEditModal(isShown);

// A dialog may report after a failed reload or a sign-out. Saving then would withdraw the unread grants.
const hasGrants = () => workingRoles().length > 0;

/** Shows the two role dialogs and merges their results into the working roles. */
export function RoleDialogs({ parentActions, readGrants, saveGrants, onAdded, onDeleted }: RoleDialogsProps) {
  const isAdding = useSettingsUI1Store((state) => state.su1Permission.showAddModal);
  const rolesToEdit = useSettingsUI1Store(({ su1Permission: page }) => page.showEditModal && page.roles);

  const add = (created: EditableRole) => {
    showAddDialog(false);
    if (!hasGrants()) return;
    const role = withAdminRights(created, parentActions);
    const others = workingRoles().filter(({ id }) => id !== role.id);
    setWorkingRoles([role, ...others]);
    if (role.isAdmin) saveGrants();
    onAdded?.(role.id);
  };
  const update = (roles: EditableRole[]) => {
    if (hasGrants()) {
      setWorkingRoles(roles);
      saveGrants();
    }
    showEditDialog(false);
  };
  // Users get the rights of an admin role from its grants. Without them, no user may be able to open this page again.
  const saveBeforeDelete = async (roles: EditableRole[]) => {
    const areKnown = hasGrants();
    if (areKnown) setWorkingRoles(roles);
    const isSaved = areKnown && (await permissionService.saveRoles(await readGrants()));
    if (!isSaved) throw new Error('Yetkiler kaydedilemedi');
  };
  const remove = (roleId: string) => {
    setWorkingRoles(workingRoles().filter(({ id }) => id !== roleId));
    onDeleted?.(roleId);
  };
  return (
    <>
      <AddPermissionModalInner visible={isAdding} onHide={() => showAddDialog(false)} onSuccess={add} />
      <EditPermissionModalInner
        visible={rolesToEdit !== false}
        roles={rolesToEdit || []}
        parentActions={parentActions}
        readGrants={readGrants}
        onHide={() => showEditDialog(false)}
        onUpdate={update}
        onSavedBeforeDelete={saveBeforeDelete}
        onDelete={remove}
      />
    </>
  );
}
