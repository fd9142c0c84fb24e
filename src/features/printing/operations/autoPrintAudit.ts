/*
 * Builds the audit of one automatic print around a single `summary` object. The ticket and product
 * details are taken at the start, `addOutcome` then adds templates and updates the totals, and
 * `record` writes the result. It has no guard against a second call, so callers record after the
 * last outcome.
 */
import type { PrinterTemplate } from '@/data/printers/templateTypes';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { trace } from '../diagnostics';
import { addPrintAuditRecord, type TemplatePrintOutcome } from '../printAudit';
import { getPlatformType, type PrintPlatformType } from '../transport/hostChannels';
import { summarizeProducts } from './printContext';

interface AutoPrintSummary {
  type: 'OTOMATİK';
  system: { platform: PrintPlatformType };
  ticket: Pick<Ticket, 'id' | 'isPaid' | 'platformName'>;
  products: ReturnType<typeof summarizeProducts>;
  templates: TemplatePrintOutcome[];
  totalPrinted: number;
  allSuccess: boolean;
}

type Outcome = Omit<TemplatePrintOutcome, 'id' | 'name' | 'printTrigger' | 'settings'>;

export type AutoPrintAudit = ReturnType<typeof startAutoPrintAudit>;

/** Collects the outcome of each template during one automatic print. */
export function startAutoPrintAudit(ticket: Ticket) {
  const { id: ticketId, isPaid, platformName } = ticket;
  const summary: AutoPrintSummary = {
    type: 'OTOMATİK',
    system: { platform: getPlatformType() },
    ticket: { id: ticketId, isPaid, platformName },
    products: summarizeProducts(ticket),
    templates: [],
    totalPrinted: 0,
    allSuccess: true,
  };
  return {
    summary,
    addOutcome({ id, name, object }: PrinterTemplate, outcome: Outcome): void {
      const settings = object?.templateSettings;
      // The outcome is spread last, over the fields taken from the template.
      summary.templates.push({ id, name, printTrigger: settings?.printTrigger, settings, ...outcome });
      // A success with 2 prints, a skipped template and a failure give `totalPrinted` 2 and
      // `allSuccess` false. Without the failure it stays true, since a skip is no error.
      if (outcome.success) summary.totalPrinted += outcome.printedCount;
      else if (!outcome.skipped) summary.allSuccess = false;
    },
    record(details: object): void {
      trace('[PrintOps] Auto print summary', summary);
      // `details` can add fields such as `source`, but cannot replace `templates` or `summary`,
      // which come after it.
      const payload = { ticketId, ...details, templates: summary.templates, summary };
      addPrintAuditRecord({ type: 'AUTO', ticketId, payload });
    },
  };
}
