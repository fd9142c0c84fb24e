/*
 * Decides which automatic templates a ticket triggers and prints them as one queued job. In
 * sandbox mode `autoPrint` only logs. If the setup asks for browser printing and the context has a
 * callback for it, the whole set goes to that callback. Otherwise each template is either chosen
 * or noted as skipped, the chosen ones print one after another, and their errors end in a single
 * alert. One audit object travels through these steps and is recorded last, when its totals are
 * complete.
 */
import { log } from '@/core/log/logService';
import { getAlertService } from '@/core/ports/alertService';
import { errorText } from '@/core/utils/errors';
import type { PrinterTemplate } from '@/data/printers/templateTypes';
import { addPrintAuditRecord } from '../printAudit';
import { usePrinterStore } from '../printerStore';
import { enqueuePrint } from '../printQueue';
import { connectPrintSocket, getSocketAddress, type PrintSetup, readPrintSetup } from '../printRequest';
import { type PrintResult, printTicket } from '../printTicket';
import { describeDamagedTemplates } from '../routing/damagedTemplates';
import { isSandboxModeActive } from '../sandboxMode';
import { type AutoPrintAudit, startAutoPrintAudit } from './autoPrintAudit';
import { decideAutoPrint, isPaidFor, toAutoPrintConditions } from './autoPrintDecision';
import { lockAfterPrint } from './lockAfterPrint';
import { isPrinting, PRINT_ERROR, type PrintContext, toPrintRequest, withPrintingFlag } from './printContext';
import { withTicketNumbers } from './ticketNumbers';

/** Prints the ticket with every automatic template whose trigger matches, after the prints already queued. */
export async function autoPrint(context: PrintContext): Promise<void> {
  if (isSandboxModeActive())
    return log('Printer', 'info', 'Sandbox modda otomatik yazdirma atlandi (revuzuve)');
  const { ticket, onBrowserPrint } = context;
  const templates = usePrinterStore.getState().prtOtoTemplates;
  const about = { ticketId: ticket.id, templateCount: templates.length };
  log('Printer', 'info', 'Otomatik yazdırma başlatıldı', { ...about, isPaid: ticket.isPaid });
  const setup = readPrintSetup();
  // Both are needed: without the callback, a browser setup takes the ordinary path below. This
  // stands before the check for products and templates, so an empty ticket is handed over too.
  if (setup.useBrowserPrint && onBrowserPrint) {
    return printOnBrowserHost(context, templates, () => onBrowserPrint(ticket, templates));
  }
  if (!ticket.products.length || !templates.length) return recordSkipped(context, templates.length);

  const audit = startAutoPrintAudit(ticket);
  // `isPaid` here is the ticket's own and is replaced per template below, so the audit keeps the
  // ticket's value. The socket address is added for the audit; no decision depends on it.
  const conditions = { ...toAutoPrintConditions(ticket), socketAddress: getSocketAddress() };
  const damaged = describeDamagedTemplates(ticket, templates, setup);
  // Chooses and audits in one pass: a one-element array keeps the template, an empty one drops it.
  // A template without an object is dropped without an audit outcome.
  const chosen = templates.flatMap((template) => {
    if (!template.object) return [];
    const isPaid = isPaidFor(template, ticket, templates);
    const { shouldPrint, reason } = decideAutoPrint(template.object.templateSettings, {
      ...conditions,
      isPaid,
    });
    if (shouldPrint) return [{ template, reason }];
    audit.addOutcome(template, {
      success: false,
      printedCount: 0,
      reason,
      skipped: true,
      skipReason: reason,
    });
    return [];
  });
  // Damaged templates alone are reason enough to go on: with nothing chosen, `printChosen` prints
  // no slip but still shows their messages.
  if (chosen.length || damaged.length) {
    void connectPrintSocket();
    // Awaited inside the queue, so that a later round cannot print first.
    const numbered = withTicketNumbers(
      ticket,
      chosen.map(({ template }) => template),
    );
    // The await matters, because the totals below are filled in by `printChosen`. The printing
    // flag is raised inside the task, so it does not cover the wait behind earlier jobs.
    await enqueuePrint(() =>
      withPrintingFlag(async () =>
        printChosen({ ...context, ticket: await numbered }, setup, chosen, audit, damaged),
      ),
    );
    const { totalPrinted, allSuccess } = audit.summary;
    const level = allSuccess ? 'info' : 'error';
    log('Printer', level, 'Otomatik yazdırma tamamlandı', { ...about, totalPrinted, allSuccess });
  }
  // Reached without a chosen template too, so the reasons for skipping are still recorded.
  audit.record({ conditions });
}

