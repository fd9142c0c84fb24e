/*
 * Sends REST requests through one lazily created axios client and converts responses and failures
 * into result objects, while downloads reject with a readable message. A verb goes to request,
 * which answers from the demo routes in demo mode; otherwise it checks the token, starts the
 * loading indicator and sends. The interceptors add the token and branch header, log the outcome,
 * and after a 401 refresh the token and resend once. setHttpServiceStore must run before the first
 * request, or sending fails. The session is read anew at several points, because it can change
 * while a request is under way.
 */
import {
  type AxiosError,
  type AxiosInstance,
  type AxiosRequestConfig,
  type AxiosResponse,
  create,
  type InternalAxiosRequestConfig,
  isAxiosError,
} from 'axios';
import { assertCloudAddress, cloudHeaders } from '../config/apiConfigService';
import { isSandboxMode, loadDemoMode } from './demoMode';
import { logFailure, logSuccess, reportRequest } from './httpLog';
import { CONNECTION_ERROR, type HttpBlobResult, type HttpRequestOptions, type HttpResult } from './httpTypes';
import { dropNullEntries, isUnusableBody } from './responseBody';
import { type SessionUser, sessionProof, sessionSource } from './sessionSource';
import {
  ensureValidToken,
  RefreshError,
  refreshAuthLogic,
  refreshToken,
  waitForRecovery,
} from './tokenRefresh';

/**
 * Merged into axios's own type, so both flags travel with the request to the interceptors and to
 * its resend.
 */
declare module 'axios' {
  interface AxiosRequestConfig {
    skipAuth?: boolean;
    /** Marks the retry after a token refresh. A second 401 is returned to the caller. */
    isResend?: boolean;
  }
}

type Method = 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';

const REQUEST_TIMEOUT = 30_000;
const DOWNLOAD_TIMEOUT = 60_000;

let getClient: (() => AxiosInstance) | null = null;

/** Start-up calls this once. The client is created on first use, so the sign-in form does not wait for axios. */
export function setHttpServiceStore(): void {
  let client: AxiosInstance | undefined;
  getClient = () => {
    // cloudHeaders is read when the client is created, so its headers stay fixed until
    // setHttpServiceStore runs again.
    client ??= createClient();
    return client;
  };
}

function createClient(): AxiosInstance {
  const client = create({ timeout: REQUEST_TIMEOUT, headers: cloudHeaders() });
  client.interceptors.request.use(addSession);
  client.interceptors.response.use((response) => {
    // Only a status that axios accepts, by default 2xx, arrives here. A request without the token
    // says nothing about the session.
    if (!response.config.skipAuth) sessionProof.isGiven = true;
    logSuccess(response);
    return response;
  }, resendAfter401);
  return client;
}

async function addSession(request: InternalAxiosRequestConfig): Promise<InternalAxiosRequestConfig> {
  if (!request.skipAuth) {
    if (!request.isResend) await waitForRecovery();
    // Read after the wait, so a renewed token is used. On a resend it replaces the refused one in
    // the copied headers.
    const token = sessionSource.accessToken();
    if (token) request.headers.set('Authorization', `Bearer ${token}`);
    const branchId = sessionSource.branchId();
    // The caller's header wins. A resend also keeps the branch of the first attempt, because its
    // headers are copied.
    if (branchId && !request.headers.has('x-branch-key')) request.headers.set('x-branch-key', branchId);
  }
  reportRequest(request);
  return request;
}

async function resendAfter401(error: AxiosError): Promise<unknown> {
  logFailure(error);
  const request = error.config;
  // In demo mode a download still goes to the cloud, whose refusal must not end the demo.
  if (isSandboxMode()) throw error;
  if (error.response?.status !== 401 || !request || request.skipAuth || request.isResend) throw error;
  // Takes the token that this request carried, since the session may hold another by now. 'Bearer
  // old' gives old; no header gives null.
  const rejectedToken = String(request.headers.get('Authorization') ?? '').replace('Bearer ', '') || null;
  if (!(await refreshAuthLogic(rejectedToken))) throw error;
  return getClient?.().request({ ...request, isResend: true });
}

async function request<Data>(
  method: Method,
  url: string,
  body: unknown,
  options: HttpRequestOptions = {},
): Promise<HttpResult<Data>> {
  if (isSandboxMode()) return handleSandbox<Data>(method, url, body);
  // Captured before the first await, so a change of session during the token check is noticed too.
  const sender = options.skipAuth ? null : sessionSource.user();
  if (!options.skipAuth) await ensureValidToken();
  return withLoading(options, async () => {
    try {
      const response = await send({ ...requestConfig(options), method, url, data: body });
      // axios counts a page sent with status 200 as a success. The error thrown here carries no
      // response, so the result has status 0.
      if (isUnusableBody(response.data, response.headers['content-type'])) throw new Error(CONNECTION_ERROR);
      if (sender && isFromEarlierSession(sender, method)) throw new Error('Oturum kapandı.');
      return formatResponse<Data>(response);
    } catch (error) {
      return formatError(error);
    }
  });
}

/** A write's response survives a PIN switch within the company: its kitchen slip is still to be printed. */
function isFromEarlierSession(sender: SessionUser, method: Method): boolean {
  const user = sessionSource.user();
  if (!user || user.companyId !== sender.companyId) return true;
  return method === 'GET' && user.id !== sender.id;
}

