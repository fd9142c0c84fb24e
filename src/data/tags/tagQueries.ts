import { toList } from '../../core/http/toList';
import { ONE_HOUR } from '../../core/query/queryClient';
import { createQuery } from '../createQuery';
import { queryKeys } from '../queryKeys';
import { forBranch, QUIET, restCalls, uri } from '../restCalls';
import type { TicketTagGroup } from './tagTypes';

const backoffice = restCalls('backoffice', 'TicketTag');
const transactions = restCalls('transactions', 'TicketTag', QUIET);

/** The groups that a department's tickets can be tagged with. */
export const useTicketTagGroupsQuery = createQuery({
  key: (departmentId?: string) => queryKeys.ticketTagGroups(departmentId),
  read: (departmentId = '') => transactions.call('get', uri`departments/${departmentId}/ticket-tag-groups`),
  pick: (answer) => toList<TicketTagGroup>(answer),
  when: Boolean,
  staleTime: ONE_HOUR,
  failureText: 'Etiket grupları yüklenemedi',
});

export const useAllTicketTagGroupsQuery = createQuery({
  key: queryKeys.allTicketTagGroups,
  ofBranch: true,
  read: () => backoffice.call('get', 'tags/ticket-tags'),
  pick: (answer) => toList<TicketTagGroup>(answer),
  staleTime: ONE_HOUR,
  failureText: 'Etiket gruplari yuklenemedi',
});

export const useTicketTagGroupQuery = createQuery({
  key: (groupId?: string, branchId?: string) => queryKeys.ticketTagGroup(groupId, branchId),
  read: (groupId = '', branchId?: string) =>
    backoffice.call<TicketTagGroup | null>(
      'get',
      uri`tags/ticket-tags/${groupId}`,
      undefined,
      forBranch(branchId),
    ),
  when: (groupId, branchId) => Boolean(groupId && branchId),
  failureText: 'Etiket grubu yuklenemedi',
});
