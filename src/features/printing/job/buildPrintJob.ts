import type { PrintJob } from '@/core/ports/printerPlatform';
import type { Printer } from '@/data/printers/printerTypes';
import type { PrinterTemplateLine, PrinterTemplateObject } from '@/data/printers/templateTypes';
import type { TicketItem } from '@/data/tickets/ticketTypes';
import { isOfNewLines } from '../routing/printItems';
import {
  BEEP_SEQUENCE,
  COLUMN_WIDTH,
  ESC_POS_COMMANDS,
  FLUTTER_REGEX_LIST,
  NYX_COLUMN_WIDTH,
} from './escPos';
import { getProductLinesForPrint, getProductSection } from './productLines';
import { getFormattedLines } from './templateLines';
import { buildTemplateValues, type PrintValueInput } from './templateValues';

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
    const start: string[] = [ESC_POS_COMMANDS.reset];
    const printObject = start.concat(
      getFormattedLines(layout.topSection, values, width),
      rule,
      productSection(layout.middleSection, items, width),
      feeRow(layout, input.ticket.serviceFreeAmount, width),
      rule,
      getFormattedLines(layout.bottomSection, values, width),
      ESC_POS_COMMANDS.cut,
      layout.templateSettings?.enableBeepSound === false ? [] : BEEP_SEQUENCE,
    );
    return { ipAddress, port, printObject };
  };

/** The total contains the service fee, which is no line of the ticket. */
function feeRow({ middleSection, templateSettings }: PrintLayout, fee = 0, width: number): string[] {
  if (!fee || !middleSection?.[0]?.details?.price || isOfNewLines(templateSettings)) return [];
  const line = { productId: '', productName: 'Servis Ücreti', quantity: 1, price: fee };
  return getProductSection([{ ...middleSection[0], details: { name: true, price: true } }], [line], width);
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
