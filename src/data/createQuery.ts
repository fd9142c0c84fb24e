import { keepPreviousData, type Query, type UseQueryResult, useQuery } from '@tanstack/react-query';
import type { HttpResult } from '@/core/http/httpTypes';
import { queryClient } from '@/core/query/queryClient';
import { currentBranchId, useCurrentBranchId } from './currentBranch';

interface QueryDescription<Args extends unknown[], Data, Value> {
  /** A builder from `queryKeys`, covering every input that changes the response. */
  key: (...args: Args) => readonly unknown[];
  /** Adds the current branch as the last element of the key. */
  ofBranch?: boolean;
  /** Must return failures as such: an empty list would overwrite good cached data. */
  read: (...args: Args) => Promise<HttpResult<Data>>;
  /** Converts the response data to the cached value. */
  pick?: (response: Data) => Value;
  /**
   * Returned when a read fails and nothing is cached. With it, cached data is kept for the whole session and
   * an empty value is refetched on every mount.
   */
  fallback?: NoInfer<Value>;
  /** The query is disabled while this returns false. */
  when?: (...args: Args) => boolean;
  staleTime?: number;
  /** How long the value stays cached after its last reader has unmounted. */
  gcTime?: number;
  /** How often a mounted query repeats a failed read. Defaults to once. */
  retry?: number;
  /** After how long a mounted query is read again. */
  refetchInterval?: (query: Pick<Query<Value>, 'state'>) => number | false;
  /** Set to false for data that only this till changes. */
  refetchOnMount?: boolean;
  /** Keeps the previous value while a new key loads. */
  keepPrevious?: boolean;
  failureText?: string;
}

export interface QueryHook<Args extends unknown[], Value> {
  (...args: Args): UseQueryResult<Value>;
  /** For use outside components: returns the cached value if fresh, otherwise fetches. */
  fetch(...args: Args): Promise<Value>;
  /** Asks the cloud, whatever is cached, and leaves the cache alone. Rejects if the read fails. */
  read(...args: Args): Promise<Value>;
}

export function createQuery<Args extends unknown[], Data, Value = Data>(
  description: QueryDescription<Args, Data, Value>,
): QueryHook<Args, Value> {
  const { key, ofBranch, read, pick, fallback, when, staleTime = 0, failureText } = description;
  const gcTime = fallback === undefined ? description.gcTime : Number.POSITIVE_INFINITY;

  const optionsFor = (branchId: string | undefined, args: Args) => {
    const queryKey = ofBranch ? [...key(...args), branchId] : key(...args);
    return {
      queryKey,
      queryFn: async (): Promise<Value> => {
        const result = await read(...args);
        if (!result.success) {
          const cached = queryClient.getQueryData<Value>(queryKey);
          if (fallback !== undefined && isEmptyValue(cached)) return cached ?? fallback;
          // Throwing keeps the cached data and leaves it stale, so the next mount refetches.
          throw new Error(result.error || failureText || 'Veriler yüklenemedi');
        }
        const value = pick ? pick(result.data) : (result.data as unknown as Value);
        // The query cache rejects undefined.
        return value ?? (null as Value);
      },
      staleTime: (query: { state: { data?: unknown } }) =>
        fallback !== undefined && isEmptyValue(query.state.data) ? 0 : staleTime,
      ...(gcTime === undefined ? {} : { gcTime }),
    };
  };

  const useDescribedQuery = (...args: Args) => {
    const branchId = useCurrentBranchId();
    return useQuery<Value>({
      ...optionsFor(branchId, args),
      enabled: when ? when(...args) : true,
      ...(description.retry === undefined ? {} : { retry: description.retry }),
      refetchOnMount: description.refetchOnMount ?? true,
      refetchInterval: description.refetchInterval,
      // The interval rests while the screen is off.
      refetchOnWindowFocus: (query) => Boolean(description.refetchInterval?.(query)),
      placeholderData: description.keepPrevious ? keepPreviousData : undefined,
    });
  };

  const fetch = async (...args: Args): Promise<Value> => {
    const options = optionsFor(currentBranchId(), args);
    try {
      return await queryClient.fetchQuery<Value>(options);
    } catch (error) {
      const known = queryClient.getQueryData<Value>(options.queryKey);
      if (fallback === undefined || known === undefined) throw error;
      return known;
    }
  };

  const readStored = (...args: Args) => optionsFor(currentBranchId(), args).queryFn();

  return Object.assign(useDescribedQuery, { fetch, read: readStored });
}

/** A `read` result for a value that needs no request, or whose service reports no failure. */
export const succeeded = <Data>(data: Data): HttpResult<Data> => ({ success: true, status: 200, data });

/** True for an empty list, or a record whose lists are all empty. */
const isEmptyValue = (value: unknown): boolean =>
  Array.isArray(value)
    ? value.length === 0
    : Object.values(value ?? {}).every((part) => !Array.isArray(part) || part.length === 0);
