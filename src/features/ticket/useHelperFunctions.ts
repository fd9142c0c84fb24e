import { formatAmount } from '@/core/utils/amounts';
import { getLocalDate } from '@/core/utils/dates';

/** "09 : 05", from the server's stamp or from milliseconds. */
export function getOrderDate(time?: string | number | null): string {
  const local = time ? getLocalDate(typeof time === 'number' ? new Date(time).toISOString() : time) : null;
  return local ? `${local.hour} : ${local.minute}` : '00 : 00';
}

const FORMATS = { formatPrice: (amount: number): string => formatAmount(amount), getOrderDate };

/** How the panels of the sale screen write amounts and times. */
export const useHelperFunctions = () => FORMATS;
