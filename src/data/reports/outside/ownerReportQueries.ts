/*
 * Wraps the day report, the department report and a customer's account transactions in React Query
 * hooks. A factory builds the two range hooks from a key family and a read function. Failed
 * requests end as null data instead of an error, and results stay fresh for three minutes.
 */
import { useQuery } from '@tanstack/react-query';
import type { HttpResult } from '@/core/http/httpTypes';
import type { CustomerAccountTransaction } from '@/data/cashDesk/caseTypes';
import { queryKeys } from '@/data/queryKeys';
import { QUIET, restCalls, uri } from '@/data/restCalls';
import { THREE_MINUTES } from '@/data/workPeriods/workPeriodQueries';
import { getGeneralDepartmentReport, getMainReportDay } from '../dashboardReport';
import { dataOrNull } from '../reportRequest';
import { ReportPeriod } from '../reportTypes';

const transactions = restCalls('transactions', 'Reports', QUIET);

export const useMainReportDayQuery = createRangeQuery('mainReportDay', getMainReportDay);

export const useGeneralDepartmentReportQuery = createRangeQuery(
  'generalDepartmentReport',
  getGeneralDepartmentReport,
);

export const useRavIvozCustomerTransactionDetailQuery = (customerId?: string | null, enabled = true) =>
  useQuery({
    queryKey: queryKeys.ownerCustomerTransactions(customerId ?? undefined),
    // `enabled` already stops automatic fetching without a customer, but a manual `refetch`
    // ignores it, so the function itself must also cope with a missing id.
    queryFn: () =>
      customerId
        ? dataOrNull(
            transactions.call<CustomerAccountTransaction[]>(
              'get',
              uri`case/transactions/customer/${customerId}`,
            ),
          )
        : null,
    enabled: enabled && Boolean(customerId),
    staleTime: THREE_MINUTES,
  });

const PERIODS_BY_KEY = new Map<string, ReportPeriod>([
  ['today', ReportPeriod.Today],
  ['yesterday', ReportPeriod.Yesterday],
  ['thisWeek', ReportPeriod.ThisWeek],
  ['thisMonth', ReportPeriod.ThisMonth],
]);

/**
 * Keys match exactly: 'thisWeek' gives 'this-week', and a key outside the map gives `Range`, which
 * needs dates.
 */
export const toReportPeriod = (key: string): ReportPeriod => PERIODS_BY_KEY.get(key) ?? ReportPeriod.Range;

/**
 * Declared as a function so that it is hoisted; the hooks above call it while the module loads.
 */
function createRangeQuery<Data>(
  family: string,
  read: (startDate?: string, finishDate?: string, branchIds?: string[]) => Promise<HttpResult<Data>>,
) {
  return function useRangeQuery(
    startDate?: string,
    finishDate?: string,
    enabled = true,
    branchIds?: string[],
  ) {
    // `family` keeps the two reports apart in the cache when their dates and branches are equal.
    // Without both dates nothing is fetched automatically, so the reader's 30-day default does not
    // show up unasked.
    return useQuery({
      queryKey: queryKeys.mainReport(family, startDate, finishDate, branchIds),
      queryFn: () => dataOrNull(read(startDate, finishDate, branchIds)),
      enabled: enabled && Boolean(startDate && finishDate),
      staleTime: THREE_MINUTES,
    });
  };
}
