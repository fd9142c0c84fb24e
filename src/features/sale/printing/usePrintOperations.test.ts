/*
 * Runs the print operations of the sale screen against test printers and checks which slips come
 * out, in which order, and what the waiter is told. openScreen fills the printer, department and
 * ticket stores, renders the hook and hands out its functions together with the recorded slips,
 * alerts and lock calls. A test then changes a store or switches a printer off, calls those
 * functions and compares the records. The stores outlive a test, so openScreen sets again what
 * most cases rely on, and line ids are counted up across the whole run.
 */
import { hearAlerts } from '@dev/testing/hearAlerts';
import {
  installPrinters,
  makeMap,
  makePrinter,
  makeTemplate,
  servePrinterData,
  silencePrintDiagnostics,
} from '@dev/testing/printing';
import { makeLine, makeTicket } from '@dev/testing/tickets';
import { act, renderHook } from '@testing-library/react-native';
import { getPrinterPlatformAdapter } from '@/core/ports/printerPlatform';
import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import { type Branch, useBTMStore } from '@/core/session/btmStore';
import { toBranchSettings, useConfigStore } from '@/core/session/configStore';
import { DepartmentType } from '@/core/types/departmentType';
import { rememberOwnPayment } from '@/data/payments/ownPayments';
import type { PrinterTemplate } from '@/data/printers/templateTypes';
import * as openTickets from '@/data/tickets/findOpenTickets';
import { readTicket } from '@/data/tickets/readTicket';
import { ticketService } from '@/data/tickets/ticketService';
import { recomputeTicket } from '@/data/tickets/ticketTotals';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import * as reads from '@/data/tickets/writes/fetchTicket';
import { kitchenStateOf, printedAt, setKitchenState } from '@/data/tickets/writes/storedLines';
import { loadWrites, setWritesState } from '@/data/tickets/writes/unconfirmedWritesStore';
import { repeatMissedSlips } from '@/features/printing/operations/repeatMissedSlips';
import { usePrinterStore } from '@/features/printing/printerStore';
import { noteWorking } from '@/features/printing/routing/missedLines';
import { useDepartmentStore } from '@/features/ticket/departmentStore';
import { useTicketProductSelectionStore } from '@/features/ticket/ticketProductSelectionStore';
import { useUiStore } from '@/ui/store/uiStore';
import { useOfferedTemplates } from './printButtonState';
import { usePrintOperations } from './usePrintOperations';

/**
 * Comes out through the automatic prints, at the kitchen. Several tests copy its settings and add
 * one option.
 */
const ORDER = makeTemplate('order', { printTrigger: 2, printContent: 2 });
/**
 * Comes out at the till once a ticket is paid. An open ticket gets none.
 */
const RECEIPT = makeTemplate('receipt', { printTrigger: 3 });
/**
 * Printed by hand. The two flags make a successful print go on: it locks the ticket through
 * ticketService and then calls onCloseTicket.
 */
const BILL = makeTemplate('bill', { printTrigger: 1, lockTicket: true, closeTicket: true });

/**
 * Ticket ids are product names and repeat between tests. Line ids have to differ, or a line could
 * be taken for one that an earlier test has printed.
 */
let lineCount = 0;
/** A saved ticket with one stored line that has not been printed. */
const ticketWith = (productName: string, fields: Partial<Ticket> = {}) =>
  makeTicket({
    id: productName,
    departmentId: 'hall',
    products: [makeLine({ id: `line-${lineCount++}`, productName, isSendDb: true, isNew: true })],
    ...fields,
  });

const edit = (ticket: Ticket) => useTicketProductSelectionStore.getState().tktSetCurrentTicket(ticket);
const edited = () => useTicketProductSelectionStore.getState().tktCurrentTicket;

/** Orders go to the kitchen, all other templates to the till. */
function openScreen(
  templates: PrinterTemplate[],
  type: DepartmentType = DepartmentType.AlaCarte,
  options = {},
) {
  silencePrintDiagnostics();
  // Forgets which printers have worked in earlier tests. Whether the waiter is asked about a
  // failed slip depends on this list.
  setWritesState('test', { workingPrinterIds: [] });
  // The map is chosen by the template's id, so a copy of ORDER under another id goes to the till.
  usePrinterStore.getState().prtSetPrinterData({
    printers: [makePrinter('kitchen'), makePrinter('till', { hasCashDrawer: true })],
    templates,
    printerMaps: templates.map(({ id }) => makeMap(id === 'order' ? 'kitchen' : 'till', id)),
  });
  useDepartmentStore.setState({ deptSelectedDepartment: { id: 'hall', name: 'Salon', type } });
  // The ticket on the screen at the start. Tests that expect "Su" on a slip without editing
  // anything get it from here.
  edit(ticketWith('Su'));
  const onCloseTicket = jest.fn(async () => undefined);
  const { result, unmount } = renderHook(() => usePrintOperations({ onCloseTicket, ...options }));
  // The functions are those of the first render. Tests go on using them after the stores have
  // changed, so they have to work with the state at the time of the call.
  return {
    ...result.current,
    printers: installPrinters(),
    alerts: hearAlerts(),
    lock: jest.spyOn(ticketService, 'changeTicketLocked').mockResolvedValue(true),
    onCloseTicket,
    leave: unmount,
  };
}

