import { type QueryKey, type UseMutationResult, useMutation } from '@tanstack/react-query';
import type { HttpResult } from '@/core/http/httpTypes';
import { isOutcomeUnknown } from '@/core/http/isOutcomeUnknown';
import { log } from '@/core/log/logService';
import { refreshQueries } from '@/core/query/refreshQueries';

interface MutationDescription<Variables, Output, Bound extends unknown[]> {
  /** `bound` holds the hook's own arguments, such as a branch or department id. */
  write: (variables: Variables, ...bound: Bound) => Promise<Output>;
  /** Returns the result unchanged, also a failed one. The caller checks `success`. */
  passThrough?: boolean;
  /** Query key prefixes to invalidate on success. */
  refreshes?: QueryKey[] | ((variables: Variables, ...bound: Bound) => QueryKey[]);
  /** Runs after a successful write. */
  afterwards?: (variables: NoInfer<Variables>, ...bound: NoInfer<Bound>) => void;
  failureText?: string;
  /** The request holds a password or a PIN: it leaves the cache as soon as the hook is reset or unmounted. */
  hasSecrets?: boolean;
  /** For writes through a service. Direct `restCalls` writes are already logged there. */
  log?: [category: string, success: string, failure: string];
  /** Data for the log entry. */
  ids?: (variables: Variables, ...bound: Bound) => Record<string, unknown>;
}

/** Creates a mutation hook that invalidates queries on success, without waiting for the refetch. */
export function createMutation<Variables, Output, Bound extends unknown[], Through extends boolean = false>(
  description: MutationDescription<Variables, Output, Bound> & { passThrough?: Through },
): (...bound: Bound) => UseMutationResult<Written<Output, Through>, Error, Variables> {
  const { write, passThrough, refreshes = [], failureText = 'İşlem başarısız' } = description;
  const [category = '', success = '', failure = ''] = description.log ?? [];

  // Not done in the library's callbacks: they would see the branch selected when the response arrives, not
  // the one that was written to.
  const run = async (variables: Variables, bound: Bound) => {
    const ids = description.ids?.(variables, ...bound);
    const refresh = () => {
      const prefixes = typeof refreshes === 'function' ? refreshes(variables, ...bound) : refreshes;
      for (const queryKey of prefixes) refreshQueries(queryKey);
    };
    let outcome: unknown;
    try {
      const output = await write(variables, ...bound);
      outcome = passThrough ? output : unwrapOrThrow(output, failureText);
    } catch (error) {
      // The list shows whether the write was carried out, before the user repeats it.
      if ((error as Partial<FailedRequestError>).isOutcomeUnknown) refresh();
      if (category) log(category, 'error', failure, { ...ids, error: (error as Error).message });
      throw error;
    }
    refresh();
    description.afterwards?.(variables, ...bound);
    if (category) log(category, 'info', success, ids);
    return outcome as Written<Output, Through>;
  };

  const lifetime = description.hasSecrets ? { gcTime: 0 } : {};
  return (...bound) =>
    useMutation({ ...lifetime, mutationFn: (variables: Variables) => run(variables, bound) });
}

export class FailedRequestError extends Error {
  /** True if the cloud may have carried the request out although it was reported as failed. */
  readonly isOutcomeUnknown: boolean;

  constructor(result: HttpResult, failureText?: string) {
    super(result.error || failureText);
    this.isOutcomeUnknown = isOutcomeUnknown(result);
  }
}

export function throwIfFailed<Data>(result: HttpResult<Data>, failureText?: string) {
  if (!result.success) throw new FailedRequestError(result, failureText);
  return result;
}

/** The id of a created record. A failure has this text, whatever the response's own text is. */
export function requireId(result: HttpResult<string | null>, failureText: string): string {
  if (!result.success) throw new FailedRequestError({ ...result, error: failureText });
  if (!result.data) throw new Error(failureText);
  return result.data;
}

/** The data of an `HttpResult`; any other value unchanged. */
type Written<Output, Through> = Through extends true
  ? Output
  : [Output] extends [HttpResult<infer Data>]
    ? Data
    : Exclude<Output, null | undefined | false>;

function unwrapOrThrow(output: unknown, failureText: string): unknown {
  if (isResult(output)) return throwIfFailed(output, failureText).data;
  // Some services report failure as null, undefined or false.
  if (output === null || output === undefined || output === false) throw new Error(failureText);
  return output;
}

const isResult = (output: unknown): output is HttpResult =>
  typeof output === 'object' && output !== null && 'success' in output && 'status' in output;
