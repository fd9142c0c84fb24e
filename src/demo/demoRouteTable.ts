/*
 * Keeps the demo's routes in one module-wide list and answers requests from it. Registration
 * splits each pattern into segments; `matchDemoRoute` splits the address the same way, takes the
 * first route that fits the end of the path, and hands the captured and query values to its
 * handler. Routes must therefore be registered before the first request, specific patterns ahead
 * of general ones.
 */
import type { HttpResult } from '@/core/http/httpTypes';
import { errorText } from '@/core/utils/errors';

/** The names of a pattern's `:name` segments. */
type ParamNames<Pattern> = Pattern extends `${string}:${infer Name}/${infer Rest}`
  ? Name | ParamNames<Rest>
  : Pattern extends `${string}:${infer Name}`
    ? Name
    : never;

export interface DemoRouteContext<Param extends string = never> {
  method: string;
  /** Includes the query. */
  url: string;
  path: string;
  body?: unknown;
  /** Values of the pattern's `:name` segments, not URL-decoded. */
  params: Record<Param, string>;
  /**
   * Decoded; a repeated name keeps its last value, and a name without "=" has an empty one.
   */
  query: Record<string, string>;
}

type DemoResponse = HttpResult | null | undefined;
type DemoHandler<Param extends string = string> = (
  context: DemoRouteContext<Param>,
) => DemoResponse | Promise<DemoResponse>;

export interface DemoRoute {
  method: 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE' | 'ANY';
  /** Starts at the service name, for example "transactions/v1/tickets/:id". */
  pattern: string;
  handler: DemoHandler;
}

/**
 * The method is fixed first, so that the second call can infer the pattern's literal type and
 * offer only its own names in `params`.
 */
const route =
  (method: DemoRoute['method']) =>
  <Pattern extends string>(pattern: Pattern, handler: DemoHandler<ParamNames<Pattern>>): DemoRoute => ({
    method,
    pattern,
    handler,
  });

export const get = route('GET');
export const post = route('POST');
export const put = route('PUT');
export const patch = route('PATCH');
export const del = route('DELETE');
export const any = route('ANY');

/** The first matching route wins, so registration order matters. */
const table: (DemoRoute & { segments: string[] })[] = [];

export function registerDemoRoutes(routes: DemoRoute[]): void {
  for (const entry of routes) table.push({ ...entry, segments: segmentsOf(entry.pattern) });
}

export const registerDemoRoute = (method: DemoRoute['method'], pattern: string, handler: DemoHandler): void =>
  registerDemoRoutes([{ method, pattern, handler }]);

export function clearDemoRoutes(): void {
  table.length = 0;
}

export const demoRouteCount = (): number => table.length;

/**
 * Null means that no route matches or that the handler has returned nothing; callers cannot tell
 * the two apart. A handler that throws or rejects gives a failed result with status 500 instead of
 * a rejected promise.
 */
export async function matchDemoRoute(
  method: string,
  url: string,
  body?: unknown,
): Promise<HttpResult | null> {
  const { path, query } = stripQuery(url);
  const segments = segmentsOf(path);
  const found = table.find(
    (entry) => (entry.method === 'ANY' || entry.method === method) && matchPattern(entry.segments, segments),
  );
  if (!found) return null;
  try {
    const params = captures(found.segments, segments);
    // Awaiting inside the `try` is what lets the `catch` see a rejected promise.
    return (await found.handler({ method, url, path, body, params, query })) ?? null;
  } catch (error) {
    return {
      success: false,
      status: 500,
      error: errorText(error, 'Demo handler hatasi'),
    };
  }
}

/**
 * Empty segments drop out, so "//menus/m-1/" equals "menus/m-1".
 */
const segmentsOf = (path: string): string[] => path.split('/').filter(Boolean);

/** Matches the end of the path, ignoring the scheme, host and any prefix. */
function matchPattern(pattern: string[], path: string[]): boolean {
  // Six path segments against a pattern of four start the comparison at 2; a path shorter than the
  // pattern gives a negative offset and fails.
  const offset = path.length - pattern.length;
  return offset >= 0 && pattern.every((part, at) => part.startsWith(':') || part === path[offset + at]);
}

function captures(pattern: string[], path: string[]): Record<string, string> {
  const offset = path.length - pattern.length;
  return Object.fromEntries(
    path.slice(offset).flatMap((value, at) => {
      const part = pattern[at];
      return part?.startsWith(':') ? [[part.slice(1), value]] : [];
    }),
  );
}

function stripQuery(url: string): Pick<DemoRouteContext, 'path' | 'query'> {
  const [path = url] = url.split('?', 1);
  const pieces = url
    .slice(path.length + 1)
    .split('&')
    .filter(Boolean);
  const pairs = pieces.map((piece) => {
    // Only the first "=" separates: "d=k=v" gives `d` with the value "k=v".
    const [name = piece] = piece.split('=', 1);
    return [decoded(name), decoded(piece.slice(name.length + 1))];
  });
  return { path, query: Object.fromEntries(pairs) };
}

function decoded(text: string): string {
  try {
    // A malformed escape such as a lone "%" throws, and the text is then kept as written. A "+"
    // stays a plus and does not become a space.
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}
