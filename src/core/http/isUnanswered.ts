import type { HttpResult } from './httpTypes';

const NO_ANSWER = [0, 408, 502, 504];

/** The network gave up before the cloud had answered. Any other failure is a refusal: nothing was done. */
export const isUnanswered = ({ success, status }: Pick<HttpResult, 'success' | 'status'>): boolean =>
  !success && NO_ANSWER.includes(status);
