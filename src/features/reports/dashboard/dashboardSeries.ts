/*
 * Prepares daily rows for the dashboard charts: it sorts them, splits them into parallel arrays
 * and chooses which bars carry a label. Dates are parsed leniently, so a row with an unreadable
 * date keeps its bar and merely has an empty label.
 */
import { parseDateSafe, twoDigits } from '@/core/utils/dates';
import type { DashboardDayRow } from '@/data/reports/overviewRecords';

export interface ChartSeries {
  chartData: number[];
  chartLabels: string[];
  chartDates: string[];
}

export type TickMode = 'default' | 'adisyonSparse';

const MONTHS = ['Oca', 'Şub', 'Mar', 'Nis', 'May', 'Haz', 'Tem', 'Ağu', 'Eyl', 'Eki', 'Kas', 'Ara'];

/**
 * Sorts a copy, leaving the caller's array as it was. Rows without a readable date count as time
 * 0.
 */
export const sortByDay = (days: DashboardDayRow[]): DashboardDayRow[] =>
  [...days].sort((first, second) => timeOf(first) - timeOf(second));

export const toSeries = (days: DashboardDayRow[], member: 'totalAmount' | 'count'): ChartSeries => ({
  chartData: days.map((day) => day[member] ?? 0),
  chartLabels: days.map((day) => formatDay(dayOf(day))),
  chartDates: days.map(dayOf),
});

/** "05 Oca" or "05 Oca 2026"; empty if the text is not a date. */
export function formatDay(text: string | undefined, { withYear = false } = {}): string {
  const date = parseDateSafe(text);
  if (!date) return '';
  const day = `${twoDigits(date.getDate())} ${MONTHS[date.getMonth()]}`;
  return withYear ? `${day} ${date.getFullYear()}` : day;
}

/** The indexes of the bars that get an axis label. */
export function toLabelledBars(count: number, mode: TickMode): number[] {
  const all = [...Array(count).keys()];
  if (mode === 'adisyonSparse') {
    // With 31 bars a third is 10, giving 0, 10, 20 and 30.
    const third = Math.floor(count / 3);
    return count <= 4 ? all : [0, third, 2 * third, count - 1];
  }
  // With 20 bars, 20 / 8 rounded up is a step of 3. Without bars the step is NaN, but there is no
  // index left to test.
  const step = Math.ceil(count / toLabelCount(count));
  return all.filter((index) => index % step === 0 || index === count - 1);
}

function toLabelCount(barCount: number): number {
  if (barCount <= 10) return barCount;
  if (barCount <= 20) return 8;
  return barCount <= 30 ? 6 : 5;
}

/**
 * An empty `day` also falls through to `date`.
 */
const dayOf = (row: DashboardDayRow): string => row.day || row.date || '';

const timeOf = (row: DashboardDayRow): number => parseDateSafe(dayOf(row))?.getTime() ?? 0;
