import type { Printer } from '@/data/printers/printerTypes';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import { findMissedLines, isSlipOut, unitsToCook } from '@/data/tickets/writes/storedLines';
import type { PrintTicketRequest } from '../printTicket';
import type { PrinterJobTarget } from './printerRouting';

type Template = PrintTicketRequest['template'];

/** One template on one printer, as a failed slip is recorded. */
export const toSlipKey = (template: Pick<Template, 'id'>, printer: Printer): string =>
  `${template.id} ${printer.id}`;

/** What each printer gets of a template of new lines: also those of its earlier slips that failed. */
export const withMissedLines = (
  targets: PrinterJobTarget[],
  { ticket, template }: { ticket: Ticket; template: Template },
  printers: Printer[],
): PrinterJobTarget[] =>
  printers.flatMap((printer) => {
    const slip = toSlipKey(template, printer);
    const routed = targets.find((target) => target.printer === printer)?.items ?? [];
    const due = routed.filter((line) => !line.isNew || !isSlipOut(ticket.id, line, slip));
    const missed = findMissedLines(ticket, slip).filter(
      (line) => !due.includes(line) && isStillWanted(line, template),
    );
    const items = [...missed, ...due]
      .map((line) => (line.isReturned ? line : { ...line, quantity: unitsToCook(ticket.id, line) }))
      .filter(({ quantity }) => quantity > 0);
    return items.length ? [{ printer, items }] : [];
  });

export const hasMissedLines = (
  ticket: Ticket,
  template: Pick<Template, 'id'>,
  printers: Printer[],
): boolean => printers.some((printer) => findMissedLines(ticket, toSlipKey(template, printer)).length);

/** A returned line is shown only by a template that announces returns: without the mark it would be cooked. */
const isStillWanted = (line: TicketItem, { object }: Template): boolean =>
  !line.isCanceled &&
  !line.isWasted &&
  (!line.isReturned || object?.templateSettings?.printReturnedProduct === true);
