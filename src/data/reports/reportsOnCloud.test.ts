/** @jest-environment node */
import { setUpCloud } from '@dev/testing/setUpCloud';
import type { ReportFilter } from './reportRecords';
import { reportsService as reports } from './reportsService';

const cloud = setUpCloud();

/**
 * Missing rows or amounts count as 0, so a report that fails to load shows up below as a differing
 * total.
 */
const sum = (rows: { totalAmount?: number }[] = []) =>
  rows.reduce((total, row) => total + (row.totalAmount ?? 0), 0);

// Compares totals across reports instead of with fixed figures, so the test data may change as
// long as the reports agree.
it('reads the same sales from every report of two branches', async () => {
  await cloud.openBranch('rapor.test');
  const branchIds = ['rapor.test:kadikoy', 'rapor.test:besiktas'];
  const dashboard = await reports.getDashboardData(branchIds);
  // Takes over the dashboard's own dates, because the totals can only match over the same days.
  const filter: ReportFilter = {
    Period: 'range',
    FirstDate: dashboard.startDate,
    LastDate: dashboard.finishDate,
    branchIds,
  };
  const figures = (await reports.getEndOfDayReport(filter)).data?.endOfDayDetail;
  const branches = (await reports.getBranchReport(filter)).data?.branches;

  const sales = {
    dashboard: dashboard.generalTotalAmount,
    departmentTypes: dashboard.alaCarteAmount + dashboard.packageAmount + dashboard.takeawayAmount,
    products: sum((await reports.getProductSalesReport(filter)).data),
    categories: sum((await reports.getCategorySalesReport(filter)).data),
    employees: sum((await reports.getStaffSalesReport(filter)).data?.employees),
    departments: sum((await reports.getDepartmentSalesReport(filter)).data?.departments),
    tickets: sum((await reports.getTicketReport(filter)).data?.tickets),
    branches: sum(branches),
  };
  // Rules out a hollow match in which a branch has no sales.
  expect(branches?.map(({ totalAmount = 0 }) => totalAmount > 0)).toEqual([true, true]);
  // Keeps only the entries that differ, so a failure names the reports at fault. The comparison is
  // strict: an amount sent as text would not equal a number.
  expect(Object.entries(sales).filter(([, amount]) => amount !== figures?.totalSalesAmount)).toEqual([]);
  expect((await reports.getCaseReport(filter)).data?.totalAmount).toBe(figures?.totalNetSalesAmount);
  expect((await reports.getVoidedGiftedReport(filter)).data?.giftedProducts?.totalAmount).toBe(
    figures?.totalGiftedAmount,
  );
});
