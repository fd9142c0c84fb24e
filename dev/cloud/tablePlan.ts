/*
 * Turns a restaurant's areas and tickets into the nested plan of areas, tables and ticket
 * summaries. The open tickets are filtered once, then matched to each table by `tableId`; those
 * without a table appear nowhere.
 */
import { activeOf } from './collection';
import { isOpen } from './tickets';
import type { Ticket } from './ticketTypes';
import type { Restaurant, Table } from './types';

/** The active tables with their open tickets. The oldest is the table's current ticket. */
export function tablePlan({ areas, tickets }: Restaurant) {
  const open = tickets.filter(isOpen);
  return activeOf(areas).map(({ id, name, tables }) => ({
    id,
    name,
    tables: activeOf(tables).map((table) =>
      withTickets(
        table,
        open.filter(({ tableId }) => tableId === table.id),
      ),
    ),
  }));
}

/**
 * The order of `tickets` decides: of [A, B, C], A fills the table's own fields and B and C become
 * `extrasTicket`. An empty list gives nulls and `isOpen` false.
 */
function withTickets({ id, name }: Table, [current, ...others]: Ticket[]) {
  const summary = (ticket?: Ticket) => ({
    currentTicketId: ticket?.id ?? null,
    waiterName: ticket?.waiterName ?? null,
    totalAmount: ticket?.totalAmount ?? null,
    lastUpdatedDate: ticket?.lastOrderDate ?? null,
  });
  return {
    id,
    name,
    ...summary(current),
    isOpen: Boolean(current),
    isTicketLocked: current?.isLocked ?? false,
    isTimeOut: false,
    tickets: {
      currentTicketNumber: current?.ticketNumber ?? null,
      extrasTicket: others.map((ticket) => ({ ...summary(ticket), ticketNumber: ticket.ticketNumber })),
    },
  };
}