/** Holds every job until the returned function is called. */
function stall(printers: { ready: Promise<void> }) {
  let resume = () => {};
  // A promise runs its function at once, so resume is already the real one when it is returned
  // below.
  printers.ready = new Promise((resolve) => {
    resume = resolve;
  });
  return resume;
}

// Restoring the mocks does not touch the stores. The branch settings are put back by hand, because
// the test with the socket address changes them.
afterEach(() => {
  jest.restoreAllMocks();
  useConfigStore.setState({ configBranchSettings: null });
});

test.each<[string, Partial<Ticket>, printed: string[], locks: number]>([
  ['has more lines', {}, ['till: Su, Kola'], 1],
  ['is paid', { isPaid: true }, [], 0],
])('a bill that on another till %s', async (_, changes, printed, locks) => {
  const { printers, lock, handlePrintTemplate } = openScreen([BILL]);
  const shown = edited() as Ticket;
  // The screen has just "Su", while the read brings "Su" and "Kola". The bill has to show both, so
  // it is printed from what was read.
  const products = [...shown.products, makeLine({ id: 'more', productName: 'Kola' })];
  const ticket = { ...shown, products, ...changes };
  jest.spyOn(reads, 'fetchTicket').mockResolvedValue({ isRead: true, ticket, found: [] });
  await handlePrintTemplate(BILL);
  expect([printers.printed, lock.mock.calls.length]).toEqual([printed, locks]);
  // The screen takes over both lines in either case, also when the bill is paid and nothing
  // prints.
  expect(edited()).toMatchObject({ products: [{}, {}] });
});

test('a payment that is taken while the till reads the bill to print it stays on the screen', async () => {
  const { handlePrintTemplate } = openScreen([BILL]);
  const ticket = edited() as Ticket;
  const payments = [{ id: 'p', amount: 20 }];
  jest.spyOn(reads, 'fetchTicket').mockImplementation(async () => {
    // The payment arrives during the read, whose answer is the ticket from before. Putting that
    // answer on the screen unchanged would drop the payment.
    edit({ ...ticket, payments });
    return { isRead: true, ticket, found: [] };
  });
  await handlePrintTemplate(BILL);
  expect(edited()).toMatchObject({ payments });
});

