/*
 * Reads, saves and deletes the matches kept for the Trendyol integration, optionally for a given
 * branch. The functions pass their call to `orLog` with a fallback, so a failed read looks like an
 * empty list and a failed write like false.
 */
import { integrationCalls } from '@/data/integrations/integrationCalls';
import type { IntegrationMatch } from '@/data/integrations/integrationMatches';
import { failureLogger } from '../failureLogger';
import { IntegrationCompanyType } from '../orderStates';

const integrationCompany = IntegrationCompanyType.TrendyolYemek;
const orLog = failureLogger('Trendyol');

export const getTrendyolIntegrationMatches = (branchKey?: string): Promise<IntegrationMatch[]> =>
  orLog('getTrendyolIntegrationMatches: Eslestirmeler alinamadi', [], () =>
    integrationCalls.getMatches(integrationCompany, branchKey),
  );

export const setTrendyolIntegrationMatches = (
  integrationMatches: IntegrationMatch[],
  branchKey?: string,
): Promise<boolean> =>
  orLog('setTrendyolIntegrationMatches: Eslestirmeler kaydedilemedi', false, async () => {
    const body = { integrationMatches, integrationCompany };
    // A reply with `success` false gives the same result as a call that failed, so the caller
    // can't tell the two apart.
    return (await integrationCalls.saveMatches(body, branchKey)).success;
  });

export const deleteTrendyolIntegrationMatches = (
  matchIds: string[],
  deleteAllMatches = false,
  branchKey?: string,
): Promise<boolean> =>
  orLog('deleteTrendyolIntegrationMatches: Eslestirmeler silinemedi', false, async () => {
    const body = { integrationCompany, matchIds, deleteAllMatches };
    return (await integrationCalls.deleteMatches(body, branchKey)).success;
  });
