/** @jest-environment node */

import { type Cashier, startCashier } from '@dev/testing/cashier';
import { startDevice } from '@dev/testing/device';
import { setUpCloud } from '@dev/testing/setUpCloud';
import { act, renderHook } from '@testing-library/react-native';
import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import { useConfigStore } from '@/core/session/configStore';
import { salePaymentService } from '@/data/payments/salePaymentService';
import { placeSplit } from '@/data/tickets/splits/placeSplit';
import { ticketItemService } from '@/data/tickets/ticketItemService';
import { ticketService } from '@/data/tickets/ticketService';
import { useUnconfirmedWritesStore } from '@/data/tickets/writes/unconfirmedWritesStore';
import { useSaleVisit } from '../saleVisit';
import { storeTicket } from '../sending/storeTicket';
import { returnSplits } from './returnSplits';

/**
 * The request is carried out, but the till gets no response. The two faults below are answered
 * with an error status instead.
 */
const LOST = { loseAnswer: true };
const REFUSED = { refuse: 'Hayır', status: 400 };
const UNAVAILABLE = { refuse: 'Kapalı', status: 503 };
const QUANTITIES = 'change-quantities';
/**
 * The bills as beforeEach leaves them, so this is also the expected result wherever the split
 * lines have gone back.
 */
const UNCHANGED = ['Salon 1: 5 cay, 1 ayran', 'Salon 3: 1 baklava'];

const cloud = setUpCloud();
let waiter: Cashier;
let device: ReturnType<typeof startDevice>;

beforeAll(() => {
  for (const level of ['info', 'warn'] as const)
    jest.spyOn(console, level).mockImplementation(() => undefined);
  device = startDevice();
});

beforeEach(async () => {
  await cloud.control('clear-faults');
  // The store is module state and would carry pending splits from one test into the next.
  useUnconfirmedWritesStore.setState(useUnconfirmedWritesStore.getInitialState());
  waiter = await startCashier(cloud);
  await waiter.openTable('salon-1');
  await waiter.order('cay', 5);
  await waiter.order('ayran');
  await waiter.press((screen) => screen.handleCloseTicket());
  await waiter.openTable('salon-3');
  await waiter.order('baklava');
  await waiter.press((screen) => screen.handleCloseTicket());
  // Each test starts on Salon 1 with two of its five teas selected, so a split should leave three.
  await waiter.openTable('salon-1');
  await waiter.select('cay', 2);
  // Drops the prints of the setup orders; tests then see only what the split itself prints.
  waiter.printed.length = 0;
});

const split = () => waiter.press((screen) => screen.handleSplitItem());
const place = (tableId: string) => waiter.placeSplitLines(tableId);
const leave = () => waiter.leaveTableList();
const recover = () => act(() => returnSplits());
const fail = (on: string, fault: object) => cloud.control('fault', { on, ...fault });

async function bills(): Promise<string[]> {
  return (await waiter.tickets()).map(({ tableName, products }) => {
    // Cancelled lines and lines reduced to zero are left out, so a total shows only what is
    // billed.
    const billed = products.filter(({ state, quantity }) => state === 'None' && quantity > 0);
    const lines = billed.map(({ quantity, productId }) => `${quantity} ${productId}`);
    // Sorting makes the text independent of line order. It compares strings, and the reversal puts
    // "5 cay" before "1 ayran".
    return `${tableName}: ${lines.sort().reverse().join(', ')}`;
  });
}

async function source() {
  // Relies on Salon 1 being the first table that beforeEach orders for. Tests that change the
  // ticket from another till take their ids from here.
  const [ticket] = await waiter.tickets();
  const teaId = ticket?.products.find(({ productId }) => productId === 'cay')?.id;
  if (!ticket?.id || !teaId) throw new Error('The first ticket is missing');
  return { ticketId: ticket.id, teaId };
}

/** The till dies during its last write and starts again two days later. */
async function restart(): Promise<void> {
  await waiter.open();
  await device.restart({ duringRequest: true, hoursLater: 48 });
  // Recovery has to meet a working cloud, so that its result depends only on what was stored
  // before the restart.
  await cloud.control('clear-faults');
  expect(await recover()).toBe(true);
}

