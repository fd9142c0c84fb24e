/*
 * Gathers what the report screen shows and does: the selection and visibility flags from the
 * report store, the period and filter from `useReportFilter`, and the refresh state from the query
 * cache. The filter hook is enabled once a branch is selected and the screen has been marked
 * ready. Handlers that need neither navigation nor the period live at module level and write
 * straight to the store, whose change then renders the screen again. Choices made on the pages are
 * cleared when another report is selected and when the screen unmounts.
 */
import { useNavigation } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import { useIsFetching } from '@tanstack/react-query';
import { useCallback, useEffect } from 'react';
import { useSelectedBranchId } from '@/core/session/selectedBranch';
import type { MainRoutes } from '@/data/mainRoutes';
import { queryKeys } from '@/data/queryKeys';
import { isTodayOrUnknown, PERIOD } from '../period/periods';
import { useReportFilter } from '../period/useReportFilter';
import { useReportStore } from '../store/reportStore';
import { hasOwnFilters } from './reportMenu';

/**
 * Milliseconds between storing a chosen range and calling `onDateRangeSelect`.
 */
const RANGE_DELAY = 100;

export function useNativeReportScreen() {
  const navigation = useNavigation<NativeStackNavigationProp<MainRoutes>>();
  const selectedReportIndex = useReportStore((reports) => reports.rptNativeReportScreen.selectedReportIndex);
  const dateRangePickerVisible = useReportStore(
    (reports) => reports.rptNativeReportScreen.dateRangePickerVisible,
  );
  const mobileSelectorVisible = useReportStore(
    (reports) => reports.rptNativeReportScreen.mobileSelectorVisible,
  );
  const isTransitionReady = useReportStore((reports) => reports.rptNativeReportScreen.isTransitionReady);
  const branchId = useSelectedBranchId();
  // Both parts are needed: without a branch there is nothing to filter by, and before the ready
  // flag is set the filter hook stays disabled.
  const isReady = Boolean(branchId) && isTransitionReady;
  const period = useReportFilter({ branchId, enabled: isReady });
  const { setRangeDates, onDateRangeSelect } = period;
  // Outside the work day period, or before a filter exists, this is empty and
  // `businessDateControl` below falls back to the current business date. With a shown work day of
  // 14 January and a business date of 15 January, the 14th is the one that is checked.
  const shownWorkDay = period.selectedPeriod === PERIOD.WORK_DAY ? period.filter?.FirstDate : null;
  // Counts the running queries under the shared report key, so background refetches turn the
  // indicator on as well as first loads.
  const isRefreshing = useIsFetching({ queryKey: queryKeys.allReports() }) > 0;

  // The listener is added before the focus check, and a screen that already has focus is marked
  // ready at once instead of waiting for the event. Returning `stopListening` removes the listener
  // on unmount.
  useEffect(() => {
    const setReady = () => useReportStore.getState().rptSetNativeReportTransitionReady(true);
    const stopListening = navigation.addListener('transitionEnd', setReady);
    if (navigation.isFocused()) setReady();
    return stopListening;
  }, [navigation]);

  // The work sits in the cleanup function, so with the empty dependency list it runs when the
  // screen unmounts and not when it opens.
  useEffect(
    () => () => {
      resetPages();
      useReportStore.getState().rptResetBranchReportState();
    },
    [],
  );

  // The screen reads anew each time it is opened: orders, gifts and other tills have changed the figures since.
  useEffect(() => handleRefresh, []);

  // Resets the screen's own state as well, which the unmount cleanup does not do.
  const handleBackPress = useCallback(() => {
    useReportStore.getState().rptResetNativeReportScreenState();
    navigation.popTo('MainTabs');
  }, [navigation]);

  // The range is stored first, the picker is told to close in the same call, and
  // `onDateRangeSelect` follows 100 ms later.
  const handleDateRangeSelect = useCallback(
    (start: Date, end: Date) => {
      setRangeDates([start, end]);
      setTimeout(onDateRangeSelect, RANGE_DELAY);
      handleDateRangePickerClose();
    },
    [setRangeDates, onDateRangeSelect],
  );

  return {
    selectedReportIndex,
    dateRangePickerVisible,
    mobileSelectorVisible,
    selectedPeriod: period.selectedPeriod,
    dateString: period.dateString,
    rangeDates: period.rangeDates,
    filter: period.filter,
    isInitialized: period.isInitialized,
    businessDate: period.businessDate,
    // A work day that has ended since keeps its name while it is shown.
    businessDateControl: isTodayOrUnknown(shownWorkDay ?? period.businessDate),
    formatDateTurkish: period.formatDateTurkish,
    selectReportPeriod: period.selectReportPeriod,
    /** A branch is selected and the opening transition is over. */
    isReady,
    isRefreshing,
    handleSelectReport,
    handleBackPress,
    handleCalendarPress,
    handleDateRangePickerClose,
    handleDateRangeSelect,
    handleToggleMobileSelector,
    handleRefresh,
  };
}

/**
 * Going from index 1 to 2 resets the pages; from 1 to 10 it also resets the branch report state,
 * because just one of the two has its own filters. Choosing the current report again resets
 * neither but still closes the phone selector.
 */
function handleSelectReport(index: number): void {
  const reports = useReportStore.getState();
  // Read before the new index is set, since both comparisons below need the previous one.
  const { selectedReportIndex } = reports.rptNativeReportScreen;
  if (index !== selectedReportIndex) resetPages();
  if (hasOwnFilters(index) !== hasOwnFilters(selectedReportIndex)) reports.rptResetBranchReportState();
  reports.rptSetNativeSelectedReportIndex(index);
  reports.rptSetNativeMobileSelectorVisible(false);
}

/** What was chosen on a page lasts until another report is selected. A turned tablet mounts the page anew. */
function resetPages(): void {
  const reports = useReportStore.getState();
  reports.rptResetTicketDetailState();
  reports.rptResetCustomerReceivableState();
  reports.rptResetEmployeeReportState();
  reports.rptResetDepartmentReportState();
  reports.rptResetCaseReportState();
  reports.rptResetBranchReportPageState();
}

/**
 * Reads the flag at the moment of the press, so the handler needs no value from a render.
 */
function handleToggleMobileSelector(): void {
  const reports = useReportStore.getState();
  reports.rptSetNativeMobileSelectorVisible(!reports.rptNativeReportScreen.mobileSelectorVisible);
}

/**
 * These handlers are created once at module level, so their identity is stable and the
 * `useCallback` above need not list the close handler as a dependency.
 */
const handleCalendarPress = () => useReportStore.getState().rptSetNativeDateRangePickerVisible(true);
const handleDateRangePickerClose = () => useReportStore.getState().rptSetNativeDateRangePickerVisible(false);
const handleRefresh = () => useReportStore.getState().rptBumpReportRefreshToken();
