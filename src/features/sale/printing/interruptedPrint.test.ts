/** @jest-environment node */

import { startDevice } from '@dev/testing/device';
import { hearAlerts } from '@dev/testing/hearAlerts';
import {
  installPrinters,
  makeMap,
  makePrinter,
  makeTemplate,
  silencePrintDiagnostics,
} from '@dev/testing/printing';
import { makeLine, makeTicket } from '@dev/testing/tickets';
import { finishWork } from '@/core/session/unfinishedWork';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import { kitchenStateOf, recordParts, recordSlip } from '@/data/tickets/writes/storedLines';
import { loadWrites, useUnconfirmedWritesStore } from '@/data/tickets/writes/unconfirmedWritesStore';
import { usePrinterStore } from '@/features/printing/printerStore';
import { toSlipKey } from '@/features/printing/routing/missedLines';
import { restoreNewLines, takeNewLines } from '@/features/ticket/sending/newLines';
import { printTaken } from '@/features/ticket/sending/printTaken';

const ORDER = makeTemplate('order', { printTrigger: 2, printContent: 2 });

/** Each of the given printers prints the new lines of every ticket. */
async function openKitchen(...names: string[]) {
  silencePrintDiagnostics();
  const device = startDevice();
  await loadWrites();
  // One map per name sends the order template to that printer, so with two names every order is
  // due at two places.
  usePrinterStore.getState().prtSetPrinterData({
    printers: names.map((name) => makePrinter(name)),
    templates: [ORDER],
    printerMaps: names.map((name) => makeMap(name, 'order')),
  });
  return { device, printers: installPrinters() };
}

/**
 * Here isStillOpen answers false and setTicket does nothing, as for a ticket that has left the
 * screen. The tests therefore look at the records and the printers, not at a ticket in a store.
 */
const print = (taken: Ticket) =>
  printTaken(taken, (ticket) => ({ ticket, isStillOpen: () => false, setTicket: () => undefined }));

test('until its slip is out, a restart finds a line unprinted and a sign-out in another tab waits', async () => {
  const { device, printers } = await openKitchen('kitchen');
  let resume = () => {};
  // The printers wait on this promise, which holds the slip between being taken and coming out
  // until resume is called.
  printers.ready = new Promise((resolve) => {
    resume = resolve;
  });
  const line = makeLine({ id: 'line', productName: 'Kola', isSendDb: true, isNew: true });
  const ticket = makeTicket({ id: 'ticket', ticketNumber: '1', products: [line] });
  // Not awaited, since it cannot end before resume is called. The state checks and the first
  // restart happen while it runs.
  const printing = print(takeNewLines(ticket)!);
  const signOut = jest.fn();
  const waiting = finishWork().then(signOut);
  expect(kitchenStateOf(ticket, line)).toBe('printing');
  // A restart in the middle of a print cannot know whether the slip came out, so the line goes
  // from printing back to due.
  await device.restart();
  expect(kitchenStateOf(ticket, line)).toBe('due');
  expect(signOut).not.toHaveBeenCalled();

  resume();
  await Promise.all([printing, waiting]);
  // The second restart shows that the printed state was stored and not just held in memory.
  await device.restart();
  expect([printers.printed, kitchenStateOf(ticket, line)]).toEqual([['kitchen: Kola'], 'printed']);
});

test('a line that an older version had not printed is still due after the update', async () => {
  const { device } = await openKitchen('kitchen');
  const stored = { ticketId: 'ticket', time: Date.now(), isPrinted: false };
  // These records have isPrinted as their only mark of a print. Just the first one is due: "on
  // hold" also carries isReleased, and "done" was printed.
  const storedLines = [
    { ...stored, lineId: 'left' },
    { ...stored, lineId: 'on hold', isReleased: true },
    { ...stored, lineId: 'done', isPrinted: true },
  ];
  useUnconfirmedWritesStore.setState({ storedLines });
  await device.restart();
  const states = storedLines.map(({ lineId }) => kitchenStateOf(makeTicket(), makeLine({ id: lineId })));
  expect(states).toEqual(['due', undefined, undefined]);
});

test('a printer that was off gets its lines with the next slip, once, also after a restart', async () => {
  const { device, printers } = await openKitchen('kitchen', 'bar');
  const alerts = hearAlerts();
  const order = (products: TicketItem[]) => {
    const ticket = takeNewLines(makeTicket({ id: 'ticket', ticketNumber: '1', products }));
    return print(ticket!);
  };
  const line = (productName: string, isNew: boolean) =>
    makeLine({ id: productName, productName, isSendDb: true, isNew, isStateStatus: false });

  printers.offline.add('bar');
  await order([line('Kola', true), line('Su', true), line('Soda', true), line('Simit', true)]);
  const dishes = 'Kola, Su, Soda, Simit';
  expect([printers.printed, alerts]).toEqual([[`kitchen: ${dishes}`], [`#1, bar: ${dishes} (kapalı)`]]);

  await device.restart();
  // 3,600,000 ms put the clock one hour ahead, where it then stands still. The loading that
  // follows must keep the bar's failed slip at that age.
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 3_600_000);
  await loadWrites();
  printers.offline.clear();
  printers.printed = [];
  const wasted = { ...line('Su', false), isWasted: true };
  const returned = { ...line('Soda', false), isReturned: true };
  const cancelled = { ...line('Simit', false), isCanceled: true };
  // The kitchen had its slip, so it gets just Ayran. The bar is still owed four dishes, but three
  // of them are now wasted, returned or cancelled, so it gets Kola and Ayran.
  await order([line('Kola', false), wasted, returned, cancelled, line('Ayran', true)]);
  // Kola and Ayran have come out at both printers by now, so neither repeats them beside Limonata.
  await order([line('Kola', false), line('Ayran', false), line('Limonata', true)]);
  expect(printers.printed).toEqual([
    'kitchen: Ayran',
    'bar: Kola, Ayran',
    'kitchen: Limonata',
    'bar: Limonata',
  ]);
});

