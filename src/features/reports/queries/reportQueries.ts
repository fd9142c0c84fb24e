/*
 * Provides the query hooks of the reports. Each key combines the report's selectors with a refresh
 * token from the report store, so raising the token makes the hooks read under new keys. Single
 * reports throw on a failed request and so reach the error state, while the per-branch hook turns
 * a failure into null data.
 */
import { useQueries, useQuery } from '@tanstack/react-query';
import type { HttpResult } from '@/core/http/httpTypes';
import { throwIfFailed } from '@/data/createMutation';
import { queryKeys } from '@/data/queryKeys';
import { toReceivableReport } from '@/data/reports/receivableReport';
import type { ReportFilter } from '@/data/reports/reportRecords';
import { dataOrNull } from '@/data/reports/reportRequest';
import { reportsService } from '@/data/reports/reportsService';
import { THREE_MINUTES } from '@/data/workPeriods/workPeriodQueries';
import { useReportStore } from '../store/reportStore';

/**
 * `createPeriodQuery` is a function declaration further down and is hoisted, so it can be called
 * here. The service methods are passed without their object, so they must not depend on `this`.
 */
export const useEndOfDayReportQuery = createPeriodQuery('endOfDay', reportsService.getEndOfDayReport);
export const useProductSalesReportQuery = createPeriodQuery(
  'productSales',
  reportsService.getProductSalesReport,
);
export const useCategorySalesReportQuery = createPeriodQuery(
  'categorySales',
  reportsService.getCategorySalesReport,
);
export const useVoidGiftReportQuery = createPeriodQuery('voidGift', reportsService.getVoidedGiftedReport);
export const useEmployeeReportQuery = createPeriodQuery('employee', reportsService.getStaffSalesReport);
export const useDepartmentReportQuery = createPeriodQuery(
  'department',
  reportsService.getDepartmentSalesReport,
);
export const useCaseReportQuery = createPeriodQuery('case', reportsService.getCaseReport);
export const useTicketReportQuery = createPeriodQuery('ticket', reportsService.getTicketReport);
export const useBranchReportQuery = createPeriodQuery('branch', reportsService.getBranchReport);

export const useDashboardReportQuery = (branchIds?: string[]) =>
  useReportQuery(['dashboard', branchIds], () => reportsService.getDashboardData(branchIds), true);

export const useCustomerReceivableReportQuery = (enabled = true, branchIds?: string[]) =>
  useReportQuery(
    ['customerReceivable', branchIds],
    async () => {
      const { data } = throwIfFailed(await reportsService.getCustomerTransactionReports(branchIds));
      // A missing body is passed on as it is, and only real data is converted.
      return data && toReceivableReport(data);
    },
    enabled,
  );

/** Runs only for two or more branches. A branch that is still loading is missing from `branchResults`. */
export function useEndOfDayPerBranchQueries(
  filter: ReportFilter | null | undefined,
  branchIds: string[],
  enabled = true,
) {
  const token = useRefreshToken();
  const results = useQueries({
    queries:
      filter && enabled && branchIds.length > 1
        ? branchIds.map((branchId) => ({
            queryKey: queryKeys.report(['endOfDay', 'perBranch', branchId, filter], token),
            // The failure is turned into null inside the result, so the query succeeds and the
            // branch keeps its entry. Each request narrows the filter to its own branch.
            queryFn: async () => ({
              branchId,
              data: await dataOrNull(reportsService.getEndOfDayReport({ ...filter, branchIds: [branchId] })),
            }),
            staleTime: THREE_MINUTES,
            refetchOnMount: false,
          }))
        : [],
  });
  // A loading query has no result and adds nothing to the list, so `branchResults` can be shorter
  // than `branchIds` until `isLoading` is false. With no queries, the list is empty and
  // `isLoading` is false.
  return {
    branchResults: results.flatMap((result) => result.data ?? []),
    isLoading: results.some((result) => result.isLoading),
  };
}

/**
 * Builds a hook for one report that depends on a filter. Without a filter the query is disabled,
 * and an absent body becomes null because a query function must not resolve to undefined.
 */
function createPeriodQuery<Data>(name: string, read: (filter: ReportFilter) => Promise<HttpResult<Data>>) {
  return function usePeriodQuery(filter: ReportFilter | null | undefined, enabled = true) {
    return useReportQuery(
      [name, filter],
      async () => (filter && throwIfFailed(await read(filter)).data) || null,
      enabled && Boolean(filter),
    );
  };
}

/** A report is refreshed by the token in its key, not by being displayed again. */
function useReportQuery<Data>(selectors: unknown[], queryFn: () => Promise<Data>, enabled: boolean) {
  // Cached data isn't read again on mount, even after the three minutes. A failed read is reported
  // right away instead of being retried, which leaves the retry to the user or to reopening the
  // page.
  return useQuery({
    queryKey: queryKeys.report(selectors, useRefreshToken()),
    queryFn,
    enabled,
    staleTime: THREE_MINUTES,
    refetchOnMount: false,
    retry: false,
  });
}

/**
 * Selecting just the token spares the hooks a render when other parts of the store change.
 */
function useRefreshToken(): number {
  return useReportStore((reports) => reports.rptReportRefreshToken);
}
