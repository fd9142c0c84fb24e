import { ONE_HOUR } from '@/core/query/queryClient';
import { createQuery } from '../createQuery';
import { departmentService } from '../departments/departmentService';
import { queryKeys } from '../queryKeys';
import { forBranch, restCalls, uri } from '../restCalls';
import { readTicketTagGroups } from './tagService';
import type { TicketTagGroup } from './tagTypes';

const { call } = restCalls('backoffice', 'TicketTag');

/** The groups that a department's tickets can be tagged with. */
export const useTicketTagGroupsQuery = createQuery({
  key: queryKeys.ticketTagGroups,
  read: (departmentId = '') => readTicketTagGroups(departmentId),
  when: Boolean,
  staleTime: ONE_HOUR,
  // Kept for when they cannot be read again.
  gcTime: Number.POSITIVE_INFINITY,
  // A counter stays on its sale screen for days, and would not ask for a mandatory fee.
  refetchInterval: ({ state }) =>
    state.status === 'error' && Math.min(state.errorUpdateCount * 10_000, 60_000),
  failureText: 'Etiket grupları yüklenemedi',
});

export const useAllTicketTagGroupsQuery = createQuery({
  key: queryKeys.allTicketTagGroups,
  ofBranch: true,
  read: departmentService.getAllTicketTagGroups,
  staleTime: ONE_HOUR,
  failureText: 'Etiket gruplari yuklenemedi',
});

export const useTicketTagGroupQuery = createQuery({
  key: queryKeys.ticketTagGroup,
  read: (groupId = '', branchId?: string) =>
    call<TicketTagGroup | null>('get', uri`tags/ticket-tags/${groupId}`, undefined, forBranch(branchId)),
  when: (groupId, branchId) => Boolean(groupId && branchId),
  // The editor would show a copy that is older than the list's.
  gcTime: 0,
  failureText: 'Etiket grubu yuklenemedi',
});
