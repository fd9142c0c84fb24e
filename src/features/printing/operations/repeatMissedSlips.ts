import { getAlertService } from '@/core/ports/alertService';
import { type PrinterTemplate, PrintTrigger } from '@/data/printers/templateTypes';
import { isOpenWithoutDebt } from '@/data/tickets/ticketTotals';
import { slipStateOf } from '@/data/tickets/writes/storedLines';
import { isTillLocked } from '@/features/session/lock/lockScreenStore';
import { usePrinterStore } from '../printerStore';
import { enqueuePrint } from '../printQueue';
import { readPrintSetup } from '../printRequest';
import { printTicket } from '../printTicket';
import { declineSlip, describeSlip, isAsked, toSlipKey, withMissedLines } from '../routing/missedLines';
import { isActivePrinter, type PrinterJobTarget } from '../routing/printerRouting';
import { isPaidFor } from './autoPrintDecision';
import { type PrintedTicket, toPrintRequest, withPrintingFlag } from './printContext';
import { withTicketNumbers } from './ticketNumbers';

/**
 * Asks in one question whether to print again what has failed, until it is out or the user declines. `read` returns the
 * tickets as they are now, or null if one cannot be read. Returns false if that or a lock has ended it.
 */
export async function repeatMissedSlips(read: () => Promise<PrintedTicket[] | null>): Promise<boolean> {
  const missed = (await read())?.flatMap(findMissed);
  if (!missed?.length) return missed !== undefined;
  const rows = missed.map(({ context, template, target }) => describeSlip(context.ticket, template, target));
  const question = ['Fiş yazdırılamadı.', ...rows].join('\n');
  const isWanted = await getAlertService().confirm(question, 'Yazdırma Hatası', 'Tekrar Yazdır', 'Kapat', {
    isUnexpected: true,
  });
  if (isTillLocked()) return false;
  if (!isWanted) {
    for (const { context, template, target } of missed) declineSlip(context.ticket, template, target);
    return true;
  }
  // Meanwhile the lines may have been taken back, put on another ticket, or printed.
  const offIds = new Set<string>();
  for (const slip of (await read())?.flatMap(findMissed) ?? []) {
    const { id } = slip.target.printer;
    // Each slip would wait five seconds for a printer that is still off.
    if (!offIds.has(id) && !(await printAgain(slip))) offIds.add(id);
  }
  return repeatMissedSlips(read);
}

interface MissedSlip {
  context: PrintedTicket;
  template: PrinterTemplate;
  target: PrinterJobTarget;
}

function findMissed(context: PrintedTicket): MissedSlip[] {
  const { ticket } = context;
  const templates = usePrinterStore.getState().prtOtoTemplates;
  const printers = readPrintSetup().printers.filter(isActivePrinter);
  return templates.flatMap((template) => {
    // Another till may have added to the bill, which is paid again later.
    const isForPayment = template.object?.templateSettings?.printTrigger === PrintTrigger.TicketPaid;
    if (isForPayment && !isOpenWithoutDebt(ticket) && !isPaidFor(template, ticket, templates)) return [];
    return withMissedLines([], { ticket, template }, printers).flatMap(({ printer, items }) => {
      const slip = toSlipKey(template, printer);
      const asked = items.filter((line) => isAsked(slip, slipStateOf(ticket.id, line, slip)));
      return asked.length ? [{ context, template, target: { printer, items: asked } }] : [];
    });
  });
}

async function printAgain({ context, template, target }: MissedSlip): Promise<boolean> {
  const ticket = await withTicketNumbers(context.ticket, [template]);
  const setup = { ...readPrintSetup(), printers: [target.printer] };
  const request = toPrintRequest({ ...context, ticket }, setup, template);
  const { success } = await enqueuePrint(() => withPrintingFlag(() => printTicket(request)));
  return success;
}
