/*
 * Checks the ticket arithmetic with tables of small bills whose results can be worked out by hand.
 * The cases build up from the gross of the lines through tags, discounts and payments to the
 * stored totals, then cover scaling after a gift and the refusal of a cut below what was paid. The
 * helpers below build lines, tags and discounts, so a row names just the fields that matter to its
 * rule.
 */
import { makeLine, makeTicket } from '@dev/testing/tickets';
import {
  calculateGiftedTicketTotals,
  calculateProductGrossTotal,
  calculateTicketTagDiscount,
  calculateTicketTagServiceFree,
  calculateTicketTotals,
  cutRefusal,
  getDiscountPrice,
  recomputeTicket,
} from './ticketTotals';
import type { Discount, TicketItem, TicketTagEntry } from './ticketTypes';

/**
 * A line costs 100 unless the row sets a price, which is why many expected values are plain
 * percentages of 100.
 */
const line = (fields: Partial<TicketItem>) => makeLine({ price: 100, ...fields });
const fee = (note: string, kind?: TicketTagEntry['ticketTagGroupServiceFreeType']): TicketTagEntry => ({
  ticketTagGroupType: 'ServiceFree',
  ticketTagGroupServiceFreeType: kind,
  note,
});
/**
 * The type must come after the spread, or the entry would remain a service fee.
 */
const tagDiscount = (
  note: string,
  kind?: TicketTagEntry['ticketTagGroupServiceFreeType'],
): TicketTagEntry => ({
  ...fee(note, kind),
  ticketTagGroupType: 'Discount',
});
const rate = (value: number): Discount => ({ discountType: 'Rate', value });
const amount = (value: number): Discount => ({ discountType: 'Amount', value });

test.each([
  { remainingAmount: 1.23, left: 1.23 },
  { remainingAmount: 1.24, left: 1.234 },
])('what the cloud has rounded stands until the bill changes: %j', ({ remainingAmount, left }) => {
  const ticket = makeTicket({ products: [line({ price: 1.234 })], remainingAmount });
  expect(recomputeTicket(ticket).remainingAmount).toBe(left);
});

// Properties are added to the unit price before multiplying: (10 + 1.5 × 2) × 2 = 26, and (100 + 0
// + 2) × 3 = 306.
test.each([
  { rule: 'no lines', lines: [], gross: 0 },
  {
    rule: 'a property counts for each unit, a gift costs nothing',
    lines: [
      line({ price: 10, quantity: 2, properties: [{ price: 1.5, quantity: 2 }] }),
      line({ price: 5, isGifted: true }),
    ],
    gross: 26,
  },
  {
    rule: 'a property inside the price adds nothing, one without a quantity counts once',
    lines: [line({ quantity: 3, properties: [{ price: 9, includeProductPrice: true }, { price: 2 }] })],
    gross: 306,
  },
  {
    rule: 'lines in a state cost nothing',
    lines: [
      line({ isReturned: true }),
      line({ isWasted: true }),
      line({ isCanceled: true }),
      line({ price: 7 }),
    ],
    gross: 7,
  },
])('gross: $rule', ({ lines, gross }) => {
  expect(calculateProductGrossTotal(lines)).toBe(gross);
});

// `Round` is a percentage and `Amount` is lira: 10% of 200 plus 15 is 35, and "12,5" gives 25 +
// 12.5 = 37.5. In the last row the fee raises the base to 220, so the 10% discount is 22, not 20.
test.each([
  { rule: 'fees of both kinds add up', tags: [fee('10', 'Round'), fee('15', 'Amount')], serviceFee: 35 },
  { rule: 'without a kind the value is lira', tags: [fee('5'), fee('5', 'None')], serviceFee: 10 },
  { rule: 'values are typed with a comma', tags: [fee('12,5', 'Round'), fee('12,5')], serviceFee: 37.5 },
  {
    rule: 'a value without a number counts as 0',
    tags: [fee('VIP', 'Amount'), fee('VIP', 'Round')],
    serviceFee: 0,
  },
  {
    rule: 'a percentage of the total with the fee',
    tags: [fee('20'), tagDiscount('10', 'Round')],
    serviceFee: 20,
    discount: 22,
  },
])('tags on 200: $rule', ({ tags, serviceFee, discount = 0 }) => {
  expect(calculateTicketTagServiceFree({ totalAmount: 200, tags })).toBe(serviceFee);
  // Rows without a `discount` expect 0, which also proves that fee tags do not leak into the
  // discount.
  expect(calculateTicketTagDiscount({ totalAmount: 200, tags })).toBe(discount);
});

