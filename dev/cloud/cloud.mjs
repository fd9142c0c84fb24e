/*
 * Builds an HTTP server that answers REST calls from a table of route modules. A request passes
 * the preflight, health and control paths first, then any fault queued through `control`, and last
 * the route table. `handle` turns a route's result or error into a status and a body, which
 * `answer` writes as JSON with CORS headers. Queued faults are shared between requests, so a test
 * queues one before it sends the request it targets.
 */
import { createServer } from 'node:http';
import { control, takeFault } from './control.mjs';
import { definitionRoutes } from './routes/definitions.mjs';
import { lineRoutes } from './routes/lines.mjs';
import { moneyRoutes } from './routes/money.mjs';
import { sessionRoutes } from './routes/session.mjs';
import { setupRoutes } from './routes/setup.mjs';
import { ticketRoutes } from './routes/tickets.mjs';
import { worldOfToken } from './worlds.mjs';

/** The first route that fits answers. */
const routes = [
  ...sessionRoutes,
  ...definitionRoutes,
  ...setupRoutes,
  ...ticketRoutes,
  ...lineRoutes,
  ...moneyRoutes,
].map((route) => ({ ...route, parts: route.path.split('/') }));

const CORS = {
  'Access-Control-Allow-Origin': '*',
  'Access-Control-Allow-Headers': '*, Authorization',
  'Access-Control-Allow-Methods': 'GET, POST, PUT, PATCH, DELETE',
  'Access-Control-Max-Age': '600',
};

export function createCloud() {
  return createServer(async (request, response) => {
    if (request.method === 'OPTIONS') return response.writeHead(204, CORS).end();
    const url = new URL(request.url, 'http://cloud');
    // Drops the leading slash and one trailing slash, so `/control/fault/` becomes
    // `control/fault`, the form in which routes and faults are written.
    const path = url.pathname.slice(1).replace(/\/$/, '');
    const body = await readBody(request);

    if (path === 'health') return answer(response, 200, { status: 'ok' });
    if (path.startsWith('control/')) return answer(response, 200, control(path, body));

    // Taken after the health and control paths have returned, so those requests never use up a
    // fault.
    const fault = takeFault(`${request.method} ${path}`);
    if (fault?.delay) await new Promise((resolve) => setTimeout(resolve, fault.delay));
    if (fault?.refuse) return answer(response, fault.status ?? 500, { message: fault.refuse });
    const [status, result] = await handle(request, path, url.searchParams, body);
    // The cloud has done what it was asked; the till never hears of it.
    if (fault?.loseAnswer) return request.socket.destroy();
    answer(response, status, result);
  });
}

async function handle(request, path, query, body) {
  const token = request.headers.authorization?.replace('Bearer ', '');
  for (const route of routes) {
    const params = route.method === request.method && match(route.parts, path.split('/'));
    if (!params) continue;
    const session = worldOfToken(token);
    if (!route.open && !session) return [401, { message: 'Oturum süresi doldu' }];
    try {
      // An open route may run without a session; spreading undefined then adds nothing to the
      // context.
      const context = { ...session, params, query, body, branchId: request.headers['x-branch-key'] };
      // JSON drops undefined members, so null keeps `data` present when a route returns nothing.
      return [200, { data: (await route.handle(context)) ?? null }];
    } catch (error) {
      return [error.status ?? 500, { message: error.message }];
    }
  }
  return [404, { message: `Bilinmeyen adres: ${request.method} ${path}` }];
}

function match(parts, segments) {
  if (parts.length !== segments.length) return null;
  const params = {};
  for (const [at, part] of parts.entries()) {
    // Decoding follows the split, so an encoded slash stays inside its parameter.
    if (part.startsWith(':')) params[part.slice(1)] = decodeURIComponent(segments[at]);
    else if (part !== segments[at]) return null;
  }
  return params;
}

async function readBody(request) {
  const chunks = [];
  for await (const chunk of request) chunks.push(chunk);
  const text = Buffer.concat(chunks).toString();
  try {
    // An empty body becomes undefined, which lets the default `{}` in `control` apply; text that
    // is not JSON is passed on as it came.
    return text ? JSON.parse(text) : undefined;
  } catch {
    return text;
  }
}

function answer(response, status, body) {
  response.writeHead(status, { ...CORS, 'Content-Type': 'application/json' }).end(JSON.stringify(body));
}
