import type { AuthUser } from './authTypes';
import { useRoleStore } from './roleStore';

let newestLoad = 0;

/**
 * Loads what the user may do in the branch: the role assigned to him there, else his main role.
 * When the cloud does not answer, he keeps his own last known rights, never those of the user before him.
 */
export async function loadPermissions(user: AuthUser, branchId: string | null | undefined): Promise<void> {
  newestLoad += 1;
  const load = newestLoad;
  const { claimRole, fetchRoleUser, fetchRoleActions, setRoleIsAdmin } = useRoleStore.getState();
  claimRole(user.id);
  if (user.role === 'admin') setRoleIsAdmin(true);
  const assigned = branchId ? await fetchRoleUser({ branchId, userId: user.id }) : null;
  // By now the till may have moved to another branch, or somebody else may have signed in.
  if (load !== newestLoad || useRoleStore.getState().roleOwnerId !== user.id) return;
  const roleId = assigned?.roleUser?.roleId || user.roleId;
  if (roleId && !assigned?.isAdmin) await fetchRoleActions(roleId);
}
