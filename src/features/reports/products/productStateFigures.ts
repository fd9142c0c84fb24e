/*
 * Derives the tables and the total cards of the product state page from one report. Both walk the
 * same list of states, but a table depends on the group's rows and a card on its quantity.
 */
import type { ProductStateGroup, VoidGiftReport } from '@/data/reports/salesReportRecords';
import {
  amountColumn,
  countColumn,
  formatCurrency,
  PIECE_COLUMN,
  secondary,
  textColumn,
} from '../page/columns';
import type { Figure } from '../page/DetailCardInner';
import type { ReportTable } from '../page/ReportCardInner';
import { TINTS } from '../page/tints';

/**
 * The order here is the order of the tables and cards on the page. The constant assertion keeps
 * each `field` a literal type, so it can index the report.
 */
const STATES = [
  {
    field: 'giftedProducts',
    tableTitle: 'İkram Ürünler',
    card: { title: 'İkram Toplamı', icon: 'Gift', ...TINTS.info },
  },
  {
    field: 'returnedProducts',
    tableTitle: 'İade Ürünler',
    card: { title: 'İade Toplamı', icon: 'RotateCcw', ...TINTS.warning },
  },
  {
    field: 'wastedProducts',
    tableTitle: 'Zayi Ürünler',
    card: { title: 'Zayi Toplamı', icon: 'Trash2', ...TINTS.danger },
  },
  {
    field: 'canceledProducts',
    tableTitle: 'İptal Ürünler',
    card: { title: 'İptal Toplamı', icon: 'XCircle' },
  },
] as const;

const COLUMNS = [
  countColumn('Adet', 'quantity'),
  textColumn('Ad', 'productName'),
  PIECE_COLUMN,
  secondary(textColumn('Sebep', 'reason')),
  amountColumn('Tutar', 'totalAmount'),
];

export function toProductStateTables(report: VoidGiftReport | null | undefined): ReportTable[] {
  return STATES.flatMap(({ field, tableTitle }) => {
    const group = report?.[field];
    // An empty array disappears in `flatMap`, so a group that is missing or has no rows leaves no
    // table.
    if (!group?.products?.length) return [];
    return {
      title: tableTitle,
      columns: COLUMNS,
      data: group.products.map((row) => ({ ...row, reason: row.reason || '-' })),
      totalRow: {
        quantity: quantityOf(group),
        productName: 'Toplam',
        reason: '',
        totalAmount: group.totalAmount,
      },
    };
  });
}

export function toProductStateFigures(report: VoidGiftReport | null | undefined): Figure[] {
  return STATES.flatMap(({ field, card }) => {
    const group = report?.[field];
    const quantity = quantityOf(group);
    // Rows are not needed here: a group with a quantity of 3, no products and no amount still
    // gives the value ₺0,00 (3 adet).
    return quantity > 0 ? { ...card, value: `${formatCurrency(group?.totalAmount)} (${quantity} adet)` } : [];
  });
}

/**
 * The operator must be `||` and not `??`, because a `totalQuantity` of 0 has to fall through to
 * the count: 0 and 5 give 5.
 */
const quantityOf = (group: ProductStateGroup | undefined) => group?.totalQuantity || group?.count || 0;
