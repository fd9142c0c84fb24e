/*
 * Checks what tag values are worth and when adding or removing one is refused. Small builders make
 * groups, tags and tickets, and most cases turn typed text into an entry with toTagEntry before
 * passing it to refusalOfTag. Removal is tested on tickets that look saved, with their totals set
 * by hand.
 */
import { makeLine, makeTicket } from '@dev/testing/tickets';
import type { TicketTagGroup } from '@/data/tags/tagTypes';
import type { TicketTagEntry } from '@/data/tickets/ticketTypes';
import { refusalOfRemoval, refusalOfTag, toTagEntry } from './tagRules';

type Type = TicketTagGroup['ticketTagGroupType'];
const DISCOUNT_TOO_HIGH = 'İndirim tutarı, adisyon toplam tutarından büyük olamaz.';
const DISCOUNT_FIRST =
  'Hizmet bedeli değiştirilirse mevcut indirim toplam tutarı aşar. Önce indirimi kaldırın.';
const FEE_TOO_HIGH = 'Hizmet bedeli tutarı kalan tutardan büyük olamaz.';

/**
 * The only listed tag stands for ten percent, which makes 25 on a ticket of 250.
 */
const group = (ticketTagGroupType: Type, name: string = ticketTagGroupType): TicketTagGroup => ({
  id: name,
  name,
  ticketTagGroupType,
  ticketTags: [{ id: '10', name: 'Yüzde on', note: '10', serviceFreeType: 'Round' }],
});
/**
 * The group name defaults to the type. A second tag of the same type needs its own name, such as
 * VIP, or the new entry would replace it.
 */
const tag = (
  ticketTagGroupType: Type,
  note: string,
  tagGroupName: string = ticketTagGroupType,
): TicketTagEntry => {
  return { ticketTagGroupType, tagGroupName, tagName: note, note };
};
const ticket = (gross: number, ...tags: TicketTagEntry[]) =>
  makeTicket({ products: [makeLine({ price: gross })], totalAmount: gross, remainingAmount: gross, tags });

/**
 * Paid in full with a line already sent, so any reduction would take the bill below its payments.
 */
const paid = {
  ...ticket(100),
  products: [makeLine({ price: 100, isSendDb: true })],
  payments: [{ amount: 100 }],
};

test.each([
  { of: 'a percentage of the group', typed: '', amount: 25 },
  { of: 'a typed value, always lira', typed: '12,5', amount: 12.5 },
  { of: 'a text without a number', typed: 'beş', amount: 0 },
])('$of is worth $amount on 250', ({ typed, amount }) => {
  const fee = group('ServiceFree');
  const entry = toTagEntry(ticket(250), fee, typed, typed ? undefined : fee.ticketTags[0]);
  expect(entry.amount).toBe(amount);
});

// In the first row 80 + 30 exceeds 100, while 50 in place of 60 does not. In the fee row the total
// falls from 120 to 105, below the discount of 110.
test.each([
  [
    'a second discount above the total',
    ticket(100, tag('Discount', '80', 'VIP')),
    'Discount',
    '30',
    DISCOUNT_TOO_HIGH,
  ],
  ['one in place of the first', ticket(100, tag('Discount', '60')), 'Discount', '50', undefined],
  ['one that takes it all', ticket(100), 'Discount', '100', undefined],
  [
    'a smaller fee under a discount',
    ticket(100, tag('ServiceFree', '20'), tag('Discount', '110')),
    'ServiceFree',
    '5',
    DISCOUNT_FIRST,
  ],
  ['a smaller fee alone', ticket(100, tag('ServiceFree', '20')), 'ServiceFree', '5', undefined],
  ['a campaign on a paid bill', paid, 'Discount', '5', expect.stringContaining('Önce ödemesini iptal edin.')],
  ['more persons', ticket(0, tag('Discount', '10')), 'Person', '4', undefined],
] as const)('%s', (_case, given, type, typed, refusal) => {
  expect(refusalOfTag(given, toTagEntry(given, group(type), typed))).toEqual(refusal);
});

test('a fee that was typed stays while the bill is paid', () => {
  const fee = tag('ServiceFree', '10');
  // The typed "10" matches no listed tag, so the fee check lets it pass. The refusal comes from
  // the payments: 110 is paid and only 100 would be left to bill.
  const saved = { ...paid, tags: [fee], payments: [{ amount: 110 }], remainingAmount: 0 };
  expect(refusalOfRemoval(saved, group('ServiceFree'), fee, '')).toContain('Önce ödemesini iptal edin.');
});

test.each([
  ['a fee that is all that remains', 'ServiceFree', 'Yüzde on', '', 10, FEE_TOO_HIGH],
  ['a fee of which more remains', 'ServiceFree', 'Yüzde on', '', 10.01, undefined],
  ['a fee that was typed', 'ServiceFree', '10', '', 5, undefined],
  ['a fee while more than is left is typed', 'ServiceFree', '10', '111', 110, FEE_TOO_HIGH],
  ['a discount', 'Discount', 'Yüzde on', '', 0, undefined],
] as const)('taking away %s', (_case, type, tagName, typed, remainingAmount, refusal) => {
  // The total of 110 includes the fee of 10, so the percentage is taken of 100. With 10 remaining
  // nothing would be left, which is refused; with 10.01 a cent is left, which is enough.
  const saved = { ...ticket(100), totalAmount: 110, serviceFreeAmount: 10, remainingAmount };
  expect(refusalOfRemoval(saved, group(type), { tagName, note: '10' }, typed)).toBe(refusal);
});
