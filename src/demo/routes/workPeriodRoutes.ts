/*
 * Presents one work period that is always open. Its summary is built once at load from the same
 * business figures that the reports draw on, and the reads return it whole or in part. Starting or
 * ending a day replies with success but leaves the summary as it is.
 */
import { DEMO_BRANCH_ID } from '../demoIdentity';
import { noopMutation, ok, okList } from '../demoResponses';
import { type DemoRoute, get, post, put } from '../demoRouteTable';
import { BUILD_DAY, hoursAgo } from '../fixtures/buildTime';
import { closedTickets, openTickets, SALES_TOTAL, takings } from '../fixtures/reports/businessFigures';

/** The only work period. It never closes, and its totals match the reports. */
export const demoCycleSummary = {
  branchId: DEMO_BRANCH_ID,
  date: BUILD_DAY,
  startDate: hoursAgo(10),
  endDate: null,
  status: 'Open',
  totalSales: SALES_TOTAL,
  totalTickets: openTickets.count + closedTickets.count,
  totalCash: takings.cash,
  totalCard: takings.creditCard,
  totalFoodCard: takings.foodCard,
};

/**
 * The ID in the path is ignored, as there is one period to return. The POST replies build an ID
 * from the clock in milliseconds, such as cycle-1700000000000.
 */
export const workPeriodRoutes: DemoRoute[] = [
  get('transactions/v1/work-period/current-date', () => {
    // The business date follows the clock on each request, unlike the summary's date, which stays
    // at BUILD_DAY. The first ten characters of the ISO string are the UTC day.
    const today = new Date().toISOString().slice(0, 10);
    const { startDate, endDate, status } = demoCycleSummary;
    return ok({ businessDate: today, date: today, isOpen: true, status, startDate, endDate });
  }),
  get('transactions/v1/work-period', () => okList([demoCycleSummary], true)),
  get('transactions/v1/work-period/:id', () => ok(demoCycleSummary)),
  post('transactions/v1/work-period/start-day', () => ok({ data: `cycle-${Date.now()}` })),
  put('transactions/v1/work-period/start-day', () => ok({ data: 'ok' })),
  post('transactions/v1/work-period/end-day', () => ok({ data: `cycle-end-${Date.now()}` })),
  put('transactions/v1/work-period/end-day', () => ok({ data: 'ok' })),
  post('transactions/v1/work-period/transfer-open-tickets-to-next-day', noopMutation),
];
