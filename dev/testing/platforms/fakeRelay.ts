import { httpService } from '@/core/http/httpService';
import type { HttpRequestOptions, HttpResult } from '@/core/http/httpTypes';
import type { IntegrationRecord } from '@/data/integrations/integrationTypes';
import { MethodType, type YemeksepetiPostIntegrationRequest } from '@/data/integrations/relay';
import { answer, refusal } from '../answers';

type RelayRequest = YemeksepetiPostIntegrationRequest;
type Outcome = HttpResult | Promise<HttpResult>;

interface CloudCall {
  /** "METHOD address". */
  line: string;
  body?: unknown;
  options?: HttpRequestOptions;
}

/**
 * Replaces `httpService` until the next call of this function. A rule applies to requests, relayed or not, whose
 * "METHOD address" contains its text, and the latest rule wins. Without one a request succeeds with `{}`.
 */
export function fakeRelay() {
  const requests: RelayRequest[] = [];
  const cloudCalls: CloudCall[] = [];
  const records: IntegrationRecord[] = [];
  const rules: { text: string; respond: (body: never) => Outcome }[] = [];

  async function handle(call: CloudCall) {
    cloudCalls.push(call);
    const relayed = call.line.endsWith('/post-integration') ? (call.body as RelayRequest) : undefined;
    if (relayed) requests.push(relayed);
    const line = relayed ? toLine(relayed) : call.line;
    const rule = rules.find(({ text }) => line.includes(text));
    if (rule) return rule.respond(call.body as never) as HttpResult<never>;
    return answer(!relayed && /^GET .*\/integrations$/.test(line) ? records : {});
  }

  jest
    .spyOn(httpService, 'get')
    .mockImplementation((url, options) => handle({ line: `GET ${url}`, options }));
  jest
    .spyOn(httpService, 'delete')
    .mockImplementation((url, options) => handle({ line: `DELETE ${url}`, body: options?.body, options }));
  for (const verb of ['post', 'put', 'patch'] as const) {
    jest
      .spyOn(httpService, verb)
      .mockImplementation((url, body?, options?) =>
        handle({ line: `${verb.toUpperCase()} ${url}`, body, options }),
      );
  }

  const on = <Body = RelayRequest>(text: string, respond: (body: Body) => Outcome) =>
    void rules.unshift({ text, respond });

  return {
    /** The relay requests, oldest first. */
    requests,
    /** The same as "METHOD address". */
    lines: () => requests.map(toLine),
    /** Every call of `httpService`, with its options. */
    cloudCalls,
    on,
    reply: (text: string, data: unknown) => on(text, () => answer(data)),
    refuse: (text: string, error?: string, status = 400) => on(text, () => ({ ...refusal(error), status })),
    /** Adds an integration record. Text is stored as it is, to test malformed settings. */
    storeSettings: (integrationCompanyType: string, settings: object | string) => {
      const value = typeof settings === 'string' ? settings : JSON.stringify(settings);
      records.push({ integrationCompanyType, isActive: true, value });
    },
  };
}

const toLine = ({ methodType, url }: RelayRequest) => `${MethodType[methodType].toUpperCase()} ${url}`;