async function handleSandbox<Data>(method: Method, url: string, body: unknown): Promise<HttpResult<Data>> {
  try {
    const demo = await loadDemoMode();
    demo.ensureDemoRoutesRegistered();
    return ((await demo.matchDemoRoute(method, url, body)) ?? demo.sandboxFallback()) as HttpResult<Data>;
  } catch (error) {
    return formatError(error);
  }
}

/**
 * An undefined timeout is left out, because as a member it would overwrite getBlob's 60 seconds in
 * the spread.
 */
const requestConfig = ({ headers, skipAuth, timeout }: HttpRequestOptions): AxiosRequestConfig => ({
  headers,
  skipAuth,
  ...(timeout === undefined ? {} : { timeout }),
});

async function send(config: AxiosRequestConfig) {
  if (!getClient) throw new Error('[httpService] setHttpServiceStore() cagrilmali.');
  assertCloudAddress(config.url ?? '');
  return getClient().request(config);
}

async function withLoading<Result>(options: HttpRequestOptions, run: () => Promise<Result>): Promise<Result> {
  handleLoadingStart(options);
  try {
    // Without await, finally would run at once and stop the indicator while the request is still
    // under way.
    return await run();
  } finally {
    handleLoadingStop(options);
  }
}

function handleLoadingStart({ showLoading, loadingMessage }: HttpRequestOptions): void {
  // An unset option shows the indicator. The stop uses the same test, so starts and stops stay
  // paired.
  if (showLoading !== false) sessionSource.ui()?.uiStartLoading(loadingMessage);
}

function handleLoadingStop({ showLoading }: HttpRequestOptions): void {
  if (showLoading !== false) sessionSource.ui()?.uiStopLoading();
}

function formatResponse<Data>({ data, status }: AxiosResponse): HttpResult<Data> {
  // The body { data: { id: 1 } } gives { id: 1 }; when the inner data is null, the whole body is
  // returned. An inner 0, false or empty text is kept as the data.
  return { success: true, data: dropNullEntries(data?.data ?? data), status };
}

function formatError(error: unknown): HttpResult<never> {
  const { response } = error as AxiosError<Record<string, unknown>>;
  const body = response?.data && typeof response.data === 'object' ? response.data : {};
  const errors = Array.isArray(body.errors) && body.errors.join(', ');
  // In order of preference. The false of a missing errors list and the empty text of an empty one
  // are skipped by the search below.
  const texts = [body.message, errors, body.detail, transportText(error)];
  const status = response?.status ?? (error instanceof RefreshError ? error.status : 0);
  const { metadata } = body;
  return {
    success: false,
    error: texts.find((text): text is string => typeof text === 'string' && text !== '') ?? 'Bir hata oluştu',
    status,
    ...(typeof metadata === 'object' && metadata !== null
      ? { metadata: metadata as Record<string, unknown> }
      : {}),
  };
}

/** Replaces axios's English messages with Turkish ones. */
function transportText(error: unknown): string {
  const { response, message } = error as AxiosError;
  // Errors that do not come from axios, such as a dropped response or a missing setting, keep
  // their own text.
  if (!isAxiosError(error)) return message;
  return response ? `Sunucu isteği yerine getiremedi (${response.status}).` : CONNECTION_ERROR;
}

async function getBlob(url: string, options: HttpRequestOptions = {}): Promise<HttpBlobResult> {
  if (!options.skipAuth) await ensureValidToken();
  return withLoading(options, async () => {
    try {
      const response = await send({
        timeout: DOWNLOAD_TIMEOUT,
        ...requestConfig(options),
        url,
        responseType: 'blob',
      });
      const texts = Object.entries(response.headers).filter(([, value]) => typeof value === 'string');
      const headers = Object.fromEntries(texts.map(([name, value]) => [name.toLowerCase(), value]));
      return { blob: response.data, headers };
    } catch (error) {
      const { response } = error as AxiosError;
      // statusText can be empty, so || rather than ?? moves on to the next text.
      throw new Error(response?.statusText || transportText(error) || 'Dosya indirilemedi');
    }
  });
}

/** The REST client. The verbs never throw: a failed request is returned as a failed result. */
export const httpService = {
  get: <Data = unknown>(url: string, options?: HttpRequestOptions) =>
    request<Data>('GET', url, undefined, options),
  post: <Data = unknown>(url: string, body?: unknown, options?: HttpRequestOptions) =>
    request<Data>('POST', url, body, options),
  put: <Data = unknown>(url: string, body?: unknown, options?: HttpRequestOptions) =>
    request<Data>('PUT', url, body, options),
  patch: <Data = unknown>(url: string, body?: unknown, options?: HttpRequestOptions) =>
    request<Data>('PATCH', url, body, options),
  // The body comes with the options here. requestConfig does not pass it on, so it is handed over
  // separately.
  delete: <Data = unknown>(url: string, options?: HttpRequestOptions & { body?: unknown }) =>
    request<Data>('DELETE', url, options?.body, options),
  getBlob,
  refreshToken,
  forceStopLoading: () => sessionSource.ui()?.uiForceStopLoading(),
  getClientInstance: () => getClient?.() ?? null,
  setStore: setHttpServiceStore,
};

/** @public */
export default httpService;
