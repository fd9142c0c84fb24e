import { fakeRelay } from '@dev/testing/platforms/fakeRelay';
import { getResetIntegrationMatch } from '@/data/integrations/integrationMatches';
import { ticketTotals } from '@/data/tickets/ticketTotals';
import type { KirazOrder } from '../kirazTypes';
import { autoCreateKirazOrder, saveAndUpdateKirazOrder } from './kirazTicketService';
import { convertTableOrderToOrder } from './tableOrder';

const KEBAB = {
  product: 'k1',
  name: { tr: 'Adana' },
  quantity: 3,
  price: 189.9,
  note: 'Az acılı',
  options: [{ option: 'x1', optionGroupName: 'Ekstra', name: { en: 'Lavaş' }, price: 12.35, quantity: 2 }],
};
const AYRAN = {
  product: 'k2',
  name: 'Ayran',
  quantity: 3,
  price: 20.1,
  note: 'Soğuk',
  options: [{ name: 'Naneli' }],
};
const ORDER: KirazOrder = {
  id: 'o1',
  status: 1,
  confirmationId: 'A7',
  doNotKnock: true,
  totalPrice: 704.1,
  discountAmount: 10.1,
  totalPointUsage: 5.2,
  products: [KEBAB, AYRAN],
  customer: {
    contactPhoneNumber: '0532',
    deliveryAddress: { addressDetail: 'Moda Cad. 12', cityName: 'İstanbul' },
  },
};
const MATCHES = [
  {
    ...getResetIntegrationMatch(),
    integrationCompany: 'Kiraz',
    integratorItemType: 'Product',
    integratorId: 'k1',
    objectId: 'p1',
    name: 'Adana Kebap',
  },
];
const PORTIONS = [{ portionId: 'p1', productId: 'adana', price: 200, vatTemplateId: 'v10', vatRate: 10 }];

const build = async (order = ORDER, { useZuvORIPrices = false, isTableOrder = false } = {}) =>
  (
    await autoCreateKirazOrder(
      order,
      { useZuvORIPrices },
      MATCHES,
      PORTIONS,
      'paket',
      '2026-03-05',
      isTableOrder,
    )
  ).ticket;

let relay: ReturnType<typeof fakeRelay>;
beforeEach(() => {
  relay = fakeRelay();
});

test("an order with options becomes a ticket with Kiraz's total", async () => {
  const ticket = await build();
  expect(ticketTotals(ticket).total).toBeCloseTo(704.1, 6);
  expect(ticket).toMatchObject({
    totalAmount: 704.1,
    discountAmount: 15.3,
    remainingAmount: 688.8,
    note: 'SİPARİŞ KODU: A7\n\nZili calmayiniz\n\nEslesmeyen Urunler:\n- Ayran: 20.1 TL',
    customerName: 'Kiraz Musteri',
    phoneNumber: '0532',
    address: 'Moda Cad. 12, İstanbul',
    products: [
      {
        productId: 'adana',
        portionId: 'p1',
        price: 189.9,
        vatRate: 10,
        properties: [
          { id: 'x1', name: 'Ekstra: Lavaş', price: 12.35, quantity: 2 },
          { name: 'Az acılı', price: 0 },
        ],
      },
      {
        productName: 'Varsayilan Kiraz Urunu',
        portionName: 'Kiraz: Ayran',
        note: 'Soğuk\nNaneli: 0 TL',
        vatRate: 18,
      },
    ],
  });
});

test.each([
  ['matched', 'on top of', 'k1', 643.8],
  ['matched', 'within', 'k1', 569.7],
  ['unmatched', 'on top of', 'k9', 643.8],
  ['unmatched', 'within', 'k9', 569.7],
])(
  "a %s line with options charged %s its price adds up to Kiraz's total",
  async (_, __, product, totalPrice) => {
    const ticket = await build({ ...ORDER, products: [{ ...KEBAB, product }], totalPrice });
    expect(ticket.totalAmount).toBe(totalPrice);
    expect(ticketTotals(ticket).total).toBeCloseTo(totalPrice, 6);
  },
);

test.each([
  [60.3, 60.3],
  [59.3, 60.3],
  [59.29, 59.29],
])('lines worth 60.3 and a Kiraz total of %d give %d', async (totalPrice, total) => {
  expect((await build({ ...ORDER, products: [AYRAN], totalPrice })).totalAmount).toBe(total);
});

test("only matched lines take the menu's price, which never holds the options", async () => {
  const ticket = await build({ ...ORDER, totalPrice: 630 }, { useZuvORIPrices: true });
  expect(ticket.products.map(({ price }) => price)).toEqual([200, 20.1]);
  expect(ticketTotals(ticket).total).toBeCloseTo(734.4, 6);
});

test('a table order becomes a ticket on the table of that name', async () => {
  relay.reply('regions/tables', [{ tables: [{ id: 't3', name: 'BAHÇE 3' }] }]);
  const orderDetails = [
    {
      productId: 'k1',
      quantity: 2,
      price: 50,
      orderDetailProperties: [{ productPropertyId: 4, name: 'Acılı' }],
    },
  ];
  const tableOrder = {
    transactionId: 'x',
    departmentName: 'Bahçe 3',
    note: 'Ödeme Tipi: -Nakit-',
    totalAmount: 100,
  };
  const order = convertTableOrderToOrder({ ...tableOrder, order: JSON.stringify({ orderDetails }) });
  expect(await build(order, { isTableOrder: true })).toMatchObject({
    tableId: 't3',
    departmentType: 'Table',
    address: 'Masadan Siparis',
    paymentNote: 'Nakit',
    totalAmount: 100,
    products: [{ productId: 'adana', quantity: 2, properties: [{ id: '4', price: 0, quantity: 1 }] }],
  });
  expect(convertTableOrderToOrder({ ...tableOrder, order: '{broken' }).products).toEqual([]);
});

test.each([
  ['new', { isNewOrder: true, saved: true }, ['refresh', 'print', 'accept']],
  ['accepted by hand', { isNewOrder: true, saved: true }, ['refresh', 'print']],
  ['listed', { isNewOrder: false, saved: false }, []],
  ['refused', { isNewOrder: true, saved: false }, []],
])('saving an order that is %s gives %j and runs %j, even if printing fails', async (kind, result, steps) => {
  const ticket = await build();
  if (kind === 'refused') relay.refuse('department/paket/ticketsv3');
  const listed = [{ integrationOrderId: '{broken' }, ...(kind === 'listed' ? [ticket] : [])];
  const done: string[] = [];
  const callbacks = {
    onRefreshTickets: async () => done.push('refresh'),
    onTriggerPrint: async () => Promise.reject(done.push('print')),
    onAutoAcceptOrder: async () => done.push('accept'),
  };
  const autoAccept = kind !== 'accepted by hand';
  expect(await saveAndUpdateKirazOrder(ticket, ORDER, listed, 'paket', callbacks, autoAccept)).toEqual(
    result,
  );
  expect(done).toEqual(steps);
  expect(relay.cloudCalls).toHaveLength(kind === 'listed' ? 0 : 1);
});
