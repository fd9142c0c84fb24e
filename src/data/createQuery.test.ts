import { answer, noAnswer } from '@dev/testing/answers';
import { renderQuery } from '@dev/testing/renderQuery';
import { waitFor } from '@testing-library/react-native';
import type { HttpResult } from '@/core/http/httpTypes';
import { ONE_HOUR, queryClient } from '@/core/query/queryClient';
import { createQuery } from './createQuery';

test('a failed read leaves readers the last good list, and the next visit reads again', async () => {
  queryClient.setQueryDefaults(['printers'], { retryDelay: 0 });
  const read = jest.fn(async (): Promise<HttpResult<string[]>> => noAnswer);
  const usePrinters = createQuery({ key: () => ['printers'], read, staleTime: ONE_HOUR, untilRead: [] });
  const visit = async (shown: string[]) => {
    const { result, unmount } = renderQuery(usePrinters);
    await waitFor(() => expect(result.current).toMatchObject({ data: shown, fetchStatus: 'idle' }));
    unmount();
  };

  for (const nothing of [noAnswer, answer([])]) {
    queryClient.clear();
    read.mockResolvedValue(nothing);
    await visit([]);
    read.mockResolvedValue(answer(['kitchen']));
    await visit(['kitchen']);
  }
  await queryClient.invalidateQueries();
  read.mockResolvedValue(noAnswer);
  await visit(['kitchen']);
  expect(await usePrinters.fetch()).toEqual(['kitchen']);
  read.mockResolvedValue(answer(['kitchen', 'bar']));
  await visit(['kitchen', 'bar']);
});
