/*
 * Cached reads for the role and permission screens: the joined permission page, the plain role and
 * action lists, and one user's roles across branches. The first three go through
 * `permissionService`, which reports failure as empty data, and the last calls the endpoint
 * directly.
 */
import type { HttpResult } from '@/core/http/httpTypes';
import { toList } from '@/core/http/toList';
import type { RoleUser } from '@/core/session/rights/roleAccessService';
import { createQuery, succeeded } from '../createQuery';
import { queryKeys } from '../queryKeys';
import { restCalls, uri } from '../restCalls';
import { permissionService } from './permissionService';
import type { PermissionPageData } from './permissionTypes';

const { call } = restCalls('credentials', 'Role');

const UNREADABLE = 'Roller yüklenemedi';
const UNREADABLE_PAGE: PermissionPageData = { roles: [], allActions: [], parentActions: [] };

/** `roles` is empty when the roles or their grants have never been read. */
export const usePermissionsQuery = createQuery({
  key: () => queryKeys.permissions(),
  read: async (): Promise<HttpResult<PermissionPageData>> => {
    const page = await permissionService.loadPermissionPage();
    // The service returns no roles when the grants could not be read. Turning that into a failed
    // result keeps the empty page from being taken for a real one.
    return page.roles.length > 0 ? succeeded(page) : { success: false, status: 0, error: UNREADABLE };
  },
  fallback: UNREADABLE_PAGE,
});

export const useRolesPermissionQuery = createQuery({
  key: () => queryKeys.permissions('roles'),
  read: async () => succeeded(await permissionService.getAllRoles()),
});

export const useActionsQuery = createQuery({
  key: () => queryKeys.permissions('actions'),
  read: async () => succeeded(await permissionService.getAllActions()),
});

/** A user's role in each branch. */
export const useGetRoleUsersQuery = createQuery({
  // `_enabled` is left out of the key, so callers that differ only in that flag share one cache
  // entry.
  key: (userId?: string, _enabled?: boolean) => queryKeys.roleUsers(userId),
  read: (userId = '', _enabled?: boolean) => call('get', uri`permissions/role-users?UserId=${userId}`),
  pick: toList<RoleUser>,
  // Omitting `enabled` counts as true, but an empty or missing user id still holds the request
  // back.
  when: (userId?: string, enabled = true) => enabled && Boolean(userId),
  failureText: 'Rol eslestirmeleri yuklenemedi',
});
