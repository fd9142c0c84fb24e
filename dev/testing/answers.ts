/*
 * Builds HTTP results for three cases: success with data, a refusal with status 400, and no
 * connection with status 0.
 */
import type { HttpResult } from '@/core/http/httpTypes';

// Responses as `httpService` returns them.

export const answer = (data: unknown = null) => ({ success: true, status: 200, data }) as HttpResult<never>;

export const refusal = (error = 'Hayır'): HttpResult<never> => ({ success: false, status: 400, error });

export const noAnswer: HttpResult<never> = { success: false, status: 0, error: 'Bağlantı yok' };
