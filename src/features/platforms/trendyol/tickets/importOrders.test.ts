/*
 * Drives the import of Trendyol orders through the connector, from the raw package to the saved
 * ticket, its print and its acceptance. The host is replaced by callbacks: `saved` collects the
 * tickets, and `steps` records the side effects as text in the order they happen. The faked relay
 * adds a step of its own when an order is accepted. The common callbacks are set before each test,
 * and single tests override some of them, which relies on `setCallbacks` keeping those it is not
 * given.
 */
import { answer } from '@dev/testing/answers';
import { fakeRelay } from '@dev/testing/platforms/fakeRelay';
import { trendyolOrder, trendyolSettings } from '@dev/testing/platforms/trendyol';
import { getResetIntegrationMatch } from '@/data/integrations/integrationMatches';
import type { PrinterTemplate } from '@/data/printers/templateTypes';
import { ticketTotals } from '@/data/tickets/ticketTotals';
import type { Ticket } from '@/data/tickets/ticketTypes';
import type { TrendyolOrder } from '../orders/orderTypes';
import { trendyolFullService as connector } from '../trendyolFullService';

/**
 * Stands in on the ticket for products without a usable match. It is offered only through the
 * categories, not through `getAllProducts`.
 */
const DEFAULT_PRODUCT = {
  id: 'default',
  name: 'Varsayılan Trendyol Ürünü',
  portions: [{ id: 'd1', name: 'Tek' }],
};
const KEBAB = { id: 'kebab', name: 'Adana', vatRate: 10, portions: [{ id: 'p7', name: 'Büyük' }] };
const settings = trendyolSettings({ automaticallyAcceptOrder: true });

const match = (integratorId: string, objectId: string, integrationCompany = 'TrendyolYemek') => ({
  ...getResetIntegrationMatch(),
  integratorId,
  objectId,
  integrationCompany,
});
const template = (printOnlineTicket: boolean) =>
  ({ object: { templateSettings: { printOnlineTicket } } }) as PrinterTemplate;

let saved: Ticket[];
let steps: string[];

// `push` returns the new length, so the first saved ticket gets the id "t1". Of the three matches
// only the one for 501 is usable: 502 belongs to another platform, and 503 points to an object
// that is not in the menu.
beforeEach(() => {
  jest.spyOn(console, 'info').mockImplementation();
  jest.spyOn(console, 'warn').mockImplementation();
  saved = [];
  steps = [];
  fakeRelay().on('/picked', () => answer(steps.push('accept')));
  connector.setCallbacks({
    getIntegrationMatches: async () => [
      match('502', 'p7', 'GetirYemek'),
      match('501', 'p7'),
      match('503', 'gone'),
    ],
    getAllProducts: () => [KEBAB],
    getCategories: () => [{ id: 'c1', products: [KEBAB, DEFAULT_PRODUCT] }],
    getVatTemplates: () => [{ id: 'vat8', name: 'KDV %8' }],
    getPrinterTemplates: () => [template(false), template(true)],
    saveTicket: async (ticket) => `t${saved.push(ticket)}`,
    updateTicketStatus: async (id, status) => steps.push(`${id} ${status}`),
    triggerOnlinePrint: async ({ id }) => steps.push(`print ${id}`),
    onError: (_error, operation) => steps.push(`error in ${operation}`),
  });
});
// Undoes the fake timers of the last test, even if that test fails halfway.
afterEach(() => jest.useRealTimers());

const importOrder = (changes?: Partial<TrendyolOrder>) =>
  connector.autoCreateTrendyolOrder(trendyolOrder(changes), settings);

test("an order with extras becomes a ticket with the platform's total", async () => {
  expect(await importOrder()).toBe('t1');
  const ticket = saved[0]!;
  expect(ticket).toMatchObject({
    totalAmount: 853.6,
    remainingAmount: 853.6,
    departmentId: 'paket',
    ticketNumber: '#1042',
    customerName: 'Ayşe Yılmaz',
    isCanceled: false,
  });
  // The total is worked out again from the lines, so the ticket's own sum and its lines have to
  // agree.
  expect(ticketTotals(ticket).total).toBeCloseTo(853.6, 6);
  // Unmatched products come first, then the matched one, then the extras. Lines on the default
  // product keep the platform's name in the portion name, so staff can still tell what was
  // ordered.
  expect(
    ticket.products.map((line) => [
      line.portionId,
      line.portionName,
      line.quantity,
      line.orderIndex,
      line.vatRate,
    ]),
  ).toEqual([
    ['d1', 'Trendyol: Ayran', 3, 1, 8],
    ['d1', 'Trendyol: Eşleşmeyen Ürün 3', 1, 1, 8],
    ['p7', 'Büyük', 2, 3, 20],
    ['d1', 'Trendyol Ek: Ekstra Lavaş', 1, 2, 8],
    ['d1', 'Trendyol Ek: Acılı', 1, 2, 8],
  ]);
});

