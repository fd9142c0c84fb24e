/*
 * Checks the conversions between a stored tag group and the form, without rendering anything. Most
 * cases go through `sent`, which builds the record and then runs the payload clean-up, so the
 * expected objects are what would leave the app. The remaining ones look at the rows that a save
 * leaves out and at a round trip from record to form and back.
 */
import { sanitizeTicketTagGroupPayload } from '@/data/tags/tagGroupPayload';
import type { TicketTagGroup } from '@/data/tags/tagTypes';
import { TICKET_LABEL_PAGE, type TicketLabelForm, type TicketLabelTagRow } from '../store/ui2/ticketLabels';
import { findLeftOutTags, NEW_TAG, toTagGroup, toTicketLabelForm } from './ticketLabelForm';

/**
 * Starts from the empty add form, so a case names just the members it is about.
 */
const sent = (form: Partial<TicketLabelForm>, id?: string) =>
  sanitizeTicketTagGroupPayload(toTagGroup({ ...TICKET_LABEL_PAGE.addForm, ...form }, id));

// Columns are the title, the group type's number, the typed rows and the tags expected to be sent.
// Fewer tags than rows means that a row was dropped. In the fee case the old note "10" gives way
// to "7.5", the text of the price.
test.each<[string, number, Partial<TicketLabelTagRow>[], object[]]>([
  [
    'a person tag needs a count, which is also its default name',
    1,
    [{ name: 'Boş' }, { name: ' ', count: 4 }, { name: 'Çift ', count: 2 }],
    [
      { name: '4', note: '4', count: 4 },
      { name: 'Çift ', note: '2', count: 2 },
    ],
  ],
  [
    'a courier needs a name',
    2,
    [{ note: '555' }, { name: 'Ali', note: '532' }],
    [{ name: 'Ali', phoneNumber: '532' }],
  ],
  [
    'a fee needs a unit and carries its price as text',
    3,
    [
      { name: 'Birimsiz', price: 5 },
      { serviceFree: 1, price: 7.5, note: '10' },
    ],
    [{ name: '', note: '7.5', price: 7.5, serviceFreeType: 'Round' }],
  ],
  ['a discount may be zero', 4, [{ serviceFree: 2 }], [{ name: '', note: '0', serviceFreeType: 'Amount' }]],
  ['another tag needs a name or a note', 5, [{ name: ' ' }, { note: 'Not' }], [{ name: '', note: 'Not' }]],
])('%s', (_, groupType, rows, tags) => {
  const { ticketTags } = sent({ groupType, tags: rows.map((row) => ({ ...NEW_TAG, ...row })) });
  // Price and count are sent even when they are 0, so both are filled in here unless the case
  // gives its own value.
  expect(ticketTags).toEqual(tags.map((tag) => ({ price: 0, count: 0, ...tag })));
});

test('tags that are left out are named, except untouched rows', () => {
  // For a discount the first two rows lack a unit. The third is untouched and stays unmentioned,
  // and the fourth has its unit, so it is saved.
  const tags = [{ name: 'Öğrenci', price: 5 }, { price: 7 }, {}, { name: 'Tam', serviceFree: 1 }];
  const form = { ...TICKET_LABEL_PAGE.addForm, tags: tags.map((row) => ({ ...NEW_TAG, ...row })) };
  expect(findLeftOutTags({ ...form, groupType: 4 })).toEqual([
    'Öğrenci ("Oran" veya "Tutar" eksik)',
    'Etiket 2 ("Oran" veya "Tutar" eksik)',
  ]);
});

// The first case is the special one: with neither device marked, the group is sent as active on
// POS.
test.each([
  [false, false, true],
  [false, true, false],
  [true, true, true],
])('POS %s and terminal %s are sent with posActive %s', (pos, terminalActive, posActive) => {
  // Only the first two flags are given. The other five are missing from the array and count as
  // false.
  expect(sent({ properties: [pos, terminalActive] })).toMatchObject({ posActive, terminalActive });
});

test('a group saved without changes keeps its values', () => {
  // A courier's number is edited in the form's `note`, so this record also proves that "532" finds
  // its way back to `phoneNumber`.
  const group: TicketTagGroup = {
    id: 'couriers',
    name: 'Kurye',
    ticketTagGroupType: 'Courier',
    numeratorType: 'String',
    posActive: true,
    terminalActive: false,
    forceValue: true,
    excludeInReports: false,
    useWithPermission: true,
    freeTagging: false,
    saveFreeTags: true,
    ticketTags: [{ id: 'ali', name: 'Ali', phoneNumber: '532', price: 0, count: 0 }],
  };
  // An `action` of "None" must not hide the action held in `ticketTagGroupActionType`. The save
  // then writes it to `action`.
  const form = toTicketLabelForm({ ...group, action: 'None', ticketTagGroupActionType: 'UpdateWaiter' });
  expect(sent(form, group.id)).toEqual({ ...group, action: 'UpdateWaiter' });
});
