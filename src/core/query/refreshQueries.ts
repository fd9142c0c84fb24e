import type { QueryKey } from '@tanstack/react-query';
import { queryClient } from './queryClient';

/** Marks the queries with this key prefix stale. Mounted ones are read again at once. */
export function refreshQueries(queryKey: QueryKey): void {
  // The client joins a first read that is under way, although its response may predate the change.
  const firstReads = queryClient.getQueryCache().findAll({
    queryKey,
    fetchStatus: 'fetching',
    predicate: ({ state }) => state.data === undefined,
  });
  void queryClient.invalidateQueries({ queryKey });
  for (const query of firstReads) {
    const readAgain = () => queryClient.invalidateQueries({ queryKey: query.queryKey, exact: true });
    query.fetch().then(readAgain, () => undefined);
  }
}
