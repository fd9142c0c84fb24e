/*
 * Checks how products of delivery platforms are linked to the till's own portions. Platforms are
 * connected through the test control before the till is entered, and each test then opens a
 * platform's matching dialog. Getir and Trendyol matches are compared with what the cloud holds
 * and with the reopened dialogs. Yemeksepeti works through a spreadsheet, which is uploaded,
 * matched and read back after the export.
 */
import { utils, write } from '@e965/xlsx';
import type { Page } from '@playwright/test';
import { readSheet } from 'read-excel-file/node';
import { checkAccessibility, expect, test } from './fixtures';
import { openIntegration, openIntegrations } from './steps/integrations';
import { button, control, enterTill, press, says } from './steps/till';

const HEADERS = [
  'pSw0Ef91d_Timestamp',
  'vA9jF0fj_Ticket',
  'Title_tr_TR',
  'Image_URL',
  'Price',
  'Remote_Code',
  'IsBundle',
  'Partner',
];
/**
 * One row will be matched and the other left alone. Their Remote_Code cells start as the text
 * "false" and as empty, so the export can be seen to replace the first and leave the second blank.
 */
const MENU = [
  HEADERS,
  ['t1', 'ys-1', 'Acılı Adana', '', 340, 'false', false, ''],
  ['t2', 'ys-2', 'Yayık Ayranı', '', 45.5, '', false, ''],
];

const product = (page: Page, name: string) => page.getByTestId('match-card').filter({ hasText: name });
const openMatching = (page: Page, platform: string) => openIntegration(page, platform, 'Menü Eşleştir');

async function enterWith(page: Page, platforms: Record<string, object>) {
  for (const [platform, settings] of Object.entries(platforms)) {
    await control(page, 'connect-platform', { platform, settings });
  }
  await enterTill(page);
  await openIntegrations(page);
}

/** Links the product to the first portion that the search finds and returns that portion's label. */
async function matchProduct(page: Page, name: string, search: string) {
  await press(page, `${name}: Ürün Seçilmedi`);
  const editor = page.getByRole('dialog', { name: 'Ürün Eşleştir', exact: true });
  await editor.getByPlaceholder('Ürün ara...').fill(search);
  const portion = editor.getByRole('radio', { name: search }).first();
  // The label is read before the editor closes, because the product card is later expected to show
  // this very text.
  const label = await portion.innerText();
  await portion.click();
  await checkAccessibility(page);
  await editor.getByRole('button', { name: 'Eşleştir', exact: true }).click();
  await expect(editor).toBeHidden();
  await expect(product(page, name)).toContainText(label);
  return label;
}

async function upload(page: Page, buffer: Buffer) {
  // The wait for the file chooser has to start before the press that opens it.
  const chooser = page.waitForEvent('filechooser');
  await press(page, 'Dosya Seç');
  await (await chooser).setFiles({ name: 'menu.xlsx', mimeType: '', buffer });
}

test('Getir and Trendyol matches reach the cloud and show in the reopened dialogs', async ({ page }) => {
  const stores = [{ storeId: '153', restaurantName: 'Lokanta Kadıköy' }];
  const seller = { supplierId: '107385', apiKey: 'trendyol-key', apiSecret: 'trendyol-secret', stores };
  await enterWith(page, { getir: {}, trendyol: { trendyolYemekRestaurants: [seller] } });
  const chooseStore = () => page.getByRole('radio', { name: 'Lokanta Kadıköy' }).click();

  await openMatching(page, 'Getir Yemek');
  // The product is linked to a portion with a different name, so seeing the label on the card
  // proves the link and not just the product's own name.
  const label = await matchProduct(page, 'Urfa Kebap', 'ADANA');
  await press(page, 'Kaydet');
  await openMatching(page, 'Trendyol Yemek');
  await chooseStore();
  await matchProduct(page, 'Ayran', 'ADANA');
  // The match was already stored when it was confirmed in the editor, so leaving this dialog with
  // cancel must not undo it.
  await press(page, 'İptal');
  // The two platforms are recorded differently: Getir with a text as company and the portion's
  // label as name, Trendyol with the number 3 and the product's own name.
  expect(await control(page, 'product-matches')).toMatchObject([
    { integratorId: 'urfa', integrationCompany: 'GetirYemek', name: label },
    { integratorId: '502', integrationCompany: 3, name: 'Ayran' },
  ]);

  await openMatching(page, 'Trendyol Yemek');
  await chooseStore();
  await expect(product(page, 'Ayran')).toContainText(label);
  await checkAccessibility(page);
  await press(page, 'İptal');

  await openMatching(page, 'Getir Yemek');
  await expect(product(page, 'Urfa Kebap')).toContainText(label);
  await press(page, 'Urfa Kebap: Ürün Seçildi');
  await press(page, 'Kaldır');
  await expect(button(page, 'Urfa Kebap: Ürün Seçilmedi')).toBeVisible();
  // Removing the link takes effect on the cloud without a save, and only the Trendyol match is
  // left.
  expect(await control(page, 'product-matches')).toMatchObject([{ integratorId: '502' }]);
});

test('a Yemeksepeti sheet is uploaded, matched and exported with the portion id', async ({ page }) => {
  await enterWith(page, { yemeksepeti: {} });
  const sheet: Buffer = write(utils.book_new(utils.aoa_to_sheet(MENU)), { type: 'buffer', bookType: 'xlsx' });
  await openMatching(page, 'Yemeksepeti');

  // The first 500 bytes are a cut-off workbook, which must be reported as unreadable and must not
  // allow the next step. The whole file is then accepted in the same dialog.
  await upload(page, sheet.subarray(0, 500));
  await says(page, 'Excel dosyası okunamadı. Dosya bozuk veya şifreli olabilir.');
  await expect(button(page, 'Devam Et')).toBeDisabled();
  await upload(page, sheet);
  await says(page, 'Dosya başarıyla yüklendi');
  await checkAccessibility(page);
  await press(page, 'Devam Et');
  await matchProduct(page, 'Acılı Adana', 'adana');
  await checkAccessibility(page);
  await press(page, 'Seçimleri Kaydet');

  const downloading = page.waitForEvent('download');
  await press(page, 'Excel İndir');
  const download = await downloading;
  const [match] = await control(page, 'product-matches');
  const [headers = [], ...rows] = await readSheet(await download.path(), 'Eşleştirmeler');
  expect(download.suggestedFilename()).toBe('menu_eslestirme.xlsx');
  expect(match).toMatchObject({ integratorId: 'ys-1', objectId: expect.stringContaining('adana') });
  // Finds the column by its header rather than by position. The matched row carries the portion id
  // from the cloud, and the unmatched row reads back as null.
  expect(rows.map((row) => row[headers.indexOf('Remote_Code')])).toEqual([match.objectId, null]);
});
