/*
 * Reads gift, return and waste reasons for the sale side. A kind selects the lookup type and the
 * log title, `readReasons` returns the full result, and the service's getters reduce that to a
 * plain list.
 */
import type { HttpResult } from '@/core/http/httpTypes';
import { findList, toList } from '@/core/http/toList';
import { withList } from '../lists';
import { logged, QUIET, restCalls, uri, withCount } from '../restCalls';
import type { Reason } from './reasonTypes';

const { call } = restCalls('transactions', 'Sale', QUIET);

/**
 * The kind 'void' asks for 'ReturnReason', so kinds and lookup types are not interchangeable.
 */
const KINDS = {
  gift: { type: 'GiftReason', title: 'İkram' },
  void: { type: 'ReturnReason', title: 'İade' },
  waste: { type: 'WastedReason', title: 'Fire' },
};

export const reasonService = {
  getGiftReasons: () => getReasons('gift'),
  getVoidReasons: () => getReasons('void'),
  getWasteReasons: () => getReasons('waste'),
};

const getReasons = async (kind: keyof typeof KINDS): Promise<Reason[]> =>
  (await readReasons(kind)).data ?? [];

/** Returns the full result, so callers can distinguish a failure from an empty list. */
export async function readReasons(kind: keyof typeof KINDS): Promise<HttpResult<Reason[]>> {
  const { type, title } = KINDS[kind];
  const result = await call(
    'get',
    uri`definitions/lookups?Type=${type}&PaginationQuery.PageNumber=1&PaginationQuery.PageSize=10000`,
    undefined,
    logged(`${title} sebepleri alındı`, `${title} sebepleri alınamadı`, {
      successData: withCount(),
      expects: findList,
    }),
  );
  // `value` wins over `name`: value 'B' with name 'A' shows 'B', an empty value shows 'A', and
  // neither gives ''.
  return withList(result, (response) =>
    toList<Reason>(response).map((reason) => ({ ...reason, name: reason.value || reason.name || '' })),
  );
}
