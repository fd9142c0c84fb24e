/*
 * Sends role changes to the server and lists the cached queries that each change makes stale.
 * Roles and their grants are written through `permissionService`, while assigning a role to a user
 * calls the endpoint directly. The two mutations that replace grants also reload the rights of the
 * current session.
 */
import { reloadGrants } from '@/core/session/rights/loadPermissions';
import { createMutation } from '../createMutation';
import { queryKeys } from '../queryKeys';
import { logged, restCalls, uri } from '../restCalls';
import { permissionService } from './permissionService';
import type { RoleUserMatch } from './permissionTypes';

const { call } = restCalls('credentials', 'Role');

export const useCreateRoleMutation = createMutation({
  write: permissionService.createRole,
  refreshes: [queryKeys.permissions(), queryKeys.roles()],
  failureText: 'Rol olusturulamadi',
  log: ['Permission', 'Role created', 'Role create failed'],
});

export const useDeleteRoleMutation = createMutation({
  write: permissionService.deleteRole,
  refreshes: [queryKeys.permissions(), queryKeys.roles()],
  failureText: 'Rol silinemedi',
  log: ['Permission', 'Role deleted', 'Role delete failed'],
});

/** Takes every role: one that is left out loses its rights. */
export const useUpdatePermissionMutation = createMutation({
  write: permissionService.saveRoles,
  refreshes: [queryKeys.permissions()],
  // Started without waiting: `void` drops the promise, so nothing here sees when the reload ends
  // or whether it fails.
  afterwards: () => void reloadGrants(),
  failureText: 'Yetkiler kaydedilemedi',
  log: ['Permission', 'Permissions updated', 'Permissions update failed'],
});

/**
 * Takes ready pairs of role and right, where `useUpdatePermissionMutation` derives them from
 * roles. Both end in the same request, which replaces all grants, so the list must be complete
 * here too.
 */
export const useUpdateRoleActionsMutation = createMutation({
  write: permissionService.updateRoleActions,
  refreshes: [queryKeys.permissions()],
  afterwards: () => void reloadGrants(),
  failureText: 'Rol aksiyonlari guncellenemedi',
  log: ['Permission', 'Role actions updated', 'Role actions update failed'],
});

/**
 * Shared by assigning and removing, which both affect the cached users, roles and role
 * assignments.
 */
const ASSIGNMENTS = [queryKeys.users(), queryKeys.roles(), queryKeys.roleUsers()];

export const useCreateRoleUserMutation = createMutation({
  write: (matches: { roleUsers: RoleUserMatch[] }) =>
    call('post', 'permissions/role-users', matches, logged('Rol atandi', 'Rol atama basarisiz')),
  refreshes: ASSIGNMENTS,
  failureText: 'Rol atanamadi',
});

export const useDeleteRoleUserMutation = createMutation({
  // The three ids travel in the query string and the request has no body. Together they name a
  // single assignment, so the user's roles in other branches are not addressed.
  write: ({ branchId, userId, roleId }: RoleUserMatch) =>
    call(
      'delete',
      uri`permissions/role-users?BranchId=${branchId}&UserId=${userId}&RoleId=${roleId}`,
      undefined,
      logged('Rol kaldirildi', 'Rol kaldirma basarisiz'),
    ),
  refreshes: ASSIGNMENTS,
  failureText: 'Rol kaldirilamadi',
});
