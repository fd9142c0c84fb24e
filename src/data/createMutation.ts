import { type QueryKey, type UseMutationResult, useMutation } from '@tanstack/react-query';
import type { HttpResult } from '@/core/http/httpTypes';
import { log } from '@/core/log/logService';
import { queryClient } from '@/core/query/queryClient';

interface MutationDescription<Variables, Answer, Bound extends unknown[]> {
  /** `bound` are the arguments of the hook itself: a branch, a department, a menu. */
  write: (variables: Variables, ...bound: Bound) => Promise<Answer>;
  /** Hands on the answer as it comes, a refusal too: the caller reads the success flag itself. */
  passThrough?: boolean;
  /** Key prefixes whose entries the write makes stale. */
  refreshes?: QueryKey[] | ((variables: Variables, ...bound: Bound) => QueryKey[]);
  /** What else a success changes on the device. */
  afterwards?: (variables: Variables, ...bound: Bound) => void;
  failureText?: string;
  /** For writes through a service. What is sent from here is logged by `restCalls`. */
  log?: [category: string, success: string, failure: string];
  /** What the log entry is about. */
  ids?: (variables: Variables, ...bound: Bound) => Record<string, unknown>;
}

/** A write to the cloud that refreshes what it changed. Nobody waits for the refreshed lists. */
export function createMutation<Variables, Answer, Bound extends unknown[], Through extends boolean = false>(
  description: MutationDescription<Variables, Answer, Bound> & { passThrough?: Through },
): (...bound: Bound) => UseMutationResult<Written<Answer, Through>, Error, Variables> {
  const { write, passThrough, refreshes = [], failureText = 'İşlem başarısız' } = description;
  const [category = '', success = '', failure = ''] = description.log ?? [];

  // All in one go, not in the library's callbacks: those would know the branch that is selected when the
  // answer comes, not the one that was written to.
  const run = async (variables: Variables, bound: Bound) => {
    const ids = description.ids?.(variables, ...bound);
    let outcome: unknown;
    try {
      const answer = await write(variables, ...bound);
      outcome = passThrough ? answer : outcomeOf(answer, failureText);
    } catch (error) {
      if (category) log(category, 'error', failure, { ...ids, error: (error as Error).message });
      throw error;
    }
    const prefixes = typeof refreshes === 'function' ? refreshes(variables, ...bound) : refreshes;
    for (const queryKey of prefixes) void queryClient.invalidateQueries({ queryKey });
    description.afterwards?.(variables, ...bound);
    if (category) log(category, 'info', success, ids);
    return outcome as Written<Answer, Through>;
  };

  return (...bound) => useMutation({ mutationFn: (variables: Variables) => run(variables, bound) });
}

/** The result of a request that was carried out. A refused one becomes an error with the cloud's text. */
export function accepted<Data>(result: HttpResult<Data>, failureText?: string) {
  if (!result.success) throw new Error(result.error || failureText);
  return result;
}

/** What a write brings: the data of a result record, anything else as it is. */
type Written<Answer, Through> = Through extends true
  ? Answer
  : [Answer] extends [HttpResult<infer Data>]
    ? Data
    : Exclude<Answer, null | undefined | false>;

function outcomeOf(answer: unknown, failureText: string): unknown {
  if (isResult(answer)) return accepted(answer, failureText).data;
  // A service that settles its failures answers "nothing" or "no".
  if (answer === null || answer === undefined || answer === false) throw new Error(failureText);
  return answer;
}

const isResult = (answer: unknown): answer is HttpResult =>
  typeof answer === 'object' && answer !== null && 'success' in answer && 'status' in answer;
