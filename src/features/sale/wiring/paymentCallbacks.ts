import { log } from '@/core/log/logService';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { platformSteps } from '@/features/ticket/platformSteps';
import { emptyTicketOf, TABLE_LIST } from '@/features/ticket/sending/ticketOperation';
import type { SaleOptions } from './saleOptions';

export interface PaymentCallbackOptions extends SaleOptions {
  printPaidTicket: (ticket: Ticket) => Promise<void>;
  handleCloseTicket: (isStatus: boolean, ticket: Ticket) => Promise<void>;
  onNavigate: (target: string) => void;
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
    void platformSteps.acceptPaidOrder(ticket);
    // The payment still holds the ticket lock, so the close runs as a step inside it.
    return latest().handleCloseTicket(true, ticket);
  }

  return {
    startPrint,
    /** Prints the receipt and any unprinted lines, then closes the ticket. */
    closePaidTicket,
    /** A ticket paid on the terminal does not arrive here: its booking closes it. */
    onPaymentComplete: async (ticket: Ticket): Promise<void> => {
      if (ticket.isPaid) return closePaidTicket(ticket);
      const options = latest();
      if (!options.selfServiceTicketStatus) return options.onNavigate(TABLE_LIST);
      // A takeaway ticket is replaced without leaving the screen, so its unprinted lines must print here.
      startPrint(ticket);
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
