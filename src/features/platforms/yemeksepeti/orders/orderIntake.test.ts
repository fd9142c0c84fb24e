/*
 * Sends platform orders through a seeded connector and checks what reaches the host: saved
 * tickets, prints and acceptances, as well as the detail view, the package row and the default
 * product. `openTill` gives each test its own connector, fake relay and lists, and lets it replace
 * single host callbacks. Several tests use one connector for the detail view and then the intake,
 * because waiting lines left by the first must not distort the second.
 */
import { hearAlerts } from '@dev/testing/hearAlerts';
import { fakeRelay } from '@dev/testing/platforms/fakeRelay';
import { DEFAULT_PRODUCT, MENU, makeOrder, seededConnector } from '@dev/testing/platforms/yemeksepeti';
import { makeTemplate } from '@dev/testing/printing';
import { ticketTotals } from '@/data/tickets/ticketTotals';
import type { Ticket } from '@/data/tickets/ticketTypes';
import type { ConnectorCallbacks } from '@/features/platforms/connectorCallbacks';
import type { YemeksepetiOrderInfo } from '../orderTypes';
import { updateCustomerInfoInTicket } from './customerInfo';

/**
 * The total follows from the products, with toppings counted per pizza: 2 × (189.90 + 2 × 7.35 +
 * 5.10) = 419.40, Sufle 12.50 + 5 = 17.50, Zero 3 × 16.48 = 49.44, together 486.34. Some numbers
 * are text to cover both forms. The first product links by portion id, the second has no code, and
 * the code 'Kutu' leads to portion p9.
 */
const INFO: YemeksepetiOrderInfo = {
  shortCode: '12',
  customer: { firstName: 'Ayşe', lastName: 'Yılmaz', mobilePhone: '0532' },
  delivery: {
    address: {
      street: 'Moda Cad.',
      number: '5',
      floor: '2',
      deliveryMainArea: 'Kadıköy',
      city: 'İstanbul',
      deliveryInstructions: 'Zil bozuk',
    },
  },
  comments: { customerComment: 'Acısız' },
  payment: { status: 'paid', type: 'Online' },
  price: { grandTotal: '486.34' },
  products: [
    {
      name: 'Büyük Pizza',
      remoteCode: 'p7',
      quantity: '2',
      unitPrice: '189.90',
      selectedToppings: [
        { name: 'Mısır', price: '7.35', quantity: 2 },
        { name: 'Zeytin', price: 5.1 },
      ],
    },
    { name: 'Sufle', quantity: 1, unitPrice: 12.5, selectedToppings: [{ name: 'Dondurma', price: 5 }] },
    { name: 'Zero', remoteCode: 'Kutu', quantity: 3, unitPrice: '16.48' },
  ],
};

/**
 * The acceptance flag is a setting, so it is split off from the callbacks. Those are spread after
 * the defaults below and replace them.
 */
function openTill({
  automaticallyAcceptOrder = true,
  ...callbacks
}: ConnectorCallbacks & { automaticallyAcceptOrder?: boolean } = {}) {
  const relay = fakeRelay();
  const connector = seededConnector({ automaticallyAcceptOrder });
  const saved: Ticket[] = [];
  const printed: string[] = [];
  connector.setCallbacks({
    // A ticket with unreadable order text precedes the saved ones, so a search for an earlier copy
    // has to get past it.
    getAllTickets: async () => [{ integrationOrderId: '{broken' }, ...saved],
    // `push` returns the new length, so the first saved ticket gets the id 'ticket-1'.
    saveTicket: async (ticket) => `ticket-${saved.push(ticket)}`,
    // Only 'online' should print: 'jammed' throws and must not stop the next template, and 'bill'
    // is not marked for online tickets.
    getPrinterTemplates: () => [
      makeTemplate('jammed', { printOnlineTicket: true }),
      makeTemplate('bill', {}),
      makeTemplate('online', { printOnlineTicket: true }),
    ],
    triggerOnlinePrint: async (ticket, template) => {
      if (template?.id === 'jammed') throw new Error('Kağıt yok');
      printed.push(`${ticket.id} ${template?.id}`);
    },
    ...callbacks,
  });
  // A function, so that the counts are taken after the orders have run.
  const outcome = () => ({
    saved: saved.length,
    printed,
    accepted: relay.requests.filter(({ data }) => data.includes('order_accepted')).length,
  });
  return { connector, saved, outcome };
}