describe('automatic prints', () => {
  test('wait for a running print, also after the screen was left and the branch changed', async () => {
    const { printers, leave, handlePrintTemplate, handleAutoPrint } = openScreen([ORDER, BILL]);
    // With the printers held, the first print cannot end, so the other two have to queue behind
    // it.
    const resume = stall(printers);
    const prints = [
      handlePrintTemplate(BILL),
      handleAutoPrint(ticketWith('Kola')),
      handleAutoPrint(ticketWith('Ayran')),
    ];
    // The screen and the printer data are gone before a single slip is out. All three slips must
    // still come, in the order in which they were asked for.
    leave();
    usePrinterStore.getState().prtClearPrinterData();
    resume();
    await Promise.all(prints);
    expect(printers.printed).toEqual(['till: Su', 'kitchen: Kola', 'kitchen: Ayran']);
    // The flag disables the print button, so it must be cleared even though the screen that
    // started the prints is gone.
    expect(useUiStore.getState().mdlIsPrinting).toBe(false);
  });

  test('a paid ticket gives one kitchen slip and one receipt, and leaving adds nothing', async () => {
    const { printers, printPaidTicket, printUnprintedLines } = openScreen([ORDER, RECEIPT]);
    const paid = ticketWith('Kola', { isPaid: true });
    edit(paid);
    await printPaidTicket(paid);
    // The payment has already sent the line to the kitchen, so leaving the ticket finds nothing
    // new.
    await printUnprintedLines();
    expect(printers.printed).toEqual(['kitchen: Kola', 'till: Kola']);
  });

  test('lines printed on leaving do not print again with the receipt', async () => {
    const { printers, printPaidTicket, printUnprintedLines } = openScreen([ORDER, RECEIPT]);
    await printUnprintedLines();
    // The ticket is read from the store again after the first print, so it carries whatever that
    // print has noted on its lines. The payment then adds the receipt alone.
    await printPaidTicket({ ...(edited() as Ticket), isPaid: true });
    expect(printers.printed).toEqual(['kitchen: Su', 'till: Su']);
  });

  test('a damaged template is named if the new lines needed it, and the others print', async () => {
    // A template without its object cannot be laid out. The copy has another id, so it goes to the
    // till and shows that one bad template does not stop the next.
    const damaged = { ...ORDER, object: undefined };
    const { printers, alerts, handleAutoPrint } = openScreen([damaged, { ...ORDER, id: 'copy' }]);
    await handleAutoPrint(ticketWith('Kola'));
    // This line is stored and not marked as new, so the damaged template is not needed for it and
    // the alert is not repeated.
    await handleAutoPrint(makeTicket({ id: 'sent', products: [makeLine({ id: 'sent', isSendDb: true })] }));
    expect(printers.printed).toEqual(['till: Kola']);
    expect(alerts).toEqual(['order: Şablon bozuk, fişi yazdırılamadı']);
  });

  test('a held order prints on the till that was paid for it, and on no other', async () => {
    const { printers, printPaidTicket, printUnprintedLines } = openScreen([ORDER], DepartmentType.Takeaway);
    const held = ticketWith('Kola', { orderStatus: 'Pending' });
    // Neither the open nor the paid version may print on leaving, since the order is pending and
    // this till has no payment of its own on it.
    for (const fields of [{}, { isPaid: true }]) {
      edit({ ...held, ...fields });
      await printUnprintedLines();
    }
    expect(printers.printed).toEqual([]);
    // The payment id "last" is the same as in the ticket below. This match is what makes the
    // payment count as taken here.
    rememberOwnPayment('Kola', 'last', 0);
    await printPaidTicket({ ...held, isPaid: true, payments: [{ id: 'last', amount: 25 }] });
    expect(printers.printed).toEqual(['kitchen: Kola']);
  });

  test('an order on hold that another till was paid for is not printed by hand', async () => {
    const { printers, alerts, handlePrintTemplate } = openScreen([ORDER], DepartmentType.Takeaway);
    const held = ticketWith('Kola', { orderStatus: 'Pending' });
    edit(held);
    // The ticket on the screen is unpaid and the one that is read is paid. That difference,
    // together with the hold, stops the print with a message.
    const ticket = { ...held, isPaid: true };
    jest.spyOn(reads, 'fetchTicket').mockResolvedValue({ isRead: true, ticket, found: [] });
    await handlePrintTemplate(ORDER);
    expect([printers.printed, alerts]).toEqual([[], ['Bu adisyon başka bir cihazda ödenmiş.']]);
  });

  test('a bill that was already paid on the screen prints by hand', async () => {
    const { printers, handlePrintTemplate } = openScreen([ORDER, BILL]);
    // Unlike in the test before, the ticket was paid on the screen already, so the paid state that
    // is read is no news and does not stop the print.
    const paid = ticketWith('Kola', { isPaid: true, isListed: false, tableId: 'salon-1' });
    edit(paid);
    jest.spyOn(reads, 'fetchTicket').mockResolvedValue({ isRead: true, ticket: paid, found: [] });
    // Both lookups deny that the ticket is still open or on its table, and the slips must come out
    // nevertheless.
    jest.spyOn(openTickets, 'isTicketOpen').mockResolvedValue(false);
    jest.spyOn(openTickets, 'isTicketOnTable').mockResolvedValue(false);
    for (const template of [BILL, ORDER]) await handlePrintTemplate(template);
    expect(printers.printed).toEqual(['till: Kola', 'kitchen: Kola']);
  });

  test('an order that was paid elsewhere prints without a receipt when it is left', async () => {
    const { printers, printUnprintedLines } = openScreen([ORDER, RECEIPT]);
    // The payment "other" was not remembered as one of this till, so the kitchen slip is due here
    // but the receipt is not.
    edit(ticketWith('Kola', { isPaid: true, payments: [{ id: 'other', amount: 25 }] }));
    await printUnprintedLines();
    expect(printers.printed).toEqual(['kitchen: Kola']);
  });

  test('lines stay new while the printers cannot be read, and print once when they can', async () => {
    const { printers, alerts, printUnprintedLines } = openScreen([ORDER]);
    // Without templates the printer data counts as not loaded, which makes the next print ask for
    // it.
    usePrinterStore.getState().prtSetTemplates([]);
    // The first answer is a failure and the later ones succeed, so the same handler can be tried
    // again without further setup.
    servePrinterData([makePrinter('kitchen')], [ORDER], [makeMap('kitchen', 'order')]).mockResolvedValueOnce({
      success: false,
      status: 0,
      error: 'offline',
    });
    await printUnprintedLines();
    expect([printers.printed, alerts]).toEqual([[], ['Yazıcı bilgileri yüklenemedi, fiş yazdırılmadı.']]);
    // The line was left as new by the failed attempt and prints now. The third call shows that it
    // is not left new once more.
    await printUnprintedLines();
    await printUnprintedLines();
    expect(printers.printed).toEqual(['kitchen: Su']);
  });

  test('a send that ends after a change of branch prints nothing there', async () => {
    const { printers, handleAutoPrint } = openScreen([ORDER]);
    // The handler comes from the screen of the former branch. It has to notice the change, or the
    // slip would come out on the wrong printers.
    useBTMStore.setState({ selectedBranch: { id: 'other' } as Branch });
    await handleAutoPrint(ticketWith('Kola'));
    expect(printers.printed).toEqual([]);
  });

  test('a branch without printers shows no error', async () => {
    const { alerts, printUnprintedLines } = openScreen([]);
    // The load succeeds and brings nothing. An empty answer has to be told apart from a failed
    // one, which does raise an alert.
    servePrinterData([], [], []);
    await printUnprintedLines();
    expect(alerts).toEqual([]);
  });

  test.each([
    ['succeeds', async () => makeTicket({ dailyTicketNumber: '7' }), 'kitchen: Kola, 7'],
    ['fails', () => Promise.reject(new Error('offline')), 'kitchen: Kola'],
    ['hangs', () => new Promise<never>(() => {}), 'kitchen: Kola'],
  ])('a new ticket prints before the next one when the read of its number %s', async (_, read, slip) => {
    // Puts the daily number on the slip, which gives the print a reason to read it for a new
    // ticket.
    const numbered = { ...ORDER, object: { ...ORDER.object, bottomSection: [{ key: 'dailyTicketNumber' }] } };
    const { printers, handleAutoPrint } = openScreen([numbered as PrinterTemplate]);
    jest.spyOn(ticketService, 'getTicketWithId').mockImplementation(read);
    // Ayran has its number already and needs no read, so it could overtake Kola. The expected
    // order shows that it waits.
    await Promise.all([
      handleAutoPrint(ticketWith('Kola')),
      handleAutoPrint(ticketWith('Ayran', { dailyTicketNumber: '3' })),
    ]);
    expect(printers.printed).toEqual([slip, 'kitchen: Ayran, 3']);
  });

  test.each([
    ['New', ['kitchen: Su']],
    ['Preparing', []],
  ])(
    'the payment of a platform order with status %s brings the whole slips %j',
    async (orderStatus, slips) => {
      const slip = makeTemplate('order', { printTrigger: 2, printOnlineTicket: true });
      const { printers, printPaidTicket } = openScreen([slip]);
      // The line is not marked as new, so an automatic slip of new lines alone would leave it out.
      // For a new platform order the whole slip comes.
      const products = [makeLine({ id: orderStatus, productName: 'Su', isSendDb: true })];
      const order = makeTicket({ id: orderStatus, orderStatus, platformName: 'GetirYemek', products });
      // Paid twice on purpose: the second call must add no second slip.
      for (const isPaid of [true, true]) await printPaidTicket({ ...order, isPaid });
      expect(printers.printed).toEqual(slips);
    },
  );

  test('a return is announced to the kitchen, and gives an open ticket no receipt', async () => {
    const order = makeTemplate('order', { ...ORDER.object?.templateSettings, printReturnedProduct: true });
    const { printers, handleAutoPrint } = openScreen([order, RECEIPT]);
    // readTicket gives the line in the form that a ticket from the cloud has, before it is marked
    // as returned.
    const [soup] = readTicket(ticketWith('Corba')).products;
    const ticket = ticketWith('Kola');
    // The ticket is not paid, so the return joins the new line on the kitchen slip and the receipt
    // template stays silent.
    await handleAutoPrint({ ...ticket, products: [...ticket.products, { ...soup!, isReturned: true }] });
    expect(printers.printed).toEqual(['kitchen: Kola, Corba']);
  });

  test('a return is not announced if the kitchen has never heard of the dish', async () => {
    const order = makeTemplate('order', { ...ORDER.object?.templateSettings, printReturnedProduct: true });
    const { printers, printUnprintedLines } = openScreen([order]);
    const { products, ...ticket } = edited() as Ticket;
    const soup = makeLine({ id: 'soup', isSendDb: true, isReturned: true, isStateStatus: false });
    // Due means that the slip of the soup has not come out. Announcing its return would puzzle a
    // kitchen that was never told to cook it.
    setKitchenState('Su', [soup], 'due');
    edit({ ...ticket, products: [...products, soup] });
    await printUnprintedLines();
    expect(printers.printed).toEqual(['kitchen: Su']);
  });

  test('a failed notice of a return does not read like an order', async () => {
    const order = makeTemplate('order', { ...ORDER.object?.templateSettings, printReturnedProduct: true });
    const { printers, alerts, handleAutoPrint } = openScreen([order]);
    printers.offline.add('kitchen');
    const products = [makeLine({ id: 'back', productName: 'Kola', isReturned: true, isStateStatus: false })];
    await handleAutoPrint(makeTicket({ id: 'back', products }));
    // The dish is followed by "(iade)", so whoever reads the alert does not pass it on as
    // something to cook.
    expect(alerts).toEqual(['kitchen: Kola (iade) (kapalı)']);
  });

  test('a printer that fails is named and the next template still prints', async () => {
    const { printers, alerts, handleAutoPrint } = openScreen([ORDER, RECEIPT]);
    printers.offline.add('kitchen');
    await handleAutoPrint(ticketWith('Kola', { isPaid: true }));
    // The kitchen slip fails first, and the receipt is still printed at the till. One failure does
    // not end the run.
    expect([printers.printed, alerts]).toEqual([['till: Kola'], ['kitchen: Kola (kapalı)']]);
  });

  describe('that have failed', () => {
    /** Returns the questions that are asked about the tickets as they are now. */
    async function ask(answer: () => boolean, ...tickets: Ticket[]): Promise<string[]> {
      const questions: string[] = [];
      useAuthCoreStore.setState({ authIsAuthenticated: true });
      // Records the question and then answers it. The answer is a function, so a test can repair a
      // printer or change the ticket while the question is open.
      hearAlerts(async (question) => {
        questions.push(question);
        return answer();
      });
      // The wrapper is built on each read, but the ticket objects stay the same. A ticket that is
      // changed during the question is therefore seen by a later read.
      await repeatMissedSlips(async () => tickets.map((ticket) => ({ ticket })));
      return questions;
    }
    // One heading, then a line for each ticket with its table, the printer and the dishes.
    const QUESTION = 'Fiş yazdırılamadı.\nSalon 1, kitchen: Kola\nSalon 2, kitchen: Ayran';

    test('are asked about in one question, only while their printer works, and print on request', async () => {
      const { printers, handleAutoPrint } = openScreen([ORDER]);
      const tickets = [
        ticketWith('Kola', { tableName: 'Salon 1' }),
        ticketWith('Ayran', { tableName: 'Salon 2' }),
      ];
      printers.offline.add('kitchen');
      for (const ticket of tickets) await handleAutoPrint(ticket);
      // No printer has produced a slip yet in this test, so asking would be pointless and the
      // failed slips are kept.
      expect(await ask(() => true, ...tickets)).toEqual([]);

      printers.offline.clear();
      // A slip that comes out proves that the kitchen works again, and now the question for both
      // tickets is due.
      await handleAutoPrint(ticketWith('Su'));
      expect(await ask(() => false, ...tickets)).toEqual([QUESTION]);
      // The answer before was no, and it stands: the same slips are not asked about again, and
      // Kola and Ayran are absent from the slips at the end.
      expect(await ask(() => true, ...tickets)).toEqual([]);

      const late = ticketWith('Cay', { tableName: 'Salon 3' });
      printers.offline.add('kitchen');
      await handleAutoPrint(late);
      // After the answered question the kitchen has not printed anything, so the new failure has
      // to wait until Soda has come out.
      expect(await ask(() => true, late)).toEqual([]);
      printers.offline.clear();
      await handleAutoPrint(ticketWith('Soda'));
      expect(await ask(() => true, late)).toEqual(['Fiş yazdırılamadı.\nSalon 3, kitchen: Cay']);
      expect(printers.printed).toEqual(['kitchen: Su', 'kitchen: Soda', 'kitchen: Cay']);
    });

    test('print without what was taken back while the question was open', async () => {
      const { printers, handleAutoPrint } = openScreen([ORDER]);
      // Makes the kitchen count as working. Without it there would be no question, and the failure
      // that follows does not undo it.
      await handleAutoPrint(ticketWith('Su'));
      const order = ticketWith('Kola');
      const [cola] = order.products;
      const tea = makeLine({ id: 'new tea', productName: 'Cay', isSendDb: true, isNew: true });
      order.products = [cola!, tea];
      printers.offline.add('kitchen');
      await handleAutoPrint(order);
      // Runs as the answer to the question. It changes the very object that was handed to ask, so
      // the print has to look at the ticket again after the yes.
      const takeBack = () => {
        printers.offline.clear();
        order.products = [{ ...cola!, isReturned: true }, tea];
        return true;
      };
      expect(await ask(takeBack, order)).toHaveLength(1);
      // Tea alone is printed. The cola had failed too, but it was returned before the waiter
      // agreed.
      expect(printers.printed).toEqual(['kitchen: Su', 'kitchen: Cay']);
    });

    test('are forgotten once their dishes were split off', async () => {
      const { printers, handleAutoPrint } = openScreen([ORDER]);
      await handleAutoPrint(ticketWith('Su'));
      const order = ticketWith('Kola');
      printers.offline.add('kitchen');
      await handleAutoPrint(order);
      // A line whose units have all moved to another ticket stays behind with quantity 0, and
      // there is nothing left of it to print.
      const products = order.products.map((line) => ({ ...line, quantity: 0 }));
      expect(await ask(() => false, { ...order, products })).toEqual([]);
    });

    test('are a receipt with the whole bill, only where it failed', async () => {
      const { printers, handleAutoPrint } = openScreen([ORDER, RECEIPT]);
      // The receipt goes to two printers, so it can succeed at one and fail at the other.
      const maps = [makeMap('kitchen', 'order'), makeMap('kitchen', 'receipt'), makeMap('till', 'receipt')];
      usePrinterStore.getState().prtSetPrinterMaps(maps);
      // Notes the till as working directly, since no slip comes out of it before the question.
      noteWorking(makePrinter('till'), true);
      printers.offline.add('till');
      // The tea is not new, so it is absent from the order slip and shows up on the receipt, which
      // has the whole bill.
      const tea = makeLine({ id: 'tea', productName: 'Cay', isSendDb: true, isStateStatus: false });
      const order = ticketWith('Kola', { isPaid: true, tableName: 'Salon 1' });
      order.products.push(tea);
      await handleAutoPrint(order);
      // Clearing returns nothing, which becomes false, so the answer is the true at the end. The
      // till is repaired just when the question is asked.
      const repair = () => Boolean(printers.offline.clear()) || true;
      // The ticket is no longer paid here, so its receipt is not due. No question comes, and the
      // till stays off for the next line.
      expect(await ask(repair, { ...order, isPaid: false })).toEqual([]);
      expect(await ask(repair, order)).toEqual(['Fiş yazdırılamadı.\nSalon 1, till: receipt']);
      // The kitchen has its order slip and its receipt from the first run. After the yes the
      // receipt is repeated at the till alone.
      expect(printers.printed).toEqual(['kitchen: Kola', 'kitchen: Kola, Cay', 'till: Kola, Cay']);
    });
  });

  test('a slip of new lines that prints on payment has the whole bill, but not again if it is called back', async () => {
    // The third argument puts the quantity on the slip, hence "1x" in the expected text.
    const slip = makeTemplate('order', { printTrigger: 3, printContent: 2 }, { quantity: true });
    const { printers, handleAutoPrint } = openScreen([slip]);
    const order = ticketWith('Kola');
    await handleAutoPrint(order);
    // The template waits for the payment, so an open ticket gives nothing, although its line is
    // new.
    expect(printers.printed).toEqual([]);
    // Sent by another till, or before the first part was paid.
    const sent = { productName: 'Cay', isSendDb: true, isNew: false, isStateStatus: false };
    // The first line was sent already and still belongs on the slip, as this template covers the
    // whole bill on payment. The wasted one is left out.
    order.products = [...order.products, makeLine(sent), makeLine({ ...sent, isWasted: true })];
    const paid = { ...order, isPaid: true };
    printers.offline.add('kitchen');
    // This attempt fails and the next one makes up for it, so the paid bill comes out once in
    // total.
    await handleAutoPrint(paid);
    printers.offline.clear();
    await handleAutoPrint(paid);
    const products = paid.products.map((line) => ({ ...line, isNew: false, isStateStatus: false }));
    // Called back with lines that are no longer new, the ticket adds nothing to the slip that is
    // already out.
    await handleAutoPrint({ ...paid, products, returnTicket: true });
    expect(printers.printed).toEqual(['kitchen: 1x Kola, 1x Cay']);
  });

  test('closing an order on the house prints what waits for the payment, unless all of it was returned', async () => {
    const slip = makeTemplate('order', { printTrigger: 3 });
    const { printers, handleAutoPrint } = openScreen([slip]);
    const order = ticketWith('Kola', { isListed: false });
    const closeWith = (line: Partial<TicketItem>) =>
      handleAutoPrint({ ...order, products: order.products.map((each) => ({ ...each, ...line })) });
    // The line is gifted and not new, yet what was kept back for the payment has to come out when
    // the order closes.
    await closeWith({ isGifted: true, isNew: false });
    // All that was ordered is returned, so there is nothing left to serve and no slip may follow.
    await closeWith({ isReturned: true, isStateStatus: true, isNew: false });
    expect(printers.printed).toEqual(['kitchen: Kola']);
  });

  test('the socket address "false" prints through the browser, but not on a device', async () => {
    const onBrowserPrint = jest.fn(async () => ({ success: true }));
    const { printers, handleAutoPrint } = openScreen([ORDER], DepartmentType.AlaCarte, { onBrowserPrint });
    const settings = toBranchSettings({
      branchId: 'b',
      settings: { generalSettings: { socketAddress: 'false' } },
    });
    useConfigStore.setState({ configBranchSettings: settings });
    // Called without a ticket, so it prints the one on the screen. The device has a printer of its
    // own, which wins over the setting.
    await handleAutoPrint();
    expect([printers.printed, onBrowserPrint.mock.calls]).toEqual([['kitchen: Su'], []]);

    // Takes the device's printers away, as in a browser. With the same setting the job now goes to
    // onBrowserPrint, with the ticket and its templates.
    jest.spyOn(getPrinterPlatformAdapter()!, 'isAvailable').mockReturnValue(false);
    await handleAutoPrint(ticketWith('Kola'));
    expect(onBrowserPrint).toHaveBeenCalledWith(expect.objectContaining({ id: 'Kola' }), [ORDER]);
    expect(printers.printed).toEqual(['kitchen: Su']);
  });
});

