/*
 * Exercises the Getir ticket flow through getirService, with a fake relay standing in for the
 * cloud. One sample order runs through most tests: it has a matched product with an option, an
 * unmatched product, and a matched product whose total does not divide evenly by its count. The
 * groups cover building the ticket, creating the default product and saving, and a last test
 * covers printing. Assertions on relay.cloudCalls show which steps reach the cloud and which must
 * not.
 */
import { fakeRelay } from '@dev/testing/platforms/fakeRelay';
import { makeTemplate } from '@dev/testing/printing';
import { EMPTY_GUID } from '@/core/utils/text';
import { getResetIntegrationMatch } from '@/data/integrations/integrationMatches';
import { ticketTotals } from '@/data/tickets/ticketTotals';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { getirService } from '../getirService';
import type { GetirOrder } from '../getirTypes';

/**
 * Builds one option category from pairs of name and price.
 */
const extras = (...options: [string, number][]) => [
  { name: { tr: 'Ekstra' }, options: options.map(([tr, price]) => ({ option: tr, name: { tr }, price })) },
];
/**
 * The line totals add up to the order's: 510.2 + 86.9 + 100.1 = 697.2. Options are part of them,
 * as in (240.1 + 15) × 2 = 510.2. For Ayran, 3 × 33.37 would be 100.11, so the unit price alone
 * does not reproduce the total of 100.1.
 */
const order: GetirOrder = {
  id: 'order-1',
  confirmationId: 'g123',
  status: 400,
  checkoutDate: '2026-03-01T12:00:00Z',
  totalPrice: 697.2,
  clientNote: 'Zile basmayın',
  deliveryType: 2,
  client: { name: 'Ayşe Yılmaz', contactPhoneNumber: '05321234567' },
  products: [
    {
      id: 11,
      name: { tr: 'Adana' },
      count: 2,
      price: 240.1,
      totalPriceWithOption: 510.2,
      optionCategories: extras(['Lavaş', 15]),
    },
    {
      id: 12,
      name: { tr: 'Künefe' },
      count: 1,
      price: 82.4,
      totalPriceWithOption: 86.9,
      optionCategories: extras(['Kaymak', 4.5], ['Şerbetsiz', 0]),
    },
    { id: 13, name: { tr: 'Ayran' }, count: 3, price: 33.37, totalPriceWithOption: 100.1 },
  ],
};
/**
 * The name has to equal DEFAULT_GETIR_PRODUCT, or the lookup would not find this product in the
 * menu.
 */
const placeholder = {
  id: 'default',
  name: 'Varsayılan Getir Ürünü',
  portions: [{ id: 'default-1', name: '' }],
};

let relay: ReturnType<typeof fakeRelay>;
// A fresh relay for each test keeps recorded calls and prepared replies from leaking into the next
// one.
beforeEach(() => {
  jest.spyOn(console, 'debug').mockImplementation();
  jest.spyOn(console, 'warn').mockImplementation();
  relay = fakeRelay();
});

async function buildTicket(given = order, settings = { departmentId: 'paket' }) {
  // Adana's rate of 0 must survive as a real rate, while Ayran has none and should get the
  // fallback of 18.
  const targets = [
    { productId: 'adana', name: 'Adana Kebap', portionId: 'p11', vatRate: 0 },
    { productId: 'ayran', name: 'Ayran', portionId: 'p13' },
  ];
  // Product 12 has a match, but for another platform. It must be ignored, which sends Künefe to
  // the default product.
  const matches = [
    ['11', 'p11', 'GetirYemek'],
    ['12', 'p11', 'TrendyolYemek'],
    ['13', 'p13', 'GetirYemek'],
  ].map(([integratorId = '', objectId = '', integrationCompany = '']) => ({
    ...getResetIntegrationMatch(),
    integratorId,
    objectId,
    integrationCompany,
  }));
  // The placeholder is found inside the category although the separate product list is empty, so
  // nothing has to be created.
  const menu = [{ id: 'c1', products: [placeholder] }];
  return (
    await getirService.autoCreateGetirOrder(
      given,
      settings,
      menu,
      [],
      targets,
      matches,
      'b1',
      'm1',
      [],
      '2026-03-01',
    )
  ).ticket;
}

