import { useAuthCoreStore } from '../auth/authCoreStore';
import type { AuthUser } from '../auth/authTypes';
import { useRoleStore } from './roleStore';

let newestLoad = 0;

/**
 * Loads the permissions of the user's role in the branch, else of the user's main role.
 * If a request fails, the same user's last known permissions are kept, never those of a previous user or of a
 * role in another branch.
 */
export async function loadPermissions(user: AuthUser, branchId: string | null | undefined): Promise<void> {
  newestLoad += 1;
  const load = newestLoad;
  const { roleUser, clearRole, claimRole, fetchRoleUser, fetchRoleActions, setRoleIsAdmin } =
    useRoleStore.getState();
  if (branchId && roleUser?.branchId && roleUser.branchId !== branchId) clearRole();
  claimRole(user.id);
  if (user.role === 'admin') setRoleIsAdmin(true);
  const assigned = branchId ? await fetchRoleUser({ branchId, userId: user.id }) : null;
  // The branch or the user may have changed during the request.
  if (load !== newestLoad || useRoleStore.getState().roleOwnerId !== user.id) return;
  const roleId = assigned?.roleUser?.roleId || user.roleId;
  if (roleId && !assigned?.isAdmin) await fetchRoleActions(roleId);
}

/** Applies changed grants to the signed-in user at once, in case they belong to this user's role. */
export async function reloadGrants(): Promise<void> {
  const { roleUser, roleUserRole, fetchRoleActions } = useRoleStore.getState();
  const roleId = roleUser?.roleId || useAuthCoreStore.getState().authUser?.roleId;
  if (roleId && !roleUserRole.isAdmin) await fetchRoleActions(roleId);
}
