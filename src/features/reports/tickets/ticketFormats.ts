import { formatDate, formatTime, toDayText } from '@/core/utils/dates';
import type { ReportTicket, ReportTicketLine } from '@/data/reports/reportRecords';
import { TicketProductState } from '@/data/reports/reportTypes';
import { colors } from '@/ui/theme/tokens';
import { TINTS } from '../page/tints';
import { TicketStatus } from './ticketList';

const STATUS_SCALES = new Map<string | undefined, 'info' | 'success' | 'danger'>([
  [TicketStatus.Open, 'info'],
  [TicketStatus.Paid, 'success'],
  [TicketStatus.Canceled, 'danger'],
]);

/** "07.03.2025". A text that is not a date is returned unchanged. */
export function formatBusinessDate(text: string | null | undefined): string {
  if (!text) return '';
  const date = toMoment(text);
  return date ? formatDate(date) : text;
}

/** "07.03.2025 09:05" in the device's time zone. A text that is not a time is returned unchanged. */
export function formatDateTime(text: string | null | undefined): string {
  if (!text) return '-';
  const date = toMoment(text);
  return date ? `${formatDate(date)} ${formatTime(date)}` : text;
}

/** True for a ticket opened after midnight on the previous business day, and for an unreadable date. */
export function isDifferentBusinessDate({ businessDate, createdDate }: ReportTicket): boolean {
  if (!businessDate || !createdDate) return false;
  const [day, opened] = [toMoment(businessDate), toMoment(createdDate)];
  return !day || !opened || toDayText(day) !== toDayText(opened);
}

export const getStatusTone = (status: string | undefined) => STATUS_SCALES.get(status);

export function getStatusColors(status: string | undefined, isDark: boolean): { bg: string; text: string } {
  const scale = getStatusTone(status);
  if (scale)
    return { bg: TINTS[scale][isDark ? 'iconBgColorDark' : 'iconBgColor'], text: colors[scale][600] };
  return { bg: colors.gray[isDark ? 700 : 100], text: colors.gray[isDark ? 300 : 600] };
}

/** The server sends a line's state by name or by number. */
export function getProductStateColor(state: ReportTicketLine['state'], isDark: boolean): string {
  switch (typeof state === 'string' ? TicketProductState[state] : state) {
    case TicketProductState.Gifted:
      return colors.info[500];
    case TicketProductState.Returned:
    case TicketProductState.Wasted:
    case TicketProductState.Canceled:
      return colors.danger[500];
    default:
      return colors.gray[isDark ? 300 : 700];
  }
}

/** Unlike `parseDateSafe`, this honours a zone suffix. */
function toMoment(text: string): Date | null {
  const date = new Date(text);
  return Number.isNaN(date.getTime()) ? null : date;
}
