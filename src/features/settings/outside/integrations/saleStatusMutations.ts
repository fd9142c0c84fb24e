/*
 * Changes a product's sale status on Trendyol, Getir or Migros. For the first two, the cached
 * products are changed before the request is sent and put back if it fails. Migros shows the
 * change through a pending flag in the settings store, and its cached matches are rewritten after
 * both the platform call and the storing of the match have succeeded. In each case a failure is
 * thrown again after the undo, so the caller still learns of it.
 */
import type { QueryKey } from '@tanstack/react-query';
import { log } from '@/core/log/logService';
import { queryClient } from '@/core/query/queryClient';
import { createMutation } from '@/data/createMutation';
import type { IntegrationMatch } from '@/data/integrations/integrationMatches';
import { queryKeys } from '@/data/queryKeys';
import {
  type GetirMarketplaceMenu,
  getGetirMarketplaceMenuQueryKey,
} from '@/features/platforms/getir/getirMarketplaceMenu';
import {
  type GetirSaleStatusRequest,
  updateGetirProductSaleStatusViaProxy,
} from '@/features/platforms/getir/getirRestaurantService';
import {
  type MigrosSaleStatus,
  mergeMigrosEntitySyncWithPanelStatus,
} from '@/features/platforms/outside/migros/menu/matchSyncInfo';
import { postMigrosUpdateProductStatusByStoreId } from '@/features/platforms/outside/migros/menu/migrosMenuCalls';
import { persistMigrosMatchPanelSaleStatus } from '@/features/platforms/outside/migros/menu/migrosMenuMatchService';
import type { MigrosSaleContext } from '@/features/platforms/outside/migros/menu/migrosSaleContext';
import {
  type TrendyolSaleStatusParams,
  updateTrendyolRestaurantProductSaleStatus,
} from '@/features/platforms/trendyol/api/trendyolApi';
import {
  getTrendyolFilteredStoreProductsQueryKey,
  type TrendyolFilteredStoreIdentity,
  type TrendyolStoreProduct,
} from '@/features/platforms/trendyol/filteredStoreProductsQuery';
import { useSettingsUI1Store } from '@/features/settings/store/ui1/settingsUI1Store';

// These hooks show a product's new sale status at once and take it back if the platform refuses.

interface MigrosSaleStatusChange extends MigrosSaleContext {
  branchId: string;
  productId: number;
  status: MigrosSaleStatus;
  /**
   * Its object and integrator ids also select the cached match that is rewritten after a success.
   */
  integrationMatch: IntegrationMatch;
  /** Identifies the product's row in the pending flags. */
  saleStateKey: string;
}

export const useUpdateTrendyolRestaurantProductSaleStatusMutation = saleStatusMutation(
  ({
    branchId,
    params,
  }: {
    branchId: string;
    params: TrendyolFilteredStoreIdentity & TrendyolSaleStatusParams;
  }) => {
    const { productId: id, status } = params;
    return updateOptimistically<TrendyolStoreProduct[]>({
      platform: 'Trendyol',
      productId: id,
      queryKey: getTrendyolFilteredStoreProductsQueryKey(branchId, params),
      // The last argument matters as a whole just when the cached list lacks the product: it is
      // then appended with an empty name and a price of 0 as placeholders. For a listed product,
      // its status alone is used.
      change: (products) =>
        withStatus(products, {
          id,
          name: '',
          description: null,
          sellingPrice: 0,
          originalPrice: null,
          status,
        }),
      send: () => updateTrendyolRestaurantProductSaleStatus(params, branchId),
    });
  },
);

export const useUpdateGetirProductSaleStatusMutation = saleStatusMutation(
  ({ branchId, ...request }: GetirSaleStatusRequest & { branchId: string; status: number }) => {
    const { productId: id, status, baseAddress } = request;
    return updateOptimistically<GetirMarketplaceMenu>({
      platform: 'Getir',
      productId: id,
      queryKey: getGetirMarketplaceMenuQueryKey(branchId, baseAddress),
      // The cached value is a whole menu, so it is copied with new products and keeps its other
      // members, such as the token.
      change: (menu) => ({
        ...menu,
        products: withStatus(menu.products, { id, name: '', price: 0, status }),
      }),
      send: () => updateGetirProductSaleStatusViaProxy(request, branchId),
    });
  },
);

