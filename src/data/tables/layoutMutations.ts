import { createMutation } from '../createMutation';
import { queryKeys } from '../queryKeys';
import { regionService } from './regionService';
import { tableService } from './tableService';
import type { LayoutUpdate, TableOrder } from './tableTypes';

// These resolve with the result, also a failed one: the caller checks `success`.

const REGION_WRITE = { passThrough: true as const, refreshes: [queryKeys.regions()] };

export const useCreateRegionMutation = createMutation({
  ...REGION_WRITE,
  write: regionService.createRegion,
  log: ['Table', 'Region created', 'Region create failed'],
});

export const useUpdateRegionMutation = createMutation({
  ...REGION_WRITE,
  write: regionService.updateRegion,
  log: ['Table', 'Region updated', 'Region update failed'],
});

export const useDeleteRegionMutation = createMutation({
  ...REGION_WRITE,
  write: regionService.deleteRegion,
  log: ['Table', 'Region deleted', 'Region delete failed'],
});

export const useSortRegionsMutation = createMutation({
  ...REGION_WRITE,
  write: regionService.sortRegions,
  log: ['Table', 'Regions reordered', 'Regions reorder failed'],
});

const TABLE_WRITE = {
  passThrough: true as const,
  refreshes: [queryKeys.tables()],
  ids: (_variables: unknown, regionId: string) => ({ regionId }),
};

export const useCreateTableMutation = createMutation({
  ...TABLE_WRITE,
  write: (table: { name: string }, regionId: string) => tableService.createTable(regionId, table),
  log: ['Table', 'Table created', 'Table create failed'],
});

export const useCreateMultipleTablesMutation = createMutation({
  ...TABLE_WRITE,
  write: ({ baseName, count }: { baseName: string; count: number }, regionId: string) =>
    tableService.createMultipleTables(regionId, baseName, count),
  log: ['Table', 'Multiple tables created', 'Multiple tables create failed'],
  ids: ({ baseName, count }, regionId) => ({ regionId, baseName, count }),
});

export const useUpdateTableMutation = createMutation({
  ...TABLE_WRITE,
  write: (table: LayoutUpdate, regionId: string) => tableService.updateTable(regionId, table),
  log: ['Table', 'Table updated', 'Table update failed'],
});

export const useDeleteTableMutation = createMutation({
  ...TABLE_WRITE,
  write: (tableId: string, regionId: string) => tableService.deleteTable(regionId, tableId),
  log: ['Table', 'Table deleted', 'Table delete failed'],
});

export const useSortTablesMutation = createMutation({
  ...TABLE_WRITE,
  write: (orders: TableOrder[], regionId: string) => tableService.sortTables(regionId, orders),
  log: ['Table', 'Tables reordered', 'Tables reorder failed'],
});
