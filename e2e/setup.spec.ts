import { expect, type Page, test } from '@playwright/test';

const CLOUD = `http://127.0.0.1:${process.env.CLOUD_PORT ?? 4310}`;

/** Every test has a restaurant of its own. */
const world = () => `${test.info().testId}.test`;
const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).click();
const shows = (page: Page, heading: string) =>
  expect(page.getByRole('heading', { name: heading })).toBeVisible();

async function signIn(page: Page, user: string) {
  await page.goto('/');
  await page.getByPlaceholder('email').fill(`${user}@${world()}`);
  await page.getByPlaceholder('sifre').fill('sifre123');
  await press(page, 'Giriş Yap');
}

test('a manager finds his branch and takes over a terminal that is in use', async ({ page }) => {
  await signIn(page, 'mudur');
  await page.getByPlaceholder('Şube ara...').fill('KADIKOY');
  await expect(page.getByRole('button', { name: 'Beşiktaş Şubesi' })).toBeHidden();
  await press(page, 'Kadıköy Şubesi');
  await press(page, 'POS');

  await press(page, 'Bahçe');
  await press(page, 'Iptal');
  await press(page, 'Bahçe');
  await press(page, 'Devam Et');
  await shows(page, 'Ana Sayfa');
});

test('a waiter with one branch and one terminal only chooses what the till does', async ({ page }) => {
  await signIn(page, 'garson');
  await press(page, 'POS');
  await shows(page, 'Ana Sayfa');
});

test('whatever is missing, the user learns what to do', async ({ page, request }) => {
  await page.route('**/backoffice/v1/branches', (route) => route.abort());
  await signIn(page, 'mudur');
  await expect(page.getByText(/^Şubeler yüklenemedi/)).toBeVisible();
  await page.unroute('**/backoffice/v1/branches');
  await press(page, 'Tekrar Dene');
  await press(page, 'Yeni Şube');

  // The remembered login signs in again.
  await request.post(`${CLOUD}/control/expire-tokens`, { data: { world: world(), forGood: true } });
  await press(page, 'POS');
  await expect(page.getByText(/^Oturumunuzun süresi doldu/)).toBeVisible();
  await press(page, /^Seçili Yeni Şube/);

  await page.route('**/all-terminal/**', (route) => route.abort());
  await press(page, 'POS');
  await expect(page.getByText(/^Terminaller yüklenemedi/)).toBeVisible();
  await page.unroute('**/all-terminal/**');
  await press(page, 'Tekrar Dene');
  await expect(page.getByText('Henüz terminal yok')).toBeVisible();
  await press(page, 'Yeni Terminal Ekle');
  await page.getByPlaceholder('Terminal adını girin').fill(' Bar ');
  await press(page, 'Kaydet');
  await press(page, 'Tamam');
  await shows(page, 'Ana Sayfa');
});

test('a user without a branch is sent to his manager', async ({ page }) => {
  await signIn(page, 'subesiz');
  await expect(page.getByText(/^Yöneticinizden sizi bir şubeye eklemesini isteyin/)).toBeVisible();
  await press(page, 'Çıkış Yap');
  await shows(page, 'Giriş Yap');
});
