/*
 * Gives screens the lists of units, conversions and product units through the query cache. The
 * reads come from `unitReads`, which passes a failure on as such.
 */
import { createQuery, succeeded } from '../createQuery';
import { queryKeys } from '../queryKeys';
import { unitReads } from './unitService';

/** The quantity dialog opens on the cached lists. */
const CACHED = { when: (enabled = true) => enabled, staleTime: 300_000, refetchOnMount: false };

export const useUnitsQuery = createQuery({
  ...CACHED,
  // The flag is left out of the key, so callers with different flags share one cached list.
  key: (_enabled?: boolean) => queryKeys.units(),
  read: (_enabled?: boolean) => unitReads.units(),
});

export const useUnitConversionsQuery = createQuery({
  ...CACHED,
  key: (_enabled?: boolean) => queryKeys.unitConversions(),
  read: (_enabled?: boolean) => unitReads.conversions(),
});

export const useProductUnitsQuery = createQuery({
  key: queryKeys.productUnits,
  when: (menuProductId?: string) => Boolean(menuProductId),
  // Without a product id there is nothing to request, so this resolves to an empty list.
  read: async (menuProductId?: string) =>
    menuProductId ? unitReads.productUnits(menuProductId) : succeeded([]),
  fallback: [],
});
