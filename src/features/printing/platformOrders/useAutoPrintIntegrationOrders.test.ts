/*
 * Tests the hook from a reported order to the slips and alerts that come out, with printers,
 * templates and tickets served by mocks. Each test calls start, which empties the printer store
 * and maps two templates to one printer. Only ONLINE suits platform orders, so an order that
 * prints gives exactly one entry in `printed`, made of the printer's address and the line's name.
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
import { renderQuery } from '@dev/testing/renderQuery';
import { makeLine, makeTicket } from '@dev/testing/tickets';
import { renderHook, waitFor } from '@testing-library/react-native';
import { queryClient } from '@/core/query/queryClient';
import { useUpdatePrinterMutation } from '@/data/printers/printerMutations';
import { printerService } from '@/data/printers/printerService';
import { ticketService } from '@/data/tickets/ticketService';
import { usePrinterStore } from '../printerStore';
import { useAutoPrintIntegrationOrders } from './useAutoPrintIntegrationOrders';

const ONLINE = makeTemplate('online', { printTrigger: 2, printContent: 2, printOnlineTicket: true });
/**
 * Has the same trigger as ONLINE but no printOnlineTicket, so a slip from it would show up as a
 * second entry.
 */
const OTHER = makeTemplate('other', { printTrigger: 2 });

/** A cold start: the printer store is empty. Each ticket has one sent line, named like the ticket. */
function start(enabled = true) {
  silencePrintDiagnostics();
  usePrinterStore.getState().prtClearPrinterData();
  // OTHER is mapped to the printer as well, so a missing map cannot be the reason why it stays
  // silent.
  const maps = [makeMap('kitchen', 'online'), makeMap('kitchen', 'other')];
  return {
    ...installPrinters(),
    alerts: hearAlerts(),
    readPrinters: servePrinterData([makePrinter('kitchen')], [OTHER, ONLINE], maps),
    readTicket: jest
      .spyOn(ticketService, 'getTicketWithId')
      .mockImplementation(async (id) =>
        makeTicket({ id, products: [makeLine({ productName: id, isNew: false })] }),
      ),
    ...renderHook(() => useAutoPrintIntegrationOrders({ enabled })).result.current,
  };
}

// The query client is shared by the tests, so printer data cached in one could answer the reads of
// the next in place of its mocks.
afterEach(() => {
  queryClient.clear();
  jest.restoreAllMocks();
});

test('orders print in the order reported, and again only after five minutes', async () => {
  const { printed, triggerAutoPrint } = start();
  // All four are reported without waiting in between. The second a meets the key of the first, so
  // three slips remain.
  await Promise.all(['a', 'b', 'a', 'c'].map((id) => triggerAutoPrint(id, 'GetirYemek')));
  // splice also empties the list, so the last check sees only what was printed after this.
  expect(printed.splice(0)).toEqual(['kitchen: a', 'kitchen: b', 'kitchen: c']);

  // A key is dropped once it is 300,000 ms old, the limit included, so this is just late enough.
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 300_000);
  await triggerAutoPrint('a', 'GetirYemek');
  expect(printed).toEqual(['kitchen: a']);
});

test('an order whose printers or ticket could not be read shows an error, and prints when it is reported again', async () => {
  const { printed, alerts, readPrinters, readTicket, triggerAutoPrint } = start();
  readPrinters.mockResolvedValueOnce({ success: false, status: 0, error: 'offline' });
  // The first report fails on the printer data and never reads the ticket. The second then gets
  // null and the third a rejection, and with these answers used up the fourth prints.
  readTicket.mockResolvedValueOnce(null).mockRejectedValueOnce(new Error('offline'));
  for (let report = 0; report < 3; report++) await triggerAutoPrint('a', 'Yemeksepeti');
  expect(printed).toEqual([]);
  expect(alerts).toEqual(Array(3).fill('Platform siparişi yüklenemedi, fişi yazdırılmadı.'));
  await triggerAutoPrint('a', 'Yemeksepeti');
  expect(printed).toEqual(['kitchen: a']);
});

test('a damaged template that may be for platform orders is named', async () => {
  const { printed, alerts, triggerAutoPrint } = start();
  // Replaces what start serves. This works because the hook reads the printer data only when an
  // order is triggered.
  servePrinterData(
    [makePrinter('kitchen')],
    [{ ...ONLINE, object: undefined }],
    [makeMap('kitchen', 'online')],
  );
  await triggerAutoPrint('a');
  expect([printed, alerts]).toEqual([[], ['online: Şablon bozuk, fişi yazdırılamadı']]);
});

test('an order prints at the address that a printer has just been given in the settings', async () => {
  const { printed, readPrinters, triggerAutoPrint } = start();
  await triggerAutoPrint('a');
  const moved = makePrinter('kitchen', { ipAddress: 'bar' });
  // Set before the update, so a read that follows the update already gets the new address.
  readPrinters.mockResolvedValue({ success: true, status: 200, data: [moved] });
  jest.spyOn(printerService, 'update').mockResolvedValue(true as never);
  const { result } = renderQuery(useUpdatePrinterMutation);
  result.current.mutate(moved);
  await waitFor(() => expect(result.current.isSuccess).toBe(true));
  await triggerAutoPrint('b');
  expect(printed).toEqual(['kitchen: a', 'bar: b']);
});

test('a chosen template has its own five minutes and must be an online template', async () => {
  const { printed, triggerAutoPrint, triggerAutoPrintWithTemplate } = start();
  await triggerAutoPrint('a');
  // The key includes the id of a chosen template, so the plain report of a before it does not
  // block this one.
  await triggerAutoPrintWithTemplate('a', ONLINE);
  await triggerAutoPrintWithTemplate('b', OTHER);
  expect(printed).toEqual(['kitchen: a', 'kitchen: a']);
});

test('a printer that fails is shown by name', async () => {
  const { offline, alerts, triggerAutoPrint } = start();
  offline.add('kitchen');
  await triggerAutoPrint('a');
  // The order did load, so the alert names the printer and its state, not the general loading
  // error.
  expect(alerts).toEqual(['kitchen: a (kapalı)']);
});

test('nothing prints while disabled', async () => {
  const { printed, triggerAutoPrint } = start(false);
  await triggerAutoPrint('a');
  expect(printed).toEqual([]);
});
