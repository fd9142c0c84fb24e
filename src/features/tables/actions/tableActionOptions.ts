import type { BusinessDate } from '@/core/session/configStore';
import type { SalesTable } from '@/data/tables/tableTypes';
import type { TicketItem } from '@/data/tickets/ticketTypes';
import type { SaleDepartment } from '@/features/ticket/departmentStore';
import type { SaleParams } from './useTableTicketSelection';

export interface TableActionOptions {
  isChangeTableMode?: boolean;
  /** The ticket to move, with its table and department. */
  changeTableTicketId?: string;
  currentTableId?: string;
  changeTableDepartmentId?: string;

  isSplitMode?: boolean;
  splitItems?: TicketItem[];
  /** The department of a new ticket made from the split lines. */
  splitDepartmentId?: string;

  isEmptyMenu: boolean;
  selectedDepartment: SaleDepartment | null;
  businessDate: BusinessDate | null;
  hasMultipleTickets: (table: SalesTable) => boolean;
  openTicketModal: (table: SalesTable) => void;
  navigateToTableList: (options?: { replace?: boolean }) => void;
  navigateToSaleScreen: (params: SaleParams) => void;
  setLoading: (isLoading: boolean) => void;
  refreshRegions: () => Promise<void>;
}
