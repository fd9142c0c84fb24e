import { sameLine } from '@/data/tickets/ticketTotals';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';

/** Changes lines on the ticket and in what went out together. */
export function changeLines(
  ticket: Ticket,
  isMeant: (line: TicketItem) => boolean,
  change: (line: TicketItem) => Partial<TicketItem>,
): Ticket {
  const changed = (lines: TicketItem[]) =>
    lines.map((line) => (isMeant(line) ? { ...line, ...change(line) } : line));
  return {
    ...ticket,
    products: changed(ticket.products),
    ticketOrders: ticket.ticketOrders?.map((order) => ({ ...order, products: changed(order.products) })),
  };
}

export const isOneOf =
  (lines: TicketItem[]) =>
  (line: TicketItem): boolean =>
    lines.some((one) => sameLine(one, line));
