/** @jest-environment node */

import { answer } from '@dev/testing/answers';
import { type Cashier, startCashier } from '@dev/testing/cashier';
import { setUpCloud } from '@dev/testing/setUpCloud';
import { httpService } from '@/core/http/httpService';
import { sessionSource } from '@/core/http/sessionSource';
import { type Branch, useBTMStore } from '@/core/session/btmStore';
import { DepartmentType } from '@/core/types/departmentType';
import { salePaymentService } from '@/data/payments/salePaymentService';
import { patchTable } from '@/data/tables/saleTableService';
import { isTicketOpen } from '@/data/tickets/findOpenTickets';
import { lineRequests } from '@/data/tickets/lineRequests';
import { postRecall, ticketService } from '@/data/tickets/ticketService';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { changeOnce } from '@/data/tickets/writes/changeOnce';
import { sendAddedLines } from '@/data/tickets/writes/sendLines';
import { addReview } from '@/data/tickets/writes/unconfirmedWrites';
import { useUnconfirmedWritesStore } from '@/data/tickets/writes/unconfirmedWritesStore';
import { useDepartmentStore } from '../departmentStore';
import { placeNewLines } from './placeNewLines';
import { reviewBills } from './reviewBills';
import { takeOffHold } from './takeOffHold';

/**
 * The slips as waiter.printed lists them. A dish that was cooked twice would appear twice.
 */
const [AYRAN, CAY] = ['kitchen: 1x Ayran', 'kitchen: 1x Cay'];

const cloud = setUpCloud();
let waiter: Cashier;

beforeEach(async () => {
  useUnconfirmedWritesStore.setState(useUnconfirmedWritesStore.getInitialState());
  // The lock test uses this id as lockedBy, which makes the lock count as this till's own.
  useBTMStore.setState({ selectedBranch: { id: 'branch' } as Branch });
  waiter = await startCashier(cloud);
});

/**
 * Changes the copy on the screen only. The bill in the cloud stays as it was.
 */
const change = (fields: Partial<Ticket>) =>
  waiter.press((screen) => screen.setTicket((ticket) => ({ ...ticket, ...fields })));
const send = () => waiter.press((screen) => screen.handleCloseTicket());
/** The table and the products of each bill that was not cancelled. */
const bills = async () =>
  (await waiter.tickets())
    .filter((ticket) => !('isCanceled' in ticket))
    .map(({ tableName, products }) => [tableName, ...products.map(({ productId }) => productId)].join(' '));

/** Leaves the table's bill on the screen, with an unsent tea. */
async function addTea(): Promise<string> {
  // The ayran is stored and printed before the bill is opened again, so the ticket on the screen
  // has one stored line and one unsent line.
  await waiter.openTable('salon-1');
  await waiter.order('ayran');
  await send();
  await waiter.openTable('salon-1');
  await waiter.order('cay');
  return String(waiter.edited().id);
}

test('a bill that another till has locked stays as it is, however often the user tries', async () => {
  // The lock is set after the tea was ordered, so the copy on the screen does not show it yet.
  await ticketService.changeTicketLocked(await addTea(), true);
  // The second round starts with whatever the first refusal has left on the screen. Neither the
  // send nor the cancel may get through then.
  for (let tap = 0; tap < 2; tap++) {
    await send();
    await waiter.press((screen) => screen.handleCancelTicket());
  }
  expect([await bills(), waiter.printed]).toEqual([['Salon 1 ayran'], [AYRAN]]);

  // The print of the bill locks it too, but not for the till that printed it.
  await change({ isLocked: true, lockedBy: 'branch' });
  // The test has not unlocked the bill in the cloud, so this send depends on whose lock it is.
  await send();
  expect([await bills(), waiter.printed]).toEqual([['Salon 1 ayran cay'], [AYRAN, CAY]]);
});

