/*
 * Turns an end of day report into a workbook with one sheet per list that has rows. `toSheets`
 * describes the possible sheets, the exporter drops the empty ones, and `saveWorkbook` receives
 * header, rows and column widths.
 */
import { saveWorkbook } from '@/core/native/files/spreadsheet';
import type { EndOfDayReport, ReportAmount } from '@/data/reports/salesReportRecords';
import { toExportFileName } from './exportFileName';

interface Sheet {
  name: string;
  /** Widths in characters, by column name. */
  columns: Record<string, number>;
  /**
   * Undefined when the report lacks the list; cells must follow the order of `columns`.
   */
  rows?: (string | number)[][];
}

export async function exportEndOfDayToExcel(report: EndOfDayReport, dateText: string): Promise<void> {
  // An absent list and an empty one are both dropped here, as neither has a truthy length.
  const filled = toSheets(report).filter(({ rows }) => rows?.length);
  // A workbook must have at least one sheet.
  const sheets: Sheet[] = filled.length ? filled : [{ name: 'Gün Sonu', columns: {} }];
  // Headers and widths come from the same object, whose text keys keep the order they were written
  // in. A column named with a whole number would jump to the front and no longer match its cells.
  await saveWorkbook(
    toExportFileName(dateText, 'xlsx'),
    sheets.map(({ name, columns, rows = [] }) => ({
      name,
      rows: [Object.keys(columns), ...rows],
      widths: Object.values(columns),
    })),
  );
}

const toSheets = (report: EndOfDayReport): Sheet[] => [
  {
    name: 'Kategori Bazlı Satışlar',
    columns: { Kategori: 30, Adet: 10, 'Tutar (₺)': 15 },
    rows: report.ticketProductsWithCategories?.map((row) => [
      row.productGroupName,
      row.totalCount,
      toAmountCell(row.totalAmount),
    ]),
  },
  {
    name: 'Departman Bazlı Satışlar',
    columns: { Departman: 30, Adisyon: 10, 'Tutar (₺)': 15 },
    rows: report.totalSalesWithDepartmentTypes?.map((row) => [
      row.departmentTypeName,
      row.ticketTotalCount,
      toAmountCell(row.ticketTotalAmount),
    ]),
  },
  {
    name: 'Ödeme Bazlı Satışlar',
    columns: { 'Ödeme Türü': 30, 'Tutar (₺)': 15 },
    rows: report.paymentsWithPaymentTypes?.map((row) => [row.paymentName, toAmountCell(row.totalAmount)]),
  },
];

/**
 * Gives '7.50' for 7.5 and '27880.00' for '27880'; a missing or non-numeric amount becomes '0.00'.
 */
const toAmountCell = (amount: ReportAmount): string => (Number(amount) || 0).toFixed(2);
