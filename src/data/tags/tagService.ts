/*
 * Reads the tag groups of a department and sets or removes a ticket's value for a group. The
 * setters made by `tagSetter` end in `updateTicketTag`, which posts the value together with its
 * status, while `addTicketTag` and `removeTicketTag` address the ticket's own tags path.
 */
import type { HttpResult } from '@/core/http/httpTypes';
import { findList } from '@/core/http/toList';
import { withList } from '../lists';
import { logged, QUIET, restCalls, uri, withCount } from '../restCalls';
import type { TicketTagGroup } from './tagTypes';

const { call, done } = restCalls('transactions', 'TicketTag');

/** Sets or removes a ticket's value for one tag group. */
export interface TicketTagUpdateRequest {
  ticketId: string;
  ticketTagGroupId: string;
  /** Null for a free-text value. */
  ticketTagId: string | null;
  ticketTagName: string;
  freeTag: string | null;
  /** False removes the value. */
  status: boolean;
  ticketTagGroupName: string;
}

/**
 * `tagSetter` runs while this object is built, which works only because function declarations are
 * hoisted; as a `const` below, it would throw on load.
 */
export const tagService = {
  // A result without data becomes an empty list, so the caller cannot see a failure here.
  getTicketTagGroups: async (departmentId: string): Promise<TicketTagGroup[]> =>
    (await readTicketTagGroups(departmentId)).data ?? [],
  addTicketTag: (ticketId: string, tagGroupId: string, tagId: string) =>
    done(
      'post',
      uri`tickets/${ticketId}/tags`,
      { tagGroupId, tagId },
      logged('Tag eklendi', 'Tag ekleme başarısız', { logData: { ticketId, tagGroupId, tagId } }),
    ),
  removeTicketTag: (ticketId: string, tagGroupId: string) =>
    done(
      'delete',
      uri`tickets/${ticketId}/tags/${tagGroupId}`,
      undefined,
      logged('Tag kaldırıldı', 'Tag kaldırma başarısız', { logData: { ticketId, tagGroupId } }),
    ),
  updateTicketTag,
  saveTicketTag: tagSetter(true),
  cancelTicketTag: tagSetter(false),
};

/** Returns the full result, so callers can distinguish a failure from an empty list. */
export async function readTicketTagGroups(departmentId: string): Promise<HttpResult<TicketTagGroup[]>> {
  const texts = logged('Tag grupları alındı', 'Tag grupları alınamadı', {
    logData: { departmentId },
    successData: withCount({ departmentId }),
    ...QUIET,
    expects: findList,
  });
  const path = uri`departments/${departmentId}/ticket-tag-groups`;
  return withList(await call('get', path, undefined, texts));
}

/**
 * Fixes the status and leaves the rest to the caller. A removal discards a given `freeTag` but
 * still sends the tag's id and name.
 */
function tagSetter(status: boolean) {
  return (
    ticketId: string,
    ticketTagGroupId: string,
    ticketTagGroupName: string,
    ticketTagId: string | null,
    ticketTagName: string,
    freeTag: string | null = null,
  ) =>
    updateTicketTag({
      ticketId,
      ticketTagGroupId,
      ticketTagId,
      ticketTagName,
      freeTag: status ? freeTag : null,
      status,
      ticketTagGroupName,
    });
}

/**
 * Empty strings are sent as null: a `ticketTagId` of "" with the `freeTag` "10" goes out as null
 * and "10".
 */
async function updateTicketTag(
  request: TicketTagUpdateRequest,
): Promise<{ success: boolean; status: number; data?: unknown }> {
  const logData = { ticketId: request.ticketId, tagGroupId: request.ticketTagGroupId };
  const result = await call<{ data?: unknown } | null>(
    'post',
    'tickets/ticket-tag',
    { ...request, ticketTagId: request.ticketTagId || null, freeTag: request.freeTag || null },
    logged('Tag güncellendi', 'Tag güncelleme başarısız', {
      logData,
      // The log gets the tag's name and status from the request, not from the response.
      successData: () => ({ ...logData, tagName: request.ticketTagName, status: request.status }),
    }),
  );
  // The response body has a `data` member of its own, which is unwrapped here; a null body gives
  // undefined.
  return { success: result.success, status: result.status, data: result.data?.data };
}
