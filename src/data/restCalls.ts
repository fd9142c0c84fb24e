import { apiConfigService } from '@/core/config/apiConfigService';
import { httpService } from '@/core/http/httpService';
import type { HttpRequestOptions, HttpResult } from '@/core/http/httpTypes';
import { findList, toList } from '@/core/http/toList';
import { log } from '@/core/log/logService';

type Service = 'credentials' | 'backoffice' | 'transactions' | 'integrations' | 'reports';
type Verb = 'get' | 'post' | 'put' | 'patch' | 'delete';

export interface CallOptions extends HttpRequestOptions {
  /** What the log says when the call fails; the method and the path when absent. */
  failureText?: string;
  /** Logged after a success; nothing when absent. */
  successText?: string;
  /** Logged with the failure or the success, in place of the path. */
  logData?: Record<string, unknown>;
  /** Logged with the success in place of `logData`, for entries that describe the response. */
  successData?: (data: unknown) => Record<string, unknown>;
  /** What a usable answer has. One without it is logged as a failure, too. */
  expects?: (data: unknown) => unknown;
}

/** Keeps a call out of the global loading indicator. */
export const QUIET: CallOptions = { showLoading: false };

/** Sends a call out for this branch instead of the current one. */
export const forBranch = (branchId?: string | null): CallOptions => ({
  headers: { 'x-branch-key': branchId ?? '' },
});

/** The same where a branch is named; else the call goes out for the current one. */
export const forGivenBranch = (branchId?: string): CallOptions =>
  branchId === undefined ? {} : forBranch(branchId);

export const logged = (successText: string, failureText: string, options?: CallOptions): CallOptions => ({
  ...options,
  successText,
  failureText,
});

/** A `successData` that adds the length of the response's list. */
export const withCount =
  (logData?: Record<string, unknown>) =>
  (data: unknown): Record<string, unknown> => ({ ...logData, count: toList(data).length });

/** A path whose values cannot change the address: uri`tickets/${ticketId}/payments`. */
export const uri = (texts: TemplateStringsArray, ...values: (string | number | boolean)[]): string =>
  texts.reduce((path, text, index) => path + encodeURIComponent(values[index - 1] ?? '') + text);

/**
 * The operations of a resource as one-liners: the wrapper knows the address and logs every failure.
 * `call` hands on the whole result, for callers that must tell "failed" from "none";
 * `list` settles a failure as an empty list, `done` as false.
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
      ...request
    } = { ...defaults, ...options };
    const url = apiConfigService[service] + path;
    const result = await send<Data>(verb, url, body, request);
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
