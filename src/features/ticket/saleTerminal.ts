import type { Ticket } from '@/data/tickets/ticketTypes';

/** The sale flow's interface to payment terminals. Its functions never throw and are not awaited. */
export interface SaleTerminal {
  /** True if this till takes payments through the payment application. */
  canUsePavo(): boolean;
  /** Clears the invoice customer of this ticket. */
  clearCustomerParty(ticketId?: string): void;
  /** Sends the ticket to a device that shows baskets. `onSynced` receives the sync info to store on the ticket. */
  syncBasket(ticket: Ticket, onSynced: (entitySyncInfo: string) => void): void;
  deleteBasket(ticket: Ticket): void;
}

let installed: SaleTerminal = {
  canUsePavo: () => false,
  clearCustomerParty: () => undefined,
  syncBasket: () => undefined,
  deleteBasket: () => undefined,
};

/** Each driver registers the operations it implements. The others do nothing. */
export const registerSaleTerminal = (terminal: Partial<SaleTerminal>): void => {
  installed = { ...installed, ...terminal };
};

export const getSaleTerminal = (): SaleTerminal => installed;
