/*
 * Turns a press of the print button into a print, a choice or a refusal. The conditions are tested
 * in a fixed order and the first that holds decides, so a till without printers hears about that
 * even if the ticket is empty as well. Past these checks, one offered template prints at once and
 * several open the dialog.
 */
import { log } from '@/core/log/logService';
import { getAlertService } from '@/core/ports/alertService';
import { useUiStore } from '@/ui/store/uiStore';
import { trace } from '../diagnostics';
import { usePrinterStore } from '../printerStore';
import { isSandboxModeActive } from '../sandboxMode';
import { printTemplate } from './manualPrint';
import { findOfferedTemplates } from './offeredTemplates';
import { isPrinting, type PrintContext } from './printContext';

/** Prints with the only template that fits the ticket, or opens the dialog to choose one. */
export function pressPrintButton(context: PrintContext): void {
  const printers = usePrinterStore.getState();
  const effectiveManuelTemplates = findOfferedTemplates(printers, context.ticket);
  // Undefined when nothing is offered, which the `!template` branch below relies on.
  const [template] = effectiveManuelTemplates;
  if (isSandboxModeActive()) {
    log('Printer', 'info', 'Sandbox modda manuel yazdirma atlandi (revuzuve)');
  } else if (!printers.prtPrinters.length) {
    refuse(
      'Yazdırma engellendi: yazıcı tanımlı değil',
      'Yazıcı tanımlı değil. Lütfen ayarlardan yazıcı ekleyin.',
    );
  } else if (!context.ticket.products.length) {
    refuse('Yazdırma engellendi: ürün yok', 'Yazdırılacak ürün yok.');
  } else if (isPrinting()) {
    // Only logged, without a warning to the user, unlike the other refusals.
    log('Printer', 'info', 'Yazdırma engellendi: zaten yazdırılıyor');
  } else if (!template) {
    refuse('Yazdırma engellendi: şablon bulunamadı', 'Yazdırma şablonu bulunamadı.');
  } else if (effectiveManuelTemplates.length > 1) {
    log('Printer', 'info', 'Şablon seçim modalı açıldı', { templateCount: effectiveManuelTemplates.length });
    useUiStore.getState().mdlSetShowPrintModal(true);
  } else {
    const about = { templateId: template.id, templateName: template.name };
    log('Printer', 'info', 'Tek şablon ile yazdırma başlatıldı', about);
    // Not awaited, so the press returns at once; `printTemplate` reports print errors itself.
    void printTemplate(context, template);
  }
}

function refuse(reason: string, warning: string): void {
  trace(`[PrintOps] ${reason}`);
  log('Printer', 'warn', reason);
  getAlertService().warning(warning);
}
