import { requireOptionalNativeModule } from 'expo';
import type { PrinterAdapterResult, PrinterPlatformAdapter, PrintJob } from '../ports/printerPlatform';

/** The Android module under modules/printer-socket. */
interface PrinterSocket {
  /** Settles when the bytes are written; without bytes, when the printer accepts the connection. */
  send(host: string, port: number, bytes: Uint8Array, timeout: number): Promise<void>;
}

const printerSocket = requireOptionalNativeModule<PrinterSocket>('PrinterSocket');

const TIMEOUT = 5000;
/** Ends earlier, or a slip that is written at the last moment would count as failed and print again. */
const MODULE_TIMEOUT = 4800;
const DEFAULT_PORT = 9100;
// ESC p: connector pin 2, 50 ms on, 500 ms off.
const DRAWER_PULSE = Uint8Array.of(0x1b, 0x70, 0x00, 0x19, 0xfa);
const NO_ADDRESS = 'Yazici IP adresi bos';

const connectionError = (address: string, port: number) => `${address}:${port} baglanti hatasi`;

/** Network printers: a short connection for each job. Nothing is ever read back from them. */
export const nativePrinterAdapter: PrinterPlatformAdapter = {
  isAvailable: () => true,

  async sendToPrinter(jobs) {
    if (!jobs.length) return { success: false, error: 'Yazici listesi bos' };
    const errors: string[] = [];
    for (const job of jobs) {
      const error = await print(job);
      if (error) errors.push(error);
    }
    const sent = jobs.length - errors.length;
    const result: PrinterAdapterResult = { success: sent > 0 };
    if (sent) result.message = `${sent}/${jobs.length} yaziciya gonderildi`;
    if (errors.length) result.error = errors.join(', ');
    return result;
  },

  async openCashDrawer(ipAddress, port) {
    if (!ipAddress) return { success: false, error: NO_ADDRESS };
    return (await sendViaTcp(ipAddress, port, DRAWER_PULSE))
      ? { success: true, message: 'Para cekmecesi acildi' }
      : { success: false, error: connectionError(ipAddress, port) };
  },

  async pingPrinter(ipAddress, port) {
    if (!ipAddress) return { success: false, error: NO_ADDRESS, responseTimeMs: 0 };
    const { success, responseTimeMs } = await pingViaTcp(ipAddress, port);
    return success
      ? { success, message: `${ipAddress}:${port} baglanti basarili (${responseTimeMs}ms)`, responseTimeMs }
      : { success, error: connectionError(ipAddress, port), responseTimeMs };
  },
};

/** Returns the error text if the job failed. */
async function print({ ipAddress, port, printObject }: PrintJob): Promise<string> {
  if (!ipAddress) return NO_ADDRESS;
  const usedPort = port || DEFAULT_PORT;
  const sent = await sendViaTcp(ipAddress, usedPort, new TextEncoder().encode(printObject.join('')));
  return sent ? '' : connectionError(ipAddress, usedPort);
}

async function pingViaTcp(host: string, port: number) {
  const start = Date.now();
  const success = await sendViaTcp(host, port, new Uint8Array());
  return { success, responseTimeMs: success ? Date.now() - start : 0 };
}

function sendViaTcp(host: string, port: number, bytes: Uint8Array): Promise<boolean> {
  return new Promise((resolve) => {
    // The module has its own timeout, but it does not cover the DNS lookup.
    const timer = setTimeout(() => resolve(false), TIMEOUT);
    const settle = (success: boolean) => {
      clearTimeout(timer);
      resolve(success);
    };
    const sent = printerSocket?.send(host, port, bytes, MODULE_TIMEOUT) ?? Promise.reject();
    sent.then(
      () => settle(true),
      () => settle(false),
    );
  });
}
