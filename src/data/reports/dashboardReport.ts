/*
 * Requests sales by day and by department type, and combines them into the dashboard's totals.
 * Both requests take their dates from the same helper, which falls back to the last 30 days unless
 * a full range is given. `getDashboardData` runs them in parallel and computes the totals from the
 * rows.
 */
import { toList } from '@/core/http/toList';
import { addDays, toDayText } from '@/core/utils/dates';
import { throwIfFailed } from '../createMutation';
import { QUIET } from '../restCalls';
import type { DashboardData, DashboardDayRow, DashboardDepartmentRow } from './overviewRecords';
import { getReport } from './reportRequest';

/**
 * These values must match the names that `amountOf` looks up, or the amount of that type becomes
 * 0.
 */
const DEPARTMENT_TYPES = 'DepartmentTypes=AlaCarte&DepartmentTypes=Takeaway&DepartmentTypes=Package';

/** Covers 31 calendar days, today included. */
export function getLast30DaysRange(): { startDate: string; finishDate: string } {
  // With today at 2025-03-15 the range starts on 2025-02-13.
  const today = new Date();
  return { startDate: toDayText(addDays(today, -30)), finishDate: toDayText(today) };
}

export const getMainReportDay = (startDate?: string, finishDate?: string, branchIds?: string[]) =>
  getReport<DashboardDayRow[]>(
    `tickets/main-report-day?${rangeParameters(startDate, finishDate)}`,
    branchIds,
    QUIET,
  );

export const getGeneralDepartmentReport = (startDate?: string, finishDate?: string, branchIds?: string[]) =>
  getReport<DashboardDepartmentRow[]>(
    `tickets/main-report-department?${DEPARTMENT_TYPES}&${rangeParameters(startDate, finishDate)}`,
    branchIds,
    QUIET,
  );

/** Throws if a request fails. */
export async function getDashboardData(branchIds?: string[]): Promise<DashboardData> {
  // Read once and passed on, so that both requests and the returned dates agree even if midnight
  // passes meanwhile.
  const { startDate, finishDate } = getLast30DaysRange();
  const [byDay, byDepartment] = await Promise.all([
    getMainReportDay(startDate, finishDate, branchIds),
    getGeneralDepartmentReport(startDate, finishDate, branchIds),
  ]);
  const days = toList<DashboardDayRow>(throwIfFailed(byDay).data);
  const departments = toList<DashboardDepartmentRow>(throwIfFailed(byDepartment).data);
  // A type without a row, or a row without days, counts as 0.
  const amountOf = (type: string) =>
    sum(departments.find((row) => row.departmentName === type)?.days ?? [], 'totalAmount');
  return {
    generalReport: days,
    generalTotalAmount: sum(days, 'totalAmount'),
    generalTotalCount: sum(days, 'count'),
    generalDepartmentReport: departments,
    alaCarteAmount: amountOf('AlaCarte'),
    packageAmount: amountOf('Package'),
    takeawayAmount: amountOf('Takeaway'),
    startDate,
    finishDate,
  };
}

function rangeParameters(startDate?: string, finishDate?: string): string {
  // Half a range is dropped entirely: a start date alone does not survive, and both dates come
  // from the default.
  const range = startDate && finishDate ? { startDate, finishDate } : getLast30DaysRange();
  return `StartDate=${range.startDate}&FinishDate=${range.finishDate}`;
}

const sum = (days: DashboardDayRow[], member: 'totalAmount' | 'count'): number =>
  days.reduce((total, day) => total + (day[member] ?? 0), 0);
