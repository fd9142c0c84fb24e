/*
 * Reads and writes branch prices in the back office from two sides: the price tags switched on for
 * one branch, and the prices of one price tag across branches. The first is read as a list, the
 * second as a single matrix object. Both writes send their entries in one request and log only how
 * many there were.
 */
import type { HttpResult } from '@/core/http/httpTypes';
import { withList } from '../lists';
import { logged, loggedWith, restCalls, uri, withCount } from '../restCalls';
import type { BranchPriceMatrix, BranchPriceTags, BranchPriceUpdate } from './priceTagTypes';

const activations = restCalls('backoffice', 'BranchPriceTag');
const prices = restCalls('backoffice', 'PriceTagBranchPrice');

export const branchPriceTagService = {
  getByBranch: async (branchId: string) => {
    const texts = logged(
      'Şube fiyat tanımı aktivasyonları getirildi',
      'Şube fiyat tanımı aktivasyonları alınamadı',
      {
        logData: { branchId },
        successData: withCount({ branchId }),
        expects: Boolean,
      },
    );
    const path = uri`tags/branches/${branchId}/price-tags`;
    return withList<unknown>(await activations.call('get', path, undefined, texts));
  },
  save: ({ branchId, branchPriceTags }: BranchPriceTags) =>
    activations.call(
      'post',
      uri`tags/branches/${branchId}/price-tags`,
      { branchPriceTags },
      loggedWith('Şube fiyat tanımı aktivasyonları kaydedildi', 'Aktivasyon kaydı başarısız', {
        branchId,
        count: branchPriceTags.length,
      }),
    ),
};

export const priceTagBranchPriceService = {
  /** The data is null on failure. */
  getMatrix: async (priceTagId: string) => {
    const texts = logged('Şube fiyat matrisi getirildi', 'Şube fiyat matrisi alınamadı', {
      logData: { priceTagId },
      // Logs the size of the matrix instead of its content. A missing `branches` or `rows` gives
      // an undefined count, but the destructuring itself would throw on null data.
      successData: (data) => {
        const { branches, rows } = data as BranchPriceMatrix;
        return { priceTagId, branchCount: branches?.length, rowCount: rows?.length };
      },
      expects: Boolean,
    });
    const result = await prices.call(
      'get',
      uri`tags/price-tags/${priceTagId}/branch-prices`,
      undefined,
      texts,
    );
    // Turns any falsy data, such as undefined, into null and keeps the other fields of the result,
    // so the caller can still read whether the call succeeded.
    return { ...result, data: result.data || null } as HttpResult<BranchPriceMatrix | null>;
  },
  bulkUpsert: ({ priceTagId, items }: BranchPriceUpdate) =>
    prices.call(
      'put',
      uri`tags/price-tags/${priceTagId}/branch-prices`,
      { items },
      loggedWith('Şube fiyatları toplu güncellendi', 'Şube fiyatları güncellenemedi', {
        priceTagId,
        itemCount: items.length,
      }),
    ),
};
