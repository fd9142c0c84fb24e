/*
 * Gathers the report requests into one service. Most reports share a builder that turns a filter
 * into a query string, while the dashboard functions bring their own date handling.
 * `getReportByType` picks a report by its number through a table made from the service's members.
 * Results are passed on as they come, except for the business date, which is reduced to text or
 * null.
 */
import { apiConfigService } from '@/core/config/apiConfigService';
import { httpService } from '@/core/http/httpService';
import type { HttpResult } from '@/core/http/httpTypes';
import type { Branch } from '@/core/session/btmStore';
import { QUIET } from '../restCalls';
import {
  getDashboardData,
  getGeneralDepartmentReport,
  getLast30DaysRange,
  getMainReportDay,
} from './dashboardReport';
import type { BranchReport } from './overviewRecords';
import type { CaseReport, CustomerBalancesResponse, ReportFilter, TicketReport } from './reportRecords';
import { getReport } from './reportRequest';
import { ReportType } from './reportTypes';
import type {
  CategorySalesRow,
  DepartmentSalesReport,
  EmployeeReport,
  EndOfDayReport,
  ProductSalesRow,
  VoidGiftReport,
} from './salesReportRecords';

/**
 * Carries both pairs of date names: the general report reads `StartDate` and `FinishDate`, the
 * others `FirstDate` and `LastDate`.
 */
type ReportRequest = ReportFilter & { StartDate?: string; FinishDate?: string };

/**
 * Must stand before `REPORTS_BY_TYPE`, which reads its members while the module loads. The
 * functions further down are hoisted, so they can be used here already.
 */
export const reportsService = {
  getEndOfDayReport: periodReport<EndOfDayReport>('endofdays/end-of-day'),
  getProductSalesReport: periodReport<ProductSalesRow[]>('menus/products/sales'),
  getCategorySalesReport: periodReport<CategorySalesRow[]>('menus/categories/sales'),
  getVoidedGiftedReport: periodReport<VoidGiftReport>('tickets/voided-gifted-reasons'),
  getStaffSalesReport: periodReport<EmployeeReport>('employees/sales'),
  getDepartmentSalesReport: periodReport<DepartmentSalesReport>('departments/sales'),
  getCaseReport: periodReport<CaseReport>('cases/case-report'),
  getTicketReport: periodReport<TicketReport>('tickets'),
  getBranchReport: periodReport<BranchReport>('branches/report'),
  /** Balances do not depend on the selected period. */
  getCustomerTransactionReports: (branchIds?: string[]) =>
    getReport<CustomerBalancesResponse>(
      'customers/transaction-report?Period=range&FirstDate=2024-01-01&LastDate=2030-01-01',
      branchIds,
    ),
  getAllBranches: () => httpService.get<Branch[]>(`${apiConfigService.backoffice}branches`, QUIET),
  getCurrentDate,
  getLast30DaysRange,
  getMainReportDay,
  getGeneralDepartmentReport,
  getDashboardData,
  getReportByType,
};

/**
 * `Partial` makes a lookup possibly undefined, which forces the caller to handle numbers without a
 * report.
 */
const REPORTS_BY_TYPE: Partial<Record<number, (request: ReportRequest) => Promise<HttpResult>>> = {
  [ReportType.GeneralReport]: ({ StartDate, FinishDate }) => getMainReportDay(StartDate, FinishDate),
  [ReportType.DepartmentReport]: reportsService.getDepartmentSalesReport,
  [ReportType.ProductSalesReport]: reportsService.getProductSalesReport,
  [ReportType.CategorySalesReport]: reportsService.getCategorySalesReport,
  [ReportType.EndOfDayReport]: reportsService.getEndOfDayReport,
  [ReportType.CaseReport]: reportsService.getCaseReport,
  [ReportType.StaffSalesReport]: reportsService.getStaffSalesReport,
  [ReportType.BranchReport]: reportsService.getBranchReport,
  [ReportType.VoidedGiftedReport]: reportsService.getVoidedGiftedReport,
  [ReportType.TicketReport]: reportsService.getTicketReport,
};

async function getReportByType(type: ReportType, request: ReportRequest): Promise<HttpResult> {
  // An unknown number such as 99 yields a failed result with status 400 instead of an exception,
  // so callers handle it like a failed request.
  return REPORTS_BY_TYPE[type]?.(request) ?? { success: false, error: 'Unknown report type', status: 400 };
}

/** The business date as "YYYY-MM-DD"; null if there is none or the request failed. */
async function getCurrentDate(): Promise<string | null> {
  type Dated = { businessDate?: string | null };
  const { data } = await httpService.get<(Dated & { data?: Dated | null }) | null>(
    `${apiConfigService.transactions}work-period/current-date`,
    QUIET,
  );
  // The nested date wins; `||` also passes over an empty text there and tries the top level.
  const businessDate = data?.data?.businessDate || data?.businessDate;
  // Cuts from the 'T' on: '2025-01-15T00:00:00' becomes '2025-01-15'. No `Date` is involved, so
  // the time zone cannot shift the day.
  return businessDate ? businessDate.replace(/T.*/, '') : null;
}

/**
 * Returns the request function for a path; nothing is sent until that function is called with a
 * filter.
 */
function periodReport<Data>(path: string) {
  return ({ Period, FirstDate, LastDate, branchIds }: ReportFilter) => {
    // Depends on the dates alone, not on the period: 'today' with two dates sends them as well.
    // The dates are inserted without encoding.
    const dates = FirstDate && LastDate ? `&FirstDate=${FirstDate}&LastDate=${LastDate}` : '';
    return getReport<Data>(`${path}?Period=${Period}${dates}`, branchIds);
  };
}
