import { log } from '@/core/log/logService';
import { getAlertService } from '@/core/ports/alertService';
import type { PrinterTemplate } from '@/data/printers/templateTypes';
import { isJustOrdered } from '@/data/tickets/writes/storedLines';
import { isTillLocked } from '@/features/session/lock/lockScreenStore';
import { usePrinterStore } from '../printerStore';
import { enqueuePrint } from '../printQueue';
import { readPrintSetup, toRequestTemplate } from '../printRequest';
import { printTicket } from '../printTicket';
import { withMissedLines } from '../routing/missedLines';
import { isActivePrinter } from '../routing/printerRouting';
import { isOfNewLines } from '../routing/printItems';
import { type PrintContext, toPrintRequest, withPrintingFlag } from './printContext';
import { withTicketNumbers } from './ticketNumbers';

/**
 * For a ticket that has just been paid, which no later slip and no print button can reach: asks whether to print again
 * the receipt that failed, and what the kitchen has missed of the last orders, until it is out or the user declines.
 * Returns false if a lock has cancelled the question.
 */
export async function repeatMissedSlips(context: PrintContext): Promise<boolean> {
  const setup = readPrintSetup();
  const templates = usePrinterStore.getState().prtOtoTemplates;
  const { id: ticketId = '', products } = context.ticket;
  const lastOrders = products.filter((line) => isJustOrdered(ticketId, line));
  const ticketFor = ({ object }: PrinterTemplate) => ({
    ...context.ticket,
    products: isOfNewLines(object?.templateSettings) ? lastOrders : products,
  });
  const printers = setup.printers.filter(isActivePrinter);
  const findMissed = () =>
    templates.flatMap((template) => {
      const slips = withMissedLines(
        [],
        { ticket: ticketFor(template), template: toRequestTemplate(template) },
        printers,
      );
      return slips.length ? { template, slips } : [];
    });

  for (let missed = findMissed(); missed.length; missed = findMissed()) {
    const rows = missed
      .flatMap(({ slips }) => slips)
      .map(({ printer, items }) => `${printer.name}: ${items.map((line) => line.productName).join(', ')}`);
    const question = ['Ödenen siparişin fişi yazdırılamadı.', ...rows].join('\n');
    if (!(await getAlertService().confirm(question, 'Yazdırma Hatası', 'Tekrar Yazdır', 'Kapat')))
      return !isTillLocked();
    for (const { template, slips } of missed) {
      const ticket = await withTicketNumbers(ticketFor(template), [template]);
      const failed = { ...setup, printers: slips.map(({ printer }) => printer) };
      const request = toPrintRequest({ ...context, ticket }, failed, template);
      await enqueuePrint(() => withPrintingFlag(() => printTicket(request))).catch((error) =>
        log('Printer', 'error', 'Missed slip could not be repeated', { ticketId, error }),
      );
    }
  }
  return true;
}
