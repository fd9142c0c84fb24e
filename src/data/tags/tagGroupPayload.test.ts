/*
 * Checks which members of a tag group reach the request body, with blank, "None", zero and null
 * input.
 */
import { sanitizeTicketTagGroupPayload } from './tagGroupPayload';

/**
 * The round trip through JSON drops undefined members, so the expectations list just what is sent.
 */
const written = (group: object) => JSON.parse(JSON.stringify(sanitizeTicketTagGroupPayload(group)));

test.each([
  [{ id: '', branchId: 'b1', action: 'None', numeratorType: 'None' }, {}],
  [{ ticketTagGroupActionType: 'CloseTicket' }, { action: 'CloseTicket' }],
  [{ action: '', ticketTagGroupActionType: 'CloseTicket' }, {}],
  [
    { ticketTagGroupType: 'None', serviceFreeType: '', serviceAmount: 0 },
    { ticketTagGroupType: 'None', serviceAmount: 0 },
  ],
])('converts the group %j to %j', (group, members) => {
  // An empty `action` still takes precedence over `ticketTagGroupActionType`, so the third case
  // sends neither.
  expect(written(group)).toEqual({ name: '', ticketTags: [], ...members });
});

test('sends every tag and omits blank notes', () => {
  const ticketTags = [null, { name: 'VIP', note: '  ', serviceFreeType: '' }, { id: 't1', note: ' 10 ' }];
  expect(written({ name: 'Kişi', ticketTags })).toEqual({
    name: 'Kişi',
    ticketTags: [{ name: '' }, { name: 'VIP', serviceFreeType: '' }, { id: 't1', name: '', note: ' 10 ' }],
  });
});