test('new lines follow their bill to the table to which another till has moved it', async () => {
  await patchTable(await addTea(), 'salon-2', '', '');
  // The kitchen's slip shows it too.
  expect(await placeNewLines({ ticket: waiter.edited() })).toMatchObject({ tableName: 'Salon 2' });
  // For an open bill placeNewLines returns the current copy without starting it on the screen, so
  // the send has to find Salon 2 again.
  await send();
  expect(await bills()).toEqual(['Salon 2 ayran cay']);
});

test('an order for a table that is no longer free joins its bill, unless the user wants two', async () => {
  await waiter.openTable('salon-1');
  await waiter.order('ayran');
  await send();
  // The additional order comes first, so the table already has two bills when the tea looks for
  // one. It must join the ayran and leave the baklava alone.
  for (const isAdditional of [true, false]) {
    // The table list is outdated and shows the table as free.
    await waiter.open({ tableId: 'salon-1', tableName: 'Salon 1', isAdditional });
    await waiter.order(isAdditional ? 'baklava' : 'cay');
    await send();
  }
  await waiter.open();
  // Another branch does not have the table.
  const other = String(sessionSource.branchId()).replace('kadikoy', 'yeni');
  const inOther = jest.spyOn(sessionSource, 'branchId').mockReturnValue(other);
  useBTMStore.setState({ selectedBranch: { id: other } as Branch });
  // A review in the wrong branch must neither merge the bills nor give up on them, because the
  // tea's bill is still to be merged afterwards.
  await reviewBills();
  inOther.mockRestore();
  useBTMStore.setState({ selectedBranch: { id: 'branch' } as Branch });
  await cloud.control('fault', { on: 'change-table', refuse: 'Kapalı', status: 503 });
  // The refused change-table request makes the first review return false, which means that
  // something is left to do. The second one completes the merge and returns true.
  expect([await reviewBills(), await reviewBills()]).toEqual([false, true]);
  expect(await bills()).toEqual(['Salon 1 ayran cay', 'Salon 1 baklava']);
  const others = waiter.alerts.filter((text) => text !== 'Adisyon gönderildi.');
  // One message in spite of three reviews: the user hears of the merge once, when it has
  // succeeded.
  expect(others).toEqual([expect.stringContaining('birleştirildi')]);
});

test('the second bill of a table is merged once it has left the screen and its order has printed', async () => {
  await addTea();
  await waiter.open({ tableId: 'salon-1', tableName: 'Salon 1' });
  await waiter.order('baklava');
  // Stores the baklava without printing it. The slip follows further down, at printUnprintedLines.
  await waiter.press((screen) => screen.onSaveTicket());
  const { id } = waiter.edited();
  const countBills = async () => {
    await reviewBills();
    return (await bills()).length;
  };
  await waiter.open();
  // The bill has left the screen but its slip is still due, so it is not merged yet.
  expect(await countBills()).toBe(2);
  await waiter.open({ id });
  await waiter.press((screen) => screen.printUnprintedLines());
  // Now the slip has printed but the bill is on the screen, which also holds the merge back.
  expect(await countBills()).toBe(2);
  await waiter.open();
  expect(await countBills()).toBe(1);
});

