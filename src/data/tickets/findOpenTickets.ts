import { findList, toList } from '@/core/http/toList';
import type { OpenTicketSummary } from '@/core/types/openTicketSummary';
import { type CallOptions, QUIET, restCalls } from '../restCalls';
import type { SalesRegion } from '../tables/tableTypes';
import type { TicketPlace } from './writes/writeTypes';

const { call } = restCalls('transactions', 'Ticket', QUIET);

/**
 * Returns the ids of the open tickets on the table or, without a table, of those with the same total.
 * Returns null if the request fails.
 */
export async function findOpenTickets(place: TicketPlace): Promise<string[] | null> {
  if (place.tableId) {
    const plan = await call('get', 'definitions/regions/tables');
    if (!plan.success) return null;
    const tables = toList<SalesRegion>(plan.data).flatMap((region) => region.tables ?? []);
    const table = tables.find(({ id }) => id === place.tableId);
    const onTable = table ? [table, ...(table.tickets?.extrasTicket ?? [])] : [];
    return onTable.flatMap(({ currentTicketId }) => currentTicketId || []);
  }
  const open = await readOpenTickets();
  if (!open) return null;
  const totals = [place.totalAmount, place.remainingAmount];
  return open
    .filter(
      ({ tableName, totalAmount = 0 }) => !tableName && totals.some((total) => isSame(total, totalAmount)),
    )
    .map(({ id }) => id);
}

/** Returns null if the request fails. */
export async function isTicketOpen(ticketId: string, options?: CallOptions): Promise<boolean | null> {
  const open = await readOpenTickets(options);
  return open ? open.some(({ id }) => id === ticketId) : null;
}

async function readOpenTickets(options?: CallOptions): Promise<OpenTicketSummary[] | null> {
  const { success, data } = await call('get', 'get-all-open-tickets', undefined, options);
  return success && findList(data) ? toList(data) : null;
}

const isSame = (one: number, other: number): boolean => Math.abs(one - other) < 0.01;
