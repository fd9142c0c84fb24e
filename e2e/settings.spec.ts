/*
 * Drives two settings pages in the browser: the gift and return reasons through adding, a refused
 * save, editing and deleting, and then the view for a role without the rights. The first test is
 * one chain, in which each step starts from what the step before it left, from the empty list to
 * the deleted card.
 */
import { checkAccessibility, expect, test } from './fixtures';
import { answer, card, cardAction, leaveSettings, openSettings } from './steps/settings';
import { control, enterTill, press, says, showsPage } from './steps/till';

test('a reason is added, edited and deleted; a failed save keeps the text', async ({ page }) => {
  await enterTill(page);
  await openSettings(page, 'İade İkram Yönetimi');
  await says(page, 'Henüz ikram nedeni eklenmemiş.');
  await checkAccessibility(page);

  await press(page, 'İkram Nedeni Ekle');
  const field = page.getByLabel('İkram Nedeni *');
  // Blanks only, so the error also proves that the text is trimmed before it is checked.
  await field.fill('  ');
  await press(page, 'Kaydet');
  await says(page, 'İkram nedeni boş olamaz.');
  await field.fill(' Doğum günü ');
  // Fails one save and is then used up, so the second press reaches the server. The field isn't
  // filled again in between: the card can only appear if the dialog kept its text.
  await page.route(
    '**/lookups/GiftReason',
    (route) => route.fulfill({ status: 400, json: { message: 'Kayıt reddedildi' } }),
    { times: 1 },
  );
  await press(page, 'Kaydet');
  await says(page, 'Kayıt reddedildi');
  await checkAccessibility(page);
  await press(page, 'Kaydet');
  await expect(card(page, 'Doğum günü')).toBeVisible();
  await expect(field).toBeHidden();

  await cardAction(page, 'Yanlış Sipariş', 'Düzenle');
  await expect(page.getByLabel('İade Nedeni *')).toHaveValue('Yanlış Sipariş');
  await page.getByLabel('İade Nedeni *').fill('Geç Geldi');
  await press(page, 'Kaydet');
  await cardAction(page, 'Geç Geldi', 'Sil');
  await answer(page, 'Sil');
  await says(page, 'İade nedeni başarıyla silindi.');
  await expect(card(page, 'Geç Geldi')).toBeHidden();

  await leaveSettings(page);
  await showsPage(page, 'Ana Sayfa');
});

test('a role without the right gets the no-access view', async ({ page }) => {
  // Granted before the sign-in, so the session starts with this right alone. It opens the settings
  // menu but neither of the pages below.
  await control(page, 'grant-rights', { rights: ['Ayarlar'] });
  await enterTill(page, 'garson');
  for (const label of ['Yazıcılar', 'İade İkram Yönetimi']) {
    await openSettings(page, label);
    await showsPage(page, label);
    await says(page, 'Bu sayfaya erişim yetkiniz bulunmuyor');
  }
});
