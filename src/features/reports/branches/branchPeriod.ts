/*
 * Translates the period chosen on the branch page into the text shown and the filter sent. Both go
 * through toDays, so what the user reads and what is requested rest on the same days.
 */
import { parseDateSafe, toDayText } from '@/core/utils/dates';
import type { ReportFilter } from '@/data/reports/reportRecords';
import { ReportPeriod } from '@/data/reports/reportTypes';
import { formatPeriod, PERIOD, type PeriodFilter, toPeriodFilter, toRangeFilter } from '../period/periods';

export interface BranchPeriod {
  period: number;
  /** "YYYY-MM-DD"; empty while the day is closed. */
  businessDay: string;
  /** ISO timestamps. */
  rangeDates: [string, string] | null;
}

/** "MM/DD/YYYY" in local time. */
export function formatDateForApiUS(date: Date): string {
  const [year, month, day] = toDayText(date).split('-');
  return `${month}/${day}/${year}`;
}

export const formatBranchPeriod = (choice: BranchPeriod): string => formatPeriod(toDays(choice));

/** Only a range carries dates; the server works out the named periods. */
export function toBranchFilter(choice: BranchPeriod, branchIds: string[]): ReportFilter {
  const { Period, FirstDate, LastDate } = toDays(choice);
  const [first, last] = [parseDateSafe(FirstDate), parseDateSafe(LastDate)];
  // Without two readable dates the period goes out alone.
  if (Period !== ReportPeriod.Range || !first || !last) return { Period, branchIds };
  return { Period, FirstDate: formatDateForApiUS(first), LastDate: formatDateForApiUS(last), branchIds };
}

function toDays({ period, businessDay, rangeDates }: BranchPeriod): PeriodFilter {
  // The timestamps are reduced to days, so their time of day has no effect.
  if (period === PERIOD.RANGE && rangeDates) {
    return toRangeFilter(toDayText(new Date(rangeDates[0])), toDayText(new Date(rangeDates[1])));
  }
  // A range without dates, or the work day while no day is open, becomes today.
  const lacksDates = period === PERIOD.RANGE || (period === PERIOD.WORK_DAY && !businessDay);
  return toPeriodFilter(lacksDates ? PERIOD.TODAY : period, businessDay);
}
