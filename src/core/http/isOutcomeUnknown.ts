import type { HttpResult } from './httpTypes';

/**
 * True if a failed write may have been carried out, so it must be looked up before a retry.
 * Status 0 covers no response, an HTML page, a truncated body and a response dropped after a sign-out.
 */
export const isOutcomeUnknown = ({ success, status }: Pick<HttpResult, 'success' | 'status'>): boolean =>
  !success && (status === 0 || status === 408 || status >= 500);

/** A lost session or too many requests say nothing about the request itself. */
const NO_REFUSAL = [401, 429];

/** True if the server has refused a write and would refuse it again. */
export const isRefusedForGood = (result: Pick<HttpResult, 'success' | 'status'>): boolean =>
  !result.success && !isOutcomeUnknown(result) && !NO_REFUSAL.includes(result.status);
