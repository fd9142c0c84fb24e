import { useEffect } from 'react';
import { useConfigStore } from '@/core/session/configStore';
import { useSelectedBranchId } from '@/core/session/selectedBranch';
import type { PeriodIndex } from '@/data/reports/reportTypes';
import { useBusinessDateQuery } from '@/data/workPeriods/workPeriodQueries';
import { formatDateTurkish, PERIOD } from '../period/periods';
import { useReportStore } from '../store/reportStore';
import { formatBranchPeriod, toBranchFilter } from './branchPeriod';

/** The branch page's own period and its filter, independent of the other reports. Reset on unmount. */
export function useBranchPeriod() {
  const { selectedPeriodIndex, pageReady, rangeDates } = useReportStore((state) => state.rptBranchReportPage);
  const branchIds = useReportStore((state) => state.rptBranchReport.selectedBranchIds);
  // The till stores the date when it starts, so another till may have begun a new day since.
  const storedDate = useConfigStore((config) => config.configBusinessDate);
  const currentDate = useBusinessDateQuery(useSelectedBranchId()).data;
  const businessDay = (currentDate === undefined ? storedDate : currentDate)?.date.split('T')[0] ?? '';
  // The UTC date, so that the evening's business day still counts as today in the hours after midnight.
  const businessDateControl = !businessDay || businessDay === new Date().toISOString().slice(0, 10);
  const firstPeriod = businessDateControl ? PERIOD.TODAY : PERIOD.WORK_DAY;
  const hasPeriod = selectedPeriodIndex !== -1;

  useEffect(() => {
    if (pageReady) return;
    let isCurrent = true;
    const setReady = () => {
      if (isCurrent) reports().rptSetBranchReportPageReady(true);
    };
    // A closed day has no business date, but its reports can still be read.
    if (businessDay) setReady();
    else useConfigStore.getState().fetchConfigBusinessDate().then(setReady, setReady);
    return () => {
      isCurrent = false;
    };
  }, [pageReady, businessDay]);

  useEffect(() => {
    if (pageReady && !hasPeriod) reports().rptSetBranchReportPagePeriodIndex(firstPeriod);
  }, [pageReady, hasPeriod, firstPeriod]);

  useEffect(() => () => reports().rptResetBranchReportPageState(), []);

  const choice = pageReady && hasPeriod ? { period: selectedPeriodIndex, businessDay, rangeDates } : null;
  return {
    selectedPeriod: hasPeriod ? selectedPeriodIndex : firstPeriod,
    businessDateControl,
    dateString: choice ? formatBranchPeriod(choice) : formatDateTurkish(businessDay),
    filter: choice && branchIds.length > 0 ? toBranchFilter(choice, branchIds) : null,
  };
}

export function selectPeriod(period: PeriodIndex): void {
  reports().rptSetBranchReportPagePeriodIndex(period);
  reports().rptSetBranchReportPageRangeDates(null);
}

export function selectRange(start: Date, end: Date): void {
  reports().rptSetBranchReportPageRangeDates([start.toISOString(), end.toISOString()]);
  reports().rptSetBranchReportPagePeriodIndex(PERIOD.RANGE);
  closeRangePicker();
}

export const openRangePicker = (): void => reports().rptSetNativeDateRangePickerVisible(true);
export const closeRangePicker = (): void => reports().rptSetNativeDateRangePickerVisible(false);

const reports = () => useReportStore.getState();
