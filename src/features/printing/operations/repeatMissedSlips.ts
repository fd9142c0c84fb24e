import { log } from '@/core/log/logService';
import { getAlertService } from '@/core/ports/alertService';
import type { PrinterTemplate } from '@/data/printers/templateTypes';
import { runInTurn } from '@/data/tickets/writes/runningRequests';
import { isJustOrdered } from '@/data/tickets/writes/storedLines';
import { isTillLocked } from '@/features/session/lock/lockScreenStore';
import { usePrinterStore } from '../printerStore';
import { enqueuePrint } from '../printQueue';
import { readPrintSetup, toRequestTemplate } from '../printRequest';
import { printTicket } from '../printTicket';
import { withMissedLines } from '../routing/missedLines';
import { isActivePrinter, type PrinterJobTarget } from '../routing/printerRouting';
import { isOfNewLines } from '../routing/printItems';
import { type PrintContext, toPrintRequest, withPrintingFlag } from './printContext';
import { withTicketNumbers } from './ticketNumbers';

/** The tickets whose slips have failed, until the user has answered for them. */
const waiting = new Set<PrintContext>();

/**
 * Asks whether to print again what has failed of the ticket's last orders, and the receipt if it has just been paid, until
 * it is out or the user declines. One question covers all tickets that wait for it. Returns false if a lock has cancelled it.
 */
export function repeatMissedSlips(context: PrintContext): Promise<boolean> {
  waiting.add(context);
  return runInTurn('missed slips', () => ask(context)).finally(() => waiting.delete(context));
}

async function ask(own: PrintContext): Promise<boolean> {
  while (waiting.has(own)) {
    const asked = [...waiting];
    const missed = asked.flatMap(findMissed);
    if (!missed.length) return true;
    const question = ['Fiş yazdırılamadı.', ...missed.flatMap(describe)].join('\n');
    if (await getAlertService().confirm(question, 'Yazdırma Hatası', 'Tekrar Yazdır', 'Kapat')) {
      // One after the other, because two orders of a ticket can lack the same line.
      for (const context of [...waiting])
        for (const slips of findMissed(context)) await printAgain(slips);
    } else if (isTillLocked()) {
      return false;
    } else {
      for (const context of asked) waiting.delete(context);
    }
  }
  return true;
}

interface MissedSlips {
  context: PrintContext;
  template: PrinterTemplate;
  slips: PrinterJobTarget[];
}

function findMissed(context: PrintContext): MissedSlips[] {
  const { id: ticketId = '', products, isPaid } = context.ticket;
  const lastOrders = products.filter((line) => isJustOrdered(ticketId, line));
  const printers = readPrintSetup().printers.filter(isActivePrinter);
  return usePrinterStore.getState().prtOtoTemplates.flatMap((template) => {
    const isOrder = isOfNewLines(template.object?.templateSettings);
    if (!isOrder && !isPaid) return [];
    const ticket = { ...context.ticket, products: isOrder ? lastOrders : products };
    const slips = withMissedLines([], { ticket, template: toRequestTemplate(template) }, printers);
    return slips.length ? { context: { ...context, ticket }, template, slips } : [];
  });
}

function describe({ context, slips }: MissedSlips): string[] {
  const { tableName, ticketNumber } = context.ticket;
  const place = tableName || ticketNumber;
  return slips.map(({ printer, items }) => {
    const dishes = items.map((line) => line.productName).join(', ');
    return `${place ? `${place}, ` : ''}${printer.name}: ${dishes}`;
  });
}

async function printAgain({ context, template, slips }: MissedSlips): Promise<void> {
  const ticket = await withTicketNumbers(context.ticket, [template]);
  const setup = { ...readPrintSetup(), printers: slips.map(({ printer }) => printer) };
  const request = toPrintRequest({ ...context, ticket }, setup, template);
  await enqueuePrint(() => withPrintingFlag(() => printTicket(request))).catch((error) =>
    log('Printer', 'error', 'Missed slip could not be repeated', { ticketId: ticket.id, error }),
  );
}
