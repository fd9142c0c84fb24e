import type { DepartmentType } from '@/core/types/departmentType';
import type { Ticket, TicketItem } from './tickets/ticketTypes';

/** Route names and parameters of the main screens. */
export type MainRoutes = {
  MainTabs: { screen: keyof TabRoutes } | undefined;
  SaleScreen:
    | ({
        department?: { id: string; name?: string; type?: DepartmentType };
        table?: { id: string; name?: string; currentTicketId?: string | null };
        ticketId?: string | null;
        /** The caller's copy; the screen reads the ticket again. */
        ticket?: Ticket;
        ticketNumber?: string | null;
        selfServiceTicket?: boolean;
        /** Opens a new ticket even if the table already has one. */
        createNewTicket?: boolean;
        /** The screen that follows once the ticket is paid, sent or cancelled; by default the department's. */
        returnsTo?: 'EndOfDayScreen';
      } & PackageSaleParams)
    | undefined;
  TableListScreen:
    | {
        /** The ticket moves to the next table chosen. */
        changeTableMode?: boolean;
        /** The ticket has no table yet, so one must be chosen. */
        forceTableSelection?: boolean;
        originalTicketId?: string;
        currentTableId?: string;
        departmentId?: string;
        /** The split lines move to the next table chosen. */
        splitMode?: boolean;
        splitItems?: TicketItem[];
      }
    | undefined;
  PackageOrderScreen: { departmentId?: string } | undefined;
  CaseScreen: undefined;
  ReportsScreen: undefined;
  EndOfDayScreen: undefined;
};

/** Sent by the package order screen. The sale screen derives the same from the department and the ticket. */
type PackageSaleParams = {
  isPackSale?: boolean;
  isPackage?: boolean;
  isPackSaleScreen?: boolean;
  isNewPackOrder?: boolean;
  trendyolPhone?: string;
  trendyolPaymentNote?: string;
  existingOrder?: Record<
    'id' | 'orderNo' | 'customerName' | 'customerPhone' | 'address' | 'status',
    string
  > & { totalAmount: number };
};

export type TabRoutes = { Home: undefined; Orders: undefined; Settings: undefined };

declare global {
  namespace ReactNavigation {
    interface RootParamList extends MainRoutes, TabRoutes {}
  }
}
