/*
 * Prints one template by hand and carries out what its settings ask for afterwards.
 * `printTemplate` turns away calls that cannot print, raises the printing flag and owns the audit.
 * `printAndFollowUp` prepares the ticket, waits for its turn in the queue, and then shows the
 * result, opens the drawer, locks and closes, in that order. The flag stays up through these
 * follow-up steps.
 */
import { log } from '@/core/log/logService';
import { getAlertService } from '@/core/ports/alertService';
import { getDepartmentType } from '@/core/types/departmentType';
import { errorText } from '@/core/utils/errors';
import { IntegrationType } from '@/data/integrations/integrationType';
import { isForKitchen, isOfNewLines, type PrinterTemplate } from '@/data/printers/templateTypes';
import { isDoubleTap } from '@/ui/controls/strayTap';
import { trace, traceWarning } from '../diagnostics';
import { flushPrintAuditForTableOrder } from '../printAudit';
import { enqueuePrint } from '../printQueue';
import { connectPrintSocket, type PrintSetup, readPrintSetup } from '../printRequest';
import { type PrintResult, printTicket } from '../printTicket';
import { repeatSlip } from '../routing/missedLines';
import { withAllNew } from '../routing/printItems';
import { isSandboxModeActive } from '../sandboxMode';
import { openCashDrawer } from '../transport/cashDrawer';
import { isPlatformOrder } from './autoPrintDecision';
import { findCashDrawers } from './drawerOnDemand';
import { lockAfterPrint } from './lockAfterPrint';
import { type ManualPrintAudit, startManualPrintAudit } from './manualPrintAudit';
import { isPrinting, PRINT_ERROR, type PrintContext, toPrintRequest, withPrintingFlag } from './printContext';
import { withTicketNumbers } from './ticketNumbers';

const TABLE_LIST = '/table-order';

/** Prints one template on request, then opens the drawer, locks and closes as its settings ask. */
export async function printTemplate(context: PrintContext, template: PrinterTemplate): Promise<void> {
  if (isSandboxModeActive())
    return log('Printer', 'info', 'Sandbox modda sablon yazdirma atlandi (revuzuve)');
  const { id: ticketId, products } = context.ticket;
  const templateName = template.name;
  const about = { templateId: template.id, templateName, ticketId, productCount: products.length };
  log('Printer', 'info', 'Manuel yazdırma başlatıldı', about);
  // A second tap of a double tap is dropped silently, because the first one is already printing.
  // Any other tap during a print gets the warning.
  if (isPrinting())
    return isDoubleTap()
      ? undefined
      : getAlertService().warning('Yazdırma sürüyor. Lütfen sonra yeniden dokunun.');
  if (!products.length) return getAlertService().warning('Yazdırılacak ürün yok.');

  const audit = startManualPrintAudit(context.ticket, template);
  await withPrintingFlag(async () => {
    try {
      await printAndFollowUp(context, template, audit);
    } catch (error) {
      log('Printer', 'error', 'Manuel yazdırma hatası', { ticketId, templateName, error: errorText(error) });
      // Written into the result that the audit holds at this point, so an exception after
      // `setResult` keeps the print counts and adds the error to them.
      audit.summary.result.error = errorText(error);
      getAlertService().error(PRINT_ERROR);
    }
    // Runs after a failure as well. It does nothing if `closeTicket` has already recorded the
    // audit.
    audit.record('finally');
    trace('[PrintOps] Manual print summary', audit.summary);
  });
}

/** A slip of the new lines shows what this till has sent. */
const readTicket = async ({ ticket, readForBill }: PrintContext, { object }: PrinterTemplate) =>
  readForBill && !isOfNewLines(object?.templateSettings) ? readForBill(ticket) : ticket;

