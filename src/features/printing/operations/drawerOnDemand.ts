/*
 * Finds the printers that have a cash drawer and opens it when the user asks. The request goes
 * straight to the transport instead of through the print queue. Each way out, whether no drawer,
 * success, refusal or exception, leaves a log entry, an audit record and a message to the user.
 */
import { log } from '@/core/log/logService';
import { getAlertService } from '@/core/ports/alertService';
import { errorText } from '@/core/utils/errors';
import { filterCashDrawerPrinters } from '@/data/printers/printerRows';
import type { Printer } from '@/data/printers/printerTypes';
import { addPrintAuditRecord } from '../printAudit';
import { connectPrintSocket, type PrintSetup, readPrintSetup } from '../printRequest';
import { openCashDrawer } from '../transport/cashDrawer';

/** A house can have several cash desks: the department's own comes first. */
export function findCashDrawers({ printers, printerMaps }: PrintSetup, departmentId?: string): Printer[] {
  const isOwn = ({ id }: Printer) =>
    printerMaps.some((map) => map.printerId === id && map.departmentId === departmentId);
  // Puts true before false: with drawers A and B, of which only B is mapped to the department, the
  // result is B, A. The sort is stable, so the others keep their order, and none is left out when
  // the department has no drawer.
  return filterCashDrawerPrinters(printers).sort((one, other) => Number(isOwn(other)) - Number(isOwn(one)));
}

/** Opens the cash drawer on the user's request. It does not wait behind queued prints. */
export async function openDrawerOnDemand(ticketId?: string, departmentId?: string): Promise<void> {
  const alerts = getAlertService();
  const record = (outcome: object) =>
    addPrintAuditRecord({ type: 'CASH_DRAWER', ticketId, payload: { ticketId, ...outcome } });
  const setup = readPrintSetup();
  log('Printer', 'info', 'Para çekmecesi açma isteği', { printerCount: setup.printers.length });

  const printers = findCashDrawers(setup, departmentId);
  const printerCount = printers.length;
  if (!printerCount) {
    log('Printer', 'warn', 'Para çekmecesi açılamadı: yazıcı bulunamadı');
    record({ success: false, skipped: true, reason: 'no cash drawer printer configured' });
    return alerts.warning('Para çekmeceli yazıcı bulunamadı.');
  }
  try {
    // Awaited, unlike in the print operations, so the open command is not sent before this
    // settles. A rejection ends in the catch below.
    await connectPrintSocket();
    const { success, error } = await openCashDrawer(printers, setup.webSocketCallback);
    if (success) {
      log('Printer', 'info', 'Para çekmecesi başarıyla açıldı', { printerCount });
      record({ success, printerCount });
      alerts.toast('Para çekmecesi açıldı', 'success');
    } else {
      log('Printer', 'error', 'Para çekmecesi açılamadı', { error });
      record({ success, reason: error || 'openCashDrawer returned false' });
      alerts.error(error || 'Para çekmecesi açılamadı.');
    }
  } catch (error) {
    log('Printer', 'error', 'Para çekmecesi açma hatası', { error: errorText(error) });
    record({ success: false, reason: errorText(error) });
    alerts.error('Para çekmecesi açılırken bir hata oluştu.');
  }
}
