import { expect, type Page, test } from '@playwright/test';

const PASSWORD = 'sifre123';
const LOGIN = '**/credentials/v1/login';

/** A restaurant of its own for every test, so that they can run side by side. */
const manager = () => `mudur@${test.info().testId}.test`;

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });

async function openLogin(page: Page) {
  await page.goto('/');
  await expect(page.getByRole('heading', { name: 'Giriş Yap' })).toBeVisible();
}

async function typeLogin(page: Page, username: string, password: string) {
  await page.getByPlaceholder('email').fill(username);
  await page.getByPlaceholder('sifre').fill(password);
}

const isSignedIn = (page: Page) => expect(page.getByRole('heading', { name: 'Şube Seçimi' })).toBeVisible();

test('what is wrong is said in words, and a slow sign-in is sent once', async ({ page }) => {
  let sent = 0;
  await page.route(LOGIN, async (route) => {
    sent += 1;
    await new Promise((resolve) => setTimeout(resolve, 500));
    await route.continue();
  });
  await openLogin(page);
  await typeLogin(page, 'mudur@lokanta', PASSWORD);
  await button(page, 'Giriş Yap').click();
  await expect(page.getByText('Gecerli bir email formati giriniz')).toBeVisible();
  expect(sent).toBe(0);

  await typeLogin(page, manager(), 'yanlis');
  await page.getByPlaceholder('sifre').press('Enter');
  await expect(page.getByText('Kullanıcı adı veya şifre hatalı')).toBeVisible();
  await button(page, 'Tamam').click();

  await typeLogin(page, manager(), PASSWORD);
  await button(page, 'Giriş Yap').dblclick();
  await expect(button(page, 'Giriş Yap')).toBeDisabled();
  await isSignedIn(page);
  expect(sent).toBe(2);
});

test('a remembered login signs in by itself until the user signs out', async ({ page }) => {
  await openLogin(page);
  await typeLogin(page, manager(), PASSWORD);
  await button(page, 'Giriş Yap').click();
  await isSignedIn(page);
  await page.reload();
  await isSignedIn(page);

  await page.getByText('Çıkış Yap').click();
  await page.reload();
  await expect(page.getByPlaceholder('email')).toHaveValue(manager());
  await expect(button(page, 'Giriş Yap')).toBeEnabled();
});

test('a remembered login that no longer works is told and forgotten', async ({ page }) => {
  await openLogin(page);
  await page.route(LOGIN, (route) => route.abort());
  await typeLogin(page, manager(), PASSWORD);
  await button(page, 'Giriş Yap').click();
  await expect(page.getByText('Bağlantı hatası. Lütfen tekrar deneyin.')).toBeVisible();

  await page.reload();
  await expect(page.getByText('Giriş Başarısız')).toBeVisible();
  await page.reload();
  await expect(page.getByPlaceholder('email')).toHaveValue('');
});

test('the demo opens without the cloud, and a restaurant starts without the demo', async ({ page }) => {
  await page.route('**/v1/**', (route) => route.abort());
  await openLogin(page);
  await typeLogin(page, 'revuzuve', 'revuzuve');
  await button(page, 'Giriş Yap').click();
  await expect(page.getByRole('heading', { name: 'Ana Sayfa' })).toBeVisible();

  // Closed without signing out.
  await page.evaluate(() => sessionStorage.clear());
  await page.unroute('**/v1/**');
  await openLogin(page);
  await typeLogin(page, manager(), PASSWORD);
  await button(page, 'Giriş Yap').click();
  await isSignedIn(page);
  await expect(page.getByText('Beşiktaş Şubesi')).toBeVisible();
});

test('a new password can be asked for again after 59 seconds', async ({ page }) => {
  await page.clock.install();
  await openLogin(page);
  await page.getByText('Şifremi Unuttum').click();
  await page.getByPlaceholder('E-posta adresiniz').fill(` ${manager()} `);
  await button(page, 'Sifre Sifirlama Linki Gonder').click();
  await expect(button(page, /^Tekrar gonder/)).toBeDisabled();
  await page.clock.runFor(59_000);
  await expect(button(page, 'Sifre Sifirlama Linki Gonder')).toBeEnabled();
});

test('a registration tells what is missing and ends at the login', async ({ page }) => {
  await openLogin(page);
  await page.getByText('Kayıt Ol').click();
  const field = (name: string) => page.getByRole('textbox', { name });
  await field('işletme adı').fill('Lokanta');
  await field('isim soyisim').fill('Ayşe Kaya');
  await field('telefon').fill('0555 123 45 6');
  await field('email').fill(`ayse@${test.info().testId}.test`);
  await field('şifre').fill('Sifre123');
  await button(page, 'Kayıt Ol').click();
  await expect(page.getByText('Telefon numaranizi dogru formatta giriniz!')).toBeVisible();

  await field('telefon').fill('+90 555 123 45 67');
  await expect(field('telefon')).toHaveValue('05551234567');
  await button(page, 'Kayıt Ol').click();
  await button(page, 'Tamam').click();
  await expect(page.getByRole('heading', { name: 'Giriş Yap' })).toBeVisible();
});
