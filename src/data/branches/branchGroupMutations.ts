/*
 * Builds the hooks that create, update and delete branch groups and set which branches belong to
 * them. Each one sends a single back-office request with its own log texts, and all of them
 * refresh the cached branch groups afterwards.
 */
import { createMutation } from '../createMutation';
import { queryKeys } from '../queryKeys';
import { logged, restCalls, uri } from '../restCalls';
import type { WrittenBranchGroup } from './branchGroupTypes';

const { call } = restCalls('backoffice', 'BranchGroup');

/**
 * One array serves the four hooks, so a change here affects each of them.
 */
const refreshes = [queryKeys.branchGroups()];

export const useCreateBranchGroupMutation = createMutation({
  write: (group: WrittenBranchGroup) =>
    call('post', 'branch-groups', group, logged('Sube grubu olusturuldu', 'Sube grubu olusturma basarisiz')),
  refreshes,
  failureText: 'Grup olusturulamadi',
});

export const useUpdateBranchGroupMutation = createMutation({
  // The id travels in the body, as the path names no group. The type therefore adds it to the
  // written fields, which leave it out.
  write: (group: WrittenBranchGroup & { id: string }) =>
    call('put', 'branch-groups', group, logged('Sube grubu guncellendi', 'Sube grubu guncelleme basarisiz')),
  refreshes,
  failureText: 'Grup guncellenemedi',
});

export const useDeleteBranchGroupMutation = createMutation({
  write: (id: string) =>
    call(
      'delete',
      uri`branch-groups/${id}`,
      undefined,
      logged('Sube grubu silindi', 'Sube grubu silme basarisiz'),
    ),
  refreshes,
  failureText: 'Grup silinemedi',
});

export const useUpdateBranchGroupBranchesMutation = createMutation({
  // Only the branch ids form the body; the group id goes into the path.
  write: ({ groupId, payload }: { groupId: string; payload: { branchIds: string[] } }) =>
    call(
      'put',
      uri`branch-groups/${groupId}/branches`,
      payload,
      logged('Sube grubu sube atamalari guncellendi', 'Sube grubu sube atamalari guncelleme basarisiz'),
    ),
  refreshes,
  failureText: 'Sube atamalari guncellenemedi',
});
