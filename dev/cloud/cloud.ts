/*
 * Runs one server for both the REST API and the WebSocket hubs. `serve` deals with the socket
 * side: preflight, health, control and platform paths, then faults around the call to `handle`.
 * `handle` needs no socket; it finds the route through `dispatch` and turns a thrown error into a
 * status and a message. Successful writes to ticket or layout routes also push the new table plan
 * and kitchen tickets to the branch's hub clients, so the state that routes change must be
 * complete when they return.
 */
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import { setTimeout as sleep } from 'node:timers/promises';
import { catalogueRoutes } from './catalogue/catalogueRoutes';
import { control, takeFault } from './control';
import { push, serveHubs } from './hubs';
import { callDirectly } from './platforms/calls';
import { Refusal } from './refusal';
import { matchPath } from './route';
import { branchRoutes } from './routes/branches';
import { cashDeskRoutes } from './routes/cashDesk';
import { customerDisplayRoutes } from './routes/customerDisplay';
import { customerRoutes } from './routes/customers';
import { definitionRoutes } from './routes/definitions';
import { integrationRoutes } from './routes/integrations';
import { kitchenRoutes, pushKitchenTickets } from './routes/kitchen';
import { lineRoutes } from './routes/lines';
import { moneyRoutes } from './routes/money';
import { printerRoutes } from './routes/printers';
import { reportRoutes } from './routes/reports';
import { sessionRoutes } from './routes/session';
import { setupRoutes } from './routes/setup';
import { staffRoutes } from './routes/staff';
import { supportRoutes } from './routes/support';
import { ticketRoutes } from './routes/tickets';
import { venueRoutes } from './routes/venue';
import { workPeriodRoutes } from './routes/workPeriods';
import { tablePlan } from './tablePlan';
import { findSession } from './worlds';

/** The first matching route handles the request. */
const routes = [
  ...sessionRoutes,
  ...staffRoutes,
  ...definitionRoutes,
  ...venueRoutes,
  ...catalogueRoutes,
  ...printerRoutes,
  ...customerRoutes,
  ...customerDisplayRoutes,
  ...branchRoutes,
  ...setupRoutes,
  ...workPeriodRoutes,
  ...ticketRoutes,
  ...lineRoutes,
  ...kitchenRoutes,
  ...moneyRoutes,
  ...cashDeskRoutes,
  ...reportRoutes,
  ...supportRoutes,
  ...integrationRoutes,
];

const CORS = {
  'Access-Control-Allow-Origin': '*',
  'Access-Control-Allow-Headers': '*, Authorization',
  'Access-Control-Allow-Methods': 'GET, POST, PUT, PATCH, DELETE',
  'Access-Control-Max-Age': '600',
};

const MAINTENANCE_PAGE = '<!DOCTYPE html><html><body>Bakım çalışması</body></html>';

export function createCloud() {
  const server = createServer((request, response) => {
    // Catches what fails outside `handle`, such as a refused platform call or an unknown control
    // world, and answers it in the same error form.
    serve(request, response).catch((error) => respond(response, ...toFailure(error)));
  });
  serveHubs(server);
  return server;
}

async function serve(request: IncomingMessage, response: ServerResponse) {
  if (request.method === 'OPTIONS') return response.writeHead(204, CORS).end();
  const url = new URL(request.url ?? '/', 'http://cloud');
  const path = pathOf(url);
  // Read before any branch, because control, platform and REST requests all receive the parsed
  // body.
  const body = await readBody(request);

  if (path === 'health') return respond(response, 200, { status: 'ok' });
  // The caller's own host becomes the origin given to commands, so an address built from it uses
  // the port the caller reached.
  if (path.startsWith('control/'))
    return respond(response, 200, control(path, body, `http://${request.headers.host}`));
  // Platform calls return before `takeFault` below; they have their own faults, kept per platform
  // account. Their reply is sent without the `data` envelope.
  if (path.startsWith('platforms/'))
    return respond(response, 200, (await callDirectly(request, url, body)) ?? {});

  // An unknown or missing token leaves the company undefined, and then only faults that name no
  // `world` can match.
  const company = findSession(tokenOf(request))?.world.domain;
  const fault = takeFault(`${request.method} ${path}`, company);
  if (fault?.delay) await sleep(fault.delay);
  if (fault?.refuse) return respond(response, fault.status ?? 500, { message: fault.refuse });
  if (fault?.htmlPage)
    return response.writeHead(200, { ...CORS, 'Content-Type': 'text/html' }).end(MAINTENANCE_PAGE);
  // The work is done before the two checks below, so a lost answer or a late error leaves its
  // changes in place. That lets a test see what a client's retry does to a request that already
  // succeeded.
  const [status, result] = await handle(request, url, body);
  if (fault?.loseAnswer) return request.socket.destroy();
  if (fault?.failAfterWork) return respond(response, fault.failAfterWork, { message: 'Sunucu hatası' });
  respond(response, status, result);
}

