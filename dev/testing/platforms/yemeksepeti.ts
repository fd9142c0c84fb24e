/*
 * Builds a sample vendor, order and menu, and a Yemeksepeti connector seeded with them. The pieces
 * are tied by id: an order names restaurant `ys-1`, which is the vendor in the seeded settings.
 * `makeVendor` and `makeOrder` return fresh objects, while the products are shared constants that
 * tests should not change in place.
 */
import type { YemeksepetiOrder, YemeksepetiOrderInfo } from '@/features/platforms/yemeksepeti/orderTypes';
import { YemeksepetiFullService } from '@/features/platforms/yemeksepeti/yemeksepetiFullService';
import type { YemeksepetiSettings } from '@/features/platforms/yemeksepeti/yemeksepetiSettings';

export const makeVendor = () => ({
  restaurantName: 'Kadıköy',
  restaurantRemoteId: 'remote-1',
  restaurantChainCode: 'chain',
  restaurantId: 'ys-1',
});

/**
 * `info` is merged at the top level before it becomes JSON text, so a given `platformRestaurant`
 * replaces the default one whole.
 */
export const makeOrder = (info: YemeksepetiOrderInfo = {}): YemeksepetiOrder => ({
  id: 77,
  key: 'k77',
  token: 't/77',
  orderInfo: JSON.stringify({ platformRestaurant: { id: 'ys-1' }, ...info }),
});

export const DEFAULT_PRODUCT = {
  id: 'default',
  name: 'Varsayılan Yemeksepeti Ürünü',
  vatTemplateId: 'vat20',
  vatRate: 20,
  portions: [{ id: 'default-portion', name: 'Normal' }],
};

/** One portion is named like another's id, which must not make it the match. */
export const MENU = [
  { id: 'ayran', name: 'Ayran', portions: [{ id: 'p1', name: 'p7' }] },
  { id: 'pizza', name: 'Pizza', portions: [{ id: 'p7', name: 'Büyük' }] },
  { id: 'zero', name: 'Kola Zero', portions: [{ id: 'p9', name: 'Kutu' }] },
];

/** A connector as the package order screen seeds it. */
export function seededConnector(settings?: Partial<YemeksepetiSettings>) {
  const connector = new YemeksepetiFullService();
  // Given settings replace whole fields: a `deliveryHeroRestaurants` list takes the place of the
  // single vendor.
  connector.updateState({
    yemeksepetiSettings: {
      departmentId: 'paket',
      username: 'user',
      password: 'pass',
      middlewareAddress: 'https://mw',
      onlineSystemKey: 'system',
      deliveryHeroRestaurants: [makeVendor()],
      ...settings,
    },
    salesPage: { allProducts: [...MENU, DEFAULT_PRODUCT] },
    config: { businessDate: '2026-03-01' },
  });
  return connector;
}
