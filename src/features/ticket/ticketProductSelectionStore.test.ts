/*
 * Exercises the store directly through its state, without rendering a component. The cases cover
 * how the selection follows the ticket, how a tapped line is matched, how sums are recomputed and
 * how property choices change.
 */
import { makeLine, makeTicket } from '@dev/testing/tickets';
import type { TicketItem } from '@/data/tickets/ticketTypes';
import { useTicketProductSelectionStore } from './ticketProductSelectionStore';

const till = useTicketProductSelectionStore.getState;
const line = (fields: Partial<TicketItem>) => makeLine({ price: 5, quantity: 2, ...fields });

// The store is shared by all tests. This resets the ticket fields only, so the test on properties
// sets its own list first.
beforeEach(() => till().tktResetTicketState());

test('clears the selection together with the ticket', () => {
  till().tktSetSelectedTicketItems([line({ id: 'a' })]);
  till().tktSetCurrentTicket(makeTicket());
  expect(till().tktSelectedTicketItems).toHaveLength(1);
  till().tktSetCurrentTicket(null);
  expect(till().tktSelectedTicketItems).toEqual([]);
});

// Each case matches by one key alone. A line with none of the three in common is appended, as
// 'temp-4' is.
test.each([
  { by: 'id', tapped: { id: 'a' }, left: ['temp-2', 'temp-3'] },
  { by: 'transaction id', tapped: { transactionId: 'temp-2' }, left: ['temp-1', 'temp-3'] },
  { by: 'number', tapped: { orderIndex: 3 }, left: ['temp-1', 'temp-2'] },
  {
    by: 'nothing, so it is added',
    tapped: { transactionId: 'temp-4' },
    left: ['temp-1', 'temp-2', 'temp-3', 'temp-4'],
  },
])('a tapped line is found in the selection by $by', ({ tapped, left }) => {
  till().tktSetSelectedTicketItems([
    line({ id: 'a', transactionId: 'temp-1' }),
    line({ transactionId: 'temp-2' }),
    line({ transactionId: 'temp-3', orderIndex: 3 }),
  ]);
  till().tktToggleSelectedTicketItem(line(tapped));
  expect(till().tktSelectedTicketItems.map((entry) => entry.transactionId)).toEqual(left);
});

test('adding a line recomputes the sum, and replacing a missing line changes nothing', () => {
  const products = [line({ totalAmount: 20 }), line({ totalAmount: 15, isGifted: true })];
  till().tktSetCurrentTicket(makeTicket({ products }));
  till().tktAddProductToTicket(line({}));
  const added = till().tktCurrentTicket;
  // The given totals 20 and 15 count as they are, gifted or not, and the new line adds 5 × 2 = 10,
  // which makes 45.
  expect(added).toMatchObject({ totalAmount: 45, remainingAmount: 45 });
  till().tktUpdateProductInTicket(7, line({}));
  // Index 7 does not exist, so even the ticket object must stay the same.
  expect(till().tktCurrentTicket).toBe(added);
});

test('decrementing to zero removes a property, and a single choice replaces its group', () => {
  till().psSetSelectedProperties([
    { id: 'hot', propertyGroupId: 'spice' },
    { id: 'mild', propertyGroupId: 'spice', quantity: 3 },
  ]);
  // 'hot' has no quantity and counts as one, so one decrement removes it, while 'mild' goes from 3
  // to 2.
  till().psDecrementProperty('hot');
  till().psDecrementProperty('mild');
  expect(till().psSelectedProperties).toEqual([{ id: 'mild', propertyGroupId: 'spice', quantity: 2 }]);
  till().psReplacePropertyInGroup({ id: 'plain', propertyGroupId: 'spice' }, 'spice');
  expect(till().psSelectedProperties.map((property) => property.id)).toEqual(['plain']);
});
