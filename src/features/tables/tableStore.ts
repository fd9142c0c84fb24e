/*
 * Holds the state of the table plan, its layout editor and the table settings pages in one store.
 * The fields are grouped into constants that serve both as initial values and as the targets of
 * the resets, so the group a field belongs to decides which reset clears it. Plain setters are
 * generated from name pairs, and changes that span several fields are written in one `set`. The
 * end of a session or a change of branch clears all groups.
 */
import { onBranchChanged, onSessionEnded } from '@/core/session/sessionEvents';
import { createZopStore, type StoreSet } from '@/core/store/createZopStore';
import { facade } from '@/core/store/facade';
import { fieldReset, fieldSetters } from '@/core/store/fieldSetters';
import type { SalesRegion, SalesTable } from '@/data/tables/tableTypes';
import {
  DEFAULT_GRID_SIZE,
  DEFAULT_TABLE_VIEW_CONFIG,
  TableScreenMode,
  type TableShape,
  type TableViewConfig,
} from '@/data/tables/tableViewTypes';
import type { CustomTable, TableRegion, TicketChoice, TicketChoiceRow } from './tablePlanTypes';

const NO_CHOICE: TicketChoice = { isOpen: false, ticketList: [], selectedTable: null };

/**
 * The fields that `tblClearCustomizationState` restores. The view mode and its configuration lie
 * outside, so they survive leaving the editor.
 */
const EDITOR = {
  tblIsCustomizing: false,
  tblShowGrid: false,
  tblGridSize: DEFAULT_GRID_SIZE,
  tblSnapToGrid: true,
  tblCustomTables: [] as CustomTable[],
  tblSelectedCustomTable: null as CustomTable | null,
  tblIsDragging: false,
};

/**
 * The fields that `tblResetTableScreen` restores. The editor's are spread in, so a screen reset
 * ends customizing too.
 */
const SCREEN = {
  tblRegions: [] as TableRegion[],
  /** One of `tblRegions`, or the all-tables entry. */
  tblSelectedRegion: null as TableRegion | null,
  /** Keeps "no tables" off the screen until a read has succeeded. */
  tblRegionsStatus: 'loading' as 'loading' | 'loaded' | 'failed',
  tblIsAllTablesSelected: false,
  tblLastSelectedRegionId: null as string | null,
  tblCategoriesLoaded: false,
  tblShowOpenTicketsSidebar: false,
  tblTicketSelectionModal: NO_CHOICE,
  tblIsSplitMode: false,
  tblIsChangeTableMode: false,
  tblSplitItemsCount: 0,
  /** The table of the ticket being moved. */
  tblCurrentTableId: '',
  tblViewMode: TableScreenMode.Simple as TableScreenMode,
  tblTableViewConfig: DEFAULT_TABLE_VIEW_CONFIG,
  tblViewModeLoading: false,
  ...EDITOR,
};

/**
 * Kept apart from `SCREEN`, so that resetting the plan leaves the selection of the settings pages
 * alone.
 */
const SETTINGS_PAGES = {
  tblSSelectedRegion: null as SalesRegion | null,
  tblSSelectedTable: null as SalesTable | null,
};

const INITIAL = { ...SCREEN, ...SETTINGS_PAGES };
/**
 * Derived from the values, which is why empty arrays and nulls above carry casts; a bare null
 * would give a field that accepts nothing else.
 */
type TableFields = typeof INITIAL;

/**
 * In the setter maps, the key is the action's name and the value is the field it writes. A new
 * field also needs a place in one of the groups, or the resets will miss it.
 */
export const createTableSlice = (set: StoreSet<TableFields>) => ({
  ...INITIAL,
  ...planActions(set),
  ...layoutActions(set),
  ...fieldSetters(set, 'tblS', {
    tblSSetSelectedRegion: 'tblSSelectedRegion',
    tblSSetSelectedTable: 'tblSSelectedTable',
  }),
  tblSClearTableSettings: fieldReset(set, 'tblS/clearTableSettings', SETTINGS_PAGES),
  tblResetTableScreen: fieldReset(set, 'tbl/resetTableScreen', SCREEN),
});

/** The table plan, its layout editor and the selection of the table settings pages. Nothing is persisted. */
export const useTableStore = createZopStore('Table', createTableSlice, {
  excludedFields: Object.keys(INITIAL),
});

export const useTableSettingsState = facade(useTableStore, (state) => ({
  selectedRegion: state.tblSSelectedRegion,
  selectedTable: state.tblSSelectedTable,
  setSelectedRegion: state.tblSSetSelectedRegion,
  setSelectedTable: state.tblSSetSelectedTable,
}));

/**
 * An array literal inside the selector would be a new value on each call and cause needless
 * renders.
 */
const NO_TABLES: SalesTable[] = [];

/** The tables of the selected area. */
export const useShownTables = () => useTableStore((state) => state.tblSelectedRegion?.tables ?? NO_TABLES);

/**
 * `setState` merges, and `INITIAL` has fields but no actions, so the actions remain in place.
 */
const clear = () => useTableStore.setState(INITIAL);
onSessionEnded(clear);
// Areas and tables of one branch must not remain on display in another.
onBranchChanged(clear);

