import { requestAction } from '@/core/http/requestAction';
import { toList } from '@/core/http/toList';
import { createZopStore, type StoreSet } from '@/core/store/createZopStore';
import { fieldSetters } from '@/core/store/fieldSetters';
import { registerCriticalStore } from '@/core/store/hydration';
import { useAuthCoreStore } from '../auth/authCoreStore';
import { useBTMStore } from '../btmStore';
import { allFlags, type RoleFlags, roleActionNameMap } from './permissions';
import {
  isMasterBranchLike,
  type RoleAction,
  type RoleUser,
  readRoleUser,
  roleAccessService,
} from './roleAccessService';

interface RoleFields {
  /** The user's role in the current branch; null where the main role applies. */
  roleUser: RoleUser | null;
  rolePermissions: unknown[];
  roleUserRole: RoleFlags;
  /** The id of the user these flags belong to. */
  roleOwnerId: string | null;
  roleActions: RoleAction[];
  roleLoading: boolean;
  roleError: string | null;
  roleBackofficeAuthenticated: boolean;
}

const NO_ROLE: Omit<RoleFields, 'roleLoading'> = {
  roleUser: null,
  rolePermissions: [],
  roleUserRole: allFlags(false),
  roleOwnerId: null,
  roleActions: [],
  roleError: null,
  roleBackofficeAuthenticated: false,
};
const REQUEST = { loading: 'roleLoading', error: 'roleError' } as const;

export const createRoleSlice = (set: StoreSet<RoleFields>, get: () => RoleFields) => {
  // Responses to requests sent before a change of user or branch are ignored.
  let clearings = 0;
  // A late response to an older request would clear the permissions that a newer one has loaded.
  let newestRoleUserRequest = 0;
  const clearRole = () => {
    clearings += 1;
    set(NO_ROLE, false, 'role/clearRole');
    roleAccessService.clearMasterBranchCache();
  };

  const fetchRoleUser = ({ branchId, userId }: { branchId: string; userId: string }) => {
    const askedAfter = clearings;
    newestRoleUserRequest += 1;
    const request = newestRoleUserRequest;
    const isCompanyAdmin = useAuthCoreStore.getState().authUser?.role === 'admin';
    return requestAction(set, {
      ...REQUEST,
      label: 'role/fetchRoleUser',
      send: () => roleAccessService.getRoleUser(branchId, userId),
      refused: 'Rol bilgisi alınamadı',
      read: (body) => {
        const { roleUser, isAdmin } = readRoleUser(body);
        return { roleUser, isAdmin: isAdmin || isCompanyAdmin };
      },
      store: ({ roleUser, isAdmin }, role) => {
        if (clearings !== askedAfter || request !== newestRoleUserRequest) return {};
        // Flags of another role must not stay: the request for those of the new one may fail.
        const isSameRole =
          roleUser && roleUser.roleId === role.roleUser?.roleId && !role.roleUserRole.isAdmin;
        return {
          roleUser,
          rolePermissions: roleUser?.permissions ?? [],
          roleUserRole: isSameRole && !isAdmin ? changed(role.roleUserRole, {}) : allFlags(isAdmin),
        };
      },
    });
  };

  const fetchRoleActions = (roleId: string) => {
    const askedAfter = clearings;
    return requestAction(set, {
      ...REQUEST,
      label: 'role/fetchRoleActions',
      keepsError: true,
      send: async () => roleAccessService.getRoleActions(roleId, await findMasterBranchId()),
      refused: 'Rol aksiyonları alınamadı',
      read: (body) => toList<RoleAction>(body),
      store: (roleActions, role) => {
        if (clearings !== askedAfter) return {};
        return {
          roleActions,
          ...(role.roleUserRole.isAdmin ? {} : { roleUserRole: grantedBy(roleActions) }),
        };
      },
    });
  };

  return {
    ...NO_ROLE,
    roleLoading: false,
    ...fieldSetters(set, 'role', {
      setRolePermissions: 'rolePermissions',
      setRoleBackofficeAuthenticated: 'roleBackofficeAuthenticated',
    }),
    setRoleUser: (roleUser: RoleUser | null) =>
      set({ roleUser, rolePermissions: roleUser?.permissions ?? [] }, false, 'role/setRoleUser'),
    setRoleUserRole: (flags: Partial<RoleFlags>) =>
      set({ roleUserRole: changed(get().roleUserRole, flags) }, false, 'role/setUserRole'),
    setRoleIsAdmin: (isAdmin: boolean) => {
      const roleUserRole = isAdmin ? allFlags(true) : changed(get().roleUserRole, { isAdmin });
      set({ roleUserRole }, false, 'role/setIsAdmin');
    },
    clearRole,
    clearRoleError: () => set({ roleError: null }, false, 'role/clearRoleError'),
    /** Clears the flags unless they are known to belong to this user. */
    claimRole: (userId: string) => {
      if (get().roleOwnerId === userId) return;
      clearRole();
      set({ roleOwnerId: userId }, false, 'role/claim');
    },
    fetchRoleUser,
    fetchRoleActions,
    fetchZustandRoleUser: fetchRoleUser,
    fetchZustandRoleActions: fetchRoleActions,
  };
};

/** Stored flags may be missing or lack those added in a later version. */
function changed(flags: Partial<RoleFlags> | null, change: Partial<RoleFlags>): RoleFlags {
  const given = Object.entries(change).filter(([, value]) => value !== undefined);
  return { ...allFlags(false), ...flags, ...Object.fromEntries(given) };
}

async function findMasterBranchId(): Promise<string | null> {
  const { branches, selectedBranch } = useBTMStore.getState();
  const known = [...branches, selectedBranch].find(isMasterBranchLike);
  return known ? known.id : roleAccessService.resolveMasterBranchId();
}

/** A later entry for the same action wins; unknown names are ignored. */
function grantedBy(actions: RoleAction[]): RoleFlags {
  const flags = allFlags(false);
  for (const { actionName, status } of actions) {
    const flag = roleActionNameMap[actionName as keyof typeof roleActionNameMap];
    // The cloud can send the text "False".
    if (flag in flags) flags[flag] = status === true;
  }
  return flags;
}

/** The signed-in user's permissions in the current branch. Persisted across restarts. */
export const useRoleStore = createZopStore('Role', createRoleSlice, {
  persistKey: 'zuvori-role',
  excludedFields: ['roleLoading', 'roleError'],
  storedShapes: { roleUser: {}, roleOwnerId: '', roleActions: [{}] },
});
registerCriticalStore(useRoleStore.persist, 'Role');
