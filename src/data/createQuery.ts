import { type QueryKey, type UseQueryResult, useQuery } from '@tanstack/react-query';
import { queryClient } from '../core/query/queryClient';
import { currentBranchId, useCurrentBranchId } from './currentBranch';
import { type Outcome, outcomeOf } from './outcome';

interface QueryDescription<Args extends unknown[], Answer, Value> {
  /** Everything that changes the answer; a builder of queryKeys.ts. */
  key: (...args: Args) => QueryKey;
  /** Adds the current branch as the last element of the key. */
  ofBranch?: boolean;
  /** A result record that failed becomes the hook's error; any other answer is the value. */
  read: (...args: Args) => Promise<Answer>;
  /** What is kept of the answer. */
  pick?: (answer: Outcome<Answer>) => Value;
  /** The query waits while this says no. */
  when?: (...args: Args) => boolean;
  staleTime?: number;
  /** An empty answer may only mean that the network was away: it is read again at the next visit. */
  emptyIsStale?: boolean;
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
export function createQuery<Args extends unknown[], Answer, Value = Outcome<Answer>>(
  description: QueryDescription<Args, Answer, Value>,
): QueryHook<Args, Value> {
  const { key, read, pick, when, staleTime = 0, failureText = 'Veriler yüklenemedi' } = description;

  const optionsFor = (branchId: string | undefined, args: Args) => ({
    queryKey: description.ofBranch ? [...key(...args), branchId] : key(...args),
    queryFn: async (): Promise<Value> => {
      const answer = outcomeOf(await read(...args), failureText);
      const value = pick ? pick(answer) : (answer as unknown as Value);
      // The cache takes no undefined for an answer.
      return value ?? (null as Value);
    },
    staleTime: description.emptyIsStale
      ? (query: { state: { data?: unknown } }) => (isEmptyAnswer(query.state.data) ? 0 : staleTime)
      : staleTime,
  });

  const useDescribedQuery = (...args: Args) => {
    const branchId = useCurrentBranchId();
    return useQuery<Value>({
      ...optionsFor(branchId, args),
      enabled: when ? when(...args) : true,
      ...(description.refetchOnMount === undefined ? {} : { refetchOnMount: description.refetchOnMount }),
      ...(description.keepPrevious ? { placeholderData: (previous: Value | undefined) => previous } : {}),
    } as Parameters<typeof useQuery<Value>>[0]);
  };

  return Object.assign(useDescribedQuery, {
    fetch: (...args: Args) => queryClient.fetchQuery<Value>(optionsFor(currentBranchId(), args)),
  });
}

/** An empty list, or a record whose lists are all empty. */
function isEmptyAnswer(value: unknown): boolean {
  if (Array.isArray(value)) return value.length === 0;
  if (typeof value !== 'object' || value === null) return value === undefined || value === null;
  const lists = Object.values(value).filter(Array.isArray);
  return lists.length > 0 && lists.every((list) => list.length === 0);
}
