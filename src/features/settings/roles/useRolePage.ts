/*
 * Loads the roles and actions, keeps the roles as a form in the store and saves their grants. Both
 * the save button and the dialogs go through `sendGrants`, which reads the record again before it
 * sends the working roles.
 */
import { queryKeys } from '@/data/queryKeys';
import { usePermissionsQuery } from '@/data/roles/permissionQueries';
import type { EditableRole, PermissionAction, PermissionPageData } from '@/data/roles/permissionTypes';
import { useUpdatePermissionMutation } from '@/data/roles/roleMutations';
import { useBusyAction } from '@/ui/useBusyAction';
import type { RecordForm } from '../shared/dialogForm';
import { runWithToast } from '../shared/runWithToast';
import { useRecordForm } from '../shared/useRecordForm';
import { setWorkingRoles, useRoleIds, workingRoles } from './workingRoles';

export const NO_ROLES_NOTICE = 'Henüz rol veya yetki tanımlanmamış.';

/**
 * One shared array keeps its identity between renders while there is no data.
 */
const NO_SECTIONS: PermissionAction[] = [];
const FAILURE = 'Rol yetkileri kaydedilemedi.';

interface GrantForm {
  roles: EditableRole[];
}

const toForm = ({ roles }: PermissionPageData): GrantForm => ({ roles });
/**
 * A form without `roles` empties the working roles, and the dialogs then refuse to save.
 */
const grantForm: RecordForm<GrantForm> = {
  get: () => ({ roles: workingRoles() }),
  set: ({ roles = [] }) => setWorkingRoles(roles),
};

export type RolePage = ReturnType<typeof useRolePage>;

/** What the matrix and the phone editor share. A tick does not re-render its caller. */
export function useRolePage(savedText: string) {
  const query = usePermissionsQuery();
  // Roles cached by an earlier visit count as missing until this mount has fetched, so the page
  // stays in its loading state.
  const data = query.isFetchedAfterMount ? query.data : undefined;
  const gridSave = useUpdatePermissionMutation();
  const roleIds = useRoleIds();
  const parentActions = data?.parentActions ?? NO_SECTIONS;
  const record = useRecordForm(grantForm, data, toForm, [queryKeys.permissions()]);

  // A save replaces the grants of all roles, so it must hold what other tills have ticked since.
  const readGrants = async () => {
    // The read updates the store, so the working roles must be taken after it.
    await record.read();
    return workingRoles();
  };
  const sendGrants = async () => gridSave.mutateAsync(await readGrants());
  // `saving.isBusy` also covers the read before the request. Saves from a dialog bypass it and
  // show through `gridSave.isPending`.
  const saving = useBusyAction(() => runWithToast(sendGrants, { success: savedText, failure: FAILURE }));
  return {
    roleIds,
    parentActions,
    isLoading: !data || saving.isBusy || gridSave.isPending,
    isEmpty: parentActions.length === 0 || roleIds.length === 0,
    save: saving.run,
    dialogs: { parentActions, readGrants, saveGrants: () => runWithToast(sendGrants, { failure: FAILURE }) },
  };
}
