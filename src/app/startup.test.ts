/*
 * Checks that the adapter registered by the startup import reads the chosen terminal at each
 * payment, not once at registration.
 */
import { getPavoPlatformAdapter } from '@/core/ports/pavoPlatform';
import { usePavoStore } from '@/features/payment/terminal/pavoStore';
import type { PavoSettings } from '@/features/payment/terminal/pavoTypes';
import './startup';

/**
 * Jest moves the mock below above the imports and lets its factory use outer names that start with
 * mock.
 */
const mockSend = jest.fn(async (_request: { PackageName: string }) => ({ success: true }));
jest.mock('expo', () => ({
  ...jest.requireActual('expo'),
  // The arrow function looks up mockSend only when a request is sent, after it has been assigned.
  requireOptionalNativeModule: () => ({ sendPavoRequest: (request: never) => mockSend(request) }),
}));

test('a payment goes to the application of the terminal that is chosen at that moment', async () => {
  const pay = () => getPavoPlatformAdapter()?.sendRequest({ Method: 'RestaurantSale', Body: '{}' });
  await pay();
  usePavoStore.getState().setPavoInfo({ PackageName: 'com.example.pay' } as PavoSettings);
  await pay();
  expect(mockSend.mock.calls.map(([{ PackageName }]) => PackageName)).toEqual(['', 'com.example.pay']);
});