describe('building', () => {
  test("an order with options comes to Getir's total and lists its unmatched product", async () => {
    const ticket = await buildTicket();
    // The sample client has no delivery address, which must come out as an empty string.
    expect(ticket).toMatchObject({
      totalAmount: 697.2,
      remainingAmount: 697.2,
      departmentId: 'paket',
      address: '',
    });
    // Totals recomputed from the lines must agree too, not just the stored totalAmount.
    expect(ticketTotals(ticket).total).toBeCloseTo(697.2, 6);
    // Adana's unit price includes its option: 240.1 + 15 = 255.1. The line on the default product
    // has no properties, because its options are written into the note instead.
    expect(ticket.products).toMatchObject([
      {
        productId: 'adana',
        orderIndex: 1,
        price: 255.1,
        vatRate: 0,
        properties: [{ name: 'Ekstra: Lavaş' }],
      },
      { productId: 'default', orderIndex: 1, portionId: 'default-1', properties: [] },
      { productId: 'ayran', orderIndex: 3, vatRate: 18 },
    ]);
    // The free option Şerbetsiz appears without an amount, and the note in brackets has lost its
    // "Getir: " prefix.
    expect(ticket.note).toBe(
      '<br><strong>SİPARİŞ KODU: g123</strong><br>Zile basmayın\n\nEşleşmeyen Ürünler:\n' +
        '- Getir: Künefe: 86.9 TL (Künefe\nÖzellikler: Ekstra: Kaymak (4.5 TL), Ekstra: Şerbetsiz)',
    );
    // Building alone must not touch the cloud when the default product is already in the menu.
    expect(relay.cloudCalls).toEqual([]);
  });

  // The lines sum to 697.2. A difference of exactly 1 keeps that sum, 1.01 makes Getir's total
  // win, and a missing total falls back to the sum.
  test.each([
    [696.2, 697.2],
    [696.19, 696.19],
    [undefined, 697.2],
  ])("with Getir's total at %s the ticket comes to %s", async (totalPrice, total) => {
    expect((await buildTicket({ ...order, totalPrice } as GetirOrder)).totalAmount).toBe(total);
  });

  // An empty department id counts as missing.
  test('settings without a department throw', () =>
    expect(buildTicket(order, { departmentId: '' })).rejects.toThrow('DepartmentId bulunamadı'));

  // Delivery type 1 becomes 'Al-Götür', and the numeric payment method comes out as text.
  test('the package form names the options and the delivery type', () => {
    const form = getirService.convertGetirOrderToPackageFormat(
      { ...order, deliveryType: 1, paymentMethod: 3 },
      '',
    );
    expect(form).toMatchObject({ deliveryType: 'Al-Götür', paymentMethod: '3', restaurantId: '' });
    expect(form.items[0]?.options).toEqual([{ name: 'Ekstra: Lavaş', price: 15 }]);
  });
});

describe('the default product', () => {
  // In the first shape the outer id belongs to the menu entry, so the result must carry the inner
  // product's id. In the second the product sits under data.
  test.each([
    ['a menu entry', { id: 'entry', product: { id: 'default' }, portions: placeholder.portions }],
    ['a wrapped product', { data: placeholder }],
  ])('is created in the first category of the given branch and read from %s', async (_, response) => {
    relay.reply('menus/m1/categories/c1/products', response);
    // Neither response contains a VAT rate, so the 8 expected below can only come from this
    // template's name.
    const vats = [{ id: 'vat-8', name: '%8' }];
    const product = await getirService.ensureDefaultGetirProduct([{ id: 'c1' }], [], 'b2', 'm1', vats);
    expect(product).toMatchObject({ ...placeholder, vatTemplateId: 'vat-8', vatRate: 8 });
    // The branch passed in, b2, has to arrive in the request's header.
    expect(relay.cloudCalls).toMatchObject([
      {
        body: { name: placeholder.name, vatTemplateId: 'vat-8' },
        options: { headers: { 'x-branch-key': 'b2' } },
      },
    ]);
  });

  test('has a stand-by when the cloud refuses, and a missing VAT template is reported', async () => {
    // The refusal forces the local stand-by, and the empty template list forces the fallback VAT
    // rate.
    relay.refuse('/products');
    const notify = jest.fn();
    const product = await getirService.ensureDefaultGetirProduct([], [], 'b1', 'm1', [], notify);
    expect(product).toMatchObject({ name: placeholder.name, vatTemplateId: EMPTY_GUID, vatRate: 18 });
    expect(notify).toHaveBeenCalledWith('error', 'KDV Şablonu Bulunamadı', expect.any(String));

    const vats = [{ id: 'vat-8', name: '%8' }];
    // A count of 0 is treated as 1, so the whole 100.1 becomes the unit price. The template given
    // here takes precedence over the stand-by's own rate of 18.
    const line = getirService.createProcessedGetirProduct(
      { ...order.products[2]!, count: 0 },
      product,
      order,
      vats,
    );
    expect(line).toMatchObject({ quantity: 1, price: 100.1, vatTemplateId: 'vat-8', vatRate: 8 });
  });
});

