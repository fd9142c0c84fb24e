/*
 * Turns sales rows into the table props of `ReportCardInner`, or into null when there is nothing
 * to list, which the page uses to detect an empty block.
 */
import { toDecimals } from '@/core/utils/amounts';
import type { CategorySalesRow, ProductSalesRow } from '@/data/reports/salesReportRecords';
import { amountColumn, countColumn, PIECE_COLUMN, secondary, sumOf, textColumn } from '../page/columns';
import type { ReportTable } from '../page/ReportCardInner';

const PRODUCT_COLUMNS = [
  countColumn('Adet', 'quantity'),
  textColumn('Ad', 'productName'),
  secondary(textColumn('Porsiyon', 'portionName')),
  PIECE_COLUMN,
  secondary(amountColumn('Birim Fiyat', 'price', 2)),
  amountColumn('Tutar', 'totalAmount'),
];

const CATEGORY_COLUMNS = [
  countColumn('Adet', 'quantity'),
  textColumn('Ad', 'categoryName'),
  amountColumn('Tutar', 'totalAmount'),
];

export const toProductTable = (rows: ProductSalesRow[] | null | undefined): ReportTable | null =>
  rows?.length ? { title: 'Ürünler', columns: PRODUCT_COLUMNS, data: rows } : null;

/**
 * Only this table gets a total row. Its fields must match the field names in `CATEGORY_COLUMNS`,
 * because the same columns draw it.
 */
export function toCategoryTable(rows: CategorySalesRow[] | null | undefined): ReportTable | null {
  // Returning early also keeps an empty list from showing a lone total row of zeros.
  if (!rows?.length) return null;
  // Weighed products have fractions, and 0.1 + 0.2 must not show as 0.30000000000000004.
  const quantity = toDecimals(sumOf(rows, 'quantity'), 6);
  const totalRow = { quantity, categoryName: 'Toplam', totalAmount: sumOf(rows, 'totalAmount') };
  return { title: 'Ürün Grupları', columns: CATEGORY_COLUMNS, data: rows, totalRow };
}