// The same cases run for both ways of placing lines: a free table gets a new ticket, an occupied
// one gets added products. `request` is the write that places the teas, and `lookUp` is the read
// that shows whether it arrived.
describe.each([
  {
    target: 'a free table',
    tableId: 'salon-2',
    request: 'ticketsv3',
    lookUp: 'regions/tables',
    placed: ['Salon 1: 3 cay, 1 ayran', 'Salon 3: 1 baklava', 'Salon 2: 2 cay'],
  },
  {
    target: 'an occupied table',
    tableId: 'salon-3',
    request: 'add-product',
    lookUp: 'GET transactions/v1/tickets/',
    placed: ['Salon 1: 3 cay, 1 ayran', 'Salon 3: 2 cay, 1 baklava'],
  },
])('two of five teas split to $target', ({ tableId, request, lookUp, placed }) => {
  test('arrive once despite a lost response and a second tap, and are not printed again', async () => {
    await split();
    await fail(request, LOST);
    await place(tableId);
    expect(waiter.errors).toEqual([]);
    // The teas are already on the target although the response was lost, so a blind second write
    // would make them four.
    await place(tableId);
    await leave();
    // Both tables are opened before the prints are checked, so a reprint on opening would be
    // noticed too.
    await waiter.openTable(tableId);
    await waiter.openTable('salon-1');
    expect(await bills()).toEqual(placed);
    expect(waiter.printed).toEqual([]);
  });

  test.each([REFUSED, UNAVAILABLE])('go back after the response $status', async (fault) => {
    await split();
    await fail(request, fault);
    await place(tableId);
    // The failed placement is reported once; the lines go back only when the table list is left.
    expect(waiter.errors).toHaveLength(1);
    await leave();
    expect(await bills()).toEqual(UNCHANGED);
  });

  test('do not go back while the target cannot be checked', async () => {
    await split();
    await fail(request, LOST);
    // Makes the look-up fail as well, set up when the next request starts. The till then knows
    // neither that the write arrived nor that it failed.
    device.beforeNextRequest = () => fail(lookUp, { ...UNAVAILABLE, times: 99 });
    await place(tableId);
    await leave();
    // Returning the teas now could bill them twice, on the target and on Salon 1, so they stay
    // pending until the look-up works.
    expect(await recover()).toBe(false);
    await cloud.control('clear-faults');
    expect(await recover()).toBe(true);
    expect(await bills()).toEqual(placed);
  });

  test('are not sent again after a lost response, however often the table is tapped', async () => {
    await split();
    await fail(request, LOST);
    device.beforeNextRequest = () => fail(lookUp, { ...UNAVAILABLE, times: 99 });
    // Two taps happen while the target cannot be read and a third after it can. A resend on any of
    // them would put more than two teas on the target.
    for (let tap = 0; tap < 2; tap++) await place(tableId);
    await cloud.control('clear-faults');
    await place(tableId);
    expect(await bills()).toEqual(placed);
  });

  test('stay there after a restart during the request', async () => {
    await split();
    await place(tableId);
    await restart();
    expect(await bills()).toEqual(placed);
  });

  test('stay there when the screen is left during the request', async () => {
    await split();
    let leaving: Promise<void> | undefined;
    device.beforeNextRequest = async () => {
      // The promise is kept and not awaited here, so leaving overlaps with the placement. The test
      // awaits it below, before it reads the bills.
      leaving = leave();
    };
    await place(tableId);
    await leaving;
    expect(await bills()).toEqual(placed);
  });
});

test('the lines stay off the ticket while a table is being chosen, and go back on cancel', async () => {
  await split();
  // Recovery passes over lines that a screen is still placing, so Salon 1 stays at three teas.
  await recover();
  expect(await bills()).toContain('Salon 1: 3 cay, 1 ayran');
  await leave();
  // The choice has ended and the teas are back, so this late tap must move nothing and give one
  // error.
  await place('salon-2');
  expect([await bills(), waiter.errors]).toEqual([UNCHANGED, [expect.any(String)]]);
  expect(waiter.printed).toEqual([]);
});

test.each([
  { outcome: 'was carried out', fault: LOST },
  { outcome: 'never arrived', fault: UNAVAILABLE },
])('a restart leaves five teas if the last request $outcome', async ({ fault }) => {
  // If the split was carried out, the cloud has 3 teas and recovery must add 2. If it never
  // arrived, the cloud still has 5, and adding 2 would make 7.
  await fail(QUANTITIES, fault);
  await split();
  await restart();
  expect(await bills()).toEqual(UNCHANGED);

  await waiter.openTable('salon-1');
  await waiter.select('cay', 2);
  await split();
  // Now the return is hit. If it was carried out, the cloud is back at 5 and a repeat would make
  // 7; if it never arrived, the cloud has 3 and still needs the 2.
  await fail(QUANTITIES, fault);
  await leave();
  await restart();
  expect(await bills()).toEqual(UNCHANGED);
});

test('a split that is repeated after a request that never arrived moves two teas and returns none', async () => {
  await fail(QUANTITIES, UNAVAILABLE);
  await split();
  // The first attempt took nothing off. If it still counted as pending, recover would add two teas
  // to the three left on Salon 1.
  await split();
  await place('salon-2');
  await recover();
  expect(await bills()).toEqual(['Salon 1: 3 cay, 1 ayran', 'Salon 3: 1 baklava', 'Salon 2: 2 cay']);
});

