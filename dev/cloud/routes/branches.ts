/*
 * Serves the branches and the groups they are arranged in. Clients send a group's members as plain
 * ids, while the world stores them as objects, so both ways of writing a group pass through
 * `toEntries`. The general routes for groups come from `collectionRoutes`.
 */
import { collectionRoutes } from '../collection';
import { recordOf } from '../restaurants';
import { get, route } from '../route';
import type { Branch, BranchGroup } from '../types';

const GROUPS = 'backoffice/v1/branch-groups';

type SentGroup = Partial<BranchGroup> & { branchIds: string[] };

export const branchRoutes = [
  get('backoffice/v1/branches', ({ world, user }) => (user.hasNoBranch ? [] : world.branches)),
  get('backoffice/v1/branches/:id', ({ world, param }) =>
    world.branches.find(({ id }) => id === param('id')),
  ),
  route<Branch>('PUT', 'backoffice/v1/branches', ({ world, body }) =>
    Object.assign(recordOf(world.branches, body.id, 'Şube'), body),
  ),
  route<SentGroup>('PUT', `${GROUPS}/:id/branches`, ({ world, param, body }) => {
    // Replaces the whole list of members and leaves the group's other values alone; an id left out
    // is removed from the group.
    recordOf(world.branchGroups, param('id'), 'Şube grubu').branches = toEntries(body.branchIds);
    return true;
  }),
  ...collectionRoutes<BranchGroup, SentGroup>({
    path: GROUPS,
    name: 'Şube grubu',
    records: ({ world }) => world.branchGroups,
    // `branchIds` is taken out so that it is not stored beside `branches`.
    toStored: ({ branchIds, ...group }) => ({ ...group, branches: toEntries(branchIds) }),
    unpaged: true,
  }),
];

/**
 * ['a', 'b'] becomes [{ branchId: 'a' }, { branchId: 'b' }].
 */
function toEntries(branchIds: string[]) {
  return branchIds.map((branchId) => ({ branchId }));
}
