/*
 * Turns a case report into what its page displays: sections of payment rows with a formatted
 * total, and a list of balance figures. Both functions accept a missing report, which gives no
 * sections but still one total figure.
 */
import type { CaseReport, CaseSection, PaymentTypeTotal } from '@/data/reports/reportRecords';
import { formatCurrency, sumOf } from '../page/columns';
import type { Figure } from '../page/DetailCardInner';
import { TINTS } from '../page/tints';

/**
 * Sets the order on the page. Each key is also the start of a field name in the report, so "sales"
 * reads salesTotalsWithSubPayments.
 */
const SECTIONS = [
  ['sales', 'Satış Toplamları'],
  ['income', 'Gelir Toplamları'],
  ['expense', 'Gider Toplamları'],
] as const;

/** By the position of the row, not by its payment method. */
const FIRST_LOOKS = [
  { icon: 'Banknote', ...TINTS.success },
  { icon: 'CreditCard', ...TINTS.info },
  { icon: 'Wallet', ...TINTS.warning },
] as const;
/**
 * Used from the fourth row on, where FIRST_LOOKS has no entry.
 */
const LATER_LOOK = { icon: 'ArrowDownCircle', ...TINTS.gray } as const;

export interface PaymentSection {
  sectionKey: CaseSection;
  title: string;
  rows: PaymentTypeTotal[];
  total: string;
}

/** Sections without rows are left out. */
export function toPaymentSections(report: CaseReport | null | undefined): PaymentSection[] {
  // An empty array disappears in flatMap, which is how a section without rows is dropped.
  return SECTIONS.flatMap(([sectionKey, title]) => {
    const rows = report?.[`${sectionKey}TotalsWithSubPayments`];
    return rows?.length ? { sectionKey, title, rows, total: formatCurrency(sumOf(rows, 'totalAmount')) } : [];
  });
}

/**
 * The overall total comes from the report and is not added up from the rows below it.
 */
export function toBalanceFigures(report: CaseReport | null | undefined): Figure[] {
  return [
    { title: 'Toplam', icon: 'TrendingUp', value: formatCurrency(report?.totalAmount) },
    ...(report?.mainPaymentTypeTotals ?? []).map((row, position) => ({
      title: row.name,
      value: formatCurrency(row.totalAmount),
      ...(FIRST_LOOKS[position] ?? LATER_LOOK),
    })),
  ];
}
