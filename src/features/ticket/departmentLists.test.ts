/*
 * Checks that a fee tag on a ticket becomes a group of its own, listed after the terminal's
 * groups, when none of those has its name, while a courier tag adds nothing.
 */
import { type TicketTagGroup, TicketTagGroupType } from '@/data/tags/tagTypes';
import { toUsableTagGroups } from './departmentLists';

test('a fee of another department can be taken off a ticket', () => {
  const own = { name: 'Kampanya', ticketTags: [{ id: '5', name: '5' }] } as TicketTagGroup;
  const tags = [
    { tagGroupName: 'Servis', tagName: '10', ticketTagGroupType: TicketTagGroupType.ServiceFree },
    { tagGroupName: 'Kurye', tagName: 'Ali', ticketTagGroupType: TicketTagGroupType.Courier },
  ];
  expect(toUsableTagGroups([own], tags).map(({ name }) => name)).toEqual(['Kampanya', 'Servis']);
});
