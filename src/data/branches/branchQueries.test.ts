/*
 * Checks that the query for a single branch group leaves nothing in the cache once its last user
 * is gone.
 */
import { answer } from '@dev/testing/answers';
import { renderQuery } from '@dev/testing/renderQuery';
import { waitFor } from '@testing-library/react-native';
import { httpService } from '@/core/http/httpService';
import { queryClient } from '@/core/query/queryClient';
import { useBranchGroupByIdQuery } from './branchQueries';

test('a branch group is not kept for the next opening of its editor', async () => {
  jest.spyOn(httpService, 'get').mockResolvedValue(answer({ id: 'g1', name: 'Ege' }));
  const { result, unmount } = renderQuery(() => useBranchGroupByIdQuery('g1').data);
  await waitFor(() => expect(result.current?.name).toBe('Ege'));
  // Removing the only observer starts the clean-up. It does not happen at once, so the empty cache
  // is awaited.
  unmount();
  await waitFor(() => expect(queryClient.getQueryCache().getAll()).toEqual([]));
});