export const useUpdateMigrosProductSaleStatusMutation = saleStatusMutation(
  async (change: MigrosSaleStatusChange) => {
    const { branchId, baseAddress, xApiKey, storeId, secretKey, productId, status, saleStateKey } = change;
    const store = useSettingsUI1Store.getState();
    const flags = store.su1Product.marketplaceMigrosSaleActiveByKey;
    // Undefined means that the row had no flag, which is different from a flag of `false`. The
    // undo needs this difference to know whether to remove the key or write the old value back.
    const previousValue = Object.keys(flags).includes(saleStateKey) ? flags[saleStateKey] : undefined;
    store.setProductSettMarketplaceMigrosSaleActive(saleStateKey, status === 'ACTIVE');
    try {
      // The platform comes first, so the match is stored with a status that the platform has
      // accepted. A failure of either call leads to the same undo.
      await postMigrosUpdateProductStatusByStoreId(
        baseAddress,
        xApiKey,
        { storeId, productId, status },
        secretKey,
      );
      await persistMigrosMatchPanelSaleStatus(branchId, change.integrationMatch, productId, status);
    } catch (error) {
      // A row that had no flag before must end up without one; writing `false` would leave a
      // pending state behind.
      if (previousValue === undefined) store.removeProductSettMarketplaceMigrosSaleActiveKey(saleStateKey);
      else store.setProductSettMarketplaceMigrosSaleActive(saleStateKey, previousValue);
      throw error;
    }
    // Once both calls have succeeded, the cached match takes over from the flag. No `await`
    // separates the two steps, so other asynchronous work cannot run between them.
    store.removeProductSettMarketplaceMigrosSaleActiveKey(saleStateKey);
    // If no matches are cached, the updater returns undefined and TanStack Query leaves the cache
    // as it is.
    queryClient.setQueryData<IntegrationMatch[]>(
      queryKeys.integrationMatches('migrosYemek', branchId),
      (matches) => matches?.map((match) => withMigrosStatus(match, change)),
    );
  },
);

/**
 * Holds the options that the three hooks share; their variables carry keys or tokens. It has to
 * stay a function declaration: the hooks above call it while the module loads, and a constant
 * defined down here would not be ready yet.
 */
function saleStatusMutation<Variables>(write: (variables: Variables) => Promise<void>) {
  return createMutation({ write, passThrough: true, hasSecrets: true });
}

interface OptimisticUpdate<Cached> {
  platform: string;
  productId: string | number;
  queryKey: QueryKey;
  /**
   * Must return a new value and leave its argument alone, because the old value is kept for the
   * undo.
   */
  change: (cached: Cached) => Cached;
  send: () => Promise<void>;
}

async function updateOptimistically<Cached>({
  platform,
  productId,
  queryKey,
  change,
  send,
}: OptimisticUpdate<Cached>) {
  // Kept for the undo. With nothing cached there is nothing to show early, but the request is sent
  // all the same.
  const previous = queryClient.getQueryData<Cached>(queryKey);
  if (previous) queryClient.setQueryData(queryKey, change(previous));
  // A read that started earlier would bring the old status back.
  await queryClient.cancelQueries({ queryKey });
  try {
    await send();
    log('MenuMatch', 'info', `${platform} urun satis durumu guncellendi`, { productId });
  } catch (error) {
    // A cache that was emptied meanwhile, by a sign-out or a change of branch, stays empty.
    queryClient.setQueryData<Cached>(queryKey, (current) => current && previous);
    log('MenuMatch', 'error', `${platform} urun satis durumu guncelleme basarisiz`, {
      error: error instanceof Error ? error.message : String(error),
    });
    // Thrown again so that the mutation counts as failed; the undo and the log entry alone would
    // make it look like a success.
    throw error;
  }
}

/** Gives the listed product the status of `added`, or appends `added` if the list lacks it. */
function withStatus<Product extends { id: string | number; status: unknown }>(
  products: Product[],
  added: Product,
): Product[] {
  // Ids are compared as text because they may be numbers or strings: a cached '5' is the same
  // product as a requested 5.
  const isChanged = ({ id }: Product) => String(id) === String(added.id);
  if (!products.some(isChanged)) return [...products, added];
  // Copies just the changed product and keeps its other fields. With a cached ayran of status 100
  // and an added one of status 200 and an empty name, the result is still called ayran, with
  // status 200.
  return products.map((product) => (isChanged(product) ? { ...product, status: added.status } : product));
}

function withMigrosStatus(
  match: IntegrationMatch,
  { integrationMatch, productId, status }: MigrosSaleStatusChange,
) {
  // All three must agree, since a match of another company can have the same two ids.
  const isChanged =
    match.integrationCompany === 'MigrosYemek' &&
    match.objectId === integrationMatch.objectId &&
    match.integratorId === integrationMatch.integratorId;
  if (!isChanged) return match;
  return {
    ...match,
    entitySyncInfo: mergeMigrosEntitySyncWithPanelStatus(match.entitySyncInfo, productId, status),
  };
}
