/*
 * Changes basket lines through their dialogs and checks that the amounts shown there are the ones
 * the cloud charges. The first test builds up two lines step by step, so each expected total
 * depends on the edits before it. `openLineAction` selects a line and opens one of its dialogs,
 * and `confirm` closes it with a double click. The second test enters values with the on-screen
 * numpad instead.
 */
import type { Page } from '@playwright/test';
import { checkAccessibility, expect, test } from './fixtures';
import {
  addProduct,
  basketLine,
  choose,
  openPlan,
  openTable,
  pressAction,
  selectLine,
  showBasket,
  ticketsOnCloud,
} from './steps/sale';
import { button, enterTill, press } from './steps/till';

/**
 * Without `exact`, "Fiyat" would also match "Birim Fiyatı".
 */
const field = (page: Page, label: string) => page.getByLabel(label, { exact: true });

async function openLineAction(page: Page, name: string, action: string) {
  await selectLine(page, name);
  await pressAction(page, action);
}

/**
 * `text` is put into a pattern, so a caller can pass "Kilogram.*" when the label goes on after the
 * word.
 */
async function confirm(page: Page, text: string) {
  // The check runs while the dialog is still open; the fixture would see only the last screen.
  await checkAccessibility(page);
  // The second tap must not reach the screen under the dialog.
  await button(page, new RegExp(`^${text}$`)).dblclick({ delay: 40 });
  await expect(page.getByRole('dialog')).toHaveCount(0);
}

test('the cloud charges what the line dialogs showed, with every button tapped twice', async ({ page }) => {
  test.slow();
  await enterTill(page);
  await openPlan(page);
  await openTable(page, 'Salon 1');

  await press(page, 'Izgaralar');
  await press(page, /İskender/);
  for (const chip of [/Pilav/, /Lavaş/, /Acılı/, /Bir Buçuk/]) await choose(page, chip);
  await expect(page.getByTestId('running-total')).toHaveText('₺557,50');
  await confirm(page, 'Ekle');

  await press(page, 'Tartıyla');
  await press(page, /Ezine/);
  await confirm(page, 'Kilogram.*');
  await showBasket(page);

  await press(page, 'Miktar: 1 kg');
  // The digits are anchored so that "2" matches no longer label. They enter 250 grams, a quarter
  // of the kilo.
  for (const key of ['Dönüşüm', /^2$/, /^5$/, /^0$/]) await choose(page, key);
  await confirm(page, 'Kaydet');

  await openLineAction(page, 'Ezine', 'Fiyat Degistir');
  // Typing right after the tap replaces the old price.
  await field(page, 'Birim Fiyatı').click();
  await page.keyboard.type('500,40');
  await confirm(page, 'Kaydet');
  // 0,250 kg × 500,40 = 125,10.
  await expect(basketLine(page, 'Ezine')).toContainText('₺125,10');

  await openLineAction(page, 'İskender', 'Ekstra Ozellik');
  await field(page, 'Açıklama').fill('Bol yoğurt');
  await field(page, 'Fiyat').fill('12,5');
  await confirm(page, 'Kaydet');

  await openLineAction(page, 'İskender', 'Urun Duzenle');
  await field(page, 'Miktar').fill('2');
  // The extra 12,50 raises one portion from 557,50 to 570,00, and two of them cost 1.140,00.
  await expect(page.getByTestId('running-total')).toHaveText('₺1.140,00');
  await confirm(page, 'Düzenle');

  await expect(page.getByText('₺1.265,10')).toBeVisible();
  await press(page, 'GÖNDER');
  // 1.140,00 + 125,10 = 1.265,10. The cloud is polled because the ticket arrives some time after
  // the press.
  await expect.poll(() => ticketsOnCloud(page)).toMatchObject([{ remainingAmount: 1265.1 }]);
});

test('the open numpad moves into the price and the quantity dialog and types there', async ({ page }) => {
  const type = async (...keys: string[]) => {
    // A count of one shows that the numpad moved into the dialog and did not open a second time.
    await expect(page.getByText('Numaratör', { exact: true })).toHaveCount(1);
    for (const key of [...keys, 'Kaydet'])
      await page.getByRole('dialog').getByRole('button', { name: key, exact: true }).click();
    await expect(page.getByRole('dialog')).toHaveCount(0);
  };
  await enterTill(page);
  await openPlan(page);
  await openTable(page, 'Salon 1');
  await addProduct(page, 'Tatlılar', 'Künefe');
  await selectLine(page, 'Künefe');
  await press(page, 'Numaratör');
  await pressAction(page, 'Fiyat Degistir');
  await type('3', '7', ',', '5');
  await press(page, /^Miktar/);
  await type('4');
  // The price of 37,50 and the quantity of 4 give 150,00, so both dialogs took the typed keys.
  await expect(basketLine(page, 'Künefe')).toContainText('₺150,00');
});
