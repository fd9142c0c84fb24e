/*
 * Loads the real start-up module and checks two connections it makes. A payment request must ask
 * the store for the package name each time it is sent, and leaving the foreground must write the
 * waiting log entries to storage.
 */
import { AppState } from 'react-native';
import { log, logService } from '@/core/log/logService';
import { nativeStorageAdapter } from '@/core/native/nativeStorageAdapter';
import { getPavoPlatformAdapter } from '@/core/ports/pavoPlatform';
import { usePavoStore } from '@/features/payment/terminal/pavoStore';
import type { PavoSettings } from '@/features/payment/terminal/pavoTypes';
import './startup';

const mockSend = jest.fn(async (_request: { PackageName: string }) => ({ success: true }));
// Jest moves this call above the imports, so `mockSend` is read only inside the inner function,
// when a request is sent.
jest.mock('expo', () => ({
  ...jest.requireActual('expo'),
  requireOptionalNativeModule: () => ({ sendPavoRequest: (request: never) => mockSend(request) }),
}));

test('a payment request uses the package name of the currently selected terminal', async () => {
  const pay = () => getPavoPlatformAdapter()?.sendRequest({ Method: 'RestaurantSale', Body: '{}' });
  await pay();
  usePavoStore.getState().setPavoInfo({ PackageName: 'com.example.pay' } as PavoSettings);
  await pay();
  expect(mockSend.mock.calls.map(([{ PackageName }]) => PackageName)).toEqual(['', 'com.example.pay']);
});

test('waiting log entries are written when the application goes to the background', async () => {
  await logService.setEnabled(true);
  log('Sale', 'info', 'last entry');
  for (const [, listener] of jest.mocked(AppState.addEventListener).mock.calls) listener('background');
  // The listener does not wait for the flush it starts, so the test gives it time before reading
  // storage.
  await new Promise((resolve) => setTimeout(resolve, 20));
  expect(await nativeStorageAdapter.getItem('zuvori_logs')).toMatchObject({
    entries: [{ message: 'last entry' }],
  });
});
