/*
 * Changes the venue in the settings screens and then checks what the till does with it. Each test
 * enters the till on its own page and goes through the dialogs as staff would. The first two also
 * leave the settings again, since the table plan and the next sale show whether a change arrived.
 * The third stays there and reads the saved order back.
 */
import { checkAccessibility, expect, test } from './fixtures';
import {
  addProduct,
  choose,
  confirm,
  dialog,
  openPlan,
  openTable,
  pressAction,
  send,
  showsTotal,
  tableCard,
} from './steps/sale';
import { answer, card, cardAction, cards, dragRow, leaveSettings, openSettings } from './steps/settings';
import { button, enterTill, press, says } from './steps/till';

test('an area with a run of tables appears on the table plan', async ({ page }) => {
  await enterTill(page);
  await openSettings(page, 'Masa / Alan Yönetimi');
  await press(page, 'Yeni Alan');
  await page.getByLabel('Alan Adı *').fill(' Teras ');
  await confirm(page, 'Kaydet');
  await page.getByRole('tab', { name: 'Teras' }).click();

  await press(page, 'Toplu Masa');
  await page.getByLabel('Masa Adı *').fill('İskele');
  // The dialog starts at one table, so three presses make İskele 1 to İskele 4, the four that the
  // message counts.
  for (let count = 1; count < 4; count++) await press(page, 'Artır');
  await checkAccessibility(page);
  await confirm(page, 'Kaydet');
  await says(page, '4 masa başarıyla eklendi');

  await cardAction(page, 'İskele 1', 'Düzenle');
  await page.getByRole('switch', { name: 'Aktif' }).click();
  await confirm(page, 'Güncelle');
  await expect(card(page, 'İskele 1')).toContainText('Pasif');
  await checkAccessibility(page);
  // The search is typed with a small i while the name has the Turkish İ, so matching must fold the
  // two together.
  await page.getByPlaceholder('Masa Ara').fill('iskele 4');
  await expect(cards(page)).toHaveCount(1);
  await cardAction(page, 'İskele 4', 'Sil');
  await answer(page, 'Tamam');
  await says(page, 'Masa başarıyla silindi');

  await leaveSettings(page);
  await openPlan(page);
  await page.getByRole('tab', { name: 'Teras' }).click();
  // Of the four tables, İskele 1 is inactive and İskele 4 is deleted, which leaves 2 and 3.
  await expect(button(page, /^İskele/)).toHaveCount(2);
  await expect(tableCard(page, 'İskele 3')).toBeVisible();
});

test('the next sale charges a raised service fee', async ({ page }) => {
  // Tea costs 25,00, so a 10% fee gives 27,50 and 12,4% gives 28,10. Each sale needs an empty
  // table, or earlier items would count in the total.
  const sellWithFee = async (table: string, total: string) => {
    await openPlan(page);
    await openTable(page, table);
    await addProduct(page, 'İçecekler', 'Çay');
    await pressAction(page, 'Servis Ücreti');
    await choose(page, '%10');
    await confirm(page, 'Kaydet');
    await showsTotal(page, total);
  };
  await enterTill(page);
  await sellWithFee('Salon 1', '27,50');
  await send(page);
  await press(page, 'Geri');

  await openSettings(page, 'Adisyon Etiket Yönetimi');
  await checkAccessibility(page);
  await cardAction(page, 'Servis Ücreti', 'Düzenle');
  const rate = dialog(page).getByLabel('Değer').first();
  await rate.clear();
  // Typing key by key takes the decimal comma through the field's own input handling.
  await rate.pressSequentially('12,4');
  await checkAccessibility(page);
  await confirm(page, 'Güncelle');

  await leaveSettings(page);
  await sellWithFee('Salon 2', '28,10');
});

test('a department is added and dragged to the top', async ({ page }, { project }) => {
  test.skip(project.name !== 'tablet', 'Only a tablet sorts departments');
  await enterTill(page);
  await openSettings(page, 'Departman Yönetimi');
  await press(page, 'Yeni Ekle');
  await page.getByLabel('Departman Adı *').fill('Bar');
  await page.getByRole('radio', { name: 'Gel-Al' }).click();
  await checkAccessibility(page);
  await confirm(page, 'Kaydet');
  await expect(card(page, 'Bar')).toContainText('Gel-Al');

  await press(page, 'Sırala');
  await dragRow(page, 'Bar', 'Salon');
  await confirm(page, 'Kaydet');
  await says(page, 'Departman sıralaması başarıyla güncellendi');
  await press(page, 'Sırala');
  // A list of patterns checks the number of rows as well as their order.
  await expect(page.getByTestId('sort-row')).toHaveText([/Bar/, /Salon/, /Paket/, /Gel-Al/]);
});
