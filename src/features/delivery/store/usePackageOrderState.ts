/*
 * Presents the package order store under names without the pkg prefix, as a hook for components
 * and as a plain read for other code. Both go through toPackageOrderState, so their shared members
 * cannot drift apart. The hook also starts the delayed search and adds the demo switch, which
 * lives in the config store. A plain read is a snapshot: its actions write to the store, but its
 * values stay as they were, so read again after a write.
 */
import { useMemo } from 'react';
import { useConfigStore } from '@/core/session/configStore';
import { facade } from '@/core/store/facade';
import { useOrderPackageStore } from './orderPackageStore';
import { useDelayedSearch } from './useDelayedSearch';

type Store = ReturnType<typeof useOrderPackageStore.getState>;
/**
 * Lacks isDummyMode and setIsDummyMode, which the hook adds after the mapping. Code outside a
 * render has to take them from the config store.
 */
export type PackageOrderState = ReturnType<typeof toPackageOrderState>;

/** Re-renders on every change of the screen's state; a panel should select its own fields instead. */
export function usePackageOrderState() {
  // Each component that calls this hook gets its own subscription and timer. They do not conflict,
  // because a copy that finds the filter up to date writes nothing.
  useDelayedSearch();
  const state = useStateView();
  // Demo mode belongs to the config store, so clearing the fields of this screen does not touch
  // it.
  const isDummyMode = useConfigStore((config) => config.configDemoMode);
  const setIsDummyMode = useConfigStore((config) => config.setConfigDemoMode);
  // Keeps the same object between renders until the view or the demo switch changes, so it can
  // stand in a dependency list. This depends on state keeping its identity while the store is
  // unchanged.
  return useMemo(() => ({ ...state, isDummyMode, setIsDummyMode }), [state, isDummyMode, setIsDummyMode]);
}

/** The same members for use outside a render. */
export const readPackageOrderState = (): PackageOrderState => toPackageOrderState(store());

/**
 * A field added to the store is missing from both forms until it is listed here. Names drop the
 * pkg prefix, except that targetDepartmentId stands for pkgSelectedDepartmentId. setStartDate and
 * setFinishDate are constants declared at the end of the module, so this mapping must not run
 * before the module has finished loading.
 */
