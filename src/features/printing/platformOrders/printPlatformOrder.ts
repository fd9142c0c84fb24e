/*
 * Loads the ticket of a platform order, marks its lines as new and sends it through the print
 * queue once for each template. A ticket that cannot be loaded gives false, which lets the caller
 * accept the order again. Failures while printing are collected instead and shown in one alert
 * after the last template, and the result is still true.
 */
import { log } from '@/core/log/logService';
import { getAlertService } from '@/core/ports/alertService';
import { errorText } from '@/core/utils/errors';
import type { PrinterTemplate } from '@/data/printers/templateTypes';
import { ticketService } from '@/data/tickets/ticketService';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { trace } from '../diagnostics';
import { PRINT_ERROR, toPrintRequest } from '../operations/printContext';
import { enqueuePrint } from '../printQueue';
import { connectPrintSocket, type PrintSetup } from '../printRequest';
import { printTicket } from '../printTicket';
import { describeDamagedTemplates } from '../routing/damagedTemplates';
import { withAllNew } from '../routing/printItems';

export interface PlatformOrderJob {
  ticketId: string;
  platformName?: string;
  templates: PrinterTemplate[];
  setup: PrintSetup;
}

/** Loads the order's ticket and prints it with each template. Returns false when it could not be loaded. */
export async function printPlatformOrder(job: PlatformOrderJob): Promise<boolean> {
  const { ticketId, platformName } = job;
  log('Printer', 'info', 'Auto print triggered', { ticketId, platformName });
  let ticket: Ticket;
  try {
    trace('[AutoPrint][TICKET_FETCH]', { ticketId });
    const loaded = await ticketService.getTicketWithId(ticketId, true);
    if (!loaded?.products?.length) {
      trace('[AutoPrint][TICKET_EMPTY]', { ticketId, hasTicket: Boolean(loaded), productCount: 0 });
      // A ticket without lines gives true, as there is nothing to print and trying again would not
      // help. Only a missing ticket gives false.
      return Boolean(loaded);
    }
    trace('[AutoPrint][TICKET_LOADED]', { ticketId, productCount: loaded.products.length });
    // Without a platform name nothing is laid over the ticket, so its own fields stay as loaded.
    const platform = platformName ? { platformName, integrationCompanyType: platformName } : {};
    ticket = withAllNew({ ...loaded, ...platform });
  } catch (error) {
    const about = { ticketId, error: errorText(error) };
    trace('[AutoPrint][TRIGGER_FAIL]', about);
    log('Printer', 'error', 'Auto print failed', about);
    return false;
  }

  // Not awaited, so the slips do not wait for the socket.
  void connectPrintSocket();
  // A set, so two templates that fail with the same text show it once.
  const errors = new Set(describeDamagedTemplates(ticket, job.templates, job.setup));
  for (const template of job.templates) {
    // A template without its object cannot be printed. The set above already holds the messages
    // about damaged templates.
    if (!template.object) continue;
    // Awaiting here means the next template is queued only once this one has ended, and a failure
    // does not stop the loop.
    const error = await enqueuePrint(() => printTemplate(job, ticket, template));
    if (error) errors.add(error);
  }
  if (errors.size) getAlertService().error([...errors].join('; '));
  return true;
}

/** Returns the failures of the printers, if any. */
async function printTemplate(
  { setup }: PlatformOrderJob,
  ticket: Ticket,
  template: PrinterTemplate,
): Promise<string | undefined> {
  const templateName = template.name;
  trace('[AutoPrint][TEMPLATE_ACCEPT]', { templateName });
  try {
    trace('[AutoPrint][PRINT_SEND]', { templateName });
    const request = toPrintRequest({ ticket }, setup, template);
    const { success, message, error, printedCount, targetPrinterCount } = await printTicket(request);
    const about = { templateName, message, printedCount, targetPrinterCount };
    trace(success ? '[AutoPrint][PRINT_SUCCESS]' : '[AutoPrint][PRINT_NO_OUTPUT]', about);
    // A print without success but also without an error text is only traced, and adds nothing to
    // the alert.
    return error;
  } catch (error) {
    trace('[AutoPrint][PRINT_FAIL]', { templateName, error: errorText(error) });
    // Turning the exception into a text lets the remaining templates still print.
    return PRINT_ERROR;
  }
}
