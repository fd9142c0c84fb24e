/** @jest-environment node */

import { hearAlerts } from '@dev/testing/hearAlerts';
import {
  installPrinters,
  makeMap,
  makePrinter,
  makeTemplate,
  silencePrintDiagnostics,
} from '@dev/testing/printing';
import { setUpCloud } from '@dev/testing/setUpCloud';
import { makeLine, makeTicket } from '@dev/testing/tickets';
import { renderHook, waitFor } from '@testing-library/react-native';
import { allFlags } from '@/core/session/rights/permissions';
import { useRoleStore } from '@/core/session/rights/roleStore';
import { customerService } from '@/data/customers/customerService';
import { salePaymentService } from '@/data/payments/salePaymentService';
import { tableService } from '@/data/tables/saleTableService';
import type { SalesTable } from '@/data/tables/tableTypes';
import { takeSplit } from '@/data/tickets/splits/takeSplit';
import { ticketService } from '@/data/tickets/ticketService';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import { usePrinterStore } from '@/features/printing/printerStore';
import { reviewBills } from '@/features/ticket/sending/reviewBills';
import type { TableActionOptions } from './tableActionOptions';
import { useTableActions } from './useTableActions';
import { ticketSelection } from './useTableTicketSelection';

/**
 * Makes the ids of the ticket and its lines required, so the tests can pass them on without
 * checks.
 */
type SavedTicket = Omit<Ticket, 'products'> & { id: string; products: (TicketItem & { id: string })[] };

const HALL = { id: 'salon', name: 'Salon', type: 1 } as const;
/**
 * The alert for a second tap while the first is still being handled.
 */
const EARLY = expect.stringContaining('sürüyor');
const MOVED = 'Masa taşıma işlemi başarılı.';
const NOT_MOVED = 'Masa taşıma işlemi başarısız oldu.';
/**
 * The bills as set up before each test: five teas at 25 make 125, and the second table owes 25.
 */
const UNMOVED = ['Salon 1: 125', 'Salon 2: 25'];

/**
 * Agrees to a merge by default. Tests that need another answer override it for one call.
 */
const confirm = jest.fn(async () => true);
const alerts = hearAlerts(confirm);
const navigateToTableList = jest.fn();
const navigateToSaleScreen = jest.fn();
const openTicketModal = jest.fn();

const cloud = setUpCloud();
let branch: Awaited<ReturnType<typeof cloud.openBranch>>;
/**
 * Gives each test a world name of its own, so tickets of one test cannot show up in the next.
 */
let companyCount = 0;

beforeAll(() => {
  jest.spyOn(console, 'warn').mockImplementation(() => undefined);
});
beforeEach(async () => {
  const world = `tables-${++companyCount}.test`;
  // A fault that the previous test did not use up would otherwise hit the requests of this one.
  await cloud.control('clear-faults');
  branch = await cloud.openBranch(world);
  // The order matters: many tests take the first ticket as the one on the first table and the
  // second as its possible host.
  await cloud.control('add-ticket', { world, tableId: 'salon-1', teas: 5 });
  await cloud.control('add-ticket', { world, tableId: 'salon-2' });
  // Merging is the one right granted, so a test can take it away by clearing all flags.
  useRoleStore.setState({ roleUserRole: { ...allFlags(false), mergedTicket: true } });
  // Emptied in place, because the listener keeps writing to this same array.
  alerts.length = 0;
  jest.clearAllMocks();
});

/** Returns a function that taps a table, as the plan shows it at that moment. */
function openPlan(mode: Partial<TableActionOptions> = {}) {
  const { handleTableClick } = renderHook(() =>
    useTableActions({
      isEmptyMenu: false,
      selectedDepartment: HALL,
      businessDate: { date: '2026-03-05', isOpen: true },
      hasMultipleTickets: ticketSelection.hasMultipleTickets,
      openTicketModal,
      navigateToTableList,
      navigateToSaleScreen,
      setLoading: () => undefined,
      refreshRegions: async () => undefined,
      ...mode,
    }),
  ).result.current;
  // Options in the mode override the defaults above. The extra fields of a tap override the table
  // just read, which lets a test show an outdated or locked table without changing the server.
  return async (
    tableId: string,
    { times = 1, ...changes }: Partial<SalesTable> & { times?: number } = {},
  ) => {
    // Read again for each tap, so a later tap sees what an earlier one changed.
    const table = (await tableService.getAllSalesTables()).find(({ id }) => id === tableId) as SalesTable;
    // The taps start together without waiting for each other, as a double tap does.
    await Promise.all(Array.from({ length: times }, () => handleTableClick({ ...table, ...changes })));
  };
}

