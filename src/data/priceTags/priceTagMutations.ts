/*
 * Defines the writes for price tags, branch prices and bulk prices as mutations, each with the
 * query keys to refresh and its log texts. Writes to a price tag refresh the shared `priceTags`
 * key, and the two branch writes add the key of the price tag or branch they changed. The bulk
 * update refreshes the bulk list and the products instead, and has `notifySaleMenuChanged` run
 * afterwards.
 */
import { createMutation } from '../createMutation';
import { notifySaleMenuChanged } from '../menu/saleMenuChanges';
import { queryKeys } from '../queryKeys';
import { branchPriceTagService, priceTagBranchPriceService } from './branchPriceServices';
import { bulkPriceListService } from './bulkPriceListService';
import { priceTagService } from './priceTagService';

/**
 * The query client matches keys by their beginning, so this one element covers each cached key
 * that starts with it.
 */
const PRICE_TAGS = ['priceTags'];

export const useCreatePriceTagMutation = createMutation({
  write: priceTagService.createPriceTag,
  refreshes: [PRICE_TAGS],
  failureText: 'Fiyat etiketi olusturulamadi',
  log: ['PriceTag', 'Price tag created', 'Price tag create failed'],
});

export const useUpdatePriceTagMutation = createMutation({
  write: priceTagService.updatePriceTag,
  refreshes: [PRICE_TAGS],
  failureText: 'Fiyat etiketi guncellenemedi',
  log: ['PriceTag', 'Price tag updated', 'Price tag update failed'],
});

export const useDeletePriceTagMutation = createMutation({
  write: priceTagService.deletePriceTag,
  refreshes: [PRICE_TAGS],
  failureText: 'Fiyat etiketi silinemedi',
  log: ['PriceTag', 'Price tag deleted', 'Price tag delete failed'],
});

export const useBulkUpsertPriceTagBranchPricesMutation = createMutation({
  write: priceTagBranchPriceService.bulkUpsert,
  // Built from the same variables as the write, so the refreshed matrix is that of the saved price
  // tag.
  refreshes: ({ priceTagId }) => [queryKeys.priceTagBranchPrices(priceTagId), PRICE_TAGS],
  failureText: 'Fiyat matrisi güncellenemedi',
  log: ['PriceTagBranchPrice', 'Matris güncellendi', 'Matris update failed'],
  ids: ({ priceTagId, items }) => ({ priceTagId, itemCount: items.length }),
});

export const useSaveBranchPriceTagsMutation = createMutation({
  write: branchPriceTagService.save,
  refreshes: ({ branchId }) => [queryKeys.branchPriceTags(branchId), PRICE_TAGS],
  failureText: 'Fiyat tanımı aktivasyonları kaydedilemedi',
  log: ['BranchPriceTag', 'Aktivasyonlar güncellendi', 'Aktivasyon kaydı başarısız'],
  ids: ({ branchId, branchPriceTags }) => ({ branchId, count: branchPriceTags.length }),
});

export const useUpdateBulkPricesMutation = createMutation({
  // The menu id comes second here but first in the service, hence the wrapper.
  write: (prices: unknown, menuId: string) => bulkPriceListService.updateBulkPrices(menuId, prices),
  passThrough: true,
  refreshes: [queryKeys.bulkPriceList(), queryKeys.products()],
  afterwards: notifySaleMenuChanged,
  log: ['PriceTag', 'Toplu fiyat guncellendi', 'Toplu fiyat guncelleme basarisiz'],
});
