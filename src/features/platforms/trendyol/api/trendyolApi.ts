import { callRelay, findPayload, type YemeksepetiPostIntegrationRequest } from '@/data/integrations/relay';
import { failureLogger } from '@/features/platforms/failureLogger';
import { storedOrderOf } from '@/features/platforms/tickets/savedOrders';
import { trace } from '@/features/printing/diagnostics';
import { UNREADABLE_ORDER } from '../orders/orderTexts';
import type { TrendyolOrder, TrendyolOrderHolder } from '../orders/orderTypes';
import type { TrendyolSettings } from '../trendyolSettings';
import type { TrendyolStatus } from '../trendyolStates';
import { postTrendyolIntegration } from './circuitBreaker';
import {
  packageStatusRequest,
  packagesRequest,
  productStatusRequest,
  productsRequest,
  storeStatusRequest,
  storesRequest,
} from './requests';
import { findSupplier, isValidTrendyolRestaurant, type SupplierAccount, toAccount } from './suppliers';

type Id = string | number;

export interface TrendyolPackagePage {
  page: number;
  size: number;
  totalPages: number;
  totalElements: number;
  content: TrendyolOrder[];
}

export interface TrendyolStore {
  id: Id;
  name?: string;
  email?: string;
  /** "OPEN" while the store takes orders. */
  workingStatus?: string;
  /** That of the settings entry through which the store was listed. */
  supplierId: Id;
}

export interface TrendyolSaleStatusParams extends SupplierAccount {
  storeId: Id;
  productId: Id;
  status: string;
}

export const RELAY_FAILED = 'Entegrasyon proxy istegi basarisiz';

const orLog = failureLogger('Trendyol');

/** Sends the status with the credentials of the order's supplier. Returns the reply, or null. */
export const changeTrendyolOrderStatus = (
  settings: TrendyolSettings,
  ticket: TrendyolOrderHolder,
  status: TrendyolStatus,
  executorUser: string,
  branchKey?: string,
): Promise<unknown> =>
  orLog(
    'changeTrendyolOrderStatus: Siparis durumu degistirilemedi',
    null,
    async () => {
      const order = storedOrderOf<TrendyolOrder>(ticket);
      if (!order) throw new Error(UNREADABLE_ORDER);
      return postAsSupplier(settings, order.supplierId, branchKey, (account) =>
        packageStatusRequest(account, order, status, executorUser),
      );
    },
    { status },
  );

/** The packages of all suppliers. A supplier whose call fails contributes none. */
export const getTrendyolOrders = (
  settings: TrendyolSettings,
  executorUser: string,
  branchKey?: string,
): Promise<TrendyolPackagePage | null> =>
  orLog('getTrendyolOrders: Siparisler alinamadi', null, async () => {
    if (!settings.trendyolYemekRestaurants?.length) return null;
    const executor = executorUser?.trim();
    if (!executor) {
      trace('[TrendyolAPI] getTrendyolOrders skipped: executor user (restaurantEmail) missing');
      return null;
    }
    const content = await collectFromSuppliers(settings, async (account) => {
      const reply = await postTrendyolIntegration(packagesRequest(account, executor), branchKey);
      return findPayload<TrendyolPackagePage>(reply, 'content')?.content ?? [];
    });
    return { page: 0, size: content.length, totalPages: 1, totalElements: content.length, content };
  });

/** The stores of all suppliers, or null if there are none. */
export const getTrendyolRestaurants = (
  settings: TrendyolSettings,
  branchKey?: string,
): Promise<{ restaurants: TrendyolStore[] } | null> =>
  orLog('getTrendyolRestaurants: Restoran listesi alinamadi', null, async () => {
    const restaurants = await collectFromSuppliers(settings, async (account) => {
      const reply = await postTrendyolIntegration(storesRequest(account), branchKey);
      const stores = findPayload<{ restaurants: TrendyolStore[] }>(reply, 'restaurants')?.restaurants ?? [];
      return stores.map((store) => ({ ...store, supplierId: account.supplierId }));
    });
    return restaurants.length > 0 ? { restaurants } : null;
  });

export const getTrendyolRestaurantProducts = (
  settings: TrendyolSettings,
  storeId: Id,
  branchKey?: string,
  supplierId?: Id,
): Promise<unknown> =>
  orLog(
    'getTrendyolRestaurantProducts: Urunler alinamadi',
    null,
    () => postAsSupplier(settings, supplierId, branchKey, (account) => productsRequest(account, storeId)),
    { storeId, supplierId },
  );

/** Returns the reply, or null if the store was not switched. */
export const updateTrendyolRestaurantStatus = (
  settings: TrendyolSettings,
  storeId: Id,
  body: { status: 'OPEN' | 'CLOSED' },
  branchKey?: string,
  supplierId?: Id,
): Promise<unknown> =>
  orLog(
    'updateTrendyolRestaurantStatus: Durum guncellenemedi',
    null,
    () =>
      postAsSupplier(settings, supplierId, branchKey, (account) =>
        storeStatusRequest(account, storeId, body),
      ),
    { storeId, supplierId },
  );

/** Bypasses the circuit breaker and throws on failure, so that the caller can roll back its change. */
export async function updateTrendyolRestaurantProductSaleStatus(
  params: TrendyolSaleStatusParams,
  branchKey: string,
): Promise<void> {
  if (!isValidTrendyolRestaurant(params)) throw new Error('Trendyol API bilgileri eksik');
  const request = productStatusRequest(params, params.storeId, params.productId, params.status);
  const result = await callRelay(request, { branchKey });
  if (!result.success) throw new Error(result.error || RELAY_FAILED);
}

async function postAsSupplier(
  settings: TrendyolSettings,
  supplierId: Id | undefined,
  branchKey: string | undefined,
  toRequest: (account: SupplierAccount) => YemeksepetiPostIntegrationRequest,
) {
  const account = toAccount(settings, findSupplier(settings, supplierId));
  return account ? postTrendyolIntegration(toRequest(account), branchKey) : null;
}

/** Reads for all complete entries at once and joins the lists in the order of the entries. */
async function collectFromSuppliers<Item>(
  settings: TrendyolSettings,
  read: (account: SupplierAccount) => Promise<Item[]>,
): Promise<Item[]> {
  const accounts = (settings.trendyolYemekRestaurants ?? []).flatMap(
    (entry) => toAccount(settings, entry) ?? [],
  );
  return (await Promise.all(accounts.map(read))).flat();
}
