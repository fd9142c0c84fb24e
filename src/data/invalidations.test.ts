/*
 * Runs the invalidators against the shared query client to check which keys they reach and that an
 * update during a running read is not lost. The client is cleared after each test because both use
 * the same one.
 */
import { QueryObserver } from '@tanstack/react-query';
import { waitFor } from '@testing-library/react-native';
import { queryClient } from '@/core/query/queryClient';
import { invalidatePackageOrders, invalidatePrinters } from './invalidations';

afterEach(() => queryClient.clear());

test('invalidating printers also invalidates templates and maps, matching whole key elements only', () => {
  // The last key merely begins with the same letters as 'printers', so it must stay untouched.
  const keys = [['printers', 'b1'], ['printerTemplates'], ['printerMaps', 'b1', 'd1'], ['printersOfOldTill']];
  for (const key of keys) queryClient.setQueryData(key, []);
  invalidatePrinters();
  const outdated = keys.filter((key) => queryClient.getQueryState(key)?.isInvalidated);
  expect(outdated).toEqual(keys.slice(0, 3));
});

test('an order announced while the list is read for the first time appears on it', async () => {
  const orders = ['first'];
  const queryFn = async () => {
    // Copied before the wait, so a read already under way cannot return an order that is added
    // later.
    const read = [...orders];
    await new Promise((resolve) => setTimeout(resolve, 5));
    return read;
  };
  const list = new QueryObserver(queryClient, { queryKey: ['packageOrders', 'today'], queryFn });
  const stopWatching = list.subscribe(() => undefined);
  orders.push('announced');
  invalidatePackageOrders();
  await waitFor(() => expect(list.getCurrentResult().data).toEqual(orders));
  stopWatching();
});
