import { type QueryKey, type UseMutationResult, useMutation } from '@tanstack/react-query';
import { log } from '../core/log/logService';
import { queryClient } from '../core/query/queryClient';
import { type Outcome, outcomeOf } from './outcome';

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
