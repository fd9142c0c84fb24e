/*
 * Offers the relay request and the saving of product matches as mutations whose variables carry
 * the target branch. The relay request names no queries to refresh, whereas a match save does.
 */
import { createMutation } from '@/data/createMutation';
import { queryKeys } from '@/data/queryKeys';
import { integrationCalls } from '../integrationCalls';
import type { SentMatch } from '../integrationMatches';
import { callRelay, type YemeksepetiPostIntegrationRequest } from '../relay';

/** Success only means that the relay responded. The platform's reply may still hold an error. */
export const usePostIntegrationProxyMutation = createMutation({
  write: ({ request, branchId }: { request: YemeksepetiPostIntegrationRequest; branchId: string }) =>
    callRelay(request, { branchKey: branchId }),
  failureText: 'Entegrasyon proxy istegi basarisiz',
  log: ['MenuMatch', 'Entegrasyon proxy istegi basarili', 'Entegrasyon proxy istegi basarisiz'],
});

/**
 * The refreshed keys name no branch. Query keys match by prefix, so saving for one branch also
 * marks the cached Trendyol and Getir matches of other branches as stale.
 */
export const useSaveIntegrationMatchesMutation = createMutation({
  write: ({ matchData, branchId }: { matchData: { integrationMatches: SentMatch[] }; branchId: string }) =>
    integrationCalls.saveMatches(matchData, branchId),
  refreshes: [queryKeys.integrationMatches('trendyol'), queryKeys.integrationMatches('getir')],
  failureText: 'Eslestirme kaydedilemedi',
  log: ['MenuMatch', 'Eslestirme kaydedildi', 'Eslestirme kaydetme basarisiz'],
});