// The total with the fee is 220, and the discounts are 22 + 30 = 52. Paying 100 leaves 68; paying
// 300 would leave -132, which is reported as 0.
test.each([
  { paid: 100, remainingAmount: 68 },
  { paid: 300, remainingAmount: 0 },
])('discounts are taken from the total with the fee ($paid paid)', ({ paid, remainingAmount }) => {
  // `totalAmount` is the gross without the fee here, unlike on a stored ticket. The empty payment
  // checks that a missing amount counts as 0.
  const gross = {
    totalAmount: 200,
    tags: [fee('20')],
    discounts: [rate(10), amount(30)],
    payments: [{ amount: paid }, {}],
  };
  expect(getDiscountPrice(gross)).toBe(52);
  expect(calculateTicketTotals(gross)).toEqual({
    serviceFreeAmount: 20,
    ticketTagDiscount: 0,
    totalDiscount: 52,
    paymentAmount: paid,
    remainingAmount,
    grandTotal: 220,
  });
});

// First row: 100 + 10 = 110, less 11 discount and 50 paid, leaves 49. In the second, the tag
// lowers what remains to 80 but stays out of `discountAmount`, which holds ticket discounts alone.
// In the third, 0.1 + 0.2 - 0.3 leaves a tiny float remainder that must become 0.
test.each([
  {
    rule: 'fee, rate discount and payment',
    fields: { products: [line({})], tags: [fee('10')], discounts: [rate(10)], payments: [{ amount: 50 }] },
    totals: { totalAmount: 110, serviceFreeAmount: 10, discountAmount: 11, remainingAmount: 49 },
  },
  {
    rule: 'a tag without a note carries its value in its name',
    fields: { products: [line({})], tags: [{ ...tagDiscount(''), tagName: '20' }] },
    totals: { totalAmount: 100, serviceFreeAmount: 0, discountAmount: 0, remainingAmount: 80 },
  },
  {
    rule: 'a ticket paid to the kuruş owes nothing',
    fields: { products: [line({ price: 0.1 }), line({ price: 0.2 })], payments: [{ amount: 0.3 }] },
    totals: { remainingAmount: 0 },
  },
])('stored totals: $rule', ({ fields, totals }) => {
  expect(recomputeTicket(makeTicket(fields))).toMatchObject(totals);
});

// The ratio is the gross divided by the fixed discounts: 50 / 100 halves 40 and 60 to 20 and 30.
// At a gross of exactly 100 nothing changes. In the last row the percentage does not count towards
// the 100, yet it is scaled along with the rest, from 10 to 5.
test.each([
  { gross: 50, discounts: [amount(40), amount(60)], values: [20, 30], discountAmount: 50, text: '50%' },
  { gross: 100, discounts: [amount(40), amount(60)], values: [40, 60], discountAmount: 100 },
  { gross: 0, discounts: [amount(40), amount(60)], values: [0, 0], discountAmount: 0, text: '0%' },
  { gross: 50, discounts: [amount(100), rate(10)], values: [50, 5], discountAmount: 50, text: '50%' },
])('fixed discounts are scaled down to a gross of $gross', (row) => {
  const notify = jest.fn();
  // The gifted 90 must not count: with it, the first row's gross would be 140 and nothing would be
  // scaled. `discountAmount` starts at 100 because the function scales the stored amount instead
  // of summing the discounts again.
  const given = makeTicket({
    products: [line({ price: row.gross }), line({ price: 90, isGifted: true })],
    discounts: row.discounts,
    discountAmount: 100,
  });
  const result = calculateGiftedTicketTotals(given, notify);
  expect(result.discounts?.map((discount) => discount.value)).toEqual(row.values);
  expect(result).toMatchObject({ discountAmount: row.discountAmount, totalAmount: row.gross });
  // A row without `text` requires that `notify` is not called at all.
  expect(notify.mock.calls).toEqual(row.text ? [[`İndirim orantılı olarak düzeltildi (${row.text})`]] : []);
});

// With 10% off, a price of 50 still costs the 45 that was paid, but 49 costs 44.1 and is refused.
// Of the 200 in cash, at most the bill's 100 counts as kept, so an unchanged price passes and 99
// is refused.
test.each([
  ['what has been paid, after a discount', { discounts: [rate(10)], payments: [{ amount: 45 }] }, 50, false],
  ['less, after a discount', { discounts: [rate(10)], payments: [{ amount: 45 }] }, 49, true],
  ['the same, for cash that got change', { payments: [{ amount: 200 }] }, 100, false],
  ['less, for cash that got change', { payments: [{ amount: 200 }] }, 99, true],
])('a bill of 100 may not cost less than its payment: %s', (_, fields, price, isRefused) => {
  // A dish that is not sent yet does not make up for it: the cloud would close the bill without it.
  const productsAt = (sent: number) => [line({ price: sent, isSendDb: true }), line({})];
  // If the unsent line counted, the cut to 49 would still leave a bill of 134.1, well above the 45
  // paid, and would wrongly pass.
  const ticket = recomputeTicket(makeTicket({ products: productsAt(100), ...fields }));
  expect(Boolean(cutRefusal(ticket, { products: productsAt(price) }))).toBe(isRefused);
});
