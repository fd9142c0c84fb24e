import { saveFile } from './saveFile';

export const XLSX_TYPE = 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet';
/** The reader visits every position of a sheet's range, so one stray cell in a far corner would freeze it. */
const MOST_CELLS = 5_000_000;

export interface SheetToWrite {
  name: string;
  /** The header row first. Text is always written as text, never as a formula. */
  rows: unknown[][];
  /** In characters, by column. */
  widths?: number[];
}

const loadLibrary = () => import('@e965/xlsx/dist/xlsx.mini.min');

/** Any text file is read as a sheet too, so check the headers. `rows` are keyed by header. */
export async function readFirstSheet(
  bytes: Uint8Array,
): Promise<{ headers: unknown[]; rows: Record<string, unknown>[] }> {
  const { utils } = await loadLibrary();
  const { Sheets, SheetNames } = await parseWorkbook(bytes);
  const sheet = Sheets[SheetNames[0] ?? ''];
  if (!sheet?.['!ref']) return { headers: [], rows: [] };
  const { s: start, e: end } = utils.decode_range(sheet['!ref']);
  if ((end.r - start.r + 1) * (end.c - start.c + 1) > MOST_CELLS) throw new Error('Excel dosyası çok büyük.');
  const [headers = []] = utils.sheet_to_json<unknown[]>(sheet, {
    header: 1,
    range: { s: start, e: { r: start.r, c: end.c } },
  });
  return { headers, rows: utils.sheet_to_json(sheet) };
}

export async function saveWorkbook(fileName: string, sheets: SheetToWrite[]): Promise<void> {
  const { utils, write } = await loadLibrary();
  const workbook = utils.book_new();
  for (const { name, rows, widths } of sheets) {
    const sheet = utils.aoa_to_sheet(rows);
    if (widths) sheet['!cols'] = widths.map((wch) => ({ wch }));
    utils.book_append_sheet(workbook, sheet, name);
  }
  const content: ArrayBuffer = write(workbook, { type: 'array', bookType: 'xlsx', compression: true });
  // The name may come from an imported file and must not leave the target folder.
  await saveFile({
    name: fileName.replace(/[/\\]/g, '_'),
    mimeType: XLSX_TYPE,
    bytes: new Uint8Array(content),
  });
}

async function parseWorkbook(bytes: Uint8Array) {
  const { read } = await loadLibrary();
  try {
    return read(bytes, { type: 'array', sheets: 0, nodim: true });
  } catch (cause) {
    throw new Error('Excel dosyası okunamadı. Dosya bozuk veya şifreli olabilir.', { cause });
  }
}
