/** @jest-environment node */

import { setUpBranchPerTest } from '@dev/testing/setUpCloud';
import { startShift, type Waiter } from '@dev/testing/waiter';
import { apiConfigService } from '@/core/config/apiConfigService';
import { httpService } from '@/core/http/httpService';
import { patchTable } from '@/data/tables/saleTableService';
import { lineRequests } from '@/data/tickets/lineRequests';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { useUnconfirmedWritesStore } from '@/data/tickets/writes/unconfirmedWritesStore';

const { cloud, branch } = setUpBranchPerTest();
let waiter: Waiter;

// Each test starts with one baklava sent from salon-3, which is why it turns up in the expected
// bills and kitchen lists. That bill is also the one that the merge act joins.
beforeEach(async () => {
  jest.spyOn(console, 'warn').mockImplementation(() => undefined);
  jest.spyOn(console, 'info').mockImplementation(() => undefined);
  // The store outlives a single test, so writes that one test leaves unconfirmed would otherwise
  // still be looked up in the next.
  useUnconfirmedWritesStore.setState(useUnconfirmedWritesStore.getInitialState());
  waiter = await startShift();
  await waiter.openTable('salon-3');
  await waiter.order('baklava');
  await send();
});

const send = () => waiter.press((screen) => screen.handleCloseTicket());

/** The units of each product on all bills. */
async function billed(): Promise<Record<string, number>> {
  // Adds up over all bills, so a move or a merge does not change the result, while a repeated
  // order does: 2 cay sent twice give 4. Cancelled lines are counted too.
  const units: Record<string, number> = {};
  for (const { products } of await branch.tickets()) {
    for (const { productId, quantity } of products) units[productId] = (units[productId] ?? 0) + quantity;
  }
  return units;
}

/** What another till does to the ticket on the first table. */
const ELSEWHERE: Record<string, (ticket: Ticket) => Promise<unknown>> = {
  'moved it to a free table': ({ id = '' }) => patchTable(id, 'salon-2', '', '', false),
  'merged it into another': ({ id = '' }) => patchTable(id, 'salon-3', '', '', true),
  'taken its payment': ({ id, remainingAmount: amount }) =>
    httpService.post(`${apiConfigService.transactions}tickets/${id}/payments`, {
      paymentTypeId: 'nakit',
      amount,
    }),
};

/**
 * Reads the bill from the branch and not from the waiter's screen, so it finds an order whose
 * response the waiter never got. The bill must be on salon-1 at that moment; otherwise `find`
 * gives undefined and the act throws.
 */
const elsewhere = async (act: (ticket: Ticket) => Promise<unknown>) =>
  act((await branch.tickets()).find(({ tableId }) => tableId === 'salon-1') as Ticket);

describe.each(Object.entries(ELSEWHERE))('when another till has %s', (_, act) => {
  test('an order whose response was lost is billed and cooked once', async () => {
    await waiter.openTable('salon-1');
    await waiter.order('cay', 2);
    await cloud.control('fault', { on: 'ticketsv3', loseAnswer: true });
    await send();
    await elsewhere(act);
    // The screen still holds the order as unsent for salon-1, while its bill is by now at salon-2,
    // part of salon-3's, or paid. The retry has to recognise it there.
    await send();
    expect(await billed()).toEqual({ baklava: 1, cay: 2 });
    expect(cooked()).toEqual(['baklava', 'cay']);
  });

  test('lines that were added without a response are billed and cooked once', async () => {
    await orderAyran();
    await waiter.order('cay', 2);
    // `orderAyran` has already made the ticket, so cay goes out as an added line, and the fault is
    // set on that request instead of `ticketsv3`.
    await cloud.control('fault', { on: 'add-product', loseAnswer: true });
    await send();
    await elsewhere(act);
    await send();
    expect(await billed()).toEqual({ baklava: 1, ayran: 1, cay: 2 });
    expect(cooked()).toEqual(['baklava', 'ayran', 'cay']);
  });

  test('new lines go to an open bill', async () => {
    await orderAyran();
    await elsewhere(act);
    await waiter.order('cay', 2);
    await send();
    const bill = (await branch.tickets()).find(({ products }) =>
      products.some((line) => line.productId === 'cay'),
    );
    expect(bill).toMatchObject({ isPaid: false });
    // An open bill may lack `isCanceled`, so only the value true is ruled out.
    expect(bill).not.toHaveProperty('isCanceled', true);
    expect(cooked()).toEqual(['baklava', 'ayran', 'cay']);
  });
});

test('units that another till has gifted before the response of their order are cooked too', async () => {
  await waiter.openTable('salon-1');
  await waiter.order('cay', 3);
  await cloud.control('fault', { on: 'ticketsv3', loseAnswer: true });
  await send();
  await elsewhere(({ id = '', products: [line] }) =>
    lineRequests.changeStateOfPart(id, String(line?.id), 2, 'Gifted'),
  );
  await send();
  // The first 1 is the baklava. The 3 cay have become two lines, 1 as ordered and 2 gifted, and
  // the kitchen needs both.
  expect(waiter.cooked.map(({ quantity }) => quantity)).toEqual([1, 1, 2]);
});

test('a line that another till has cancelled before the response of its order is not sent again', async () => {
  await waiter.openTable('salon-1');
  await waiter.order('cay', 2);
  await waiter.order('ayran');
  await cloud.control('fault', { on: 'ticketsv3', loseAnswer: true });
  await send();
  await elsewhere(({ id = '', products }) =>
    lineRequests.cancel(
      id,
      products.flatMap((line) => (line.productId === 'ayran' && line.id) || []),
    ),
  );
  await send();
  // The cancelled ayran still counts as 1 in `billed`; sending it again would make 2.
  expect(await billed()).toEqual({ baklava: 1, cay: 2, ayran: 1 });
});

test('an order that was paid elsewhere before its response is not put on hold', async () => {
  await waiter.openTable('salon-1');
  await waiter.order('cay', 2);
  await cloud.control('fault', { on: 'ticketsv3', loseAnswer: true });
  await send();
  await elsewhere(ELSEWHERE['taken its payment']!);
  // The lost response hides the payment from the screen too, so the hold has to learn of it from
  // the cloud.
  await waiter.press((screen) => screen.handleHoldTicket());
  const bill = (await branch.tickets()).find(({ tableId }) => tableId === 'salon-1');
  expect(bill).toMatchObject({ isPaid: true, orderStatus: 'None' });
});

const cooked = () => waiter.cooked.map(({ productId }) => productId);

async function orderAyran(): Promise<void> {
  await waiter.openTable('salon-1');
  await waiter.order('ayran');
  await send();
  await waiter.openTable('salon-1');
}
