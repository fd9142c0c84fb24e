import type { AxiosError, AxiosRequestConfig, AxiosResponse } from 'axios';
import { log, logService } from '../log/logService';
import { maskForLog } from '../log/maskForLog';

/** A host may install this to watch the traffic while it looks for a fault. */
interface FlowDebugService {
  apiRequest(method: string, url: string, body: unknown): void;
  apiResponse(method: string, url: string, body: unknown, status: number): void;
}

const debugHook = () => (globalThis as { flowDebugService?: FlowDebugService }).flowDebugService;

export function reportRequest({ method, url, data }: AxiosRequestConfig): void {
  debugHook()?.apiRequest(method?.toUpperCase() ?? 'GET', url ?? '', maskForLog(data));
}

export function logSuccess({ config, status, data }: AxiosResponse): void {
  if (!logService.isEnabled() && !debugHook()) return;
  const method = config.method?.toUpperCase() ?? 'GET';
  const responseData = maskForLog(data);
  debugHook()?.apiResponse(method, config.url ?? '', responseData, status);
  log('Http', 'info', `${method} ${config.url}`, {
    status,
    requestBody: maskForLog(config.data ?? null),
    responseData,
  });
}

/** A 401 is left out: the refresh that follows it reports for itself. */
export function logFailure({ config, response, message }: AxiosError): void {
  if (!logService.isEnabled() && !debugHook()) return;
  const method = config?.method?.toUpperCase() ?? 'REQ';
  const responseData = maskForLog(response?.data ?? null);
  debugHook()?.apiResponse(method, config?.url ?? '', responseData ?? message, response?.status ?? 0);
  if (response?.status === 401) return;
  log('Http', 'error', `${method} ${config?.url}`, {
    status: response?.status,
    message: (response?.data as { message?: string } | null)?.message ?? message,
    requestBody: maskForLog(config?.data ?? null),
    responseData,
  });
}
