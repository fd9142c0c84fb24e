/*
 * Checks the amounts on a printed bill by reading them back from the printer data. `printBill`
 * builds a real print job from the default template, decodes it to text and picks the amounts out
 * of it. One test holds random bills against the rules that their sums must keep, the other
 * compares three paid bills with exact figures.
 */
import { decode } from '@dev/printer/decode';
import { makeLine, makeTicket } from '@dev/testing/tickets';
import fc from 'fast-check';
import { getDefaultTemplateObject } from '@/data/printers/templateContent';
import { ServiceFreeType, TicketTagGroupType } from '@/data/tags/tagTypes';
import { recomputeTicket } from '@/data/tickets/ticketTotals';
import type { Ticket, TicketTagEntry } from '@/data/tickets/ticketTypes';
import { buildPrintJob } from '../job/buildPrintJob';
import { toPrintRequest } from './printContext';

const percentTag = (ticketTagGroupType: TicketTagGroupType, note: string): TicketTagEntry => ({
  ticketTagGroupType,
  ticketTagGroupServiceFreeType: ServiceFreeType.Round,
  note,
});

/** The amounts at the right edge of a bill, in kuruş, of its products and under them. */
function printBill(ticket: Ticket, { propertyPrice = false, isNyx = false } = {}) {
  const object = getDefaultTemplateObject();
  Object.assign(object.middleSection?.details ?? {}, { propertyPrice });
  const template = { id: 'bill', name: 'Adisyon', settings: '', object };
  const request = toPrintRequest({ ticket }, { printers: [], printerMaps: [] }, template);
  const layout = request.template.object ?? {};
  const job = buildPrintJob(layout, ticket.products, request, { ipAddress: '', port: 0 }, isNyx);
  // Lines made of dashes alone split the slip into parts: the first is ignored, the second holds
  // the product rows and the third the amounts under them.
  const [, products = '', amounts = ''] = decode(Buffer.from(job.printObject.join(''), 'latin1'))
    .lines.join('\n')
    .split(/^-+$/m);
  // Whole numbers make exact comparison possible. The rounding is needed, since 1.15 * 100 gives
  // 114.99999999999999 in floating point and must count as 115.
  const inKurus = (text: string) => Math.round(Number(text) * 100);
  return {
    products: [...products.matchAll(/ (-?\d+\.\d\d)$/gm)].map(([, amount]) => inKurus(amount ?? '')),
    ...Object.fromEntries(
      [...amounts.matchAll(/^(\w+).*: +(-?\d+\.\d\d)$/gm)].map(([, label, amount]) => [
        label,
        inKurus(amount ?? ''),
      ]),
    ),
  } as { products: number[]; Toplam: number; Indirim?: number; Odenen: number; Kalan: number };
}

/**
 * Divides an integer instead of drawing a float, so the values keep a fixed number of decimals.
 * `money` runs from 0 to 999.99 in steps of 0.01.
 */
const scaled = (min: number, max: number, divisor: number) =>
  fc.integer({ min, max }).map((it) => it / divisor);
const money = scaled(0, 99_999, 100);

test('the rows of any bill add up to its total, and so do the discount, what is paid and what is left', () => {
  // Covers the awkward lines as well: a quantity of zero, weights from 0.001 to 5, and lines that
  // are gifted, returned or canceled.
  const line = fc.record({
    productName: fc.constantFrom('Çay', 'Fıstıklı Havuç Dilimi Baklava'),
    price: money,
    quantity: fc.oneof(fc.integer({ min: 0, max: 12 }), scaled(1, 5000, 1000)),
    isGifted: fc.boolean(),
    isReturned: fc.boolean(),
    isCanceled: fc.boolean(),
    properties: fc.array(
      fc.record({
        name: fc.constant('Lavaş'),
        price: money,
        quantity: fc.nat(3),
        includeProductPrice: fc.boolean(),
      }),
      { maxLength: 2 },
    ),
  });
  const ticket = fc.record({
    products: fc.array(line.map(makeLine), { minLength: 1, maxLength: 9 }),
    tags: fc.subarray([
      percentTag(TicketTagGroupType.ServiceFree, '12,5'),
      percentTag(TicketTagGroupType.Discount, '7'),
    ]),
    discounts: fc.array(
      fc.record({
        discountType: fc.constantFrom('Rate' as const, 'Amount' as const),
        value: scaled(1, 500, 10),
      }),
      { maxLength: 2 },
    ),
    // More than is owed is change.
    payments: fc.array(fc.record({ amount: money, paymentTypeName: fc.constantFrom('Nakit', 'Cari') }), {
      maxLength: 3,
    }),
  });
  fc.assert(
    fc.property(
      ticket.map((fields) => recomputeTicket(makeTicket(fields))),
      fc.record({ propertyPrice: fc.boolean(), isNyx: fc.boolean() }),
      (bill, options) => {
        // The discount row can be missing from the slip, which counts as 0.
        const { products, Toplam, Indirim = 0, Odenen, Kalan } = printBill(bill, options);
        expect(products.reduce((sum, amount) => sum + amount, 0)).toBe(Toplam);
        expect(Indirim + Odenen + Kalan).toBe(Toplam);
        // Without this, a negative amount could cancel out another one and the two sums above
        // would still hold.
        expect(Math.min(Indirim, Odenen, Kalan, ...products)).toBeGreaterThanOrEqual(0);
      },
    ),
    { numRuns: 1000 },
  );
});

// The bill is 89.50 each time. A payment of 200 shows as 8950 paid, so the change does not appear
// as paid; a bill marked paid without a payment also shows 8950; an amount on `Cari` counts as
// still owed, giving 0 paid and 8950 left.
test.each<[string, Partial<Ticket>, paid: number, left: number]>([
  ['with change', { isPaid: true, payments: [{ amount: 200 }] }, 8950, 0],
  ['online, without a payment', { isPaid: true }, 8950, 0],
  ['on account', { isPaid: true, payments: [{ amount: 89.5, paymentTypeName: 'Cari' }] }, 0, 8950],
])('the receipt of a bill that was paid %s', (_, fields, paid, left) => {
  const ticket = recomputeTicket(makeTicket({ products: [makeLine({ price: 89.5 })], ...fields }));
  // Compares the whole object, so a discount row on one of these bills would fail the test too.
  expect(printBill(ticket)).toEqual({ products: [8950], Toplam: 8950, Odenen: paid, Kalan: left });
});
