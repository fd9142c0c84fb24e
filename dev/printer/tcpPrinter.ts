import { createServer } from 'node:net';
import { type Slip, toSlip } from './slips';

/** A network printer. Each connection is one job; a connection without bytes is a ping. */
export const createTcpPrinter = (name: string, onSlip: (slip: Slip) => void) =>
  createServer((connection) => {
    const parts: Buffer[] = [];
    connection.on('data', (part: Buffer) => parts.push(part));
    connection.on('error', () => connection.destroy());
    connection.on('close', () => {
      if (parts.length) onSlip(toSlip(name, Buffer.concat(parts)));
    });
  });
