import { log } from '@/core/log/logService';
import { facade } from '@/core/store/facade';
import { currentBranchId } from '@/data/currentBranch';
import { readSalesRegions } from '@/data/tables/saleTableService';
import { mapSalesRegionsToTableRegions } from '@/data/tables/tableRegions';
import type { SalesRegion } from '@/data/tables/tableTypes';
import { tableSignalrService } from '@/features/realtime/hubs/tableSignalrService';
import type { TableRegion } from '../tablePlanTypes';
import { useTableStore } from '../tableStore';

const ALL_TABLES = { id: 'all', name: 'Tümü' };
const plan = useTableStore.getState;

export const useTableRegions = facade(useTableStore, (state) => ({
  regions: state.tblRegions,
  selectedRegion: state.tblSelectedRegion,
  isAllTablesSelected: state.tblIsAllTablesSelected,
  loadRegions,
  selectRegion,
  selectAllTables,
  handleSignalrRegionsUpdate,
}));

/** Keeps the selected area, or selects the first. Returns false if the read failed; the stored areas then stay. */
export async function loadRegions(): Promise<boolean> {
  const branchId = currentBranchId();
  const response = await readSalesRegions();
  if (branchId !== currentBranchId()) return true;
  if (!response) {
    plan().tblSetRegionsStatus('failed');
    return false;
  }
  const regions = mapSalesRegionsToTableRegions(response);
  const totalTables = toAllTables(regions).tables.length;
  log('Table', 'info', 'Bölgeler yüklendi', { regionCount: regions.length, totalTables });
  plan().tblLoadRegionsBatch({ regions, selectedRegion: findSelected(regions) ?? regions[0] ?? null });
  return true;
}

/** Replaces all areas. If the selected one is gone, none is selected. */
export function handleSignalrRegionsUpdate(pushed: SalesRegion[]): void {
  const regions = mapSalesRegionsToTableRegions(pushed);
  log('Table', 'info', 'SignalR bölge güncellemesi alındı', { regionCount: regions.length });
  // A message that arrives before the first successful read must not leave the plan blank.
  const first = plan().tblRegions.length ? undefined : regions[0];
  plan().tblLoadRegionsBatch({ regions, selectedRegion: findSelected(regions) ?? first ?? null });
}

/**
 * Keeps the stored plan current after its screen has closed. Otherwise a table that has just ordered
 * looks free until the next read, and a tap on it starts a second ticket.
 */
export function followHubWhileAway(): void {
  const branchId = currentBranchId();
  tableSignalrService.setCallbacks({
    onRegionsUpdate: (regions) => {
      if (branchId && branchId === currentBranchId()) handleSignalrRegionsUpdate(regions);
    },
  });
}

export async function refreshRegions(): Promise<void> {
  const branchId = currentBranchId();
  const response = await readSalesRegions();
  if (response && branchId === currentBranchId()) handleSignalrRegionsUpdate(response);
}

export function selectRegion(region: TableRegion): void {
  const { id, name, tables } = region;
  plan().tblSelectRegionBatch({
    selectedRegion: region,
    isAllTablesSelected: false,
    lastSelectedRegionId: id,
  });
  log('Table', 'info', 'Bölge seçildi', { regionId: id, regionName: name, tableCount: tables.length });
}

export function selectAllTables(): void {
  const selectedRegion = toAllTables(plan().tblRegions);
  plan().tblSelectRegionBatch({ selectedRegion, isAllTablesSelected: true, lastSelectedRegionId: null });
  log('Table', 'info', 'Tüm masalar seçildi', { totalTables: selectedRegion.tables.length });
}

function findSelected(regions: TableRegion[]): TableRegion | undefined {
  const selected = plan().tblSelectedRegion;
  if (!selected) return undefined;
  const isAllTables = selected.id === ALL_TABLES.id || selected.name === ALL_TABLES.name;
  return isAllTables ? toAllTables(regions) : regions.find(({ id }) => id === selected.id);
}

const toAllTables = (regions: TableRegion[]): TableRegion => ({
  ...ALL_TABLES,
  tables: regions.flatMap(({ tables }) => tables),
});
