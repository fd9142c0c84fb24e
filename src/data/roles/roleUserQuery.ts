import { ONE_HOUR } from '@/core/query/queryClient';
import { readRoleUser, roleAccessService } from '@/core/session/rights/roleAccessService';
import { createQuery } from '../createQuery';
import { queryKeys } from '../queryKeys';

/** The user's role in the branch. A user without one is not an administrator. */
export const useRoleUserQuery = createQuery({
  key: queryKeys.roleUser,
  read: (branchId = '', userId = '') => roleAccessService.getRoleUser(branchId, userId),
  pick: readRoleUser,
  when: (branchId, userId) => Boolean(branchId && userId),
  staleTime: ONE_HOUR,
  failureText: 'Rol bilgisi yüklenemedi',
});
