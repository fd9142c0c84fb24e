import { currentBranchId } from '@/data/currentBranch';
import { readPrinterMaps } from '@/data/printers/printerMapService';
import { readPrinters } from '@/data/printers/printerService';
import { readTemplates } from '@/data/printers/printerTemplateService';
import { usePrinterStore } from './printerStore';
import { createTaskQueue } from './printQueue';
import { isSandboxModeActive } from './sandboxMode';

const enqueueLoad = createTaskQueue();

/** An empty list may be a read that failed, or one that no screen has made yet. */
export function isPrinterDataMissing(): boolean {
  const { prtPrinters, prtTemplates, prtPrinterMaps } = usePrinterStore.getState();
  return !isSandboxModeActive() && !(prtPrinters.length && prtTemplates.length && prtPrinterMaps.length);
}

/**
 * Fills the printer store. Returns false if the lists could not be read; a branch without printers is no failure.
 * Calls finish in the order they were made, so the prints waiting for them keep their order.
 */
export function loadMissingPrinterData(): Promise<boolean> {
  const branchId = currentBranchId();
  return enqueueLoad(
    async () => (!isPrinterDataMissing() || (await load(branchId))) && branchId === currentBranchId(),
  );
}

/** Bypasses the cached queries, which return a failed read as an empty list. */
async function load(branchId: string | undefined): Promise<boolean> {
  const printers = await readPrinters();
  if (!printers.success || !printers.data.length) return printers.success;
  const [templates, maps] = await Promise.all([readTemplates(), readPrinterMaps()]);
  if (!templates.success || !maps.success || branchId !== currentBranchId()) return false;
  usePrinterStore
    .getState()
    .prtSetPrinterData({ printers: printers.data, templates: templates.data, printerMaps: maps.data });
  return true;
}
