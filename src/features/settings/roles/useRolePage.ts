import { useLayoutEffect } from 'react';
import { usePermissionsQuery } from '@/data/roles/permissionQueries';
import type { EditableRole, PermissionAction } from '@/data/roles/permissionTypes';
import { useUpdatePermissionMutation } from '@/data/roles/roleMutations';
import { useBusyAction } from '@/ui/useBusyAction';
import { runWithToast } from '../shared/runWithToast';
import { setWorkingRoles, useRoleIds, workingRoles } from './workingRoles';

export const NO_ROLES_NOTICE = 'Henüz rol veya yetki tanımlanmamış.';

const NO_SECTIONS: PermissionAction[] = [];

export type RolePage = ReturnType<typeof useRolePage>;

/** What the matrix and the phone editor share. A tick does not re-render its caller. */
export function useRolePage(savedText: string) {
  const query = usePermissionsQuery();
  // A save replaces the grants of all roles, so it must not start from an earlier visit's cached list.
  const data = query.isFetchedAfterMount ? query.data : undefined;
  const gridSave = useUpdatePermissionMutation();
  const roleIds = useRoleIds();
  const parentActions = data?.parentActions ?? NO_SECTIONS;

  useLayoutEffect(() => {
    if (data) setWorkingRoles(data.roles);
  }, [data]);

  const saving = useBusyAction(() =>
    runWithToast(() => gridSave.mutateAsync(workingRoles()), {
      success: savedText,
      failure: 'Rol yetkileri kaydedilemedi.',
    }),
  );
  return {
    roleIds,
    parentActions,
    isLoading: !data || gridSave.isPending,
    isEmpty: parentActions.length === 0 || roleIds.length === 0,
    save: saving.run,
    saveSilently: (roles: EditableRole[]) => gridSave.mutate(roles),
  };
}
