/*
 * Works out which period the branch report page covers and what filter its query gets, and offers
 * the actions that change either. The chosen period, its work day and its range live in the report
 * store, while the business date comes from a query with the configured date as a fallback. Until
 * a period is chosen, an effect picks the first one as soon as the date query has settled. The
 * range functions at the end write to the same store without being hooks, so a picker can call
 * them from event handlers.
 */
import { useCallback, useEffect } from 'react';
import { useConfigStore } from '@/core/session/configStore';
import { useSelectedBranchId } from '@/core/session/selectedBranch';
import type { PeriodIndex } from '@/data/reports/reportTypes';
import { useBusinessDateQuery } from '@/data/workPeriods/workPeriodQueries';
import { formatDateTurkish, isTodayOrUnknown, PERIOD } from '../period/periods';
import { useReportStore } from '../store/reportStore';
import { formatBranchPeriod, toBranchFilter } from './branchPeriod';

/** The branch page's own period and its filter, independent of the other reports. */
export function useBranchPeriod() {
  // An index of -1 means that no period is chosen yet.
  const { selectedPeriodIndex, rangeDates, workDay } = useReportStore((state) => state.rptBranchReportPage);
  const branchIds = useReportStore((state) => state.rptBranchReport.selectedBranchIds);
  // The till stores the date when it starts, so another till may have begun a new day since.
  const storedDate = useConfigStore((config) => config.configBusinessDate);
  // Only undefined falls back to the stored date. A null answer gives an empty business day, and
  // "2026-01-05T00:00:00" gives "2026-01-05".
  const { data: currentDate, isFetching } = useBusinessDateQuery(useSelectedBranchId());
  const businessDay = (currentDate === undefined ? storedDate : currentDate)?.date.split('T')[0] ?? '';

  // The work day is saved along with the choice, so a later change of the business date doesn't
  // move a period already chosen. Any earlier range is dropped.
  const selectPeriod = useCallback(
    (period: PeriodIndex) => {
      reports().rptSetBranchReportPageWorkDay(businessDay);
      reports().rptSetBranchReportPagePeriodIndex(period);
      reports().rptSetBranchReportPageRangeDates(null);
    },
    [businessDay],
  );

  const firstPeriod = isTodayOrUnknown(businessDay) ? PERIOD.TODAY : PERIOD.WORK_DAY;
  const hasPeriod = selectedPeriodIndex !== -1;
  // Waits for the fetch to end, because the day saved by this first choice is kept, and an
  // outdated one would stay in the filter.
  useEffect(() => {
    if (hasPeriod || isFetching) return;
    reports().rptSetBranchReportPageReady(true);
    selectPeriod(firstPeriod);
  }, [hasPeriod, isFetching, firstPeriod, selectPeriod]);

  const choice = hasPeriod ? { period: selectedPeriodIndex, businessDay: workDay, rangeDates } : null;
  return {
    hasPeriod,
    selectedPeriod: hasPeriod ? selectedPeriodIndex : firstPeriod,
    businessDateControl: isTodayOrUnknown(selectedPeriodIndex === PERIOD.WORK_DAY ? workDay : businessDay),
    dateString: choice ? formatBranchPeriod(choice) : formatDateTurkish(businessDay),
    filter: choice && branchIds.length > 0 ? toBranchFilter(choice, branchIds) : null,
    onSelectPeriod: selectPeriod,
  };
}

/**
 * The dates go in before the index, so no reader sees the range period with the previous dates or
 * none. toISOString writes UTC and throws on an invalid date.
 */
export function selectRange(start: Date, end: Date): void {
  reports().rptSetBranchReportPageRangeDates([start.toISOString(), end.toISOString()]);
  reports().rptSetBranchReportPagePeriodIndex(PERIOD.RANGE);
  closeRangePicker();
}

export const openRangePicker = (): void => reports().rptSetNativeDateRangePickerVisible(true);
export const closeRangePicker = (): void => reports().rptSetNativeDateRangePickerVisible(false);

const reports = () => useReportStore.getState();
