/*
 * Builds the reports that look at whole tickets: the ticket list, sales by day and by department
 * type, and the comparison of branches. Each takes a `Scope` whose tickets are already limited to
 * the chosen days and branches, and derives its figures from the shared helpers. Cancelled tickets
 * stay in the list and in the total counts, but bring in no sales. Payments are grouped by method
 * and then by payment type.
 */
import { costOf, toKurus } from '../bill';
import { DEPARTMENT_TYPES, isOpen } from '../tickets';
import type { Ticket } from '../ticketTypes';
import { addDays } from '../workPeriods';
import { average, discountOf, paymentsOf, rowsBy, salesOf, stateOf, sum, withoutCancelled } from './figures';
import type { Scope } from './scope';

/** Newest first. */
export const ticketList = ({ branches, tickets }: Scope) => ({
  tickets: branches
    .flatMap(({ branch, tickets }) => tickets.map((ticket) => toReportTicket(ticket, branch.id)))
    .sort((a, b) => Date.parse(b.createdDate) - Date.parse(a.createdDate)),
  count: tickets.length,
  totalAmount: salesOf(tickets),
});

/** One row for every day of the scope, with or without sales. */
export function salesByDay({ firstDay, lastDay, tickets }: Scope) {
  const days = [];
  // Compares days as text, which works for YYYY-MM-DD. The last day is included, and a first day
  // after the last gives no rows.
  for (let day = firstDay; day <= lastDay; day = addDays(day, 1)) {
    // A business date may carry a time, so only its beginning is compared with the day.
    const sold = withoutCancelled(tickets).filter(({ businessDate }) => businessDate.startsWith(day));
    const totalAmount = salesOf(sold);
    days.push({ day, totalAmount, count: sold.length, avgTicketAmount: average(totalAmount, sold.length) });
  }
  return days;
}

/**
 * Only the tickets of the scope are replaced, so each type gets the same run of days, with zeros
 * where it sold nothing. The rows follow the order of `types`, and a type without tickets keeps
 * its row.
 */
export const salesByDepartmentType = (scope: Scope, types: string[]) =>
  types.map((type) => ({
    departmentName: type,
    days: salesByDay({
      ...scope,
      tickets: scope.tickets.filter(({ departmentType }) => departmentType === type),
    }),
  }));

export function branchComparison({ branches, tickets }: Scope) {
  // Adds the payments of one method over the tickets of all selected branches. Other methods count
  // as 0, so a method that was not used gives 0.
  const takingsOf = (name: string) =>
    sum(paymentsOf(tickets), ({ method, amount }) => (method.value === name ? amount : 0));
  return {
    branches: branches.map(({ branch, tickets: own }) => {
      // Cancelled tickets must go before open and paid ones are told apart. With 10 tickets, 2
      // cancelled and 3 of the rest open, the row shows 3 unpaid, 8 - 3 = 5 paid and 10 - 8 = 2
      // cancelled. The average divides by the 8.
      const sold = withoutCancelled(own);
      const unpaidTicketCount = sold.filter(isOpen).length;
      return {
        branchId: branch.id,
        branchName: branch.name,
        totalAmount: salesOf(own),
        totalTicketCount: own.length,
        paidTicketCount: sold.length - unpaidTicketCount,
        unpaidTicketCount,
        canceledTicketCount: own.length - sold.length,
        averageTicketAmount: average(salesOf(own), sold.length),
        paymentBreakdown: paymentBreakdown(sold),
      };
    }),
    totalCashAmount: takingsOf('Cash'),
    totalCreditCardAmount: takingsOf('CreditCard'),
    totalFoodCardAmount: takingsOf('FoodCard'),
    totalAmount: salesOf(tickets),
    totalTicketCount: tickets.length,
  };
}

/**
 * The sub-rows split the same payments by type, so 100 and 50 through two card types appear as 150
 * for the method with 100 and 50 below it. Rows follow the order in which the payments occur.
 */
const paymentBreakdown = (tickets: Ticket[]) =>
  rowsBy(
    paymentsOf(tickets),
    ({ method }) => method.value,
    (ofMethod, { method }) => ({
      paymentMethod: method.value,
      totalAmount: sum(ofMethod, ({ amount }) => amount),
      subPayments: rowsBy(
        ofMethod,
        ({ paymentTypeId }) => paymentTypeId,
        (ofType, { paymentTypeId, paymentTypeName }) => ({
          paymentTypeId,
          paymentTypeName,
          totalAmount: sum(ofType, ({ amount }) => amount),
        }),
      ),
    }),
  );

/**
 * Shapes one ticket for the list. 'Z' is appended to the stored times so that a reader, and the
 * sorting in `ticketList`, takes them as UTC. A cancelled ticket shows 0 as its amount, discount
 * and service fee, and its status is decided before open or paid is considered. Payment types are
 * listed once each, however many payments used them.
 */
function toReportTicket(ticket: Ticket, branchId: string) {
  const { isCanceled, payments } = ticket;
  return {
    id: ticket.id,
    branchId,
    number: ticket.ticketNumber,
    dailyTicketNumber: Number(ticket.dailyTicketNumber),
    tableName: ticket.tableName,
    ticketWaiter: ticket.waiterName,
    department: {
      name: ticket.departmentName,
      type: DEPARTMENT_TYPES.indexOf(ticket.departmentType ?? 'None'),
    },
    status: isCanceled ? 'İptal' : isOpen(ticket) ? 'Açık' : 'Ödenmiş',
    createdDate: `${ticket.createdAt}Z`,
    closedDate: isOpen(ticket) ? undefined : `${ticket.lastOrderDate}Z`,
    businessDate: `${ticket.businessDate.slice(0, 10)}T00:00:00`,
    totalAmount: salesOf([ticket]),
    discountAmount: isCanceled ? 0 : discountOf(ticket),
    serviceFreeAmount: isCanceled ? 0 : ticket.serviceFreeAmount,
    note: ticket.note,
    paymentCount: payments.length,
    paymentTypes: [...new Set(payments.map(({ paymentTypeName }) => paymentTypeName))],
    payments: payments.map(({ paymentTypeName, amount }) => ({ paymentType: paymentTypeName, amount })),
    products: ticket.products.map((line) => ({
      quantity: line.quantity,
      productName: line.productName,
      portionName: line.portionName,
      unitName: line.unitName,
      amount: toKurus(costOf(line)),
      state: stateOf(line, ticket),
    })),
  };
}
