import type { Printer } from '@/data/printers/printerTypes';
import { isForKitchen, type PrinterTemplateSettings } from '@/data/printers/templateTypes';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import { recordSlip, slipStateOf } from '@/data/tickets/writes/storedLines';
import { getWritesState, setWritesState } from '@/data/tickets/writes/unconfirmedWritesStore';
import type { SlipState, StoredLine } from '@/data/tickets/writes/writeTypes';
import { usePrinterStore } from '../printerStore';
import { readPrintSetup } from '../printRequest';
import { type PrinterJobTarget, preparePrintJobsForPrinters } from './printerRouting';
import { getPrintItems } from './printItems';

interface Template {
  id: string;
  name: string;
  object?: { templateSettings?: PrinterTemplateSettings };
}

/** One template on one printer, as a failed slip is recorded. */
export const toSlipKey = (template: Pick<Template, 'id'>, printer: Printer): string =>
  `${template.id} ${printer.id}`;

/** Where the slip belongs, its printer and its dishes, or the name of a bill or receipt. */
export function describeSlip(
  { tableName, ticketNumber }: Ticket,
  template: Template,
  { printer, items }: PrinterJobTarget,
): string {
  const names = items.map(({ productName, isReturned }) => productName + (isReturned ? ' (iade)' : ''));
  const dishes = [...new Set(names)].join(', ');
  const what = `${printer.name}: ${isForKitchen(template) ? dishes : template.name}`;
  const place = tableName || (ticketNumber && `#${ticketNumber}`);
  return place ? `${place}, ${what}` : what;
}

/** The lines whose slip has failed on a printer that works. */
export const findAskedLines = (storedLines: StoredLine[]): StoredLine[] =>
  storedLines.filter(({ slips = {} }) =>
    Object.entries(slips).some(([slip, { state }]) => isAsked(slip, state)),
  );

/** Whether the till asks to repeat the slip. */
export const isAsked = (slip: string, state?: SlipState): boolean =>
  (state === 'failed' || state === 'declined') &&
  getWritesState().workingPrinterIds.includes(slip.split(' ')[1] ?? '');

/** Asks once more when the printer has printed again, and then no more. */
export function declineSlip({ id = '' }: Ticket, template: Template, { printer, items }: PrinterJobTarget) {
  const slip = toSlipKey(template, printer);
  for (const line of items)
    recordSlip(id, [line], slip, slipStateOf(id, line, slip) === 'failed' ? 'declined' : 'waiting');
  noteWorking(printer, false);
}

export function noteWorking({ id: printerId }: Printer, isWorking: boolean): void {
  const others = getWritesState().workingPrinterIds.filter((id) => id !== printerId);
  setWritesState('printer', { workingPrinterIds: isWorking ? [...others, printerId] : others });
}

/** Notes what is new for the slips that print by hand. */
export function keepForManualPrint(ticket: Ticket): void {
  const { id = '', products, departmentId } = ticket;
  const { printers, printerMaps } = readPrintSetup();
  for (const template of usePrinterStore.getState().prtManuelTemplates.filter(isForKitchen)) {
    const { printContent, printReturnedProduct } = template.object?.templateSettings ?? {};
    const items = getPrintItems(products, printContent, printReturnedProduct);
    const due = preparePrintJobsForPrinters(items, printers, printerMaps, template.id, departmentId);
    for (const target of withMissedLines(due, { ticket, template }, printers))
      recordSlip(id, target.items, toSlipKey(template, target.printer), 'waiting');
  }
}

/** What each printer gets of a template of new lines: also those of its earlier slips that failed. */
export const withMissedLines = (
  targets: PrinterJobTarget[],
  { ticket, template }: { ticket: Ticket; template: Template },
  printers: Printer[],
): PrinterJobTarget[] =>
  printers.flatMap((printer) => {
    const slip = toSlipKey(template, printer);
    const routed = targets.find((target) => target.printer === printer)?.items ?? [];
    // One that has missed a dish must not announce its return, nor repeat the dish if it has missed the return.
    const due = routed.filter(
      (line) =>
        !isMissed(ticket, { ...line, isReturned: !line.isReturned }, slip) &&
        !(line.isNew && slipStateOf(ticket.id, line, slip) === 'printed'),
    );
    const missed = findMissedLines(ticket, slip).filter(
      (line) => !due.includes(line) && isStillWanted(line, template),
    );
    const items = [...missed, ...due];
    return items.length ? [{ printer, items }] : [];
  });

export const hasMissedLines = (ticket: Ticket, template: Template, printers: Printer[]): boolean =>
  printers.some((printer) => findMissedLines(ticket, toSlipKey(template, printer)).length);

export function repeatSlip({ id = '', products }: Ticket, template: Template, printers: Printer[]): void {
  for (const slip of printers.map((printer) => toSlipKey(template, printer))) {
    const isPrinted = (line: TicketItem) => !line.isReturned && slipStateOf(id, line, slip);
    recordSlip(id, products.filter(isPrinted), slip, 'waiting');
  }
}

const findMissedLines = (ticket: Ticket, slip: string): TicketItem[] =>
  ticket.products.filter((line) => isMissed(ticket, line, slip));

const isMissed = ({ id }: Ticket, line: TicketItem, slip: string): boolean =>
  (slipStateOf(id, line, slip) ?? 'printed') !== 'printed';

/** A returned line is shown only by a template that announces returns: without the mark it would be cooked. */
const isStillWanted = (line: TicketItem, { object }: Template): boolean =>
  line.quantity > 0 &&
  !line.isCanceled &&
  !line.isWasted &&
  (!line.isReturned || object?.templateSettings?.printReturnedProduct === true);
