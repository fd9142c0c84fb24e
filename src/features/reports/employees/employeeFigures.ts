/*
 * Turns the totals of an employee report into the summary figures, in display order; a missing
 * report gives the same list with counts of 0.
 */
import type { EmployeeReport } from '@/data/reports/salesReportRecords';
import { formatCurrency } from '../page/columns';
import type { Figure } from '../page/DetailCardInner';
import { TINTS } from '../page/tints';

export function toEmployeeFigures(report: EmployeeReport | null | undefined): Figure[] {
  // generalTotal is read only if generalTotals is null or undefined. The choice is made for the
  // whole object, so a count missing in generalTotals becomes 0 and is not looked up in the other.
  const totals = report?.generalTotals ?? report?.generalTotal;
  return [
    { title: 'İade Sayısı', value: totals?.returnedCount ?? 0, icon: 'RotateCcw', ...TINTS.warning },
    { title: 'İkram Sayısı', value: totals?.giftCount ?? 0, icon: 'Gift', ...TINTS.info },
    { title: 'Zayi Sayısı', value: totals?.wastedCount ?? 0, icon: 'Trash2', ...TINTS.danger },
    { title: 'İptal Sayısı', value: totals?.canceledCount ?? 0, icon: 'XCircle' },
    { title: 'Ürün Sayısı', value: totals?.totalProductCount ?? 0, icon: 'Package', ...TINTS.success },
    { title: 'Adisyon Sayısı', value: totals?.totalTicketCount ?? 0, icon: 'ScrollText', ...TINTS.info },
    { title: 'Tutar', value: formatCurrency(totals?.totalAmount), icon: 'TrendingUp' },
  ];
}
