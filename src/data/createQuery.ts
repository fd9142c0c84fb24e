import { keepPreviousData, type QueryKey, type UseQueryResult, useQuery } from '@tanstack/react-query';
import type { HttpResult } from '@/core/http/httpTypes';
import { queryClient } from '@/core/query/queryClient';
import { currentBranchId, useCurrentBranchId } from './currentBranch';

interface QueryDescription<Args extends unknown[], Answer, Value> {
  /** Everything that changes the answer; a builder of queryKeys.ts. */
  key: (...args: Args) => QueryKey;
  /** Adds the current branch as the last element of the key. */
  ofBranch?: boolean;
  /** The whole outcome: a failure told as an empty answer would take the place of a good one. */
  read: (...args: Args) => Promise<HttpResult<Answer>>;
  /** What is kept of the answer. */
  pick?: (answer: Answer) => Value;
  /**
   * What readers go on with while nothing could be read. What was read once then stays for the whole session,
   * also when a later read fails; as long as it is empty, every visit reads again.
   * Without this a first failure leaves the hook its error alone.
   */
  fallback?: NoInfer<Value>;
  /** The query waits while this says no. */
  when?: (...args: Args) => boolean;
  staleTime?: number;
  /** False for what only changes through the till itself: a screen that opens takes the value as it is. */
  refetchOnMount?: boolean;
  /** Shows the former value while another key loads. */
  keepPrevious?: boolean;
  failureText?: string;
}

export interface QueryHook<Args extends unknown[], Value> {
  (...args: Args): UseQueryResult<Value>;
  /** The cached value while it is fresh, else a new read; for work outside of a component. */
  fetch(...args: Args): Promise<Value>;
}

/** A cached read of the cloud, told as a few facts. */
export function createQuery<Args extends unknown[], Answer, Value = Answer>(
  description: QueryDescription<Args, Answer, Value>,
): QueryHook<Args, Value> {
  const { key, ofBranch, read, pick, fallback, when, staleTime = 0, failureText } = description;

  const optionsFor = (branchId: string | undefined, args: Args) => {
    const queryKey = ofBranch ? [...key(...args), branchId] : key(...args);
    return {
      queryKey,
      queryFn: async (): Promise<Value> => {
        const result = await read(...args);
        if (!result.success) {
          if (fallback !== undefined && holdsNothing(queryClient.getQueryData(queryKey))) return fallback;
          // The cache keeps what it has, as out of date: the next visit reads again.
          throw new Error(result.error || failureText || 'Veriler yüklenemedi');
        }
        const value = pick ? pick(result.data) : (result.data as unknown as Value);
        // The cache takes no undefined for an answer.
        return value ?? (null as Value);
      },
      staleTime: (query: { state: { data?: unknown } }) =>
        fallback !== undefined && holdsNothing(query.state.data) ? 0 : staleTime,
      ...(fallback === undefined ? {} : { gcTime: Number.POSITIVE_INFINITY }),
    };
  };

  const useDescribedQuery = (...args: Args) => {
    const branchId = useCurrentBranchId();
    return useQuery<Value>({
      ...optionsFor(branchId, args),
      enabled: when ? when(...args) : true,
      refetchOnMount: description.refetchOnMount ?? true,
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

  return Object.assign(useDescribedQuery, { fetch });
}

/** No entry in the list, or in any list of the record. */
const holdsNothing = (value: unknown): boolean =>
  Array.isArray(value)
    ? value.length === 0
    : Object.values(value ?? {}).every((part) => !Array.isArray(part) || part.length === 0);
