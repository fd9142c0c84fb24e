import type { Currency, PaymentType } from '@/data/payments/paymentTypes';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import type { PaymentOrder } from '../takePayment';

export interface PaymentExecutionOptions {
  ticket: Ticket;
  /** The types that the dialog offers. */
  paymentTypes: PaymentType[];
  currencies: Currency[];
  businessDate?: string | null;
  isOtherPaymentMode?: boolean;
  /** The amount entry's text. */
  amount: string;
  setAmount: (amount: string) => void;
  resetAmounts: () => void;
  /** The dialog shows the bill as it will be after this payment. */
  setRunning?: (order: PaymentOrder | null) => void;
  selectedItems: TicketItem[];
  setSelectedItems: (lines: TicketItem[]) => void;
  selectedItemsTotal: number;
  ticketRemainingAmount: number;
  totalAmount: number;
  paidAmount: number;
  /** Not called for a ticket paid on the terminal: its booking closes the dialog and the ticket. */
  onPaymentComplete: (ticket: Ticket) => unknown;
  onTicketCreated?: (ticketId: string) => void;
  onTicketUpdated?: (ticket: Ticket) => void;
  onPaymentError?: (code: 'TicketIsPaid') => void;
  onClose: () => void;
}

/** The customer chosen just now for a payment on account. */
export interface PaymentCustomer {
  customerId: string;
  customerName: string;
}
