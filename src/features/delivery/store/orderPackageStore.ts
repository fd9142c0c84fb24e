/*
 * Builds the store behind the package order screen by joining the order list slice, the screen
 * fields and a set of generated setters. Fields that have to change together get hand-written
 * actions instead: a date range with its period, the two filter lists, where opening one closes
 * the other, and the batch of starting values. When the session ends or the branch changes, every
 * field returns to its starting value, so the data of one branch is not shown in the next.
 */
import { onBranchChanged, onSessionEnded } from '@/core/session/sessionEvents';
import { createZopStore, type StoreSet } from '@/core/store/createZopStore';
import { fieldSetters } from '@/core/store/fieldSetters';
import type { PackageOrderPeriod } from '../model/periods';
import { createOrderListSlice, NO_ORDERS, type OrderListFields } from './orderListSlice';
import { createScreenFields, NO_MARKETPLACE_DATA, type ScreenFields } from './packageFields';

/**
 * Maps each short key of a batch to the store field it fills. With as const the field names stay
 * literal types, which PackageInitBatch needs to look up the type of each value.
 */
const INIT_FIELDS = {
  searchText: 'pkgSearchText',
  debouncedSearchText: 'pkgDebouncedSearchText',
  selectedFilters: 'pkgSelectedFilters',
  selectedCourierFilter: 'pkgSelectedCourierFilter',
  selectedPeriod: 'pkgSelectedPeriod',
  selectedDepartmentId: 'pkgSelectedDepartmentId',
  startDate: 'pkgStartDate',
  finishDate: 'pkgFinishDate',
  businessDate: 'pkgBusinessDate',
  couriers: 'pkgCouriers',
  initLoading: 'pkgInitLoading',
} as const;

type InitKey = keyof typeof INIT_FIELDS;
/**
 * Each value has the type of its target field, and each key may be left out: couriers, for
 * example, takes what pkgCouriers holds.
 */
export type PackageInitBatch = { [Key in InitKey]?: ScreenFields[(typeof INIT_FIELDS)[Key]] };

/**
 * The screen fields are computed when the store is created, so its first dates belong to that
 * moment. set has to accept both groups of fields, because the slice writes to both.
 */
