/*
 * Drives the printer and template settings of the till through a browser. One test takes a printer
 * from creation through search and edit to deletion; the other deletes the Hesap entry first from
 * the redirections and then from the templates. The steps within a test build on each other, so
 * their order matters.
 */
import { checkAccessibility, expect, test } from './fixtures';
import { answer, card, cardAction, cards, openSettings } from './steps/settings';
import { enterTill, press, says } from './steps/till';

test('a printer is added, found, edited and deleted', async ({ page }) => {
  await enterTill(page);
  await openSettings(page, 'Yazıcılar');
  await press(page, 'Yeni Ekle');
  await page.getByLabel('Yazıcı Adı *').fill('İçecek');
  await press(page, 'Kaydet');
  await says(page, 'IP adresi boş bırakılamaz.');
  await page.getByLabel('IP Adres *').fill('192.168.1.50');
  await checkAccessibility(page);
  await press(page, 'Kaydet');
  // No port is typed in this test, so the :9100 has to come from the till.
  await expect(card(page, 'İçecek')).toContainText('192.168.1.50:9100');
  await page.getByPlaceholder('Yazıcı ara...').fill('içecek');
  await expect(cards(page).filter({ visible: true })).toHaveCount(1);

  await press(page, 'İçecek işlemleri');
  await press(page, 'Düzenle');
  await page.getByRole('switch', { name: 'Aktif' }).click();
  await press(page, 'Güncelle');
  await expect(card(page, 'İçecek')).toContainText('Pasif');

  await press(page, 'İçecek işlemleri');
  await checkAccessibility(page);
  // The anchors keep the pattern from matching a longer name that contains Sil.
  await press(page, /^Sil$/);
  await answer(page, 'Tamam');
  // The search text is still in force, so deleting its one match brings up the message for a
  // search without results.
  await says(page, 'Aramanızla eşleşen yazıcı bulunamadı.');
});

test("a template's redirections and then the template are deleted", async ({ page }) => {
  await enterTill(page);
  await openSettings(page, 'Yazıcı Yönlendirmeleri');
  await press(page, /Çorba/);
  await says(page, 'Tüm Ürünler');
  await checkAccessibility(page);
  await page.getByRole('radio', { name: 'Kasa' }).click();
  await cardAction(page, 'Hesap', 'Sil');
  await answer(page, 'Tamam');
  await says(page, '2 şablon');

  await openSettings(page, 'Yazıcı Şablonları');
  await expect(card(page, 'Bar Fişi')).toContainText('Adisyona Yeni Satır Eklendiğinde');
  await cardAction(page, 'Hesap', 'Sil');
  await answer(page, 'Tamam');
  await expect(card(page, 'Hesap')).toBeHidden();
});