test('nothing more is split off while an earlier split cannot be returned', async () => {
  await split();
  await fail(QUANTITIES, UNAVAILABLE);
  await leave();
  await waiter.openTable('salon-1');
  await waiter.select('cay', 1);
  // Set again so that returning the earlier split keeps failing while the next one is tried. If
  // that one went ahead, Salon 1 would drop from 3 teas to 2.
  await fail(QUANTITIES, UNAVAILABLE);
  await split();
  expect(await bills()).toContain('Salon 1: 3 cay, 1 ayran');
  await recover();
  expect(await bills()).toEqual(UNCHANGED);
});

test('an unprinted line prints once with all its units, although the split had to reload the ticket', async () => {
  await waiter.order('baklava', 3);
  // Stores the three units without printing them, so the split has to carry over that they are
  // still unprinted.
  await storeTicket(waiter.edited());
  await waiter.select('baklava');
  // The lost response is what makes the split reload the ticket.
  await fail(QUANTITIES, LOST);
  await split();
  await place('salon-2');
  // Opening all three tables would bring out a second print or one with fewer units.
  for (const tableId of ['salon-2', 'salon-1', 'salon-3']) await waiter.openTable(tableId);
  expect(waiter.printed).toEqual(['kitchen: 3x Fistikli Baklava']);
});

test('a new ticket is not looked for from another branch, where it would count as missing', async () => {
  await split();
  await fail('ticketsv3', LOST);
  // The new ticket exists, but the check for it fails, so the split is still undecided when the
  // branch changes.
  device.beforeNextRequest = () => fail('regions/tables', UNAVAILABLE);
  await place('salon-2');
  // In the other branch the new ticket cannot be found. Taking that for a failed placement would
  // return the teas, with 5 on Salon 1 and 2 more on Salon 2.
  useAuthCoreStore.setState({ authBranchId: 'other.test:kadikoy' });
  await cloud.openBranch('other.test');
  await leave();
  useAuthCoreStore.setState({ authBranchId: null });
  await cloud.openBranch(waiter.branchId.replace(':kadikoy', ''));
  // Back in its own branch the split can be checked, and the ticket on Salon 2 settles it.
  await recover();
  expect(await bills()).toEqual(['Salon 1: 3 cay, 1 ayran', 'Salon 3: 1 baklava', 'Salon 2: 2 cay']);
});

test.each([
  ['whether their ticket is open', ['get-all-open-tickets', 'regions/tables']],
  ['what is on their ticket', ['GET transactions/v1/tickets/']],
])('the lines do not go back before it is known %s', async (_, reads) => {
  await split();
  // With these reads failing, leaving the table list cannot tell where the lines belong, so they
  // wait for recover.
  for (const read of reads) await fail(read, { ...UNAVAILABLE, times: 9 });
  await leave();
  await cloud.control('clear-faults');
  await recover();
  expect(await bills()).toEqual(UNCHANGED);
});

test('returned lines are added to what another till has left', async () => {
  await split();
  const { ticketId, teaId } = await source();
  // Another till lowers the remaining 3 teas to 1. The return adds its 2 to that and gives 3;
  // writing back the old quantity would give 5.
  await ticketItemService.changeTicketItemListQuantity(ticketId, [
    { ticketProductId: teaId, newQuantity: 1 },
  ]);
  await leave();
  expect(await bills()).toContain('Salon 1: 3 cay, 1 ayran');
});

test('lines whose return had no response do not go back again after another till has added one', async () => {
  await split();
  await fail(QUANTITIES, LOST);
  await leave();
  const { ticketId, teaId } = await source();
  // The return did arrive and made 5 teas, then another till made it 6. Recovery must recognise
  // its own earlier return, since a repeat would give 8.
  await ticketItemService.changeTicketItemListQuantity(ticketId, [
    { ticketProductId: teaId, newQuantity: 6 },
  ]);
  await recover();
  expect(await bills()).toContain('Salon 1: 6 cay, 1 ayran');
});

test('lines go back whose split had no response before another till took one more off', async () => {
  await fail(QUANTITIES, LOST);
  // The split is carried out, but its response is lost and the ticket cannot be read, so the till
  // does not know that 3 teas are left.
  device.beforeNextRequest = () => fail('GET transactions/v1/tickets/', { ...UNAVAILABLE, times: 9 });
  await split();
  await cloud.control('clear-faults');
  const { ticketId, teaId } = await source();
  // With 2 teas on the ticket, the return has to give 4. Judging by the quantity alone could not
  // tell the split from the change made here.
  await ticketItemService.changeTicketItemListQuantity(ticketId, [
    { ticketProductId: teaId, newQuantity: 2 },
  ]);
  await recover();
  expect(await bills()).toContain('Salon 1: 4 cay, 1 ayran');
});

