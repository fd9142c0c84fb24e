/*
 * Reads and writes price tags in the back office and turns the products of a menu into price list
 * rows. Both list reads unwrap their response with `withList`, the price tags through `pagedList`
 * and the products through `toPriceRows`. The writes send the price tag as the body and return the
 * result of `call` unchanged.
 */
import type { HttpResult } from '@/core/http/httpTypes';
import { toList } from '@/core/http/toList';
import { findPage, pagedList, withList } from '../lists';
import type { Portion } from '../menu/menuTypes';
import { logged, restCalls, uri, withCount } from '../restCalls';
import type { PriceGridRow, PriceTag, WrittenPriceTag } from './priceTagTypes';

const { call } = restCalls('backoffice', 'PriceTag');

export const priceTagService = {
  getAllPriceTags: async (status = 'All'): Promise<HttpResult<PriceTag[]>> => {
    const texts = logged('Tüm fiyat etiketleri getirildi', 'Fiyat etiketleri alınamadı', {
      logData: { status },
      successData: withCount(),
      expects: findPage,
    });
    const path = uri`tags/price-tags?StatusType=${status}`;
    return withList<PriceTag>(await call('get', path, undefined, texts), pagedList);
  },
  getPriceTagById: (priceTagId: string) =>
    call<PriceTag>(
      'get',
      uri`tags/price-tags/${priceTagId}`,
      undefined,
      logged('Fiyat etiketi getirildi', 'Fiyat etiketi alınamadı', { logData: { priceTagId } }),
    ),
  /** Returns one price list row per portion of the menu. */
  getProductsByMenuId: async (menuId: string, status = 'All'): Promise<HttpResult<PriceGridRow[]>> => {
    const texts = logged('Menü ürünleri getirildi', 'Menü ürünleri alınamadı', {
      logData: { menuId },
      // Counts rows, not products. The conversion runs once for this log entry and again for the
      // returned list, so it must stay free of side effects.
      successData: (data) => ({ menuId, count: toPriceRows(data).length }),
      expects: Boolean,
    });
    const path = uri`menus/${menuId}/products?StatusType=${status}`;
    return withList(await call('get', path, undefined, texts), toPriceRows);
  },
  createPriceTag: (priceTag: WrittenPriceTag) =>
    call(
      'post',
      'tags/price-tags',
      priceTag,
      logged('Fiyat etiketi oluşturuldu', 'Fiyat etiketi oluşturulamadı'),
    ),
  updatePriceTag: (priceTag: WrittenPriceTag) =>
    call(
      'put',
      'tags/price-tags',
      priceTag,
      logged('Fiyat etiketi güncellendi', 'Fiyat etiketi güncellenemedi'),
    ),
  deletePriceTag: (priceTagId: string) =>
    call(
      'delete',
      uri`tags/price-tags/${priceTagId}`,
      undefined,
      logged('Fiyat etiketi silindi', 'Fiyat etiketi silinemedi', { logData: { priceTagId } }),
    ),
};

/**
 * Only a portion's id is required by the type; `toRows` fills every other gap.
 */
interface MenuProduct {
  code?: string;
  product?: { name?: string };
  category?: { name?: string };
  portions?: (Pick<Portion, 'id'> & Partial<Portion>)[];
}

/**
 * Two products with two and three portions give five rows, in the order of the response.
 */
const toPriceRows = (data: unknown): PriceGridRow[] => toList<MenuProduct>(data).flatMap(toRows);

/**
 * A portion without an id is dropped, since a price list entry refers to its portion by that id,
 * and a product without portions gives no row. The price is the menu's own, so `isDefault` starts
 * as true, while the row starts neither active nor salable. A missing price becomes 0.
 */
const toRows = ({ code, product, category, portions }: MenuProduct): PriceGridRow[] =>
  (portions ?? [])
    .filter(({ id }) => id)
    .map((portion) => ({
      portionId: portion.id,
      productId: '',
      categoryName: category?.name ?? '',
      code: code ?? '',
      name: product?.name ?? '',
      portionName: portion.name ?? '',
      price: portion.price ?? 0,
      isActivePortion: false,
      isSalable: false,
      isDefault: true,
    }));
