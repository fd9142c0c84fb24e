/** @jest-environment node */
import { type AddressInfo, createServer, type Server, type Socket } from 'node:net';
import { nativePrinterAdapter } from './nativePrinterAdapter';

const HOST = '127.0.0.1';
/**
 * What a test has opened is kept in these two lists, so that it can be closed even if the test
 * fails halfway.
 */
const servers: Server[] = [];
const sockets: Socket[] = [];

/** A fake printer that records the bytes of each connection. */
async function startPrinter(onConnection: (socket: Socket) => void = () => undefined) {
  const received: Promise<Buffer>[] = [];
  const server = createServer((socket) => {
    sockets.push(socket);
    const parts: Buffer[] = [];
    socket.on('data', (part) => parts.push(part as Buffer));
    // Without a listener, Node throws the 'error' event of a socket, for example after a
    // connection reset, and the test run would break.
    socket.on('error', () => undefined);
    // Added when a connection opens and resolved when it closes. The length of the list is
    // therefore the number of connections, and awaiting an entry gives all bytes of that
    // connection.
    received.push(new Promise((resolve) => socket.on('close', () => resolve(Buffer.concat(parts)))));
    onConnection(socket);
  });
  servers.push(server);
  // With port 0 the system picks a free port, which can be read only once the server is listening.
  await new Promise<void>((resolve) => server.listen(0, HOST, resolve));
  return { port: (server.address() as AddressInfo).port, received };
}

/**
 * Returns a port that refuses connections: the system has just assigned it, and its server is
 * closed again. The server is the last one in the list, since `startPrinter` has just added it,
 * and `pop` keeps the cleanup from closing it twice.
 */
async function closedPort(): Promise<number> {
  const { port } = await startPrinter();
  await new Promise((resolve) => servers.pop()?.close(resolve));
  return port;
}

afterEach(() => {
  // `splice(0)` hands over the entries and empties the list for the next test. The sockets are
  // destroyed as well, because closing a server leaves its open connections alone.
  for (const socket of sockets.splice(0)) socket.destroy();
  for (const server of servers.splice(0)) server.close();
});

test('prints to each printer in turn and reports the unreachable ones', async () => {
  const { port, received } = await startPrinter();
  const dead = await closedPort();
  // One job is accepted, one is refused and one has no address. A single printed job is enough for
  // success, and the errors of the others are joined in the order of the jobs.
  const result = await nativePrinterAdapter.sendToPrinter([
    { ipAddress: HOST, port, printObject: ['\x1b@', 'Çay ₺20\n', '\x1dV\x00'] },
    { ipAddress: HOST, port: dead, printObject: ['x'] },
    { ipAddress: '', port, printObject: ['x'] },
  ]);
  expect(result).toEqual({
    success: true,
    message: '1/3 yaziciya gonderildi',
    error: `${HOST}:${dead} baglanti hatasi, Yazici IP adresi bos`,
  });
  // The parts are joined without a separator and arrive as UTF-8, control characters included.
  expect((await received[0])?.toString('utf8')).toBe('\x1b@Çay ₺20\n\x1dV\x00');
  // The job without an address carries the port of the working printer, yet opens no connection to
  // it.
  expect(received).toHaveLength(1);
});

test('a list without a reachable printer fails', async () => {
  expect(await nativePrinterAdapter.sendToPrinter([])).toEqual({
    success: false,
    error: 'Yazici listesi bos',
  });
  // The job names no port, so the default 9100 appears in the error. The test needs that port to
  // be unused on its machine.
  expect(await nativePrinterAdapter.sendToPrinter([{ ipAddress: HOST, printObject: [] }])).toEqual({
    success: false,
    error: `${HOST}:9100 baglanti hatasi`,
  });
});

test('opens the drawer with the five bytes of its pulse', async () => {
  const { port, received } = await startPrinter();
  expect(await nativePrinterAdapter.openCashDrawer(HOST, port)).toEqual({
    success: true,
    message: 'Para cekmecesi acildi',
  });
  expect([...(await received[0])!]).toEqual([0x1b, 0x70, 0x00, 0x19, 0xfa]);
});

test('a ping returns the connection time', async () => {
  const { port } = await startPrinter();
  const { success, responseTimeMs, message } = await nativePrinterAdapter.pingPrinter(HOST, port);
  expect({ success, message }).toEqual({
    success: true,
    message: `${HOST}:${port} baglanti basarili (${responseTimeMs}ms)`,
  });
  const dead = await closedPort();
  // A failed ping reports a time of 0, not the time spent waiting. 99999 lies above 65535, the
  // highest TCP port, so it fails without any printer being asked.
  for (const [address, deadPort, error] of [
    [HOST, dead, `${HOST}:${dead} baglanti hatasi`],
    [HOST, 99999, `${HOST}:99999 baglanti hatasi`],
    ['', port, 'Yazici IP adresi bos'],
  ] as const) {
    const result = await nativePrinterAdapter.pingPrinter(address, deadPort);
    expect(result).toEqual({ success: false, error, responseTimeMs: 0 });
  }
});

test('a printer that stops reading fails after five seconds', async () => {
  // A paused socket takes no data, so the buffers on the way fill up and a large write cannot
  // finish.
  const { port } = await startPrinter((socket) => socket.pause());
  // The two exceptions stay real because the sockets and the loop below depend on them; the
  // timeout itself runs on the fake clock.
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate'] });
  try {
    const endless = 'x'.repeat(50_000_000);
    const printing = nativePrinterAdapter.sendToPrinter([{ ipAddress: HOST, port, printObject: [endless] }]);
    // Gives the real event loop time to connect and to start writing before the clock jumps. The
    // adapter has already set its timer, as it does so before its first wait.
    for (let turn = 0; turn < 200; turn++) await new Promise((resolve) => setImmediate(resolve));
    jest.advanceTimersByTime(5000);
    expect((await printing).error).toBe(`${HOST}:${port} baglanti hatasi`);
  } finally {
    // Runs after a failed expectation too, so that no later test is left with a stopped clock.
    jest.useRealTimers();
  }
});
