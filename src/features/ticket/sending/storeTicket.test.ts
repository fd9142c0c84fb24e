/*
 * Runs `storeTicket` and the reload and open steps around it against the demo server, whose state
 * the tests read directly. The usual path is to order lines on the till, make one post fail, store
 * again, and compare `onCloud` with the lines that should exist exactly once. Posts go through to
 * the demo server unless a one-time fault replaces the next one. The till's ticket and the demo
 * state are shared by the tests and set anew before each.
 */
import { noAnswer, refusal } from '@dev/testing/answers';
import { makeLine, makeTicket } from '@dev/testing/tickets';
import { registerDemoMode, registerSandboxModeProvider } from '@/core/http/demoMode';
import { httpService } from '@/core/http/httpService';
import { ticketService } from '@/data/tickets/ticketService';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import * as demoMode from '@/demo/demoMode';
import { demoState } from '@/demo/demoState';
import { useTicketProductSelectionStore } from '../ticketProductSelectionStore';
import { withNewLines } from './newLines';
import { openTicket } from './openTicket';
import { reloadTicket, showCloudCopy } from './reloadTicket';
import { storeTicket } from './storeTicket';

/**
 * Taken before the spy is installed, so a fault can deliver the request itself and still choose
 * what the caller gets back.
 */
const reachCloud = httpService.post;
const post = jest.spyOn(httpService, 'post');
const patch = jest.spyOn(httpService, 'patch');

const till = useTicketProductSelectionStore.getState;
/**
 * Reads the till anew on each call, since storing replaces the ticket there and a kept reference
 * would lack the server's ids.
 */
const edited = () => till().tktCurrentTicket as Ticket;
const store = () => storeTicket(edited());

/**
 * Not reset between tests, so a `transactionId` is never used twice and a line left unconfirmed by
 * one test cannot match a line of another.
 */
let lineCount = 0;
const newLine = (productId: string) =>
  makeLine({ transactionId: `temp-${++lineCount}`, productId, orderIndex: lineCount, isNew: true });
/**
 * New lines go in front: tea and soup, then cake, give cake, tea, soup.
 */
const order = (...products: string[]) =>
  till().tktSetCurrentTicket({ ...edited(), products: [...products.map(newLine), ...edited().products] });

const TAKEAWAY = { departmentId: 'dept-gelal', departmentType: 3, businessDate: '2026-01-05' } as const;
const ON_TABLE = { ...TAKEAWAY, tableId: 't-v-2', tableName: 'V2' };

/** The product ids of each ticket that the test created on the server. */
const onCloud = () =>
  demoState
    .getOpenTickets()
    .filter(({ id }) => !id?.startsWith('tkt-demo'))
    .map(({ products }) => products.map((line) => line.productId).sort());

/**
 * Each fault hits only the next post, so it must be set right before the store it is meant for.
 * After the first two the server has nothing; after the third it has everything, though the till
 * sees a failure in all three.
 */
const FAULTS = {
  'the request is refused': () => post.mockResolvedValueOnce(refusal()),
  'the request never arrives': () => post.mockResolvedValueOnce(noAnswer),
  'the response is lost': () =>
    post.mockImplementationOnce(async (...request) => {
      await reachCloud(...request);
      return noAnswer;
    }),
};

beforeAll(() => {
  registerDemoMode(async () => demoMode);
  registerSandboxModeProvider(() => true);
  jest.spyOn(console, 'warn').mockImplementation(() => undefined);
});
beforeEach(() => {
  demoState.reset();
  // Drops the recorded calls but lets requests through; the last test compares the complete list
  // of patches.
  patch.mockClear();
  till().tktSetCurrentTicket(makeTicket(ON_TABLE));
});

test('the ticket being edited gets the server ids at once, and its lines stay unprinted', async () => {
  order('tea', 'soup');
  const ticket = await store();
  expect(edited()).toEqual(ticket);
  expect(edited().id).toBe(demoState.getOpenTickets().at(-1)?.id);
  order('cake');
  await store();
  expect(onCloud()).toEqual([['cake', 'soup', 'tea']]);
  expect(edited().products).toMatchObject(
    ['cake', 'tea', 'soup'].map((productId) => ({ productId, isSendDb: true, isNew: true })),
  );
  // The till and the server may order the lines differently, so the ids are compared sorted.
  const ids = demoState.getTicketById(String(edited().id))?.products.map((line) => line.id);
  expect(
    edited()
      .products.map((line) => line.id)
      .sort(),
  ).toEqual(ids?.sort());
});

