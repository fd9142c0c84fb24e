import { type QueryKey, type UseMutationResult, useMutation } from '@tanstack/react-query';
import type { HttpResult } from '../core/http/httpTypes';
import { log } from '../core/log/logService';
import { queryClient } from '../core/query/queryClient';

interface MutationDescription<Variables, Answer, Bound extends unknown[]> {
  /** `bound` are the arguments of the hook itself: a branch, a department, a menu. */
  write: (variables: Variables, ...bound: Bound) => Promise<Answer>;
  /** The caller reads the success flag itself; nothing is raised for a refusal. */
  passThrough?: boolean;
  /** Key prefixes whose entries the write makes stale. */
  refreshes?: QueryKey[] | ((variables: Variables, ...bound: Bound) => QueryKey[]);
  /** What else a success changes on the device. */
  afterwards?: (variables: Variables, ...bound: Bound) => void;
  failureText?: string;
  log?: { category: string; success: string; failure: string };
}

type Written<Answer, Through> = Through extends true
  ? Answer
  : Exclude<Outcome<Answer>, null | undefined | false>;

/** A write to the cloud that refreshes what it changed. Nobody waits for the refreshed lists. */
export function createMutation<Variables, Answer, Bound extends unknown[], Through extends boolean = false>(
  description: MutationDescription<Variables, Answer, Bound> & { passThrough?: Through },
): (...bound: Bound) => UseMutationResult<Written<Answer, Through>, Error, Variables> {
  const { write, refreshes = [], failureText = 'İşlem başarısız' } = description;

  return (...bound) =>
    useMutation({
      mutationFn: async (variables: Variables) => {
        const answer = await write(variables, ...bound);
        if (description.passThrough) return answer as Written<Answer, Through>;
        const value = outcomeOf(answer, failureText);
        // A service that settles its failures answers "nothing" or "no".
        const settled = value === (answer as unknown);
        if (settled && (value === null || value === undefined || value === false))
          throw new Error(failureText);
        return value as Written<Answer, Through>;
      },
      onSuccess: (_value, variables) => {
        const prefixes = typeof refreshes === 'function' ? refreshes(variables, ...bound) : refreshes;
        for (const queryKey of prefixes) void queryClient.invalidateQueries({ queryKey });
        description.afterwards?.(variables, ...bound);
        if (description.log) log(description.log.category, 'info', description.log.success);
      },
      onError: (error) => {
        if (description.log)
          log(description.log.category, 'error', description.log.failure, { error: error.message });
      },
    });
}

/** What an operation brings: the data of a result record, anything else as it is. */
type Outcome<Answer> = [Answer] extends [HttpResult<infer Data>] ? Data : Answer;

const isResult = (answer: unknown): answer is HttpResult =>
  typeof answer === 'object' && answer !== null && 'success' in answer && 'status' in answer;

/** Turns a failed result into an error with the cloud's text, or else the given one. */
function outcomeOf<Answer>(answer: Answer, failureText: string): Outcome<Answer> {
  if (!isResult(answer)) return answer as Outcome<Answer>;
  if (!answer.success) throw new Error(answer.error || failureText);
  return answer.data as Outcome<Answer>;
}
