/*
 * Builds mutation hooks that post to the integrations service on behalf of a delivery platform.
 * The two factories derive both the request path and the refreshed cache keys from one platform
 * name, so the two stay in step. They are function declarations because the exported constants
 * call them while the module is still loading, before their place in the text is reached.
 */
import { apiConfigService } from '@/core/config/apiConfigService';
import { httpService } from '@/core/http/httpService';
import { createMutation } from '@/data/createMutation';
import { queryKeys } from '@/data/queryKeys';

// Platform operations that the integrations service carries out itself.

type Platform = 'Getir' | 'Trendyol' | 'Yemeksepeti';

export const useGetirLoginMutation = createMutation({
  write: (credentials: object) => post('getir/login', credentials),
  hasSecrets: true,
  refreshes: [queryKeys.integrations(), ['getir']],
  failureText: 'Getir giris yapilamadi',
  log: ['Integration', 'Getir giris basarili', 'Getir giris basarisiz'],
});

export const useGetirSyncCategoriesMutation = syncMutation('Getir', 'sync-categories', {
  success: 'Getir kategoriler senkronize edildi',
  failure: 'Getir kategori senkronizasyonu basarisiz',
  failureText: 'Kategoriler senkronize edilemedi',
});

export const useTrendyolSyncProductsMutation = syncMutation('Trendyol', 'sync-products', {
  success: 'Trendyol urunler senkronize edildi',
  failure: 'Trendyol urun senkronizasyonu basarisiz',
  failureText: 'Urunler senkronize edilemedi',
});

export const useGetirUpdateMatchesMutation = updateMatchesMutation('Getir');
export const useTrendyolUpdateMatchesMutation = updateMatchesMutation('Trendyol');
export const useYemeksepetiUpdateMatchesMutation = updateMatchesMutation('Yemeksepeti');

function syncMutation(
  name: Platform,
  action: string,
  { success, failure, failureText }: Record<'success' | 'failure' | 'failureText', string>,
) {
  // The lower-case name serves the path and the cache keys: 'Getir' with 'sync-categories' posts
  // to `getir/sync-categories`. Both the categories and the products list are refreshed, whichever
  // of the two was synchronised.
  const platform = name.toLowerCase();
  return createMutation<void, Awaited<ReturnType<typeof post>>, []>({
    write: () => post(`${platform}/${action}`, {}),
    refreshes: ['categories', 'products'].map((list) => queryKeys.platformList(platform, list)),
    failureText,
    log: ['Integration', success, failure],
  });
}

function updateMatchesMutation(name: Platform) {
  const platform = name.toLowerCase();
  return createMutation({
    write: (matches: object) => post(`${platform}/update-matches`, matches),
    refreshes: [queryKeys.platformList(platform, 'matches')],
    failureText: 'Eslestirmeler guncellenemedi',
    log: ['Integration', `${name} eslestirmeler guncellendi`, `${name} eslestirme guncelleme basarisiz`],
  });
}

/**
 * May stand below its users, as a `const`, because `write` runs when a mutation is triggered, by
 * which time the module has finished loading.
 */
const post = (path: string, body: object) => httpService.post(apiConfigService.integrations + path, body);
