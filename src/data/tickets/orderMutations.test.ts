/*
 * Runs the order mutations through a rendered hook, with the services or the HTTP client spied on.
 * It pins down which failures reach the caller: a failed platform notice does not, a refused
 * cancellation and a missing department do.
 */
import { renderQuery } from '@dev/testing/renderQuery';
import { act } from '@testing-library/react-native';
import { httpService } from '@/core/http/httpService';
import { queryClient } from '@/core/query/queryClient';
import { useCancelOrderMutation, useUpdateOrderStatusMutation } from './outside/orderMutations';
import { ticketService } from './ticketService';

// The query client is shared by the tests, so its cache is emptied along with the spies.
afterEach(() => {
  queryClient.clear();
  jest.restoreAllMocks();
});

test('cancels the order although the platform could not be notified, and throws if the cloud refuses', async () => {
  jest.spyOn(console, 'warn').mockImplementation();
  // The first call succeeds and each later one is refused, so one hook covers both outcomes. The
  // platform notice rejects both times.
  jest.spyOn(ticketService, 'cancelTicket').mockResolvedValueOnce(true).mockResolvedValue(false);
  const onPlatformReject = () => Promise.reject(new Error('offline'));
  const { result } = renderQuery(() => useCancelOrderMutation({ onPlatformReject }).mutateAsync);
  await act(async () => {
    expect(await result.current({ ticketId: 't1' })).toEqual({ ticketId: 't1', success: true });
    await expect(result.current({ ticketId: 't1' })).rejects.toThrow('Siparis iptal edilemedi');
  });
});

test('a status change without a department fails without a request', async () => {
  const post = jest.spyOn(httpService, 'post');
  const { result } = renderQuery(() => useUpdateOrderStatusMutation('').mutateAsync);
  await act(() =>
    expect(result.current({ ticketId: 't1', status: 'Ready' })).rejects.toThrow('güncellenemedi'),
  );
  // The error alone could also come from a failed request, so this shows that none was posted.
  expect(post).not.toHaveBeenCalled();
});