describe('a manual print', () => {
  test('prints once if it is asked twice, then opens the drawer, locks and closes', async () => {
    const bill = makeTemplate('bill', { ...BILL.object?.templateSettings, enableCashDrawer: true });
    const { printers, alerts, onCloseTicket, handlePrintTemplate } = openScreen([bill]);
    // Both calls start before either can end. The second is turned down with an alert and is not
    // queued, as a double tap should not give two bills.
    await Promise.all([handlePrintTemplate(bill), handlePrintTemplate(bill)]);
    // The drawer opens after the bill is out, so the order of the two entries matters.
    expect(printers.printed).toEqual(['till: Su', 'till: drawer']);
    // The close has its own message.
    expect(alerts).toEqual(['Yazdırma sürüyor. Lütfen sonra yeniden dokunun.']);
    expect(edited()?.isLocked).toBe(true);
    // Called a single time, with true, after the print.
    expect(onCloseTicket.mock.calls).toEqual([[true]]);
  });

  test('of new lines says so, and last what has failed', async () => {
    const { printers, alerts, handlePrintTemplate } = openScreen([ORDER]);
    printers.offline.add('kitchen');
    await handlePrintTemplate(ORDER);
    // The progress message comes first and the failure last, so that the failure is what remains
    // in view.
    expect(alerts).toEqual(['Fiş yazdırılıyor.', 'kitchen: Su (kapalı)']);
  });

  test('sends the lines that its close stores for the first time to the kitchen', async () => {
    const { printers, onCloseTicket, handlePrintTemplate } = openScreen([ORDER, BILL]);
    const stored = ticketWith('Kola');
    // The line on the screen is new but not stored, so the kitchen cannot have it yet.
    edit({ ...stored, products: [makeLine({ productName: 'Kola', isNew: true })] });
    // The close puts the stored ticket on the screen, as a real save would. The kitchen slip has
    // to be made from this version, after the bill.
    onCloseTicket.mockImplementation(async () => void edit(stored));
    await act(() => handlePrintTemplate(BILL));
    expect(printers.printed).toEqual(['till: Kola', 'kitchen: Kola']);
  });

  test('leaves the ticket open, and its lines to the kitchen, when the printer is off', async () => {
    const { printers, alerts, lock, onCloseTicket, handlePrintTemplate } = openScreen([BILL]);
    printers.offline.add('till');
    await handlePrintTemplate(BILL);
    // A failed bill leaves no record on the line, so the kitchen slip is not taken for done.
    expect(kitchenStateOf(edited()!, edited()!.products[0]!)).toBeUndefined();
    // The lock and the close depend on the bill being out. Otherwise the ticket would be closed
    // without the guest having seen it.
    expect([alerts, lock.mock.calls, onCloseTicket.mock.calls]).toEqual([['till: bill (kapalı)'], [], []]);
  });

  test('shows the failure of one printer last, so that it stays on the screen', async () => {
    const { printers, alerts, handlePrintTemplate } = openScreen([BILL]);
    // The bill goes to two printers, of which the kitchen is off. No message of success follows
    // for the till, as it would cover the failure.
    usePrinterStore.getState().prtSetPrinterMaps([makeMap('till', 'bill'), makeMap('kitchen', 'bill')]);
    printers.offline.add('kitchen');
    await handlePrintTemplate(BILL);
    expect(alerts).toEqual(['kitchen: bill (kapalı)']);
  });

  test('shows no lock that the cloud refused', async () => {
    const { lock, handlePrintTemplate } = openScreen([BILL]);
    // The call itself succeeds but answers false, so the screen must go by the answer and not by
    // the mere end of the request.
    lock.mockResolvedValue(false);
    await handlePrintTemplate(BILL);
    expect(edited()?.isLocked).toBeFalsy();
  });

  test('neither locks nor closes a ticket that was opened meanwhile', async () => {
    const { lock, onCloseTicket, handlePrintTemplate } = openScreen([BILL]);
    const print = handlePrintTemplate(BILL);
    // Another ticket comes on the screen while the bill prints. The lock still goes to the cloud
    // for "Su", the ticket that was printed, while "Kola" is neither marked nor closed.
    edit(ticketWith('Kola'));
    await print;
    expect([lock.mock.calls, edited()?.isLocked, onCloseTicket.mock.calls]).toEqual([
      [['Su', true]],
      undefined,
      [],
    ]);
  });

  test.each([
    [DepartmentType.Package, 1],
    [DepartmentType.Takeaway, 0],
  ])('in department type %i locks nothing and closes %i times', async (type, closes) => {
    // The same template asks for both steps, so the department type alone decides: a package order
    // is closed without a lock, and a takeaway order gets neither.
    const { lock, onCloseTicket, handlePrintTemplate } = openScreen([BILL], type);
    await handlePrintTemplate(BILL);
    expect([lock.mock.calls.length, onCloseTicket.mock.calls.length]).toEqual([0, closes]);
  });

  test('of new lines skips those read from the cloud, and shows what was paid', async () => {
    const template = makeTemplate('round', { printTrigger: 1, printContent: 2, printReturnedProduct: true });
    Object.assign(template.object ?? {}, { bottomSection: [{ key: 'paymentTotal' }] });
    const { printers, handlePrintTemplate } = openScreen([template]);
    const products = [
      makeLine({ isReturned: false, isStateStatus: false }),
      makeLine({ productName: 'Kola', isNew: true }),
    ];
    // The first line has no mark as new and stays off the slip. The totals are computed again, so
    // the payment of 20 appears as 20.00.
    edit(recomputeTicket(makeTicket({ products, payments: [{ amount: 20 }] })));
    await handlePrintTemplate(template);
    expect(printers.printed).toEqual(['till: Kola, 20.00']);
  });
});

