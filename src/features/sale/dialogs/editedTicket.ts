import type { Ticket } from '@/data/tickets/ticketTypes';
import { reloadTicket } from '@/features/ticket/sending/reloadTicket';
import { getSaleScreenState } from '../useSaleScreenState';

/** Reloads a saved ticket after a change on the server. A failure leaves the ticket as it is. */
export const refreshCurrentTicket = (): Promise<boolean> => reloadTicket().catch(() => false);

/** Returns a setter for late responses: it does nothing once another ticket is being edited. */
export const setterOf =
  (ticketId: string | undefined) =>
  (update: Ticket | ((current: Ticket) => Ticket)): void => {
    const { ticket, setTicket } = getSaleScreenState();
    if (ticket.id === ticketId) setTicket(update);
  };
