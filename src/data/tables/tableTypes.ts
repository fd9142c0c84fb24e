/** An additional ticket on an occupied table. */
interface ExtraTableTicket {
  currentTicketId: string;
  ticketNumber?: string;
  waiterName?: string | null;
  totalAmount?: number | null;
  lastUpdatedDate?: string | null;
}

export interface SalesTable {
  id: string;
  name: string;
  /** Null while the table is free. */
  currentTicketId?: string | null;
  waiterName?: string | null;
  totalAmount?: number | null;
  lastUpdatedDate?: string | null;
  isTicketLocked?: boolean;
  isTimeOut?: boolean;
  isOpen?: boolean;
  tickets?: { currentTicketNumber?: string | null; extrasTicket?: ExtraTableTicket[] };
  /** Only the back office sends these. */
  regionId?: string;
  order?: number;
  isActive?: boolean;
}

/** An area of the table plan. */
export interface SalesRegion {
  id: string;
  name: string;
  tables?: SalesTable[];
  /** Only the back office sends these. */
  order?: number;
  isActive?: boolean;
}

/** An area or a table as the settings pages write it. */
export interface LayoutUpdate {
  id: string;
  name: string;
  isActive?: boolean;
  order?: number;
}

export interface RegionOrder {
  regionId: string;
  order: number;
}

export interface TableOrder {
  tableId: string;
  order: number;
}
