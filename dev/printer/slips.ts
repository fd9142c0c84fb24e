import { decode, type Printout } from './decode';
import { PRINTERS } from './printers';

export interface Slip extends Printout {
  /** The printer's name, or its address when it is not one of the stand-in restaurant's. */
  printer: string;
  receivedAt: string;
}

interface SocketJob {
  ipAddress?: string;
  port?: number;
  printObject: string[];
}

export const toSlip = (printer: string, bytes: Buffer): Slip => ({
  printer,
  receivedAt: new Date().toISOString(),
  ...decode(bytes),
});

/** The slips in one message of the local print socket: a JSON list of jobs. Throws when it is not one. */
export const slipsOfMessage = (message: string): Slip[] =>
  (JSON.parse(message) as SocketJob[]).map(({ ipAddress, port, printObject }) => {
    const printer = PRINTERS.find((known) => known.port === port)?.name ?? `${ipAddress}:${port}`;
    return toSlip(printer, Buffer.concat(printObject.map(toBytes)));
  });

/** A command string holds one byte per character; text is UTF-8. */
const toBytes = (text: string): Buffer => Buffer.from(text, text.startsWith('\x1b') ? 'latin1' : 'utf8');
