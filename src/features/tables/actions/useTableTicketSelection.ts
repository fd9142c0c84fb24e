/*
 * Holds the operations of the dialog in which one of a table's tickets is chosen or a new one is
 * started. Opening stores the table and its rows in the table store, and the later choice takes
 * the table from there, so a choice without an open dialog does nothing. Both ways out close the
 * dialog before they go to the sale screen.
 */
import { log } from '@/core/log/logService';
import { facade } from '@/core/store/facade';
import type { MainRoutes } from '@/data/mainRoutes';
import type { SalesTable } from '@/data/tables/tableTypes';
import type { SaleDepartment } from '@/features/ticket/departmentStore';
import type { TicketChoiceRow } from '../tablePlanTypes';
import { useTableStore } from '../tableStore';

export type SaleParams = NonNullable<MainRoutes['SaleScreen']>;
export type Navigate = (path: string, options: { state: SaleParams }) => void;

/**
 * Reads the store at the time of the call, so these functions also work outside a component.
 */
const plan = useTableStore.getState;

/** The operations of the ticket choice dialog, for a table with several tickets. */
export const ticketSelection = {
  hasMultipleTickets,
  getAllTickets,
  openModal,
  closeModal,
  selectTicket,
  createNewTicket,
};

/**
 * Gives a component the state of the dialog and the operations in one object.
 */
export const useTableTicketSelection = facade(useTableStore, (state) => ({
  ...state.tblTicketSelectionModal,
  ...ticketSelection,
}));

/**
 * Looks at the extras only: one extra is enough, and an empty or missing list gives false. It is a
 * function declaration because the object above uses it before this line, where a const would
 * throw.
 */
function hasMultipleTickets(table: SalesTable): boolean {
  return Boolean(table.tickets?.extrasTicket?.length);
}

/**
 * The main ticket comes first, but only if it has a number. An extra without a number stays, with
 * an empty one. A main ticket 1001 and two extras that have ticket ids give three rows.
 */
function getAllTickets(table: SalesTable): TicketChoiceRow[] {
  const mainNumber = table.tickets?.currentTicketNumber;
  const extras = table.tickets?.extrasTicket ?? [];
  return [
    ...(mainNumber ? toRow(table, { ticketNumber: mainNumber, isMain: true }) : []),
    ...extras.flatMap((extra) => toRow(extra, { ticketNumber: extra.ticketNumber ?? '', isMain: false })),
  ];
}

function openModal(table: SalesTable): void {
  const tickets = getAllTickets(table);
  plan().tblOpenTicketSelectionModal({ table, tickets });
  log('Table', 'info', 'Adisyon seçim modalı açıldı', { ...toLogData(table), ticketCount: tickets.length });
}

function closeModal(): void {
  plan().tblCloseTicketSelectionModal();
  log('Table', 'info', 'Adisyon seçim modalı kapatıldı');
}

function selectTicket(row: TicketChoiceRow, navigate: Navigate, department?: SaleDepartment | null): void {
  // Taken before closeModal runs, so the choice does not depend on what closing leaves in the
  // store.
  const table = plan().tblTicketSelectionModal.selectedTable;
  if (!table) return;
  const { ticketId, ticketNumber } = row;
  log('Table', 'info', 'Adisyon seçildi', { ...toLogData(table), ticketId, ticketNumber });
  closeModal();
  navigate('/sale-screen', { state: { table, ticketId, ticketNumber, department: department ?? undefined } });
}

function createNewTicket(navigate: Navigate, department?: SaleDepartment | null): void {
  const table = plan().tblTicketSelectionModal.selectedTable;
  if (!table) return;
  log('Table', 'info', 'Yeni adisyon oluşturma başlatıldı', toLogData(table));
  // The table is already in a local variable here, so closing cannot affect the navigation below.
  closeModal();
  navigate('/sale-screen', { state: toNewTicketParams(table, department) });
}

/**
 * The ticket id is null and the flag is set, which tells a new ticket from the opening of an
 * existing one.
 */
export const toNewTicketParams = (table: SalesTable, department?: SaleDepartment | null): SaleParams => ({
  table,
  ticketId: null,
  ticketNumber: null,
  department: department ?? undefined,
  createNewTicket: true,
});

export const toLogData = ({ id, name }: SalesTable) => ({ tableId: id, tableName: name });

/**
 * Returns a list of one or none, so that entries without a ticket id vanish when the callers
 * spread or flatten it. The caller's number and main flag are added last.
 */
const toRow = (
  { currentTicketId, waiterName, totalAmount, lastUpdatedDate }: Omit<SalesTable, 'id' | 'name'>,
  own: Pick<TicketChoiceRow, 'ticketNumber' | 'isMain'>,
): TicketChoiceRow[] =>
  currentTicketId ? [{ ticketId: currentTicketId, waiterName, totalAmount, lastUpdatedDate, ...own }] : [];
