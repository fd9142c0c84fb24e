import { formatAmount } from '@/core/utils/amounts';
import { getLocalDate } from '@/core/utils/dates';

/** Formats a server timestamp or milliseconds as "09 : 05". */
export function getOrderDate(time?: string | number | null): string {
  const local = time ? getLocalDate(typeof time === 'number' ? new Date(time).toISOString() : time) : null;
  return local ? `${local.hour} : ${local.minute}` : '00 : 00';
}

const FORMATS = { formatPrice: (amount: number): string => formatAmount(amount), getOrderDate };

/** Amount and time formatters for the sale screen. */
export const useHelperFunctions = () => FORMATS;
