/*
 * Keeps the latest print events in memory until a flush writes them to the trace. All callers
 * share one list, which a flush takes over and replaces, so an event is reported at most once. For
 * automatic prints the flush also derives one row per template, which tells whether it was
 * triggered and how it ended.
 */
import { trace } from './diagnostics';

/** The result of one automatic template. */
export interface TemplatePrintOutcome {
  id: string;
  name: string;
  printTrigger?: number;
  settings?: unknown;
  success: boolean;
  printedCount: number;
  reason?: string;
  /** The template's trigger did not match. */
  skipped?: boolean;
  skipReason?: string;
}

export interface PrintAuditRecord {
  type: 'MANUAL' | 'AUTO' | 'CASH_DRAWER';
  /** Absent for a ticket that is not saved yet. */
  ticketId?: string;
  payload: Record<string, unknown> & { templates?: TemplatePrintOutcome[] };
  createdAt: string;
}

interface AutoDecisionRow extends Omit<PrintAuditRecord, 'payload'> {
  template: string;
  triggered: boolean;
  success: boolean;
  reason: string;
  printTrigger?: number;
}

const MAX_RECORDS = 40;

let records: PrintAuditRecord[] = [];

export function addPrintAuditRecord(
  record: Omit<PrintAuditRecord, 'createdAt'> & Partial<PrintAuditRecord>,
): void {
  records.push({ ...record, createdAt: record.createdAt ?? new Date().toISOString() });
  // The negative start keeps the end of the list, so the oldest record goes first; a shorter list
  // stays whole.
  records = records.slice(-MAX_RECORDS);
}

/** Writes the print events since the last flush to the console, to help debug a missing slip. */
export function flushPrintAuditForTableOrder(context: object = {}): void {
  const events = records;
  // A new list is assigned, so `events` still holds the records to report.
  records = [];
  if (!events.length) {
    trace('[PrintAudit][TableOrder] No print events to report', context);
    return;
  }
  const autoTemplateDecisions = events.flatMap(toDecisions);
  trace('[PrintAudit][TableOrder] Print flow summary', {
    context,
    totalEvents: events.length,
    totalAutoDecisions: autoTemplateDecisions.length,
    autoTemplateDecisions,
    events,
  });
}

/**
 * Other types give no rows but still count in totalEvents. Empty names and reasons fall through to
 * the next choice, and an outcome without `skipped` counts as triggered.
 */
const toDecisions = ({ type, ticketId, createdAt, payload }: PrintAuditRecord): AutoDecisionRow[] =>
  type === 'AUTO' && Array.isArray(payload.templates)
    ? payload.templates.map((outcome) => ({
        ticketId,
        type,
        createdAt,
        template: outcome.name || outcome.id || 'unknown',
        triggered: !outcome.skipped,
        success: Boolean(outcome.success),
        reason: outcome.reason || outcome.skipReason || 'n/a',
        printTrigger: outcome.printTrigger,
      }))
    : [];