// The five entries are the lines of the sample order, extras included. `toMatchObject` also
// compares an array's length, so a missing line would fail as well.
test.each([
  ['PAY_WITH_ON_DELIVERY', false, null],
  ['ONLINE', true, expect.any(String)],
])('the payment %s makes the ticket and its lines paid: %s', async (paymentType, isPaid, lastPaymentDate) => {
  await importOrder({ payment: { paymentType } });
  expect(saved[0]).toMatchObject({ isPaid, products: Array(5).fill({ isPaid, lastPaymentDate }) });
});

// The last two columns are the returned id and the expected steps. An order that is already
// accepted gets its status written before the print and is not accepted again. A refused save ends
// everything without an error, while a failed print is reported but does not hold back the
// acceptance.
test.each([
  ['a new order', {}, {}, 't1', ['print t1', 'accept']],
  ['an accepted order', { packageStatus: 'Picking' }, {}, 't1', ['t1 Prepared', 'print t1']],
  ['no online template', {}, { getPrinterTemplates: () => [template(false)] }, 't1', ['accept']],
  ['a refused save', {}, { saveTicket: async () => null }, null, []],
  ['no default product', {}, { getCategories: () => [] }, null, ['error in autoCreateTrendyolOrder']],
  [
    'a failed print',
    {},
    { triggerOnlinePrint: () => Promise.reject(new Error('Kağıt yok')) },
    't1',
    ['error in checkAndTriggerOnlinePrint', 'accept'],
  ],
])('printing and acceptance with %s', async (_name, order, callbacks, id, expected) => {
  connector.setCallbacks(callbacks);
  expect(await importOrder(order)).toBe(id);
  expect(steps).toEqual(expected);
});

test('a new order waits for the staff unless acceptance is automatic', async () => {
  await connector.autoCreateTrendyolOrder(trendyolOrder(), trendyolSettings());
  expect(steps).toEqual(['print t1']);
});

// Order 1 is held, since the number matches the text "1", and counts as both success and skipped.
// Order 2 is 31 minutes old and only skipped. Order 3 and the null fail. The first 5 is saved, and
// its repeat counts like a held order. That makes 3 successes and 3 skipped with a single ticket
// saved. The ticket with the broken text must not upset the search.
test('a batch skips held, old and repeated orders, survives malformed ones and prints nothing', async () => {
  const orders = [
    trendyolOrder({ id: 1 }),
    trendyolOrder({ id: 2, packageCreationDate: Date.now() - 31 * 60_000 }),
    trendyolOrder({ id: 3, lines: [{} as never] }),
    null as never,
    trendyolOrder({ id: 5 }),
    trendyolOrder({ id: 5 }),
  ];
  const tickets = [{ integrationOrderId: '{"id' }, { integrationOrderId: '{"id":"1"}' }];
  expect(await connector.bulkImportOrders(orders, settings, undefined, tickets)).toMatchObject({
    success: 3,
    skipped: 3,
    failed: [{ orderId: 3, error: 'Sipariş kaydedilemedi' }, {}],
  });
  expect(saved).toHaveLength(1);
  expect(steps).toEqual(['error in autoCreateTrendyolOrder', 'accept']);
});

// The categories stay empty even after the creation, so the import has to go on with the product
// that `createProduct` returned. That product has no portions, hence the generated portion id.
test('a created default product that never appears in the menu is still used', async () => {
  jest.useFakeTimers();
  const createProduct = jest.fn(async () => ({ id: 'new', name: '' }));
  const names = ['Çorba', 'Diğer', 'Trendyol Menü'];
  connector.setCallbacks({
    getCategories: () => [],
    getAllCategoryList: () => names.map((name) => ({ id: name, category: { name } })),
    createProduct,
  });
  // Not awaited yet: the import waits on timers that stand still until the next line advances
  // them.
  const imported = importOrder();
  await jest.advanceTimersByTimeAsync(1500);
  expect(await imported).toBe('t1');
  expect(createProduct).toHaveBeenCalledWith(
    expect.objectContaining({ price: 50, vatTemplateId: 'vat8', categoryId: 'Diğer' }),
  );
  expect(saved[0]?.products[0]).toMatchObject({ productId: 'new', portionId: expect.stringMatching(/-4/) });
});
