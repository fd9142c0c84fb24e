/*
 * Combines the slip page, the JSON list and the print socket on one HTTP server. The caller owns
 * `slips` and may add to it from elsewhere, as main.ts does for the TCP printers.
 */
import { createServer } from 'node:http';
import { WebSocketServer } from 'ws';
import { renderPage } from './page';
import { PRINT_SOCKET } from './printers';
import { type Slip, slipsOfMessage } from './slips';

/** Serves the slips as a page (`/`) and as JSON (`/slips`; DELETE clears them), and accepts the print socket. */
export function createPrintService(slips: Slip[]) {
  const server = createServer((request, response) => {
    const isList = request.url === '/slips';
    // Empties the array in place, because the other holders keep the same reference.
    if (isList && request.method === 'DELETE') slips.length = 0;
    response.setHeader('content-type', `${isList ? 'application/json' : 'text/html'}; charset=utf-8`);
    response.end(isList ? JSON.stringify(slips) : renderPage(slips));
  });
  const sockets = new WebSocketServer({ noServer: true, path: PRINT_SOCKET.path });
  return server.on('upgrade', (request, connection, head) =>
    sockets.handleUpgrade(request, connection, head, (socket) => {
      socket.on('error', () => socket.terminate());
      socket.on('message', (message) => {
        try {
          // The whole message is decoded before anything is pushed, so one unreadable job discards
          // the message's other jobs too.
          slips.push(...slipsOfMessage(String(message)));
        } catch (error) {
          console.error(`Stand-in printer: unreadable message (${error})`);
        }
      });
    }),
  );
}
