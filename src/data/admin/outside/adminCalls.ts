import { log } from '@/core/log/logService';
import { asList, isRecord } from '@/core/utils/json';
import { findPage } from '@/data/lists';
import { type CallOptions, forGivenBranch, restCalls } from '@/data/restCalls';

interface Outcome extends Pick<CallOptions, 'headers'> {
  /** Logged on success. */
  success?: string;
  /** Logged on failure, and thrown if the cloud gives no text of its own. */
  failure: string;
  /** Data for both log entries. */
  ids?: Record<string, unknown>;
  /** Data for the success entry only. */
  details?: Record<string, unknown>;
}

type Verb = Parameters<ReturnType<typeof restCalls>['call']>[0];

export const ADMIN_LOG = 'Admin';

/** Request functions for one service, one for each form of response. Unlike `restCalls`, they throw on failure. */
export function adminCalls(service: Parameters<typeof restCalls>[0]) {
  const { call } = restCalls(service, ADMIN_LOG);

  async function send(
    verb: Verb,
    path: string,
    body: unknown,
    outcome: Outcome,
    expects?: CallOptions['expects'],
  ) {
    const { failure, ids = {}, headers } = outcome;
    const result = await call(verb, path, body, { headers, expects, failureText: failure, logData: ids });
    if (!result.success || (expects && !expects(result.data))) throw new Error(result.error || failure);
    return result.data;
  }

  const read = (path: string, outcome: Outcome) => send('get', path, undefined, outcome);

  return {
    done: async (verb: Verb, path: string, body: unknown, outcome: Outcome): Promise<void> => {
      await send(verb, path, body, outcome);
      logSuccess(outcome);
    },
    /** A success without data is a failure. */
    record: async <Data>(verb: Verb, path: string, body: unknown, outcome: Outcome): Promise<Data> => {
      const data = await send(verb, path, body, outcome, Boolean);
      logSuccess(outcome);
      return data as Data;
    },
    page: async <Item>(path: string, outcome: Outcome): Promise<Item[]> => {
      const list = findPage<Item>(await read(path, outcome));
      if (list) logSuccess({ ...outcome, details: { count: list.length } });
      return list ?? [];
    },
    /** A response without data is an empty list; `pick` finds the list in any other. */
    list: async <Item>(
      path: string,
      outcome: Outcome,
      pick: (data: unknown) => unknown = asList,
    ): Promise<Item[]> => {
      const data = await read(path, outcome);
      return data ? (pick(data) as Item[]) : [];
    },
  };
}

/** Finds the list at the top, under `data` or under `dataList`, in this order. */
export const nestedList = (data: unknown): unknown =>
  isRecord(data) ? ([data.data, data.dataList].find(Array.isArray) ?? []) : asList(data);

/** Sends the request for this branch, or for the current one if the id is missing. */
export const inBranch = (branchId?: string) => forGivenBranch(branchId || undefined);

function logSuccess({ success, details, ids }: Outcome): void {
  if (success) log(ADMIN_LOG, 'info', success, details ?? ids);
}
