import { createProcessTime } from '@/core/utils/dates';
import { updateTableSettings } from '../branches/updateTableSettings';
import { restCalls, uri } from '../restCalls';
import type { Ticket } from '../tickets/ticketTypes';
import type { SalesRegion, SalesTable } from './tableTypes';

const { call, done, list } = restCalls('transactions', 'Sale');

/** The sale-side table service; its tables include their tickets. */
export const tableService = {
  getAllSalesTables,
  getSalesRegionsWithTables,
  changeTable,
  /** Returns the ticket without normalising it, or null if the table is free. */
  getTicketByTableId: async (tableId: string): Promise<Ticket | null> => {
    const table = (await getAllSalesTables()).find(({ id }) => id === tableId);
    if (!table?.currentTicketId) return null;
    const path = uri`tickets/${table.currentTicketId}`;
    const { data } = await call<Ticket & { data?: Ticket }>(
      'get',
      `${path}?include=payments,discounts,ticketTags`,
      undefined,
      { failureText: 'Masa ticket getirme hatası', logData: { tableId } },
    );
    return data?.data ?? data ?? null;
  },
  updateTableSettings,
};

function getSalesRegionsWithTables(showLoading = true): Promise<SalesRegion[]> {
  return list('get', 'definitions/regions/tables', undefined, { showLoading });
}

async function getAllSalesTables(): Promise<SalesTable[]> {
  return (await getSalesRegionsWithTables(false)).flatMap((region) => region.tables ?? []);
}

/** Also changes the department when a different one is given. */
function changeTable(
  ticketId: string,
  newTableId: string,
  currentDepartmentId: string,
  newDepartmentId: string,
  mergeTicket = false,
): Promise<boolean> {
  const processTime = createProcessTime();
  return newDepartmentId && newDepartmentId !== currentDepartmentId
    ? done('patch', uri`tickets/${ticketId}/change-department`, { newDepartmentId, newTableId, processTime })
    : done('patch', uri`tickets/${ticketId}/change-table`, { newTableId, processTime, mergeTicket });
}
