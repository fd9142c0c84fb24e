import { log } from '@/core/log/logService';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { areOrdersEqual, mapTicketToPackageOrder, type PackageOrder } from './packageOrder';

/**
 * Maps the tickets to rows and skips malformed ones. An unchanged row keeps its previous object wherever it
 * has moved, so that it is not rendered again.
 */
export function toOrderRows(tickets: Ticket[], previous: PackageOrder[]): PackageOrder[] {
  const previousById = new Map(previous.map((row) => [row.id, row]));
  return tickets.flatMap((ticket) => {
    try {
      const row = mapTicketToPackageOrder(ticket);
      const known = previousById.get(row.id);
      return known && areOrdersEqual(row, known) ? known : row;
    } catch (error) {
      log('Order', 'warn', 'Okunamayan paket sipariş atlandı', { ticketId: ticket?.id, error });
      return [];
    }
  });
}
