import type { Printer } from '@/data/printers/printerTypes';
import { PrintContent, type PrinterTemplateSettings } from '@/data/printers/templateTypes';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import { isMissedOn, isSlipOut, recordSlip, unitsToCook } from '@/data/tickets/writes/storedLines';
import type { StoredLine } from '@/data/tickets/writes/writeTypes';
import { usePrinterStore } from '../printerStore';
import { readPrintSetup } from '../printRequest';
import type { PrintTicketRequest } from '../printTicket';
import { isAsked } from '../workingPrinters';
import { type PrinterJobTarget, preparePrintJobsForPrinters } from './printerRouting';
import { getPrintItems, isOfNewLines } from './printItems';

type Template = PrintTicketRequest['template'];

interface AnyTemplate {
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
  { name, object }: AnyTemplate,
  { printer, items }: PrinterJobTarget,
): string {
  const dishes = [...new Set(items.map((line) => line.productName))].join(', ');
  const what = `${printer.name}: ${isOfNewLines(object?.templateSettings) ? dishes : name}`;
  const place = tableName || (ticketNumber && `#${ticketNumber}`);
  return place ? `${place}, ${what}` : what;
}

/** The lines that lack a slip about which the till asks. One that prints by hand has not failed. */
export const findAskedLines = (storedLines: StoredLine[]): StoredLine[] =>
  storedLines.filter(({ time, missedSlips }) =>
    missedSlips?.some((slip) => {
      const [templateId, printerId = ''] = slip.split(' ');
      const isByHand = usePrinterStore.getState().prtManuelTemplates.some(({ id }) => id === templateId);
      return !isByHand && isAsked(printerId, time);
    }),
  );

/** Notes the lines of an order for the slips of new lines that print by hand. */
export function keepForManualPrint({ id = '', products, departmentId }: Ticket): void {
  const { prtManuelTemplates: templates } = usePrinterStore.getState();
  const { printers, printerMaps } = readPrintSetup();
  const items = getPrintItems(products, PrintContent.NewProducts);
  for (const template of templates.filter(({ object }) => isOfNewLines(object?.templateSettings)))
    for (const target of preparePrintJobsForPrinters(items, printers, printerMaps, template.id, departmentId))
      recordSlip(id, target.items, toSlipKey(template, target.printer), { isPrinted: false });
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
        !isMissedOn(ticket.id, { ...line, isReturned: !line.isReturned }, slip) &&
        !(line.isNew && isSlipOut(ticket.id, line, slip)),
    );
    const missed = findMissedLines(ticket, slip).filter(
      (line) => !due.includes(line) && isStillWanted(line, template),
    );
    const items = [...missed, ...due]
      .map((line) => (line.isReturned ? line : { ...line, quantity: unitsToCook(ticket.id, line) }))
      .filter(({ quantity }) => quantity > 0);
    return items.length ? [{ printer, items }] : [];
  });

export const hasMissedLines = (ticket: Ticket, template: AnyTemplate, printers: Printer[]): boolean =>
  printers.some((printer) => findMissedLines(ticket, toSlipKey(template, printer)).length);

const findMissedLines = ({ id, products }: Ticket, slip: string): TicketItem[] =>
  products.filter((line) => isMissedOn(id, line, slip));

/** A returned line is shown only by a template that announces returns: without the mark it would be cooked. */
const isStillWanted = (line: TicketItem, { object }: Template): boolean =>
  !line.isCanceled &&
  !line.isWasted &&
  (!line.isReturned || object?.templateSettings?.printReturnedProduct === true);
