import type { Ticket } from '../tickets/ticketTypes';

/** A ticket as the kitchen screen receives it. Any field may be missing. */
type KitchenTicket = Partial<Ticket>;

export interface KitchenScreenResponse {
  data: KitchenTicket[] | null;
  statusCode: number;
  /** Hub messages have none. */
  message?: string;
  isSuccessful: boolean;
}
