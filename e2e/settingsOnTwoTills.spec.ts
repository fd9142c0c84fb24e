/*
 * Checks that saves which overlap or are repeated neither lose nor double anything. The first test
 * brings both tills to the same stale state, changes a different part on each, saves one after the
 * other and then reads the merged result. The second test repeats a save whose first answer was an
 * error, and counts the rows.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { field, openProducts, portionRow, showTab } from './steps/catalogue';
import { confirm, dialog } from './steps/sale';
import { cardAction, cards, openSettings } from './steps/settings';
import { control, enterTill, press, says } from './steps/till';

test('two tills change a label, a price list and the category order at once, and both changes stay', async ({
  page,
  otherPage,
}) => {
  test.slow();
  const tills = [page, otherPage];
  // Runs the step on one till after the other, not in parallel. The saves below therefore have a
  // fixed order: `page` first, `otherPage` last.
  const onBoth = async (step: (till: Page) => Promise<unknown>) => {
    for (const till of tills) await step(till);
  };
  await Promise.all([enterTill(page), enterTill(otherPage, 'mudur', 'Üst Kat')]);

  const openLabel = async (till: Page) => {
    await openSettings(till, 'Adisyon Etiket Yönetimi');
    await cardAction(till, 'Servis Ücreti', 'Düzenle');
  };
  const flag = (till: Page, name: string) => dialog(till).getByRole('checkbox', { name, exact: true });
  // Both dialogs must be open before either saves. Otherwise the second till would load the first
  // one's change and there would be no conflict to test.
  await onBoth(openLabel);
  await flag(page, 'Zorunlu Seçim').click();
  await flag(otherPage, 'Raporda Gösterilmesin').click();
  await onBoth((till) => confirm(till, 'Güncelle'));
  await openLabel(page);
  // Two flags were changed, one on each till, and two were left alone, so this also catches a
  // merge that resets the rest. `as const` keeps each pair a tuple; without it, `name` and
  // `checked` would both be typed as string or boolean.
  for (const [name, checked] of [
    ['Zorunlu Seçim', true],
    ['Raporda Gösterilmesin', true],
    ['Serbest Etiketleme', true],
    ['Yetkiyle Kullanılsın', false],
  ] as const)
    await expect(flag(page, name)).toBeChecked({ checked });
  await press(page, 'İptal');

  const priceOf = (till: Page, product: string) => till.getByLabel(`${product} Normal fiyatı`);
  await openSettings(page, 'Fiyat Tanımlamaları');
  await press(page, 'Yeni Ekle');
  await field(page, 'Fiyat Tanımı Adı').fill('Gece');
  await page.getByPlaceholder('Ürün adı, kodu').fill('soğuk');
  await priceOf(page, 'Ayran').fill('12,50');
  await confirm(page, 'Kaydet');
  // Opened only after "Gece" is saved, so that the other till's list can include it.
  await openSettings(otherPage, 'Fiyat Tanımlamaları');
  await onBoth(async (till) => {
    await cardAction(till, 'Gece', 'Düzenle');
    await till.getByPlaceholder('Ürün adı, kodu').fill('soğuk');
  });
  // The other till still holds 12,50 for Ayran and saves last. If it sent its whole list, 14 would
  // fall back to 12,50; the checks below expect 14 and 5 together.
  await priceOf(page, 'Ayran').fill('14');
  await priceOf(otherPage, 'Su').fill('5');
  await onBoth((till) => confirm(till, 'Kaydet'));
  await cardAction(page, 'Gece', 'Düzenle');
  await page.getByPlaceholder('Ürün adı, kodu').fill('soğuk');
  await expect(priceOf(page, 'Su')).toHaveValue('5');
  await expect(priceOf(page, 'Ayran')).toHaveValue('14');
  await press(page, 'İptal');

  // Both tills load the order before either moves a category, so each save knows only its own
  // move.
  await onBoth((till) => openSettings(till, 'Kategoriler'));
  await press(page, 'Izgaralar yukarı taşı');
  await press(otherPage, 'İçecekler yukarı taşı');
  await onBoth(async (till) => {
    await press(till, 'Kaydet');
    await says(till, 'Degisiklikler basariyla kaydedildi');
  });
  // A recycling list keeps its own order in the document.
  const listed = () =>
    cards(otherPage).evaluateAll((all) =>
      all
        .sort((a, b) => a.getBoundingClientRect().top - b.getBoundingClientRect().top)
        .map(({ textContent }) => textContent?.replace(/\P{L}/gu, '')),
    );
  // Both moves must show: Izgaralar above Çorbalar and İçecekler above Tatlılar. The names are
  // compared by their letters alone, as the pattern strips spaces, digits and signs from the
  // card's text. Polling gives the list time to settle.
  await expect.poll(listed).toEqual(['Izgaralar', 'Çorbalar', 'İçecekler', 'Tatlılar', 'Tartıyla']);
});

test('a portion whose save had no response is stored once', async ({ page }) => {
  await enterTill(page);
  const openPortions = async () => {
    await cardAction(page, 'Künefe', 'Düzenle');
    await showTab(page, 'Detaylar');
  };
  await openProducts(page, 'Tatlılar');
  await openPortions();
  // Rows are indexed from zero, so the old count is the index of the row added next: with two
  // rows, the new one is row 2 and the final count is 3.
  const count = await page.getByTestId('portion-row').count();
  await press(page, 'Porsiyon Ekle');
  await field(portionRow(page, count), 'Ad *').fill('Tepsi');
  await field(portionRow(page, count), 'Kod *').fill('T');
  // The save is carried out but answered with 502, so the till can't tell whether the portion
  // exists.
  await control(page, 'fault', { on: 'PUT', failAfterWork: 502 });
  await press(page, 'Kaydet');
  await says(page, /İşlem tamamlanmış olabilir/);
  // A changed price tells the two saves apart. Finding 900 shows that the second one took effect,
  // and `count + 1` that it updated the stored portion; adding it again would give `count + 2`.
  await field(portionRow(page, count), 'Fiyat *').fill('900');
  await confirm(page, 'Kaydet');
  await openPortions();
  await expect(field(portionRow(page, count), 'Fiyat *')).toHaveValue('900');
  await expect(page.getByTestId('portion-row')).toHaveCount(count + 1);
});
