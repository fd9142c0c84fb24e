import { log } from '@/core/log/logService';
import { errorText } from '@/core/utils/errors';
import type { ConnectorCallbacks } from '../connectorCallbacks';

export interface TrendyolOperationResult {
  success: boolean;
  message: string;
  /** Present only when a status was sent or set. */
  data?: { status: string };
}

/** Logs "operation: text", notifies the host and returns the failure as a result. */
export function reportFailure(
  host: ConnectorCallbacks,
  operation: string,
  text: string,
  error: unknown,
  data?: Record<string, unknown>,
): TrendyolOperationResult {
  const message = errorText(error);
  log('Trendyol', 'error', `${operation}: ${text}`, { ...data, error: message });
  host.onError?.(error, operation);
  return { success: false, message };
}
