import { isOutcomeUnknown } from '@/core/http/isOutcomeUnknown';
import { tagService } from '@/data/tags/tagService';
import type { TicketTagGroup } from '@/data/tags/tagTypes';
import { ticketService } from '@/data/tickets/ticketService';
import type { TicketTagEntry } from '@/data/tickets/ticketTypes';
import { findTag } from './tagRules';

/** The ticket whose tags the cloud may have changed without anybody knowing. */
let unsureTicketId: string | null = null;

/**
 * Gives a saved ticket another value of a group, or none.
 * After "refused" all is as before; after "failed" the ticket has to be read again.
 */
export async function changeTagOnCloud(
  ticketId: string,
  { id: groupId, name: groupName }: TicketTagGroup,
  before: TicketTagEntry | undefined,
  wanted?: TicketTagEntry,
): Promise<'done' | 'refused' | 'failed'> {
  let held = before;
  /** When an answer got lost, the cloud tells whether it has done what was asked. */
  const isDone = async (): Promise<boolean> => {
    const copy = await ticketService.getTicketById(ticketId);
    unsureTicketId = copy ? null : ticketId;
    if (copy) held = findTag(copy.tags, groupName);
    return copy !== null && held?.tagName === wanted?.tagName;
  };

  if (unsureTicketId === ticketId) {
    if (await isDone()) return 'done';
    if (unsureTicketId) return 'failed';
  }
  const removal =
    held && (await tagService.cancelTicketTag(ticketId, groupId, groupName, null, held.tagName ?? ''));
  const { ticketTagId = null, tagName = '' } = wanted ?? {};
  const change = wanted
    ? await tagService.saveTicketTag(
        ticketId,
        groupId,
        groupName,
        ticketTagId,
        tagName,
        ticketTagId ? null : tagName,
      )
    : removal;
  if (!change || change.success) return 'done';
  if (isOutcomeUnknown(change)) return (await isDone()) ? 'done' : 'failed';
  const isRemoved = wanted && removal && (removal.success || isOutcomeUnknown(removal));
  return isRemoved ? 'failed' : 'refused';
}
