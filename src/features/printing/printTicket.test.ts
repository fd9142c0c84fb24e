/** @jest-environment node */
import { once } from 'node:events';
import type { AddressInfo } from 'node:net';
import type { Slip } from '@dev/printer/slips';
import { createTcpPrinter } from '@dev/printer/tcpPrinter';
import {
  installPrinters,
  makeMap,
  makePrinter,
  makeTemplate,
  silencePrintDiagnostics,
} from '@dev/testing/printing';
import { makeLine, makeTicket } from '@dev/testing/tickets';
import { nativePrinterAdapter } from '@/core/native/nativePrinterAdapter';
import { setPrinterPlatformAdapter } from '@/core/ports/printerPlatform';
import { useConfigStore } from '@/core/session/configStore';
import { claimReceipt, isReceiptDue } from '@/data/payments/ownPayments';
import type { PrinterMap } from '@/data/printers/printerTypes';
import type { PrinterTemplate } from '@/data/printers/templateTypes';
import { printConfiguration } from './outside/printRuns';
import { toRequestTemplate } from './printRequest';
import { type PrintTicketRequest, printTicket } from './printTicket';
import { sendBeepSound } from './transport/beep';
import { openCashDrawer } from './transport/cashDrawer';

/**
 * Starts from one new soup line and a tea line that is not marked as new, with `old` inactive.
 * `printerMaps` is empty, so a test that expects a slip has to pass its own redirections. The
 * fields given replace the defaults whole; nothing is merged inside the ticket.
 */
const request = (fields: Partial<PrintTicketRequest>): PrintTicketRequest => ({
  ticket: makeTicket({
    departmentId: 'hall',
    products: [
      makeLine({ productId: 'soup', productName: 'Çorba', categoryId: 'food', isNew: true }),
      makeLine({ categoryId: 'drinks' }),
    ],
  }),
  template: toRequestTemplate(makeTemplate('order')),
  printers: [makePrinter('kitchen'), makePrinter('bar'), makePrinter('old', { isActive: false })],
  printerMaps: [],
  ...fields,
});

beforeEach(() => {
  silencePrintDiagnostics();
  // The mode lives in a shared store and the drawer test switches it on. Left on, it would make
  // `printTicket` return success without sending a slip.
  useConfigStore.getState().setConfigSandboxMode(false);
});

// Each row holds a title, the redirections and the expected slips. Slips come in the order of the
// request's printers, not of the redirections: the second row names the bar first, yet the kitchen
// prints first. Overlapping scopes on one printer still give one slip with each dish once.
test.each<[string, PrinterMap[], string[]]>([
  ['no scope', [makeMap('bar', 'order')], ['bar: Corba, Cay']],
  [
    'category and product',
    [
      makeMap('bar', 'order', { menuProductId: 'tea' }),
      makeMap('kitchen', 'order', { departmentId: 'hall', menuCategoryId: 'food' }),
    ],
    ['kitchen: Corba', 'bar: Cay'],
  ],
  [
    'overlapping scopes',
    [makeMap('bar', 'order'), makeMap('bar', 'order', { menuProductId: 'tea' })],
    ['bar: Corba, Cay'],
  ],
  ['another department', [makeMap('bar', 'order', { departmentId: 'garden' })], []],
  ['another template', [makeMap('bar', 'bill')], []],
  ['an inactive printer', [makeMap('old', 'order')], []],
])('redirections with %s', async (_, printerMaps, expected) => {
  const { printed } = installPrinters();
  // A ticket that reaches no printer also counts as a success, with `printedCount` 0, so the last
  // three rows pass the same check.
  expect(await printTicket(request({ printerMaps }))).toMatchObject({
    success: true,
    printedCount: expected.length,
  });
  expect(printed).toEqual(expected);
});

test('over TCP a dead printer is named and does not stop the next one', async () => {
  setPrinterPlatformAdapter(nativePrinterAdapter);
  // Listening on port 0 lets the system pick a free port. The server emits the finished slip as
  // its own `slip` event, so that a test can wait for it with `once`.
  const listen = async (name: string) => {
    const server = createTcpPrinter(name, (slip) => server.emit('slip', slip)).listen(0, '127.0.0.1');
    // Before this event `address()` has no port to read.
    await once(server, 'listening');
    const { port } = server.address() as AddressInfo;
    return { server, port, printer: makePrinter(name, { ipAddress: '127.0.0.1', port }) };
  };
  const [kitchen, bar] = [await listen('Mutfak'), await listen('Bar')];
  // The kitchen would get both lines and the bar the drinks alone, which is why the bar's slip
  // below shows just `Cay`.
  const printerMaps = [makeMap('Mutfak', 'order'), makeMap('Bar', 'order', { menuCategoryId: 'drinks' })];
  const print = () => printTicket(request({ printers: [kitchen.printer, bar.printer], printerMaps }));
  const kitchenError = `Mutfak: order (127.0.0.1:${kitchen.port} baglanti hatasi)`;

  // The printer object keeps the port of the closed server, so connecting to it fails. The kitchen
  // comes first in the list, which shows that the run goes on after a failure.
  await once(kitchen.server.close(), 'close');
  // Must be set up before printing, because `once` misses an event that was emitted earlier.
  const received = once(bar.server, 'slip') as Promise<Slip[]>;
  const partial = await print();
  // Waits until the bar's connections have ended too, so that the second print finds both printers
  // dead.
  await once(bar.server.close(), 'close');
  // One of two printers worked: the result is a success and carries both a message and an error.
  expect(partial).toMatchObject({ success: true, message: '1 yazıcıya gönderildi', error: kitchenError });
  const rule = '-'.repeat(48);
  expect(await received).toMatchObject([
    { lines: [rule, 'Cay', rule], isCut: true, beeps: true, unknownCommands: [] },
  ]);

  // With no printer left the result is a failure, and the errors are joined in printer order.
  expect(await print()).toMatchObject({
    success: false,
    error: `${kitchenError}; Bar: order (127.0.0.1:${bar.port} baglanti hatasi)`,
  });
});

