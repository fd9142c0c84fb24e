import { log } from '@/core/log/logService';
import { getAlertService } from '@/core/ports/alertService';
import { ButtonRole, buttonRoleControl } from '@/core/session/rights/permissions';
import { useRoleStore } from '@/core/session/rights/roleStore';
import type { SalesTable } from '@/data/tables/tableTypes';
import { moveOnce } from '@/data/tickets/writes/moveOnce';
import { textOf } from '@/features/ticket/report';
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
  const mergeTicket = Boolean(table.currentTicketId) && table.currentTicketId !== ticketId;
  if (mergeTicket && !(await confirmMerge())) return;

  const about = { ticketId, targetTableId: table.id };
  options.setLoading(true);
  try {
    const result = await moveOnce({
      ticketId,
      tableId: table.id,
      currentDepartmentId: options.changeTableDepartmentId,
      newDepartmentId: options.selectedDepartment?.id,
      mergeTicket,
    });
    if (result === 'failed') {
      log('Table', 'error', 'Masa taşıma başarısız', about);
      return alerts.error('Masa taşıma işlemi başarısız oldu.');
    }
    if (result === 'gone') {
      log('Table', 'warn', 'Masa taşıma: adisyon artık açık değil', about);
      alerts.warning('Adisyon artık açık değil. Ödenmiş veya başka bir masayla birleştirilmiş olabilir.');
    } else {
      log('Table', 'info', 'Adisyon masaya taşındı', { ...about, targetTableName: table.name, mergeTicket });
      alerts.toast('Masa taşıma işlemi başarılı.', 'success');
    }
    await options.refreshRegions();
    options.navigateToTableList({ replace: true });
  } catch (error) {
    log('Table', 'error', 'Masa taşıma hatası', { ...about, error: String(error) });
    alerts.error(textOf(error) || 'Masa taşıma sırasında hata oluştu.');
  } finally {
    options.setLoading(false);
  }
}

async function confirmMerge(): Promise<boolean> {
  const rights = useRoleStore.getState().roleUserRole;
  if (!rights || !buttonRoleControl(ButtonRole.MergedTicket, rights)) {
    getAlertService().warning('Bu işlem için yetkiniz bulunmamaktadır.');
    return false;
  }
  return getAlertService().confirm(
    'Bu masada zaten bir adisyon var. Adisyonlar birleştirilsin mi?',
    'Masa Dolu',
  );
}
