/*
 * Holds the conversions between Trendyol's data and the matching dialog, without touching any
 * state. Settings become store choices, a choice becomes the products request, and the reply is
 * joined with the stored matches and portions into rows. A row and the portion picked for it then
 * become the match to be saved.
 */
import { isRecord } from '@/core/utils/json';
import type { IntegrationMatch } from '@/data/integrations/integrationMatches';
import type { BranchMenuProduct } from '@/data/integrations/integrationTypes';
import { MethodType, relayRequest, toBasicCredentials } from '@/data/integrations/relay';
import { uri } from '@/data/restCalls';
import type { TrendyolStoreChoice } from '@/features/platforms/matching/menuMatchFields';
import type { TrendyolProductMatch } from '@/features/platforms/matching/productMatchTypes';
import type { TrendyolStoreProduct } from '@/features/platforms/trendyol/filteredStoreProductsQuery';
import {
  defaultTrendyolSettings,
  type TrendyolSettings,
} from '@/features/platforms/trendyol/trendyolSettings';
import { ACCEPT_JSON } from '../frame/platformData';
import { createLinkLookup } from '../frame/portions';

/** Product, menu item and Trendyol Yemek in the cloud's numbering. */
const MATCH_KIND = { integratorItemType: 0, objectType: 4, integrationCompany: 3 };

/**
 * The seller's fields come after the store's, so a supplierId on the store is overridden: a store
 * with 'outdated' under seller '12/34' gets '12/34'. Null settings give an empty list.
 */
export const toStoreChoices = (settings: Partial<TrendyolSettings> | null): TrendyolStoreChoice[] =>
  (settings?.trendyolYemekRestaurants ?? []).flatMap(({ stores, supplierId, apiKey, apiSecret }) =>
    (stores ?? []).map((store) => ({ ...store, supplierId, apiKey, apiSecret })),
  );

export function toProductsRequest(store: TrendyolStoreChoice, baseAddress: string | undefined) {
  // The uri tag encodes each id, so '12/34' becomes 12%2F34 and stays one path segment.
  const path = uri`/integrator/product/meal/suppliers/${store.supplierId}/stores/${store.storeId}/products`;
  return relayRequest(MethodType.Get, (baseAddress || defaultTrendyolSettings.baseAddress) + path, {
    headers: { Authorization: `Basic ${toBasicCredentials(store.apiKey, store.apiSecret)}` },
    acceptHeaders: ACCEPT_JSON,
  });
}

export function toTrendyolRows(
  reply: unknown,
  matches: readonly IntegrationMatch[],
  portions: readonly BranchMenuProduct[],
): TrendyolProductMatch[] {
  const linkOf = createLinkLookup(matches, portions);
  // A product without a status is kept, and the comparison ignores case: 'active' stays, 'PASSIVE'
  // is dropped. The link is spread last so that its fields can replace the defaults set before it,
  // such as the empty id.
  return findProducts(reply)
    .filter(({ status }) => !status || String(status).toUpperCase() === 'ACTIVE')
    .map(({ id, name, sellingPrice }) => ({
      trendyolId: id,
      trendyolName: name ?? '',
      price: sellingPrice ?? 0,
      id: '',
      ...linkOf(String(id)),
    }));
}

export const toTrendyolMatch = (row: TrendyolProductMatch, portion: BranchMenuProduct) => ({
  ...MATCH_KIND,
  integratorId: String(row.trendyolId),
  objectId: portion.portionId,
  object: '',
  objectSetting: '',
  name: row.trendyolName,
  entitySyncInfo: '',
});

/** The relay may put Trendyol's reply under `data`. */
function findProducts(reply: unknown): TrendyolStoreProduct[] {
  // Steps into one wrapper per call: { data: { products: [...] } } goes through data, then
  // products. A record with none of these keys passes on undefined, which ends as an empty list.
  if (isRecord(reply)) return findProducts(reply.products ?? reply.content ?? reply.data);
  return Array.isArray(reply) ? reply : [];
}
