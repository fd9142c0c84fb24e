import { isOutcomeUnknown } from '@/core/http/isOutcomeUnknown';
import { tagService } from '@/data/tags/tagService';
import { type TicketTagGroup, TicketTagGroupType } from '@/data/tags/tagTypes';
import type { SavedTicket, Ticket, TicketTagEntry } from '@/data/tickets/ticketTypes';
import { changeOnce, type WriteOutcome } from '@/data/tickets/writes/changeOnce';
import { IF_OPEN, stopIfChanged } from '../sending/sameBill';
import { findTag } from './tagRules';

const NOTHING_TO_DO: WriteOutcome = { success: true, status: 200 };

/**
 * Replaces or removes a saved ticket's value of a tag group.
 * After "refused" nothing has changed; after "failed" the ticket must be reloaded. Returns "outdated" after a warning
 * that another till has changed the ticket.
 */
export async function changeTagOnCloud(
  ticket: SavedTicket,
  { id: groupId, name: groupName, ticketTagGroupType }: TicketTagGroup,
  wanted?: TicketTagEntry,
): Promise<'done' | 'refused' | 'failed' | 'outdated'> {
  const { id: ticketId } = ticket;
  let isRefused = false;
  const send = async (current: Ticket): Promise<WriteOutcome> => {
    // The server replaces a courier by itself.
    const isKept = wanted && ticketTagGroupType === TicketTagGroupType.Courier;
    const held = isKept ? undefined : findTag(current.tags, groupName);
    const removal =
      held && (await tagService.cancelTicketTag(ticketId, groupId, groupName, null, held.tagName ?? ''));
    const { ticketTagId = null, tagName = '' } = wanted ?? {};
    const freeTag = ticketTagId ? null : tagName;
    const change = wanted
      ? await tagService.saveTicketTag(ticketId, groupId, groupName, ticketTagId, tagName, freeTag)
      : removal;
    isRefused = [removal, change].every((step) => !step || !(step.success || isOutcomeUnknown(step)));
    return change ?? NOTHING_TO_DO;
  };
  const isApplied = ({ tags }: Ticket) => findTag(tags, groupName)?.tagName === wanted?.tagName;
  const isOutdated = (copy: Ticket) => stopIfChanged(ticket, copy, IF_OPEN);
  const { status } = await changeOnce(ticketId, { send, isApplied, isOutdated, settles: ticketId });
  if (status === 'sent' || status === 'found') return 'done';
  if (status === 'outdated') return 'outdated';
  return isRefused ? 'refused' : 'failed';
}
