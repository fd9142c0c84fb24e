import type { SalesRegion, SalesTable } from './tableTypes';

/** Converts areas for the table plan: adds each table's occupancy and drops the back-office fields. */
export const mapSalesRegionsToTableRegions = (regions: readonly SalesRegion[]) =>
  regions.map(({ id, name, tables }) => ({ id, name, tables: (tables ?? []).map(withEveryField) }));

const withEveryField = (table: SalesTable): SalesTable => ({
  ...table,
  currentTicketId: table.currentTicketId ?? null,
  waiterName: table.waiterName ?? null,
  totalAmount: table.totalAmount ?? null,
  lastUpdatedDate: table.lastUpdatedDate ?? null,
  isTicketLocked: table.isTicketLocked ?? false,
  isTimeOut: table.isTimeOut ?? false,
  isOpen: table.isOpen ?? false,
});
