import { getWritesState, setWritesState } from '@/data/tickets/writes/unconfirmedWritesStore';
import type { WorkingPrinter } from '@/data/tickets/writes/writeTypes';

const find = (printerId: string): WorkingPrinter =>
  getWritesState().workingPrinters[printerId] ?? { decidedUntil: 0 };

const set = (printerId: string, printer: WorkingPrinter): void =>
  setWritesState('printer', {
    workingPrinters: { ...getWritesState().workingPrinters, [printerId]: printer },
  });

export function notePrinted(printerId: string): void {
  const printer = find(printerId);
  if (!printer.since) set(printerId, { ...printer, since: Date.now() });
}

/** What has failed is asked about once more when the printer works again, and then no more. */
export function noteDeclined(printerId: string): void {
  const { since, decidedUntil } = find(printerId);
  set(printerId, { decidedUntil: since ?? decidedUntil });
}

/** Whether the till asks about what has failed on the printer at that time. */
export function isAsked(printerId: string, time: number): boolean {
  const { since, decidedUntil } = find(printerId);
  return since !== undefined && time > decidedUntil;
}
