import { apiConfigService } from '@/core/config/apiConfigService';
import { httpService } from '@/core/http/httpService';
import type { HttpRequestOptions, HttpResult } from '@/core/http/httpTypes';
import { findList, toList } from '@/core/http/toList';
import { log } from '@/core/log/logService';

type Service = 'credentials' | 'backoffice' | 'transactions' | 'integrations' | 'reports';
type Verb = 'get' | 'post' | 'put' | 'patch' | 'delete';

export interface CallOptions extends HttpRequestOptions {
  /** Log message on failure. Defaults to the method and the path. */
  failureText?: string;
  /** Log message on success. Nothing is logged without it. */
  successText?: string;
  /** Logged with the failure or the success, in place of the path. */
  logData?: Record<string, unknown>;
  /** Logged with the success in place of `logData`, for entries that describe the response. */
  successData?: (data: unknown) => Record<string, unknown>;
  /** Checks the response data. A falsy result is logged as a failure. */
  expects?: (data: unknown) => unknown;
  /** Reads a paged list again in one page if the first did not hold all of it. */
  readsAll?: boolean;
}

/** Keeps a call out of the global loading indicator. */
export const QUIET: CallOptions = { showLoading: false };
/** For a check that is skipped if the cloud is slow. */
export const QUICK_READ: CallOptions = { ...QUIET, timeout: 3000 };

/** Sends the request for this branch instead of the current one. */
export const forBranch = (branchId?: string | null): CallOptions => ({
  headers: { 'x-branch-key': branchId ?? '' },
});

/** Like `forBranch`, but uses the current branch when the id is undefined. */
export const forGivenBranch = (branchId?: string): CallOptions =>
  branchId === undefined ? {} : forBranch(branchId);

export const logged = (successText: string, failureText: string, options?: CallOptions): CallOptions => ({
  ...options,
  successText,
  failureText,
});

/** `logged` with data for both entries. */
export const loggedWith = (
  successText: string,
  failureText: string,
  logData: Record<string, unknown>,
  options?: CallOptions,
): CallOptions => logged(successText, failureText, { ...options, logData });

/** A `successData` that adds the length of the response's list. */
export const withCount =
  (logData?: Record<string, unknown>) =>
  (data: unknown): Record<string, unknown> => ({ ...logData, count: toList(data).length });

/** Template tag that URL-encodes its values: uri`tickets/${ticketId}/payments`. */
export const uri = (texts: TemplateStringsArray, ...values: (string | number | boolean)[]): string =>
  texts.reduce((path, text, index) => path + encodeURIComponent(values[index - 1] ?? '') + text);

/**
 * Request functions for one service that log every failure. `call` returns the full result, `list` an empty
 * list on failure, and `done` the success flag.
 */
export function restCalls(service: Service, category: string, defaults: CallOptions = {}) {
  async function call<Data = unknown>(
    verb: Verb,
    path: string,
    body?: unknown,
    options?: CallOptions,
  ): Promise<HttpResult<Data>> {
    const {
      failureText,
      successText,
      expects,
      logData = { path },
      successData,
      readsAll,
      ...request
    } = { ...defaults, ...options };
    const url = apiConfigService[service] + path;
    let result = await send<Data>(verb, url, body, request);
    const { count = 0 } = ((readsAll && result.data) || {}) as { count?: number };
    if (count > toList(result.data).length)
      result = await send<Data>(verb, url.replace(/PageSize=\d+/, `PageSize=${count}`), body, request);
    if (!result.success || (expects && !expects(result.data))) {
      log(category, 'error', failureText ?? `${verb.toUpperCase()} ${path}`, {
        error: result.error,
        status: result.status,
        ...logData,
      });
    } else if (successText) {
      log(category, 'info', successText, successData?.(result.data) ?? logData);
    }
    return result;
  }

  return {
    call,
    list: async <Item>(verb: Verb, path: string, body?: unknown, options?: CallOptions): Promise<Item[]> => {
      const result = await call(verb, path, body, { expects: findList, ...options });
      return result.success ? toList<Item>(result.data) : [];
    },
    done: async (verb: Verb, path: string, body?: unknown, options?: CallOptions): Promise<boolean> =>
      (await call(verb, path, body, options)).success,
  };
}

function send<Data>(
  verb: Verb,
  url: string,
  body: unknown,
  options: HttpRequestOptions,
): Promise<HttpResult<Data>> {
  if (verb === 'get') return httpService.get<Data>(url, options);
  if (verb === 'delete') return httpService.delete<Data>(url, { ...options, body });
  return httpService[verb]<Data>(url, body, options);
}
