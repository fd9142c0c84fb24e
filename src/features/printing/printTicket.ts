/*
 * Turns a ticket and one template into slips: it marks which lines count as new, selects them by
 * the template's content setting, routes them through the redirections, and lays out and sends one
 * job per target printer. The outcome of a kitchen or payment slip is recorded under the ticket,
 * and the next run reads those records to leave out what was printed and to add what a printer
 * missed. Two prints of one ticket must therefore not overlap. A printer that reports a failure
 * does not end the run; its slip is named in the result.
 */
import { log } from '@/core/log/logService';
import { setReceipt } from '@/data/payments/ownPayments';
import { NYX_ADDRESS, type Printer, type PrinterMap } from '@/data/printers/printerTypes';
import {
  isForKitchen,
  isOfNewLines,
  type PrinterTemplateSettings,
  PrintTrigger,
} from '@/data/printers/templateTypes';
import { recordSlip, unitsToCook } from '@/data/tickets/writes/storedLines';
import { traceWarning } from './diagnostics';
import { buildPrinterList, buildPrintJob, type PrintLayout } from './job/buildPrintJob';
import type { PrintValueInput } from './job/templateValues';
import { describeSlip, noteWorking, toSlipKey, withMissedLines } from './routing/missedLines';
import {
  filterPrinterMapsByDepartment,
  isActivePrinter,
  preparePrintJobsForPrinters,
} from './routing/printerRouting';
import { getPrintItems } from './routing/printItems';
import { isSandboxModeActive } from './sandboxMode';
import type { WebSocketCallback } from './transport/channel';
import { sendPrintJob } from './transport/sendPrintJob';

export interface PrintTicketRequest extends PrintValueInput {
  /**
   * Without `object` nothing can be laid out, and the print fails before any printer is tried.
   */
  template: { id: string; name: string; object?: PrintLayout };
  /** An open scope must be null, as `convertToPrinterMaps` leaves it. */
  printerMaps: PrinterMap[];
  /**
   * May include inactive printers, which are filtered out before routing.
   */
  printers: Printer[];
  webSocketCallback?: WebSocketCallback;
  /**
   * When true, it forces that layout on every target, whatever its address.
   */
  isNyxPrinter?: boolean;
  useBrowserPrint?: boolean;
}

export interface PrintResult {
  /** True when at least one printer printed, or when there was nothing to print. */
  success: boolean;
  message?: string;
  /** Names every printer that failed, also when others printed. */
  error?: string;
  /**
   * The counts are absent when the run ends early, in sandbox mode or without a template object.
   * With two targets and one dead printer, `printedCount` is 1 and `targetPrinterCount` is 2.
   */
  printedCount?: number;
  targetPrinterCount?: number;
  activePrinterCount?: number;
  templateMapCount?: number;
  templateSettings?: PrinterTemplateSettings;
}

