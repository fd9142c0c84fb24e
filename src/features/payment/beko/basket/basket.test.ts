import { SECTIONS, startBeko } from '@dev/testing/payments/bekoDevice';
import { makeLine, makeTicket } from '@dev/testing/tickets';
import { ceilToKurus } from '@/core/utils/amounts';
import { ServiceFreeType, TicketTagGroupType } from '@/data/tags/tagTypes';
import { recomputeTicket } from '@/data/tickets/ticketTotals';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import { createBekoPaymentItem } from './basketItems';

const cash = { id: 'cash', name: 'Nakit' };
const ticketOf = (fields: Partial<Ticket> = {}) =>
  makeTicket({
    id: 't1',
    products: [makeLine({ price: 12.5, quantity: 2, vatRate: 10 })],
    totalAmount: 25,
    ...fields,
  });

test('builds a cloud basket with sections, service fee, discounts and change', () => {
  const { beko } = startBeko({ isCloudEnabled: true, terminalId: 'T', branchId: 'B' });
  beko.setFiscalInfo({ sections: SECTIONS });
  const ticket = ticketOf({
    ticketNumber: 'A-0042',
    tableName: 'Masa 1',
    products: [
      makeLine({
        price: 20,
        quantity: 2,
        vatRate: 10,
        properties: [{ price: 5 }, { price: 9, includeProductPrice: true }],
      }),
      makeLine({ isReturned: true }),
      makeLine({ isCanceled: true }),
    ],
    serviceFreeAmount: 30,
    discounts: [
      { discountType: 'Rate', value: 10 },
      { discountType: 'Amount', value: 2 },
    ],
    totalAmount: 84.5,
  });

  expect(beko.createBasket(ticket, cash, 100)).toEqual({
    basketID: 't1',
    documentType: 0,
    isVoid: false,
    checkNumber: 42,
    title: 'Masa 1',
    filter: '',
    terminalId: 'T',
    branchId: 'B',
    items: [
      { name: 'Çay', price: 2500, quantity: 2000, unit: 'Adet', taxPercent: 1000, sectionNo: 1 },
      { name: 'Hizmet Bedeli', price: 3000, quantity: 1000, unit: 'Adet', taxPercent: 2000, sectionNo: 2 },
    ],
    paymentItems: [{ description: 'Nakit', amount: 10000, type: 1 }],
    adjust: { type: 0, discountOrSurcharge: 0, value: 700 },
    note: 'Para Ustu : 15.50',
  });
});

const teaOf = (fields: Partial<TicketItem>) => makeLine({ price: 100, vatRate: 10, ...fields });
const tenPercent = (ticketTagGroupType: TicketTagGroupType) => ({
  tagGroupName: 'Grup',
  tagName: '10',
  ticketTagGroupType,
  ticketTagGroupServiceFreeType: ServiceFreeType.Round,
});

test.each<[string, Partial<Ticket>, number]>([
  ['a price that a float cannot hold', { products: [teaOf({ price: 19.99 })] }, 1999],
  ['a weight', { products: [teaOf({ price: 200, quantity: 1.005 })] }, 20100],
  ['a price per gram', { products: [teaOf({ price: 0.125, quantity: 400 })] }, 5000],
  [
    'a gift and a waste',
    { products: [teaOf({}), teaOf({ isGifted: true }), teaOf({ isWasted: true })] },
    10000,
  ],
  ['a property taken twice', { products: [teaOf({ properties: [{ price: 5, quantity: 2 }] })] }, 11000],
  ['a discount tag', { products: [teaOf({})], tags: [tenPercent(TicketTagGroupType.Discount)] }, 9000],
  [
    'a fee and a discount with fractions of a kuruş',
    {
      products: [teaOf({ price: 19.99 })],
      tags: [tenPercent(TicketTagGroupType.ServiceFree)],
      discounts: [{ discountType: 'Rate', value: 10 }],
    },
    1980,
  ],
])('a basket with %s comes to what the till asks for', (_what, fields, kurus) => {
  const { beko } = startBeko({});
  beko.setFiscalInfo({ sections: SECTIONS });
  const ticket = recomputeTicket(ticketOf(fields));
  const { items, adjust, paymentItems } = beko.createBasket(
    ticket,
    cash,
    ceilToKurus(ticket.remainingAmount!),
  )!;

  const gross = items.reduce((sum, { price, quantity }) => sum + (price * quantity) / 1000, 0);
  expect([gross - (adjust?.value ?? 0), paymentItems[0]?.amount]).toEqual([kurus, kurus]);
});

test('without fiscal information a wired basket has plain rates, no fee and its own id', () => {
  const basket = startBeko({ terminalId: 'T' }).beko.createBasket(ticketOf({ serviceFreeAmount: 30 }), cash);

  expect(basket?.items).toEqual([{ name: 'Çay', price: 1250, quantity: 2000, unit: 'Adet', taxPercent: 10 }]);
  expect(basket).toMatchObject({ terminalId: '', checkNumber: 0, paymentItems: [{ amount: 2500 }] });
  expect(basket?.basketID).toHaveLength(36);
});

test.each([
  ['a VAT rate', { products: [makeLine({ vatRate: 8 })] }],
  ['the service fee', { serviceFreeAmount: 30 }],
])('builds no basket when the device has no section for %s', (_what, fields) => {
  const { beko } = startBeko({});
  beko.setFiscalInfo({ sections: SECTIONS.slice(0, 1) });
  expect(beko.createBasket(ticketOf(fields))).toBeNull();
});

test.each([
  ['Cash', 5, { type: 5 }],
  ['CreditCard', 1500, { type: 3, operatorId: 1500 }],
  ['FoodCard', undefined, { type: 7 }],
  ['Credit', 0, { type: 17 }],
  ['Other', 0, { type: 1 }],
])('maps method %s with code %s', (method, code, expected) => {
  expect(createBekoPaymentItem('x', method, code, 1)).toEqual({ description: 'x', amount: 100, ...expected });
});

test.each([
  [{ customerType: 'individual', isTckn: true }, 9007, 'Ali Can'],
  [{ customerType: 'corporate' }, 9006, 'Acme'],
])('adds the e-invoice customer %j', (kind, documentType, name) => {
  const { beko } = startBeko({});
  const basket = beko.createBasket(ticketOf())!;
  beko.invoiceOperation(basket, {
    ...kind,
    taxNumber: '1',
    firstName: 'Ali',
    lastName: 'Can',
    companyName: 'Acme',
  });
  expect(basket).toMatchObject({
    documentType,
    customerInfo: { name, taxID: '1' },
    infoReceiptInfo: { serialNo: basket.basketID },
  });
});

test('keeps one sync record per basket, every manual close, and foreign sync text', () => {
  const { beko } = startBeko({});
  const record = { createDate: '', receiptInfo: '', userId: '', status: null, isSend: true };
  const ticket = ticketOf();
  for (const basketId of ['b1', '', 'b1', '']) beko.setBekoInfo(ticket, { ...record, basketId });
  expect(JSON.parse(ticket.entitySyncInfo!)).toMatchObject([
    { basketId: '' },
    { basketId: 'b1' },
    { basketId: '' },
  ]);

  const foreign = ticketOf({ entitySyncInfo: '{"a":1}' });
  beko.setBekoInfo(foreign, { ...record, basketId: 'b1' });
  beko.removeBekoInfo(foreign, 'b1');
  expect(foreign.entitySyncInfo).toBe('{"a":1}');
  expect([ticket, foreign].map(beko.isTicketSentToBeko)).toEqual([true, false]);
});