test.each(['GetirYemek', 'MigrosYemek'])(
  'a %s order, which no till has sent, prints on each request, after a failure only where it failed',
  async (platformName) => {
    const template = makeTemplate('order', { printTrigger: 2, printContent: 2, printOnlineTicket: true });
    const { printers, handlePrintTemplate } = openScreen([template]);
    // The order goes to two printers, so that a failure at one can be told apart from a success at
    // the other.
    usePrinterStore.getState().prtSetPrinterMaps([makeMap('till', 'order'), makeMap('kitchen', 'order')]);
    const cola = makeLine({ id: platformName, productName: 'Kola', isSendDb: true, isStateStatus: false });
    // A returned dish in a state that the slip does not announce. It must not appear on any of the
    // slips below.
    const returned = { ...cola, id: 'su', productName: 'Su', isReturned: true, isStateStatus: true };
    const products = [cola, returned];
    edit(makeTicket({ id: 'online', platformName, products }));
    printers.offline.add('till');
    await handlePrintTemplate(template);
    printers.offline.clear();
    // Another print in between must not use up the till's failure. What it prints is dropped on
    // the next line but one.
    await handlePrintTemplate(BILL);
    printers.printed = [];
    // The kitchen had its slip in the first round, so this request serves the till alone.
    await handlePrintTemplate(template);
    expect(printers.printed).toEqual(['till: Kola']);
    await handlePrintTemplate(template);
    // With nothing left to make up for, a request brings the whole slip at both printers. The
    // slice skips the slip of the request before.
    expect(printers.printed.slice(1)).toEqual(['kitchen: Kola', 'till: Kola']);

    // Its payment and its cancellation have to know.
    const later = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 3 * 60 * 60_000);
    // Loading drops records that are too old. Three hours after the print this one is still there.
    await loadWrites();
    expect(printedAt('online', cola)).toBeGreaterThan(0);
    // Date.now() is already mocked here and returns the time three hours ahead, so two more make
    // five hours. By then the record has gone.
    later.mockReturnValue(Date.now() + 2 * 60 * 60_000);
    await loadWrites();
    expect(printedAt('online', cola)).toBe(0);
  },
);

