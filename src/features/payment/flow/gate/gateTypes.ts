/*
 * Carries what the payment gate needs from the sale screen: the ticket, the data its checks read,
 * and the callbacks that change the ticket and open the dialogs.
 */
import type { RoleFlags } from '@/core/session/rights/permissions';
import type { Product } from '@/data/menu/menuTypes';
import type { PaymentType } from '@/data/payments/paymentTypes';
import type { TicketTagGroup } from '@/data/tags/tagTypes';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import type { SaleDepartment } from '@/features/ticket/departmentStore';

export interface PaymentGateOptions {
  ticket: Ticket;
  /**
   * Not yet filtered by role or mode; the gate does that.
   */
  paymentTypes: PaymentType[];
  ticketTagGroups: TicketTagGroup[];
  selectedDepartment?: SaleDepartment | null;
  /**
   * When true, a ticket may be paid without a table.
   */
  isPackSaleScreen?: boolean;
  userRole?: RoleFlags | null;
  businessDate?: string | null;
  allProducts: Product[];
  setTicket: (ticket: Ticket | ((current: Ticket) => Ticket)) => void;
  setSelectedTicketItems: (lines: TicketItem[]) => void;
  setShowPaymentModal: (isShown: boolean) => void;
  setSelectedTagGroup: (group: TicketTagGroup) => void;
  setShowTicketTagsModal: (isShown: boolean) => void;
  /**
   * Receives the ids of the lines that failed the property check.
   */
  onPropertyValidationFail?: (transactionIds: string[]) => void;
}
