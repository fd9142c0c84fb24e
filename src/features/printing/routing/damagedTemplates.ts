import { PrintContent, type PrinterTemplate } from '@/data/printers/templateTypes';
import type { Ticket } from '@/data/tickets/ticketTypes';
import type { PrintSetup } from '../printRequest';
import { isActivePrinter, preparePrintJobsForPrinters } from './printerRouting';
import { getPrintItems } from './printItems';

/**
 * Names the templates that cannot be read although a printer would get some of the ticket's new lines from them. The
 * user has to know, because the kitchen gets no slip.
 */
export function describeDamagedTemplates(
  { products, departmentId }: Ticket,
  templates: PrinterTemplate[],
  { printers, printerMaps }: Pick<PrintSetup, 'printers' | 'printerMaps'>,
): string[] {
  const items = getPrintItems(products, PrintContent.NewProducts);
  const active = printers.filter(isActivePrinter);
  return templates
    .filter(({ object }) => !object)
    .filter(({ id }) => preparePrintJobsForPrinters(items, active, printerMaps, id, departmentId).length)
    .map(({ name }) => `${name}: Şablon bozuk, fişi yazdırılamadı`);
}
