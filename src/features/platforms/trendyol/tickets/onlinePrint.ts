/*
 * Reads the host's printer templates, keeps those that `isOnlineTemplate` accepts and, if at least
 * one is left, hands the ticket to the host's print callback. Each outcome leaves a trace or a
 * warning, and a failure on the way goes to `reportFailure` instead of the caller.
 */
import type { Ticket } from '@/data/tickets/ticketTypes';
import type { ConnectorCallbacks } from '@/features/platforms/connectorCallbacks';
import { trace, traceWarning } from '@/features/printing/diagnostics';
import { isOnlineTemplate } from '@/features/printing/printRequest';
import { reportFailure } from '../operationResult';

const STEP = '[TrendyolOrderService] checkAndTriggerOnlinePrint:';

/** Asks the host to print if any template wants online orders. The host chooses the printers. Never throws. */
export async function printOnlineOrder(host: ConnectorCallbacks, ticket: Ticket): Promise<void> {
  try {
    // A host without this callback counts as having no templates, which ends in the warning below
    // and not in an error.
    const templates = host.getPrinterTemplates?.() ?? [];
    const online = templates.filter(isOnlineTemplate);
    trace(`${STEP} Template kontrolu`, {
      ticketId: ticket.id,
      templateCount: templates.length,
      onlineTemplateCount: online.length,
      onlineTemplateNames: online.map(({ name }) => name),
      hasCallback: Boolean(host.triggerOnlinePrint),
    });
    if (online.length === 0) {
      traceWarning(`${STEP} printOnlineTicket=true template yok, yazdirma atlandi`, {});
    } else if (!host.triggerOnlinePrint) {
      traceWarning(`${STEP} triggerOnlinePrint callback tanimli degil`, {});
    } else {
      trace(`${STEP} triggerOnlinePrint cagriliyor`);
      // Awaited inside the try so that a rejected print is reported here too, and the closing
      // trace appears only after success.
      await host.triggerOnlinePrint(ticket);
      trace(`${STEP} triggerOnlinePrint tamamlandi`);
    }
  } catch (error) {
    reportFailure(host, 'checkAndTriggerOnlinePrint', 'Yazidirma islemi basarisiz', error);
  }
}
