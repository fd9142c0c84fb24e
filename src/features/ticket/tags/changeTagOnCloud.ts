import { isOutcomeUnknown } from '@/core/http/isOutcomeUnknown';
import { isReceiptDue } from '@/data/payments/ownPayments';
import { tagService } from '@/data/tags/tagService';
import { type TicketTagGroup, TicketTagGroupType } from '@/data/tags/tagTypes';
import type { SavedTicket, TicketTagEntry } from '@/data/tickets/ticketTypes';
import { type ChangeResult, changeOnce } from '@/data/tickets/writes/changeOnce';
import { IF_OPEN, stopIfChanged } from '../sending/sameBill';
import { findTag } from './tagRules';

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
  // Each request checks the ticket, because another till may close it while the first one is slow.
  const change = ({ tagName = '', ticketTagId }: TicketTagEntry, isAdded: boolean) => {
    const request = isAdded ? tagService.saveTicketTag : tagService.cancelTicketTag;
    const tagId = (isAdded && ticketTagId) || null;
    return changeOnce(ticketId, {
      send: () => request(ticketId, groupId, groupName, tagId, tagName, tagId ? null : tagName),
      isApplied: ({ tags }) => findTag(tags, groupName)?.tagName === (isAdded ? tagName : undefined),
      // The removal may have left nothing to pay, and the server then closes the ticket.
      isOutdated: (copy) => !isReceiptDue(copy) && stopIfChanged(ticket, copy, IF_OPEN),
      settles: ticketId,
    });
  };
  // The server replaces a courier by itself.
  const isKept = wanted && ticketTagGroupType === TicketTagGroupType.Courier;
  const held = isKept ? undefined : findTag(ticket.tags, groupName);
  const removal = held && (await change(held, false));
  const result = wanted && removal?.status !== 'outdated' ? await change(wanted, true) : removal;
  if (result?.status === 'outdated') return 'outdated';
  if (result?.status !== 'failed') return 'done';
  return [removal, result].every((step) => !step || isRefused(step)) ? 'refused' : 'failed';
}

const isRefused = ({ response }: ChangeResult): boolean =>
  response !== undefined && !response.success && !isOutcomeUnknown(response);
