import type { SalesTable } from '@/data/tables/tableTypes';
import type { TablePosition } from '@/data/tables/tableViewTypes';

/** An area of the table plan, or the all-tables entry. */
export interface TableRegion {
  id: string;
  name: string;
  tables: SalesTable[];
}

export interface TicketChoiceRow {
  ticketId: string;
  ticketNumber: string;
  waiterName?: string | null;
  totalAmount?: number | null;
  /** The table's current ticket, as opposed to an additional one. */
  isMain: boolean;
  lastUpdatedDate?: string | null;
}

export interface TicketChoice {
  isOpen: boolean;
  ticketList: TicketChoiceRow[];
  selectedTable: SalesTable | null;
}

/** A table in the layout editor. */
export interface CustomTable extends Omit<TablePosition, 'tableId'> {
  id: string;
  name: string;
  isCustomPositioned: boolean;
  isCustomSized: boolean;
  isCustomShaped: boolean;
  originalTable: SalesTable;
}
