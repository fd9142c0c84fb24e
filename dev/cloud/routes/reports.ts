/*
 * Exposes the sales, cash and ticket reports as GET routes and offers commands that fill a
 * restaurant with data for them. A report route derives a scope from the request and passes it,
 * with the query, to a function that computes the result. The commands write to the restaurant's
 * archive and customers.
 */
import { archiveOf } from '../archive';
import { caseReport, customerBalances } from '../reports/cashReports';
import { endOfDay } from '../reports/endOfDay';
import {
  categorySales,
  departmentSales,
  employeeSales,
  productSales,
  productStates,
} from '../reports/productReports';
import { type Scope, scopeOf } from '../reports/scope';
import { branchComparison, salesByDay, salesByDepartmentType, ticketList } from '../reports/ticketReports';
import { yearSummary } from '../reports/yearSummary';
import { restaurantOf } from '../restaurants';
import { get } from '../route';
import { seedClosedDay } from '../seed/closedDays';
import { findPlace, type Place } from '../tableCommands';

/**
 * Each report gets its scope afresh on each request. A `compute` that declares one parameter
 * simply ignores the query.
 */
const report = (path: string, compute: (scope: Scope, query: URLSearchParams) => unknown) =>
  get(`reports/v1/${path}`, (context) => compute(scopeOf(context), context.query));

/**
 * The year summary is built without a scope. It takes its branch from the path, so the context is
 * copied with that `branchId` in place of its own.
 */
export const reportRoutes = [
  get('reports/v1/yearsummary/:branchId', (context) =>
    yearSummary(restaurantOf({ ...context, branchId: context.param('branchId') })),
  ),
  report('endofdays/end-of-day', endOfDay),
  report('menus/products/sales', ({ tickets }) => productSales(tickets)),
  report('menus/categories/sales', categorySales),
  report('tickets/voided-gifted-reasons', productStates),
  report('employees/sales', ({ tickets }) => employeeSales(tickets)),
  report('departments/sales', ({ tickets }) => departmentSales(tickets)),
  report('cases/case-report', caseReport),
  report('customers/transaction-report', customerBalances),
  report('tickets', ticketList),
  report('branches/report', branchComparison),
  report('tickets/main-report-day', salesByDay),
  report('tickets/main-report-department', (scope, query) =>
    salesByDepartmentType(scope, query.getAll('DepartmentTypes')),
  ),
];

/**
 * Both commands take the count and leave the other fields as the place of the restaurant. They
 * assign a new archive array made of what `archiveOf` returns followed by the seeded tickets, so
 * earlier tickets are kept.
 */
export const reportCommands = {
  /** Adds generated paid and cancelled tickets to a day, today by default. */
  'add-closed-tickets': ({ count, daysAgo = 0, ...place }: Place & { count: number; daysAgo?: number }) => {
    const { restaurant } = findPlace(place);
    restaurant.archive = [...archiveOf(restaurant), ...seedClosedDay(restaurant, daysAgo, count)];
  },
  /** Adds customers with a balance, and a paid ticket of today with as many different products. */
  'fill-reports': ({ count, ...place }: Place & { count: number }) => {
    const { restaurant } = findPlace(place);
    // Counts from 1: a `count` of 3 gives 1, 2, 3, which number both the customers and the
    // products.
    const numbers = Array.from({ length: count }, (_, at) => at + 1);
    // Odd numbers get a positive balance and even ones a negative, so 3 customers have 1, -2 and
    // 3, and reports show both signs.
    const customers = numbers.map((number) => ({
      id: `customer-${number}`,
      fullName: `Müşteri ${number}`,
      phoneNumber: '05321112233',
      balance: number % 2 ? number : -number,
      isActive: true,
    }));
    restaurant.customers.push(...customers);
    // Seeds one closed ticket for today and repeats its first line under new product ids and
    // names. With a count of 3 the ticket has lines for product-1 to product-3, alike in price and
    // quantity. Its other fields stay as seeded.
    const tickets = seedClosedDay(restaurant, 0, 1).map((ticket) => ({
      ...ticket,
      products: numbers.flatMap((number) =>
        ticket.products
          .slice(0, 1)
          .map((line) => ({ ...line, productId: `product-${number}`, productName: `Ürün ${number}` })),
      ),
    }));
    restaurant.archive = [...archiveOf(restaurant), ...tickets];
  },
};
