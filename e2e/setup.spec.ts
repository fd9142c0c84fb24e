import { expect, test } from '@playwright/test';
import { button, control, press, says, showsPage, signIn } from './till';

test('a manager finds his branch and takes over a terminal that is in use', async ({ page }) => {
  await signIn(page, 'mudur');
  await page.getByPlaceholder('Şube ara...').fill('KADIKOY');
  await expect(button(page, 'Beşiktaş Şubesi')).toBeHidden();
  await press(page, 'Kadıköy Şubesi');
  await press(page, 'POS');

  await press(page, 'Bahçe');
  await press(page, 'Iptal');
  await press(page, 'Bahçe');
  await press(page, 'Devam Et');
  await showsPage(page, 'Ana Sayfa');
});

test('a waiter with one branch and one terminal only chooses what the till does', async ({ page }) => {
  await signIn(page, 'garson');
  await press(page, 'POS');
  await showsPage(page, 'Ana Sayfa');
});

test('whatever is missing, the user learns what to do', async ({ page }) => {
  await page.route('**/backoffice/v1/branches', (route) => route.abort());
  await signIn(page, 'mudur');
  await says(page, /^Şubeler yüklenemedi/);
  await page.unroute('**/backoffice/v1/branches');
  await press(page, 'Tekrar Dene');
  await press(page, 'Yeni Şube');

  // The remembered login signs in again.
  await control(page, 'expire-tokens', { forGood: true });
  await press(page, 'POS');
  await says(page, /^Oturumunuzun süresi doldu/);
  await press(page, /^Seçili Yeni Şube/);

  await page.route('**/all-terminal/**', (route) => route.abort());
  await press(page, 'POS');
  await says(page, /^Terminaller yüklenemedi/);
  await page.unroute('**/all-terminal/**');
  await press(page, 'Tekrar Dene');
  await says(page, 'Henüz terminal yok');
  await press(page, 'Yeni Terminal Ekle');
  await page.getByPlaceholder('Terminal adını girin').fill(' Bar ');
  await press(page, 'Kaydet');
  await press(page, 'Tamam');
  await showsPage(page, 'Ana Sayfa');
});

test('a user without a branch is sent to his manager', async ({ page }) => {
  await signIn(page, 'subesiz');
  await says(page, /^Yöneticinizden sizi bir şubeye eklemesini isteyin/);
  await press(page, 'Çıkış Yap');
  await showsPage(page, 'Giriş Yap');
});
