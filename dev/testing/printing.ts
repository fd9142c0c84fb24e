import { decode } from '@dev/printer/decode';
import { type PrinterAdapterResult, setPrinterPlatformAdapter } from '@/core/ports/printerPlatform';
import * as printerMapService from '@/data/printers/printerMapService';
import * as printerService from '@/data/printers/printerService';
import * as printerTemplateService from '@/data/printers/printerTemplateService';
import type { Printer, PrinterMap } from '@/data/printers/printerTypes';
import type { PrinterTemplate, PrinterTemplateSettings } from '@/data/printers/templateTypes';

/** The printer's id is also its name and its address. */
export const makePrinter = (id: string, fields: Partial<Printer> = {}): Printer => ({
  id,
  name: id,
  ipAddress: id,
  ...fields,
});

export const makeMap = (printerId: string, printerTemplateId: string, scope: Partial<PrinterMap> = {}) => ({
  id: `${printerId}:${printerTemplateId}`,
  printerId,
  printerTemplateId,
  departmentId: null,
  menuCategoryId: null,
  menuProductId: null,
  ...scope,
});

/** A template that prints the names of the products, and the given details. */
export const makeTemplate = (
  id: string,
  templateSettings: PrinterTemplateSettings = {},
  details: Record<string, boolean> = {},
): PrinterTemplate => ({
  id,
  name: id,
  object: {
    middleSection: { title: '', value: null, key: 'productInfos', details: { name: true, ...details } },
    templateSettings,
  },
});

/** Installs printers that record each job as "address: text". An address in `offline` fails. */
export function installPrinters() {
  const printers = {
    printed: [] as string[],
    offline: new Set<string | undefined>(),
    /** Every job waits for this before it prints. */
    ready: Promise.resolve(),
  };
  const receive = async (address: string | undefined, text: string): Promise<PrinterAdapterResult> => {
    await printers.ready;
    if (printers.offline.has(address)) return { success: false, error: 'kapalı' };
    printers.printed.push(`${address}: ${text}`);
    return { success: true };
  };
  setPrinterPlatformAdapter({
    isAvailable: () => true,
    sendToPrinter: ([job]) => {
      const { lines } = decode(Buffer.from(job?.printObject.join('') ?? ''));
      return receive(job?.ipAddress, lines.filter((line) => !/^-*$/.test(line)).join(', '));
    },
    openCashDrawer: (address) => receive(address, 'drawer'),
    pingPrinter: (address) => receive(address, 'ping'),
  });
  return printers;
}

/** Fakes the cloud's three printer lists. Returns the spy on the first. */
export function servePrinterData(printers: Printer[], templates: PrinterTemplate[], maps: PrinterMap[]) {
  const ok = <Data>(data: Data) => ({ success: true as const, status: 200, data });
  jest.spyOn(printerTemplateService, 'readTemplates').mockResolvedValue(ok(templates));
  jest.spyOn(printerMapService, 'readPrinterMaps').mockResolvedValue(ok(maps));
  return jest.spyOn(printerService, 'readPrinters').mockResolvedValue(ok(printers));
}

/** Printing writes diagnostics to the console in development. */
export function silencePrintDiagnostics(): void {
  jest.spyOn(console, 'info').mockImplementation(() => undefined);
  jest.spyOn(console, 'warn').mockImplementation(() => undefined);
}
