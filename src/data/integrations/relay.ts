import { apiConfigService } from '@/core/config/apiConfigService';
import { httpService } from '@/core/http/httpService';
import type { HttpResult } from '@/core/http/httpTypes';
import { encodeBase64 } from '@/core/utils/base64';
import { isRecord } from '@/core/utils/json';
import { QUIET, restCalls } from '../restCalls';
import { type IntegrationCallOptions, toRequestOptions } from './integrationCalls';

/** The HTTP method of the platform call. */
export enum MethodType {
  None = 0,
  Get = 1,
  Post = 2,
  Put = 3,
  Delete = 4,
  Patch = 5,
}

export class Header {
  constructor(
    readonly headerKey: string,
    readonly headerValue: string,
  ) {}
}

/** A call that the cloud makes to a delivery platform for us. Despite its name, every connector uses it. */
export interface YemeksepetiPostIntegrationRequest {
  /** The full address, already percent-encoded. */
  url: string;
  methodType: MethodType;
  headers: Header[];
  acceptHeaders: Header[];
  /** The body as JSON text; empty when the call has none. */
  data: string;
}

interface RequestParts {
  /** In the order in which they are sent. */
  headers?: Record<string, string>;
  acceptHeaders?: Record<string, string>;
  /** Sent as JSON text. */
  body?: unknown;
}

const RELAY_PATH = 'integrations/post-integration';

/** Build the path with `uri`, so that an id cannot change it. */
export const relayRequest = (
  methodType: MethodType,
  url: string,
  { headers = {}, acceptHeaders = {}, body }: RequestParts = {},
): YemeksepetiPostIntegrationRequest => ({
  url,
  methodType,
  headers: toHeaders(headers),
  acceptHeaders: toHeaders(acceptHeaders),
  data: body === undefined ? '' : JSON.stringify(body),
});

/** The result's data is the platform's reply. A failure is left to the connector to log. */
export const callRelay = <Reply = unknown>(
  request: YemeksepetiPostIntegrationRequest,
  options?: IntegrationCallOptions,
): Promise<HttpResult<Reply>> =>
  httpService.post<Reply>(apiConfigService.integrations + RELAY_PATH, request, toRequestOptions(options));

/**
 * A reply's payload is at its top or under `data`. Returns whichever of the two has a non-empty `member`:
 * `findPayload(reply, 'token')?.token`.
 */
export function findPayload<Payload = Record<string, unknown>>(
  reply: unknown,
  member: string,
  { prefer = 'top' }: { prefer?: 'top' | 'data' } = {},
): Payload | undefined {
  if (!isRecord(reply)) return undefined;
  const places = prefer === 'top' ? [reply, reply.data] : [reply.data, reply];
  return places.find((place) => isRecord(place) && place[member]) as Payload | undefined;
}

/** What follows "Basic " in an Authorization header. */
export const toBasicCredentials = (user: string, password: string): string =>
  encodeBase64(`${user}:${password}`);

const toHeaders = (headers: Record<string, string>) =>
  Object.entries(headers).map(([name, value]) => new Header(name, value));

const { call } = restCalls('integrations', 'Yemeksepeti', QUIET);

/** Returns the platform's reply, which may still be wrapped in a `data` member. Throws on failure. */
export async function postIntegration<Reply = unknown>(
  request: YemeksepetiPostIntegrationRequest,
): Promise<Reply> {
  const result = await call<Reply>('post', RELAY_PATH, request, {
    failureText: 'postIntegration: API cagrisi basarisiz',
  });
  if (!result.success) throw new Error(result.error || 'PostIntegration başarısız');
  return result.data;
}
