import { readFirstSheet, saveWorkbook } from '@/core/native/files/spreadsheet';
import { parseDecimal } from '@/core/utils/amounts';
import type { IntegrationMatch } from '@/data/integrations/integrationMatches';
import type { SheetRow, YemeksepetiProductMatch } from '@/features/platforms/matching/productMatchTypes';
import { REQUIRED_EXCEL_HEADERS } from '../yemeksepetiStates';

/** A browser's `File` or one of the device's file system. */
export interface SheetFile {
  arrayBuffer(): Promise<ArrayBuffer>;
}

export interface MenuSheet {
  productMatches: YemeksepetiProductMatch[];
  /** The imported rows, at the same positions as `productMatches`. */
  originalExcelData: SheetRow[];
}

/** The written sheet's columns, in order. */
const MATCHING_COLUMNS: Record<string, (match: YemeksepetiProductMatch, imported: SheetRow) => unknown> = {
  pSw0Ef91d_Timestamp: (_, imported) => imported.pSw0Ef91d_Timestamp ?? '',
  vA9jF0fj_Ticket: (_, imported) => imported.vA9jF0fj_Ticket ?? '',
  Title_tr_TR: (match) => match.yemeksepetiName,
  Image_URL: (match) => match.imageUrl,
  Variation_title_tr_TR: () => '',
  // An unreadable price goes back as it came; 0 would tell the platform that the product is free.
  Price: (match, imported) => match.price || imported.Price || 0,
  Remote_Code: (match, imported) => match.remoteCode || imported.Remote_Code || '',
  IsBundle: () => false,
  Partner: () => '',
};

export const validateExcelHeaders = (headers: readonly unknown[]): boolean =>
  REQUIRED_EXCEL_HEADERS.every((required) => headers.includes(required));

/** Reads the platform's menu sheet and applies the stored links. Throws if the file is not such a sheet. */
export async function processExcelFile(
  file: SheetFile,
  storedMatches?: IntegrationMatch[] | null,
  wrongFormatText = 'Invalid Excel format',
): Promise<MenuSheet> {
  const { headers, rows } = await readFirstSheet(new Uint8Array(await file.arrayBuffer()));
  if (!validateExcelHeaders(headers)) throw new Error(wrongFormatText);
  return {
    productMatches: rows.map((row) => toProductMatch(row, storedMatches ?? [])),
    originalExcelData: rows,
  };
}

/** Saves the sheet that goes back to the platform. Matches and imported rows pair by position. */
export function downloadMatchingExcel(
  productMatches: YemeksepetiProductMatch[],
  importedRows: SheetRow[] | null | undefined,
  fileName: string,
): Promise<void> {
  const rows = productMatches.map((match, index) =>
    Object.values(MATCHING_COLUMNS).map((cellOf) => cellOf(match, importedRows?.[index] ?? {})),
  );
  return saveWorkbook(fileName, [{ name: 'Eşleştirmeler', rows: [Object.keys(MATCHING_COLUMNS), ...rows] }]);
}

/** A cell can hold any type, whatever its column. */
function toProductMatch(row: SheetRow, storedMatches: IntegrationMatch[]): YemeksepetiProductMatch {
  const integratorId = toText(row.vA9jF0fj_Ticket);
  const link = storedMatches.find((match) => match.integratorId === integratorId);
  const sheetCode = toText(row.Remote_Code);
  return {
    integratorId,
    yemeksepetiName: toText(row.Title_tr_TR),
    price: parseDecimal(toText(row.Price)) || 0,
    imageUrl: toText(row.Image_URL),
    remoteCode: link?.objectId || (sheetCode.toLowerCase() === 'false' ? '' : sheetCode),
    name: link?.name ?? '',
    cloudName: link?.name ?? '',
    id: link?.id ?? '',
  };
}

const toText = (cell: unknown) => String(cell ?? '');
