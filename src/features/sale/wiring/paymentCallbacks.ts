import { log } from '@/core/log/logService';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { getSaleTerminal } from '@/features/ticket/saleTerminal';
import { emptyTicketOf, TABLE_LIST } from '@/features/ticket/sending/ticketOperation';
import type { SaleOptions } from './saleOptions';

interface PaymentCallbackOptions extends SaleOptions {
  printPaidTicket: (ticket: Ticket) => Promise<void>;
  handleCloseTicket: (isStatus: boolean, ticket: Ticket) => Promise<void>;
  onNavigate: (target: string) => void;
  isOtherPaymentMode: () => boolean;
  resetPaymentLock: () => void;
}

/** What the screen does with the outcome of a payment. */
export function paymentCallbacks(latest: () => PaymentCallbackOptions) {
  const startPrint = (ticket: Ticket): void =>
    void latest()
      .printPaidTicket(ticket)
      .catch((error) => log('Sale', 'error', 'Print after payment failed', { ticketId: ticket.id, error }));

  function closePaidTicket(ticket: Ticket): Promise<void> {
    startPrint(ticket);
    return latest().handleCloseTicket(false, ticket);
  }

  return {
    /** Prints the receipt and any unprinted lines, then closes the ticket. */
    closePaidTicket,
    onPaymentComplete: async (ticket: Ticket): Promise<void> => {
      const options = latest();
      // The terminal's listener closes a ticket that was paid through it.
      const isClosedHere = !getSaleTerminal().canUsePavo() || options.isOtherPaymentMode();
      if (ticket.isPaid && isClosedHere) return closePaidTicket(ticket);
      // A takeaway ticket is replaced without leaving the screen, so its unprinted lines must print here.
      if (ticket.isPaid || options.selfServiceTicketStatus) startPrint(ticket);
      if (!options.selfServiceTicketStatus) return options.onNavigate(TABLE_LIST);
      options.setTicket(emptyTicketOf(options.selectedDepartment));
      options.setSelectedTicketItems([]);
    },
    onPaymentTicketCreated: (id: string): void => latest().setTicket((ticket) => ({ ...ticket, id })),
    onPaymentTicketUpdated: (ticket: Ticket): void => latest().setTicket(ticket),
    onPaymentError: (code: string): void => {
      if (code !== 'TicketIsPaid') return;
      latest().resetPaymentLock();
      latest().onNavigate('/');
    },
  };
}
