import { type TicketTagGroup, TicketTagGroupType } from '@/data/tags/tagTypes';
import type { Ticket } from '@/data/tickets/ticketTypes';

/** The groups that a ticket can be tagged with on this terminal, and those of fees that it has from another department. */
export const toUsableTagGroups = (groups: TicketTagGroup[], tags?: Ticket['tags']): TicketTagGroup[] => [
  ...groups.filter(({ posActive, ticketTags }) => posActive !== false && ticketTags?.length),
  ...(tags ?? []).flatMap(({ ticketTagGroupId: id = '', tagGroupName: name = '', tagName = '', ...tag }) =>
    tag.ticketTagGroupType === TicketTagGroupType.ServiceFree && !groups.some((own) => own.name === name)
      ? { id, name, ticketTagGroupType: tag.ticketTagGroupType, ticketTags: [{ id, name: tagName }] }
      : [],
  ),
];
