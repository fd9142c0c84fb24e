import { ONE_HOUR } from '@/core/query/queryClient';
import { createQuery } from '../createQuery';
import { queryKeys } from '../queryKeys';
import { priceTagService } from './priceTagService';

/** The branch only selects the cache entry; the request uses the current branch. */
export const usePriceTagsQuery = createQuery({
  key: (status?: string, branchId?: string) => queryKeys.priceTags(status ?? 'All', branchId),
  read: (status?: string, _branchId?: string) => priceTagService.getAllPriceTags(status),
  staleTime: ONE_HOUR,
  failureText: 'Fiyat etiketleri yuklenemedi',
});
