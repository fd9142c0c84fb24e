import { ok } from '../demoResponses';
import { type DemoRoute, get } from '../demoRouteTable';
import { demoCaseReport } from '../fixtures/reports/caseReport';
import {
  demoBranchReport,
  demoCustomerReceivableReport,
  demoYearlySummary,
} from '../fixtures/reports/companyReports';
import {
  demoGeneralDepartmentReport,
  demoMainReportDay,
  demoWeeklyReport,
} from '../fixtures/reports/dayReports';
import { demoEndOfDayReport } from '../fixtures/reports/endOfDayReport';
import { demoCategorySalesReport, demoProductSalesReport } from '../fixtures/reports/menuSalesReports';
import { demoDepartmentReport, demoEmployeeReport } from '../fixtures/reports/staffSalesReports';
import { demoTicketReport } from '../fixtures/reports/ticketReport';
import { demoVoidGiftReport } from '../fixtures/reports/voidGiftReport';

/** The figures do not depend on the period or branch. */
export const reportRoutes: DemoRoute[] = [
  get('reports/v1/tickets/main-report-day', () => ok(demoMainReportDay)),
  get('reports/v1/tickets/main-report-department', () => ok(demoGeneralDepartmentReport)),
  get('reports/v1/tickets', () => ok(demoTicketReport)),
  get('reports/v1/tickets/voided-gifted-reasons', () => ok(demoVoidGiftReport)),
  get('reports/v1/menus/categories/sales', () => ok(demoCategorySalesReport)),
  get('reports/v1/menus/products/sales', () => ok(demoProductSalesReport)),
  get('reports/v1/departments/sales', () => ok(demoDepartmentReport)),
  get('reports/v1/employees/sales', () => ok(demoEmployeeReport)),
  get('reports/v1/endofdays/end-of-day', () => ok(demoEndOfDayReport)),
  get('reports/v1/cases/case-report', () => ok(demoCaseReport)),
  get('reports/v1/customers/transaction-report', () => ok(demoCustomerReceivableReport)),
  get('reports/v1/branches/report', () => ok(demoBranchReport)),
  get('reports/v1/yearly-summary', () => ok(demoYearlySummary)),
  get('reports/v1/yearsummary/:branchId', () => ok(demoYearlySummary)),
  get('reports/v1/tickets/weekly-trend', () => ok(demoWeeklyReport)),
];
