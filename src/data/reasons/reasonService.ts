import { logged, QUIET, restCalls, uri } from '../restCalls';
import type { Reason } from './reasonTypes';

const { list } = restCalls('transactions', 'Sale', QUIET);

export const reasonService = {
  getGiftReasons: () => getReasons('GiftReason', 'İkram'),
  getVoidReasons: () => getReasons('ReturnReason', 'İade'),
  getWasteReasons: () => getReasons('WastedReason', 'Fire'),
};

async function getReasons(type: string, title: string): Promise<Reason[]> {
  const reasons = await list<Reason>(
    'get',
    uri`definitions/lookups?Type=${type}&PaginationQuery.PageNumber=1&PaginationQuery.PageSize=10000`,
    undefined,
    logged(`${title} sebepleri alındı`, `${title} sebepleri alınamadı`),
  );
  return reasons.map((reason) => ({ ...reason, name: reason.value || reason.name || '' }));
}
