import NetInfo from '@react-native-community/netinfo';
import { onlineManager, QueryClient } from '@tanstack/react-query';
import { Platform } from 'react-native';

export const THIRTY_SECONDS = 30_000;
export const FIVE_MINUTES = 5 * 60_000;
export const ONE_HOUR = 60 * 60_000;

/** What the cloud has answered, shared by every screen. Nothing of it outlives the application. */
export const queryClient = new QueryClient({
  defaultOptions: {
    queries: {
      staleTime: 0,
      gcTime: FIVE_MINUTES,
      retry: 1,
      refetchOnWindowFocus: false,
      refetchOnMount: true,
      refetchOnReconnect: true,
      // Otherwise a read without network waits instead of failing, in demo mode too, which needs no network.
      networkMode: 'always',
    },
    // A change that waited for the network would go out long after the user has given up on it.
    mutations: { retry: 0, networkMode: 'always' },
  },
});

export default queryClient;

/** Empties the cache: the next read of anything goes to the cloud. */
export const invalidateAll = (): void => queryClient.clear();

/**
 * Reads are repeated when the network returns. A browser tells the cache by itself, a device only through this.
 * Being connected is enough: a till whose cloud stands in the house may never reach the internet.
 */
export function followNetwork(): void {
  if (Platform.OS === 'web') return;
  onlineManager.setEventListener((setOnline) =>
    NetInfo.addEventListener(({ isConnected }) => setOnline(isConnected !== false)),
  );
}
