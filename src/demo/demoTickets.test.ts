/*
 * Drives the demo routes by method and path, and checks tickets and tables through the read routes
 * instead of looking into demoState. The ask helper sends a request to the route table and returns
 * the reply's data; readTicket and readTable build on it. Routes are registered once and the state
 * is reset before each test, so the fixtures' amounts and the first ticket number 100 do not
 * depend on the order of the tests.
 */
import type { SalesRegion } from '@/data/tables/tableTypes';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { ensureDemoRoutesRegistered } from './demoFamilies';
import { matchDemoRoute } from './demoRouteTable';
import { demoState } from './demoState';

/**
 * The optional chaining gives undefined when no reply comes back. toBeNull does not accept that,
 * so a missing route cannot pass for a paid ticket.
 */
const ask = async (method: string, path: string, body?: unknown) =>
  (await matchDemoRoute(method, `https://cloud.example/transactions/v1/${path}`, body))?.data;
const readTicket = (id: string) => ask('GET', `tickets/${id}`) as Promise<Ticket>;
const readTable = async (id: string) => {
  const areas = (await ask('GET', 'definitions/regions/tables')) as SalesRegion[];
  return areas.flatMap((area) => area.tables ?? []).find((table) => table.id === id);
};
const FREE = { currentTicketId: null, totalAmount: null, lastUpdatedDate: null, isOpen: false };

beforeAll(ensureDemoRoutesRegistered);
beforeEach(demoState.reset);

test('a sent ticket occupies its table until it is paid', async () => {
  const order = {
    tableId: 't-v-2',
    totalAmount: 395,
    remainingAmount: 430,
    products: [
      { productId: 'prd-adana', price: 340, quantity: 1 },
      { productId: 'prd-kola', price: 55, quantity: 1 },
    ],
  };
  const sent = (await ask('POST', 'department/dept-restoran/ticketsv3', order)) as {
    ticketId: string;
    productIds: string[];
  };
  const ticket = await readTicket(sent.ticketId);
  // The order claims that 430 is owed, yet 395 is expected: the sent remainder must give way to
  // the total, 340 + 55.
  expect(ticket).toMatchObject({ ticketNumber: 'T-100', dailyTicketNumber: '100', remainingAmount: 395 });
  expect(ticket.products.map((line) => line.id)).toEqual(sent.productIds);
  expect(await readTable('t-v-2')).toMatchObject({
    currentTicketId: sent.ticketId,
    totalAmount: 395,
    isOpen: true,
  });

  await ask('POST', `tickets/${sent.ticketId}/payments`, { amount: 100 });
  expect(await readTicket(sent.ticketId)).toMatchObject({
    remainingAmount: 295,
    payments: [{ amount: 100 }],
  });
  await ask('POST', `tickets/${sent.ticketId}/payments`, { amount: 295 });
  expect(await readTicket(sent.ticketId)).toBeNull();
  expect(await readTable('t-v-2')).toMatchObject(FREE);
});

test('partial payments that add up to the total settle the ticket', async () => {
  await ask('PUT', 'tickets/tkt-demo-1', { totalAmount: 100.1, remainingAmount: 100.1 });
  // The parts add up to 100.1, but repeated subtraction in binary floating point can leave a tiny
  // rest, which must not keep the ticket open. Each payment is awaited so that it starts from the
  // previous remainder.
  for (const amount of [33.37, 33.37, 33.36]) await ask('POST', 'tickets/tkt-demo-1/payments', { amount });
  expect(await readTicket('tkt-demo-1')).toBeNull();
});

test('new lines increase the total, gifts do not, and payments are kept', async () => {
  const gift = { price: 120, quantity: 1, state: 'Gifted' };
  await ask('POST', 'tickets/tkt-demo-2/add-product', { products: [{ price: 55, quantity: 1 }, gift] });
  // 310 + 55 = 365, without the gift's 120. The 30 already paid stays paid, so 335 is owed.
  expect(await readTicket('tkt-demo-2')).toMatchObject({ totalAmount: 365, remainingAmount: 335 });
  expect(await readTable('t-s-3')).toMatchObject({ totalAmount: 365 });
});

// The two burgers cost 310 each, 620 in all. The rows expect 2 x 400, 2 x (310 + 10), 3 x 310, and
// one unit of 310 left after a gift or a payment.
test.each([
  { path: 'products/LINE/change-price', body: { newPrice: 400 }, owed: 800 },
  { path: 'products/LINE/add-property', body: { propertyName: 'Bol sos', price: 10 }, owed: 640 },
  { path: 'products/change-quantities', body: { newQuantity: 3 }, owed: 930 },
  { path: 'change-products-state-by-quantity', body: { quantity: 1, state: 'Gifted' }, owed: 310 },
  { path: 'products/payment', method: 'POST', body: { quantity: 1, amount: 310 }, owed: 310 },
])('$path changes what two burgers cost', async ({ path, method = 'PATCH', body, owed }) => {
  const { id = '' } = (await readTicket('tkt-demo-4')).products[0]!;
  const units = [{ ...body, ticketProductId: id }];
  // The routes read different field names, so one request carries the line id and the quantities
  // in each shape.
  const request = { ...body, productId: id, products: units, productQuantities: units };
  await ask(method, `tickets/tkt-demo-4/${path.replace('LINE', id)}`, request);
  expect(await readTicket('tkt-demo-4')).toMatchObject({ remainingAmount: owed });
});

test('a held order is on the list of held ones until it is paid', async () => {
  const department = 'department/dept-gelal/tickets';
  const order = { products: [{ price: 85, quantity: 1 }], totalAmount: 85 };
  // Of the two orders only the first is held later, so a count of 1 shows that the list filters by
  // status.
  const [{ ticketId }] = (await Promise.all([1, 2].map(() => ask('POST', `${department}v3`, order)))) as [
    { ticketId: string },
  ];
  const listHeld = () => ask('GET', `${department}?OrderStatus=Pending`);
  await ask('POST', `${department}/update-ticket-status`, { ticketId, status: 'Pending' });
  expect(await listHeld()).toMatchObject({ count: 1, dataList: [{ id: ticketId }] });
  await ask('POST', `tickets/${ticketId}/payments`, { amount: 85 });
  expect(await listHeld()).toMatchObject({ count: 0 });
});

test('moving a ticket frees its table or reveals the other ticket on it', async () => {
  const moveTo = (newTableId: string) => ask('PATCH', 'tickets/tkt-demo-4/change-table', { newTableId });
  await moveTo('t-s-1');
  expect(await readTable('t-b-2')).toMatchObject(FREE);
  expect(await readTable('t-s-1')).toMatchObject({ currentTicketId: 'tkt-demo-4', totalAmount: 620 });
  // Leaving t-s-1 has to bring back tkt-demo-1, which was on that table all along.
  await moveTo('t-v-1');
  expect(await readTable('t-s-1')).toMatchObject({ currentTicketId: 'tkt-demo-1', totalAmount: 450 });
  expect(await readTable('t-v-1')).toMatchObject({ currentTicketId: 'tkt-demo-4', totalAmount: 620 });
});

test('mutating a response does not change the demo state', async () => {
  const ticket = await readTicket('tkt-demo-1');
  ticket.products[0]!.note = 'acısız';
  Object.freeze(ticket.products);
  // Passes only if the first reply did not share its line objects with the state.
  expect((await readTicket('tkt-demo-1')).products[0]).not.toHaveProperty('note');
});
