import { createServer } from 'node:net';
import { type Slip, toSlip } from './slips';

/**
 * A network printer. Each connection is one job; a connection without bytes is a ping. One that takes time to print, in
 * milliseconds, closes other connections at once meanwhile, as many printers do.
 */
export function createTcpPrinter(name: string, onSlip: (slip: Slip) => void, printingTime = 0) {
  const server = createServer({ allowHalfOpen: true }, (connection) => {
    const parts: Buffer[] = [];
    connection.on('data', (part: Buffer) => parts.push(part));
    connection.on('error', () => connection.destroy());
    connection.on('end', () => {
      if (parts.length) onSlip(toSlip(name, Buffer.concat(parts)));
      setTimeout(() => connection.end(), parts.length && printingTime);
    });
  });
  if (printingTime) server.maxConnections = 1;
  return server;
}