async function bills(): Promise<string[]> {
  // Tickets without lines are left out, so only bills with something on them are compared.
  const tickets = (await branch.tickets()).filter(({ products }) => products.length);
  return tickets.map(({ tableName, totalAmount }) => `${tableName}: ${totalAmount}`);
}

test('a tap starts a ticket, opens the only one, offers a choice, or warns of an empty menu', async () => {
  const tap = openPlan();
  await tap('salon-3');
  await tap('salon-1');
  // An extra ticket beside the main one is what makes the tap open the choice dialog.
  await tap('salon-2', { tickets: { extrasTicket: [{ currentTicketId: 'other' }] } });
  await openPlan({ isEmptyMenu: true })('salon-3');

  // The table of this ticket is the one opened by the second tap, so its id must reach the sale
  // screen.
  const [first] = await branch.tickets();
  expect(navigateToSaleScreen.mock.calls.flat()).toMatchObject([
    { table: { id: 'salon-3' }, ticketId: null, createNewTicket: true, department: HALL },
    { table: { id: 'salon-1' }, ticketId: first?.id, ticketNumber: '1001', department: HALL },
  ]);
  expect(openTicketModal).toHaveBeenCalledTimes(1);
  // The single alert comes from the last tap, so the first three passed without a warning.
  expect(alerts).toEqual([expect.stringContaining('Menü veya Ürün Bulunmamaktadır')]);
});

