import type { Page } from '@playwright/test';
import { checkAccessibility, expect, test } from './fixtures';
import { button, control, enterTill, press } from './till';

const choose = (page: Page, text: string | RegExp) => page.getByRole('dialog').getByText(text).click();
const field = (page: Page, label: string) => page.getByLabel(label, { exact: true });
const line = (page: Page, name: string) => page.getByTestId('basket-line').filter({ hasText: name });

async function openLineAction(page: Page, name: string, action: string) {
  await line(page, name).click();
  await expect(button(page, 'Ikram')).toBeVisible();
  if (!(await button(page, action).isVisible())) await press(page, 'Daha Fazla');
  await press(page, action);
}

async function confirm(page: Page, text: string) {
  await checkAccessibility(page);
  // The second tap must not reach the screen under the dialog.
  await button(page, new RegExp(`^${text}$`)).dblclick({ delay: 40 });
  await expect(page.getByRole('dialog')).toHaveCount(0);
}

test('the cloud charges what the line dialogs showed, with every button tapped twice', async ({ page }) => {
  test.slow();
  await enterTill(page);
  await button(page, /^Satış/)
    .first()
    .click();
  await press(page, /Salon 1\b/);

  await press(page, 'Izgaralar');
  await press(page, /İskender/);
  for (const chip of [/Pilav/, /Lavaş/, /Acılı/, /Bir Buçuk/]) await choose(page, chip);
  await expect(page.getByTestId('running-total')).toHaveText('₺557,50');
  await confirm(page, 'Ekle');

  await press(page, 'Tartıyla');
  await press(page, /Ezine/);
  await confirm(page, 'Kilogram.*');
  const basketTab = page.getByRole('tab', { name: 'Sepet (2)' });
  if (await basketTab.isVisible()) await basketTab.click();

  await press(page, 'Miktar: 1 kg');
  for (const key of ['Dönüşüm', /^2$/, /^5$/, /^0$/]) await choose(page, key);
  await confirm(page, 'Kaydet');

  await openLineAction(page, 'Ezine', 'Fiyat Degistir');
  // Typing right after the tap replaces the old price.
  await field(page, 'Birim Fiyatı').click();
  await page.keyboard.type('500,40');
  await confirm(page, 'Kaydet');
  await expect(line(page, 'Ezine')).toContainText('₺125,10');

  await openLineAction(page, 'İskender', 'Ekstra Ozellik');
  await field(page, 'Açıklama').fill('Bol yoğurt');
  await field(page, 'Fiyat').fill('12,5');
  await confirm(page, 'Kaydet');

  await openLineAction(page, 'İskender', 'Urun Duzenle');
  await field(page, 'Miktar').fill('2');
  await expect(page.getByTestId('running-total')).toHaveText('₺1.140,00');
  await confirm(page, 'Düzenle');

  await expect(page.getByText('₺1.265,10')).toBeVisible();
  await press(page, 'GÖNDER');
  const owed = async () => {
    const { restaurants } = await control(page, 'world');
    const branches = Object.values<{ tickets: { remainingAmount: number }[] }>(restaurants);
    return branches.flatMap(({ tickets }) => tickets.map((ticket) => ticket.remainingAmount));
  };
  await expect.poll(owed).toEqual([1265.1]);
});
