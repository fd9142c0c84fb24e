import { focusManager, QueryClient } from '@tanstack/react-query';
import { AppState } from 'react-native';
import { onBranchChanged, onSessionEnded } from '../session/sessionEvents';
import { retryDelay } from '../utils/retryDelay';

export const THIRTY_SECONDS = 30_000;
export const FIVE_MINUTES = 5 * 60_000;
export const ONE_HOUR = 60 * 60_000;

/** The in-memory cache of server responses, shared by all screens. */
export const queryClient = new QueryClient({
  defaultOptions: {
    queries: {
      staleTime: 0,
      gcTime: FIVE_MINUTES,
      retry: 1,
      retryDelay: (retries) => retryDelay(retries, 2000),
      refetchOnWindowFocus: false,
      refetchOnMount: true,
      refetchOnReconnect: true,
      // Otherwise a read without network waits instead of failing, in demo mode too, which needs no network.
      networkMode: 'always',
    },
    // A mutation paused for the network would be sent long after the user has given up on it.
    mutations: { retry: 0, networkMode: 'always' },
  },
});

/** @public */
export default queryClient;

/** Empties the cache: the next read of anything goes to the cloud. */
export const invalidateAll = (): void => queryClient.clear();

// Only in a browser does the cache notice by itself that the screen is off.
AppState.addEventListener('change', (state) => focusManager.setFocused(state === 'active'));
onSessionEnded(invalidateAll);
onBranchChanged(invalidateAll);
