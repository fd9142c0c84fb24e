import type { DepartmentType } from '@/core/types/departmentType';
import type { TicketItem } from './tickets/ticketTypes';

/** The work screens, and what they can be opened with. Screens open each other by these names. */
export type MainRoutes = {
  MainTabs: { screen: keyof TabRoutes } | undefined;
  SaleScreen:
    | {
        department?: { id: string; name?: string; type?: DepartmentType };
        table?: { id: string; name?: string; currentTicketId?: string | null };
        ticketId?: string | null;
        /** A new ticket is to be opened, also on a table that has one. */
        createNewTicket?: boolean;
      }
    | undefined;
  TableListScreen:
    | {
        /** The next table chosen receives the ticket. */
        changeTableMode?: boolean;
        /** It has no table to stay at. */
        forceTableSelection?: boolean;
        originalTicketId?: string;
        currentTableId?: string;
        departmentId?: string;
        /** The next table chosen receives the lines. */
        splitMode?: boolean;
        splitItems?: TicketItem[];
      }
    | undefined;
  PackageOrderScreen: { departmentId?: string } | undefined;
  CaseScreen: undefined;
  ReportsScreen: undefined;
  EndOfDayScreen: undefined;
};

export type TabRoutes = { Home: undefined; Orders: undefined; Settings: undefined };

declare global {
  namespace ReactNavigation {
    interface RootParamList extends MainRoutes, TabRoutes {}
  }
}
