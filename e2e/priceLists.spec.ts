/*
 * Checks that changes made in the settings reach the sale that follows. One test switches a price
 * list on and off between two tables; the other reorders categories and changes the price of an
 * extra. The totals of the basket show which prices were charged, so each sale starts on a table
 * without earlier lines.
 */
import type { Page } from '@playwright/test';
import { checkAccessibility, expect, test } from './fixtures';
import { createCategory } from './steps/catalogue';
import { addProduct, choose, confirm, openPlan, openTable, send, showsTotal } from './steps/sale';
import { card, cardAction, leaveSettings, openSettings } from './steps/settings';
import { enterTill, press, says, showsPage } from './steps/till';

async function startSale(page: Page, table: string) {
  await openPlan(page);
  await openTable(page, table);
}

/**
 * The order is sent before going back, so no unsent line is left when the settings are opened
 * again.
 */
async function finishSale(page: Page) {
  await send(page);
  await press(page, 'Geri');
  await showsPage(page, 'Ana Sayfa');
}

test('the next sale follows a price list that is switched on and off', async ({ page }) => {
  await enterTill(page);
  await openSettings(page, 'Fiyat Tanımlamaları');
  await press(page, 'Yeni Ekle');
  await page.getByLabel('Fiyat Tanımı Adı').fill('Mutlu Saat');
  await page.getByPlaceholder('Ürün adı, kodu').fill('soğuk');
  await page.getByLabel('Ayran Normal fiyatı').fill('12,50');
  await page.getByLabel('Ayran Normal satış').click();
  // Without its switch, this price is not charged.
  await page.getByLabel('Su Normal fiyatı').fill('1');
  // The count includes the second product although its switch is off: a typed price already counts
  // as a change.
  await says(page, '2 ürün değiştirildi');
  await checkAccessibility(page);
  await confirm(page, 'Kaydet');

  // With the list on, Ayran costs 12,50 and Su its usual 20, together 32,50. With it off, Ayran is
  // back at 45,50, which makes 65,50. Had the unswitched price of 1 been charged, the first total
  // would be 13,50.
  for (const [table, checked, total] of [
    ['Salon 1', true, '32,50'],
    ['Salon 2', false, '65,50'],
  ] as const) {
    await openSettings(page, 'Fiyat Tanımlamaları');
    await page.getByLabel('Mutlu Saat aktif').click();
    await expect(page.getByLabel('Mutlu Saat aktif')).toBeChecked({ checked });
    await leaveSettings(page);
    await startSale(page, table);
    await addProduct(page, 'İçecekler', 'Soğuk İçecekler', 'Ayran');
    await addProduct(page, 'Su');
    await showsTotal(page, total);
    await finishSale(page);
  }
});

test('categories and property groups are created, and their changes reach the next sale', async ({
  page,
}) => {
  await enterTill(page);
  await createCategory(page, 'Mezeler');
  // Moving this category up puts it first, which lets the later sale add a dish from it without
  // choosing a category.
  await press(page, 'Izgaralar yukarı taşı');
  await press(page, 'Kaydet');
  await says(page, 'Degisiklikler basariyla kaydedildi');
  await checkAccessibility(page);

  await openSettings(page, 'Özellik Grupları');
  await press(page, 'Yeni Ekle');
  for (const field of ['Grup adı', 'Grup kodu', 'Etiket']) await page.getByPlaceholder(field).fill('Sos');
  await press(page, 'Özellik Ekle');
  await page.getByLabel('1. özellik adı').fill('Nar Ekşisi');
  await checkAccessibility(page);
  await confirm(page, 'Kaydet');
  await expect(card(page, 'Sos')).toContainText('1 özellik');

  await cardAction(page, 'Ekstra', 'Düzenle');
  await page.getByLabel('1. özellik fiyatı').fill('12,25');
  await confirm(page, 'Kaydet');

  await leaveSettings(page);
  await startSale(page, 'Salon 1');
  // The sale opens on its first category.
  await addProduct(page, 'Tavuk Şiş');
  await choose(page, 'Lavaş');
  await confirm(page, 'Ekle');
  // The total includes the new 12,25 for the extra; the dish itself accounts for the other 280.
  await showsTotal(page, '292,25');
});