type Result = [status: number, body: unknown];

type RequestHead = Pick<IncomingMessage, 'method' | 'headers'>;

/** Handles one request of the REST API. A test can call it without a socket. */
export const handle = (request: RequestHead, url: URL, body: unknown): Promise<Result> =>
  dispatch(request, pathOf(url), url.searchParams, body).catch(toFailure);

const pathOf = (url: URL) => url.pathname.slice(1).replace(/\/$/, '');

const tokenOf = ({ headers }: RequestHead) => headers.authorization?.replace('Bearer ', '');

/**
 * Tries the routes in table order and stops at the first whose method and path fit, so a specific
 * path must come before a pattern that also matches it. Nothing here checks the session; the token
 * is handed to the route.
 */
async function dispatch(
  request: RequestHead,
  path: string,
  query: URLSearchParams,
  body: unknown,
): Promise<Result> {
  const { method, headers } = request;
  const token = tokenOf(request);
  const branchId = headers['x-branch-key']?.toString();
  for (const route of routes) {
    const params = route.method === method && matchPath(route.path, path);
    if (!params) continue;
    // A name that the route's path lacks is a programming error, so it throws a plain `Error` and
    // is answered with 500 instead of a refusal's status.
    const param = (name: string) => {
      const value = params.get(name);
      if (value === undefined) throw new Error(`${route.path} has no :${name}`);
      return value;
    };
    const data = onePageOf((await route.handle({ param, query, body, token, branchId })) ?? null, query);
    // Reads never push. The lookbehind keeps support tickets out, so a path with `supportTickets`
    // does not match while `tickets` does; it does not affect `layout`. The push follows the
    // awaited handler, so clients get the changed state.
    if (method !== 'GET' && /(?<!support)ticket|layout/i.test(route.path)) pushTicketChanges(token, branchId);
    return [200, { data }];
  }
  throw new Refusal(`Bilinmeyen adres: ${method} ${path}`, 404);
}

/** Cuts the requested page out of a list. */
function onePageOf(data: unknown, query: URLSearchParams) {
  // Accepts both `PageSize` and `PaginationQuery.PageSize`. A missing parameter becomes 0, which
  // for the size means the data is returned uncut.
  const parameter = (name: string) => Number(query.get(name) ?? query.get(`PaginationQuery.${name}`));
  const size = parameter('PageSize');
  const { dataList } = (data ?? {}) as { dataList?: unknown[] };
  if (!size || !dataList) return data;
  // Pages count from 1: page 3 of size 20 starts at 60 - 20 = 40 and ends before 60. A missing
  // page number gives -1, which is raised to 0, the first page.
  const start = Math.max(parameter('PageNumber') - 1, 0) * size;
  // Only `dataList` is replaced, on a copy, so other members such as a total still describe the
  // whole list.
  return { ...(data as object), dataList: dataList.slice(start, start + size) };
}

/**
 * Does nothing without a session or a known branch, so a write that lacks the branch header still
 * succeeds but notifies no one.
 */
function pushTicketChanges(token: string | undefined, branchId = '') {
  const world = findSession(token)?.world;
  const restaurant = world?.restaurants[branchId];
  if (!world || !restaurant) return;
  push(world.domain, 'tableHub', branchId, tablePlan(restaurant));
  pushKitchenTickets(world.domain, branchId, restaurant);
}

/**
 * Only a `Refusal` chooses its own status; any other error is a 500 with its message passed to the
 * client.
 */
const toFailure = (error: Error): Result => [
  error instanceof Refusal ? error.status : 500,
  { message: error.message },
];

async function readBody(request: IncomingMessage): Promise<unknown> {
  const chunks: Buffer[] = [];
  for await (const chunk of request) chunks.push(chunk);
  const text = Buffer.concat(chunks).toString();
  try {
    return text ? JSON.parse(text) : undefined;
  } catch {
    return text;
  }
}

function respond(response: ServerResponse, status: number, body: unknown) {
  response.writeHead(status, { ...CORS, 'Content-Type': 'application/json' }).end(JSON.stringify(body));
}
