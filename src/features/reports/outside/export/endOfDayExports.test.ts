/** @jest-environment node */
import { PDFDocument, PDFPage } from '@cantoo/pdf-lib';
import type { View } from 'react-native';
import readWorkbook from 'read-excel-file/universal';
import { captureView } from '@/core/native/files/captureView';
import { saveFile } from '@/core/native/files/saveFile';
import type { SavedFile } from '@/core/ports/savedFile';
import { exportEndOfDayToExcel } from './exportEndOfDayToExcel';
import { exportEndOfDayToPDF } from './exportEndOfDayToPDF';

// Jest lifts these mocks above the imports, so the exporters already receive them. Nothing is
// written to the device; the tests read the file from the argument of the mocked call.
jest.mock('@/core/native/files/saveFile', () => ({ saveFile: jest.fn() }));
// Returns undefined until a test gives it an image, which the PDF cases do.
jest.mock('@/core/native/files/captureView', () => ({ captureView: jest.fn() }));

/**
 * Scaled to the 210 mm page width, 7 by 20 pixels become 20 × 210 / 7 = 600 mm high.
 */
const PNG_7_BY_20 =
  'iVBORw0KGgoAAAANSUhEUgAAAAcAAAAUCAAAAABke3g6AAAADElEQVR42mNgGNwAAACgAAGO+7G0AAAAAElFTkSuQmCC';
/**
 * Here 99 × 210 / 35 gives exactly 594 mm, the height of two A4 pages.
 */
const PNG_35_BY_99 =
  'iVBORw0KGgoAAAANSUhEUgAAACMAAABjCAAAAAA06ubpAAAAGklEQVR42u3BAQ0AAADCoPdPbQ8HFAAAAG8GDewAAdyRav8AAAAASUVORK5CYII=';

/**
 * Call it after an export: the cast hides that there is no last call before the first save.
 */
const lastSaved = () => jest.mocked(saveFile).mock.lastCall?.[0] as SavedFile;
/**
 * Copying into a new array gives a buffer that holds exactly the file's bytes, even if the saved
 * array was a view into a larger one.
 */
const readSaved = () => readWorkbook(new Uint8Array(lastSaved().bytes).buffer);

// Puts the real `drawImage` back, so the next PDF case counts its own calls and not those of the
// case before.
afterEach(() => jest.restoreAllMocks());

describe('spreadsheet', () => {
  it('has a sheet for each list with rows, and amounts as text', async () => {
    // The empty payments list must produce no sheet, '=1+1' must come back as plain text, and the
    // amounts cover both a number and a numeric string.
    await exportEndOfDayToExcel(
      {
        ticketProductsWithCategories: [
          { productGroupName: 'Soğuk İçecekler', totalCount: 3, totalAmount: 7.5 },
          { productGroupName: '=1+1', totalCount: 0.25, totalAmount: '27880' },
        ],
        totalSalesWithDepartmentTypes: [
          { departmentTypeName: 'Paket', ticketTotalCount: 2, ticketTotalAmount: 90 },
        ],
        paymentsWithPaymentTypes: [],
      },
      '15.01.2025',
    );
    expect(lastSaved().name).toBe('15-01-2025-Gun-Sonu-Raporu.xlsx');
    expect(await readSaved()).toEqual([
      {
        sheet: 'Kategori Bazlı Satışlar',
        data: [
          ['Kategori', 'Adet', 'Tutar (₺)'],
          ['Soğuk İçecekler', 3, '7.50'],
          ['=1+1', 0.25, '27880.00'],
        ],
      },
      {
        sheet: 'Departman Bazlı Satışlar',
        data: [
          ['Departman', 'Adisyon', 'Tutar (₺)'],
          ['Paket', 2, '90.00'],
        ],
      },
    ]);
  });

  it('is readable for a day without sales', async () => {
    // A report without any lists still gives a workbook, with one placeholder sheet that has no
    // cells.
    await exportEndOfDayToExcel({}, '15.01.2025');
    expect(await readSaved()).toEqual([{ sheet: 'Gün Sonu', data: [] }]);
  });
});

describe('PDF', () => {
  // 600 mm is just over two pages and needs a third for the last 6 mm. 594 mm fills two exactly
  // and must not add a blank one.
  it.each([
    { heightMm: 600, png: PNG_7_BY_20, tops: [0, -297, -594] },
    { heightMm: 594, png: PNG_35_BY_99, tops: [0, -297] },
  ])('continues an image of $heightMm mm over the pages it starts', async ({ png, tops }) => {
    jest.mocked(captureView).mockResolvedValue(`data:image/png;base64,${png}`);
    const drawImage = jest.spyOn(PDFPage.prototype, 'drawImage');
    const progress: string[] = [];
    await exportEndOfDayToPDF({} as View, '15.01.2025', (text) => progress.push(text));

    // Turns points back into millimetres and measures how far the image's top edge lies from the
    // top of the page. On page 2 of the 600 mm image, `y` is -6 mm and the upper edge 594 mm, so
    // the offset is 297 - 594 = -297.
    const topOffsets = drawImage.mock.calls.map(
      ([, { y = 0, height = 0 } = {}]) => 297 - Math.round(((y + height) * 25.4) / 72),
    );
    expect(topOffsets).toEqual(tops);
    expect((await PDFDocument.load(lastSaved().bytes)).getPageCount()).toBe(tops.length);
    expect(lastSaved().name).toBe('15-01-2025-Gun-Sonu-Raporu.pdf');
    // The order matters as well: the texts follow the capture, the building of the pages and the
    // saving.
    expect(progress).toEqual(['Rapor hazırlanıyor...', 'PDF oluşturuluyor...', 'İndiriliyor...']);
  });
});
