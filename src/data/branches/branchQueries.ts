/*
 * Builds the read hooks for branches, branch groups, a single group and the branch couriers. The
 * lists are turned into arrays by `toList` and count as fresh for an hour, while the single group
 * is dropped from the cache as soon as nobody uses it.
 */
import { toList } from '@/core/http/toList';
import { ONE_HOUR } from '@/core/query/queryClient';
import type { Branch } from '@/core/session/btmStore';
import { createQuery } from '../createQuery';
import { readBranchCouriers } from '../integrations/integrationService';
import { queryKeys } from '../queryKeys';
import { restCalls, uri } from '../restCalls';
import type { BranchGroup } from './branchGroupTypes';

const { call } = restCalls('backoffice', 'Branch');

export const useBranchesQuery = createQuery({
  key: queryKeys.branches,
  read: () => call('get', 'branches'),
  pick: (response) => toList<Branch>(response),
  staleTime: ONE_HOUR,
  failureText: 'Subeler yuklenemedi',
});

export const useBranchGroupsQuery = createQuery({
  key: queryKeys.branchGroups,
  read: () => call('get', 'branch-groups'),
  pick: (response) => toList<BranchGroup>(response),
  staleTime: ONE_HOUR,
  failureText: 'Sube gruplari yuklenemedi',
});

export const useBranchGroupByIdQuery = createQuery({
  key: queryKeys.branchGroup,
  // The empty default only satisfies the path; `when: Boolean` keeps the query from running
  // without an id.
  read: (groupId = '') => call<BranchGroup | null>('get', uri`branch-groups/${groupId}`),
  when: Boolean,
  // The editor fills its form from this record and would save a cached copy over later changes.
  gcTime: 0,
  failureText: 'Sube grubu yuklenemedi',
});

export const useBranchCouriersQuery = createQuery({
  // The flag is left out of the key, so enabled and disabled users share one cache entry.
  key: (_enabled?: boolean) => queryKeys.branchCouriers(),
  read: (_enabled?: boolean) => readBranchCouriers(),
  // Leaving out the flag means enabled; only an explicit `false` stops the read.
  when: (enabled = true) => enabled,
  staleTime: ONE_HOUR,
  fallback: [],
});
