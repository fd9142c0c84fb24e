import { formatTime, parseDateSafe, twoDigits } from '@/core/utils/dates';
import { formatDateForApi } from '@/features/cashdesk/caseTexts';
import { formatLongDate, WEEKDAYS } from '@/ui/clockTexts';

const MINUTE = 60_000;
const HAS_ZONE = /T.*(Z|[+-]\d{2}:?\d{2})$/;

/** Work periods before 6 November 2025 were stored three hours early. */
const CUT_OFF = new Date(2025, 10, 6);
const SHIFT = 180 * MINUTE;

/** "07 Mart 2025 14:30", or "-" without a time. */
export function formatDate(text?: string | null): string {
  const time = readTime(text);
  return time ? `${formatLongDate(time)} ${formatTime(time)}` : '-';
}

/** The working time of a period; an open one counts up to now. */
export function calculateElapsedTime(
  startDate?: string | null,
  endDate?: string | null,
  status?: string | null,
): string {
  if (status === 'Deleted') return 'İptal edildi';
  const start = readTime(startDate);
  const end = endDate ? readTime(endDate) : new Date();
  if (!start || !end) return '-';
  const minutes = Math.floor((end.getTime() - start.getTime()) / MINUTE);
  if (minutes < 0) return '';
  const days = Math.floor(minutes / 1440);
  const rest = `${Math.floor((minutes % 1440) / 60)} saat, ${minutes % 60} dakika`;
  return days > 0 ? `${days} gün, ${rest}` : rest;
}

/** "05 Mart 2025, Çarşamba" */
export const formatLongDay = (date: Date) => `${formatLongDate(date)}, ${WEEKDAYS[date.getDay()]}`;

/** Local time without a zone, as the cloud expects it: "2025-03-05T09:30:00". */
export const toLocalTimestamp = (date: Date) =>
  `${formatDateForApi(date)}T${formatTime(date)}:${twoDigits(date.getSeconds())}`;

function readTime(text?: string | null): Date | null {
  const time = text && HAS_ZONE.test(text) ? new Date(text) : parseDateSafe(text);
  if (!time || Number.isNaN(time.getTime())) return null;
  return time < CUT_OFF ? new Date(time.getTime() + SHIFT) : time;
}
