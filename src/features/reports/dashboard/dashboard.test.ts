/*
 * Checks which bars get an axis label and how a report becomes dashboard cards, using plain data
 * without rendering.
 */
import type { DashboardData } from '@/data/reports/overviewRecords';
import { toDashboardCards } from './dashboardCards';
import { toLabelledBars } from './dashboardSeries';

// For 31 bars the default mode aims at 5 labels: the step is 31 / 5 rounded up, 7, and the last
// bar, 30, is added.
it.each([
  [31, 'default', [0, 7, 14, 21, 28, 30]],
  [30, 'default', [0, 5, 10, 15, 20, 25, 29]],
  [20, 'default', [0, 3, 6, 9, 12, 15, 18, 19]],
  [3, 'default', [0, 1, 2]],
  [31, 'adisyonSparse', [0, 10, 20, 30]],
  [5, 'adisyonSparse', [0, 1, 2, 4]],
  [2, 'adisyonSparse', [0, 1]],
] as const)('of %i bars, the %s mode labels %j', (count, mode, labelled) => {
  expect(toLabelledBars(count, mode)).toEqual(labelled);
});

it('sorts only the overall days, and draws a chart only for a total other than zero', () => {
  // The days are out of order, and one has its date in `day`, the other in `date`. Their amounts
  // add up to 0, which leaves the sales card without a chart despite having two days.
  const days = [
    { day: '2026-01-05T00:00:00', totalAmount: -40, count: 1400 },
    { date: '2025-12-31', totalAmount: 40, count: 20 },
  ];
  const data: DashboardData = {
    generalReport: days,
    generalTotalAmount: 0,
    generalTotalCount: 1420,
    generalDepartmentReport: [{ departmentName: 'Package', days }],
    alaCarteAmount: 0,
    packageAmount: 327299.5,
    takeawayAmount: 0,
    startDate: '2025-12-06',
    finishDate: '2026-01-05',
  };
  expect(toDashboardCards(data, { isTablet: true })).toMatchObject({
    totalSales: { value: '₺0', hasData: false },
    ticketCount: { value: '1420', hasData: true, chartData: [20, 1400], chartLabels: ['31 Ara', '05 Oca'] },
    package: { value: '₺327.300', hasData: true, chartData: [-40, 40] },
    alaCarte: { value: '₺0', hasData: false, chartData: [] },
  });
});
