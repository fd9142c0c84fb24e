import NetInfo from '@react-native-community/netinfo';
import { QueryObserver } from '@tanstack/react-query';
import { followNetwork } from './followNetwork';
import { queryClient } from './queryClient';

afterEach(() => queryClient.clear());

test('an active query is refetched when the network returns', async () => {
  const read = jest.fn(async () => 'tables');
  const stopWatching = new QueryObserver(queryClient, { queryKey: ['tables'], queryFn: read }).subscribe(
    () => {},
  );
  queryClient.mount();
  followNetwork();
  const emitState = jest.mocked(NetInfo.addEventListener).mock.calls[0]![0] as (state: object) => void;
  await Promise.resolve();

  emitState({ isConnected: false });
  emitState({ isConnected: true });
  await new Promise((resolve) => setTimeout(resolve, 10));
  expect(read).toHaveBeenCalledTimes(2);
  stopWatching();
  queryClient.unmount();
});
