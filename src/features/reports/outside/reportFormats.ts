/*
 * Formats amounts, dates and department colours for the reports, with a fallback where a value or
 * colour is missing.
 */
import { formatAmount } from '@/core/utils/amounts';
import { formatDate } from '@/core/utils/dates';
import type { DepartmentTypeSales } from '@/data/reports/salesReportRecords';
import { colors } from '@/ui/theme/tokens';
import { findTypeLook } from '../departments/departmentFigures';

export const getDepartmentTypeColor = (type: DepartmentTypeSales['departmentType']): string =>
  findTypeLook(type).iconColor ?? colors.primary[500];

/** "4.820,50" */
export const formatCurrencyValue = (amount: number | null | undefined): string => formatAmount(amount);

/** "05.03.2024". A text that is not a date is returned unchanged. */
export function formatDateTurkishBranch(value: Date | string | null | undefined): string {
  // Empty values leave before the conversion, because `new Date(null)` is a valid date in 1970.
  if (!value) return '-';
  const date = new Date(value);
  // An unreadable text is still shown, while an invalid `Date` object becomes '-'.
  if (Number.isNaN(date.getTime())) return typeof value === 'string' ? value : '-';
  return formatDate(date);
}
