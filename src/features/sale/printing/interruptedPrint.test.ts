/** @jest-environment node */

import { startDevice } from '@dev/testing/device';
import {
  installPrinters,
  makeMap,
  makePrinter,
  makeTemplate,
  silencePrintDiagnostics,
} from '@dev/testing/printing';
import { makeLine, makeTicket } from '@dev/testing/tickets';
import { isUnprinted } from '@/data/tickets/writes/storedLines';
import { loadWrites } from '@/data/tickets/writes/unconfirmedWritesStore';
import { autoPrint } from '@/features/printing/operations/autoPrint';
import { usePrinterStore } from '@/features/printing/printerStore';
import { takeNewLines } from '@/features/ticket/sending/newLines';

test('a restart finds a line unprinted until its slip is out', async () => {
  silencePrintDiagnostics();
  const device = startDevice();
  await loadWrites();
  const printers = installPrinters();
  let resume = () => {};
  printers.ready = new Promise((resolve) => {
    resume = resolve;
  });
  usePrinterStore.getState().prtSetPrinterData({
    printers: [makePrinter('kitchen')],
    templates: [makeTemplate('order', { printTrigger: 2, printContent: 2 })],
    printerMaps: [makeMap('kitchen', 'order')],
  });
  const line = makeLine({ id: 'line', productName: 'Kola', isSendDb: true, isNew: true });
  const ticket = takeNewLines(makeTicket({ id: 'ticket', ticketNumber: '1', products: [line] }));
  const print = autoPrint({ ticket: ticket!, isStillOpen: () => false, setTicket: () => undefined });
  expect(isUnprinted('ticket', line)).toBe(false);
  await device.restart();
  expect(isUnprinted('ticket', line)).toBe(true);

  resume();
  await print;
  await device.restart();
  expect([printers.printed, isUnprinted('ticket', line)]).toEqual([['kitchen: Kola'], false]);
});
