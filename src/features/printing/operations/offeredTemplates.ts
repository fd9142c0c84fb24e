import type { Printer, PrinterMap } from '@/data/printers/printerTypes';
import type { PrinterTemplate } from '@/data/printers/templateTypes';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { isOnlineTemplate } from '../printRequest';
import { hasMissedLines } from '../routing/missedLines';

interface StoredTemplates {
  prtPrinters: Printer[];
  prtManuelTemplates: PrinterTemplate[];
  prtOtoTemplates: PrinterTemplate[];
  prtPrinterMaps: PrinterMap[];
}

/**
 * What the print button offers: the templates with a redirection for the department that are manual, for online orders,
 * or have a slip to repeat.
 */
export function findOfferedTemplates(stored: StoredTemplates, ticket: Ticket): PrinterTemplate[] {
  const { departmentId } = ticket;
  const manual = stored.prtManuelTemplates;
  const automatic = stored.prtOtoTemplates.filter(
    (template) =>
      (isOnlineTemplate(template) || hasMissedLines(ticket, template, stored.prtPrinters)) &&
      !manual.some(({ id }) => id === template.id),
  );
  const maps = stored.prtPrinterMaps.filter(
    (map) => map.departmentId === null || map.departmentId === departmentId,
  );
  return [...manual, ...automatic].filter(({ id }) => maps.some((map) => map.printerTemplateId === id));
}
