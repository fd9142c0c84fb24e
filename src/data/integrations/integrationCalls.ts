import { apiConfigService } from '@/core/config/apiConfigService';
import { httpService } from '@/core/http/httpService';
import type { HttpRequestOptions } from '@/core/http/httpTypes';
import { toList } from '@/core/http/toList';
import { forGivenBranch, uri } from '../restCalls';
import type { IntegrationMatch, IntegrationMatchesState, SentMatch } from './integrationMatches';
import type { IntegrationRecord } from './integrationTypes';

export interface IntegrationCallOptions {
  /** The current branch when absent or empty. */
  branchKey?: string;
  /** Off by default. */
  showLoading?: boolean;
}

/**
 * The records and product matches that the connectors share. Failures are left to the connector to log under
 * its own category; a failed read returns an empty list, so never save one back.
 */
export const integrationCalls = {
  getRecords: (branchKey?: string, onReadFailure?: () => void) =>
    getList<IntegrationRecord>('integrations', branchKey, onReadFailure),

  /** Creates or replaces the branch's record of that type. */
  saveRecord: (
    record: { integrationCompanyType: string; value: string; isActive: boolean },
    options?: IntegrationCallOptions,
  ) => httpService.patch(addressOf('integrations'), record, toRequestOptions(options)),

  getMatches: (company: string, branchKey?: string) =>
    getList<IntegrationMatch>(uri`integrations/all-integration-matches/${company}`, branchKey),

  saveMatches: (body: { integrationMatches: SentMatch[]; integrationCompany?: string }, branchKey?: string) =>
    httpService.post(
      addressOf('integrations/set-integration-matches'),
      body,
      toRequestOptions({ branchKey, showLoading: true }),
    ),

  deleteMatches: (body: IntegrationMatchesState['remove'], branchKey?: string) =>
    httpService.delete(addressOf('integrations/delete-integration-matches'), {
      ...toRequestOptions({ branchKey, showLoading: true }),
      body,
    }),
};

export const toRequestOptions = ({
  branchKey,
  showLoading = false,
}: IntegrationCallOptions = {}): HttpRequestOptions => ({
  showLoading,
  ...forGivenBranch(branchKey || undefined),
});

const addressOf = (path: string) => apiConfigService.integrations + path;

async function getList<Item>(path: string, branchKey?: string, onReadFailure?: () => void): Promise<Item[]> {
  const { success, data } = await httpService.get(addressOf(path), toRequestOptions({ branchKey }));
  if (!success) onReadFailure?.();
  return toList<Item>(data);
}
