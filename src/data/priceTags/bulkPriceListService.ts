/*
 * Reads the bulk price list of a menu from the back office and writes changed prices to it. The
 * rows may name the same value in different fields, so `toItem` maps each to one flat shape.
 */
import { apiConfigService } from '@/core/config/apiConfigService';
import { httpService } from '@/core/http/httpService';
import { toList } from '@/core/http/toList';
import { withList } from '../lists';
import { uri } from '../restCalls';
import type { BulkPriceListItem } from './priceTagTypes';

interface BulkPriceRow extends Partial<BulkPriceListItem> {
  id?: string;
  code?: string;
  portionName?: string;
  product?: { name?: string; code?: string };
  category?: { name?: string };
}

export const bulkPriceListService = {
  getBulkPriceList: async (menuId: string) => {
    const result = await httpService.get(apiConfigService.backoffice + uri`menus/${menuId}/bulk-price-list`);
    return withList(result, (response) => toList<BulkPriceRow>(response).map(toItem));
  },
  updateBulkPrices: (menuId: string, prices: unknown) =>
    httpService.put(apiConfigService.backoffice + uri`menus/${menuId}/bulk-prices`, prices),
};

/**
 * The first non-empty value wins: with `productCode` empty and `code` "A1", the item gets "A1". A
 * row without either id is kept, with an empty `portionId`.
 */
const toItem = (row: BulkPriceRow): BulkPriceListItem => ({
  portionId: row.portionId || row.id || '',
  productName: row.productName || row.product?.name || '',
  portion: row.portion || row.portionName || '',
  price: row.price || 0,
  categoryName: row.categoryName || row.category?.name || '',
  productCode: row.productCode || row.code || row.product?.code || '',
});
