/*
 * Builds two read hooks over the same service call: one keeps only active groups, the other lets
 * the caller choose a status.
 */
import { FIVE_MINUTES } from '@/core/query/queryClient';
import { createQuery } from '../createQuery';
import { queryKeys } from '../queryKeys';
import { propertyGroupService } from './propertyGroupService';

/** The active groups, which the product dialogs offer. */
export const usePropertyGroupsQuery = createQuery({
  key: queryKeys.propertyGroups,
  ofBranch: true,
  read: () => propertyGroupService.getAllPropertyGroups(),
  pick: (groups) => groups.filter(({ isActive }) => isActive),
  staleTime: 10 * 60_000,
  fallback: [],
});

export const useAllPropertyGroupsQuery = createQuery({
  // A missing status shares the 'All' entry, which matches the default of getAllPropertyGroups.
  key: (status?: string) => queryKeys.allPropertyGroups(status ?? 'All'),
  ofBranch: true,
  read: propertyGroupService.getAllPropertyGroups,
  staleTime: FIVE_MINUTES,
  fallback: [],
});
