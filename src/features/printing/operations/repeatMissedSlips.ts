import { log } from '@/core/log/logService';
import { getAlertService } from '@/core/ports/alertService';
import type { PrinterTemplate } from '@/data/printers/templateTypes';
import { isJustOrdered } from '@/data/tickets/writes/storedLines';
import { enqueuePrint } from '../printQueue';
import { type PrintSetup, toRequestTemplate } from '../printRequest';
import { printTicket } from '../printTicket';
import { withMissedLines } from '../routing/missedLines';
import { isActivePrinter } from '../routing/printerRouting';
import { type PrintContext, toPrintRequest, withPrintingFlag } from './printContext';
import { withTicketNumbers } from './ticketNumbers';

/**
 * For a ticket that has just been paid, which no later slip and no print button can reach: asks whether to print again
 * what the kitchen has missed of the last orders, until it is out or the user declines.
 */
export async function repeatMissedSlips(
  context: PrintContext,
  setup: PrintSetup,
  templates: PrinterTemplate[],
): Promise<void> {
  const { id: ticketId = '', products } = context.ticket;
  const lines = products
    .filter((line) => isJustOrdered(ticketId, line))
    .map((line) => ({ ...line, isNew: false, isStateStatus: line.isReturned }));
  const ticket = { ...context.ticket, products: lines };
  const printers = setup.printers.filter(isActivePrinter);
  const findMissed = () =>
    templates.flatMap((template) => {
      const slips = withMissedLines([], { ticket, template: toRequestTemplate(template) }, printers);
      return slips.length ? { template, slips } : [];
    });

  for (let missed = findMissed(); missed.length; missed = findMissed()) {
    const rows = missed
      .flatMap(({ slips }) => slips)
      .map(({ printer, items }) => `${printer.name}: ${items.map((line) => line.productName).join(', ')}`);
    const question = ['Ödenen siparişin fişi yazdırılamadı.', ...rows].join('\n');
    if (!(await getAlertService().confirm(question, 'Yazdırma Hatası', 'Tekrar Yazdır', 'Kapat'))) return;
    const failed = missed.map(({ template }) => template);
    const numbered = await withTicketNumbers(ticket, failed);
    for (const template of failed) {
      const request = toPrintRequest({ ...context, ticket: numbered }, setup, template);
      await enqueuePrint(() => withPrintingFlag(() => printTicket(request))).catch((error) =>
        log('Printer', 'error', 'Missed slip could not be repeated', { ticketId, error }),
      );
    }
  }
}
