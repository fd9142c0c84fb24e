/*
 * Turns a receivable report into the titled figures of its detail cards, one list for sums and one
 * for customer counts. The totals are taken from the report as they are, and only their sign, unit
 * and tint are settled here.
 */
import { formatAmount } from '@/core/utils/amounts';
import type { CustomerReceivableReport } from '@/data/reports/reportRecords';
import type { Figure } from '../page/DetailCardInner';
import { TINTS } from '../page/tints';

/**
 * The debt total may arrive as 180 or -180, and both show as -180,00. An overall balance of zero
 * takes the success tint.
 */
export const toBalanceFigures = (report: CustomerReceivableReport): Figure[] => [
  {
    title: 'Borçlu Bakiye Toplamı',
    value: `-${formatAmount(Math.abs(report.totalDebtBalance))}`,
    icon: 'TrendingDown',
    ...TINTS.danger,
  },
  {
    title: 'Alacaklı Bakiye Toplamı',
    value: formatAmount(report.totalReceivableBalance),
    icon: 'TrendingUp',
    ...TINTS.success,
  },
  {
    title: 'Genel Bakiye',
    value: formatAmount(report.totalBalance),
    icon: 'Wallet',
    ...(report.totalBalance < 0 ? TINTS.danger : TINTS.success),
  },
];

export const toCountFigures = (report: CustomerReceivableReport): Figure[] => [
  {
    title: 'Borçlu Cari Sayısı',
    value: `${report.debtCustomerCount} adet`,
    icon: 'ArrowDownCircle',
    ...TINTS.danger,
  },
  {
    title: 'Alacaklı Cari Sayısı',
    value: `${report.receivableCustomerCount} adet`,
    icon: 'ArrowUpCircle',
    ...TINTS.success,
  },
  { title: 'Toplam Cari Sayısı', value: `${report.reports.length} adet`, icon: 'Users', ...TINTS.info },
];
