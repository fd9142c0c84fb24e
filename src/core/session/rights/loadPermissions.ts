import { useAuthCoreStore } from '../auth/authCoreStore';
import type { AuthUser } from '../auth/authTypes';
import { useRoleStore } from './roleStore';

let newestLoad = 0;
let lastLoad: { user: AuthUser; branchId: string | undefined; isLoaded: Promise<boolean> } | null = null;

/** Loads the permissions unless that was done, or is being done, since the user signed in. */
export async function ensurePermissions(user: AuthUser, branchId: string | undefined): Promise<void> {
  const isSame = lastLoad?.user === user && lastLoad.branchId === branchId;
  if (!isSame || !(await lastLoad?.isLoaded)) await loadPermissions(user, branchId);
}

/**
 * Loads the permissions of the user's role in the branch, else of the user's main role.
 * If a request fails, the same user's last known permissions are kept, never those of a previous user or of a
 * role in another branch.
 */
export async function loadPermissions(user: AuthUser, branchId: string | undefined): Promise<void> {
  lastLoad = { user, branchId, isLoaded: load(user, branchId) };
  await lastLoad.isLoaded;
}

/** Resolves to whether the cloud was read. */
async function load(user: AuthUser, branchId: string | null | undefined): Promise<boolean> {
  newestLoad += 1;
  const thisLoad = newestLoad;
  const { roleUser, clearRole, claimRole, fetchRoleUser, fetchRoleActions, setRoleIsAdmin } =
    useRoleStore.getState();
  if (branchId && roleUser?.branchId && roleUser.branchId !== branchId) clearRole();
  claimRole(user.id);
  if (user.role === 'admin') setRoleIsAdmin(true);
  const assigned = branchId ? await fetchRoleUser({ branchId, userId: user.id }) : null;
  // The branch or the user may have changed during the request.
  if (thisLoad !== newestLoad || useRoleStore.getState().roleOwnerId !== user.id) return false;
  const roleId = assigned?.roleUser?.roleId || user.roleId;
  const isRead = Boolean(assigned || !branchId);
  if (!roleId || assigned?.isAdmin) return isRead;
  return (await fetchRoleActions(roleId)) !== null && isRead;
}

/** Applies changed grants to the signed-in user at once, in case they belong to this user's role. */
export async function reloadGrants(): Promise<void> {
  const { roleUser, roleUserRole, fetchRoleActions } = useRoleStore.getState();
  const roleId = roleUser?.roleId || useAuthCoreStore.getState().authUser?.roleId;
  if (roleId && !roleUserRole.isAdmin) await fetchRoleActions(roleId);
}