test('a dish whose slip failed is not announced as returned, and comes once it is wanted again', async () => {
  const { printers } = await openKitchen('bar');
  hearAlerts();
  const template = makeTemplate('order', {
    ...ORDER.object?.templateSettings,
    printReturnedProduct: true,
  });
  usePrinterStore.setState({ prtOtoTemplates: [template] });
  const soup = makeLine({ id: 'soup', productName: 'Corba', isSendDb: true, isStateStatus: false });
  const order = (line: TicketItem) =>
    print(makeTicket({ id: 'ticket', ticketNumber: '1', products: [line] }));
  printers.offline.add('bar');
  await order({ ...soup, isNew: true });
  printers.offline.clear();
  // The bar has no slip of the soup, so there is nothing to take back, although the template
  // prints returns.
  await order({ ...soup, isReturned: true });
  expect(printers.printed).toEqual([]);
  // The soup is no longer returned, so the slip that failed at first is made up for, although this
  // call does not mark the line as new.
  await order({ ...soup, isStateStatus: true });
  expect(printers.printed).toEqual(['bar: Corba']);
});

test('a return is announced where the order came out before the power was cut', async () => {
  const { device, printers } = await openKitchen('kitchen');
  const template = makeTemplate('order', {
    ...ORDER.object?.templateSettings,
    printReturnedProduct: true,
  });
  usePrinterStore.setState({ prtOtoTemplates: [template] });
  const soup = makeLine({ id: 'soup', productName: 'Corba', isSendDb: true, isNew: true });
  const ticket = makeTicket({ id: 'ticket', ticketNumber: '1', products: [soup] });
  // Takes the new lines without printing them, which leaves the ticket as a power cut in the
  // middle of a print does.
  takeNewLines(ticket);
  // Records that the slip came out at the kitchen, under the key of this template and printer.
  // That record is what entitles the kitchen to hear of the return after the restart.
  recordSlip('ticket', [soup], toSlipKey(template, makePrinter('kitchen')), 'printed');
  await device.restart();
  const returned = { ...soup, isNew: false, isReturned: true, isStateStatus: false };
  await print({ ...ticket, products: [returned] });
  expect(printers.printed).toEqual(['kitchen: Corba']);
});

test('units that were gifted after their slip had failed come with the next one', async () => {
  const { printers } = await openKitchen('bar');
  hearAlerts();
  const make = (id: string, transactionId = id, isNew = false) =>
    makeLine({ id, productName: id, transactionId, isSendDb: true, isNew, isStateStatus: false });
  const order = (...products: TicketItem[]) => {
    const ticket = makeTicket({ id: 'ticket', ticketNumber: '1', products });
    // The parts are recorded before the new lines are taken. The gift has its own id but shares
    // temp-1 with the juice, which ties it to the slip that failed.
    recordParts(ticket);
    return print(takeNewLines(ticket)!);
  };
  printers.offline.add('bar');
  await order({ ...make('juice', 'temp-1', true), quantity: 2 });
  printers.offline.clear();
  await order(
    make('juice', 'temp-1'),
    { ...make('gift', 'temp-1'), isGifted: true },
    make('milk', 'temp-2', true),
  );
  expect(printers.printed).toEqual(['bar: juice, gift, milk']);
});

test('a slip that failed before a restart prints a line that was sent again after an edit', async () => {
  const { printers } = await openKitchen('bar');
  hearAlerts();
  const juice = makeLine({ id: 'edited', transactionId: 'temp-9', isSendDb: true, isNew: true });
  const ticket = makeTicket({ id: 'ticket', ticketNumber: '1', products: [juice] });
  printers.offline.add('bar');
  await print(takeNewLines(ticket)!);
  printers.offline.clear();
  restoreNewLines(ticket);
  // A cancelled copy with another id and the same transactionId, temp-9. Recording both as parts
  // must not make the edited line count as done, so it is still taken as new.
  const cancelled = { ...juice, id: 'earlier', isNew: false, isCanceled: true };
  recordParts({ ...ticket, products: [juice, cancelled] });
  expect(takeNewLines(ticket)?.products).toMatchObject([{ isNew: true }]);
});
