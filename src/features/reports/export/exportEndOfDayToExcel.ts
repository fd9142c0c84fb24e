/*
 * Exports the end-of-day report as an Excel file, with one sheet for each sales list that has
 * rows. toSheets describes the sheets as plain data, the export builds a workbook from them in
 * memory, and saveFile receives the bytes with a name made from the date text. Tag groups and the
 * detail amounts are not part of the file.
 */
import { saveFile } from '@/core/native/saveFile';
import type { EndOfDayReport, ReportAmount } from '@/data/reports/salesReportRecords';
import { toExportFileName } from './exportFileName';

const MIME_TYPE = 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet';

interface Sheet {
  /**
   * Must be unique in the workbook and at most 31 characters long, or appending the sheet throws.
   */
  name: string;
  /** Widths in characters, by column name. */
  columns: Record<string, number>;
  /**
   * Cells in the order of the column names. Undefined if the report lacks the list, which drops
   * the sheet just as an empty list does.
   */
  rows?: (string | number)[][];
}

export async function exportEndOfDayToExcel(report: EndOfDayReport, dateText: string): Promise<void> {
  // Loaded when an export runs, so the screen does not have to load the library up front.
  const { utils, write } = await import('@e965/xlsx/dist/xlsx.mini.min');
  const filled = toSheets(report).filter(({ rows }) => rows?.length);
  // A workbook must have at least one sheet.
  const sheets: Sheet[] = filled.length ? filled : [{ name: 'Gün Sonu', columns: {} }];
  const workbook = utils.book_new();
  for (const { name, columns, rows = [] } of sheets) {
    // The column names become the first row, so their order in the object must be the order of the
    // cells.
    const sheet = utils.aoa_to_sheet([Object.keys(columns), ...rows]);
    sheet['!cols'] = Object.values(columns).map((wch) => ({ wch }));
    utils.book_append_sheet(workbook, sheet, name);
  }
  const content: ArrayBuffer = write(workbook, { type: 'array', bookType: 'xlsx', compression: true });
  await saveFile({
    name: toExportFileName(dateText, 'xlsx'),
    mimeType: MIME_TYPE,
    bytes: new Uint8Array(content),
  });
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
 * 12.5 becomes "12.50"; a missing or non-numeric amount becomes "0.00".
 */
const toAmountCell = (amount: ReportAmount): string => (Number(amount) || 0).toFixed(2);
