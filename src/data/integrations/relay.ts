import { QUIET, restCalls } from '../restCalls';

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

const { call } = restCalls('integrations', 'Yemeksepeti', QUIET);

/** Returns the platform's reply, which may still be wrapped in a `data` member. Throws on failure. */
export async function postIntegration<Reply = unknown>(
  request: YemeksepetiPostIntegrationRequest,
): Promise<Reply> {
  const result = await call<Reply>('post', 'integrations/post-integration', request, {
    failureText: 'postIntegration: API cagrisi basarisiz',
  });
  if (!result.success) throw new Error(result.error || 'PostIntegration başarısız');
  return result.data;
}
