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

/** One step of a kitchen's own preparation flow. */
export interface KitchenFlowStep {
  id: string;
  name: string;
  /** From 1. */
  order: number;
  isEnable: boolean;
}
