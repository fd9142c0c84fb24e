/*
 * Tests the requests of the cash desk: booking a movement, searching customers and reading a
 * customer's statement. The HTTP service is mocked, so each test compares the exact calls made
 * with the values handed back.
 */
import { answer, refusal } from '@dev/testing/answers';
import { renderQuery } from '@dev/testing/renderQuery';
import { waitFor } from '@testing-library/react-native';
import { httpService } from '@/core/http/httpService';
import { queryClient } from '@/core/query/queryClient';
import { useCaseCustomerTransactionsQuery, useCaseSearchCustomersQuery } from './caseQueries';
import { caseService } from './caseService';

const rows = [{ id: '1' }];

afterEach(() => {
  jest.restoreAllMocks();
  queryClient.clear();
});

test('the kind of a movement goes into the path, and a refusal is returned instead of thrown', async () => {
  // The mock resolves with a refusal, so the test covers a request that was answered but turned
  // down.
  const post = jest.spyOn(httpService, 'post').mockResolvedValue(refusal('Gün kapalı'));
  const body = { businessDate: '2026-01-05', value: 'Manav', payments: [] };
  expect(await caseService.createCaseTransaction('Expense', body)).toEqual(refusal('Gün kapalı'));
  // Comparing the whole call list also proves that the refused booking was not sent a second time.
  expect(post.mock.calls).toEqual([[expect.stringMatching(/v1\/case\/transactions\/Expense$/), body, {}]]);
});

test('customers are searched from two characters on, in the given branch', async () => {
  const get = jest.spyOn(httpService, 'get').mockResolvedValue(answer({ dataList: rows }));
  // Three searches are mounted together and only the last may run: the first text has one
  // character, the second has no branch.
  const { result, unmount } = renderQuery(() => {
    useCaseSearchCustomersQuery('A', 'b1');
    useCaseSearchCustomersQuery('Ak', '');
    return useCaseSearchCustomersQuery('A&', 'b1').data;
  });
  await waitFor(() => expect(result.current).toEqual(rows));
  // One call in all. The `&` must be sent as `%26`, since a bare one would start a new query
  // parameter and cut the search text to 'A'.
  expect(get.mock.calls).toEqual([
    [
      expect.stringMatching(/customers\/search\?searchText=A%26$/),
      { showLoading: false, headers: { 'x-branch-key': 'b1' } },
    ],
  ]);
  unmount();
});

test('a disabled statement query reads only on refetch', async () => {
  const get = jest.spyOn(httpService, 'get').mockResolvedValue(answer({ data: rows }));
  // The second argument turns off the automatic read, but `refetch` still works.
  const { result, unmount } = renderQuery(() => useCaseCustomerTransactionsQuery('c1', false).refetch);
  expect(get).not.toHaveBeenCalled();
  // The rows are unwrapped from the reply's `data` field; the outer `.data` belongs to the query
  // result.
  expect((await result.current()).data).toEqual(rows);
  expect(get.mock.lastCall?.[0]).toMatch(/case\/transactions\/customer\/c1$/);
  unmount();
});