export const createOrderPackageSlice = (set: StoreSet<ScreenFields & OrderListFields>) => ({
  ...createOrderListSlice(set),
  ...createScreenFields(),
  ...fieldSetters(set, null, {
    pkgSetSearchText: 'pkgSearchText',
    pkgSetDebouncedSearchText: 'pkgDebouncedSearchText',
    pkgSetSelectedFilters: 'pkgSelectedFilters',
    pkgSetSelectedCourierFilter: 'pkgSelectedCourierFilter',
    pkgSetSelectedPeriod: 'pkgSelectedPeriod',
    pkgSetSelectedDepartmentId: 'pkgSelectedDepartmentId',
    pkgSetSelectedOrderStatus: 'pkgSelectedOrderStatus',
    pkgSetRangeDates: 'pkgRangeDates',
    pkgSetBusinessDate: 'pkgBusinessDate',
    pkgSetCouriers: 'pkgCouriers',
    pkgSetIsDummyMode: 'pkgIsDummyMode',
    pkgSetInitLoading: 'pkgInitLoading',
    pkgSetShowFilterPanel: 'pkgShowFilterPanel',
    pkgSetShowDateRangeModal: 'pkgShowDateRangeModal',
    pkgSetDateRangeModalTempStart: 'pkgDateRangeModalTempStart',
    pkgSetDateRangeModalTempEnd: 'pkgDateRangeModalTempEnd',
    pkgSetDateRangePickerMode: 'pkgDateRangePickerMode',
    pkgSetShowCourierModal: 'pkgShowCourierModal',
    pkgSetSelectedOrderForCourier: 'pkgSelectedOrderForCourier',
    pkgSetAssignCourierSelected: 'pkgAssignCourierSelected',
    pkgSetAssignCourierSaving: 'pkgAssignCourierSaving',
    pkgSetFallbackTicketTagGroups: 'pkgFallbackTicketTagGroups',
    pkgSetShowTicketTagsModal: 'pkgShowTicketTagsModal',
    pkgSetSelectedTagGroupForTags: 'pkgSelectedTagGroupForTags',
    pkgSetSelectedOrderForTags: 'pkgSelectedOrderForTags',
    pkgSetTicketForTags: 'pkgTicketForTags',
    pkgSetShowMarketPlaceModal: 'pkgShowMarketPlaceModal',
    pkgSetIsLoadingRestaurantStatus: 'pkgIsLoadingRestaurantStatus',
    pkgSetGetirSettingsForModal: 'pkgGetirSettingsForModal',
    pkgSetMarketPlaceLoading: 'pkgMarketPlaceLoading',
    pkgSetYemeksepetiRestaurants: 'pkgYemeksepetiRestaurants',
    pkgSetYemeksepetiSettings: 'pkgYemeksepetiSettings',
    pkgSetTrendyolRestaurants: 'pkgTrendyolRestaurants',
    pkgSetTrendyolSettings: 'pkgTrendyolSettings',
    pkgSetGetirRestaurants: 'pkgGetirRestaurants',
    pkgSetMigrosMarketplaceRows: 'pkgMigrosMarketplaceRows',
    pkgSetGetirIntegrationMatches: 'pkgGetirIntegrationMatches',
    pkgSetGetirProductMatches: 'pkgGetirProductMatches',
    pkgSetGetirSelectedIntegrator: 'pkgGetirSelectedIntegrator',
    pkgSetGetirHasChanges: 'pkgGetirHasChanges',
    pkgSetMigrosIntegrationMatches: 'pkgMigrosIntegrationMatches',
    pkgSetMigrosProductMatches: 'pkgMigrosProductMatches',
    pkgSetMigrosSelectedIntegrator: 'pkgMigrosSelectedIntegrator',
    pkgSetMigrosHasChanges: 'pkgMigrosHasChanges',
  }),

  // Also switches the period to 'custom', so that no named period stays selected beside dates it
  // does not describe.
  pkgSetDateRange: (pkgStartDate: string, pkgFinishDate: string) =>
    set({ pkgSelectedPeriod: 'custom', pkgStartDate, pkgFinishDate }),
  // Writes the period and its dates in one update, so no subscriber sees the new period with the
  // old dates. pkgSetSelectedPeriod changes the period alone.
  pkgSetPeriodWithDates: (
    pkgSelectedPeriod: PackageOrderPeriod,
    pkgStartDate: string,
    pkgFinishDate: string,
  ) => set({ pkgSelectedPeriod, pkgStartDate, pkgFinishDate }),

  pkgToggleStatusFilter: () =>
    set((draft) => {
      // With the courier list open and this one closed, one call leaves only this one open, and a
      // second call leaves both closed. Closing never opens the other.
      draft.pkgStatusFilterOpen = !draft.pkgStatusFilterOpen;
      if (draft.pkgStatusFilterOpen) draft.pkgCourierFilterOpen = false;
    }),
  pkgCloseStatusFilter: () => set({ pkgStatusFilterOpen: false }),
  pkgToggleCourierFilter: () =>
    set((draft) => {
      draft.pkgCourierFilterOpen = !draft.pkgCourierFilterOpen;
      if (draft.pkgCourierFilterOpen) draft.pkgStatusFilterOpen = false;
    }),
  pkgCloseCourierFilter: () => set({ pkgCourierFilterOpen: false }),

  pkgClearMarketPlaceData: () => set(NO_MARKETPLACE_DATA),
  pkgClearAssignCourierState: () => set({ pkgAssignCourierSelected: null, pkgAssignCourierSaving: false }),
  pkgBumpGetirPollingRestartToken: () =>
    set((draft) => {
      // A counter gives a new value at each call, 0 then 1 then 2, so a watcher notices every
      // bump. A flag set to true twice would change only once.
      draft.pkgGetirPollingRestartToken += 1;
    }),

  // Fills several fields in one update. Only undefined counts as missing, so false and empty
  // arrays are written: { couriers: [], initLoading: false } sets pkgCouriers and pkgInitLoading
  // and leaves the other nine fields alone.
  pkgBatchSetInit: (batch: PackageInitBatch) => {
    // Walks the keys of INIT_FIELDS and not those of the batch, so a stray key in the batch never
    // reaches the store. The cast is needed because Object.keys returns string[].
    const given = (Object.keys(INIT_FIELDS) as InitKey[]).filter((key) => batch[key] !== undefined);
    set(Object.fromEntries(given.map((key) => [INIT_FIELDS[key], batch[key]])));
  },
  /** Resets everything but the list of the orders tab. */
  pkgClearFilters: () => set(createScreenFields()),
});

/** The state of the package order screen; its rows are in the query cache. It holds credentials: never persist it. */
export const useOrderPackageStore = createZopStore('OrderPackage', createOrderPackageSlice, {
  excludedFields: Object.keys({ ...NO_ORDERS, ...createScreenFields() }),
});

/**
 * Passes fields but no actions, so it relies on setState merging into the state and not replacing
 * it. createScreenFields runs at each reset, which computes the dates anew.
 */
const resetAll = () => useOrderPackageStore.setState({ ...NO_ORDERS, ...createScreenFields() });
onSessionEnded(resetAll);
onBranchChanged(resetAll);
