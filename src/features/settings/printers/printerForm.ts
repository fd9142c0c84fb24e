/*
 * Converts a printer to form values, checks them and turns them into a request. A Nyx printer has
 * a fixed address and port 0, so for it neither value is checked or taken from the form.
 */
import { DEFAULT_PORT } from '@/data/printers/printerRows';
import { NYX_ADDRESS, type Printer } from '@/data/printers/printerTypes';
import { findAddressProblem } from '../shared/findAddressProblem';
import type { Problems } from '../shared/formFields';
import type { PrinterForm } from '../store/ui4/printers';

const MAX_PORT = 65535;

/**
 * The address alone is enough, so a record without the flag is recognised too.
 */
export const isNyxPrinter = (printer: Printer): boolean =>
  printer.nyxPrinter === true || printer.ipAddress === NYX_ADDRESS;

/**
 * `||` also replaces port 0, which `findPrinterProblems` would reject for an ordinary printer.
 */
export const toPrinterForm = (printer: Printer) => ({
  name: printer.name ?? '',
  ipAddress: printer.ipAddress ?? '',
  port: printer.port || DEFAULT_PORT,
  isActive: printer.isActive !== false,
  nyxPrinter: isNyxPrinter(printer),
  hasCashDrawer: printer.hasCashDrawer ?? false,
});

/** Returns undefined for a text that the port field ignores. */
export function parsePort(text: string): number | undefined {
  // An empty field reads as 0, which is reported as missing on saving. NaN fails both comparisons
  // and so gives undefined.
  const port = text === '' ? 0 : Number.parseInt(text, 10);
  return port >= 0 && port <= MAX_PORT ? port : undefined;
}

export const findPrinterProblems = (form: PrinterForm): Problems<PrinterForm> => ({
  name: !form.name.trim() && 'Yazıcı adı boş bırakılamaz.',
  ...(form.nyxPrinter ? {} : findAddressProblems(form.ipAddress.trim(), form.port)),
});

const findAddressProblems = (address: string, port: number): Problems<PrinterForm> => ({
  ipAddress: address ? findAddressProblem(address) : 'IP adresi boş bırakılamaz.',
  port: port === 0 && 'Port boş bırakılamaz.',
});

export const toPrinterRequest = (form: PrinterForm): Omit<Printer, 'id'> => ({
  name: form.name.trim(),
  ipAddress: form.nyxPrinter ? NYX_ADDRESS : form.ipAddress.trim(),
  port: form.nyxPrinter ? 0 : form.port,
  isActive: form.isActive,
  nyxPrinter: form.nyxPrinter,
  hasCashDrawer: form.hasCashDrawer,
});
