/*
 * Routes a tap on a table to moving a ticket, placing split lines or opening the table, depending
 * on the mode in the latest options. Moving and splitting change tickets and run under the ticket
 * lock, while opening only logs, warns, navigates or shows the choice dialog. The handlers fetch
 * their options when they run, so they work with current values even if they were created earlier.
 */
import { log } from '@/core/log/logService';
import { getAlertService } from '@/core/ports/alertService';
import type { SalesTable } from '@/data/tables/tableTypes';
import { withTicketLock } from '@/features/ticket/saleVisit';
import { type OptionsSource, useOperations } from '@/features/ticket/useOperations';
import { changeTable } from './changeTable';
import { splitToTable } from './splitToTable';
import type { TableActionOptions } from './tableActionOptions';
import { toLogData, toNewTicketParams } from './useTableTicketSelection';

/** What a tap on a table does in each mode of the table list. */
export const useTableActions = (source: OptionsSource<TableActionOptions>) =>
  useOperations(source, (latest) => {
    // The options are read inside the locked callback, so the action gets those of the moment it
    // starts.
    const oneAtATime = (action: typeof changeTable) => (table: SalesTable) =>
      withTicketLock(() => action(table, latest()));
    const handleChangeTable = oneAtATime(changeTable);
    const handleSplitToTable = oneAtATime(splitToTable);
    const handleNormalTableClick = (table: SalesTable) => openTable(table, latest());

    const handleTableClick = async (table: SalesTable): Promise<void> => {
      const { isChangeTableMode, changeTableTicketId, isSplitMode, splitItems } = latest();
      // A mode counts only together with its data. With the flag set but no ticket id or no lines,
      // the tap goes on to the next case and in the end opens the table.
      if (isChangeTableMode && changeTableTicketId) await handleChangeTable(table);
      else if (isSplitMode && splitItems?.length) await handleSplitToTable(table);
      else handleNormalTableClick(table);
    };
    return { handleTableClick, handleChangeTable, handleSplitToTable, handleNormalTableClick };
  });

function openTable(table: SalesTable, options: TableActionOptions): void {
  const { selectedDepartment, navigateToSaleScreen } = options;
  const { currentTicketId: ticketId } = table;
  const about = toLogData(table);
  // Checked only for opening a table, so an empty menu does not stop a move or a split.
  if (options.isEmptyMenu) {
    log('Table', 'warn', 'Masa tıklandı: menü boş', about);
    getAlertService().warning('Departmanda Menü veya Ürün Bulunmamaktadır. Lütfen Menü, Ürün Ekleyiniz!');
    return;
  }
  log('Table', 'info', 'Masa seçildi', { ...about, hasTicket: Boolean(ticketId) });

  if (!ticketId) {
    log('Table', 'info', 'Masa açıldı: yeni adisyon oluşturulacak', about);
    // Comes before the check for several tickets, so a table without a main ticket starts a new
    // one even if it has extras.
    navigateToSaleScreen(toNewTicketParams(table, selectedDepartment));
  } else if (options.hasMultipleTickets(table)) {
    log('Table', 'info', 'Masa açıldı: çoklu adisyon modalı', about);
    options.openTicketModal(table);
  } else {
    const entry = 'Masa açıldı: mevcut adisyon ile satış ekranına yönlendirme';
    log('Table', 'info', entry, { tableId: table.id, ticketId });
    const ticketNumber = table.tickets?.currentTicketNumber ?? null;
    // The sale parameters take undefined for a missing department, while the options use null.
    navigateToSaleScreen({ table, ticketId, ticketNumber, department: selectedDepartment ?? undefined });
  }
}
