import type { PrintJob } from '@/core/ports/printerPlatform';
import type { Printer } from '@/data/printers/printerTypes';
import {
  isOfNewLines,
  type PrinterTemplateLine,
  type PrinterTemplateObject,
} from '@/data/printers/templateTypes';
import type { TicketItem } from '@/data/tickets/ticketTypes';
import {
  BEEP_SEQUENCE,
  COLUMN_WIDTH,
  ESC_POS_COMMANDS,
  FLUTTER_REGEX_LIST,
  NYX_COLUMN_WIDTH,
} from './escPos';
import { getProductLinesForPrint, getProductSection } from './productLines';
import { getFormattedLines } from './templateLines';
import { buildTemplateValues, type PrintTemplateValues, type PrintValueInput } from './templateValues';

/** A template's content with the product section as a list, of which the first entry counts. */
export interface PrintLayout extends Omit<PrinterTemplateObject, 'middleSection'> {
  middleSection?: PrinterTemplateLine[];
}

const jobBuilder =
  (productSection: typeof getProductSection) =>
  (
    layout: PrintLayout,
    items: TicketItem[],
    input: PrintValueInput,
    { ipAddress, port }: Pick<Printer, 'ipAddress' | 'port'>,
    isNyx = false,
  ): PrintJob => {
    const width = isNyx ? NYX_COLUMN_WIDTH : COLUMN_WIDTH;
    const values = buildTemplateValues(input);
    const rule = `${'-'.repeat(width)}\n`;
    // This printer cannot change back to the normal size.
    const sized = (lines?: PrinterTemplateLine[] | null) =>
      isNyx ? lines?.map((line) => ({ ...line, textWidth: 1, textHeight: 1 })) : lines;
    const products = withFee(layout, items, input.ticket.serviceFreeAmount);
    const start: string[] = [ESC_POS_COMMANDS.reset];
    const printObject = start.concat(
      getFormattedLines(sized(layout.topSection), values, width),
      rule,
      productSection(sized(layout.middleSection), products, width),
      rule,
      getFormattedLines(sized(withDiscount(layout, values)), values, width),
      ESC_POS_COMMANDS.cut,
      layout.templateSettings?.enableBeepSound === false ? [] : BEEP_SEQUENCE,
    );
    return { ipAddress, port, printObject };
  };

/** The total contains the service fee, which is no line of the ticket. */
function withFee({ middleSection, templateSettings }: PrintLayout, items: TicketItem[], price?: number) {
  if (!price || !middleSection?.[0]?.details?.price || isOfNewLines(templateSettings)) return items;
  return [...items, { productId: '', productName: 'Servis Ücreti', quantity: 1, price }];
}

/** Without the discount, what is paid and what is left would not add up to the total. It looks like the total. */
function withDiscount({ bottomSection }: PrintLayout, { discountTotal }: PrintTemplateValues) {
  if (!Number(discountTotal) || bottomSection?.some(({ key }) => key === 'discountTotal'))
    return bottomSection;
  const half = { title: '', columnCount: 2 };
  const label = { ...half, key: 'text', value: 'İndirim:', editableLine: true };
  const amount = { ...half, key: 'discountTotal', value: null, location: 'end' as const };
  return bottomSection?.flatMap((line) => {
    if (line.key !== 'totalAmount') return line;
    return line.includeTitle ? [line, { ...line, key: amount.key, title: 'İndirim' }] : [line, label, amount];
  });
}

export const buildPrintJob = jobBuilder(getProductSection);

/** The same job, except that an empty product section does not set the character size. */
export const buildPrintJobFull = jobBuilder(getProductLinesForPrint);

export const createEmptyPrintJob = (ipAddress: string, port: number): PrintJob => ({
  ipAddress,
  port,
  printObject: [],
});

/** A copy of the job as a one-job list, the form that every transport takes. */
export const buildPrinterList = (job: PrintJob, isNyx = false): PrintJob[] => [
  {
    ...job,
    printObject: isNyx
      ? [...job.printObject.filter((text) => !FLUTTER_REGEX_LIST.includes(text)), '\n\n']
      : [...job.printObject],
  },
];
