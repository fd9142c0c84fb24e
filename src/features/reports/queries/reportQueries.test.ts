/*
 * Checks when the report hooks send a request, when they use the cache and how they pass on
 * failures. The hooks run against the shared query client with a spied `httpService.get`, so the
 * number of calls shows whether the cache was used.
 */
import { answer, noAnswer } from '@dev/testing/answers';
import { renderQuery } from '@dev/testing/renderQuery';
import { act, cleanup, waitFor } from '@testing-library/react-native';
import { httpService } from '@/core/http/httpService';
import { queryClient } from '@/core/query/queryClient';
import type { ReportFilter } from '@/data/reports/reportRecords';
import { useReportStore } from '../store/reportStore';
import { useCaseReportQuery, useEndOfDayPerBranchQueries } from './reportQueries';

const TODAY: ReportFilter = { Period: 'today' };
const get = jest.spyOn(httpService, 'get');

beforeEach(() => get.mockReset().mockResolvedValue(answer({ totalAmount: 10 })));
// The hooks are unmounted first, so no mounted hook is still observing the cache when it is
// cleared.
afterEach(() => {
  cleanup();
  queryClient.clear();
});

/**
 * Returns the rendered hook so that a test can unmount it and open the report a second time.
 */
async function showCaseReport(expected: unknown) {
  const shown = renderQuery(() => useCaseReportQuery(TODAY));
  await waitFor(() => expect(shown.result.current.data).toEqual(expected));
  return shown;
}

it('sends nothing without a filter, while disabled, or per branch for one branch', () => {
  renderQuery(() => [
    useCaseReportQuery(null),
    useCaseReportQuery(TODAY, false),
    useEndOfDayPerBranchQueries(TODAY, ['a']),
  ]);
  expect(get).not.toHaveBeenCalled();
});

it('serves a report from the cache until a refresh, and hides the old figures during it', async () => {
  (await showCaseReport({ totalAmount: 10 })).unmount();
  const { result } = await showCaseReport({ totalAmount: 10 });
  expect(get).toHaveBeenCalledTimes(1);

  get.mockResolvedValue(answer({ totalAmount: 25 }));
  // The new token changes the query key. The new key has no data yet, so the old figures vanish at
  // once.
  act(() => useReportStore.getState().rptBumpReportRefreshToken());
  expect(result.current.data).toBeUndefined();
  await waitFor(() => expect(result.current.data).toEqual({ totalAmount: 25 }));
});

it('reports a failed read and reads again when the page is reopened', async () => {
  // Only the first read fails. Reopening reads again although `refetchOnMount` is off, because the
  // failed query holds no data.
  get.mockResolvedValueOnce(noAnswer);
  const { result, unmount } = renderQuery(() => useCaseReportQuery(TODAY));
  await waitFor(() => expect(result.current.isError).toBe(true));
  unmount();
  await showCaseReport({ totalAmount: 10 });
});

it('keeps a failed branch in the results per branch', async () => {
  // Only the request for branch b fails. Its entry must stay with null data, so that a caller can
  // tell a failed branch from one that is still loading.
  get.mockImplementation(async (url) => (url.endsWith('today&BranchIds=b') ? noAnswer : answer({})));
  const { result } = renderQuery(() =>
    useEndOfDayPerBranchQueries({ ...TODAY, branchIds: ['a', 'b'] }, ['a', 'b']),
  );
  await waitFor(() => expect(result.current.isLoading).toBe(false));
  expect(result.current.branchResults).toEqual([
    { branchId: 'a', data: {} },
    { branchId: 'b', data: null },
  ]);
});
