import { useEffect, useMemo } from 'react';
import { toDayText } from '@/core/utils/dates';
import type { PeriodIndex } from '@/data/reports/reportTypes';
import { useBusinessDateQuery } from '@/data/workPeriods/workPeriodQueries';
import { useReportStore } from '../store/reportStore';
import {
  formatDateTurkish,
  formatPeriod,
  isTodayOrUnknown,
  PERIOD,
  type PeriodFilter,
  toPeriodFilter,
  toRangeFilter,
} from './periods';

const RANGE_DELAY_MS = 100;

interface ReportFilterOptions {
  branchId?: string;
  initialPeriod?: PeriodIndex;
  /** While false, the business date is not fetched and no initial period is chosen. */
  enabled?: boolean;
}

/** The period of the reports screen. It is reset when the caller unmounts. */
export function useReportFilter({ branchId, initialPeriod, enabled = true }: ReportFilterOptions = {}) {
  const state = useReportStore((reports) => reports.rptReportFilter);
  const { data, isFetching } = useBusinessDateQuery(branchId, enabled);
  const businessDate = data?.date ?? '';
  const hasFilter = state.filter !== null;

  // Only the first period depends on the business date, and not on a cached one, which may be of an earlier day.
  // After that a report keeps its days, also when another till ends the day.
  useEffect(() => {
    if (!enabled || isFetching || !businessDate || hasFilter) return;
    const period = initialPeriod ?? (isTodayOrUnknown(businessDate) ? PERIOD.TODAY : PERIOD.WORK_DAY);
    reports().rptSetReportSelectedPeriod(period);
    storeFilter(toPeriodFilter(period, businessDate));
    reports().rptSetReportFilterInitialized(true);
  }, [enabled, isFetching, businessDate, hasFilter, initialPeriod]);

  useEffect(() => () => reports().rptResetReportFilterState(), []);

  const operations = useMemo(
    () => ({
      selectReportPeriod(period: PeriodIndex, range?: { firstDate: string; lastDate: string }) {
        reports().rptSetReportSelectedPeriod(period);
        if (!range) setRangeDates(null);
        storeFilter(
          range ? toRangeFilter(range.firstDate, range.lastDate) : toPeriodFilter(period, businessDate),
        );
      },
      setRangeDates,
      onDateRangeSelect,
      getRangeDatesString,
      formatDateForApi: toDayText,
      formatDateTurkish,
    }),
    [businessDate],
  );

  return useMemo(
    () => ({
      ...state,
      rangeDates: toDates(state.rangeDates),
      businessDate,
      businessDateControl: isTodayOrUnknown(businessDate),
      ...operations,
    }),
    [state, businessDate, operations],
  );
}

function setRangeDates(dates: [Date, Date] | null): void {
  reports().rptSetReportRangeDates(dates && [dates[0].toISOString(), dates[1].toISOString()]);
}

function onDateRangeSelect(): void {
  const dates = toDates(reports().rptReportFilter.rangeDates);
  if (!dates) return;
  reports().rptSetReportSelectedPeriod(PERIOD.RANGE);
  setTimeout(() => {
    // Another period may have been chosen, or the screen closed, in the meantime.
    if (reports().rptReportFilter.selectedPeriod !== PERIOD.RANGE) return;
    storeFilter(toRangeFilter(toDayText(dates[0]), toDayText(dates[1])));
  }, RANGE_DELAY_MS);
}

const getRangeDatesString = (): string =>
  toDates(reports().rptReportFilter.rangeDates)?.map(formatDateTurkish).join(' - ') ?? '';

function storeFilter(filter: PeriodFilter): void {
  reports().rptSetReportDateString(formatPeriod(filter));
  reports().rptSetReportFilter(filter);
}

const toDates = (stamps: [string, string] | null): [Date, Date] | null =>
  stamps && [new Date(stamps[0]), new Date(stamps[1])];

const reports = () => useReportStore.getState();
