import { addDays, getLocalDate, toDayText } from '@/core/utils/dates';

export type PackageOrderPeriod = 'yesterday' | 'today' | 'thisWeek' | 'thisMonth' | 'custom';

/** Local calendar days, as "YYYY-MM-DD". */
export interface DatePair {
  startDate: string;
  finishDate: string;
}

const PERIOD_INDEXES = ['yesterday', 'today', 'thisWeek', 'thisMonth'];

/** Until six in the morning. */
const NIGHT_MS = 6 * 3_600_000;

export const formatDateYMD = (date: Date): string => toDayText(date);

/** 0 is yesterday, 2 this week from Sunday, 3 this month; any other index is today. */
export function getDateRangeForPeriod(periodIndex: number): DatePair {
  const today = new Date();
  const [year, month] = [today.getFullYear(), today.getMonth()];
  switch (periodIndex) {
    case 0:
      return toPair(addDays(today, -1));
    case 2:
      return toPair(addDays(today, -today.getDay()), addDays(today, 6 - today.getDay()));
    case 3:
      return toPair(new Date(year, month, 1), new Date(year, month + 1, 0));
    default:
      return toPair(today);
  }
}

/** "custom" and unknown keys give today. */
export function datesOfPeriod(period: string): DatePair {
  const dates = getDateRangeForPeriod(PERIOD_INDEXES.indexOf(period));
  // At night, the evening's last orders are on their way or not paid yet.
  const evening = toDayText(new Date(Date.now() - NIGHT_MS));
  return evening < dates.startDate ? { ...dates, startDate: evening } : dates;
}

export const getWorkPeriodDates = (): DatePair => toPair(new Date());

/** A server timestamp in Turkish time, as "05 01 2024 13:30". */
export function formatOrderDate(stamp: string | Date): string {
  const time = getLocalDate(stamp instanceof Date ? stamp.toJSON() : stamp);
  return time ? `${time.day} ${time.month} ${time.year} ${time.hour}:${time.minute}` : '';
}

const toPair = (start: Date, finish = start): DatePair => ({
  startDate: toDayText(start),
  finishDate: toDayText(finish),
});
