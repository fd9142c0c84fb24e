import { useMemo } from 'react';
import { isRecord, parseJson } from '@/core/utils/json';
import { useIntegrationsQuery } from '@/data/integrations/integrationQueries';
import type { IntegrationRecord } from '@/data/integrations/integrationTypes';

/** Why a query against a platform does not run. */
export type MarketplaceSkipReason =
  | 'no_branch'
  | 'no_integration'
  | 'invalid_json'
  | 'no_credentials'
  | 'not_enabled'
  | 'no_store_restaurant'
  | 'no_restaurant'
  | 'no_filtered_store';

/** Both results are null while the records are not loaded. A record that names its type only in `code` is ignored. */
export function findMarketplaceSettings<Settings>(
  records: readonly IntegrationRecord[] | null | undefined,
  type: string,
): { settings: Partial<Settings> | null; skipReason: MarketplaceSkipReason | null } {
  if (!records) return { settings: null, skipReason: null };
  const value = records.find(({ integrationCompanyType }) => integrationCompanyType === type)?.value;
  if (!value) return { settings: null, skipReason: 'no_integration' };
  const parsed = parseJson(value);
  if (parsed === undefined) return { settings: null, skipReason: 'invalid_json' };
  const [settings] = [parsed].flat();
  return { settings: (isRecord(settings) ? settings : {}) as Partial<Settings>, skipReason: null };
}

/** Reads the branch's integration records while `enabled` and parses them when they change. `parse` must be stable. */
export function useMarketplaceRecords<Parsed extends { skipReason: MarketplaceSkipReason | null }>(
  branchId: string | undefined,
  enabled: boolean,
  parse: (records: IntegrationRecord[] | undefined) => Parsed,
) {
  const { data, isFetched, isLoading, isError, error, refetch } = useIntegrationsQuery(
    enabled ? branchId : undefined,
  );
  const isActive = enabled && Boolean(branchId);
  const records = isActive ? data : undefined;
  const parsed = useMemo(() => parse(records), [parse, records]);
  const skipReason: MarketplaceSkipReason | null = enabled && !branchId ? 'no_branch' : parsed.skipReason;

  return useMemo(
    () => ({
      parsed,
      skipReason,
      integrationsReady: isActive && isFetched && !isLoading && !isError,
      integrationsLoading: isActive && isLoading,
      integrationsIsError: enabled && isError,
      integrationsError: error,
      refetchIntegrations: refetch,
    }),
    [parsed, skipReason, isActive, enabled, isFetched, isLoading, isError, error, refetch],
  );
}