test.each([
  { bill: 'closed without a debt', isGifted: true, isOpen: true },
  { bill: 'closed, and opened again by a faster till', isGifted: true, isOpen: true, isFaster: true },
  { bill: 'closed, and the cloud does not open it again', isGifted: true, isRefused: true, isOpen: false },
  { bill: 'cancelled', isGifted: false, isOpen: false },
])('lines that have reached a bill that is $bill are never lost unnoticed', async (given) => {
  const ticketId = await addTea();
  const { products } = waiter.edited();
  const [sent, unsent] = [true, false].map((isSendDb) =>
    products.filter((line) => line.isSendDb === isSendDb),
  );
  if (given.isGifted) {
    // With its stored line on the house the bill owes nothing, so it can be closed without a
    // payment.
    await lineRequests.gift(ticketId, sent?.flatMap(({ id }) => id ?? []) ?? []);
    await ticketService.closeTicket(ticketId);
  } else await ticketService.cancelTicket(ticketId);
  if (given.isRefused) await cloud.control('fault', { on: 'get-back', refuse: 'Yetkiniz yok', status: 403 });
  // Sends the tea directly, without placeNewLines, which would have noticed the closed bill. This
  // is how a line reaches a bill that is already over.
  await sendAddedLines(ticketId, unsent ?? [], products);
  if (given.isOpen) {
    // With failAfterWork the cloud opens the bill but answers 400, as if another till had been
    // faster. The 503 leaves it closed. Both make the first review return false.
    const fault = given.isFaster ? { failAfterWork: 400 } : { refuse: 'Kapalı', status: 503 };
    await cloud.control('fault', { on: 'get-back', ...fault });
    expect(await reviewBills()).toBe(false);
  }
  if (!given.isGifted) {
    // Without the list and the table plan it cannot be told whether the bill is still open, so the
    // review has to stay pending instead of reporting a loss.
    for (const on of ['get-all-open-tickets', 'regions/tables'])
      await cloud.control('fault', { on, refuse: 'Kapalı', status: 503 });
    expect(await reviewBills()).toBe(false);
  }
  await reviewBills();
  expect(await isTicketOpen(ticketId)).toBe(given.isOpen);
  // The warning appears exactly when the bill stays closed. A bill that was opened again must not
  // alarm the user.
  expect(waiter.alerts.some((text) => text.includes('hesapta olmayabilir'))).toBe(!given.isOpen);
});

test('more for an open bill on the house does not try to open it again', async () => {
  const ticketId = await addTea();
  await lineRequests.gift(
    ticketId,
    waiter.edited().products.flatMap(({ id }) => id ?? []),
  );
  await send();
  await waiter.open();
  // The first review is already complete. The bill owes nothing for its gifts but was never
  // closed, so there is nothing to open again.
  expect(await reviewBills()).toBe(true);
});

test('a gift taken back on a closed bill that the cloud does not open again is reported', async () => {
  const ticketId = await addTea();
  const lineIds = waiter.edited().products.flatMap(({ id }) => id ?? []);
  await lineRequests.gift(ticketId, lineIds);
  await ticketService.closeTicket(ticketId);
  await changeOnce(ticketId, {
    send: async () => {
      // Too early to find out what the change leads to.
      await reviewBills();
      return lineRequests.changeState(ticketId, lineIds, 0);
    },
    isApplied: () => false,
  });
  await cloud.control('fault', { on: 'get-back', refuse: 'Yetkiniz yok', status: 403 });
  // A 403 is final, so the review counts as done and warns the user. After a 503, as in the tests
  // above, it returns false and is repeated.
  expect(await reviewBills()).toBe(true);
  expect(waiter.alerts.at(-1)).toContain('hesapta olmayabilir');
});

test('an open order that the cloud does not list is not reported as closed', async () => {
  await waiter.open();
  for (const product of ['ayran', 'cay']) {
    await waiter.order(product);
    await waiter.press((screen) => screen.onSaveTicket());
  }
  // Taken before the spy replaces it. The mock would call itself without end if it looked up
  // httpService.get for the other paths.
  const { get } = httpService;
  const reads = jest
    .spyOn(httpService, 'get')
    .mockImplementation((path, ...rest) =>
      path.includes('get-all-open-tickets') ? Promise.resolve(answer([])) : get(path, ...rest),
    );
  await reviewBills();
  reads.mockRestore();
  expect(waiter.alerts).toEqual([]);
});

