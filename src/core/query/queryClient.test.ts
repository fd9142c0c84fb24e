/*
 * Checks which cached queries become outdated together, and that a query in use is read again
 * after an outage.
 */
import NetInfo from '@react-native-community/netinfo';
import { QueryObserver } from '@tanstack/react-query';
import { followNetwork, invalidateAll, invalidatePrinters, queryClient } from './queryClient';

// The client is shared by the whole module, so entries left by one test would be found by the
// next.
afterEach(() => queryClient.clear());

test('outdated printers take their templates and maps with them, whole family words only', () => {
  // The last key begins with the same letters as the first but is another word, so it must stay
  // valid.
  const keys = [['printers', 'b1'], ['printerTemplates'], ['printerMaps', 'b1', 'd1'], ['printersOfOldTill']];
  for (const key of keys) queryClient.setQueryData(key, []);
  invalidatePrinters();
  const outdated = keys.filter((key) => queryClient.getQueryState(key)?.isInvalidated);
  expect(outdated).toEqual(keys.slice(0, 3));
  invalidateAll();
  expect(queryClient.getQueryCache().getAll()).toEqual([]);
});

test('a read on screen is repeated when the network returns', async () => {
  const read = jest.fn(async () => 'tables');
  const stopWatching = new QueryObserver(queryClient, { queryKey: ['tables'], queryFn: read }).subscribe(
    () => {},
  );
  queryClient.mount();
  followNetwork();
  const tellState = jest.mocked(NetInfo.addEventListener).mock.calls[0][0] as (state: object) => void;
  await Promise.resolve();

  // The online manager tells its listeners only about changes, so the loss has to come before the
  // return.
  tellState({ isConnected: false });
  tellState({ isConnected: true });
  await new Promise((resolve) => setTimeout(resolve, 10));
  expect(read).toHaveBeenCalledTimes(2);
  stopWatching();
  queryClient.unmount();
});
