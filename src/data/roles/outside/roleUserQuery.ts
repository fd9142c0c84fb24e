import { ONE_HOUR } from '@/core/query/queryClient';
import { readRoleUser, roleAccessService } from '@/core/session/rights/roleAccessService';
import { createQuery } from '@/data/createQuery';
import { queryKeys } from '@/data/queryKeys';

/** The user's role in the branch. A user without one is not an administrator. */
export const useRoleUserQuery = createQuery({
  key: queryKeys.roleUser,
  read: (branchId = '', userId = '') => roleAccessService.getRoleUser(branchId, userId),
  pick: readRoleUser,
  when: (branchId, userId) => Boolean(branchId && userId),
  staleTime: ONE_HOUR,
  failureText: 'Rol bilgisi yüklenemedi',
});
