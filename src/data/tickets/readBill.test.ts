/*
 * Tests `isClosed` as a table of what the screen showed, what was read since and whether that
 * means the bill is closed.
 */
import { isClosed } from './readBill';
import type { Ticket } from './ticketTypes';

/**
 * An unpaid bill with one line, no table and an unknown listing. Each case overrides only the
 * fields it is about.
 */
const OPEN: Ticket = {
  id: 't',
  products: [{ productId: 'tea', productName: 'Tea', quantity: 1, price: 10 }],
  totalAmount: 10,
  remainingAmount: 10,
};

// An absent `isListed` means that the lists could not be read. An unpaid bill then stays open, but
// a paid one with a table counts as closed, since for paid bills anything except true is taken as
// missing.
test.each<[string, Partial<Ticket>, Partial<Ticket>, boolean]>([
  ['left the list', { isListed: true }, { isListed: false }, true],
  ['was never listed', { isListed: false }, { isListed: false }, false],
  ['has left its table', {}, { isListed: false, tableId: 'table' }, true],
  ['is opened while the list cannot be read', {}, { isListed: false }, false],
  ['is checked while the list cannot be read', { isListed: true }, {}, false],
  ['has lost its lines to another bill', {}, { isListed: false, products: [] }, true],
  ['is marked as cancelled', {}, { orderStatus: 'Cancelled' }, true],
  ['was paid', { isListed: true }, { isListed: true, isPaid: true }, true],
  [
    'was paid before at its table',
    { isPaid: true },
    { isPaid: true, isListed: false, tableId: 'table' },
    true,
  ],
  [
    'was paid before, and the lists cannot be read',
    { isPaid: true },
    { isPaid: true, tableId: 'table' },
    true,
  ],
  ['was paid before', { isListed: false, isPaid: true }, { isListed: false, isPaid: true }, false],
])('a bill that %s: closed %#', (_, shown, copy, expected) => {
  // `shown` is passed without the defaults of `OPEN`, so an empty object means a screen that knew
  // neither a payment nor a listing.
  expect(isClosed({ ...OPEN, ...copy }, shown)).toBe(expected);
});
