import { findList, toList } from '@/core/http/toList';
import { log } from '@/core/log/logService';
import type { Role } from '@/core/session/rights/roleAccessService';
import { logged, loggedWith, QUIET, restCalls, uri, withCount } from '../restCalls';
import type {
  EditableRole,
  NewRole,
  PermissionAction,
  PermissionActions,
  PermissionPageData,
  RoleMenuAction,
} from './permissionTypes';

const { call, done } = restCalls('credentials', 'Permission');

/** Never throws: a failure is returned as an empty list, null or false. */
export const permissionService = {
  getAllRoles,
  /** Returns the new role's id. */
  createRole: async (role: NewRole): Promise<string | null> => (await createRole(role)).data || null,
  updateRoles: ({ roles }: { roles: EditableRole[] }) =>
    done('put', 'permissions/roles', { roles }, logged('Roller güncellendi', 'Roller güncellenemedi')),
  deleteRole: (roleId: string) =>
    done(
      'delete',
      uri`permissions/roles/${roleId}`,
      undefined,
      loggedWith('Rol silindi', 'Rol silinemedi', { roleId }),
    ),
  getAllActions,
  getAllRoleActions: async (): Promise<RoleMenuAction[]> => (await readGrants()) ?? [],
  updateRoleActions,
  loadPermissionPage,
  saveRoles: (roles: EditableRole[]) =>
    updateRoleActions({
      roleMenuActions: roles.flatMap(({ id, actionIds }) =>
        (actionIds ?? []).map((menuActionId) => ({ roleId: id, menuActionId })),
      ),
    }),
  /** The rights of an admin role. Excludes the sections' own ids. */
  getAllActionIds: (parentActions: PermissionAction[]): string[] =>
    parentActions.flatMap(({ actions }) => (actions ?? []).map(({ id }) => id)),
};

/** Returns the full result, so callers can distinguish a refusal from an unknown outcome. */
export function createRole({ name, isAdmin }: NewRole) {
  const texts = loggedWith('Rol oluşturuldu', 'Rol oluşturulamadı', { name }, { expects: Boolean });
  return call<string | null>('post', 'permissions/roles', { name, isAdmin }, texts);
}

async function loadPermissionPage(): Promise<PermissionPageData> {
  const [roles, actions] = await Promise.all([getAllRoles(), getAllActions()]);
  const grants = await readGrants();
  // Saving roles whose grants could not be read would withdraw all their rights.
  if (!grants) return { roles: [], ...actions };
  const actionIdsOf = (id: string) =>
    grants.filter(({ roleId }) => roleId === id).map(({ menuActionId }) => menuActionId);
  return { roles: roles.map((role) => ({ ...role, actionIds: actionIdsOf(role.id) })), ...actions };
}

async function getAllRoles(): Promise<Role[]> {
  const options = { ...QUIET, expects: findList, failureText: 'Rol listesi alınamadı' };
  const { data } = await call('get', 'permissions/roles', undefined, options);
  const roles = findList<Role>(data);
  if (!roles) return [];
  const message = Array.isArray(data) ? 'Tüm roller getirildi (fallback)' : 'Tüm roller getirildi';
  log('Permission', 'info', message, { count: roles.length });
  // An admin role is saved with every right, and the cloud can send the text "False".
  return roles.map((role) => ({ ...role, isAdmin: role.isAdmin === true }));
}

async function getAllActions(): Promise<PermissionActions> {
  const texts = logged('Tüm aksiyonlar getirildi', 'Aksiyon listesi alınamadı', {
    expects: (data) => toList(data).length,
    successData: (data) => ({ count: toList(data).length, parentCount: toSections(toList(data)).length }),
  });
  const allActions = toList<PermissionAction>(
    (await call('get', 'permissions/actions', undefined, texts)).data,
  );
  return { allActions, parentActions: toSections(allActions) };
}

const toSections = (actions: PermissionAction[]): PermissionAction[] =>
  actions
    .filter(({ parentId }) => parentId === null)
    .map((section) => ({ ...section, actions: actions.filter(({ parentId }) => parentId === section.id) }));

/** Returns null on failure. A response without grants is not a failure. */
async function readGrants(): Promise<RoleMenuAction[] | null> {
  const texts = logged('Rol-aksiyon eşleşmeleri getirildi', 'Rol-aksiyon eşleşmeleri alınamadı', {
    successData: withCount(),
  });
  const result = await call('get', 'permissions/role-actions', undefined, texts);
  return result.success ? toList(result.data) : null;
}

/** Replaces all grants: a pair that is missing from the list is withdrawn. */
function updateRoleActions({ roleMenuActions }: { roleMenuActions: RoleMenuAction[] }): Promise<boolean> {
  const texts = loggedWith('Rol aksiyonları güncellendi', 'Rol aksiyonları güncellenemedi', {
    count: roleMenuActions.length,
  });
  return done('post', 'permissions/role-actions', { roleMenuActions }, texts);
}
