/*
 * Checks that payments which merely resemble each other raise no alert.
 */
import { hearAlerts } from '@dev/testing/hearAlerts';
import { makeTicket } from '@dev/testing/tickets';
import { reportDoubleBookings } from './doubleBookings';

const CASH = { amount: 60 };
const CARD = { ...CASH, orderId: 'sale', mediatorPaymentReference: 'reference' };

// The two cash payments are identical, but without a terminal reference a payment never counts as
// a second booking.
test.each([
  ['of two sales', [CARD, { ...CARD, orderId: 'other' }]],
  ['of different amounts', [CARD, { ...CARD, amount: 40 }]],
  ['in cash', [CASH, CASH]],
])('two payments %s are no double booking', (_, payments) => {
  const alerts = hearAlerts();
  reportDoubleBookings(makeTicket({ payments }));
  expect(alerts).toEqual([]);
});
