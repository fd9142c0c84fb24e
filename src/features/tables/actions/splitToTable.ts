/*
 * Sends split lines either to the ticket already on the tapped table or to a new ticket described
 * by toNewTicket. The choice depends on the table's current ticket id and also decides which
 * messages are used. Both a placed and a refused split go back to the table list, while a thrown
 * error only shows the failure and stays.
 */
import { log } from '@/core/log/logService';
import { getAlertService } from '@/core/ports/alertService';
import { DepartmentType } from '@/core/types/departmentType';
import type { SalesTable } from '@/data/tables/tableTypes';
import { placeSplit } from '@/data/tickets/splits/placeSplit';
import { showFailure } from '@/ui/feedback/showFailure';
import type { TableActionOptions } from './tableActionOptions';
import { toLogData } from './useTableTicketSelection';

/**
 * The entry goes to the log and the text to the user.
 */
const NEW_TICKET = {
  placed: { entry: 'Ürünler yeni adisyona aktarıldı', text: 'Ürünler yeni adisyona aktarıldı.' },
  failed: { entry: 'Yeni adisyon oluşturulamadı (split)', text: 'Yeni adisyon oluşturulamadı.' },
};
const EXISTING_TICKET = {
  placed: { entry: 'Ürünler mevcut adisyona aktarıldı', text: 'Ürünler başarıyla aktarıldı.' },
  failed: { entry: 'Ürün aktarma başarısız', text: 'Ürünler aktarılırken hata oluştu.' },
};

/** Puts the split lines on the table and ends the mode. Ending it returns any lines that were not placed. */
export async function splitToTable(table: SalesTable, options: TableActionOptions): Promise<void> {
  const { splitItems } = options;
  // Without lines there is nothing to place, and the tap ends without a message.
  if (!splitItems?.length) return;
  const alerts = getAlertService();
  if (table.isTicketLocked) {
    log('Table', 'warn', 'Ürün bölme: hedef masa kilitli', toLogData(table));
    return alerts.error('Bu masa kilitli, ürün aktarılamaz.');
  }
  const { currentTicketId: ticketId } = table;
  // An existing ticket needs only its id. The department matters only for a new one, so a missing
  // department cannot block a table that is in use.
  const target = ticketId ? { ticketId } : toNewTicket(table, options);
  if (!target) return alerts.error('Departman seçilmedi.');

  const { placed, failed } = ticketId ? EXISTING_TICKET : NEW_TICKET;
  // The ticket id is added to the log data only when there is one, since spreading an empty value
  // adds nothing.
  const about = { targetTableId: table.id, ...(ticketId && { targetTicketId: ticketId }) };
  options.setLoading(true);
  try {
    if (await placeSplit(splitItems, target)) {
      log('Table', 'info', placed.entry, {
        ...about,
        targetTableName: table.name,
        itemCount: splitItems.length,
      });
      alerts.toast(placed.text, 'success');
      // Reloaded only after a success, as a refused split has put nothing new on the plan.
      await options.refreshRegions();
    } else {
      log('Table', 'error', failed.entry, about);
      alerts.error(failed.text);
    }
    // Runs after a refusal too: leaving the mode is what hands back the lines that were not
    // placed.
    options.navigateToTableList({ replace: true });
  } catch (error) {
    log('Table', 'error', 'Ürün aktarma hatası', { targetTableId: table.id, error: String(error) });
    showFailure(error, 'Ürün aktarma sırasında hata oluştu.');
  } finally {
    options.setLoading(false);
  }
}

function toNewTicket(
  table: SalesTable,
  { splitDepartmentId, selectedDepartment, businessDate }: TableActionOptions,
) {
  // The department selected in the list wins over the one the lines came with. An empty id also
  // falls through to the next choice, and with neither the result is null and the caller stops.
  const departmentId = selectedDepartment?.id || splitDepartmentId;
  if (!departmentId) return null;
  return {
    tableId: table.id,
    tableName: table.name,
    departmentId,
    departmentType: selectedDepartment?.type ?? DepartmentType.AlaCarte,
    businessDate: businessDate?.date || new Date().toISOString().slice(0, 10),
  };
}
