/*
 * Changes lines of a ticket without mutating it, and builds the predicates that pick them. A line
 * can appear in two lists of the ticket, so both are mapped with the same test and change.
 */
import { sameLine } from '@/data/tickets/ticketTotals';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';

/** Updates the matching lines in both `products` and `ticketOrders`. */
export function changeLines(
  ticket: Ticket,
  isTarget: (line: TicketItem) => boolean,
  change: (line: TicketItem) => Partial<TicketItem>,
): Ticket {
  // Fields from `change` override those of the line, and lines that are not targets keep their
  // identity.
  const changed = (lines: TicketItem[]) =>
    lines.map((line) => (isTarget(line) ? { ...line, ...change(line) } : line));
  return {
    ...ticket,
    products: changed(ticket.products),
    ticketOrders: ticket.ticketOrders?.map((order) => ({ ...order, products: changed(order.products) })),
  };
}

/**
 * Curried to serve as a filter or as `isTarget`. An empty list matches nothing.
 */
export const isOneOf =
  (lines: TicketItem[]) =>
  (line: TicketItem): boolean =>
    lines.some((one) => sameLine(one, line));
