import type { Ticket } from '@/data/tickets/ticketTypes';

/** What selling asks of the payment terminals. None of it raises, and nobody waits for it. */
export interface SaleTerminal {
  /** The payment application takes the payments of this till. */
  canUsePavo(): boolean;
  /** Forgets the invoice customer kept for the next sale. */
  clearCustomerParty(): void;
  /** Lines went out: a device that shows baskets gets the ticket, and answers what the ticket is to remember of it. */
  syncBasket(ticket: Ticket, onSynced: (entitySyncInfo: string) => void): void;
  deleteBasket(ticket: Ticket): void;
}

let installed: SaleTerminal = {
  canUsePavo: () => false,
  clearCustomerParty: () => undefined,
  syncBasket: () => undefined,
  deleteBasket: () => undefined,
};

/** The terminals register what they can do. A till without one sells all the same. */
export const registerSaleTerminal = (terminal: SaleTerminal): void => {
  installed = terminal;
};

export const getSaleTerminal = (): SaleTerminal => installed;