describe.each(Object.entries(FAULTS))('when %s', (_, fault) => {
  test.each([
    { place: 'a table', start: ON_TABLE },
    { place: 'the counter', start: TAKEAWAY },
  ])('a new ticket for $place is stored once', async ({ start }) => {
    till().tktSetCurrentTicket(makeTicket(start));
    order('tea', 'soup');
    fault();
    expect(await store()).toBeNull();
    expect(edited().products.every((line) => !line.isSendDb)).toBe(true);
    // Cake joins before the retry. After a lost response the server already has tea and soup, and
    // only cake may be added; after the other faults all three go out. Both ways must end in one
    // ticket with three lines.
    order('cake');
    expect(await store()).toEqual(edited());
    expect(onCloud()).toEqual([['cake', 'soup', 'tea']]);
    expect(edited().products.every((line) => line.isSendDb && line.id)).toBe(true);
  });

  test('added lines are stored once', async () => {
    order('tea');
    await store();
    // The two soups differ only in `transactionId` and `orderIndex`, so neither may be dropped as
    // a duplicate or share the other's server id.
    order('soup', 'soup');
    fault();
    expect(await store()).toBeNull();
    await store();
    expect(onCloud()).toEqual([['soup', 'soup', 'tea']]);
    expect(new Set(edited().products.map((line) => line.id)).size).toBe(3);
  });
});

test('two calls with the same unsaved ticket store it once', async () => {
  order('tea');
  const before = edited();
  // Both calls get the same copy without an id, so the second cannot see from its argument that
  // the first has stored the line. They share a queue because the table is the same.
  const [first, second] = await Promise.all([storeTicket(before), storeTicket(before)]);
  expect(second).toEqual(first);
  expect(onCloud()).toEqual([['tea']]);
});

test('nothing is resent while the server cannot be read', async () => {
  order('tea');
  FAULTS['the response is lost']();
  await store();
  // With this read failing, the till cannot tell whether the tea arrived, so it must give up
  // instead of sending it again.
  const get = jest.spyOn(httpService, 'get').mockResolvedValueOnce(noAnswer);
  expect(await store()).toBeNull();
  get.mockResolvedValueOnce(noAnswer);
  expect(await openTicket({ tableId: ON_TABLE.tableId })).toEqual({ status: 'failed' });
  expect(await store()).not.toBeNull();
  expect(onCloud()).toEqual([['tea']]);
});

test('lines abandoned after a lost response are unprinted when their ticket is opened, except moved ones', async () => {
  // A line that has an id before it is sent was moved from another ticket, so it must not come
  // back as new.
  const moved = { ...newLine('soup'), id: 'on another ticket' };
  till().tktSetCurrentTicket({ ...edited(), products: [moved] });
  order('tea');
  FAULTS['the response is lost']();
  await store();
  till().tktSetCurrentTicket(makeTicket(TAKEAWAY));
  order('cake');
  await store();
  // The last two tickets are the abandoned one and the one with the cake, in that order.
  const [tea] = demoState.getOpenTickets().slice(-2);
  const found = withNewLines((await ticketService.getTicketById(String(tea?.id))) as Ticket);
  expect(found.products).toMatchObject([
    { productId: 'tea', isSendDb: true, isNew: true },
    { productId: 'soup', isSendDb: true, isNew: false },
  ]);
});

/**
 * Imitates a server that does not hand back the till's ids, which leaves only a line's content to
 * match it by.
 */
function dropTransactionIds(id: string): void {
  const products = demoState.getTicketById(id)?.products ?? [];
  demoState.updateTicket(id, { products: products.map((line) => ({ ...line, transactionId: undefined })) });
}

