/*
 * Checks that print jobs and drawer pulses reach the right host channel in the right form, and
 * that host errors come back as results. Each host is imitated by placing its object on window,
 * which the platform detection reads at every call. The last test covers the HTML made for the
 * browser's print dialog.
 */
import { makePrinter } from '@dev/testing/printing';
import { BEEP_SEQUENCE, ESC_POS_COMMANDS } from '../job/escPos';
import { convertPrintJobToHtml } from './browserPrint';
import { openCashDrawer } from './cashDrawer';
import { sendPrintJob } from './sendPrintJob';

const JOBS = [{ ipAddress: 'till', port: 9100, printObject: ['a'] }];
/**
 * The command bytes are written out, so a change to the shared constants would show up here.
 */
const DRAWER_JOBS = [{ ipAddress: 'till', port: 9100, printObject: ['\x1b@', '\x1bp\x00\x19\xfa'] }];
const PRINTERS = [makePrinter('till', { hasCashDrawer: true })];

// A leftover electronAPI would take precedence over the web-view bridge and send the next test
// down the wrong channel.
afterEach(() => Object.assign(window, { electronAPI: undefined, flutter_inappwebview: undefined }));

test('the desktop host prints, and gets the drawer pulse as a job when its own handler throws', async () => {
  // The first answer serves the plain print job, the later one the drawer pulse.
  const printHandler = jest
    .fn()
    .mockResolvedValueOnce({ success: false, error: 'kağıt yok' })
    .mockResolvedValue({ success: true });
  const openCashDrawerHandler = jest.fn().mockRejectedValue(new Error('yok'));
  Object.assign(window, { electronAPI: { printHandler, openCashDrawerHandler } });
  expect(await sendPrintJob(JOBS)).toEqual({ success: false, error: 'kağıt yok' });
  expect(await openCashDrawer(PRINTERS)).toEqual({
    success: true,
    message: 'Para çekmecesi açıldı',
    printerName: 'till',
  });
  expect(printHandler.mock.calls).toEqual([[JOBS], [DRAWER_JOBS]]);
});

test('the web-view host gets JSON text', async () => {
  // The mock returns undefined, as no answer is expected from this host.
  const callHandler = jest.fn();
  Object.assign(window, { flutter_inappwebview: { callHandler } });
  await sendPrintJob(JOBS);
  await openCashDrawer(PRINTERS);
  expect(callHandler.mock.calls).toEqual([
    ['printHandler', JSON.stringify(JOBS)],
    ['openCashDrawer', '{"ipAddress":"till","port":9100}'],
  ]);
});

test('a plain page uses the socket channel and returns its exception as a failure', async () => {
  // The first call, for the drawer, resolves; the following print call rejects.
  const channel = jest.fn().mockResolvedValueOnce(undefined).mockRejectedValue(new Error('kapalı'));
  expect((await openCashDrawer(PRINTERS, channel)).success).toBe(true);
  expect(await sendPrintJob(JOBS, channel)).toEqual({ success: false, error: 'kapalı' });
  expect(channel.mock.calls).toEqual([[DRAWER_JOBS], [JOBS]]);
});

test('the page for the print dialog has the rows and sizes of the paper, and no remains of commands', () => {
  const printObject = [
    ESC_POS_COMMANDS.reset,
    '\x1d!\x11',
    '<b>Cay</b>',
    '\n',
    '--\n',
    ESC_POS_COMMANDS.cut,
    ...BEEP_SEQUENCE,
  ];
  // The closing tag directly after the last line feed shows that the cut and beep commands left
  // nothing behind.
  expect(convertPrintJobToHtml([{ printObject }])).toContain(
    '<span style="font-size: 2em; font-weight: bold">&#60;b&#62;Cay&#60;/b&#62;\n--\n</span>',
  );
});
