import { permissionService } from '@/data/roles/permissionService';
import type { EditableRole, PermissionAction } from '@/data/roles/permissionTypes';

export const withAdminRights = (role: EditableRole, parentActions: PermissionAction[]): EditableRole =>
  role.isAdmin ? { ...role, actionIds: permissionService.getAllActionIds(parentActions) } : role;

export const nameOrSaved = ({ id, name }: EditableRole, saved: EditableRole[]) =>
  name.trim() ? name : (saved.find((role) => role.id === id)?.name ?? name);

/** Restores blank names too: on a touch screen, pressing a button does not blur the name field. */
export const toRolesToSave = (
  edited: EditableRole[],
  saved: EditableRole[],
  parentActions: PermissionAction[],
) => edited.map((role) => withAdminRights({ ...role, name: nameOrSaved(role, saved) }, parentActions));

/** Decides how a role can be deleted so that an admin role remains, both in the dialog and on the cloud. */
export function planDeletion(
  roleId: string,
  edited: EditableRole[],
  saved: EditableRole[],
): 'delete' | 'saveFirst' | 'refuse' {
  const [editedAdmins, savedAdmins] = [adminIds(edited), adminIds(saved)];
  if (!editedAdmins.includes(roleId) && !savedAdmins.includes(roleId)) return 'delete';
  const others = editedAdmins.filter((id) => id !== roleId);
  if (others.length > 0) return others.some((id) => savedAdmins.includes(id)) ? 'delete' : 'saveFirst';
  return editedAdmins.includes(roleId) || savedAdmins.length === 1 ? 'refuse' : 'delete';
}

const adminIds = (roles: EditableRole[]) => roles.filter(({ isAdmin }) => isAdmin).map(({ id }) => id);
