/*
 * Shapes the end-of-day report for display, once as tables with columns and rows and once as a
 * list of figures. The column sets are built a single time at module level and shared by later
 * calls; the field names in them must match the fields of the rows. Both functions accept a
 * missing report: the tables then come out as an empty list, the figures as a full list with
 * fallback values.
 */
import type { EndOfDayDetail, EndOfDayReport } from '@/data/reports/salesReportRecords';
import type { IconName } from '@/ui/icons/iconNames';
import { amountColumn, countColumn, formatCurrency, textColumn, UNIT_COLUMN } from '../page/columns';
import type { Figure } from '../page/DetailCardInner';
import type { ReportTable } from '../page/ReportCardInner';
import { TINTS } from '../page/tints';

/**
 * Shared by categories, payments and tags, whose rows name their amount totalAmount. Departments
 * use ticketTotalAmount and need a column of their own.
 */
const AMOUNT = amountColumn('Tutar', 'totalAmount', 2);
const CATEGORY_COLUMNS = [
  textColumn('Kategori', 'productGroupName'),
  countColumn('Adet', 'totalCount'),
  UNIT_COLUMN,
  AMOUNT,
];
const DEPARTMENT_COLUMNS = [
  textColumn('Departman', 'departmentTypeName'),
  countColumn('Adisyon', 'ticketTotalCount'),
  amountColumn('Tutar', 'ticketTotalAmount', 2),
];
const PAYMENT_COLUMNS = [textColumn('Ödeme Türü', 'paymentName'), AMOUNT];
/**
 * The total row of a tag group is keyed by these same field names, so a change here needs the same
 * change in totalRow.
 */
const TAG_COLUMNS = [textColumn('Etiket', 'tagName'), countColumn('Adet', 'count'), AMOUNT];

export interface EndOfDayTable extends ReportTable {
  /**
   * Text already formatted as currency, set only for tag groups.
   */
  average?: string;
}

/** Lists without rows are left out. A tag group without tags still shows its total and average. */
export function toEndOfDayTables(report: EndOfDayReport | null | undefined): EndOfDayTable[] {
  const sales = [
    {
      title: 'Ürün Kategori Bazlı Satış',
      columns: CATEGORY_COLUMNS,
      data: report?.ticketProductsWithCategories ?? [],
    },
    {
      title: 'Departman Bazlı Satış',
      columns: DEPARTMENT_COLUMNS,
      data: report?.totalSalesWithDepartmentTypes ?? [],
    },
    { title: 'Ödeme Tipleri', columns: PAYMENT_COLUMNS, data: report?.paymentsWithPaymentTypes ?? [] },
  ];
  // Count and amount of the total row come from the group itself and are not summed from its tags,
  // so a group with no tags and a totalCount of 4 still shows 4.
  const tagGroups = (report?.ticketTagGroupSummaries ?? []).map((group) => ({
    title: group.tagGroupName,
    columns: TAG_COLUMNS,
    data: group.tags ?? [],
    totalRow: { tagName: 'Toplam', count: group.totalCount, totalAmount: group.totalAmount },
    average: formatCurrency(group.averageAmount),
  }));
  // The filter covers the sales tables only. With categories and payments filled, no departments
  // and two tag groups, four tables result, the tag groups last.
  return [...sales.filter((table) => table.data.length > 0), ...tagGroups];
}

export function toEndOfDayFigures(detail: EndOfDayDetail | null | undefined): Figure[] {
  // Formats any field as money. The open and closed ticket counts are therefore written out in the
  // list below and do not go through this helper.
  const amount = (title: string, icon: IconName, field: keyof EndOfDayDetail) => ({
    title,
    icon,
    value: formatCurrency(detail?.[field]),
  });
  return [
    amount('Toplam Satış', 'BarChart3', 'totalSalesAmount'),
    amount('KDV Hariç Satış', 'TrendingUp', 'noVatSalesAmount'),
    amount('Net Satış', 'ShoppingBag', 'totalNetSalesAmount'),
    amount('Cari Satış', 'User', 'totalCollectionAmount'),
    amount('İndirim Toplamı', 'Percent', 'totalDiscountAmount'),
    amount('İade Toplamı', 'RotateCcw', 'totalReturnedAmount'),
    amount('İkram Toplamı', 'Gift', 'totalGiftedAmount'),
    amount('İptal Toplamı', 'XCircle', 'totalCancelledAmount'),
    amount('Zayi Toplamı', 'Trash2', 'totalWastedAmount'),
    amount('Adisyon Ortalama', 'Receipt', 'ticketAverageAmount'),
    { title: 'Açık Adisyon', icon: 'CircleCheck', value: detail?.openTicketCount ?? 0, ...TINTS.success },
    { ...amount('Açık Adisyon Tutarı', 'CircleDollarSign', 'openTicketAmount'), ...TINTS.success },
    { title: 'Kapalı Adisyon', icon: 'CircleCheck', value: detail?.closedTicketCount ?? 0 },
    amount('Kapalı Adisyon Tutarı', 'CircleDollarSign', 'closedTicketAmount'),
  ];
}
