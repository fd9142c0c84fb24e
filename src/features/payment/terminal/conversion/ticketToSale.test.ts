/*
 * Checks that sales built from tickets satisfy the amount rules modelled by `checkAmounts`. Two
 * property tests generate tickets and partial items to find rounding errors that hand-picked
 * prices would miss. The remaining tests fix worked examples of the discount, the units and tax
 * groups, and the choice of lines.
 */
import { checkAmounts } from '@dev/terminal/sale';
import { makeLine, makeTicket } from '@dev/testing/tickets';
import fc from 'fast-check';
import { ceilToKurus, roundMoney } from '@/core/utils/amounts';
import { ServiceFreeType, TicketTagGroupType } from '@/data/tags/tagTypes';
import { recomputeTicket } from '@/data/tickets/ticketTotals';
import type { Ticket, TicketTagEntry } from '@/data/tickets/ticketTypes';
import { createPartialPaymentItem } from '../model/pavoDefaults';
import { amountToPay, ticketToPrintSale, ticketToSale } from './ticketToSale';

/**
 * Recomputes the totals, since the conversion reads the ticket's `remainingAmount`.
 */
const ticketOf = (fields: Partial<Ticket>) => recomputeTicket(makeTicket(fields));

const percentTag = (ticketTagGroupType: TicketTagGroupType, percent: number): TicketTagEntry => ({
  ticketTagGroupType,
  ticketTagGroupServiceFreeType: ServiceFreeType.Round,
  note: String(percent),
});

/**
 * Divides whole numbers, so prices have exact kuruş steps and weights at most three decimals, and
 * failing cases still shrink well.
 */
const scaled = (min: number, max: number, divisor: number) =>
  fc.integer({ min, max }).map((it) => it / divisor);
const money = scaled(1, 99_999, 100);
const quantity = fc.oneof(fc.integer({ min: 1, max: 12 }), scaled(1, 5000, 1000));

test('the items of any sale add up to its gross price, and the guest pays the remaining amount', () => {
  const line = fc.record({
    price: money,
    quantity,
    isGifted: fc.boolean(),
    remainingQuantity: fc.constantFrom(undefined, 0),
  });
  // The subset of tags yields tickets with the fee, the discount tag, both or neither, each with
  // or without a rate discount and an earlier payment.
  const ticket = fc.record({
    products: fc.array(line.map(makeLine), { minLength: 1, maxLength: 12 }),
    tags: fc.subarray([
      percentTag(TicketTagGroupType.ServiceFree, 12.5),
      percentTag(TicketTagGroupType.Discount, 7),
    ]),
    discounts: fc.array(
      fc.record({ discountType: fc.constant('Rate' as const), value: scaled(1, 500, 10) }),
      { maxLength: 1 },
    ),
    payments: fc.array(fc.record({ amount: money }), { maxLength: 1 }),
  });
  fc.assert(
    fc.property(ticket.map(ticketOf), (open) => {
      // Skips tickets with nothing left to pay, such as those with only gifts or with a payment
      // above the total.
      fc.pre(open.remainingAmount > 0);
      const sale = ticketToSale(open, 2);
      expect(checkAmounts(sale)).toBeNull();
      // Method 2 has a mediator, so the sale carries a payment whose amount can be compared.
      expect(sale.PaymentInformations?.[0]?.Amount).toBe(ceilToKurus(open.remainingAmount));
      expect(checkAmounts(ticketToPrintSale(open))).toBeNull();
    }),
    { numRuns: 1000 },
  );
});