async function printChosen(
  context: PrintContext,
  setup: PrintSetup,
  chosen: { template: PrinterTemplate; reason: string }[],
  audit: AutoPrintAudit,
  damaged: string[],
): Promise<void> {
  // A set, so that two templates failing with the same text add it to the message once.
  const errors = new Set(damaged);
  for (const { template, reason } of chosen) {
    // The count is missing when `printOne` caught an exception, and the audit then gets 0.
    const { success, printedCount = 0, error } = await printOne(context, setup, template);
    audit.addOutcome(template, { success, printedCount, reason });
    if (error) errors.add(error);
  }
  // One message for all templates, because each toast replaces the one before it.
  if (errors.size) getAlertService().error([...errors].join('; '));
}

/**
 * Turns an exception into a failed result, so that one broken template does not keep the loop in
 * `printChosen` from reaching the next.
 */
async function printOne(
  context: PrintContext,
  setup: PrintSetup,
  template: PrinterTemplate,
): Promise<PrintResult> {
  const about = { templateId: template.id, templateName: template.name };
  try {
    const result = await printTicket(toPrintRequest(context, setup, template));
    const { success, printedCount } = result;
    const level = success ? 'info' : 'error';
    log('Printer', level, 'Otomatik yazdırma şablon sonucu', { ...about, success, printedCount });
    return result;
  } catch (error) {
    log('Printer', 'error', 'Otomatik yazdırma şablon hatası', { ...about, error: errorText(error) });
    return { success: false, error: PRINT_ERROR };
  }
}

function recordSkipped({ ticket }: PrintContext, templateCount: number): void {
  const ticketId = ticket.id;
  const conditions = { hasProducts: ticket.products.length > 0, templateCount, isPrinting: isPrinting() };
  log('Printer', 'info', 'Otomatik yazdırma atlandı: ön koşullar sağlanmadı', conditions);
  const reason = 'auto print preconditions failed';
  const payload = { ticketId, skipped: true, reason, conditions, templates: [] };
  addPrintAuditRecord({ type: 'AUTO', ticketId, payload });
}

async function printOnBrowserHost(
  context: PrintContext,
  templates: PrinterTemplate[],
  print: () => Promise<{ success: boolean }>,
): Promise<void> {
  const { id: ticketId, isPaid } = context.ticket;
  const audit = startAutoPrintAudit(context.ticket);
  try {
    const { success } = await print();
    const reason = 'socketAddress=false -> browser print path';
    // The host reports one result for the whole set, so the templates share it. With three
    // templates, a success gives a total of 3; on a failure the count of 1 is not added.
    for (const template of templates) audit.addOutcome(template, { success, printedCount: 1, reason });
    log('Printer', success ? 'info' : 'error', 'Otomatik yazdırma (tarayıcı) sonucu', { success, ticketId });
    const conditions = {
      newItemsCount: 0,
      isPaid,
      voidedOrGiftedCount: 0,
      isOnlineOrder: false,
      socketAddress: getSocketAddress(),
    };
    audit.record({ source: 'browser', conditions });
    // Only the first template's setting is asked. `lockAfterPrint` itself leaves a paid or already
    // locked ticket alone.
    if (success && templates[0]?.object?.templateSettings?.lockTicket) await lockAfterPrint(context);
  } catch (error) {
    log('Printer', 'error', 'Otomatik yazdırma (tarayıcı) hatası', { ticketId, error: errorText(error) });
    audit.record({ source: 'browser', error: errorText(error) });
  }
}