describe('changing the table', () => {
  // A function, since the ticket id exists only after the setup of each test. It keeps that id
  // even if the ticket is paid, locked or merged afterwards.
  const startChange = async () =>
    openPlan({
      isChangeTableMode: true,
      changeTableTicketId: (await branch.tickets())[0]?.id,
      currentTableId: 'salon-1',
      changeTableDepartmentId: HALL.id,
    });

  // The second case is a merge, 125 + 25 = 150, and it reads one more ticket before the move than
  // the free table does. readsBefore lets those reads pass, so that the refusal hits the later
  // check.
  describe.each([
    { tableId: 'salon-3', readsBefore: 1, expected: ['Salon 3: 125', 'Salon 2: 25'] },
    { tableId: 'salon-2', readsBefore: 2, expected: ['Salon 2: 150'] },
  ])('to $tableId', ({ tableId, readsBefore, expected }) => {
    test('succeeds once despite a second tap and a lost response', async () => {
      // The server carries out the change but its answer is lost, so the success must be found out
      // by checking.
      await cloud.control('fault', { on: 'change-table', loseAnswer: true });
      await (await startChange())(tableId, { times: 2 });
      expect(await bills()).toEqual(expected);
      // The second tap is turned away while the first is running, so its alert comes first.
      expect(alerts).toEqual([EARLY, MOVED]);
      expect(navigateToTableList.mock.calls).toEqual([[{ replace: true }]]);
    });

    test('is not sent again when the outcome could not be checked at first', async () => {
      const tap = await startChange();
      await cloud.control('fault', { on: 'change-table', loseAnswer: true });
      // Without a refusal this fault only counts reads that go through. The next one then refuses
      // the read that would have confirmed the move.
      await cloud.control('fault', { on: 'GET transactions/v1/tickets/', times: readsBefore });
      await cloud.control('fault', { on: 'GET transactions/v1/tickets/', refuse: 'Kapalı' });
      await tap(tableId);
      // A second move request would now be refused. The success of the next tap therefore shows
      // that the earlier move was recognised and not sent again.
      await cloud.control('fault', { on: 'change-table', refuse: 'Adisyon kapalı', status: 400 });
      await tap(tableId);
      expect(await bills()).toEqual(expected);
      expect(alerts).toEqual([NOT_MOVED, MOVED]);
    });

    test('stays in the mode when the request was not carried out', async () => {
      // Here the request is refused before anything changes, unlike a lost answer.
      await cloud.control('fault', { on: 'change-table', refuse: 'Kapalı', status: 503 });
      await (await startChange())(tableId);
      expect(alerts).toEqual([NOT_MOVED]);
      // Staying in the list lets the user tap another table.
      expect(navigateToTableList).not.toHaveBeenCalled();
    });
  });

  test('ends the mode when another table is tapped after a merge that could not be checked', async () => {
    const tap = await startChange();
    await cloud.control('fault', { on: 'change-table', loseAnswer: true });
    await cloud.control('fault', { on: 'GET transactions/v1/tickets/', times: 2 });
    // Two refusals use up the checks of the first two taps, so both end as not moved. The third
    // tap can read again and learns that the ticket has gone into the other bill.
    await cloud.control('fault', { on: 'GET transactions/v1/tickets/', refuse: 'Kapalı', times: 2 });
    await tap('salon-2');
    await tap('salon-3');
    await tap('salon-3');
    expect(await bills()).toEqual(['Salon 2: 150']);
    expect(alerts).toEqual([NOT_MOVED, NOT_MOVED, expect.stringContaining('artık açık değil')]);
    // Only the third tap has a certain outcome, so only that one leaves the mode.
    expect(navigateToTableList).toHaveBeenCalledTimes(1);
  });

  test('leaves no second bill on a table that is no longer free', async () => {
    // The plan wrongly shows the table as free, so no merge is offered and the conflict must be
    // found when the move is made.
    await (await startChange())('salon-2', { currentTicketId: null });
    expect(await bills()).toEqual(UNMOVED);
    expect(alerts).toEqual([expect.stringContaining('Masa başka bir cihazda değişmiş')]);
  });

  test('does not take a ticket to the bill of a table that another till has closed', async () => {
    const tap = await startChange();
    const [, host] = (await branch.tickets()) as [SavedTicket, SavedTicket];
    // The payment is made while the question is open, after the plan was read but before the move
    // is sent.
    confirm.mockImplementationOnce(async () => {
      const payment = { paymentTypeId: 'nakit', amount: host.remainingAmount };
      return salePaymentService.addPayment(host.id, payment).then(() => true);
    });
    await tap('salon-2');
    // The paid bill is still listed with its total of 25, so the list equals the starting one.
    expect(await bills()).toEqual(UNMOVED);
    expect(alerts).toEqual([expect.stringContaining('Masa başka bir cihazda değişmiş')]);
  });

  test('does not merge a ticket that another till has paid', async () => {
    const tap = await startChange();
    const [{ id, remainingAmount }] = (await branch.tickets()) as [SavedTicket];
    // The ticket is paid after its id was taken for the move, so the mode still holds a ticket
    // that is closed by now.
    await salePaymentService.addPayment(id, { paymentTypeId: 'nakit', amount: remainingAmount });
    await tap('salon-2');
    expect(await bills()).toEqual(UNMOVED);
    expect(alerts).toEqual([expect.stringContaining('artık açık değil')]);
  });

  test('does not move a ticket that another till has locked', async () => {
    const tap = await startChange();
    await ticketService.changeTicketLocked(String((await branch.tickets())[0]?.id), true);
    await tap('salon-3');
    expect([await bills(), alerts]).toEqual([UNMOVED, [expect.stringContaining('kilitli')]]);
  });

  test("does not make one customer's debt another's", async () => {
    const tap = await startChange();
    const [{ id }] = (await branch.tickets()) as [SavedTicket];
    await customerService.assignCustomerToTicket(id, 'ayse');
    // Puts 20 of the bill on this customer's account, which a merge would mix with the bill of the
    // other table.
    await salePaymentService.addPayment(id, { paymentTypeId: 'cari', amount: 20 });
    await tap('salon-2');
    expect([await bills(), alerts]).toEqual([UNMOVED, [expect.stringContaining('Cariye yazılmış')]]);
  });

  test('sends nothing for the same table, a locked one, a declined merge or a user who may not merge', async () => {
    const tap = await startChange();
    await tap('salon-1');
    await tap('salon-2', { isTicketLocked: true });
    // A declined merge ends without an alert, which is why four taps give three messages.
    confirm.mockResolvedValueOnce(false);
    await tap('salon-2');
    useRoleStore.setState({ roleUserRole: allFlags(false) });
    await tap('salon-2');

    expect(alerts).toEqual([
      'Zaten bu masadasınız.',
      'Bu masa kilitli, adisyon taşınamaz.',
      'Bu işlem için yetkiniz bulunmamaktadır.',
    ]);
    // The last tap stops at the missing right, so only the declined merge got as far as the
    // question.
    expect(confirm).toHaveBeenCalledTimes(1);
    expect(await bills()).toEqual(UNMOVED);
  });
});

