/*
 * Creates, updates and deletes user accounts through the credentials API, and refreshes the user
 * list after each.
 */
import { createMutation } from '../createMutation';
import { queryKeys } from '../queryKeys';
import { logged, restCalls, uri } from '../restCalls';
import type { NewUserAccount, UserAccount } from './userTypes';

const { call } = restCalls('credentials', 'User');

const refreshes = [queryKeys.users()];

export const useCreateUserMutation = createMutation({
  // The body holds the password and the PIN code, hence `hasSecrets` below.
  write: (user: NewUserAccount) => call('post', 'users', user, logged('User created', 'User create failed')),
  refreshes,
  hasSecrets: true,
  failureText: 'Kullanici olusturulamadi',
});

export const useUpdateUserMutation = createMutation({
  // An update sends the whole account, with the PIN code but no password.
  write: (user: UserAccount) => call('put', 'users', user, logged('User updated', 'User update failed')),
  refreshes,
  hasSecrets: true,
  failureText: 'Kullanici guncellenemedi',
});

export const useDeleteUserMutation = createMutation({
  // Only an id is sent, so this mutation is not marked as having secrets.
  write: (id: string) =>
    call('delete', uri`users/${id}`, undefined, logged('User deleted', 'User delete failed')),
  refreshes,
  failureText: 'Kullanici silinemedi',
});
