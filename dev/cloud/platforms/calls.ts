/*
 * Imitates delivery platforms, reached either through the cloud's relay or directly under
 * `/platforms/<name>`. `relay` and `callDirectly` translate their own request form into one
 * `PlatformCall` and settle which world it belongs to; `perform` then records it, applies a fault
 * or runs the matching platform route. The platform account holds the state between calls:
 * received requests, pending faults and issued tokens.
 */
import { randomUUID } from 'node:crypto';
import type { IncomingMessage } from 'node:http';
import { setTimeout as sleep } from 'node:timers/promises';
import { Refusal } from '../refusal';
import { type Method, matchPath } from '../route';
import type { World } from '../types';
import { findSession, worldNamed } from '../worlds';
import type { PlatformAccount, PlatformCall } from './platform';
import { accountOf, platformNamed } from './registry';

export interface RelayRequest {
  url: string;
  methodType: number;
  headers: { headerKey: string; headerValue: string }[];
  data: string;
}

/**
 * Indexed by `methodType`: 1 is GET, 2 is POST and 5 is PATCH. Index 0 and numbers past the end
 * give undefined, which `relay` refuses.
 */
const METHODS: (Method | undefined)[] = [undefined, 'GET', 'POST', 'PUT', 'DELETE', 'PATCH'];

export const relayedAddress = (name: string) => `https://${name}.platform.test`;
export const directAddress = (origin: string, name: string) => `${origin}/platforms/${name}`;

/** Performs a relay request on the platform that its host names. */
export async function relay(world: World, { url, methodType, headers, data }: RelayRequest) {
  const { hostname, pathname, searchParams } = new URL(url);
  const method = METHODS[methodType];
  if (!method) throw new Refusal('Geçersiz istek türü');
  try {
    // The host `abc.platform.test` selects platform `abc`. Header names are lowercased to match
    // what Node gives for direct calls, so platform routes can read both alike.
    return await perform(world, hostname.replace('.platform.test', ''), {
      method,
      path: pathname,
      query: Object.fromEntries(searchParams),
      headers: Object.fromEntries(headers.map((each) => [each.headerKey.toLowerCase(), each.headerValue])),
      body: data ? JSON.parse(data) : undefined,
    });
  } catch (error) {
    // A 401 would make the till refresh its cloud token and send the request again.
    throw error instanceof Refusal && error.status === 401 ? new Refusal(error.message, 403) : error;
  }
}

/** Serves /platforms/<name>/<path>. The reply has no envelope. */
export function callDirectly(request: Pick<IncomingMessage, 'method' | 'headers'>, url: URL, body: unknown) {
  // For `/platforms/abc/orders/5` the split starts with an empty part and `platforms`, which are
  // skipped; the name is `abc` and the path `/orders/5`.
  const [, , name = '', ...segments] = url.pathname.split('/');
  const call: PlatformCall = {
    method: request.method as Method,
    path: `/${segments.join('/')}`,
    query: Object.fromEntries(url.searchParams),
    headers: request.headers as Record<string, string>,
    body,
  };
  // A platform may recognise the company from the call itself; otherwise the bearer token must
  // belong to a cloud session.
  const company = platformNamed(name).companyOf?.(call);
  const world = company
    ? worldNamed(company)
    : findSession(call.headers.authorization?.replace('Bearer ', ''))?.world;
  if (!world) throw new Refusal('Restoran tanınmıyor', 403);
  return perform(world, name, call);
}

async function perform(world: World, name: string, call: PlatformCall): Promise<unknown> {
  const account = accountOf(world, name);
  const request = `${call.method} ${call.path}`;
  // Recorded before faults and routing, so `received` also shows calls that were refused or
  // matched no route.
  account.received.push(call);

  const fault = takeFault(account, request);
  if (fault?.silentFor !== undefined) {
    // With `ref: false` the pending wait does not keep the process alive.
    await sleep(fault.silentFor, undefined, { ref: false });
    throw new Refusal('Platform yanıt vermedi', 504);
  }
  if (fault?.refuse) throw new Refusal(fault.refuse, fault.status);
  // Tests for the key, not the value, so a fault can reply with null or false.
  if (fault && 'reply' in fault) return fault.reply;

  for (const [pattern, handle] of Object.entries(platformNamed(name).routes)) {
    const params = matchPath(pattern, request);
    if (!params) continue;
    return handle({
      ...call,
      body: call.body as never,
      param: (key) => params.get(key) ?? '',
      account,
      // Issued tokens are kept on the account, so `requireToken` accepts them in later calls too.
      issueToken: () => {
        const token = `${name}-token-${randomUUID()}`;
        account.tokens.push(token);
        return token;
      },
      requireToken: (token = '') => {
        if (!account.tokens.includes(token)) throw new Refusal('Platform oturumu geçersiz', 401);
      },
    });
  }
  throw new Refusal(`Bilinmeyen platform adresi: ${request}`, 404);
}

/**
 * With `times: 2` the first match leaves 1 and the second leaves 0, which removes the fault.
 */
function takeFault({ faults }: PlatformAccount, request: string) {
  const fault = faults.find(({ on = '' }) => request.includes(on));
  if (!fault) return undefined;
  fault.times = (fault.times ?? 1) - 1;
  if (fault.times <= 0) faults.splice(faults.indexOf(fault), 1);
  return fault;
}
