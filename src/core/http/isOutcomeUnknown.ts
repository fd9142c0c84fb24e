import type { HttpResult } from './httpTypes';

/**
 * True if a failed write may have been carried out, so it must be looked up before a retry.
 * Status 0 covers no response, an HTML page, a truncated body and a response dropped after a sign-out.
 */
export const isOutcomeUnknown = ({ success, status }: Pick<HttpResult, 'success' | 'status'>): boolean =>
  !success && (status === 0 || status === 408 || status >= 500);
