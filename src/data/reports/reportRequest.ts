import { apiConfigService } from '@/core/config/apiConfigService';
import { httpService } from '@/core/http/httpService';
import type { HttpRequestOptions, HttpResult } from '@/core/http/httpTypes';
import { uri } from '../restCalls';

/** `path` already has a query; the branches are appended to it. */
export function getReport<Data>(
  path: string,
  branchIds: string[] | undefined,
  options?: HttpRequestOptions,
): Promise<HttpResult<Data>> {
  const branches = (branchIds ?? []).map((id) => uri`&BranchIds=${id}`).join('');
  return httpService.get<Data>(apiConfigService.reports + path + branches, options);
}

/** Report queries hold null for a failed request, so they are not retried. */
export const dataOrNull = async <Data>(request: Promise<HttpResult<Data>>): Promise<Data | null> =>
  (await request).data || null;
