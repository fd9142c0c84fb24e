/*
 * Tests for the printer settings page and the functions behind its form. The first test renders
 * the page with a faked `put` and a ping that it ends itself, so that the ping and an edit
 * overlap. The others call the parsing, checking and converting functions directly, without
 * rendering.
 */
import { answer } from '@dev/testing/answers';
import { hearAlerts } from '@dev/testing/hearAlerts';
import { makePrinter, servePrinterData } from '@dev/testing/printing';
import { settle } from '@dev/testing/renderSettingsPage';
import { QueryClientProvider } from '@tanstack/react-query';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { httpService } from '@/core/http/httpService';
import { nativePrinterAdapter } from '@/core/native/nativePrinterAdapter';
import { queryClient } from '@/core/query/queryClient';
import { firstProblem } from '../shared/formFields';
import { PRINTER_FORM } from '../store/ui4/printers';
import PrinterSettingsPage from './PrinterSettingsPage';
import { findPrinterProblems, parsePort, toPrinterForm, toPrinterRequest } from './printerForm';

// The query client is a shared module instance, so printers cached by one test would otherwise
// show up in the next.
afterEach(() => queryClient.clear());

test('a failed ping marks the card, but neither resets an open form nor deactivates the printer', async () => {
  hearAlerts();
  servePrinterData([makePrinter('bar')], [], []);
  const put = jest.spyOn(httpService, 'put').mockResolvedValue(answer(true));
  // Replaced by the real resolver below. A promise runs its executor at once, so this is done
  // before the page renders.
  let failPing = () => {};
  jest.spyOn(nativePrinterAdapter, 'pingPrinter').mockReturnValue(
    new Promise((resolve) => {
      failPing = () => resolve({ success: false, responseTimeMs: 0 });
    }),
  );
  render(
    <QueryClientProvider client={queryClient}>
      <PrinterSettingsPage />
    </QueryClientProvider>,
  );
  // The menu is opened twice because "Ping At" closes the sheet. The ping is still pending when
  // "Düzenle" opens the form.
  for (const action of ['Ping At', 'Düzenle']) {
    fireEvent.press(await screen.findByLabelText('bar işlemleri'));
    fireEvent.press(screen.getByText(action));
  }
  // The spaces around the name check the trimming: the request must hold "Teras".
  fireEvent.changeText(screen.getByLabelText('Yazıcı Adı *'), ' Teras ');
  // Opening the dialog reads the list again, which removes the result of a ping.
  await settle();
  // The result replaces the cached printer while the form is open, and the typed name has to
  // survive that.
  failPing();
  // The card now lies behind the dialog, so hidden elements have to be included.
  await screen.findByText('Pasif', { includeHiddenElements: true });

  await settle(() => fireEvent.press(screen.getByText('Güncelle')));
  // `isActive` stays true although the card says "Pasif", because `toPrinterForm` never reads
  // `isReachable`.
  expect(put.mock.lastCall?.[1]).toEqual({
    id: 'bar',
    name: 'Teras',
    ipAddress: 'bar',
    port: 9100,
    isActive: true,
    nyxPrinter: false,
    hasCashDrawer: false,
  });
  await screen.findByText('Aktif');
  expect(screen.queryByText('Güncelle')).toBeNull();
});

// `parseInt` stops at the first character that is no digit, so "12ab" gives 12, while "ab" gives
// NaN and fails the range check.
test.each([
  ['', 0],
  ['12ab', 12],
  ['65535', 65535],
  ['65536', undefined],
  ['-1', undefined],
  ['ab', undefined],
])('the port text "%s" reads as %s', (text, port) => expect(parsePort(text)).toBe(port));

// The third row passes with no address and port 0, since both checks are skipped for a Nyx
// printer.
test.each([
  [{ name: ' ', ipAddress: '' }, 'Yazıcı adı boş bırakılamaz.'],
  [{ name: 'Bar', ipAddress: ' ' }, 'IP adresi boş bırakılamaz.'],
  [{ name: 'Bar', ipAddress: '', port: 0, nyxPrinter: true }, undefined],
  [{ name: 'Bar', ipAddress: '999.1.x' }, 'IP adresi 192.168.1.100 gibi yazılmalıdır.'],
  [{ name: 'Bar', ipAddress: '10.0.0.256' }, 'IP adresi 192.168.1.100 gibi yazılmalıdır.'],
  [{ name: 'Bar', ipAddress: '10.0.0' }, 'IP adresi 192.168.1.100 gibi yazılmalıdır.'],
  [{ name: 'Bar', ipAddress: '10.0.0.5', port: 0 }, 'Port boş bırakılamaz.'],
  [{ name: 'Bar', ipAddress: ' 10.200.0.55 ' }, undefined],
  [{ name: 'Bar', ipAddress: 'bar-printer.local' }, undefined],
])('the form %j has the problem %s', (fields, problem) => {
  // Only one message is compared: the first row lacks both name and address, and the name's
  // problem comes first.
  expect(firstProblem(findPrinterProblems({ ...PRINTER_FORM, ...fields }))).toBe(problem);
});

test('a printer with the Nyx address is saved as a Nyx printer on port 0', () => {
  // Port 0 becomes `DEFAULT_PORT` in the form and turns into 0 again in the request because the
  // Nyx flag is set.
  const form = { ...PRINTER_FORM, ...toPrinterForm(makePrinter('Nyx Printer', { port: 0 })) };
  expect(toPrinterRequest(form)).toMatchObject({ nyxPrinter: true, port: 0 });
});
