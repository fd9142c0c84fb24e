/*
 * Tests the socket service against a fake WebSocket whose opening and closing the tests control.
 * Fake timers drive both the connect timeout and the delayed close event.
 */
import { printerWebSocketService as service } from './printSocket';

const JOBS = [{ ipAddress: '10.0.0.5', port: 9100, printObject: ['a'] }];
let sockets: FakeSocket[] = [];

class FakeSocket {
  /**
   * The service compares readyState with these constants on the global class, so the fake must
   * supply them.
   */
  static CONNECTING = 0;
  static OPEN = 1;
  readyState = 0;
  send = jest.fn();
  onopen?: () => void;
  onclose?: () => void;
  constructor() {
    sockets.push(this);
  }
  accept() {
    this.readyState = 1;
    this.onopen?.();
  }
  close() {
    this.readyState = 3;
    // The close event comes later than the state change, as with a real socket; the second test
    // depends on that delay.
    setTimeout(() => this.onclose?.());
  }
}

beforeEach(() => {
  jest.useFakeTimers();
  Object.assign(globalThis, { WebSocket: FakeSocket });
  // The service keeps its socket at module level, so the one from the previous test must be
  // dropped before the list is emptied.
  service.close();
  sockets = [];
});
afterEach(() => jest.useRealTimers());

test('concurrent callers share one socket, and a send after the service closed it opens another', async () => {
  const both = Promise.all([service.connect(), service.sendData(JOBS)]);
  sockets[0]?.accept();
  expect(await both).toEqual([true, true]);

  sockets[0]?.close();
  expect(service.getConnectionState()).toBe('disconnected');
  const again = service.sendData(JOBS);
  sockets[1]?.accept();
  await again;
  expect(sockets.map(({ send }) => send.mock.calls)).toEqual([
    [[JSON.stringify(JOBS)]],
    [[JSON.stringify(JOBS)]],
  ]);
});

test('a silent service fails the print after five seconds; closing its socket does not fail the next connect', async () => {
  // The expectation is attached before the clock moves, so the rejection already has a handler
  // when it occurs.
  const failed = expect(service.webSocketPrintCallback(JOBS)).rejects.toThrow(
    'WebSocket üzerinden yazdırma başarısız',
  );
  await jest.advanceTimersByTimeAsync(5000);
  await failed;

  // This connect closes the silent first socket, whose late close event must settle only the old
  // attempt.
  const connected = service.connect();
  await jest.advanceTimersByTimeAsync(100);
  sockets[1]?.accept();
  expect(await connected).toBe(true);
  expect(sockets.map(({ readyState }) => readyState)).toEqual([3, 1]);
});
