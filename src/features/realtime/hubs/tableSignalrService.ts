/*
 * Passes the areas of a branch on to the screen and picks the selected table out of them. A
 * message is checked as a whole first, then reported as a full list, and then searched for the
 * table whose id was set beforehand. Without a selected id the search is skipped.
 */
import { isRecordList } from '@/core/utils/json';
import type { SalesRegion, SalesTable } from '@/data/tables/tableTypes';
import type { HubCallbacks, HubConfig } from './BaseSignalrService';
import { BranchSignalrService } from './BoundSignalrService';

interface TableHubCallbacks extends HubCallbacks {
  /** Every message holds all areas of the branch with all their tables. */
  onRegionsUpdate?: (regions: SalesRegion[]) => void;
  /**
   * Receives undefined when the selected table is in none of the areas.
   */
  onSelectedTableUpdate?: (table: SalesTable | undefined) => void;
}

export class TableSignalrService extends BranchSignalrService<TableHubCallbacks> {
  private selectedTableId: string | null = null;

  protected getHubConfig(): HubConfig {
    return { hubUrlKey: 'SERVER_SIGNALRTRANSACTIONHUB', reconnectDelays: this.getDefaultReconnectDelays() };
  }

  protected getChannelName() {
    return this.channelOf('tableHub');
  }

  protected handleMessage(regions: unknown): void {
    if (!isRegionList(regions)) return;
    this.callbacks.onRegionsUpdate?.(regions);
    if (!this.selectedTableId) return;
    // An area may come without tables, and `flatMap` then adds nothing for it.
    const tables = regions.flatMap((region) => region.tables ?? []);
    this.callbacks.onSelectedTableUpdate?.(tables.find(({ id }) => id === this.selectedTableId));
  }

  protected override resetState(): void {
    super.resetState();
    this.selectedTableId = null;
  }

  setSelectedTableId(tableId: string | null): void {
    this.selectedTableId = tableId;
  }
}

export const tableSignalrService = new TableSignalrService();

/**
 * One area with malformed tables rejects the whole message; missing or null tables count as an
 * empty list.
 */
const isRegionList = (message: unknown): message is SalesRegion[] =>
  isRecordList(message) && message.every(({ tables }) => isRecordList(tables ?? []));
