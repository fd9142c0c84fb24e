/** @jest-environment node */

import { setUpBranchPerTest } from '@dev/testing/setUpCloud';
import { startShift, type Waiter } from '@dev/testing/waiter';
import { apiConfigService } from '@/core/config/apiConfigService';
import { httpService } from '@/core/http/httpService';
import { patchTable } from '@/data/tables/saleTableService';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { useUnconfirmedWritesStore } from '@/data/tickets/writes/unconfirmedWritesStore';

/**
 * Each test gets its own branch, so the bills that billed adds up are those of one test.
 */
const { cloud, branch } = setUpBranchPerTest();
let waiter: Waiter;

// Stores one baklava on salon-3 before each test. That bill is the target of the merge case and
// accounts for the baklava: 1 in each expected result.
beforeEach(async () => {
  jest.spyOn(console, 'warn').mockImplementation(() => undefined);
  jest.spyOn(console, 'info').mockImplementation(() => undefined);
  // The store outlives a single test, so writes left unconfirmed by one could otherwise be
  // resolved in the next.
  useUnconfirmedWritesStore.setState(useUnconfirmedWritesStore.getInitialState());
  waiter = await startShift();
  await waiter.openTable('salon-3');
  await waiter.order('baklava');
  await send();
});

const send = () => waiter.press((screen) => screen.handleCloseTicket());

/** The units of each product on all bills. */
async function billed(): Promise<Record<string, number>> {
  const units: Record<string, number> = {};
  for (const { products } of await branch.tickets()) {
    // Adds up across lines and bills, so it does not matter on which bill the tea ends up, while a
    // second copy of it would show as cay: 4.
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

describe.each(Object.entries(ELSEWHERE))(
  'an order whose response was lost before another till has %s',
  (_, act) => {
    // The ticket is looked up before the other till acts, because a move or a merge takes it off
    // salon-1.
    const lose = async (request: string) => {
      await cloud.control('fault', { on: request, loseAnswer: true });
      await send();
      const ticket = (await branch.tickets()).find(({ tableId }) => tableId === 'salon-1');
      await act(ticket as Ticket);
    };

    test('is billed and cooked once when it is sent again', async () => {
      await waiter.openTable('salon-1');
      await waiter.order('cay', 2);
      await lose('ticketsv3');
      // The bill may now be on another table, merged or paid. This retry must find the tea that
      // the first request stored instead of adding two more.
      await send();
      expect(await billed()).toEqual({ baklava: 1, cay: 2 });
      expect(waiter.cooked.map(({ productId }) => productId)).toEqual(['baklava', 'cay']);
    });

    test('is billed and cooked once when it was added to an open bill', async () => {
      await waiter.openTable('salon-1');
      await waiter.order('ayran');
      // Stores the ayran first, so that the tea goes out as an addition to an existing ticket.
      await send();
      await waiter.openTable('salon-1');
      await waiter.order('cay', 2);
      await lose('add-product');
      await send();
      expect(await billed()).toEqual({ baklava: 1, ayran: 1, cay: 2 });
      expect(waiter.cooked.map(({ productId }) => productId)).toEqual(['baklava', 'ayran', 'cay']);
    });
  },
);
