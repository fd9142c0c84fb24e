/*
 * Reads restaurants and menus from Getir and changes the open state of restaurants and the sale
 * status of products. Reads and restaurant changes run inside orLog, so a failure gives null or
 * false, and they go through sendAuthorised or getRestaurantInfo. The sale status call differs: it
 * takes a ready token, goes straight to callRelay and throws. The restaurant list is kept in the
 * shared integration store, which getRestaurants refreshes and getRestaurantList reads.
 */
import { isRecord } from '@/core/utils/json';
import { currentBranchId } from '@/data/currentBranch';
import { callRelay, MethodType, relayRequest } from '@/data/integrations/relay';
import { uri } from '@/data/restCalls';
import { failureLogger } from '../failureLogger';
import { useIntegrationCoreStore } from '../integrationCoreStore';
import { getRestaurantInfo, sendAuthorised } from './getirAuthService';
import { findMenuCategories, firstRestaurantKey, type GivenSettings } from './getirRequests';
import type { GetirRestaurantInfo } from './getirTypes';

export interface GetirMenuProduct {
  id: string;
  name: string;
  description: string | null;
  price: number;
  /**
   * The struck-through price, or null when Getir sends none or 0.
   */
  originalPrice: number | null;
  status: number;
}

export interface GetirSaleStatusRequest {
  baseAddress: string;
  token: string;
  productId: string;
  status: number | string;
}

/**
 * Assumed when a reply has no numeric status, so a restaurant is not shown as open without word
 * from Getir.
 */
const CLOSED = 200;
const orLog = failureLogger('Getir');

/** Restaurants that cannot be read are left out. The list is stored unless a key asks for just one. */
const getRestaurants = (
  settings?: GivenSettings,
  fallback?: GivenSettings,
  restaurantKey?: string,
): Promise<GetirRestaurantInfo[] | null> =>
  orLog('getRestaurants: Restoran listesi alinamadi', null, async () => {
    const read = async (key: string) =>
      extractRestaurantInfo(await getRestaurantInfo(key, settings, fallback), key);
    if (restaurantKey) {
      const restaurant = await read(restaurantKey);
      // Passes null on when the restaurant could not be read, instead of a list holding null. The
      // stored list is left alone on this path.
      return restaurant && [restaurant];
    }
    // Taken before the requests start, to be compared once they end. If the user changes branch
    // meanwhile, the old branch's restaurants are still returned but do not overwrite the new
    // branch's list.
    const branchId = currentBranchId();
    const keys = (settings?.getirYemekRestaurants ?? []).map((entry) => entry.restaurantApiKey);
    // Blank keys are dropped before any request is made. The requests run together, yet the
    // results keep the order of the keys. With keys A, blank and B where B cannot be read, the
    // list holds just A's restaurant.
    const restaurants = (await Promise.all(keys.filter(Boolean).map(read))).filter((each) => each !== null);
    if (branchId === currentBranchId()) setRestaurantList(restaurants);
    return restaurants;
  });

const changeRestaurantStatus = (
  status: 'open' | 'close',
  settings?: GivenSettings,
  fallback?: GivenSettings,
  givenKey?: string,
): Promise<boolean> =>
  orLog(
    'changeRestaurantStatus: Restoran durumu degistirilemedi',
    false,
    async () => {
      // The fallback is not searched for a key here; it is handed on to sendAuthorised with the
      // settings.
      const restaurantKey = givenKey || firstRestaurantKey(settings);
      if (!restaurantKey) {
        console.warn('[GetirRestaurantService] Restaurant API key bulunamadı');
        return false;
      }
      const access = { settings, fallback, restaurantKey };
      return (await sendAuthorised(MethodType.Put, uri`/restaurants/status/${status}`, access)).success;
    },
    { status },
  );

/** The menu of the first restaurant. */
const getRestaurantProducts = (
  settings?: GivenSettings,
  fallback?: GivenSettings,
): Promise<{ allProducts: GetirMenuProduct[]; rawData: unknown } | null> =>
  orLog('getRestaurantProducts: Urunler alinamadi', null, async () => {
    const restaurantKey = firstRestaurantKey(settings);
    if (!restaurantKey) {
      console.warn('[GetirRestaurantService] Restaurant bulunamadı');
      return null;
    }
    const access = { settings, fallback, restaurantKey };
    const { data } = await sendAuthorised(MethodType.Get, '/restaurants/menu', access);
    if (!data) return null;
    // Categories are flattened into one list, and a category without products adds nothing. A
    // product listed in two categories appears twice, as duplicates are not removed.
    const allProducts = findMenuCategories(data)
      .flatMap(({ products }) => products ?? [])
      .map(({ id, name, description, price, struckPrice, status }) => ({
        id,
        name: name.tr,
        description: description?.tr || null,
        price,
        originalPrice: struckPrice || null,
        status,
      }));
    return { allProducts, rawData: data };
  });

const getRestaurantList = (): GetirRestaurantInfo[] => useIntegrationCoreStore.getState().getirRestaurantList;

const setRestaurantList = (restaurants: GetirRestaurantInfo[]): void =>
  useIntegrationCoreStore.getState().setGetirRestaurantList(restaurants);

/** Uses the caller's token. Throws on failure. */
export async function updateGetirProductSaleStatusViaProxy(
  { baseAddress, token, productId, status }: GetirSaleStatusRequest,
  branchKey: string,
): Promise<void> {
  // The two parts are joined as they are, so `baseAddress` must not end in a slash.
  const url = baseAddress + uri`/products/${productId}/status`;
  const request = relayRequest(MethodType.Put, url, { headers: { token }, body: { status } });
  const result = await callRelay(request, { branchKey });
  // Turns an unsuccessful result into an exception, since the function returns nothing that a
  // caller could test.
  if (!result.success) throw new Error(result.error || 'Entegrasyon proxy istegi basarisiz');
}

export const getirRestaurantService = {
  getRestaurants,
  changeRestaurantStatus,
  getRestaurantProducts,
  getRestaurantList,
  setRestaurantList,
  updateGetirProductSaleStatusViaProxy,
};

/** Finds the restaurant under any number of `data` members. */
export function extractRestaurantInfo(reply: unknown, restaurantKey = ''): GetirRestaurantInfo | null {
  if (!isRecord(reply)) return null;
  const { id, name, restaurantApiKey } = reply;
  if (typeof id !== 'string' || typeof name !== 'string') {
    // Without a text id and name, the search goes one level down. A reply of the form data, data,
    // restaurant takes two such steps; one with no further record under `data` ends in null.
    return extractRestaurantInfo(reply.data, restaurantKey);
  }
  return {
    id,
    name,
    status: numberOr(reply.status, CLOSED),
    averagePreparationTime: numberOr(reply.averagePreparationTime, 0),
    isCourierAvailable: Boolean(reply.isCourierAvailable),
    isStatusChangedByUser: Boolean(reply.isStatusChangedByUser),
    closedSource: numberOr(reply.closedSource, 0),
    restaurantApiKey: (typeof restaurantApiKey === 'string' && restaurantApiKey) || restaurantKey,
  };
}

/**
 * A number sent as text is not converted: "100" gives the fallback.
 */
const numberOr = (value: unknown, fallback: number) => (typeof value === 'number' ? value : fallback);