test("a dish that was added to a platform's order prints only once, until the whole slip is asked for again", async () => {
  const template = makeTemplate('order', { printTrigger: 2, printContent: 2, printOnlineTicket: true });
  const { printers, handleAutoPrint, handlePrintTemplate } = openScreen([template]);
  const cola = makeLine({ id: 'cola', productName: 'Kola', isSendDb: true });
  const added = makeLine({ id: 'added', productName: 'Su', isSendDb: true, isNew: true });
  edit(makeTicket({ id: 'changed', platformName: 'GetirYemek', products: [cola, added] }));
  // Marks the added dish as waiting for its slip, while the cola has no record at all.
  setKitchenState('changed', [added], 'due');
  await handleAutoPrint();
  // The dish that was added is out already, so the first request by hand brings what the kitchen
  // lacks. The second finds nothing lacking and prints the whole order.
  await handlePrintTemplate(template);
  await handlePrintTemplate(template);
  expect(printers.printed).toEqual(['kitchen: Su', 'kitchen: Kola', 'kitchen: Kola, Su']);
});

describe('the print button', () => {
  test('offers manual and online templates that have a redirection for the department', () => {
    const online = makeTemplate('online', { printTrigger: 2, printOnlineTicket: true });
    const { handlePrintClick } = openScreen([
      online,
      ORDER,
      BILL,
      makeTemplate('garden', { printTrigger: 1 }),
    ]);
    // Replaces the maps of openScreen. "garden" is redirected for another department than that of
    // the ticket, so it is not offered although it prints by hand.
    usePrinterStore
      .getState()
      .prtSetPrinterMaps([
        makeMap('till', 'online', { departmentId: 'hall' }),
        makeMap('till', 'order'),
        makeMap('till', 'bill'),
        makeMap('till', 'garden', { departmentId: 'garden' }),
      ]);
    // Two templates are on offer, so the click has to open the dialog and not print one of them.
    handlePrintClick();
    expect(useUiStore.getState().mdlShowPrintModal).toBe(true);
    // ORDER is left out because it prints by itself and no slip of it has failed.
    expect(renderHook(useOfferedTemplates).result.current).toEqual([BILL, online]);
  });

  test('offers an automatic template until its failed slip is out', async () => {
    const { printers, handleAutoPrint, handlePrintTemplate } = openScreen([ORDER, BILL]);
    // Renders the hook anew on each call, so it gives the offer at that moment.
    const offered = () => renderHook(useOfferedTemplates).result.current;
    printers.offline.add('kitchen');
    await handleAutoPrint();
    printers.offline.clear();
    // Automatic templates join the list while a slip of theirs is owed. This gives the waiter a
    // way to print it by hand once the printer is back.
    expect(offered()).toEqual([BILL, ORDER]);
    await handlePrintTemplate(ORDER);
    expect([printers.printed, offered()]).toEqual([['kitchen: Su'], [BILL]]);
  });

  test.each([
    [[makeTemplate('bill', { printTrigger: 1 })], 'Yazdırma başarılı (1 yazıcı)'],
    [[ORDER], 'Yazdırma şablonu bulunamadı.'],
  ])('needs no dialog for one template or none (%#)', async (templates, message) => {
    const { alerts, handlePrintClick } = openScreen(templates);
    await act(async () => handlePrintClick());
    // The first alert is compared, so a later message does not matter. One offered template prints
    // at once, and none gives the error.
    expect(alerts[0]).toBe(message);
  });
});

