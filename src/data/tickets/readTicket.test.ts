/*
 * Tests how a server ticket is converted for the device and how its lines are grouped into orders.
 * The helpers build complete records, and each case sets just the fields its rule depends on.
 */
import { makeLine, makeTicket } from '@dev/testing/tickets';
import { readTicket, toTicketOrders } from './readTicket';
import type { Ticket, TicketItem } from './ticketTypes';

// Payment follows from the remaining quantity: 3 with 1 remaining gives 2 sold and not yet paid, 0
// remaining gives paid, and no remaining quantity means that nothing was sold. The returned case
// shows that the one reason sent lands in the void reason and leaves the gift reason empty.
test.each<{ rule: string; received: Partial<TicketItem>; read: object }>([
  { rule: 'nothing paid', received: { quantity: 3 }, read: { salesCount: 0, isPaid: false, isSendDb: true } },
  {
    rule: 'partly paid',
    received: { quantity: 3, remainingQuantity: 1 },
    read: { salesCount: 2, isPaid: false },
  },
  { rule: 'paid', received: { quantity: 3, remainingQuantity: 0 }, read: { isPaid: true } },
  {
    rule: 'returned',
    received: { state: 'Returned', additionalReason: 'soğuk' },
    read: { isReturned: true, isVoided: true, voidReason: 'soğuk', giftReason: '' },
  },
])('a line is read: $rule', ({ received, read }) => {
  expect(readTicket(makeTicket({ products: [makeLine(received)] })).products[0]).toMatchObject(read);
});

test('a list that the server sends as null is empty, and such a quantity is 0', () => {
  // The nulls contradict the declared types, hence the cast through `unknown` below.
  const line = { ...makeLine(), quantity: null, properties: null, comboMenuProducts: null };
  const received = { ...makeTicket(), products: [line], discounts: null, payments: null, tags: null };
  expect(readTicket(received as unknown as Ticket)).toMatchObject({
    products: [{ quantity: 0, properties: [], comboMenuProducts: [] }],
    discounts: [],
    payments: [],
    tags: [],
  });
});

// The tag yields a fee of 10, which replaces the received 0 and raises the total from 100 to 110.
// The tag's names are also copied to the shorter fields.
test('a ticket is read with the service fee of its tags in its total', () => {
  const tags = [
    { ticketTagGroupType: 'ServiceFree', ticketTagGroupName: 'Servis', ticketTagName: '10' } as const,
  ];
  expect(readTicket(makeTicket({ totalAmount: 100, tags, serviceFreeAmount: 0 }))).toMatchObject({
    totalAmount: 110,
    serviceFreeAmount: 10,
    tags: [{ tagGroupName: 'Servis', tagName: '10' }],
  });
});

// The two lines of '#1' are apart in the input but end up in one order. The line without a number
// forms an order named ''.
test('lines are grouped by order, newest first', () => {
  const lines = [
    makeLine({ orderNumber: '#1', createdDate: '2026-01-05T10:00:00' }),
    makeLine({ orderNumber: null }),
    makeLine({ orderNumber: '#2', createdDate: '2026-01-05T12:00:00' }),
    makeLine({ orderNumber: '#1', createdDate: '2026-01-05T10:00:00' }),
  ];
  const orders = toTicketOrders(lines).map((order) => [order.orderName, order.products.length]);
  expect(orders).toEqual([
    ['#2', 1],
    ['#1', 2],
    ['', 1],
  ]);
});
