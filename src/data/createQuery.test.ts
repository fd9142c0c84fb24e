/*
 * Checks the caching rules of `createQuery`: when a fallback or an older list is shown, when a
 * mount reads again, and that branches do not share an entry. The tests go through the hook and
 * through `fetch`, which use the same cache entries.
 */
import { answer, noAnswer } from '@dev/testing/answers';
import { renderQuery } from '@dev/testing/renderQuery';
import { act, waitFor } from '@testing-library/react-native';
import type { HttpResult } from '@/core/http/httpTypes';
import { ONE_HOUR, queryClient } from '@/core/query/queryClient';
import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import { createQuery } from './createQuery';
import { queryKeys } from './queryKeys';

test('a failed read keeps the last good list and refetches on the next mount', async () => {
  // A failed read is retried before it settles. Without a zero delay, each visit would also wait
  // for the retry pause.
  queryClient.setQueryDefaults(['printers'], { retryDelay: 0 });
  const read = jest.fn(async (): Promise<HttpResult<string[]>> => noAnswer);
  const usePrinters = createQuery({ key: () => ['printers'], read, staleTime: ONE_HOUR, fallback: [] });
  const visit = async (shown: string[]) => {
    const { result, unmount } = renderQuery(usePrinters);
    // Cached data shows at once while a refetch may still be running, so the data alone does not
    // prove that the visit's read has finished.
    await waitFor(() => expect(result.current).toMatchObject({ data: shown, fetchStatus: 'idle' }));
    unmount();
  };

  // A failed read and an empty answer both leave an empty value, whose stale time is 0. The second
  // visit therefore reads again despite ONE_HOUR.
  for (const nothing of [noAnswer, answer([])]) {
    queryClient.clear();
    read.mockResolvedValue(nothing);
    await visit([]);
    read.mockResolvedValue(answer(['kitchen']));
    await visit(['kitchen']);
  }
  // A filled list stays fresh for an hour, so it has to be invalidated before the next visit reads
  // again.
  await queryClient.invalidateQueries();
  read.mockResolvedValue(noAnswer);
  await visit(['kitchen']);
  // The entry is still stale, so `fetch` reads, fails and returns the cached list instead of
  // throwing.
  expect(await usePrinters.fetch()).toEqual(['kitchen']);
  read.mockResolvedValue(answer(['kitchen', 'bar']));
  await visit(['kitchen', 'bar']);
});

test("one branch's cached list is not served for another branch", async () => {
  const useTables = createQuery({
    key: () => ['tables'],
    ofBranch: true,
    // The answer names the branch it was read for, so a list taken from another branch's entry
    // would show.
    read: async () => answer([useAuthCoreStore.getState().authBranchId]),
    staleTime: ONE_HOUR,
  });
  const { setAuthBranchId } = useAuthCoreStore.getState();
  setAuthBranchId('north');
  const { result, unmount } = renderQuery(useTables);
  await waitFor(() => expect(result.current.data).toEqual(['north']));
  act(() => setAuthBranchId('south'));
  await waitFor(() => expect(result.current.data).toEqual(['south']));
  unmount();
  setAuthBranchId('east');
  expect(await useTables.fetch()).toEqual(['east']);
  queryClient.clear();
});

test.each(['printers', 'printerTemplates', 'printerMaps', 'branchSettings', 'vats', 'customers'] as const)(
  'the key of %s differs by branch',
  (name) => expect(queryKeys[name]('north')).not.toEqual(queryKeys[name]('south')),
);
