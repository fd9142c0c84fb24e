import type { HttpResult } from '@/core/http/httpTypes';
import { findList } from '@/core/http/toList';
import { createProcessTime } from '@/core/utils/dates';
import { updateTableSettings } from '../branches/updateTableSettings';
import { type CallOptions, QUIET, restCalls, uri } from '../restCalls';
import type { Ticket } from '../tickets/ticketTypes';
import type { SalesRegion, SalesTable } from './tableTypes';

const { call } = restCalls('transactions', 'Sale');

/** The sale-side table service; its tables include their tickets. */
export const tableService = {
  getAllSalesTables,
  getSalesRegionsWithTables,
  changeTable: async (...move: Parameters<typeof patchTable>): Promise<boolean> =>
    (await patchTable(...move)).success,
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

/** Returns null on failure, so that a failed read cannot be mistaken for an empty plan. */
export async function readSalesRegions(options: CallOptions = QUIET): Promise<SalesRegion[] | null> {
  const { success, data } = await call('get', 'definitions/regions/tables', undefined, {
    ...options,
    expects: findList,
  });
  return success ? findList(data) : null;
}

async function getSalesRegionsWithTables(showLoading = true): Promise<SalesRegion[]> {
  return (await readSalesRegions({ showLoading })) ?? [];
}

async function getAllSalesTables(): Promise<SalesTable[]> {
  return (await getSalesRegionsWithTables(false)).flatMap((region) => region.tables ?? []);
}

/** Also changes the department when a different one is given. A merge takes the ticket to the other one's department. */
export function patchTable(
  ticketId: string,
  newTableId: string,
  currentDepartmentId: string,
  newDepartmentId: string,
  mergeTicket = false,
): Promise<HttpResult> {
  const processTime = createProcessTime();
  return newDepartmentId && newDepartmentId !== currentDepartmentId && !mergeTicket
    ? call('patch', uri`tickets/${ticketId}/change-department`, { newDepartmentId, newTableId, processTime })
    : call('patch', uri`tickets/${ticketId}/change-table`, { newTableId, processTime, mergeTicket });
}
