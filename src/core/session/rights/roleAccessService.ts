import { apiConfigService } from '@/core/config/apiConfigService';
import { httpService } from '@/core/http/httpService';
import { toList } from '@/core/http/toList';

export interface Role {
  id: string;
  name: string;
  isAdmin: boolean;
  description: string;
}

/** The role that a user has in one branch. */
export interface RoleUser {
  id: string;
  userId: string;
  roleId: string;
  branchId: string;
  roleName: string;
  permissions: unknown[];
  role?: Role;
  isAdmin?: boolean;
}

export interface RoleAction {
  actionName: string;
  status: boolean;
}

interface MasterBranchMarks {
  id: string;
  isMasterBranch?: boolean;
  masterBranch?: boolean;
  isMainBranch?: boolean;
}

const QUIET = { showLoading: false };

let masterBranch: Promise<string | null> | null = null;

export const isMasterBranchLike = (branch: unknown): branch is MasterBranchMarks => {
  const marks = branch as MasterBranchMarks | null | undefined;
  return marks?.isMasterBranch === true || marks?.masterBranch === true || marks?.isMainBranch === true;
};

/** The cloud sends a list, empty when the user has no role in the branch, or a single record. */
export function readRoleUser(body: RoleUser | RoleUser[] | null): {
  roleUser: RoleUser | null;
  isAdmin: boolean;
} {
  const roleUser = (Array.isArray(body) ? body[0] : body) || null;
  // The cloud can send the text "False".
  return { roleUser, isAdmin: (roleUser?.role?.isAdmin ?? roleUser?.isAdmin) === true };
}

export const roleAccessService = {
  getRoleUser: (branchId: string, userId: string) =>
    httpService.get<RoleUser | RoleUser[] | null>(
      `${apiConfigService.credentials}permissions/role-users?BranchId=${branchId}&UserId=${userId}`,
      QUIET,
    ),

  /** The company's roles are kept under its master branch. */
  getRoleActions: (roleId: string, masterBranchId?: string | null) =>
    httpService.get<unknown>(`${apiConfigService.credentials}permissions/role-id-actions?RoleId=${roleId}`, {
      ...QUIET,
      ...(masterBranchId ? { headers: { 'x-branch-key': masterBranchId } } : {}),
    }),

  /** Concurrent callers share one request; only a successful result is cached. */
  async resolveMasterBranchId(): Promise<string | null> {
    masterBranch ??= findMasterBranchId();
    const asked = masterBranch;
    let id: string | null = null;
    try {
      id = await asked;
    } finally {
      if (!id && masterBranch === asked) masterBranch = null;
    }
    return id;
  },

  clearMasterBranchCache(): void {
    masterBranch = null;
  },
};

async function findMasterBranchId(): Promise<string | null> {
  const result = await httpService.get(`${apiConfigService.backoffice}branches`, QUIET);
  return toList(result.data).find(isMasterBranchLike)?.id ?? null;
}