function planActions(set: StoreSet<TableFields>) {
  return {
    ...fieldSetters(set, 'tbl', {
      tblSetSelectedRegion: 'tblSelectedRegion',
      tblSetRegionsStatus: 'tblRegionsStatus',
      tblSetIsAllTablesSelected: 'tblIsAllTablesSelected',
      tblSetLastSelectedRegionId: 'tblLastSelectedRegionId',
      tblSetCategoriesLoaded: 'tblCategoriesLoaded',
      tblSetShowOpenTicketsSidebar: 'tblShowOpenTicketsSidebar',
    }),
    // Replaces the areas but leaves the selection and the status as they were, unlike the batch
    // below.
    tblSetRegions: (regions: SalesRegion[]) => set({ tblRegions: toStoredRegions(regions) }),
    tblClearRegions: () => set({ tblRegions: [] }),
    // Areas, selection and status change together, so a subscriber never sees new areas beside an
    // old selection. The selected region is stored as given and not looked up in `regions`; as the
    // grid's tables come from it, the caller must pass an up-to-date one.
    tblLoadRegionsBatch: (batch: { regions: SalesRegion[]; selectedRegion: TableRegion | null }) =>
      set({
        tblRegions: toStoredRegions(batch.regions),
        tblSelectedRegion: batch.selectedRegion,
        tblRegionsStatus: 'loaded',
      }),
    // The all-tables flag has to match the region passed with it, since neither is derived from
    // the other here.
    tblSelectRegionBatch: (batch: {
      selectedRegion: TableRegion | null;
      isAllTablesSelected: boolean;
      lastSelectedRegionId: string | null;
    }) =>
      set({
        tblSelectedRegion: batch.selectedRegion,
        tblIsAllTablesSelected: batch.isAllTablesSelected,
        tblLastSelectedRegionId: batch.lastSelectedRegionId,
      }),
    tblSetModeStateBatch: (batch: {
      isSplitMode: boolean;
      isChangeTableMode: boolean;
      splitItemsCount: number;
      currentTableId: string;
    }) =>
      set({
        tblIsSplitMode: batch.isSplitMode,
        tblIsChangeTableMode: batch.isChangeTableMode,
        tblSplitItemsCount: batch.splitItemsCount,
        tblCurrentTableId: batch.currentTableId,
      }),
    tblOpenTicketSelectionModal: ({ table, tickets }: { table: SalesTable; tickets: TicketChoiceRow[] }) =>
      set({ tblTicketSelectionModal: { isOpen: true, ticketList: tickets, selectedTable: table } }),
    // Drops the tickets and the table along with the open flag, so the next opening starts without
    // old rows.
    tblCloseTicketSelectionModal: () => set({ tblTicketSelectionModal: NO_CHOICE }),
    tblSetTicketSelectionList: (tickets: TicketChoiceRow[]) =>
      set((state) => {
        // Written as a mutation, which relies on `set` handing out a draft. It changes the rows
        // and keeps the open flag and the table.
        state.tblTicketSelectionModal.ticketList = tickets;
      }),
  };
}

function layoutActions(set: StoreSet<TableFields>) {
  // Merges the changes into the table with this id and keeps its other fields; an unknown id
  // changes nothing.
  const changeTable = (tableId: string, changes: Partial<CustomTable>) =>
    set(({ tblCustomTables }) => {
      const table = tblCustomTables.find(({ id }) => id === tableId);
      if (table) Object.assign(table, changes);
    });

  return {
    ...fieldSetters(set, 'tbl', {
      tblSetViewMode: 'tblViewMode',
      tblSetTableViewConfig: 'tblTableViewConfig',
      tblSetViewModeLoading: 'tblViewModeLoading',
      tblSetIsCustomizing: 'tblIsCustomizing',
      tblSetShowGrid: 'tblShowGrid',
      tblSetGridSize: 'tblGridSize',
      tblSetSnapToGrid: 'tblSnapToGrid',
      tblSetCustomTables: 'tblCustomTables',
      tblSetSelectedCustomTable: 'tblSelectedCustomTable',
      tblSetIsDragging: 'tblIsDragging',
    }),
    // Both are written at once, so the plan is not drawn in a new mode with the old configuration.
    tblUpdateViewModeAndConfig: ({ mode, config }: { mode: TableScreenMode; config: TableViewConfig }) =>
      set({ tblViewMode: mode, tblTableViewConfig: config }),
    // Moving a table to x 40, y 80 writes both coordinates and marks the position as custom; size
    // and shape keep their own marks.
    tblUpdateCustomTablePosition: ({ tableId, x, y }: { tableId: string; x: number; y: number }) =>
      changeTable(tableId, { x, y, isCustomPositioned: true }),
    tblChangeCustomTableShape: ({ tableId, shape }: { tableId: string; shape: TableShape }) =>
      changeTable(tableId, { shape, isCustomShaped: true }),
    tblClearCustomizationState: fieldReset(set, 'tbl/clearCustomizationState', EDITOR),
  };
}

/**
 * Copies three fields and fills in missing tables, so code that reads a stored area need not check
 * for them: an area with just the id hall and the name Salon is stored with an empty `tables`
 * array.
 */
const toStoredRegions = (regions: SalesRegion[]): TableRegion[] =>
  regions.map(({ id, name, tables }) => ({ id, name, tables: tables ?? [] }));