describe('saving', () => {
  const ticket = { id: 'order-1' } as Ticket;

  // Each row gives the conditions, the callbacks expected to run in order, and the result. Keys
  // not destructured in the test body are collected as the expected values.
  test.each([
    { what: 'a new order', ran: 'refresh print accept', isNewOrder: true, saved: true },
    { what: 'an order listed already', listed: '{"id":"order-1"}', ran: '', isNewOrder: false, saved: false },
    { what: 'an order without the save flag', shouldSave: false, ran: '', isNewOrder: false, saved: false },
    { what: 'a refused save', fails: 'ticketsv3', ran: '', isNewOrder: true, saved: false },
    { what: "a failure of the host's save", fails: 'save', ran: 'save', isNewOrder: true, saved: false },
    { what: 'a failed print', fails: 'print', ran: 'refresh print accept', isNewOrder: true, saved: true },
    { what: 'manual acceptance', autoAccept: false, ran: 'refresh print', isNewOrder: true, saved: true },
  ])(
    '$what runs "$ran"',
    async ({ listed = 'not json', shouldSave = true, autoAccept = true, fails, ...expected }) => {
      // Only 'ticketsv3' names the save request; for 'save' and 'print' the failure comes from the
      // hook that throws.
      if (fails) relay.refuse(`department/paket/${fails}`);
      const ran: string[] = [];
      const hook = (name: string) => async () => {
        ran.push(name);
        if (name === fails) throw new Error(name);
      };
      const callbacks = {
        onSaveTicket: fails === 'save' ? hook('save') : undefined,
        onRefreshTickets: hook('refresh'),
        onTriggerPrint: hook('print'),
        onAutoAcceptOrder: hook('accept'),
      };
      const tickets = [{ integrationOrderId: listed }];
      const result = await getirService.saveAndUpdateGetirOrder(
        ticket,
        order,
        tickets,
        'b1',
        'paket',
        shouldSave,
        callbacks,
        autoAccept,
      );
      // what is added back because it is among the collected expected values.
      expect({ ...result, ran: ran.join(' '), what: expected.what }).toEqual(expected);
      // A skipped order must send no request at all.
      if (!expected.isNewOrder) expect(relay.cloudCalls).toEqual([]);
    },
  );
});

// The template 'bill' is not marked for online tickets and is passed over. The ticket is set and
// restored around each print, so the failure of 'jammed' neither skips its restore nor stops
// 'kitchen'.
test("online templates print in turn, and the host's ticket is restored after a failed print too", async () => {
  const online = { printOnlineTicket: true };
  const events: unknown[] = [];
  await getirService.checkAndTriggerOnlinePrint({ id: 't1' } as Ticket, {
    templates: [],
    onLoadTemplates: async () => [
      makeTemplate('jammed', online),
      makeTemplate('bill'),
      makeTemplate('kitchen', online),
    ],
    onSetTicket: ({ platformName }) => events.push(platformName),
    onPrintTicket: async ({ id }) => {
      events.push(id);
      if (id === 'jammed') throw new Error('Kağıt yok');
    },
    onRestoreTicket: () => events.push('restore'),
  });
  expect(events).toEqual(['GetirYemek', 'jammed', 'restore', 'GetirYemek', 'kitchen', 'restore']);
});
