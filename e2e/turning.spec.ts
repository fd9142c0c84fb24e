/*
 * Turns a small tablet between its two layouts and checks that half-finished input survives, in
 * the sale screen's dialogs and in the settings forms. Each test starts lying, types something,
 * turns the page and reads the same field again. Locators look the field up anew at each check, so
 * they also find it if the other layout has rebuilt it. The steps of the first test share one open
 * ticket and run in order.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { field, openProducts } from './steps/catalogue';
import { addProduct, choose, confirm, dialog, openPlan, openTable, pressAction } from './steps/sale';
import { openSettings } from './steps/settings';
import { control, enterTill, press } from './steps/till';

// A small tablet. Upright, it has the phone's layout.
const LYING = { width: 1024, height: 600 };
const UPRIGHT = { width: 600, height: 1024 };

/**
 * The pause lets the new layout settle. Without it a check could pass on the old layout, before
 * the turn has had any effect.
 */
async function turn(page: Page, size: typeof LYING) {
  await page.setViewportSize(size);
  await page.waitForTimeout(500);
}

async function tapBeside(page: Page) {
  // A dialog that has just opened ignores taps.
  await page.waitForTimeout(400);
  // The point lies in the page's top left corner, beside the dialog. The pause after it gives a
  // dialog that wrongly reacts time to close, so the next check can't pass too early.
  await page.mouse.click(5, 5);
  await page.waitForTimeout(500);
}

test('turning a small tablet and tapping beside a dialog keep what was typed', async ({ page }) => {
  await page.setViewportSize(LYING);
  await control(page, 'add-ticket', { tableId: 'salon-1', teas: 5 });
  await enterTill(page);
  await openPlan(page);
  await openTable(page, 'Salon 1');

  await test.step('a note', async () => {
    await pressAction(page, 'Adisyon Notu');
    const note = page.getByPlaceholder('Not giriniz...');
    await note.fill('Acısız');
    await turn(page, UPRIGHT);
    await tapBeside(page);
    await expect(note).toHaveValue('Acısız');
    await turn(page, LYING);
    // `confirm` waits until no dialog is left, so the next step starts from the bare sale screen,
    // lying again.
    await confirm(page, 'Ekle');
  });

  await test.step('the choices for a product', async () => {
    await addProduct(page, 'Izgaralar', 'Tereyağlı İskender');
    await choose(page, /Pilav/);
    await turn(page, UPRIGHT);
    await tapBeside(page);
    await expect(dialog(page).getByRole('checkbox', { name: /Pilav/ })).toBeChecked();
    await turn(page, LYING);
    await confirm(page, 'İptal');
  });

  await test.step('a payment', async () => {
    await press(page, 'ÖDEME AL');
    // The keys fill whole liras from the left: 5 and then 0 give 50,00, not 0,50.
    for (const key of ['5', '0']) await dialog(page).getByRole('button', { name: key, exact: true }).click();
    await turn(page, UPRIGHT);
    await expect(page.getByTestId('payment-amount')).toHaveText('50,00 ₺');
  });
});

test('turning a small tablet keeps a settings page and the product that is being typed', async ({ page }) => {
  await page.setViewportSize(LYING);
  await enterTill(page);
  await openSettings(page, 'Restaurant Yönetimi');
  await field(page, 'Restoran Adı *').fill('Deniz Lokantası');
  await turn(page, UPRIGHT);
  await expect(field(page, 'Restoran Adı *')).toHaveValue('Deniz Lokantası');
  await turn(page, LYING);

  await openProducts(page, 'Çorbalar');
  await press(page, 'Ürün Ekle');
  await field(page, 'Ürün Adı *').fill('İşkembe');
  // Not a valid number on purpose: it can survive the turns only if the form keeps the raw text
  // rather than a parsed price.
  await field(page, 'Fiyat *').fill('1.2.3');
  // The page is lying at this point, so the order makes two real turns, there and back.
  for (const size of [UPRIGHT, LYING]) {
    await turn(page, size);
    await expect(field(page, 'Ürün Adı *')).toHaveValue('İşkembe');
    await expect(field(page, 'Fiyat *')).toHaveValue('1.2.3');
  }
});