async function printAndFollowUp(shown: PrintContext, template: PrinterTemplate, audit: ManualPrintAudit) {
  // Printed alone, a slip for the kitchen would come again with the others.
  const given = isForKitchen(template) && shown.printNewLines ? await shown.printNewLines(template) : shown;
  // `printNewLines` gave no context to go on with, so nothing more prints here. The audit is still
  // recorded, with its initial result of no success and 0 prints.
  if (!given) return;
  const setup = readPrintSetup();
  // Started before the job is queued, so the ticket can be read while earlier prints finish.
  const reading = readTicket(given, template);
  void connectPrintSocket();
  // Awaited inside the queue, so that a later print cannot come first.
  const printed = await enqueuePrint(async () => {
    const ticket = await reading;
    // Without a ticket the job ends with null, and the follow-up steps are skipped too.
    if (!ticket) return null;
    const isFromPlatform = isPlatformOrder(ticket) || ticket.platformName === IntegrationType.MigrosYemek;
    const numbered = await withTicketNumbers(isFromPlatform ? withAllNew(ticket) : ticket, [template]);
    const request = toPrintRequest({ ...given, ticket: numbered }, setup, template);
    let result = await printTicket(request);
    // No target printer means that no line was left to print for this template. After `repeatSlip`
    // the same request is sent once more; there is no third attempt.
    if (isFromPlatform && !result.targetPrinterCount) {
      // Its slip comes only by hand, so a lost one prints again.
      repeatSlip(ticket, template, setup.printers);
      result = await printTicket(request);
    }
    // The follow-up steps get the ticket as it was read, not the copy with numbers that was made
    // for the slip.
    return { ...result, context: { ...given, ticket } };
  });
  if (!printed) return;
  const { templateSettings, context, ...result } = printed;
  audit.setResult(result, setup.printers);
  // The settings that `printTicket` returns win over those of the template passed in.
  const settings = templateSettings ?? template.object?.templateSettings;
  // Worked out before the result is shown, because a close replaces the success toast. `canClose`
  // is asked again before the close itself, as the drawer and the lock take time in between.
  const isClosing = result.success && Boolean(settings?.closeTicket) && canClose(context);
  showResult(context, template, result, isClosing);

  const about = { ticketId: context.ticket.id, templateName: template.name };
  // Stands before the success check, so the drawer opens even if the slip failed to print.
  if (settings?.enableCashDrawer) await openDrawer(setup, about, audit, shown.ownDepartmentId);
  if (!result.success) return;
  if (settings?.lockTicket && (await lockAfterPrint(context))) {
    audit.summary.actions.lockTicket = true;
    log('Printer', 'info', 'Şablon ayarı ile adisyon kilitlendi', about);
  }
  if (isClosing && canClose(context)) await closeTicket(context, about, audit);
  // Shown last, because each toast replaces the one before it.
  if (result.error) getAlertService().error(result.error);
}

function showResult(
  { ticket, selectedDepartment }: PrintContext,
  template: PrinterTemplate,
  result: PrintResult,
  isClosing: boolean,
) {
  const { success, printedCount } = result;
  const about = { success, printedCount, templateName: template.name, ticketId: ticket.id };
  log('Printer', success ? 'info' : 'error', 'Manuel yazdırma sonucu', about);
  const alerts = getAlertService();
  if (!success) return alerts.error(result.error || PRINT_ERROR);
  // A success is not enough: with a count of 0 no printer was reached, and the user gets the
  // warning below instead of the toast.
  if (printedCount) {
    // The close shows its own message.
    if (!isClosing) alerts.toast(`Yazdırma başarılı (${printedCount} yazıcı)`, 'success');
    return;
  }
  traceWarning('[PrintOps] Manual print reached no printer', {
    ticketDepartmentId: ticket.departmentId,
    selectedDepartmentId: selectedDepartment?.id,
    ...result,
  });
  alerts.warning(result.message || 'Yazdırma isteği oluşturuldu ancak yazıcıya gönderim yapılmadı.');
}

async function openDrawer(setup: PrintSetup, about: object, audit: ManualPrintAudit, departmentId?: string) {
  const printers = findCashDrawers(setup, departmentId);
  // Without a drawer this step is passed over silently, and the audit keeps `cashDrawer` false.
  if (!printers.length) return;
  const { success } = await openCashDrawer(printers, setup.webSocketCallback);
  audit.summary.actions.cashDrawer = success;
  log('Printer', success ? 'info' : 'error', 'Şablon sonrası para çekmecesi açma', { ...about, success });
}

/** A slow printer gives the user time to open another ticket, which must not be closed instead. */
function canClose({ selectedDepartment, isStillOpen }: PrintContext): boolean {
  const { isAlaCarte, isPackSaleScreen } = getDepartmentType(selectedDepartment?.type);
  return (isAlaCarte || isPackSaleScreen) && isStillOpen();
}

async function closeTicket(context: PrintContext, about: { ticketId?: string }, audit: ManualPrintAudit) {
  audit.summary.actions.closeTicket = true;
  log('Printer', 'info', 'Şablon ayarı ile adisyon kapatıldı', about);
  // Must come before the ticket is closed, and after the action is marked, so that the record
  // shows the close. The later call with `finally` then has no effect.
  audit.record('before_close_ticket');
  if (context.onCloseTicket) {
    await context.onCloseTicket(true);
  } else {
    const { ticketId } = about;
    flushPrintAuditForTableOrder({ ticketId, phase: 'manual_direct_navigate', backTarget: TABLE_LIST });
    context.onNavigate?.(TABLE_LIST);
  }
}
