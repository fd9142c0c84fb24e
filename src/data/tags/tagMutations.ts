/*
 * Provides the hooks that create, update and delete a ticket tag group, all of which refresh the
 * same queries. Creating and updating send the sanitized group to one path and differ in the HTTP
 * method, while deleting names the group in the path and sends no body.
 */
import { createMutation } from '../createMutation';
import { queryKeys } from '../queryKeys';
import { forGivenBranch, logged, restCalls, uri } from '../restCalls';
import { sanitizeTicketTagGroupPayload } from './tagGroupPayload';
import type { TicketTagGroupDraft } from './tagTypes';

const { call } = restCalls('backoffice', 'TicketTag');

/** Includes the departments' groups, so the next sale sees the change. Couriers are the tags of a group. */
const refreshes = [['allTicketTagGroups'], ['ticketTagGroups'], queryKeys.branchCouriers()];

export const useCreateTicketTagGroupMutation = createMutation({
  // A `branchId` inside the draft is not part of the sanitized body, so the branch has to come as
  // the second argument.
  write: (group: TicketTagGroupDraft, branchId?: string) =>
    call(
      'post',
      'tags/ticket-tags',
      sanitizeTicketTagGroupPayload(group),
      logged('Etiket grubu olusturuldu', 'Etiket grubu olusturma basarisiz', forGivenBranch(branchId)),
    ),
  refreshes,
  failureText: 'Etiket grubu olusturulamadi',
});

export const useUpdateTicketTagGroupMutation = createMutation({
  // The path names no group, so the draft must carry its `id`; an empty one is left out of the
  // body.
  write: (group: TicketTagGroupDraft, branchId?: string) =>
    call(
      'put',
      'tags/ticket-tags',
      sanitizeTicketTagGroupPayload(group),
      logged('Etiket grubu guncellendi', 'Etiket grubu guncelleme basarisiz', forGivenBranch(branchId)),
    ),
  refreshes,
  failureText: 'Etiket grubu guncellenemedi',
});

export const useDeleteTicketTagGroupMutation = createMutation({
  write: (groupId: string, branchId?: string) =>
    call(
      'delete',
      uri`tags/ticket-tags/${groupId}`,
      undefined,
      logged('Etiket grubu silindi', 'Etiket grubu silme basarisiz', forGivenBranch(branchId)),
    ),
  refreshes,
  failureText: 'Etiket grubu silinemedi',
});