test('the drawer entry reports success, a failure and a missing drawer', async () => {
  const { printers, alerts, handleOpenCashDrawer } = openScreen([]);
  await handleOpenCashDrawer();
  printers.offline.add('till');
  await handleOpenCashDrawer();
  // The printer left over has no drawer, so the third attempt ends in a message of its own instead
  // of the printer's error.
  usePrinterStore.getState().prtSetPrinters([makePrinter('kitchen')]);
  await handleOpenCashDrawer();
  expect(alerts).toEqual(['Para çekmecesi açıldı', 'kapalı', 'Para çekmeceli yazıcı bulunamadı.']);
});

test('with two cash desks, the drawer at the desk of the hall opens', async () => {
  const { printers, handleOpenCashDrawer } = openScreen([]);
  const hall = { id: 'hall', name: 'Salon', type: DepartmentType.AlaCarte };
  useDepartmentStore.getState().deptSetDepartments([hall]);
  // The garden comes first in both lists. Taking the first printer with a drawer would open the
  // wrong one, so the choice has to follow the receipt map of the hall.
  usePrinterStore.getState().prtSetPrinterData({
    printers: ['garden', 'hall'].map((id) => makePrinter(id, { hasCashDrawer: true })),
    printerMaps: ['garden', 'hall'].map((id) => makeMap(id, 'receipt', { departmentId: id })),
  });
  await handleOpenCashDrawer();
  expect(printers.printed).toEqual(['hall: drawer']);
});
