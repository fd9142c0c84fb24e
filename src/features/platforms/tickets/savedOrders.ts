import { isRecord, parseJson } from '@/core/utils/json';
import type { Ticket } from '@/data/tickets/ticketTypes';

/** Host hooks of the Getir and Kiraz order savers. */
export interface OrderSaveCallbacks<Order = unknown> {
  /** Throws if the ticket was not stored. Getir only. */
  onSaveTicket?: (ticket: Ticket, departmentId: string) => Promise<unknown>;
  onRefreshTickets?: (departmentId?: string) => Promise<unknown>;
  onTriggerPrint?: (ticket: Ticket) => Promise<unknown>;
  onAutoAcceptOrder?: (order: Order) => Promise<unknown>;
}

export interface OrderSaveResult {
  /** No listed ticket had the order, so a save was attempted. */
  isNewOrder: boolean;
  saved: boolean;
}

interface OrderHolder {
  integrationOrderId?: string | null;
}

/** The platform order that a ticket keeps as JSON text. Never log that text: it holds the guest's address. */
export function storedOrderOf<Order = Record<string, unknown>>(ticket: OrderHolder): Order | undefined {
  const order = parseJson(ticket.integrationOrderId);
  return isRecord(order) ? (order as Order) : undefined;
}

/** Compares ids as text, because platforms send them as numbers too. Unreadable orders are skipped. */
export function findTicketOfOrder<Listed extends OrderHolder>(
  tickets: readonly Listed[],
  orderId: string | number,
  onUnreadable?: (ticket: Listed) => void,
): Listed | undefined {
  return tickets.find((ticket) => {
    if (!ticket.integrationOrderId) return false;
    const order = storedOrderOf(ticket);
    if (!order) onUnreadable?.(ticket);
    return order?.id !== undefined && String(order.id) === String(orderId);
  });
}
