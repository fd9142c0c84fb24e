/*
 * Builds the end-of-day summary from a scope's tickets. Sales by category, department type,
 * payment type and tag leave out cancelled tickets. The key figures receive the full list, because
 * returned, gifted, cancelled and wasted amounts are taken from it, and filter it themselves for
 * the rest.
 */
import { costOf, toKurus } from '../bill';
import { isOpen } from '../tickets';
import type { Ticket } from '../ticketTypes';
import { average, discountOf, linesOf, paymentsOf, rowsBy, salesOf, sum, withoutCancelled } from './figures';
import { categorySales } from './productReports';
import type { Scope } from './scope';

/**
 * Department types not listed here, including a missing one, are shown as "Diğer".
 */
const TYPE_NAMES: Record<string, string> = { AlaCarte: 'Restoran', Package: 'Paket', Takeaway: 'Gel Al' };

export function endOfDay(scope: Scope) {
  const allTickets = scope.tickets;
  // Replaces the scope's own tickets when `categorySales` is called, so that the categories cover
  // the same tickets as the other sections.
  const tickets = withoutCancelled(allTickets);
  return {
    endOfDayDetail: keyFigures(allTickets),
    ticketProductsWithCategories: categorySales({ ...scope, tickets }).map(
      ({ categoryName, quantity, totalAmount }) => ({
        productGroupName: categoryName,
        totalCount: quantity,
        totalAmount,
      }),
    ),
    totalSalesWithDepartmentTypes: rowsBy(
      tickets,
      ({ departmentType }) => departmentType,
      (group, { departmentType = 'None' }) => ({
        departmentTypeCode: departmentType,
        departmentTypeName: TYPE_NAMES[departmentType] ?? 'Diğer',
        ticketTotalCount: group.length,
        ticketTotalAmount: salesOf(group),
      }),
    ),
    paymentsWithPaymentTypes: rowsBy(
      paymentsOf(tickets),
      ({ paymentTypeId }) => paymentTypeId,
      (payments, { paymentTypeName, method }) => ({
        paymentName: paymentTypeName,
        paymentTypeCode: method.value,
        totalAmount: sum(payments, ({ amount }) => amount),
      }),
    ),
    ticketTagGroupSummaries: tagGroups(tickets),
  };
}

function keyFigures(allTickets: Ticket[]) {
  const tickets = withoutCancelled(allTickets);
  const open = tickets.filter(isOpen);
  // The exact complement of `open`, so the two counts add up to the number of tickets that are not
  // cancelled.
  const closed = tickets.filter((ticket) => !isOpen(ticket));
  const sales = salesOf(tickets);
  const discounts = sum(tickets, discountOf);
  // Reads `allTickets`, not `tickets`: lines in the given state count even when their whole ticket
  // was cancelled.
  const amountOf = (state: string) => sum(linesOf(allTickets, state), costOf);
  // VAT is contained in the prices, so it is divided out line by line: 110 at a rate of 10 gives
  // 100, and a line without a rate stays whole. The net figure adds service fees and subtracts
  // discounts: 1000 + 50 − 30 = 1020. The collection amount counts only payments of type "cari".
  return {
    totalSalesAmount: sales,
    noVatSalesAmount: sum(linesOf(tickets), (line) => costOf(line) / (1 + (line.vatRate ?? 0) / 100)),
    totalNetSalesAmount: toKurus(sales + sum(tickets, (ticket) => ticket.serviceFreeAmount) - discounts),
    totalCollectionAmount: sum(paymentsOf(tickets), ({ paymentTypeId, amount }) =>
      paymentTypeId === 'cari' ? amount : 0,
    ),
    totalDiscountAmount: discounts,
    totalReturnedAmount: amountOf('Returned'),
    totalGiftedAmount: amountOf('Gifted'),
    totalCancelledAmount: amountOf('Canceled'),
    totalWastedAmount: amountOf('Wasted'),
    ticketAverageAmount: average(sales, tickets.length),
    openTicketCount: open.length,
    openTicketAmount: salesOf(open),
    closedTicketCount: closed.length,
    closedTicketAmount: salesOf(closed),
  };
}

function tagGroups(tickets: Ticket[]) {
  // Each tag carries the full total of its ticket. A ticket of 200 with two tags in one group adds
  // 400 to that group, with a count of 2 and an average of 200, so these totals can exceed the
  // sales.
  const tags = tickets.flatMap(({ tags, totalAmount }) => tags.map((tag) => ({ ...tag, totalAmount })));
  const amountOf = (group: typeof tags) => sum(group, ({ totalAmount }) => totalAmount);
  // Groups twice: by group id, then by tag name within the group. Counts are of tags, not of
  // distinct tickets.
  return rowsBy(
    tags,
    ({ ticketTagGroupId }) => ticketTagGroupId,
    (group, { ticketTagGroupName }) => ({
      tagGroupName: ticketTagGroupName,
      tags: rowsBy(
        group,
        ({ ticketTagName }) => ticketTagName,
        (same, { ticketTagName }) => ({
          tagName: ticketTagName,
          count: same.length,
          totalAmount: amountOf(same),
        }),
      ),
      totalCount: group.length,
      totalAmount: amountOf(group),
      averageAmount: average(amountOf(group), group.length),
    }),
  );
}
