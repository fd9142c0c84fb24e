/*
 * Provides state and actions for two role forms, one for adding a role and one for editing a list
 * of roles. In the edit form, the name, admin and branch updates share one builder, which finds
 * the role by id in the draft and patches a single member.
 */
import { patch, removeById } from '@/core/store/draftLists';
import type { SliceTools } from '@/core/store/sliceTools';
import type { EditableRole } from '@/data/roles/permissionTypes';

export const ADD_ROLE_FORM = {
  name: '',
  isAdmin: false,
  nameError: false,
  loading: false,
  selectedBranchIds: [] as string[],
};

export const addRoleActions = ({ setters, reset, edit }: SliceTools<typeof ADD_ROLE_FORM>) => ({
  ...setters({
    setSu5PermAddFormIsAdmin: ['isAdmin', 'setPermAddIsAdmin'],
    setSu5PermAddFormNameError: ['nameError', 'setPermAddNameErr'],
    setSu5PermAddFormLoading: ['loading', 'setPermAddLoading'],
    setSu5PermAddFormBranches: ['selectedBranchIds', 'setPermAddBranches'],
  }),
  setSu5PermAddFormName: edit('setPermAddName', (form, name: string) => {
    form.name = name;
    // Typing can clear the error but never raise it: ' A ' sets it to false, while '  ' leaves it
    // as it was. The name above is stored untrimmed.
    if (name.trim()) form.nameError = false;
  }),
  resetSu5PermAddForm: reset('resetPermAdd'),
});

export const EDIT_ROLES_FORM = { editedRoles: [] as EditableRole[], loading: false };

export function editRolesActions({ setters, reset, edit }: SliceTools<typeof EDIT_ROLES_FORM>) {
  // Member ties the payload to the field, so the action built for 'isAdmin' takes a roleId and an
  // isAdmin of the right type.
  const updateRole = <Member extends keyof EditableRole>(label: string, member: Member) =>
    edit(label, (form, change: { roleId: string } & Pick<EditableRole, Member>) => {
      const role = form.editedRoles.find(({ id }) => id === change.roleId);
      // The role is undefined when no id matches, and patch must then change nothing. A computed
      // key loses its exact type, hence the loose type argument.
      patch<object>(role, { [member]: change[member] });
    });

  return {
    ...setters({
      setSu5PermEditRoles: ['editedRoles', 'setPermEditRoles'],
      setSu5PermEditLoading: ['loading', 'setPermEditLoading'],
    }),
    updateSu5PermEditRoleName: updateRole('updatePermEditRoleName', 'name'),
    updateSu5PermEditRoleAdmin: updateRole('updatePermEditRoleAdmin', 'isAdmin'),
    updateSu5PermEditRoleBranches: updateRole('updatePermEditRoleBranches', 'branches'),
    removeSu5PermEditRole: edit('removePermEditRole', (form, id: string) => removeById(form.editedRoles, id)),
    resetSu5PermEditForm: reset('resetPermEdit'),
  };
}
