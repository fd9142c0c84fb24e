/*
 * Runs the yearly summary hook against a stubbed HTTP client through one sequence: a refusal
 * without a branch, a load asked for twice, and a reload that fails.
 */
import { answer, noAnswer } from '@dev/testing/answers';
import { act, renderHook } from '@testing-library/react-native';
import { httpService } from '@/core/http/httpService';
import { useBTMStore } from '@/core/session/btmStore';
import { useYearlySummary } from './useYearlySummary';

test('needs a branch, loads once at a time and keeps its data when a reload fails', async () => {
  const data = { totalRevenue: 5 };
  // The first request gets the data and later ones get no answer, which makes the last step a
  // failed reload.
  const get = jest.spyOn(httpService, 'get').mockResolvedValueOnce(answer(data)).mockResolvedValue(noAnswer);
  const { result } = renderHook(useYearlySummary);
  const { fetchData } = result.current;
  await act(fetchData);
  expect(result.current.error).toBe('Şube seçili değil');

  useBTMStore.setState({ selectedBranch: { id: 'b1' } as never });
  // The second call finds the loading flag already raised by the first.
  await act(() => Promise.all([fetchData(), fetchData()]));
  expect(get).toHaveBeenCalledTimes(1);
  expect(result.current).toMatchObject({ data, error: null });

  await act(fetchData);
  expect(result.current).toMatchObject({ data, isLoading: false, error: 'Yıllık özet verileri alınamadı' });
});
