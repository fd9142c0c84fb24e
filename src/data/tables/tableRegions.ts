import type { SalesRegion, SalesTable } from './tableTypes';

/** The areas as the table plan keeps them: every table says whether it is taken, the back office's fields are gone. */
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
