import { expect, type Page, test } from '@playwright/test';
import { press, says, showsPage, signIn } from './till';

/** What the till has stored as the rights of its user. */
const storedRights = (page: Page) =>
  page.evaluate(() => {
    const { state } = JSON.parse(JSON.parse(localStorage.getItem('zuvori-role') ?? '""'));
    const { isAdmin, cancelProduct, reportPage } = state.roleUserRole;
    return { isAdmin, cancelProduct, reportPage };
  });

test('a manager locks, a waiter unlocks with his PIN and has his own rights', async ({ page }) => {
  await signIn(page, 'mudur');
  await press(page, 'Beşiktaş Şubesi');
  await press(page, 'POS');
  await press(page, 'Ekranı Kilitle');
  await says(page, 'Derya Aksoy');
  expect(await storedRights(page)).toEqual({ isAdmin: true, cancelProduct: true, reportPage: true });

  await page.keyboard.type('9999');
  await says(page, 'Hatalı PIN');
  await says(page, 'PIN kodunuzu giriniz');
  for (const digit of '5678') await press(page, digit);
  await press(page, 'Ekranı Kilitle');
  await says(page, 'Emre Yıldız');
  await expect
    .poll(() => storedRights(page))
    .toEqual({ isAdmin: false, cancelProduct: true, reportPage: false });

  // Whoever signs out does not wait for the cloud.
  await page.route('**/login/pincode', () => {});
  await page.keyboard.type('5678');
  await says(page, 'Doğrulanıyor...');
  await press(page, 'Çıkış Yap');
  await showsPage(page, 'Giriş Yap');
});
