import type { AxiosError, AxiosRequestConfig, AxiosResponse } from 'axios';
import { log } from '../log/logService';
import { maskForLog } from '../log/maskForLog';

/** Optional global hook for inspecting traffic while debugging. */
interface FlowDebugService {
  apiRequest(method: string, url: string, body: unknown): void;
  apiResponse(method: string, url: string, body: unknown, status: number): void;
}

const debugHook = () => (globalThis as { flowDebugService?: FlowDebugService }).flowDebugService;

export function reportRequest({ method, url, data }: AxiosRequestConfig): void {
  debugHook()?.apiRequest(method?.toUpperCase() ?? 'GET', url ?? '', maskForLog(data));
}

/** Secrets cannot be masked in a body that was not parsed, so only its length is logged. */
const toLoggedBody = (body: unknown) =>
  typeof body === 'string' && body ? `[${body.length} karakter]` : body;

export function logSuccess({ config, status, data: body }: AxiosResponse): void {
  const data = toLoggedBody(body);
  const [method, url] = [config.method?.toUpperCase() ?? 'GET', config.url ?? ''];
  debugHook()?.apiResponse(method, url, maskForLog(data), status);
  log('Http', 'info', `${method} ${url}`, {
    status,
    requestBody: config.data ?? null,
    responseData: data,
  });
}

/** Skips a 401: the token refresh that follows logs its own outcome. */
export function logFailure({ config, response, message }: AxiosError): void {
  const [method, url] = [config?.method?.toUpperCase() ?? 'REQ', config?.url ?? ''];
  const status = response?.status;
  const data = toLoggedBody(response?.data ?? null);
  debugHook()?.apiResponse(method, url, maskForLog(data) ?? message, status ?? 0);
  if (status === 401) return;
  log('Http', 'error', `${method} ${url}`, {
    status,
    message: (data as { message?: string } | null)?.message ?? message,
    requestBody: config?.data ?? null,
    responseData: data,
  });
}