test('a line that was cancelled in the meantime is added again, once', async () => {
  await split();
  const { ticketId, teaId } = await source();
  await ticketItemService.cancelTicketItem(ticketId, [teaId]);
  // The cancelled line cannot take the teas back, so they are added as a new line. That response
  // is lost too, and recover must find the line instead of adding it again, which would make 4.
  await fail('add-product', LOST);
  await leave();
  expect(await recover()).toBe(true);
  expect(await bills()).toContain('Salon 1: 2 cay, 1 ayran');
});

test('the lines get a new ticket of the current day on their table if theirs was closed', async () => {
  await split();
  await ticketService.closeTicket((await source()).ticketId);
  // Moves the till to another business day after the split, to show that the new ticket takes the
  // current day and not that of the closed one.
  act(() => useConfigStore.getState().setConfigBusinessDate({ date: '2099-01-01', isOpen: true }));
  await leave();
  // The closed ticket keeps its three teas, so Salon 1 is listed twice and the new ticket comes
  // third.
  expect(await bills()).toEqual(['Salon 1: 3 cay, 1 ayran', 'Salon 3: 1 baklava', 'Salon 1: 2 cay']);
  expect((await waiter.tickets())[2]?.businessDate).toMatch('2099-01-01');
});

test('the lines go back if the target was locked after the plan was drawn', async () => {
  await split();
  const [, target] = await waiter.tickets();
  // Locks the ticket through the service, so the table list on screen does not know of it when the
  // table is tapped.
  await ticketService.changeTicketLocked(String(target?.id), true);
  await place('salon-3');
  await leave();
  expect(await bills()).toEqual(UNCHANGED);
});

test('the lines go back if the target was cancelled after the plan was drawn', async () => {
  await split();
  const [, target] = await waiter.tickets();
  await ticketService.cancelTicket(String(target?.id));
  const { lines = [] } = useUnconfirmedWritesStore.getState().splits[0] ?? {};
  // Calls placeSplit directly with the id of the cancelled ticket; false means that the lines were
  // not placed and still have to go back.
  expect(await placeSplit(lines, { ticketId: String(target?.id) })).toBe(false);
  await leave();
  expect(await bills()).toContain(UNCHANGED[0]);
});

test('the lines go back at once if the sale screen was left while they were taken off', async () => {
  const visit = renderHook(useSaleVisit).result.current;
  // Ends the visit while the split's request is on its way. No test step leaves the table list
  // here, so the split itself has to return the teas.
  device.beforeNextRequest = () => Object.assign(visit, { isOver: true });
  await split();
  expect(await bills()).toEqual(UNCHANGED);
});

test('nothing is taken off if the sale screen was left while unsent lines were stored', async () => {
  await waiter.order('baklava');
  const visit = renderHook(useSaleVisit).result.current;
  device.beforeNextRequest = () => Object.assign(visit, { isOver: true });
  await split();
  // The message for returned lines contains this text, so its absence shows that nothing was taken
  // off and put back.
  expect(waiter.alerts.filter((text) => text.includes('geri eklendi'))).toEqual([]);
});

test('no product is added during the split, since leaving the screen would discard it', async () => {
  // Orders a product while the split is running; the ticket must keep its two lines, tea and
  // ayran.
  device.beforeNextRequest = () => waiter.order('baklava');
  await split();
  expect(waiter.edited().products).toHaveLength(2);
});

// The amounts imply 25 for a tea and 45.5 for the ayran, 170.5 in all. Cancelling 3 teas leaves
// 95.5, and paying 120 leaves 50.5.
test.each([
  [
    'cancelled some',
    'Salon 1: 2 cay, 1 ayran',
    95.5,
    (ticketId: string, teaId: string) =>
      ticketItemService.changeProductStateByQuantity(ticketId, teaId, 3, 'Canceled'),
  ],
  [
    'been paid for some',
    'Salon 1: 5 cay, 1 ayran',
    50.5,
    (ticketId: string) => salePaymentService.addPayment(ticketId, { paymentTypeId: 'nakit', amount: 120 }),
  ],
])('nothing is split if another till has %s; the ticket is reloaded', async (_, bill, owed, change) => {
  const { ticketId, teaId } = await source();
  await change(ticketId, teaId);
  await split();
  expect(await bills()).toContain(bill);
  // Both amounts that owed() gives must show the other till's change, which proves that the ticket
  // was reloaded.
  expect(waiter.owed()).toEqual([owed, owed]);
  expect(useUnconfirmedWritesStore.getState().splits).toEqual([]);
});