test("a ticket has the platform's total, the guest and the unmatched lines first", async () => {
  const { connector, saved } = openTill();
  // The rate is read from the template's name, hence the 8 expected on the unmatched line.
  connector.updateState({ config: { branchVatTemplates: [{ id: 'vat8', name: 'KDV %8' }] } });
  await connector.autoCreateYemeksepetiOrder(makeOrder(INFO), false, true);
  // Sufle is second in the order but expected first. Zeytin has no quantity, so its property must
  // show 1.
  expect(saved[0]).toMatchObject({
    totalAmount: 486.34,
    remainingAmount: 486.34,
    orderStatus: 'Prepared',
    customerName: 'Ayşe Yılmaz',
    phoneNumber: '0532',
    address: 'Moda Cad. 5\nKat: 2\nKadıköy İstanbul',
    note: 'Teslim Talimatları: Zil bozuk\nMüşteri Notu: Acısız',
    products: [
      { productId: 'default', portionName: 'Yemeksepeti: Sufle', price: 17.5, vatRate: 8 },
      {
        productId: 'pizza',
        portionId: 'p7',
        quantity: 2,
        properties: [{ propertyName: 'Mısır' }, { quantity: 1 }],
      },
      { productId: 'zero', portionId: 'p9', price: 16.48, vatTemplateId: 'vat8' },
    ],
  });
  // Adds up the lines instead of trusting the copied total; `toBeCloseTo` absorbs floating-point
  // error.
  expect(ticketTotals(saved[0]!).total).toBeCloseTo(486.34, 6);
});

test('an order that arrives twice is saved, printed and accepted once', async () => {
  const { connector, outcome } = openTill();
  await connector.autoCreateYemeksepetiOrder(makeOrder(INFO), false, true);
  // The second copy carries its id as the text '77' and must still count as the same order.
  await connector.autoCreateYemeksepetiOrder({ ...makeOrder(INFO), id: '77' }, false, true);
  expect(outcome()).toEqual({ saved: 1, printed: ['ticket-1 online'], accepted: 1 });
});

// Each row holds a title, host overrides, the save flag and the outcome. A refused save must
// prevent printing and acceptance, whereas an order that is not meant to be saved is still
// accepted.
test.each([
  ['saving is refused', { saveTicket: async () => null }, true, { saved: 0, printed: [], accepted: 0 }],
  ['saving is off', {}, false, { saved: 0, printed: [], accepted: 1 }],
  [
    'acceptance is off',
    { automaticallyAcceptOrder: false },
    true,
    { saved: 1, printed: ['ticket-1 online'], accepted: 0 },
  ],
])('intake when %s', async (_, host, save, expected) => {
  const { connector, outcome } = openTill(host);
  await connector.autoCreateYemeksepetiOrder(makeOrder(INFO), false, save);
  expect(outcome()).toEqual(expected);
});

test('saves nothing without a department or from unreadable information', async () => {
  const { connector, saved } = openTill();
  // Starts as true to tell the cases apart: unreadable information leaves the flag alone, a
  // missing department sets it to false.
  connector.orderStatus = true;
  await connector.autoCreateYemeksepetiOrder({ id: 1, orderInfo: '{' }, false, true);
  expect(connector.orderStatus).toBe(true);
  connector.updateState({ yemeksepetiSettings: null });
  await connector.autoCreateYemeksepetiOrder(makeOrder(INFO), false, true);
  expect([connector.orderStatus, saved]).toEqual([false, []]);
});

test("the detail view's waiting line joins only its own ticket, once", async () => {
  const { connector, saved } = openTill();
  // "Baklava" has no linked portion, so this call leaves a waiting line of 90 for ticket 5.
  const details = await connector.prepareYemeksepetiOrderDetails({
    id: 5,
    products: [{ name: 'Baklava', price: '90' }],
  });
  expect(details.products).toMatchObject([
    { productId: 'default', portionName: 'Baklava', price: 90, vatRate: 20 },
  ]);

  const other = makeOrder({ products: [{ name: 'Sufle', unitPrice: 40 }] });
  await connector.autoCreateYemeksepetiOrder(other, false, true);
  // Would be 130 if the waiting line of ticket 5 leaked into this order.
  expect(saved[0]?.totalAmount).toBe(40);

  // The lines are emptied, so the one expected after two calls can only come from the connector's
  // waiting lines.
  const ticket: Ticket = { ...details, products: [] };
  await connector.processYemeksepetiTicket(ticket);
  expect(await connector.processYemeksepetiTicket(ticket)).toBe(true);
  expect(ticket.products).toMatchObject([
    { portionName: 'Normal', note: 'Yemeksepeti: Baklava', quantity: 1 },
  ]);
});

// Both rows add up to 100: 60 + 40, and 95 + 5 for the topping, which the detail view's line
// leaves out of its price.
test.each([
  [
    'two unmatched products',
    [
      { name: 'Çorba', unitPrice: 60 },
      { name: 'Sufle', unitPrice: 40 },
    ],
  ],
  ['a topping', [{ name: 'Sufle', unitPrice: 95, selectedToppings: [{ name: 'Dondurma', price: 5 }] }]],
])('an order with %s keeps its total after the detail view has shown it', async (_, products) => {
  const { connector, saved } = openTill();
  // Uses the same connector as the intake below, so the waiting lines are present when the total
  // is formed.
  await connector.prepareYemeksepetiOrderDetails(makeOrder({ products }));
  await connector.autoCreateYemeksepetiOrder(makeOrder({ products }), false, true);
  expect(saved[0]?.totalAmount).toBe(100);
});