/** Prints one template on every printer that its redirections choose, one printer after another. */
export async function printTicket(request: PrintTicketRequest): Promise<PrintResult> {
  if (isSandboxModeActive()) {
    log('Print', 'info', 'Sandbox modda yazdirma atlandi (revuzuve)');
    return { success: true };
  }
  const { ticket, template } = request;
  if (!template.object) return { success: false, error: 'Template object bulunamadı' };

  const { templateSettings } = template.object;
  const printers = request.printers.filter(isActivePrinter);
  const maps = request.printerMaps.filter((map) => map.printerTemplateId === template.id);
  const { printContent, printReturnedProduct } = templateSettings ?? {};
  const isForPayment = templateSettings?.printTrigger === PrintTrigger.TicketPaid;
  // Marks a slip that goes out before payment: a payment template run on an unpaid ticket, or an
  // unpaid order from a platform.
  const isEarly = !ticket.isPaid && (isForPayment || Boolean(ticket.platformName));
  const isCooked = isForKitchen(template);
  const products = (ticket.products ?? []).map((line) => {
    // For a kitchen template these units replace the quantity: 2 units of a line of 3 print as 2.
    // With 0 units the line keeps its own quantity, so a returned line does not print as 0.
    const units = unitsToCook(ticket.id, line);
    // Of a bill that is paid in parts, or after it was sent, the slip on payment is the first to show the lines.
    const isNew = isForPayment && !ticket.returnTicket ? units > 0 : line.isNew;
    // What has been split off meanwhile prints here.
    return { ...line, isNew, quantity: (isCooked && units) || line.quantity };
  });
  const items = getPrintItems(products, printContent, printReturnedProduct);
  const due = preparePrintJobsForPrinters(items, printers, maps, template.id, ticket.departmentId);
  // `withMissedLines` compares lines by identity, so it needs the mapped `products` that `items`
  // was taken from. With the original lines a missed one could appear twice on a slip. It can also
  // add a printer that has nothing due now.
  const targets = isOfNewLines(templateSettings)
    ? withMissedLines(due, { template, ticket: { ...ticket, products } }, printers)
    : due;
  const counts = {
    printedCount: 0,
    targetPrinterCount: targets.length,
    activePrinterCount: printers.length,
    templateMapCount: maps.length,
  };
  if (!targets.length) {
    // Only lines that found no printer count as unrouted. If `due` had targets and they were
    // dropped because their slips are already printed, there is simply nothing left to print.
    const isUnrouted = items.length > 0 && !due.length;
    if (isUnrouted) warnUnrouted(request, printers, maps, counts);
    const message = isUnrouted
      ? 'Yazdırılacak yazıcı yok (şablon eşleşmesi bulunamadı)'
      : 'Yazdırılacak ürün yok';
    return { success: true, message, ...counts, templateSettings };
  }

  const failures: string[] = [];
  // A `waiting` slip still counts as missed and joins the next print, but `isAsked` ignores it, so
  // the till does not ask to repeat a slip that was started by hand.
  const failure = templateSettings?.printTrigger === PrintTrigger.Manual ? 'waiting' : 'failed';
  for (const { printer, items: routed } of targets) {
    const isNyx = Boolean(request.isNyxPrinter) || printer.ipAddress === NYX_ADDRESS;
    const jobs = buildPrinterList(buildPrintJob(template.object, routed, request, printer, isNyx), isNyx);
    const sent = await sendPrintJob(jobs, request.webSocketCallback, request.useBrowserPrint);
    // From now on the till may ask about earlier slips that failed on this printer. A failed send
    // does not withdraw the note.
    if (sent.success) noteWorking(printer, true);
    // A bill can be printed by hand at any time, so a failed one is not repeated.
    if (ticket.id && (isForPayment || isCooked)) {
      const state = sent.success ? 'printed' : failure;
      recordSlip(ticket.id, routed, toSlipKey(template, printer), state, isEarly);
    }
    // Set inside the loop, straight after the first success, so that a slow or dead printer later
    // in the list cannot delay it.
    if (sent.success && ticket.isPaid && isForPayment && !isCooked) setReceipt(ticket, 'printed');
    if (sent.success) counts.printedCount++;
    else {
      const slip = describeSlip(ticket, template, { printer, items: routed });
      failures.push(`${slip} (${sent.error || 'Yazdırma başarısız'})`);
    }
  }
  // One success is enough, so a caller has to read `error` as well to learn of the printers that
  // failed.
  const result: PrintResult = { success: counts.printedCount > 0, ...counts, templateSettings };
  if (result.success) result.message = `${counts.printedCount} yazıcıya gönderildi`;
  if (failures.length) result.error = failures.join('; ');
  return result;
}

/**
 * Shows why no printer was chosen. It gets the active printers and this template's redirections
 * only: a `mapCount` of 0 means that the printer has none, while 2 with a `matchingMapCount` of 0
 * means that the department ruled them out.
 */
function warnUnrouted(
  { ticket, template }: PrintTicketRequest,
  printers: Printer[],
  maps: PrinterMap[],
  counts: object,
): void {
  traceWarning('[PrintService] No printer job generated, skipping platform print dispatch', {
    ticketId: ticket.id,
    templateId: template.id,
    templateName: template.name,
    ticketDepartmentId: ticket.departmentId,
    ...counts,
    templateDepartmentIds: departmentIdsOf(maps),
    printers: printers.map(({ id, name }) => {
      const own = maps.filter((map) => map.printerId === id);
      const matchingMapCount = filterPrinterMapsByDepartment(own, ticket.departmentId).length;
      return { id, name, mapCount: own.length, matchingMapCount, departmentIds: departmentIdsOf(own) };
    }),
  });
}

const departmentIdsOf = (maps: PrinterMap[]) => [...new Set(maps.map((map) => map.departmentId))];
