/*
 * Reads the users and roles of the credentials API into the query cache, unwrapping each response
 * with `toList`.
 */
import { toList } from '@/core/http/toList';
import type { Role } from '@/core/session/rights/roleAccessService';
import { createQuery } from '../createQuery';
import { queryKeys } from '../queryKeys';
import { restCalls } from '../restCalls';
import { type UserResponse, withBranchIds } from './companyUser';

const { call } = restCalls('credentials', 'User');

export const useUsersQuery = createQuery({
  key: queryKeys.users,
  read: () => call('get', 'users?PageNumber=0&PageSize=25', undefined, { readsAll: true }),
  // The server may send branches in several shapes; after this step `branches` is an array of ids
  // for each user.
  pick: (response) => toList<UserResponse>(response).map(withBranchIds),
  failureText: 'Kullanicilar yuklenemedi',
});

export const useRolesQuery = createQuery({
  key: queryKeys.roles,
  read: () => call('get', 'permissions/roles'),
  pick: (response) => toList<Role>(response),
  failureText: 'Roller yuklenemedi',
});