test('a product that was linked after the detail view has shown it is charged once', async () => {
  const order = makeOrder({ products: [{ name: 'Büyük Pizza', remoteCode: 'p7', unitPrice: 100 }] });
  const { connector, saved } = openTill();
  const { salesPage } = connector;
  // With only the default product on the menu, 'p7' finds no portion and the detail view leaves a
  // waiting line. Restoring the sales page then lets the intake link the same product, which must
  // not add a second 100.
  connector.updateState({ salesPage: { allProducts: [DEFAULT_PRODUCT] } });
  await connector.prepareYemeksepetiOrderDetails(order);
  connector.updateState({ salesPage });
  await connector.autoCreateYemeksepetiOrder(order, false, true);
  expect(saved[0]?.totalAmount).toBe(100);
});

test('the package row lists every product, and an incomplete order has no row', async () => {
  const { connector } = openTill();
  // The row keeps the order's own sequence, unlike the saved ticket, and takes '#12' from
  // `shortCode`.
  expect(await connector.transformToPackageFormat(makeOrder(INFO))).toMatchObject({
    ticketNumber: '#77',
    dailyTicketNumber: '#12',
    businessDate: '2026-03-01T00:00:00',
    totalAmount: 486.34,
    isPaid: true,
    products: [
      { id: 'p7', portionName: 'Büyük', quantity: 2, vatRate: 20 },
      { id: 'default', portionName: 'Sufle', price: 17.5 },
      { productId: 'zero' },
    ],
  });
  await expect(
    connector.transformToPackageFormat(makeOrder({ ...INFO, payment: undefined })),
  ).rejects.toThrow();
});

test('a ticket gets the address and the notes on one line each', () => {
  // The existing note must stay in front of the added ones.
  const ticket = { note: 'Kapıda' };
  updateCustomerInfoInTicket(ticket, INFO);
  expect(ticket).toMatchObject({
    address: 'Moda Cad. No:5, Kat:2, Kadıköy/İstanbul',
    note: 'Kapıda | Teslim: Zil bozuk | Müşteri Notu: Acısız',
  });
});

describe('a missing default product', () => {
  // The wait for a created product runs on timers, so the tests move the clock themselves; real
  // timers are restored for later tests.
  beforeEach(() => jest.useFakeTimers());
  afterEach(() => jest.useRealTimers());

  test('is created once for overlapping callers and found after the reload', async () => {
    // `getAllProducts` reads this variable anew on each call, so the default product appears only
    // once the reload has assigned it.
    let products = MENU;
    const host = {
      getAllProducts: () => products,
      getAllSalesCategories: async () => (products = [DEFAULT_PRODUCT]),
      getVatTemplates: () => [{ id: 'vat20' }],
      getAllCategoryList: () =>
        ['İçecek', 'Diğer Ürünler', 'Yemeksepeti'].map((name) => ({ id: name, category: { name } })),
      getMenuId: () => 'menu',
      createProduct: jest.fn(async () => DEFAULT_PRODUCT),
      addProductToMenu: jest.fn(),
    };
    const { ensureDefaultYemeksepetiProduct } = openTill(host).connector;
    // Both calls start before either is awaited, so the second has to share the creation begun by
    // the first.
    const both = Promise.all([ensureDefaultYemeksepetiProduct(), ensureDefaultYemeksepetiProduct()]);
    // Must precede `await both`: the fake clock does not move by itself, and the wait for the
    // product would not end.
    await jest.advanceTimersByTimeAsync(1000);
    expect(await both).toEqual([DEFAULT_PRODUCT, DEFAULT_PRODUCT]);
    expect(host.createProduct.mock.calls).toMatchObject([[{ price: 50, vatTemplateId: 'vat20' }]]);
    // 'Diğer Ürünler' is expected although the host also lists a 'Yemeksepeti' category.
    expect(host.addProductToMenu.mock.calls).toEqual([['default', 'menu', 'Diğer Ürünler']]);
  });

  // This host has no `createProduct` and no VAT template, so the product comes from
  // `createManualProduct` with the fallback rate, and one alert is raised.
  test('exists only on the device if the host cannot create it', async () => {
    const alerts = hearAlerts();
    const { connector } = openTill({ getAllProducts: () => [] });
    expect(await connector.ensureDefaultYemeksepetiProduct()).toMatchObject({
      name: DEFAULT_PRODUCT.name,
      vatRate: 18,
    });
    expect(alerts).toEqual([expect.stringContaining('KDV Aktif')]);
  });
});
