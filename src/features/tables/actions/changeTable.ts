/*
 * Checks a tapped table, asks before merging with a ticket already on it, sends the move once and
 * reports the outcome. The checks and the question come before the loading state is set, so a
 * refusal leaves nothing to undo. A move that succeeded, or found the ticket changed elsewhere,
 * refreshes the plan and leaves the mode.
 */
import { log } from '@/core/log/logService';
import { getAlertService } from '@/core/ports/alertService';
import { ButtonRole } from '@/core/session/rights/permissions';
import { requireRight } from '@/core/session/rights/requireRight';
import type { SalesTable } from '@/data/tables/tableTypes';
import { fetchTicket } from '@/data/tickets/writes/fetchTicket';
import { moveOnce } from '@/data/tickets/writes/moveOnce';
import { printOffScreen } from '@/features/ticket/sending/printTaken';
import { BILL_CHANGES } from '@/features/ticket/sending/sameBill';
import { showFailure } from '@/ui/feedback/showFailure';
import type { TableActionOptions } from './tableActionOptions';
import { toLogData } from './useTableTicketSelection';

/** Moves the ticket to the table. After a failure the mode stays on, so another table can be tapped. */
export async function changeTable(table: SalesTable, options: TableActionOptions): Promise<void> {
  const { changeTableTicketId: ticketId } = options;
  if (!ticketId) return;
  const alerts = getAlertService();
  if (table.id === options.currentTableId) {
    log('Table', 'warn', 'Masa değiştirme: aynı masa seçildi', { tableId: table.id });
    return alerts.warning('Zaten bu masadasınız.');
  }
  if (table.isTicketLocked) {
    log('Table', 'warn', 'Masa değiştirme: hedef masa kilitli', toLogData(table));
    return alerts.error('Bu masa kilitli, adisyon taşınamaz.');
  }
  // After a lost response the plan may already show the ticket here. It must not be merged with itself.
  const hostId = table.currentTicketId === ticketId ? null : table.currentTicketId;
  // A free table has no host, so neither the merge right nor the question comes up for it.
  if (hostId && !(await confirmMerge())) return;

  const about = { ticketId, targetTableId: table.id };
  options.setLoading(true);
  try {
    // Undefined means the ticket already has a table and needs no reading. Null means the read
    // found no ticket, which counts as a failure below without sending a move.
    const order = options.currentTableId ? undefined : (await fetchTicket(ticketId)).ticket;
    const move = {
      ticketId,
      tableId: table.id,
      currentDepartmentId: options.changeTableDepartmentId,
      newDepartmentId: options.selectedDepartment?.id,
      hostId,
    };
    const result = order === null ? 'failed' : await moveOnce(move);
    // The kitchen gets an order from the counter together with its table.
    const place = { tableId: table.id, tableName: table.name, departmentId: options.selectedDepartment?.id };
    // Spreading false adds nothing, so the new place is set only after a real move. Printing is
    // not awaited and does not hold up the navigation.
    if (order) void printOffScreen({ ...order, ...(result === 'moved' && place) });
    // Returns before the refresh and the navigation, which keeps the mode on. The finally block
    // still ends the loading state.
    if (result === 'failed') {
      log('Table', 'error', 'Masa taşıma başarısız', about);
      return alerts.error('Masa taşıma işlemi başarısız oldu.');
    }
    if (result === 'moved') {
      log('Table', 'info', 'Adisyon masaya taşındı', {
        ...about,
        targetTableName: table.name,
        mergeTicket: Boolean(hostId),
      });
      alerts.toast('Masa taşıma işlemi başarılı.', 'success');
    } else {
      // Any result left here is a key of BILL_CHANGES, which holds the message for the user.
      log('Table', 'warn', 'Masa taşıma: adisyon baska cihazda degismis', { ...about, result });
      alerts.warning(BILL_CHANGES[result]);
    }
    // Awaited first, so the list is shown with the plan already reloaded.
    await options.refreshRegions();
    options.navigateToTableList({ replace: true });
  } catch (error) {
    log('Table', 'error', 'Masa taşıma hatası', { ...about, error: String(error) });
    showFailure(error, 'Masa taşıma sırasında hata oluştu.');
  } finally {
    options.setLoading(false);
  }
}

async function confirmMerge(): Promise<boolean> {
  // The right is checked before the question, so a user without it is never asked.
  if (!requireRight(ButtonRole.MergedTicket)) return false;
  return getAlertService().confirm(
    'Bu masada zaten bir adisyon var. Adisyonlar birleştirilsin mi?',
    'Masa Dolu',
  );
}
