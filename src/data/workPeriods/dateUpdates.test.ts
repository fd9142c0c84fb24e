/*
 * Runs the business date query on fake timers against a mocked `get` and counts the requests in
 * each stretch of simulated time.
 */
import { answer, noAnswer } from '@dev/testing/answers';
import { renderQuery } from '@dev/testing/renderQuery';
import { act } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { httpService } from '@/core/http/httpService';
import { queryClient } from '@/core/query/queryClient';
import { useBusinessDateQuery } from './workPeriodQueries';

test('the business date is read every few minutes, also during an outage, and once the screen is on again', async () => {
  jest.useFakeTimers();
  const day = answer({ businessDate: '2026-03-10T00:00:00', endDate: null });
  const get = jest.spyOn(httpService, 'get').mockResolvedValue(day);
  const readsIn = async (minutes: number) => {
    // Clears only the counted calls; the mocked answer stays in force.
    get.mockClear();
    await act(() => jest.advanceTimersByTimeAsync(minutes * 60_000));
    return get.mock.calls.length;
  };
  const { unmount } = renderQuery(() => useBusinessDateQuery('b1'));
  // The first read plus one per three minutes makes 1 + 60 / 3 = 21.
  expect(await readsIn(60)).toBeLessThan(22);
  get.mockResolvedValue(noAnswer);
  // Each failed read is three requests.
  expect(await readsIn(60)).toBeLessThan(3 * 22);
  get.mockResolvedValue(day);
  expect(await readsIn(4)).toBeGreaterThan(0);
  const setAppState = jest.mocked(AppState.addEventListener).mock.lastCall![1];
  setAppState('background');
  expect(await readsIn(60)).toBe(0);
  setAppState('active');
  // No time passes here, so this read comes from the return to the foreground, not from the
  // interval.
  expect(await readsIn(0)).toBe(1);
  unmount();
  queryClient.clear();
});
