import { findList } from '@/core/http/toList';
import type { OpenTicketSummary } from '@/core/types/openTicketSummary';
import { type CallOptions, QUIET, restCalls } from '../restCalls';
import { readSalesRegions } from '../tables/saleTableService';
import type { SalesTable } from '../tables/tableTypes';
import type { TicketPlace } from './writes/writeTypes';

const { call } = restCalls('transactions', 'Ticket', QUIET);

/** Returns the ids of the table's open tickets, oldest first, or null if the request fails. */
export async function findTicketsOnTable(tableId: string, options?: CallOptions): Promise<string[] | null> {
  const tables = await readTables(options);
  return tables?.filter(({ id }) => id === tableId).flatMap(ticketsOf) ?? null;
}

/** Returns null if the request fails. */
export async function isTicketOnTable(ticketId: string, options?: CallOptions): Promise<boolean | null> {
  const tables = await readTables(options);
  return tables?.flatMap(ticketsOf).includes(ticketId) ?? null;
}

const readTables = async (options?: CallOptions) =>
  (await readSalesRegions(options))?.flatMap((region) => region.tables ?? []) ?? null;

const ticketsOf = (table: SalesTable): string[] =>
  [table, ...(table.tickets?.extrasTicket ?? [])].flatMap(({ currentTicketId }) => currentTicketId || []);

/** Does the same for the place of a new ticket. Without a table it finds those with the same total. */
export async function findOpenTickets(place: TicketPlace): Promise<string[] | null> {
  if (place.tableId) return findTicketsOnTable(place.tableId);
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
  return success ? findList(data) : null;
}

const isSame = (one: number, other: number): boolean => Math.abs(one - other) < 0.01;
