import { Refusal } from './refusal';
import type { User, World } from './types';
import { findSession } from './worlds';

export type Method = 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';

/** `Body` is what the handler expects; the stand-in does not validate it. */
export interface RouteRequest<Body = unknown> {
  /** The value of a `:name` segment of the route's path. */
  param(name: string): string;
  query: URLSearchParams;
  body: Body;
  token?: string;
  branchId?: string;
}

export interface Context<Body = unknown> extends RouteRequest<Body> {
  world: World;
  user: User;
}

export interface Route {
  method: Method;
  path: string;
  /** Returns the response's `data`, or throws a `Refusal`. */
  handle(request: RouteRequest): unknown;
}

/** A route that needs no access token. */
export const publicRoute = <Body>(
  method: Method,
  path: string,
  handle: (request: RouteRequest<Body>) => unknown,
): Route => ({ method, path, handle });

/** A route that responds with 401 unless the request has a valid access token. */
export const route = <Body>(method: Method, path: string, handle: (context: Context<Body>) => unknown) =>
  publicRoute<Body>(method, path, (request) => {
    const session = findSession(request.token);
    if (!session) throw new Refusal('Oturum süresi doldu', 401);
    return handle({ ...request, world: session.world, user: session.user });
  });

export const get = (path: string, handle: (context: Context) => unknown) => route('GET', path, handle);

/** The envelope of a paged list. */
export const page = <Item>(dataList: Item[]) => ({ count: dataList.length, dataList });

/** Returns the values of the pattern's `:name` segments, or null if the path does not match. */
export function matchPath(pattern: string, path: string) {
  const parts = pattern.split('/');
  const segments = path.split('/');
  if (parts.length !== segments.length) return null;
  const params = new Map<string, string>();
  for (const [at, segment] of segments.entries()) {
    const part = parts[at];
    if (part?.startsWith(':')) params.set(part.slice(1), decodeURIComponent(segment));
    else if (part !== segment) return null;
  }
  return params;
}
