import { getDefaultTemplateObject } from '@/data/printers/templateContent';
import { buildPrintJob } from '@/features/printing/job/buildPrintJob';
import { ticketOf } from './samples';

const ticket = ticketOf(50);
const { middleSection, ...sections } = getDefaultTemplateObject();
const layout = { ...sections, middleSection: middleSection && [middleSection] };

/** From a ticket of 50 lines to the bytes that go to the printer. */
export function encodePrintJob(): Uint8Array {
  const job = buildPrintJob(layout, ticket.products, { ticket }, { ipAddress: '127.0.0.1' });
  return new TextEncoder().encode(job.printObject.join(''));
}
