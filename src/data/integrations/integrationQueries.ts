/*
 * Builds the cached query hooks for integration records, menu products, saved matches and platform
 * lists. A response travels from a reader through a `pick` function that reduces its possible
 * shapes to a plain array. The branch reads stay idle without a branch, while the platform lists
 * take no branch at all. The hooks are created while the module loads by function declarations
 * further down, which works because these are hoisted; as `const` arrow functions they would not
 * yet exist at that point.
 */
import type { HttpResult } from '@/core/http/httpTypes';
import { ONE_HOUR, queryClient } from '@/core/query/queryClient';
import { createQuery } from '../createQuery';
import { queryKeys } from '../queryKeys';
import { forBranch, QUIET, restCalls } from '../restCalls';
import type { IntegrationMatch } from './integrationMatches';
import type { BranchMenuProduct, IntegrationRecord } from './integrationTypes';

/**
 * A list arrives bare, wrapped in `data` or `dataList`, or not at all when the body is empty.
 */
type ListResponse<Item> = Item[] | { data?: Item[] | null; dataList?: Item[] | null } | null | undefined;

const { call } = restCalls('integrations', 'Integration');

/**
 * Kept apart from the hook so that the hook's own `read` can check the result before passing it
 * on.
 */
const integrationReads = branchRead<IntegrationRecord>('integrations');

export const useIntegrationsQuery = createQuery({
  key: queryKeys.integrations,
  read: async (branchId?: string): Promise<HttpResult<ListResponse<IntegrationRecord>>> => {
    const result = await integrationReads.read(branchId);
    // Looked up after the request, so the comparison uses what the cache holds when the answer
    // arrives. With three known records, a null body becomes a failure; an empty array is truthy,
    // so it passes and can replace them.
    const known = queryClient.getQueryData<IntegrationRecord[]>(queryKeys.integrations(branchId));
    // The till must not forget the platforms it sells on because of an empty body.
    if (result.success && !result.data && known?.length) {
      return { success: false, status: result.status, error: 'Entegrasyonlar alınamadı' };
    }
    return result;
  },
  pick: toRecords,
  when: Boolean,
  staleTime: ONE_HOUR,
  // Also while the till is locked: the home screen opens without the integrations service then.
  gcTime: Number.POSITIVE_INFINITY,
  failureText: 'Entegrasyonlar yuklenemedi',
});

export const useBranchMenuProductsQuery = createQuery({
  key: queryKeys.branchMenuProducts,
  ...branchRead<BranchMenuProduct>(
    'integrations/GetAllBranchMenuProduct?isAllProduct=false&isAllDatas=false',
  ),
  pick: toRecords,
  staleTime: ONE_HOUR,
  failureText: 'Sube menu urunleri yuklenemedi',
});

export const useGetirIntegrationMatchesQuery = matchesQuery(
  'getir',
  'GetirYemek',
  'Getir eslestirme kayitlari yuklenemedi',
);
export const useMigrosIntegrationMatchesQuery = matchesQuery(
  'migrosYemek',
  'MigrosYemek',
  'Migros Yemek eslestirme kayitlari yuklenemedi',
);
export const useTrendyolIntegrationMatchesQuery = matchesQuery(
  'trendyol',
  'TrendyolYemek',
  'Trendyol eslestirme kayitlari yuklenemedi',
);

export const useGetirCategoriesQuery = listQuery('getir', 'categories', 'Getir kategorileri yuklenemedi');
export const useGetirProductsQuery = listQuery('getir', 'products', 'Getir urunleri yuklenemedi');
export const useGetirMatchesQuery = listQuery('getir', 'matches', 'Getir eslestirmeleri yuklenemedi');
export const useTrendyolCategoriesQuery = listQuery(
  'trendyol',
  'categories',
  'Trendyol kategorileri yuklenemedi',
);
export const useTrendyolProductsQuery = listQuery('trendyol', 'products', 'Trendyol urunleri yuklenemedi');
export const useTrendyolMatchesQuery = listQuery(
  'trendyol',
  'matches',
  'Trendyol eslestirmeleri yuklenemedi',
);
export const useYemeksepetiProductsQuery = listQuery(
  'yemeksepeti',
  'products',
  'Yemeksepeti urunleri yuklenemedi',
);
export const useYemeksepetiMatchesQuery = listQuery(
  'yemeksepeti',
  'matches',
  'Yemeksepeti eslestirmeleri yuklenemedi',
);

/** Dialogs pass the branch only while they are open, so no branch means no request. */
function branchRead<Item>(path: string) {
  return {
    read: (branchId?: string) =>
      call<ListResponse<Item>>('get', path, undefined, { ...QUIET, ...forBranch(branchId) }),
    when: (branchId?: string) => Boolean(branchId),
  };
}

/**
 * Falls through on null or undefined only: `{ data: null, dataList: [x] }` gives `[x]`, but `{
 * data: [], dataList: [x] }` gives `[]`. A missing response gives an empty list.
 */
function toRecords<Item>(response: ListResponse<Item>): Item[] {
  return Array.isArray(response) ? response : (response?.data ?? response?.dataList ?? []);
}

/**
 * `platform` goes into the cache key and `company` into the address, and the two differ in
 * spelling, such as "getir" and "GetirYemek". Whatever refreshes these matches must use the key's
 * spelling.
 */
function matchesQuery(platform: string, company: string, failureText: string) {
  return createQuery({
    key: (branchId?: string) => queryKeys.integrationMatches(platform, branchId),
    ...branchRead<IntegrationMatch>(`integrations/all-integration-matches/${company}`),
    pick: (response) => (Array.isArray(response) ? response : (response?.data ?? [])),
    failureText,
  });
}

/**
 * The branch is neither in the key nor passed to the call, so a platform's list has one cache
 * entry. Wrapped lists are taken from `dataList` here, not from `data`.
 */
function listQuery(platform: string, list: string, failureText: string) {
  return createQuery({
    key: () => queryKeys.platformList(platform, list),
    read: () => call<ListResponse<Record<string, unknown>>>('get', `${platform}/${list}`),
    pick: (response) => (Array.isArray(response) ? response : (response?.dataList ?? [])),
    failureText,
  });
}
