/*
 * Picks, groups and sums tickets and their lines for the reports. A report first chooses tickets
 * or lines by state, then `rowsBy` gathers them under a key and hands each group to a callback.
 * The callback totals its group with `sum` or `totalsOf`, which apply `toKurus` to the finished
 * total and not to the single amounts.
 */
import { add, campaignOf, costOf, takingsOf, toKurus } from '../bill';
import type { Line, Ticket } from '../ticketTypes';

export const sum = <Item>(items: Item[], amountOf: (item: Item) => number) =>
  toKurus(add(items.map(amountOf)));

/**
 * A count of zero gives 0 instead of a division by zero, so a day without tickets still has a
 * numeric average.
 */
export const average = (total: number, count: number) => (count ? toKurus(total / count) : 0);

/** One row per key, in the order in which the keys first occur. */
export function rowsBy<Item, Row>(
  items: Item[],
  keyOf: (item: Item) => unknown,
  toRow: (group: Item[], first: Item) => Row,
): Row[] {
  // A Map keeps insertion order, which gives the rows theirs. Object keys would match by identity,
  // so callers join several values into one string.
  const groups = new Map<unknown, [Item, ...Item[]]>();
  for (const item of items) {
    const group = groups.get(keyOf(item));
    if (group) group.push(item);
    else groups.set(keyOf(item), [item]);
  }
  return [...groups.values()].map((group) => toRow(group, group[0]));
}

/**
 * Sorts the given array itself and returns it, so pass a fresh one, such as the result of
 * `rowsBy`.
 */
export const largestFirst = <Row extends { totalAmount: number }>(rows: Row[]) =>
  rows.sort((a, b) => b.totalAmount - a.totalAmount);

export const withoutCancelled = (tickets: Ticket[]) => tickets.filter(({ isCanceled }) => !isCanceled);

/** Sales are the sold lines of open and closed tickets, before service fees and discounts. */
export const salesOf = (tickets: Ticket[]) =>
  sum(withoutCancelled(tickets), ({ totalAmount }) => totalAmount);

export const discountOf = ({ totalAmount, serviceFreeAmount, discountAmount, tags }: Ticket) =>
  toKurus(discountAmount + campaignOf(totalAmount + serviceFreeAmount, tags));

export const paymentsOf = (tickets: Ticket[]) => tickets.flatMap(takingsOf);

/** Cancelling a ticket cancels its sold lines. */
export const stateOf = ({ state }: Line, { isCanceled }: Ticket) =>
  isCanceled && state === 'None' ? 'Canceled' : state;

/**
 * The default 'None' selects sold lines. On a cancelled ticket such a line counts as 'Canceled',
 * while a gifted one stays 'Gifted'.
 */
export const linesOf = (tickets: Ticket[], state = 'None') =>
  tickets.flatMap((ticket) => ticket.products.filter((line) => stateOf(line, ticket) === state));

/**
 * Quantities can be fractions; three decimals turn a sum like 0.30000000000000004 into 0.3.
 */
export const totalsOf = (lines: Line[]) => ({
  quantity: Number(add(lines.map(({ quantity }) => quantity)).toFixed(3)),
  totalAmount: sum(lines, costOf),
});
