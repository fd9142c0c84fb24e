import type { QuickPaymentMethod } from '@/data/payments/paymentKinds';
import type { SavePaymentRequest } from '@/data/payments/paymentRequests';
import type { PaymentType } from '@/data/payments/paymentTypes';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import type { SaleVisit } from '@/features/ticket/saleVisit';
import type { SavedTicket } from '../storeForPayment';

export interface QuickPaymentOptions {
  ticket: Ticket;
  paymentTypes: PaymentType[];
  businessDate?: string | null;
  setTicket: (ticket: Ticket | ((current: Ticket) => Ticket)) => void;
  setSelectedTicketItems: (lines: TicketItem[]) => void;
  /** Returns false, after a message, if the user lacks the right or the paid ticket could not be closed. */
  checkQuickPayment?: (method: QuickPaymentMethod) => boolean;
  onOpenFoodCardSelection?: () => void;
  onRefreshCategories?: () => void;
  onCloseTicket?: (isStatus: boolean, ticket: Ticket) => Promise<void>;
  onClearCustomerScreen?: () => void;
  onPaymentError?: (code: 'TicketIsPaid') => void;
}

/** A quick payment whose ticket is stored. */
export interface QuickPayment extends QuickPaymentOptions {
  ticket: SavedTicket;
  paymentType: PaymentType;
  payment: SavePaymentRequest;
  isForTerminal: boolean;
  visit: SaleVisit;
}
