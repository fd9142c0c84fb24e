/*
 * Builds the reports on what was sold, by product, category, employee and department, and on lines
 * that were gifted, returned, wasted or cancelled. Each report selects lines or tickets by state,
 * groups them with `rowsBy` and totals the groups. `toProductRows` supplies the product lists,
 * also those nested under an employee or a department. Nothing is stored, and the tickets are only
 * read.
 */
import { categoriesOf } from '../catalogue/saleMenu';
import { DEPARTMENT_TYPES } from '../tickets';
import type { Line, Ticket } from '../ticketTypes';
import { largestFirst, linesOf, rowsBy, salesOf, totalsOf, withoutCancelled } from './figures';
import type { Scope } from './scope';

/**
 * `toProductRows` is a constant declared further down; this works because it is read when a report
 * is asked for, after the module has loaded.
 */
export const productSales = (tickets: Ticket[]) => toProductRows(linesOf(tickets));

export function categorySales({ tickets, branches }: Scope) {
  const categories = branches.flatMap(({ restaurant }) => categoriesOf(restaurant.catalogue));
  // Takes the first category, in the order of the branches, that holds the product, and falls back
  // to 'Diğer'. Rows are keyed by name, so categories of the same name in two branches share one
  // row.
  const categoryNameOf = ({ productId }: Line) =>
    categories.find(({ products }) => products.some(({ id }) => id === productId))?.name ?? 'Diğer';
  return largestFirst(
    rowsBy(linesOf(tickets), categoryNameOf, (lines, first) => ({
      categoryName: categoryNameOf(first),
      ...totalsOf(lines),
    })),
  );
}

export function productStates({ tickets, branches }: Scope) {
  const reasons = branches.flatMap(({ restaurant }) => restaurant.reasons);
  // Text typed for the line wins over the reason chosen by id. `||` also skips an empty text, and
  // a line with neither gets an empty reason.
  const reasonOf = ({ reasonId, additionalReason }: Line) =>
    additionalReason || reasons.find(({ id }) => id === reasonId)?.name || '';
  const groupOf = (state: string) => {
    const lines = linesOf(tickets, state);
    const { quantity, totalAmount } = totalsOf(lines);
    // The reason is part of the key: a product returned for two reasons gives two rows, each with
    // its own quantity and amount.
    const products = rowsBy(
      lines,
      (line) => `${line.productId} ${reasonOf(line)}`,
      (group, first) => ({ productName: first.productName, reason: reasonOf(first), ...totalsOf(group) }),
    );
    // `count` is the number of lines and `totalQuantity` the sum of their quantities: two lines of
    // 3 and 1 give 2 and 4.
    return { products, totalQuantity: quantity, count: lines.length, totalAmount };
  };
  return {
    giftedProducts: groupOf('Gifted'),
    returnedProducts: groupOf('Returned'),
    wastedProducts: groupOf('Wasted'),
    canceledProducts: groupOf('Canceled'),
  };
}

/** A ticket counts for the user who opened it. */
export const employeeSales = (tickets: Ticket[]) => ({
  employees: largestFirst(
    rowsBy(
      tickets,
      ({ waiterName }) => waiterName,
      (own, { waiterName }) => ({ name: waiterName, ...toEmployeeTotals(own), products: productSales(own) }),
    ),
  ),
  generalTotals: toEmployeeTotals(tickets),
});

/**
 * Groups by type and, within a type, by department name. The type is sent as its position in
 * `DEPARTMENT_TYPES`, with 'None' for a missing one, so reordering that list changes both the
 * numbers sent and the order of the rows.
 */
export const departmentSales = (tickets: Ticket[]) => ({
  departments: rowsBy(
    withoutCancelled(tickets),
    ({ departmentType }) => departmentType,
    (ofType, { departmentType = 'None' }) => ({
      departmentType: DEPARTMENT_TYPES.indexOf(departmentType),
      count: ofType.length,
      totalAmount: salesOf(ofType),
      departmentNames: rowsBy(
        ofType,
        ({ departmentName }) => departmentName,
        (own, { departmentName }) => ({
          departmentName,
          count: own.length,
          totalAmount: salesOf(own),
          products: productSales(own),
        }),
      ),
    }),
  ).sort((a, b) => a.departmentType - b.departmentType),
});

/**
 * The price belongs to the key because the row shows one: the same portion sold at 50 and at 60
 * gives two rows.
 */
const toProductRows = (lines: Line[]) =>
  largestFirst(
    rowsBy(
      lines,
      ({ productId, portionId, price }) => `${productId} ${portionId} ${price}`,
      (group, { productId, productName, portionName, price }) => ({
        productId,
        productName,
        portionName,
        price,
        ...totalsOf(group),
      }),
    ),
  );

/**
 * Cancelled tickets add nothing to the ticket count or the amount, but their unsold lines still
 * count under their state. The last four figures count lines, whereas `totalProductCount` adds
 * quantities, so one gifted line of 3 raises `giftCount` by 1.
 */
const toEmployeeTotals = (tickets: Ticket[]) => ({
  totalTicketCount: withoutCancelled(tickets).length,
  totalProductCount: totalsOf(linesOf(tickets)).quantity,
  totalAmount: salesOf(tickets),
  giftCount: linesOf(tickets, 'Gifted').length,
  returnedCount: linesOf(tickets, 'Returned').length,
  wastedCount: linesOf(tickets, 'Wasted').length,
  canceledCount: linesOf(tickets, 'Canceled').length,
});