test('more for a phone order is not cooked after another till has cancelled it', async () => {
  const ticketId = await addTea();
  const { deptDepartments, deptSetSelectedDepartment } = useDepartmentStore.getState();
  const phoneOrders = deptDepartments.find(({ type }) => type === DepartmentType.Package);
  // Only the department changes, the bill is the same. For this type placeNewLines refuses a
  // cancelled bill, where it would otherwise open a new one for the tea.
  await waiter.press(() => deptSetSelectedDepartment(phoneOrders ?? null));
  await ticketService.cancelTicket(ticketId);
  await send();
  expect([await bills(), waiter.printed]).toEqual([[], [AYRAN]]);
});

test('lines that the cloud accepts without ids are not cooked before it is known that they are stored', async () => {
  await addTea();
  // The mock answers in place of the cloud, which never receives the tea. A success without line
  // ids therefore proves nothing, and the slip has to wait.
  jest.spyOn(httpService, 'post').mockResolvedValueOnce({ success: true, data: null, status: 200 });
  await send();
  expect([await bills(), waiter.printed]).toEqual([['Salon 1 ayran'], [AYRAN]]);
  // The tea is sent again, stored once, and printed only now.
  await send();
  expect([await bills(), waiter.printed]).toEqual([['Salon 1 ayran cay'], [AYRAN, CAY]]);
});

test('an order is not put on hold if another till was paid for it before its response was lost', async () => {
  useBTMStore.setState({ selectedBranch: { id: waiter.branchId } as Branch });
  await waiter.open();
  await waiter.order('ayran');
  await cloud.control('fault', { on: 'ticketsv3', loseAnswer: true });
  await waiter.press((screen) => screen.handleHoldTicket());
  const [order] = await waiter.tickets();
  // The amount covers the whole bill, which makes the order paid while this till still does not
  // know that it was stored.
  await salePaymentService.addPayment(String(order?.id), { paymentTypeId: 'nakit', amount: 45.5 });
  await waiter.press((screen) => screen.handleHoldTicket());
  expect(waiter.alerts.at(-1)).toBe('Ödenmiş adisyon askıya alınamaz.');
  // A single order also shows that the second attempt found the first one instead of creating
  // another.
  expect(await waiter.tickets()).toMatchObject([{ isPaid: true, orderStatus: 'None' }]);
});

test('an order on hold whose slip has printed stays as it is once another till was paid for it', async () => {
  await waiter.open();
  await waiter.order('ayran');
  await waiter.press((screen) => screen.handleHoldTicket());
  const [order] = await waiter.tickets();
  const ticketId = String(order?.id);
  await salePaymentService.addPayment(ticketId, { paymentTypeId: 'nakit', amount: 45.5 });
  // Adds the review of the hold by hand after the payment. It has to finish at once, with nothing
  // left to repeat.
  addReview({ kind: 'hold', ticketId });
  expect(await reviewBills()).toBe(true);
});

test.each([
  { what: 'cancelled', change: ticketService.cancelTicket },
  { what: 'taken off hold', change: postRecall },
])('an order on hold that another till has $what is not cooked by this one', async ({ change }) => {
  await waiter.open();
  await waiter.order('ayran');
  await waiter.press((screen) => screen.handleHoldTicket());
  const [order] = await waiter.tickets();
  await waiter.open({ id: order?.id });
  // The screen keeps the copy that is still on hold, so takeOffHold starts from outdated data and
  // has to notice the change itself.
  await change(String(order?.id));
  await takeOffHold(waiter.edited());
  await waiter.press((screen) => screen.printUnprintedLines());
  expect(waiter.printed).toEqual([]);
});

test('an order that is cancelled before its slip is not cooked when the screen is left', async () => {
  await waiter.openTable('salon-1');
  await waiter.order('ayran');
  await waiter.press((screen) => screen.onSaveTicket());
  await waiter.press((screen) => screen.handleCancelTicket());
  // The cancelled order still has an unprinted line from the save, and this call must not send it
  // to the kitchen.
  await waiter.press((screen) => screen.printUnprintedLines());
  expect([waiter.alerts.at(-1), waiter.printed]).toEqual(['Adisyon iptal edildi.', []]);
});
