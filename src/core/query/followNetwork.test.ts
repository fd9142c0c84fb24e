/*
 * Checks, on fake timers, that a mounted query is read again only after the random delay that
 * follows the return of the network.
 */
import NetInfo from '@react-native-community/netinfo';
import { QueryObserver } from '@tanstack/react-query';
import { followNetwork } from './followNetwork';
import { queryClient } from './queryClient';

afterEach(() => queryClient.clear());

test('an active query is refetched some seconds after the network returns', async () => {
  jest.useFakeTimers();
  const read = jest.fn(async () => 'tables');
  const stopWatching = new QueryObserver(queryClient, { queryKey: ['tables'], queryFn: read }).subscribe(
    () => {},
  );
  queryClient.mount();
  followNetwork();
  const emitState = jest.mocked(NetInfo.addEventListener).mock.calls[0]![0] as (state: object) => void;
  // The delay becomes 0.9 * 5000 = 4500 ms, so 4000 ms after the return there is still one read,
  // and at 5000 ms there are two.
  jest.spyOn(Math, 'random').mockReturnValue(0.9);
  await jest.advanceTimersByTimeAsync(5000);

  emitState({ isConnected: false });
  emitState({ isConnected: true });
  await jest.advanceTimersByTimeAsync(4000);
  expect(read).toHaveBeenCalledTimes(1);
  await jest.advanceTimersByTimeAsync(1000);
  expect(read).toHaveBeenCalledTimes(2);
  stopWatching();
  queryClient.unmount();
});
