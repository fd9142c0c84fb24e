/*
 * Manages users through the credentials API: their beta flag, branch assignments, creation and
 * verification mail, plus the roles a branch offers. The writes share one caller, which receives
 * the outcome texts with each request. The role read calls the HTTP service directly and passes
 * the reply through a list reader. Creating a user and reading roles are tied to a given branch by
 * the options from `inBranch`.
 */
import { apiConfigService } from '@/core/config/apiConfigService';
import { httpService } from '@/core/http/httpService';
import type { Role } from '@/core/session/rights/roleAccessService';
import { pagedList } from '@/data/lists';
import { uri } from '@/data/restCalls';
import { adminCalls, inBranch } from './adminCalls';
import type { AdminRequest } from './adminTypes';

const credentials = adminCalls('credentials');

export const userCalls = {
  // The type adds `isBeta` as a required flag, because it is also reported under `details`.
  setBetaStatus: (change: AdminRequest & { isBeta: boolean }) =>
    credentials.done('post', 'users/set-beta-status', change, {
      success: 'Beta durumu güncellendi',
      failure: 'Beta durumu güncellenemedi',
      details: { isBeta: change.isBeta },
    }),
  // Assigning and unassigning send the same kind of body with PATCH; only the last part of the
  // path tells them apart.
  assignUserBranches: (assignment: AdminRequest<'userId'>) =>
    credentials.done('patch', 'users/assign-branches', assignment, {
      success: 'Kullanıcı şube eşleştirmesi yapıldı',
      failure: 'Kullanıcı şube eşleştirmesi başarısız',
      ids: { userId: assignment.userId },
    }),
  unassignUserBranches: (assignment: AdminRequest<'userId'>) =>
    credentials.done('patch', 'users/unassign-branches', assignment, {
      success: 'Kullanıcı şube eşleştirmesi kaldırıldı',
      failure: 'Kullanıcı şube eşleştirmesi kaldırılamadı',
      ids: { userId: assignment.userId },
    }),
  // The branch is taken from the new user's own data, so the request options and the body name the
  // same one. The spread comes first, so the texts and ids written after it win over equal names.
  createUserForBranch: (user: AdminRequest<'branchId'>) =>
    credentials.done('post', 'users', user, {
      ...inBranch(user.branchId),
      success: 'Kullanıcı oluşturuldu',
      failure: 'Kullanıcı oluşturulamadı',
      ids: { branchId: user.branchId },
    }),
  // The user id is in the path, so the body is an empty object.
  resendVerificationMail: (userId: string) =>
    credentials.done(
      'post',
      uri`users/${userId}/resend-verification`,
      {},
      { success: 'Onay maili gönderildi', failure: 'Onay maili gönderilemedi', ids: { userId } },
    ),
  /** Returns an empty list on failure. */
  getBranchRoles: async (branchId: string): Promise<Role[]> => {
    // The branch goes into the request options, not into the address. As above, the base address
    // must bring its own trailing slash.
    const { data } = await httpService.get(
      `${apiConfigService.credentials}permissions/roles`,
      inBranch(branchId),
    );
    return pagedList(data);
  },
};