test('lines are matched by content when the server drops their transaction ids', async () => {
  order('tea');
  const id = String((await store())?.id);
  order('soup');
  FAULTS['the response is lost']();
  await store();
  dropTransactionIds(id);
  await reloadTicket();
  await store();
  expect(edited().products).toHaveLength(2);
  expect(onCloud()).toEqual([['soup', 'tea']]);
});

test('a reload during a send leaves no line twice', async () => {
  order('tea');
  const id = String((await store())?.id);
  order('soup');
  post.mockImplementationOnce(async (...request) => {
    const response = await reachCloud(...request);
    dropTransactionIds(id);
    // The reload falls between the server storing the soup and the till getting the response, so
    // the till meets the stored soup while its own still counts as unsent.
    await reloadTicket();
    return response;
  });
  await store();
  expect(edited().products).toHaveLength(2);
});

test.each([
  ['an equal one at another table', 't-v-3', ['soup', 'tea']],
  ['one with some of its lines', ON_TABLE.tableId, ['tea']],
])('an order that never arrived is not taken for %s', async (_, tableId, others) => {
  order('tea', 'soup');
  FAULTS['the request never arrives']();
  await store();
  // Without transaction ids only the table and the set of lines can tell this ticket from the one
  // that never arrived.
  const products = edited().products.map((line) => ({
    ...line,
    id: line.productId,
    transactionId: undefined,
  }));
  const { id } = demoState.createTicket({
    ...edited(),
    tableId,
    products: products.filter((line) => others.includes(line.productId)),
  });
  // This read gives the till a chance to mistake the other ticket for its own before the retry.
  await ticketService.getTicketById(String(id));
  await store();
  expect(onCloud()).toEqual([others, ['soup', 'tea']]);
});

test('a line that never arrived is not taken for an equal one that the ticket already had', async () => {
  order('tea');
  dropTransactionIds(String((await store())?.id));
  // Giving the new tea the old one's `orderIndex` makes them equal in content; what sets the old
  // one apart is that it was on the ticket before the send.
  const [{ orderIndex }] = edited().products as [TicketItem];
  till().tktSetCurrentTicket({
    ...edited(),
    products: [{ ...newLine('tea'), orderIndex }, ...edited().products],
  });
  FAULTS['the request never arrives']();
  await store();
  await store();
  expect(onCloud()).toEqual([['tea', 'tea']]);
});

test('a line edited after a lost response is not taken for its cancelled version', async () => {
  order('tea');
  FAULTS['the response is lost']();
  await store();
  till().tktSetCurrentTicket({ ...edited(), products: [{ ...edited().products[0]!, note: 'no sugar' }] });
  // Cancelling the first version is a patch, so this fault passes it by and hits the post that
  // sends the edited line.
  FAULTS['the response is lost']();
  await store();
  dropTransactionIds(String(demoState.getOpenTickets().at(-1)?.id));
  await store();
  expect(edited().products.filter((line) => line.isNew)).toMatchObject([{ note: 'no sugar' }]);
});

test('a line edited after a lost response replaces the stored one, also after a reload', async () => {
  order('tea');
  FAULTS['the response is lost']();
  await store();
  const [arrived] = demoState.getOpenTickets().at(-1)?.products ?? [];
  // The spread keeps the `transactionId`, so this is still the line that arrived with quantity 1,
  // now changed to 2.
  till().tktSetCurrentTicket({ ...edited(), products: [{ ...edited().products[0]!, quantity: 2 }] });
  const copy = await ticketService.getTicketById(String(demoState.getOpenTickets().at(-1)?.id));
  expect(showCloudCopy(copy as Ticket)).toBe(true);
  await store();
  expect(patch.mock.calls).toEqual([
    [
      expect.stringContaining('cancel-products'),
      expect.objectContaining({ ticketProductIds: [arrived?.id] }),
      {},
    ],
  ]);
  const ticket = demoState.getTicketById(String(edited().id));
  // The cancelled line stays on the server's ticket with quantity 1 beside its replacement with 2,
  // while the till shows only the latter.
  expect(ticket?.products.map((line) => line.quantity).sort()).toEqual([1, 2]);
  expect(edited().products).toMatchObject([{ quantity: 2, isSendDb: true }]);
});
