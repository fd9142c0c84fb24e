/*
 * Tests how the report service builds its URLs and reads its responses, with `httpService.get`
 * replaced by a spy. Cases queue or set an answer, call the service, and check either the
 * requested paths or the resulting value. The receivable totals are tested directly, since they
 * need no request.
 */
import { answer, refusal } from '@dev/testing/answers';
import { apiConfigService } from '@/core/config/apiConfigService';
import { httpService } from '@/core/http/httpService';
import { toReceivableReport } from './receivableReport';
import type { ReportFilter } from './reportRecords';
import { reportsService } from './reportsService';
import { ReportType } from './reportTypes';

const get = jest.spyOn(httpService, 'get');
/**
 * Cuts off the base address, so that the expectations hold for any configured server.
 */
const paths = () => get.mock.calls.map(([url]) => url.slice(apiConfigService.reports.length));

beforeEach(() => {
  // Half past midnight on 15 March, local time (month 2 is March). In a zone ahead of UTC the UTC
  // date is still the 14th, so a range computed in UTC would fail here.
  jest.useFakeTimers({ now: new Date(2025, 2, 15, 0, 30) });
  // The reset also drops queued one-time answers and recorded calls, which would otherwise leak
  // into the next case.
  get.mockReset().mockResolvedValue(answer());
});
afterEach(() => jest.useRealTimers());

// The cases show that branch order is kept, that slashes in dates are not encoded, and that an
// empty end date drops the start date too.
it.each<[ReportFilter, string]>([
  [
    { Period: 'range', FirstDate: '2025-01-10', LastDate: '2025-01-15', branchIds: ['b2', 'b1'] },
    'Period=range&FirstDate=2025-01-10&LastDate=2025-01-15&BranchIds=b2&BranchIds=b1',
  ],
  [
    { Period: 'range', FirstDate: '01/10/2025', LastDate: '01/15/2025' },
    'Period=range&FirstDate=01/10/2025&LastDate=01/15/2025',
  ],
  [{ Period: 'today', FirstDate: '2025-01-10', LastDate: '', branchIds: [] }, 'Period=today'],
])('sends the filter %j', async (filter, query) => {
  await reportsService.getEndOfDayReport(filter);
  expect(paths()).toEqual([`endofdays/end-of-day?${query}`]);
});

it('falls back to the last 30 days for half a range, and rejects an unknown report type', async () => {
  await reportsService.getReportByType(ReportType.GeneralReport, {
    Period: 'today',
    StartDate: '2025-01-01',
  });
  const unknown = await reportsService.getReportByType(99 as ReportType, { Period: 'today' });
  // A single path also proves that the unknown type sent no request.
  expect(paths()).toEqual(['tickets/main-report-day?StartDate=2025-02-13&FinishDate=2025-03-15']);
  expect(unknown).toEqual({ success: false, error: 'Unknown report type', status: 400 });
});

it('builds the dashboard only if both requests succeed', async () => {
  const departments = [
    { departmentName: 'AlaCarte' },
    { departmentName: 'Takeaway', days: [{ totalAmount: 40 }, {}, { totalAmount: 2.5 }] },
  ];
  // One-time answers are used in call order: the first goes to the day report, the second to the
  // department report.
  get.mockResolvedValueOnce(refusal()).mockResolvedValueOnce(answer(departments));
  await expect(reportsService.getDashboardData()).rejects.toThrow('Hayır');
  get.mockResolvedValueOnce(answer([])).mockResolvedValueOnce(answer(departments));
  // Takeaway adds 40 + 0 + 2.5 = 42.5; AlaCarte has a row without days and Package has no row, so
  // both give 0.
  expect(await reportsService.getDashboardData()).toMatchObject({
    generalReport: [],
    generalTotalAmount: 0,
    alaCarteAmount: 0,
    packageAmount: 0,
    takeawayAmount: 42.5,
  });
});

// The date may sit at the top level or inside a nested `data`.
it.each([
  [answer({ businessDate: '2025-01-15T00:00:00' }), '2025-01-15'],
  [answer({ data: { businessDate: '2025-01-15T00:00:00' } }), '2025-01-15'],
  [answer(null), null],
  [refusal(), null],
])('reads the business date from %j', async (response, date) => {
  get.mockResolvedValue(response);
  expect(await reportsService.getCurrentDate()).toBe(date);
});

const toCustomers = (balances: (number | undefined)[]) =>
  balances.map((currentBalance) => ({ customerId: 'c', currentBalance }));

it('finds no debt in balances that cancel out', () => {
  // In floating point, -0.1 + -0.2 gives slightly less than -0.3; unrounded, adding 0.3 would
  // leave a tiny debt.
  expect(toReceivableReport({ customers: toCustomers([-0.1, -0.2, 0.3]) }).totalBalance).toBe(0);
});

it('computes only the receivable totals that the response lacks', () => {
  const customers = toCustomers([-180, -95, 450, 0, undefined]);
  // The given 275 and 0 are kept, while the null total is computed from the rows: -275 + 450 =
  // 175. The balance of 0 makes the second receivable customer, and the undefined one is not
  // counted.
  expect(
    toReceivableReport({ customers, totalDebtBalance: 275, debtCustomerCount: 0, totalBalance: null }),
  ).toEqual({
    reports: customers,
    totalDebtBalance: 275,
    totalReceivableBalance: 450,
    totalBalance: 175,
    debtCustomerCount: 0,
    receivableCustomerCount: 2,
  });
});
