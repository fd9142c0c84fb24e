import { createQuery } from '../createQuery';
import { queryKeys } from '../queryKeys';
import { regionService } from './regionService';
import { tableService } from './tableService';

const STALE_TIME = 5000;

/** The active areas. */
export const useRegionsQuery = createQuery({
  key: queryKeys.regions,
  ofBranch: true,
  read: () => regionService.getAllRegions(),
  pick: (regions) => inOrder(regions.filter(({ isActive }) => isActive)),
  staleTime: STALE_TIME,
  fallback: [],
});

/** Includes inactive tables. */
export const useTablesByRegionQuery = createQuery({
  key: queryKeys.tables,
  ofBranch: true,
  read: (regionId = '') => tableService.getTablesByRegion(regionId),
  pick: (tables) => inOrder(tables),
  when: Boolean,
  staleTime: STALE_TIME,
  fallback: [],
});

const inOrder = <Item extends { order?: number }>(items: Item[]): Item[] =>
  [...items].sort((a, b) => (a.order ?? 0) - (b.order ?? 0));
