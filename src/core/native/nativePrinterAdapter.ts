import TcpSocket from 'react-native-tcp-socket';
import type { PrinterAdapterResult, PrinterPlatformAdapter, PrintJob } from '../ports/printerPlatform';

const TIMEOUT = 5000;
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

/** Answers what went wrong, or nothing. */
async function print({ ipAddress, port, printObject }: PrintJob): Promise<string> {
  if (!ipAddress) return NO_ADDRESS;
  const usedPort = port || DEFAULT_PORT;
  const sent = await sendViaTcp(ipAddress, usedPort, printObject.join(''));
  return sent ? '' : connectionError(ipAddress, usedPort);
}

/** Text goes out as UTF-8, bytes as they are. */
const sendViaTcp = (host: string, port: number, payload: string | Uint8Array): Promise<boolean> =>
  attempt(host, port, (socket, settle) => socket.write(payload, 'utf8', (error) => settle(!error)));

async function pingViaTcp(host: string, port: number) {
  const start = Date.now();
  const success = await attempt(host, port, (_socket, settle) => settle(true));
  return { success, responseTimeMs: success ? Date.now() - start : 0 };
}

type Socket = ReturnType<typeof TcpSocket.createConnection>;
type Settle = (success: boolean) => void;

/** One connection with one answer: what happens on it afterwards changes nothing. */
function attempt(
  host: string,
  port: number,
  use: (socket: Socket, settle: Settle) => void,
): Promise<boolean> {
  return new Promise((resolve) => {
    let socket: Socket | null = null;
    let settled = false;
    const settle: Settle = (success) => {
      if (settled) return;
      settled = true;
      clearTimeout(timer);
      socket?.destroy();
      resolve(success);
    };
    const timer = setTimeout(() => settle(false), TIMEOUT);
    try {
      const opened = TcpSocket.createConnection({ host, port }, () => {
        if (!settled) use(opened, settle);
      });
      socket = opened;
      opened.on('error', () => settle(false));
    } catch {
      // A port number that cannot be, for one.
      settle(false);
    }
  });
}
