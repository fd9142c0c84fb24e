/*
 * Steps for tests that work on categories, products and portions in the settings. They navigate,
 * fill in and choose, and mostly leave saving to the caller; `createCategory` is the one that
 * saves. Portions are addressed by their position in the list.
 */
import { expect, type Locator, type Page } from '@playwright/test';
import { confirm, dialog } from './sale';
import { card, openSettings } from './settings';
import { press } from './till';

/**
 * Exact, because a label is otherwise also found as part of a longer one.
 */
export const field = (scope: Page | Locator, label: string) => scope.getByLabel(label, { exact: true });
export const showTab = (page: Page, name: string) => page.getByRole('tab', { name }).click();
/**
 * Counts from zero, so the current number of rows is the index of the next one added.
 */
export const portionRow = (page: Page, index: number) => page.getByTestId('portion-row').nth(index);

export async function createCategory(page: Page, name: string) {
  await openSettings(page, 'Kategoriler');
  await press(page, 'Yeni Kategori Ekle');
  await page.getByPlaceholder('Kategori adini girin...').fill(name);
  await page.keyboard.press('Enter');
  await confirm(page, 'Kaydet');
  await expect(card(page, name)).toBeVisible();
}

/** Opens the product page on a category; a sub-category is named "Top - Sub". */
export async function openProducts(page: Page, category: string) {
  await openSettings(page, 'Ürünler');
  await page.getByRole('radio', { name: category, exact: true }).click();
}

/** Opens a picker field and chooses an option. */
export async function pick(page: Page, picker: Locator, option: string) {
  await picker.click();
  // A picker can open on top of another dialog; the last one is the picker.
  const choice = dialog(page).last().getByRole('radio', { name: option, exact: true });
  await choice.click();
  // Wait until the picker has closed, so that the caller's next click doesn't land in it.
  await expect(choice).toBeHidden();
}

/** Fills the add product dialog and leaves it open. Prices are typed as given. */
export async function fillProduct(page: Page, name: string, portionPrices: Record<string, string>) {
  await press(page, 'Ürün Ekle');
  await field(page, 'Ürün Adı *').fill(name);
  await showTab(page, 'Detaylar');
  // Pairs each portion with its row: { Tek: '80', Duble: '120' } fills row 0 with code P1 and row
  // 1 with P2. This needs a dialog that starts without portions.
  for (const [index, [portion, price]] of Object.entries(portionPrices).entries()) {
    await press(page, 'Porsiyon Ekle');
    await field(portionRow(page, index), 'Ad *').fill(portion);
    await field(portionRow(page, index), 'Kod *').fill(`P${index + 1}`);
    // Typed key by key, so the field handles each key as it does for a user; `fill` would set the
    // text in one go.
    await field(portionRow(page, index), 'Fiyat *').pressSequentially(price);
  }
}
