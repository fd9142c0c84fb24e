import type { Page, WebSocketRoute } from '@playwright/test';
import { PRINT_SOCKET, type PRINTERS } from '../../dev/printer/printers';
import { type Slip, slipsOfMessage } from '../../dev/printer/slips';

type PrinterName = (typeof PRINTERS)[number]['name'];

/** Gives the page a print service of its own, so tests can run side by side. Call it before `page.goto`. */
export async function attachPrinter(page: Page) {
  const slips: Slip[] = [];
  const sockets: WebSocketRoute[] = [];
  let isReachable = true;

  await page.routeWebSocket(`ws://localhost:${PRINT_SOCKET.port}${PRINT_SOCKET.path}`, (socket) => {
    if (!isReachable) return socket.close();
    sockets.push(socket);
    socket.onMessage((message) => slips.push(...slipsOfMessage(String(message))));
  });

  return {
    slips,
    /** The text of each slip of one printer, oldest first. Prints run in the background: use `expect.poll`. */
    textsOf: (name: PrinterName): string[] =>
      slips.filter(({ printer }) => printer === name).map(({ lines }) => lines.join('\n')),
    /** While unreachable, open connections are closed and new ones refused. */
    setReachable: async (value: boolean): Promise<void> => {
      isReachable = value;
      if (!value) await Promise.all(sockets.splice(0).map((socket) => socket.close()));
    },
  };
}