test('a held order joins the bill of its new table, and the kitchen gets it then', async () => {
  silencePrintDiagnostics();
  const printers = installPrinters();
  usePrinterStore.getState().prtSetPrinterData({
    printers: [makePrinter('kitchen')],
    templates: [makeTemplate('order', { printTrigger: 2, printContent: 2 })],
    printerMaps: [makeMap('kitchen', 'order')],
  });
  // This order belongs to no table. It is held in its own department until it is moved.
  const order = await ticketService.createTicket({
    ...makeTicket({ products: [makeLine({ productId: 'baklava', productName: 'Baklava', price: 220 })] }),
    departmentId: 'gelal',
    businessDate: '2026-03-05',
  });
  await ticketService.holdTicket(String(order?.id), 'gelal');
  const changeTableDepartmentId = 'gelal';
  // No current table is given, which makes the move read the order first and print it afterwards.
  await openPlan({ isChangeTableMode: true, changeTableTicketId: order?.id, changeTableDepartmentId })(
    'salon-1',
  );
  // The order of 220 joins the bill of 125, which makes 345.
  expect(await bills()).toEqual(['Salon 1: 345', 'Salon 2: 25']);
  // The move does not wait for printing, so the test has to.
  await waitFor(() => expect(printers.printed).toEqual(['kitchen: Baklava']));
});

/** Takes two teas off the first table. */
async function split(): Promise<ReturnType<typeof openPlan>> {
  const [{ id: ticketId, products }] = (await branch.tickets()) as [SavedTicket];
  // Copies of the lines with temporary transaction ids, marked as not yet saved and with only the
  // quantity that is taken off.
  const lines = products.map((tea) => ({
    ...tea,
    transactionId: `temp-${Math.random()}`,
    isSendDb: false,
    quantity: 2,
  }));
  // Five teas less the two taken leave three, so the old and the new quantity agree with the lines
  // above.
  const changes = products.map(({ id }) => ({ lineId: id, from: 5, to: 3 }));
  await takeSplit({ ticketId, head: {}, lines, changes });
  // The menu is marked empty to show that this does not stop a split. The department of the lines
  // differs from the selected hall, so a test can tell which one is used.
  return openPlan({ isSplitMode: true, splitItems: lines, splitDepartmentId: 'paket', isEmptyMenu: true });
}

test('split lines skip a locked table and become one new ticket of the hall despite a second tap', async () => {
  const tap = await split();
  // The locked table must leave the lines in place, as the next tap still needs them.
  await tap('salon-2', { isTicketLocked: true });
  await tap('salon-3', { times: 2 });
  // Three teas stay at 75 and two move for 50, and the second tap adds no further bill.
  expect(await bills()).toEqual(['Salon 1: 75', 'Salon 2: 25', 'Salon 3: 50']);
  expect(alerts).toEqual(['Bu masa kilitli, ürün aktarılamaz.', EARLY, 'Ürünler yeni adisyona aktarıldı.']);
  // Neither the locked table nor the early second tap leaves the list.
  expect(navigateToTableList).toHaveBeenCalledTimes(1);
  // The new ticket is last in the list. It has the selected hall, not the department the lines
  // came with.
  expect((await branch.tickets()).at(-1)).toMatchObject({ departmentId: HALL.id });
});

test('split lines for a table that is no longer free join its bill', async () => {
  const tap = await split();
  // The plan shows no ticket, so the lines set out as a new ticket for a table that has one.
  await tap('salon-2', { currentTicketId: null });
  // Must run before the bills are read, so that the two teas are on the table's own bill: 25 + 50
  // = 75.
  await reviewBills();
  expect(await bills()).toEqual(['Salon 1: 75', 'Salon 2: 75']);
});
