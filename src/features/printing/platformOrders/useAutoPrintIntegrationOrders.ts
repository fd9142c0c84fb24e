/*
 * Turns reported platform orders into print jobs and runs them one after another. A report must
 * pass the enabled check, the loading of printer data, the duplicate check and the template filter
 * before it is queued; the queued task then calls printPlatformOrder. The key of a queued order
 * blocks repeats for five minutes, but is given up early if its ticket could not be loaded.
 */
import { useRef, useState } from 'react';
import { getAlertService } from '@/core/ports/alertService';
import { errorText } from '@/core/utils/errors';
import type { PrinterTemplate } from '@/data/printers/templateTypes';
import { trace } from '../diagnostics';
import { loadMissingPrinterData } from '../loadPrinterData';
import { usePrinterStore } from '../printerStore';
import { createTaskQueue } from '../printQueue';
import { isOnlineTemplate, readPrintSetup } from '../printRequest';
import { printPlatformOrder } from './printPlatformOrder';

interface AutoPrintOptions {
  enabled?: boolean;
}

const REPEAT_WINDOW = 5 * 60_000;
/** Reported orders are acknowledged at once, so the cloud may never report this one again. */
const NOT_PRINTED = 'Platform siparişi yüklenemedi, fişi yazdırılmadı.';

/** Prints orders of the delivery platforms in the order reported, each at most once in five minutes. */
export function useAutoPrintIntegrationOrders(options: AutoPrintOptions = {}) {
  const latest = useRef(options);
  // Renewed on each render, so the functions created once below still see the current options.
  latest.current = options;
  // The initializer runs on the first render only, so the queue and the known orders outlast later
  // renders.
  const [operations] = useState(() => createPlatformOrderPrinter(() => latest.current));
  return operations;
}

/** The returned functions resolve when the order has printed or was skipped. */
function createPlatformOrderPrinter(getOptions: () => AutoPrintOptions) {
  const queuedAt = new Map<string, number>();
  const enqueueOrder = createTaskQueue();

  function wasQueuedRecently(key: string): boolean {
    // Old keys go first, so a key that is left is a recent one, and the map does not grow without
    // end. After 299,999 ms a key still blocks, after 300,000 ms it is gone.
    for (const [known, time] of queuedAt) if (time <= Date.now() - REPEAT_WINDOW) queuedAt.delete(known);
    return queuedAt.has(key);
  }

  async function trigger(ticketId: string, platformName?: string, only?: PrinterTemplate): Promise<void> {
    trace('[AutoPrint][TRIGGER]', { ticketId, platformName, forcedTemplateId: only?.id });
    const { enabled = true } = getOptions();
    if (!enabled) return trace('[AutoPrint][DISABLED]', { ticketId });
    // No key is set yet, so an order that fails here can be reported again at once.
    if (!(await loadMissingPrinterData())) return getAlertService().error(NOT_PRINTED);

    // Ticket 7 gives "7::" alone and "7::t1" with template t1, so each has its own window.
    const key = `${ticketId}::${only?.id ?? ''}`;
    if (wasQueuedRecently(key)) return trace('[AutoPrint][DUPLICATE_SKIP]', { key });
    const templates = findOnlineTemplates(only);
    if (!templates.length) return;
    // Nothing is awaited between the duplicate check and this line, so two reports at the same
    // moment cannot both pass. A report that comes while the order still waits in the queue is
    // skipped too.
    queuedAt.set(key, Date.now());

    const job = { ticketId, platformName, templates, setup: readPrintSetup() };
    trace('[AutoPrint][QUEUE_ENQUEUE]', { ticketId });
    await enqueueOrder(async () => {
      trace('[AutoPrint][QUEUE_START]', { ticketId });
      try {
        if (!(await printPlatformOrder(job))) {
          // Nothing was printed, so the next report may try again.
          queuedAt.delete(key);
          getAlertService().error(NOT_PRINTED);
        }
      } catch (error) {
        // The error ends here, so the caller's promise still resolves. The key stays, and the
        // order is skipped until its window is over.
        trace('[AutoPrint][QUEUE_CHAIN_ERROR]', { ticketId, error: errorText(error) });
      }
      trace('[AutoPrint][QUEUE_DONE]', { ticketId });
    });
  }

  return {
    triggerAutoPrint: (ticketId: string, platformName?: string) => trigger(ticketId, platformName),
    triggerAutoPrintWithTemplate: (ticketId: string, template: PrinterTemplate, platformName?: string) =>
      trigger(ticketId, platformName, template),
  };
}

/** Also returns damaged templates, which may be online ones. */
function findOnlineTemplates(only?: PrinterTemplate): PrinterTemplate[] {
  const { prtPrinters, prtTemplates } = usePrinterStore.getState();
  if (!prtPrinters.length || !prtTemplates.length) {
    trace(prtPrinters.length ? '[AutoPrint][NO_TEMPLATE]' : '[AutoPrint][NO_PRINTER]');
    return [];
  }
  // A chosen template is matched by id, and the stored one is used. If it is gone or not for
  // online orders, the list is empty and nothing is queued.
  const online = prtTemplates.filter(
    (template) => (!template.object || isOnlineTemplate(template)) && (!only || template.id === only.id),
  );
  trace('[AutoPrint][ONLINE_FILTER]', { total: prtTemplates.length, online: online.length });
  if (!online.length) trace('[AutoPrint][NO_ONLINE_TEMPLATE]');
  return online;
}
