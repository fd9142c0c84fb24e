const MINUTE = 60_000;
const MS_FROM_YEAR_1_TO_1970 = 62_135_596_800_000;
const TICKS_PER_MS = 10_000;

/**
 * The time stamp of every ticket change: ticks of 100 ns since the year 1, one minute ahead.
 * Such a number is beyond what a float holds exactly, but as it ends in four zeros, it is still written
 * with the right digits, as long as nothing is calculated with it afterwards.
 */
export const createProcessTime = (): number => (Date.now() + MS_FROM_YEAR_1_TO_1970 + MINUTE) * TICKS_PER_MS;

const YEAR_FIRST = /^(\d{4})-(\d{2})-(\d{2})(?:T(\d{2}):(\d{2})(?::(\d{2}))?)?/;
const MONTH_FIRST = /^(\d{2})-(\d{2})-(\d{4})$/;

/** Reads the written date and time as local ones; a zone suffix is ignored. */
export function parseDateSafe(text: string | null | undefined): Date | null {
  const written = YEAR_FIRST.exec(text ?? '');
  if (written) {
    const part = (group: number) => Number(written[group] ?? 0);
    const year = part(1);
    const date = new Date(year, part(2) - 1, part(3), part(4), part(5), part(6));
    // The cloud's empty timestamp is in the year 1, which `Date` would read as 1901.
    if (year < 100) date.setFullYear(year);
    return date;
  }
  const [, month, day, year] = MONTH_FIRST.exec(text ?? '') ?? [];
  return year ? new Date(Number(year), Number(month) - 1, Number(day)) : null;
}

export interface LocalDateParts {
  day: string;
  month: string;
  year: number;
  hour: string;
  minute: string;
  second: string;
  formattedDate: Date;
}

/** Server timestamps are UTC; the restaurant is at UTC+3 regardless of the device's time zone. */
export function getLocalDate(stamp: string | null | undefined): LocalDateParts | null {
  const date = toTurkishTime(stamp);
  if (!date) return null;
  return {
    day: twoDigits(date.getDate()),
    month: twoDigits(date.getMonth() + 1),
    year: date.getFullYear(),
    hour: twoDigits(date.getHours()),
    minute: twoDigits(date.getMinutes()),
    second: twoDigits(date.getSeconds()),
    formattedDate: date,
  };
}

/** How long a table has been open, "1:05"; empty during the first minute. */
export function calculateTableTime(stamp: string | null | undefined): string {
  const opened = toTurkishTime(stamp);
  const minutes = opened ? Math.floor((Date.now() - opened.getTime()) / MINUTE) : 0;
  return minutes > 0 ? `${Math.floor(minutes / 60)}:${twoDigits(minutes % 60)}` : '';
}

export function formatDate(value: Date | string, locale = 'tr-TR'): string {
  const date = toDate(value);
  if (locale !== 'tr-TR') return date.toLocaleDateString(locale);
  return `${twoDigits(date.getDate())}.${twoDigits(date.getMonth() + 1)}.${date.getFullYear()}`;
}

/** The calendar day in the device's time zone, as "YYYY-MM-DD". */
export const toDayText = (date: Date): string =>
  `${date.getFullYear()}-${twoDigits(date.getMonth() + 1)}-${twoDigits(date.getDate())}`;

/** The start of the local calendar day `days` days after the date. */
export const addDays = (date: Date, days: number): Date =>
  new Date(date.getFullYear(), date.getMonth(), date.getDate() + days);

export function formatTime(value: Date | string, locale = 'tr-TR'): string {
  const date = toDate(value);
  if (locale !== 'tr-TR') return date.toLocaleTimeString(locale, { hour: '2-digit', minute: '2-digit' });
  return `${twoDigits(date.getHours())}:${twoDigits(date.getMinutes())}`;
}

export const formatDateTime = (value: Date | string, locale = 'tr-TR'): string =>
  `${formatDate(value, locale)} ${formatTime(value, locale)}`;

export const formatDateTimeWithSeconds = (date: Date): string =>
  `${formatDateTime(date)}:${twoDigits(date.getSeconds())}`;

function toTurkishTime(stamp: string | null | undefined): Date | null {
  if (!stamp) return null;
  const date = parseDateSafe(stamp) ?? new Date(stamp);
  // By the calendar, not by adding milliseconds: the device's zone may have daylight saving time.
  date.setHours(date.getHours() + 3);
  return Number.isNaN(date.getTime()) ? null : date;
}

const toDate = (value: Date | string): Date =>
  value instanceof Date ? value : (parseDateSafe(value) ?? new Date());

export const twoDigits = (value: number): string => String(value).padStart(2, '0');
