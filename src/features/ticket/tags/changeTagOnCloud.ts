import { isOutcomeUnknown } from '@/core/http/isOutcomeUnknown';
import { tagService } from '@/data/tags/tagService';
import type { TicketTagGroup } from '@/data/tags/tagTypes';
import type { Ticket, TicketTagEntry } from '@/data/tickets/ticketTypes';
import { changeOnce } from '@/data/tickets/writes/changeOnce';
import { findTag } from './tagRules';

/**
 * Replaces or removes a saved ticket's value of a tag group.
 * After "refused" nothing has changed; after "failed" the ticket must be reloaded.
 */
export async function changeTagOnCloud(
  ticketId: string,
  { id: groupId, name: groupName }: TicketTagGroup,
  before: TicketTagEntry | undefined,
  wanted?: TicketTagEntry,
): Promise<'done' | 'refused' | 'failed'> {
  let isRefused = false;
  const send = async (current: Ticket | null): Promise<boolean> => {
    const held = current ? findTag(current.tags, groupName) : before;
    const removal =
      held && (await tagService.cancelTicketTag(ticketId, groupId, groupName, null, held.tagName ?? ''));
    const { ticketTagId = null, tagName = '' } = wanted ?? {};
    const freeTag = ticketTagId ? null : tagName;
    const change = wanted
      ? await tagService.saveTicketTag(ticketId, groupId, groupName, ticketTagId, tagName, freeTag)
      : removal;
    isRefused = [removal, change].every((step) => !step || !(step.success || isOutcomeUnknown(step)));
    return !change || change.success;
  };
  const isApplied = ({ tags }: Ticket) => findTag(tags, groupName)?.tagName === wanted?.tagName;
  const { status } = await changeOnce(ticketId, { send, isApplied });
  if (status !== 'failed') return 'done';
  return isRefused ? 'refused' : 'failed';
}
