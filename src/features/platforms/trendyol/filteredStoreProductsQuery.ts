/*
 * Loads the products of one Trendyol store through the relay, using the address and credentials
 * from the branch's saved settings. The settings records are first parsed into an identity or a
 * skip reason; the product query runs only with an identity, and its reply is reduced to a plain
 * array. The identity also feeds the cache key, so another supplier, store or address reads a
 * separate entry. The hook merges both stages into one result but keeps the errors and refetches
 * of the settings apart from those of the products.
 */
import { useMemo } from 'react';
import { createQuery } from '@/data/createQuery';
import { IntegrationType } from '@/data/integrations/integrationType';
import type { IntegrationRecord } from '@/data/integrations/integrationTypes';
import { callRelay, findPayload } from '@/data/integrations/relay';
import { queryKeys } from '@/data/queryKeys';
import { findMarketplaceSettings, type MarketplaceSkipReason, useMarketplaceRecords } from '../marketplace';
import { productsRequest } from './api/requests';
import { DEFAULT_AGENT_NAME, isValidTrendyolRestaurant, type SupplierAccount } from './api/suppliers';
import { RELAY_FAILED } from './api/trendyolApi';
import { defaultTrendyolSettings, type TrendyolSettings } from './trendyolSettings';

export interface TrendyolFilteredStoreIdentity extends SupplierAccount {
  storeId: string;
  agentName: string;
}

/** As Trendyol sends it, with any further members. */
export interface TrendyolStoreProduct {
  id: string | number;
  name?: string;
  description?: string | null;
  sellingPrice?: number;
  originalPrice?: number | null;
  status: string;
}

/**
 * The parts of the identity that choose a cache entry. The API key and secret stay out of it, so a
 * change of credentials alone keeps the same entry.
 */
type StoreKey = Pick<TrendyolFilteredStoreIdentity, 'supplierId' | 'storeId' | 'baseAddress'>;

/**
 * Fills the key while there is no identity. The key is built even then, but `when` keeps the query
 * from running under it.
 */
const NO_STORE: StoreKey = { supplierId: '', storeId: '', baseAddress: '' };

export const getTrendyolFilteredStoreProductsQueryKey = (
  branchId: string,
  { supplierId, storeId, baseAddress }: StoreKey,
) => [
  ...queryKeys.platformList('trendyol', 'filtered-store-products'),
  branchId,
  supplierId,
  storeId,
  baseAddress,
];

/** The products of the first supplier's filtered store. Incomplete settings give a `skipReason`, not an error. */
export function useTrendyolFilteredStoreProductsQuery(branchId: string | undefined, enabled: boolean) {
  const records = useMarketplaceRecords(branchId, enabled, parseTrendyolFilteredStoreIdentity);
  const { identity } = records.parsed;
  const { data, isLoading, isError, error, refetch } = useStoreProductsQuery(branchId, identity, {
    enabled: records.integrationsReady,
  });
  // `isLoading` spans both stages, whereas `isError`, `error` and `refetch` belong to the products
  // only. The identity is withheld until the integrations are ready, even if one has been parsed.
  return useMemo(
    () => ({
      products: data,
      isLoading: records.integrationsLoading || isLoading,
      isError,
      error,
      refetch,
      skipReason: records.skipReason,
      integrationsIsError: records.integrationsIsError,
      integrationsError: records.integrationsError,
      refetchIntegrations: records.refetchIntegrations,
      filteredStoreIdentity: records.integrationsReady ? identity : null,
    }),
    [data, isLoading, isError, error, refetch, records, identity],
  );
}

/** Both results are null while the records are not loaded. */
export function parseTrendyolFilteredStoreIdentity(
  records: readonly IntegrationRecord[] | null | undefined,
): {
  identity: TrendyolFilteredStoreIdentity | null;
  skipReason: MarketplaceSkipReason | null;
} {
  const { settings, skipReason } = findMarketplaceSettings<TrendyolSettings>(
    records,
    IntegrationType.Trendyol,
  );
  if (!settings) return { identity: null, skipReason };
  const entry = settings.trendyolYemekRestaurants?.[0];
  if (!entry) return { identity: null, skipReason: 'no_restaurant' };
  // Written as a negated test so that a missing id is caught too: `Number(undefined)` is NaN, and
  // NaN compares false with everything. Both 42 and "42" pass, 0 does not. This check runs before
  // the credentials are looked at, so an entry lacking both reports the store.
  if (!(Number(entry.filteredStoreId) > 0)) return { identity: null, skipReason: 'no_filtered_store' };
  if (!isValidTrendyolRestaurant(entry)) return { identity: null, skipReason: 'no_integration' };
  // A value that is not text counts as empty and gives way to the default. The agent name is
  // trimmed first, so " Ajan " becomes "Ajan" and a name of blanks also gets the default.
  const identity = {
    baseAddress: textOf(settings.baseAddress) || defaultTrendyolSettings.baseAddress,
    supplierId: entry.supplierId,
    storeId: String(entry.filteredStoreId),
    apiKey: entry.apiKey,
    apiSecret: entry.apiSecret,
    agentName: textOf(settings.agentName).trim() || DEFAULT_AGENT_NAME,
  };
  return { identity, skipReason: null };
}

/**
 * Anything but an array gives an empty list, so callers can iterate without a check. The single
 * products are not validated.
 */
export function parseTrendyolProxyProductsPayload(reply: unknown): TrendyolStoreProduct[] {
  const products = findPayload(reply, 'products', { prefer: 'data' })?.products;
  return Array.isArray(products) ? products : [];
}

type QueryArgs = [
  branchId: string | undefined,
  identity: TrendyolFilteredStoreIdentity | null,
  options: { enabled: boolean },
];

const useStoreProductsQuery = createQuery<QueryArgs, unknown, TrendyolStoreProduct[]>({
  key: (branchId, identity) => getTrendyolFilteredStoreProductsQueryKey(branchId ?? '', identity ?? NO_STORE),
  when: (_branchId, identity, { enabled }) => enabled && identity !== null,
  read: async (branchId, identity) => {
    // Narrows the nullable arguments for the request. `when` tests the identity but not the
    // branch, so a missing branch id is stopped here.
    if (!branchId || !identity) throw new Error('Trendyol mağaza yapılandırması eksik');
    return callRelay(productsRequest(identity, identity.storeId), { branchKey: branchId });
  },
  pick: parseTrendyolProxyProductsPayload,
  failureText: RELAY_FAILED,
});

const textOf = (value: unknown) => (typeof value === 'string' ? value : '');
