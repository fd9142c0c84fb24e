/*
 * Runs the hook against a fake `pavo` object on the global scope, as a hosting page would provide
 * it, with the web channel on and off.
 */
import { makeLine, makeTicket } from '@dev/testing/tickets';
import { act, renderHook } from '@testing-library/react-native';
import { defaultPavoSettings } from '@/features/payment/terminal/model/pavoDefaults';
import { usePavoIntegration } from './usePavoIntegration';

function renderBridge(IsWebEnable: boolean) {
  const host = { startPairing: jest.fn(), isConnected: () => true, printTicketToPavo: jest.fn() };
  // The object has to be in place before `initializePavo`, which looks it up once to pair.
  Object.assign(globalThis, { pavo: host });
  const pavoInfo = { ...defaultPavoSettings, IsEnabled: true, IsWebEnable };
  const ticket = makeTicket({ products: [makeLine({ price: 10, quantity: 2, properties: [{ price: 3 }] })] });
  const { result } = renderHook(() => usePavoIntegration({ pavoInfo, ticket }));
  act(() => result.current.initializePavo());
  return { host, result };
}

// The timers are faked before the hook renders, so that its polling interval can be moved on by
// hand.
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('prints through the host page and notices when its object is gone', async () => {
  const { host, result } = renderBridge(true);
  await result.current.printTicketToPavo();
  // The line total includes the property: (10 + 3) × 2 = 26.
  expect(host.printTicketToPavo.mock.calls).toMatchObject([[{ products: [{ totalAmount: 26 }] }]]);
  expect(result.current.pavoConnected).toBe(true);

  Object.assign(globalThis, { pavo: undefined });
  // One full polling interval, after which the missing object reads as not connected.
  act(() => jest.advanceTimersByTime(5000));
  expect(result.current.pavoConnected).toBe(false);
});

test('never calls the host page while the web channel is off', async () => {
  const { host, result } = renderBridge(false);
  await result.current.printTicketToPavo();
  expect(host.startPairing).not.toHaveBeenCalled();
  expect(host.printTicketToPavo).not.toHaveBeenCalled();
});
