/*
 * Links the matching dialogs to the query cache. It reads a platform's stored settings, marks its
 * matches as stale after a change, and hands out matches and portions for code that runs outside a
 * render.
 */
import type { QueryKey } from '@tanstack/react-query';
import { useMemo } from 'react';
import { queryClient } from '@/core/query/queryClient';
import type { IntegrationMatch } from '@/data/integrations/integrationMatches';
import { useIntegrationsQuery } from '@/data/integrations/integrationQueries';
import type { BranchMenuProduct } from '@/data/integrations/integrationTypes';
import { queryKeys } from '@/data/queryKeys';
import { findMarketplaceSettings } from '@/features/platforms/marketplace';

type CachePlatform = 'getir' | 'trendyol';

export const ACCEPT_JSON = { Accept: 'application/json' };

/** The settings keep their identity until their stored text changes. Null if absent or malformed. */
export function usePlatformSettings<Settings>(branchId: string, type: string) {
  const { data, isLoading } = useIntegrationsQuery(branchId);
  const value = data?.find(({ integrationCompanyType }) => integrationCompanyType === type)?.value;
  // The parser gets a one-item list rebuilt from `type` and `value`, so the memo depends on these
  // two alone. With `data` as the dependency, a refetch that changed some other integration would
  // yield a new settings object.
  const settings = useMemo(
    () => findMarketplaceSettings<Settings>([{ integrationCompanyType: type, value }], type).settings,
    [type, value],
  );
  return { settings, isLoading };
}

export const reloadMatches = (platform: CachePlatform, branchId: string) =>
  queryClient.invalidateQueries({ queryKey: queryKeys.integrationMatches(platform, branchId) });

/** The cached matches and portions once their running reads have ended. Undefined where no read succeeded. */
export async function settledLinks(platform: CachePlatform, branchId: string) {
  const [matches, portions] = await Promise.all([
    settled<IntegrationMatch[]>(queryKeys.integrationMatches(platform, branchId)),
    settled<BranchMenuProduct[]>(queryKeys.branchMenuProducts(branchId)),
  ]);
  return { matches, portions };
}

/**
 * The 'fetching' filter picks just reads that are under way, and `cancelRefetch: false` joins them
 * instead of starting new ones. With none running it goes straight to the cache. A failed read
 * does not reject here; the last good data, if there is any, is returned.
 */
async function settled<Data>(queryKey: QueryKey) {
  await queryClient.refetchQueries({ queryKey, fetchStatus: 'fetching' }, { cancelRefetch: false });
  return queryClient.getQueryData<Data>(queryKey);
}
