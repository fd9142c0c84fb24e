import type { TicketTagGroup } from '@/data/tags/tagTypes';

/** The groups that a ticket can be tagged with on this terminal. */
export const toUsableTagGroups = (groups: TicketTagGroup[]): TicketTagGroup[] =>
  groups.filter(({ posActive, ticketTags }) => posActive !== false && ticketTags?.length);
