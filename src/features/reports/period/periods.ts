import { addDays, formatDate, parseDateSafe, toDayText } from '@/core/utils/dates';
import { PeriodIndex, ReportPeriod } from '@/data/reports/reportTypes';

export const PERIOD = {
  YESTERDAY: PeriodIndex.Yesterday,
  TODAY: PeriodIndex.Today,
  THIS_WEEK: PeriodIndex.ThisWeek,
  THIS_MONTH: PeriodIndex.ThisMonth,
  WORK_DAY: PeriodIndex.WorkPeriod,
  RANGE: PeriodIndex.Range,
} as const;

/** A `ReportFilter` with both days as "YYYY-MM-DD". */
export interface PeriodFilter {
  Period: ReportPeriod;
  FirstDate: string;
  LastDate: string;
}

/** Today replaces an empty business date. Weeks start on Monday. */
export function toPeriodFilter(period: number, businessDate: string): PeriodFilter {
  const now = new Date();
  const daysAgo = (days: number) => toDayText(addDays(now, -days));
  const today = daysAgo(0);
  const workDay = businessDate || today;
  switch (period) {
    case PERIOD.YESTERDAY:
      return { Period: ReportPeriod.Yesterday, FirstDate: daysAgo(1), LastDate: daysAgo(1) };
    case PERIOD.TODAY:
      return { Period: ReportPeriod.Today, FirstDate: today, LastDate: today };
    case PERIOD.THIS_WEEK:
      return { Period: ReportPeriod.ThisWeek, FirstDate: daysAgo((now.getDay() + 6) % 7), LastDate: today };
    case PERIOD.THIS_MONTH:
      return { Period: ReportPeriod.ThisMonth, FirstDate: daysAgo(now.getDate() - 1), LastDate: today };
    case PERIOD.WORK_DAY:
      return toRangeFilter(workDay, workDay);
    default:
      return { Period: ReportPeriod.Today, FirstDate: workDay, LastDate: workDay };
  }
}

export const toRangeFilter = (FirstDate: string, LastDate: string): PeriodFilter => ({
  Period: ReportPeriod.Range,
  FirstDate,
  LastDate,
});

/** "07.03.2025", or "01.03.2025 - 07.03.2025" for several days. */
export const formatPeriod = ({ FirstDate, LastDate }: PeriodFilter): string =>
  FirstDate === LastDate
    ? formatDateTurkish(FirstDate)
    : `${formatDateTurkish(FirstDate)} - ${formatDateTurkish(LastDate)}`;

/** The period button of the business day then reads "Bugün" instead of "İş Günü". */
export const isTodayOrUnknown = (day: string): boolean => !day || day === toDayText(new Date());

/** A text that is not a date is returned unchanged. */
export function formatDateTurkish(value: Date | string | null | undefined): string {
  if (!value) return '-';
  if (typeof value !== 'string') return Number.isNaN(value.getTime()) ? '-' : formatDate(value);
  // `Date` would read a bare day as UTC, and `parseDateSafe` rolls an impossible one over.
  const isReadable = !Number.isNaN(new Date(value).getTime());
  if (!isReadable) return value;
  return formatDate((value.includes('T') ? null : parseDateSafe(value)) ?? new Date(value));
}
