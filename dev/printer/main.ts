// A stand-in for the restaurant's printers and the local print service: npm run printer -- [--port 5001]
import type { Server } from 'node:net';
import { parseArgs } from 'node:util';
import { PRINT_SOCKET, PRINTERS } from './printers';
import { createPrintService } from './printService';
import type { Slip } from './slips';
import { createTcpPrinter } from './tcpPrinter';

const { values } = parseArgs({ options: { port: { type: 'string', default: String(PRINT_SOCKET.port) } } });

const PRINTING_TIME = 800;

const slips: Slip[] = [];

listen(createPrintService(slips), Number(values.port), () =>
  console.log(`Stand-in printer: the slips are at http://127.0.0.1:${values.port}`),
);
for (const { name, port } of PRINTERS) {
  listen(
    createTcpPrinter(name, (slip) => slips.push(slip), PRINTING_TIME),
    port,
  );
}

/** The till's addresses are fixed, so a port that is taken cannot be replaced by another. */
function listen(server: Server, port: number, onListening?: () => void): void {
  server.on('error', (error) =>
    console.error(`Stand-in printer: cannot use port ${port} (${error.message})`),
  );
  server.listen(port, '127.0.0.1', onListening);
}
