/** @jest-environment node */
import { once } from 'node:events';
import type { AddressInfo, Server } from 'node:net';
import type { Slip } from '@dev/printer/slips';
import { createTcpPrinter } from '@dev/printer/tcpPrinter';
import { hearAlerts } from '@dev/testing/hearAlerts';
import { makePrinter, silencePrintDiagnostics } from '@dev/testing/printing';
import { nativePrinterAdapter } from '@/core/native/nativePrinterAdapter';
import { setPrinterPlatformAdapter } from '@/core/ports/printerPlatform';
import { useConfigStore } from '@/core/session/configStore';
import type { Printer } from '@/data/printers/printerTypes';
import { pingPrinter, sendTestPage } from './printerChecks';

/**
 * These are set anew before each test: `slips` gathers what the fake printer receives, and
 * `alerts` the messages shown to the user.
 */
let server: Server;
let printer: Printer;
let slips: Slip[];
let alerts: string[];

beforeEach(async () => {
  silencePrintDiagnostics();
  setPrinterPlatformAdapter(nativePrinterAdapter);
  // The mode lives in a global store and the demo test turns it on, so it has to be reset here.
  useConfigStore.getState().setConfigSandboxMode(false);
  alerts = hearAlerts();
  slips = [];
  // Port 0 lets the system choose a free port. The number is known only once the server listens,
  // so the printer is made after that event.
  server = createTcpPrinter('Bar', (slip) => slips.push(slip)).listen(0, '127.0.0.1');
  await once(server, 'listening');
  printer = makePrinter('Bar', { ipAddress: '127.0.0.1', port: (server.address() as AddressInfo).port });
});
// Two tests have already closed the server by now; without a callback a second `close` raises no
// error.
afterEach(() => void server.close());

async function pingAndTest() {
  await pingPrinter(printer);
  await sendTestPage(printer);
}

/**
 * The response time varies, so only its form is checked. The sandbox's 0ms fits as well.
 */
const SUCCESS = [
  'Bar yazıcısına ping atılıyor...',
  expect.stringMatching(/^Bar yazıcısı aktif! Yanıt: \d+ms$/),
  'Sınama sayfası yazıcıya gönderildi!',
];

test('a printer that is on gets the test page and then a beep', async () => {
  await pingAndTest();
  // Sending can finish before the server has handled the data, so the loop yields until both slips
  // are in.
  while (slips.length < 2) await new Promise(setImmediate);
  expect(alerts).toEqual(SUCCESS);
  expect(slips[0]?.lines.join('\n')).toMatch(
    /Yazici Adi: Bar\nIP Adresi: 127.0.0.1\nPort: \d+\n+Tarih: \d\d\.\d\d\.\d{4} \d\d:\d\d:\d\d\n/,
  );
  expect(slips[1]?.lines).toEqual([]);
});

test('a printer that is off fails both checks', async () => {
  server.close();
  await pingAndTest();
  // The first alert is skipped, as it only announces the ping.
  expect(alerts.slice(1)).toEqual([
    `Bar yazıcısına ulaşılamadı! IP: 127.0.0.1:${printer.port}`,
    'Sınama sayfası gönderilemedi.',
  ]);
});

test('the demo reports success without contacting the printer', async () => {
  useConfigStore.getState().setConfigSandboxMode(true);
  // With the server closed a real attempt would fail, so the success messages show that no
  // connection was needed.
  server.close();
  await pingAndTest();
  expect(alerts).toEqual(SUCCESS);
});
