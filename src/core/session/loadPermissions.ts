import type { AuthUser } from './authCoreStore';
import { useRoleStore } from './roleStore';

/**
 * Loads what the user may do in the branch: the role assigned to him there, else his main role.
 * When the cloud does not answer, he keeps his own last known rights, never those of the user before him.
 */
export async function loadPermissions(user: AuthUser, branchId: string | null | undefined): Promise<void> {
  const { claimRole, fetchRoleUser, fetchRoleActions, setRoleIsAdmin } = useRoleStore.getState();
  claimRole(user.id);
  if (user.role === 'admin') setRoleIsAdmin(true);
  const assigned = branchId ? await fetchRoleUser({ branchId, userId: user.id }) : null;
  const isStillHis = useRoleStore.getState().roleOwnerId === user.id;
  const roleId = assigned?.roleUser?.roleId || user.roleId;
  if (roleId && isStillHis && !assigned?.isAdmin) await fetchRoleActions(roleId);
}
