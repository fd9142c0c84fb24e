/*
 * Reads printers, templates and redirections from the transactions service and asks it to print
 * tickets and receipts. The reads use the quiet calls with a failure text of their own, while the
 * print requests use the ordinary calls.
 */
import { QUIET, restCalls, uri } from '@/data/restCalls';
import { readTemplateContent } from '../printerTemplateService';
import type { Printer, PrinterMap } from '../printerTypes';
import { isManualTemplate, type PrinterTemplate } from '../templateTypes';

const { list } = restCalls('transactions', 'Printer', QUIET);
const { done } = restCalls('transactions', 'Printer');

/** Printers from the transactions service. The till's own printing uses the back-office records. */
export const printerService = {
  getAllPrinters: () =>
    list<Printer>('get', 'printers?Type=Ticket', undefined, { failureText: 'getAllPrinters failed' }),
  // Fills `object` from the content of each template that has settings, and drops the template if
  // that gave nothing. Templates without settings pass through as they came, so callers may meet
  // entries without `object`.
  getPrinterTemplates: async (): Promise<PrinterTemplate[]> =>
    (
      await list<PrinterTemplate>('get', 'printers/templates', undefined, {
        failureText: 'getPrinterTemplates failed',
      })
    )
      .map((template) =>
        template.settings ? { ...template, object: readTemplateContent(template) } : template,
      )
      .filter(({ settings, object }) => !settings || object),
  filterManuelTemplates: (templates: PrinterTemplate[]) => templates.filter(isManualTemplate),
  // The complement of `filterManuelTemplates`: each template belongs to one of the two lists.
  filterOtoTemplates: (templates: PrinterTemplate[]) =>
    templates.filter((template) => !isManualTemplate(template)),
  getPrinterMaps: () =>
    list<PrinterMap>('get', 'printers/maps', undefined, { failureText: 'getPrinterMaps failed' }),
  printTicket: (ticketId: string, printerId: string) =>
    done('post', uri`tickets/${ticketId}/print`, { printerId }),
  printReceipt: (ticketId: string, printerId: string) =>
    done('post', uri`tickets/${ticketId}/print-receipt`, { printerId }),
};
