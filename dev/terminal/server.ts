import { createServer } from 'node:http';
import { text } from 'node:stream/consumers';
import { refusal } from './sale';
import type { Fault, Outcome, Terminal } from './terminal';

const HEADERS = {
  'content-type': 'application/json; charset=utf-8',
  'access-control-allow-origin': '*',
  'access-control-allow-headers': 'content-type',
  // A browser silently resends a request when a reused connection breaks, which would use up scripted outcomes.
  connection: 'close',
};

/**
 * Serves `POST /<method>` for the till, `GET /` with the ledger,
 * and `POST /script` with `{ sales, queries }`, the next outcomes of each.
 */
export function createTerminalServer(terminal: Terminal) {
  function respond(verb: string | undefined, path: string, body: string) {
    if (verb !== 'POST') return terminal.ledger;
    try {
      if (path !== '/script') return terminal.handle(path.slice(1), body);
      const { sales = [], queries = [] }: { sales?: Outcome[]; queries?: Fault[] } = JSON.parse(body);
      terminal.script(...sales);
      terminal.scriptQueries(...queries);
      return { sales, queries };
    } catch {
      return refusal(196, 'Geçersiz JSON verisi');
    }
  }

  return createServer((request, response) => {
    text(request).then(
      (body) => {
        const reply = respond(request.method, request.url ?? '/', body);
        if (reply === 'lost') response.destroy();
        else if (reply !== 'hang') response.writeHead(200, HEADERS).end(JSON.stringify(reply));
      },
      () => response.destroy(),
    );
  });
}