const toPackageOrderState = (pkg: Store) => ({
  searchText: pkg.pkgSearchText,
  setSearchText: pkg.pkgSetSearchText,
  selectedFilters: pkg.pkgSelectedFilters,
  setSelectedFilters: pkg.pkgSetSelectedFilters,
  selectedCourierFilter: pkg.pkgSelectedCourierFilter,
  setSelectedCourierFilter: pkg.pkgSetSelectedCourierFilter,
  selectedPeriod: pkg.pkgSelectedPeriod,
  setSelectedPeriod: pkg.pkgSetSelectedPeriod,
  rangeDates: pkg.pkgRangeDates,
  setRangeDates: pkg.pkgSetRangeDates,
  businessDate: pkg.pkgBusinessDate,
  setBusinessDate: pkg.pkgSetBusinessDate,
  couriers: pkg.pkgCouriers,
  setCouriers: pkg.pkgSetCouriers,
  initLoading: pkg.pkgInitLoading,
  setInitLoading: pkg.pkgSetInitLoading,
  showFilterPanel: pkg.pkgShowFilterPanel,
  setShowFilterPanel: pkg.pkgSetShowFilterPanel,
  showDateRangeModal: pkg.pkgShowDateRangeModal,
  setShowDateRangeModal: pkg.pkgSetShowDateRangeModal,
  dateRangeModalTempStart: pkg.pkgDateRangeModalTempStart,
  setDateRangeModalTempStart: pkg.pkgSetDateRangeModalTempStart,
  dateRangeModalTempEnd: pkg.pkgDateRangeModalTempEnd,
  setDateRangeModalTempEnd: pkg.pkgSetDateRangeModalTempEnd,
  dateRangePickerMode: pkg.pkgDateRangePickerMode,
  setDateRangePickerMode: pkg.pkgSetDateRangePickerMode,
  showCourierModal: pkg.pkgShowCourierModal,
  setShowCourierModal: pkg.pkgSetShowCourierModal,
  selectedOrderForCourier: pkg.pkgSelectedOrderForCourier,
  setSelectedOrderForCourier: pkg.pkgSetSelectedOrderForCourier,
  assignCourierSelected: pkg.pkgAssignCourierSelected,
  setAssignCourierSelected: pkg.pkgSetAssignCourierSelected,
  assignCourierSaving: pkg.pkgAssignCourierSaving,
  setAssignCourierSaving: pkg.pkgSetAssignCourierSaving,
  fallbackTicketTagGroups: pkg.pkgFallbackTicketTagGroups,
  setFallbackTicketTagGroups: pkg.pkgSetFallbackTicketTagGroups,
  showTicketTagsModal: pkg.pkgShowTicketTagsModal,
  setShowTicketTagsModal: pkg.pkgSetShowTicketTagsModal,
  selectedTagGroupForTags: pkg.pkgSelectedTagGroupForTags,
  setSelectedTagGroupForTags: pkg.pkgSetSelectedTagGroupForTags,
  selectedOrderForTags: pkg.pkgSelectedOrderForTags,
  setSelectedOrderForTags: pkg.pkgSetSelectedOrderForTags,
  ticketForTags: pkg.pkgTicketForTags,
  setTicketForTags: pkg.pkgSetTicketForTags,
  showMarketPlaceModal: pkg.pkgShowMarketPlaceModal,
  setShowMarketPlaceModal: pkg.pkgSetShowMarketPlaceModal,
  isLoadingRestaurantStatus: pkg.pkgIsLoadingRestaurantStatus,
  setIsLoadingRestaurantStatus: pkg.pkgSetIsLoadingRestaurantStatus,
  getirSettingsForModal: pkg.pkgGetirSettingsForModal,
  setGetirSettingsForModal: pkg.pkgSetGetirSettingsForModal,
  marketPlaceLoading: pkg.pkgMarketPlaceLoading,
  setMarketPlaceLoading: pkg.pkgSetMarketPlaceLoading,
  yemeksepetiRestaurants: pkg.pkgYemeksepetiRestaurants,
  setYemeksepetiRestaurants: pkg.pkgSetYemeksepetiRestaurants,
  yemeksepetiSettings: pkg.pkgYemeksepetiSettings,
  setYemeksepetiSettings: pkg.pkgSetYemeksepetiSettings,
  trendyolRestaurants: pkg.pkgTrendyolRestaurants,
  setTrendyolRestaurants: pkg.pkgSetTrendyolRestaurants,
  trendyolSettings: pkg.pkgTrendyolSettings,
  setTrendyolSettings: pkg.pkgSetTrendyolSettings,
  getirRestaurants: pkg.pkgGetirRestaurants,
  setGetirRestaurants: pkg.pkgSetGetirRestaurants,
  migrosMarketplaceRows: pkg.pkgMigrosMarketplaceRows,
  setMigrosMarketplaceRows: pkg.pkgSetMigrosMarketplaceRows,

  debouncedSearchText: pkg.pkgDebouncedSearchText,
  targetDepartmentId: pkg.pkgSelectedDepartmentId,
  setTargetDepartmentId: pkg.pkgSetSelectedDepartmentId,
  startDate: pkg.pkgStartDate,
  setStartDate,
  finishDate: pkg.pkgFinishDate,
  setFinishDate,
  setDateRange: pkg.pkgSetDateRange,
  setPeriodWithDates: pkg.pkgSetPeriodWithDates,
  statusFilterOpen: pkg.pkgStatusFilterOpen,
  toggleStatusFilter: pkg.pkgToggleStatusFilter,
  closeStatusFilter: pkg.pkgCloseStatusFilter,
  courierFilterOpen: pkg.pkgCourierFilterOpen,
  toggleCourierFilter: pkg.pkgToggleCourierFilter,
  closeCourierFilter: pkg.pkgCloseCourierFilter,
  clearFilters: pkg.pkgClearFilters,
  clearMarketPlaceData: pkg.pkgClearMarketPlaceData,
  clearAssignCourierState: pkg.pkgClearAssignCourierState,
});

const useStateView = facade(useOrderPackageStore, toPackageOrderState);

/**
 * Reads the state at the time of the call, so the setters below combine their argument with the
 * current other end and not with one captured at a render.
 */
const store = () => useOrderPackageStore.getState();
/**
 * Keeps the current finish and goes through pkgSetDateRange, so moving one end also makes the
 * period 'custom'. From a range of A to B, setStartDate(C) stores C to B.
 */
const setStartDate = (start: string) => store().pkgSetDateRange(start, store().pkgFinishDate);
/**
 * May follow setStartDate directly, since it reads the start that was just stored. setDateRange
 * does both in one update.
 */
const setFinishDate = (finish: string) => store().pkgSetDateRange(store().pkgStartDate, finish);
