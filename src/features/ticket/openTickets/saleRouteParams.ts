import type { OpenTicketSummary } from '@/core/types/openTicketSummary';
import type { MainRoutes } from '@/data/mainRoutes';

/** Without the department, the sale screen would ask for a table before a takeaway ticket can be paid. */
export const toSaleRouteParams = (row: OpenTicketSummary): NonNullable<MainRoutes['SaleScreen']> => ({
  ticketId: row.id,
  ticketNumber: row.ticketNumber,
  department: row.departmentId ? { id: row.departmentId, name: row.departmentName } : undefined,
});
