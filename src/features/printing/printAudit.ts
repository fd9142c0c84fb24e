/** How one automatic template fared. */
export interface TemplatePrintOutcome {
  id: string;
  name: string;
  printTrigger?: number;
  settings?: unknown;
  success: boolean;
  printedCount: number;
  reason?: string;
  /** The template had nothing to print. */
  skipped?: boolean;
  skipReason?: string;
}

export interface PrintAuditRecord {
  type: 'MANUAL' | 'AUTO' | 'CASH_DRAWER';
  /** Empty for a ticket that the cloud does not have yet. */
  ticketId: string;
  payload: Record<string, unknown> & { templates?: TemplatePrintOutcome[] };
  createdAt: string;
}

const MOST_RECORDS = 40;

let records: PrintAuditRecord[] = [];

export function addPrintAuditRecord(
  record: Omit<PrintAuditRecord, 'createdAt'> & Partial<PrintAuditRecord>,
): void {
  records.push({ ...record, createdAt: record.createdAt ?? new Date().toISOString() });
  records = records.slice(-MOST_RECORDS);
}

/** Writes what was printed since the last time to the console, for developers who look for a missing slip. */
export function flushPrintAuditForTableOrder(context: object = {}): void {
  const events = records;
  records = [];
  if (!events.length) {
    trace('No print events to report', context);
    return;
  }
  const autoTemplateDecisions = events.flatMap(toDecisions);
  trace('Print flow summary', {
    context,
    totalEvents: events.length,
    totalAutoDecisions: autoTemplateDecisions.length,
    autoTemplateDecisions,
    events,
  });
}

const toDecisions = ({ type, ticketId, createdAt, payload }: PrintAuditRecord) =>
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

function trace(message: string, data: object): void {
  if (__DEV__) console.info(`[PrintAudit][TableOrder] ${message}`, data);
}
