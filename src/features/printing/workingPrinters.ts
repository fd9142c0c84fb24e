import { create } from 'zustand';

interface WorkingPrinter {
  /** Absent after the user has declined to repeat its slips, until it prints again. */
  since?: number;
  /** The user has decided about all that had failed by then. */
  decidedUntil: number;
}

/** By id: the printers that have printed since the start. Any other may be out of this till's reach. */
export const useWorkingPrinters = create<Record<string, WorkingPrinter>>(() => ({}));

export function notePrinted(printerId: string): void {
  const { since, decidedUntil = 0 } = useWorkingPrinters.getState()[printerId] ?? {};
  if (!since) useWorkingPrinters.setState({ [printerId]: { since: Date.now(), decidedUntil } });
}

/** What has failed is asked about once more when the printer works again, and then no more. */
export function noteDeclined(printerId: string): void {
  const { since, decidedUntil = 0 } = useWorkingPrinters.getState()[printerId] ?? {};
  useWorkingPrinters.setState({ [printerId]: { decidedUntil: since ?? decidedUntil } });
}

/** Whether the till asks about what has failed on the printer at that time. */
export function isAsked(printerId: string, time: number): boolean {
  const { since, decidedUntil = 0 } = useWorkingPrinters.getState()[printerId] ?? {};
  return since !== undefined && time > decidedUntil;
}
