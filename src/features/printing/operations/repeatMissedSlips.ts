import { log } from '@/core/log/logService';
import { getAlertService } from '@/core/ports/alertService';
import type { PrinterTemplate } from '@/data/printers/templateTypes';
import { enqueuePrint } from '../printQueue';
import type { PrintSetup } from '../printRequest';
import { printTicket } from '../printTicket';
import { withMissedLines } from '../routing/missedLines';
import { isActivePrinter } from '../routing/printerRouting';
import { type PrintContext, toPrintRequest, withPrintingFlag } from './printContext';

/**
 * For a ticket that has just been paid, which no later slip and no print button can reach: asks whether to print its new
 * lines again where that failed, until they are out or the user declines.
 */
export async function repeatMissedSlips(
  context: PrintContext,
  setup: PrintSetup,
  templates: PrinterTemplate[],
): Promise<void> {
  const products = context.ticket.products
    .filter((line) => line.isNew)
    .map((line) => ({ ...line, isNew: false, isStateStatus: line.isReturned }));
  const requests = templates.map((template) =>
    toPrintRequest({ ...context, ticket: { ...context.ticket, products } }, setup, template),
  );
  const findMissed = () =>
    requests.flatMap((request) => {
      const slips = withMissedLines([], request, request.printers.filter(isActivePrinter));
      return slips.length ? { request, slips } : [];
    });

  for (let missed = findMissed(); missed.length; missed = findMissed()) {
    const rows = missed
      .flatMap(({ slips }) => slips)
      .map(({ printer, items }) => `${printer.name}: ${items.map((line) => line.productName).join(', ')}`);
    const question = ['Ödenen siparişin fişi yazdırılamadı.', ...rows].join('\n');
    if (!(await getAlertService().confirm(question, 'Yazdırma Hatası', 'Tekrar Yazdır', 'Kapat'))) return;
    for (const { request } of missed) {
      await enqueuePrint(() => withPrintingFlag(() => printTicket(request))).catch((error) =>
        log('Printer', 'error', 'Missed slip could not be repeated', { ticketId: request.ticket.id, error }),
      );
    }
  }
}
