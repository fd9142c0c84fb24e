/*
 * Checks which items the terminal gets for a payment, read back from the Pavo store. Each case
 * states only how it differs from a single line of 100 at 10 % VAT that is paid in full.
 */
import { makeLine, makeTicket } from '@dev/testing/tickets';
import type { TicketItem } from '@/data/tickets/ticketTypes';
import { usePavoStore } from '@/features/payment/terminal/pavoStore';
import { invokePavoPartialPaymentItems } from './prepareSale';

const at = (vatRate: number, price: number, fields: Partial<TicketItem> = {}) =>
  makeLine({ vatRate, vatTemplateId: `vat-${vatRate}`, price, ...fields });
const chosen = (productName: string, paymentPagePrice: number) => makeLine({ productName, paymentPagePrice });

function itemsFor({
  products = [at(10, 100)],
  selected = [] as TicketItem[],
  remaining = 100,
  amount = 100,
  paid = 0,
}) {
  // A payment on the ticket does not lower `remaining`, which each case sets on its own. Its mere
  // presence makes the sale a part.
  const ticket = makeTicket({ products, payments: paid ? [{ amount: paid }] : [] });
  invokePavoPartialPaymentItems(ticket, selected, remaining, 100, amount);
  return usePavoStore
    .getState()
    .pavoPartialPaymentItems.map((item) => `${item.vatTemplateName} ${item.amount}`);
}

test.each([
  ['the whole ticket', {}, []],
  ['cash above the whole ticket', { amount: 200 }, []],
  ['a discounted ticket', { remaining: 80, amount: 80 }, ['%10 80']],
  ['the rest after a payment', { paid: 30 }, ['%10 100']],
  [
    'a part, by value of the units',
    { products: [at(10, 10, { quantity: 9 }), at(20, 10)], amount: 50 },
    ['%10 45', '%20 5'],
  ],
  [
    'two rates of one template',
    { products: [at(10, 90), at(20, 10, { vatTemplateId: 'vat-10' })], amount: 50 },
    ['%10 45', '%20 5'],
  ],
  [
    'a part that leaves a kuruş',
    { products: [at(1, 5), at(10, 5), at(20, 5)], amount: 10 },
    ['%1 3.34', '%10 3.33', '%20 3.33'],
  ],
  [
    'a part, without paid units and gifts',
    {
      products: [
        at(1, 50, { isGifted: true }),
        at(10, 10, { quantity: 9, remainingQuantity: 1 }),
        at(20, 30),
      ],
      amount: 20,
    },
    ['%10 5', '%20 15'],
  ],
  [
    'the fee when all lines are paid',
    { products: [at(20, 70, { remainingQuantity: 0 })], remaining: 30, amount: 10 },
    ['%10 10'],
  ],
  [
    'lines worth more than is left',
    { selected: [chosen('A', 60), chosen('B', 40)], remaining: 90, amount: 90 },
    ['A/ 55', 'B/ 35'],
  ],
  [
    'a line cheaper than its cut',
    { selected: [chosen('A', 5), chosen('B', 95)], remaining: 20, amount: 20 },
    ['B/ 20'],
  ],
  [
    'lines with fractions of a kuruş',
    { selected: [chosen('A', 3.334), chosen('B', 3.334)], amount: 6.67 },
    ['A/ 3.34', 'B/ 3.33'],
  ],
])('the terminal items for %s', (_, payment, expected) => {
  expect(itemsFor(payment)).toEqual(expected);
});