test('a receipt counts as printed before the other slips are out, because the till may restart', async () => {
  installPrinters();
  const ticket = makeTicket({
    id: 't1',
    isPaid: true,
    payments: [{ id: 'p1', amount: 10 }],
    products: [makeLine({})],
  });
  // Claims the receipt, so that the checks below can tell a due receipt from a printed one.
  claimReceipt(ticket);
  const print = (template: PrinterTemplate) =>
    printTicket(
      request({
        ticket,
        template: toRequestTemplate(template),
        printerMaps: [makeMap('bar', template.id)],
      }),
    );
  // Both templates have the payment trigger. This one prints new lines for the kitchen, so
  // `printTicket` leaves the receipt due; the next one, without that content setting, marks it as
  // printed.
  await print(makeTemplate('kitchen', { printTrigger: 3, printContent: 2 }));
  expect(isReceiptDue(ticket)).toBe(true);
  await print(makeTemplate('receipt', { printTrigger: 3 }));
  expect(isReceiptDue(ticket)).toBe(false);
});

test('a slip on payment that was printed before has nothing more to print', async () => {
  installPrinters();
  const ticket = makeTicket({ id: 't2', products: [makeLine({ id: 'soup' })] });
  const template = toRequestTemplate(makeTemplate('early', { printTrigger: 3, printContent: 2 }));
  const print = () => printTicket(request({ ticket, template, printerMaps: [makeMap('bar', 'early')] }));
  // The elements are awaited from left to right. The first print records its slip under the ticket
  // and line ids, and the second finds that record, so both ids have to stay the same between the
  // runs.
  const messages = [(await print()).message, (await print()).message];
  expect(messages).toEqual(['1 yazıcıya gönderildi', 'Yazdırılacak ürün yok']);
});

test('the built-in printer is recognised by its address', async () => {
  const sendToPrinter = jest.fn().mockResolvedValue({ success: true });
  setPrinterPlatformAdapter({ ...nativePrinterAdapter, sendToPrinter });
  await printTicket(
    request({ printers: [makePrinter('Nyx Printer')], printerMaps: [makeMap('Nyx Printer', 'order')] }),
  );
  // The request does not set `isNyxPrinter`, so the narrower layout can only come from the
  // printer's address: a rule of 35 dashes instead of the 48 in the TCP test. The indexes pick the
  // first call, its first argument, the first job and that job's first entry.
  expect(sendToPrinter.mock.calls[0][0][0].printObject[0]).toBe(`${'-'.repeat(35)}\n`);
});

test('a run without a chosen template prints the automatic ones whose trigger matches', async () => {
  // The three templates differ only in their trigger. The ticket has a new line, which matches
  // trigger 2, so one template prints; content 2 then leaves out the tea, which is not new.
  const { printed } = installPrinters();
  const templates = ([1, 2, 3] as const).map((printTrigger) =>
    toRequestTemplate(makeTemplate(`t${printTrigger}`, { printTrigger, printContent: 2 })),
  );
  const printerMaps = templates.map(({ id }) => makeMap('bar', id));
  const result = await printConfiguration({ ...request({ printerMaps }), template: undefined, templates });
  expect(result).toMatchObject({ success: true, message: '1 template yazdırıldı' });
  expect(printed).toEqual(['bar: Corba']);
});

test('the drawer of the first active printer opens; in demo mode nothing is sent', async () => {
  const { printed } = installPrinters();
  const printers = [
    makePrinter('old', { hasCashDrawer: true, isActive: false }),
    makePrinter('bar'),
    makePrinter('till', { hasCashDrawer: true }),
    makePrinter('spare', { hasCashDrawer: true }),
  ];
  // `old` is inactive and `bar` has no drawer, so `till` is the first match. `spare` would match
  // as well but stays shut.
  await openCashDrawer(printers);
  useConfigStore.getState().setConfigSandboxMode(true);
  const results = [
    await openCashDrawer(printers),
    await sendBeepSound({ printers }),
    await printTicket(request({ printerMaps: [makeMap('bar', 'order')] })),
  ];
  expect(results.map(({ success }) => success)).toEqual([true, true, true]);
  // The single entry comes from the call made before demo mode was switched on. The three later
  // calls report success and add nothing.
  expect(printed).toEqual(['till: drawer']);
});

// Without a choice the first active printer beeps. An address with its port, or a template's
// redirection, picks its printer even when that is inactive. An address whose port does not match
// finds none and does not fall back to `bar`.
test.each([
  [{}, 'bar'],
  [{ printerIp: 'old', printerPort: 9100 }, 'old'],
  [{ printerIp: 'old', printerPort: 1 }, undefined],
  [{ templateId: 'order', printerMaps: [makeMap('old', 'order')] }, 'old'],
])('a beep for %j goes to %s', async (choice, printerName) => {
  installPrinters();
  const printers = [makePrinter('old', { port: 9100, isActive: false }), makePrinter('bar')];
  const result = await sendBeepSound({ printers, ...choice });
  // A beep that finds no printer has to fail and must leave `printerName` undefined.
  expect([result.success, result.printerName]).toEqual([Boolean(printerName), printerName]);
});
