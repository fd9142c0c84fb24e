/*
 * Collects the course of one manual print in a shared `summary`, which the caller also changes
 * directly to mark actions and errors. It starts as a failure with no prints, so a print that
 * stops early is recorded as such. `setResult` replaces that result, and `record` writes the audit
 * once.
 */
import type { Printer } from '@/data/printers/printerTypes';
import type { PrinterTemplate } from '@/data/printers/templateTypes';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { addPrintAuditRecord } from '../printAudit';
import type { PrintResult } from '../printTicket';
import { getPlatformType, type PrintPlatformType } from '../transport/hostChannels';
import { summarizeProducts } from './printContext';

interface ManualPrintSummary {
  type: 'MANUEL';
  system: { platform: PrintPlatformType };
  template: { id: string; name: string; settings: unknown };
  products: ReturnType<typeof summarizeProducts>;
  printers: { name: string; ip: string; success: boolean }[];
  result: PrintResult;
  actions: { cashDrawer: boolean; lockTicket: boolean; closeTicket: boolean };
}

export type ManualPrintAudit = ReturnType<typeof startManualPrintAudit>;

/** Collects what happens during one manual print and records it once. */
export function startManualPrintAudit(ticket: Ticket, { id, name, object }: PrinterTemplate) {
  const summary: ManualPrintSummary = {
    type: 'MANUEL',
    system: { platform: getPlatformType() },
    template: { id, name, settings: object?.templateSettings },
    products: summarizeProducts(ticket),
    printers: [],
    result: { success: false, printedCount: 0 },
    actions: { cashDrawer: false, lockTicket: false, closeTicket: false },
  };
  let isRecorded = false;
  return {
    summary,
    setResult(result: PrintResult, printers: Printer[]): void {
      summary.result = result;
      // The result covers the print as a whole, so each printer passed in gets the same flag: with
      // three printers and a success, all three are marked true.
      summary.printers = printers.map((printer) => ({
        name: printer.name,
        ip: printer.ipAddress,
        success: result.success,
      }));
    },
    record(phase: 'before_close_ticket' | 'finally'): void {
      // The first call wins. A print that closes its ticket is recorded as `before_close_ticket`,
      // and the call that follows at the end is ignored.
      if (isRecorded) return;
      isRecorded = true;
      // Message and error are taken out so that they share one field, `printMessage`, where the
      // message comes first.
      const { message, error, ...outcome } = summary.result;
      const payload = {
        ticketId: ticket.id,
        templateId: id,
        templateName: name,
        reason: 'manual print requested by user',
        phase,
        ...outcome,
        printMessage: message ?? error,
        summary,
      };
      addPrintAuditRecord({ type: 'MANUAL', ticketId: ticket.id, payload });
    },
  };
}