test('a sale of partial items charges exactly their sum, without the discount or the fee', () => {
  const ticket = ticketOf({
    products: [makeLine()],
    tags: [percentTag(TicketTagGroupType.ServiceFree, 10)],
    discounts: [{ discountType: 'Amount', value: 5 }],
  });
  // Amount and quantity are independent, so many unit prices are unending fractions, such as 10
  // for 3 units.
  const part = fc.record({ amount: money, quantity }).map(createPartialPaymentItem);
  fc.assert(
    fc.property(fc.array(part, { minLength: 1 }), (parts) => {
      const sale = ticketToSale(ticket, 1, parts);
      expect(checkAmounts(sale)).toBeNull();
      // Whole kuruş amounts must come through the rounding unchanged, item by item.
      expect(sale.AddedSaleItems.map((item) => item.GrossPriceAmount)).toEqual(
        parts.map(({ amount }) => amount),
      );
      // The plain sum is rounded because adding decimals such as 0.1 and 0.2 leaves a tiny
      // remainder.
      expect(amountToPay(sale)).toBe(roundMoney(parts.reduce((sum, { amount }) => sum + amount, 0)));
    }),
  );
});

// Each unit costs 90 + 10 = 100; the property of 7 is already included in the price. Two units
// make 200, the 10% fee adds 20, and 10% of 220 takes off 22, which leaves 198.
test('a percentage discount is taken from the lines plus the service fee', () => {
  const ticket = ticketOf({
    products: [
      makeLine({
        price: 90,
        quantity: 2,
        properties: [{ price: 10 }, { price: 7, includeProductPrice: true }],
      }),
    ],
    tags: [percentTag(TicketTagGroupType.ServiceFree, 10)],
    discounts: [{ discountType: 'Rate', value: 10 }],
  });
  expect(ticketToSale(ticket, 3)).toMatchObject({
    AdisyonTableName: 'Geçici Alan',
    GrossPrice: 220,
    PriceEffect: { Type: 2, Amount: 22 },
    PaymentInformations: [{ Mediator: 10, Amount: 198 }],
    AddedSaleItems: [
      { Name: 'Çay', ItemQuantity: 2, UnitPriceAmount: 100, GrossPriceAmount: 200 },
      { Name: 'Hizmet Bedeli', TaxGroupCode: 'KDV20', VatRate: 0, GrossPriceAmount: 20 },
    ],
  });
});

// The unit is matched without regard to case or surrounding spaces, and an unknown one counts as
// pieces. A rate of 8 has no tax group of its own, so the group falls back to KDV10 while
// `VatRate` stays 8.
test.each([
  [{}, { UnitCode: 'C62', TaxGroupCode: 'KDV10', VatRate: 10 }],
  [
    { unitName: ' KG ', vatRate: 1 },
    { UnitCode: 'KGM', TaxGroupCode: 'KDV1', VatRate: 1 },
  ],
  [
    { unitName: 'Adet', vatRate: 8 },
    { UnitCode: 'C62', TaxGroupCode: 'KDV10', VatRate: 8 },
  ],
])('the unit and tax group of a line with %j', (fields, item) => {
  expect(ticketToSale(ticketOf({ products: [makeLine(fields)] }), -1).AddedSaleItems).toMatchObject([item]);
});

// Of the four lines, one is paid, one is open, one has no units and one is a gift. The sale
// charges the open line for 50; the information receipt lists the paid one too and comes to 100.
test('paid lines appear only on the information receipt, and gifts only below the sale', () => {
  const gift = makeLine({ productName: 'Su', price: 12.5, quantity: 2, isGifted: true });
  const ticket = ticketOf({
    products: [makeLine({ remainingQuantity: 0 }), makeLine(), makeLine({ quantity: 0 }), gift],
    payments: [{ amount: 50 }],
  });
  // No mediator belongs to method -1, so the sale carries no payment.
  const sale = ticketToSale(ticket, -1);
  expect(sale).toMatchObject({
    GrossPrice: 50,
    AddedSaleItems: [{ Name: 'Çay' }],
    PaymentInformations: null,
  });
  expect(sale.BottomPrintableItems?.at(-1)).toMatchObject({
    children: [{ text: '2.0X' }, { text: 'Su' }, { text: '12.5 TL' }],
  });
  expect(ticketToPrintSale(ticket)).toMatchObject({ GrossPrice: 100, AddedSaleItems: { length: 2 } });
});
