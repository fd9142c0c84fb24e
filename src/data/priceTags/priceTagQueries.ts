/*
 * Wraps the reads of the price tag services as queries. The arguments of a query form its cache
 * key and also reach `read`. Queries that need an id carry `when: Boolean`, so they wait while it
 * is empty or absent.
 */
import type { HttpResult } from '@/core/http/httpTypes';
import { FIVE_MINUTES } from '@/core/query/queryClient';
import { createQuery, succeeded } from '../createQuery';
import { queryKeys } from '../queryKeys';
import { branchPriceTagService, priceTagBranchPriceService } from './branchPriceServices';
import { bulkPriceListService } from './bulkPriceListService';
import { priceTagService } from './priceTagService';
import type { PriceTag } from './priceTagTypes';

/** The branch only selects the cache entry; the request uses the current branch. */
export const usePriceTagsQuery = createQuery({
  // A missing status gets the same key as "All", which is also the default of `getAllPriceTags`,
  // so both forms share one cache entry per branch.
  key: (status?: string, branchId?: string) => queryKeys.priceTags(status ?? 'All', branchId),
  read: (status?: string, _branchId?: string) => priceTagService.getAllPriceTags(status),
  staleTime: FIVE_MINUTES,
  failureText: 'Fiyat etiketleri yuklenemedi',
});

export const usePriceTagByIdQuery = createQuery({
  key: queryKeys.priceTag,
  // Without an id the result is a success holding null, and no request is made.
  read: async (priceTagId?: string): Promise<HttpResult<PriceTag | null>> =>
    priceTagId ? priceTagService.getPriceTagById(priceTagId) : succeeded(null),
  when: Boolean,
  // The dialog would show prices that are older than the last save.
  gcTime: 0,
  failureText: 'Fiyat etiketi yuklenemedi',
});

export const usePriceTagProductsQuery = createQuery({
  key: queryKeys.priceTagProducts,
  read: async (menuId?: string) => (menuId ? priceTagService.getProductsByMenuId(menuId) : succeeded([])),
  when: Boolean,
  failureText: 'Menu urunleri yuklenemedi',
});

export const useBranchPriceTagsQuery = createQuery({
  key: queryKeys.branchPriceTags,
  // The default only satisfies the service's string parameter; `when` holds the query back before
  // an empty id could reach the path.
  read: (branchId = '') => branchPriceTagService.getByBranch(branchId),
  when: Boolean,
  fallback: [],
});

export const usePriceTagBranchPricesQuery = createQuery({
  key: queryKeys.priceTagBranchPrices,
  ofBranch: true,
  read: (priceTagId = '') => priceTagBranchPriceService.getMatrix(priceTagId),
  when: Boolean,
  fallback: null,
});

export const useBulkPriceListQuery = createQuery({
  key: queryKeys.bulkPriceList,
  ofBranch: true,
  read: (menuId = '') => bulkPriceListService.getBulkPriceList(menuId),
  when: Boolean,
  fallback: [],
});
