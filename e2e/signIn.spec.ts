/*
 * Covers what a user can do before choosing a branch: signing in, being remembered, the demo, a
 * password reset and registration. Several tests intercept the login request to count, delay, drop
 * or refuse it. Reloading the page stands for restarting the app, which shows what was stored and
 * whether it signs in by itself.
 */
import type { Page } from '@playwright/test';
import { checkAccessibility, expect, test } from './fixtures';
import { button, press, says, showsPage, signIn, typeLogin, userOf } from './steps/till';

const LOGIN = '**/credentials/v1/login';

async function openLogin(page: Page) {
  await page.goto('/');
  await showsPage(page, 'Giriş Yap');
}

/**
 * Fits only users who have a branch to choose, such as "mudur"; a user with a single branch skips
 * this page.
 */
const isSignedIn = (page: Page) => showsPage(page, 'Şube Seçimi');

test('invalid input shows its error, and a double tap signs in once', async ({ page }) => {
  let sent = 0;
  // Counts each login and holds it for half a second, so the second tap and the check for the
  // disabled button fall while the request is still open.
  await page.route(LOGIN, async (route) => {
    sent += 1;
    await new Promise((resolve) => setTimeout(resolve, 500));
    await route.continue();
  });
  await openLogin(page);
  await typeLogin(page, 'mudur@lokanta');
  await press(page, 'Giriş Yap');
  await says(page, 'Gecerli bir email formati giriniz');
  await checkAccessibility(page);
  // The format error must come up without asking the server.
  expect(sent).toBe(0);

  await typeLogin(page, userOf('mudur'), 'yanlis');
  await page.getByPlaceholder('sifre').press('Enter');
  await says(page, 'Kullanıcı adı veya şifre hatalı');
  await press(page, 'Tamam');

  await typeLogin(page, userOf('mudur'));
  await button(page, 'Giriş Yap').dblclick();
  await expect(button(page, 'Giriş Yap')).toBeDisabled();
  await isSignedIn(page);
  // One request for the wrong password and one for the double tap; a second tap that got through
  // would make it three.
  expect(sent).toBe(2);
});

test('a remembered login signs in automatically until the user signs out', async ({ page }) => {
  await signIn(page, 'mudur');
  await isSignedIn(page);
  await page.reload();
  await isSignedIn(page);

  await page.getByText('Çıkış Yap').click();
  await page.reload();
  await expect(page.getByPlaceholder('email')).toHaveValue(userOf('mudur'));
  // An enabled button means that no automatic sign-in is running after the reload, although the
  // email is still filled in.
  await expect(button(page, 'Giriş Yap')).toBeEnabled();

  // The remembered password cannot be revealed, not even by editing it first.
  const password = page.getByPlaceholder('sifre');
  await expect(button(page, 'Göster')).toBeHidden();
  // With the caret at the end, "x" would be appended to the remembered password. Finding just "x"
  // shows that the first edit replaces it as a whole.
  await password.press('End');
  await password.press('x');
  await press(page, 'Göster');
  await expect(password).toHaveValue('x');
});

test('a remembered login is kept without a response and removed once refused', async ({ page }) => {
  await openLogin(page);
  await page.route(LOGIN, (route) => route.abort());
  await typeLogin(page, userOf('mudur'));
  await press(page, 'Giriş Yap');
  await says(page, 'Bağlantı hatası. Lütfen tekrar deneyin.');

  // The route outlives the reload, so the automatic sign-in fails in the same way and the login
  // must still be there.
  await page.reload();
  await says(page, 'Giriş Başarısız');
  await expect(page.getByPlaceholder('email')).toHaveValue(userOf('mudur'));
  // Playwright tries the newest matching route first, so this one takes over from the aborting one
  // without removing it.
  await page.route(LOGIN, (route) => route.fulfill({ status: 401, json: { message: 'Şifre yanlış' } }));
  await page.reload();
  await says(page, 'Şifre yanlış');
  // The refusal itself still had the login to send; this further reload shows that it has been
  // removed since.
  await page.reload();
  await expect(page.getByPlaceholder('email')).toHaveValue('');
});

test('the demo works without the cloud, and a real sign-in ends it', async ({ page }) => {
  // The pattern covers the login address too, so the demo can't be getting help from the server.
  await page.route('**/v1/**', (route) => route.abort());
  await openLogin(page);
  await typeLogin(page, 'revuzuve', 'revuzuve');
  await press(page, 'Giriş Yap');
  await showsPage(page, 'Ana Sayfa');

  // Closed without signing out.
  await page.evaluate(() => sessionStorage.clear());
  await page.unroute('**/v1/**');
  await signIn(page, 'mudur');
  await isSignedIn(page);
  // A branch from the cloud is listed, so the demo's data is no longer in use.
  await says(page, 'Beşiktaş Şubesi');
});

test('a reset link can be requested again after 59 seconds', async ({ page }) => {
  // The clock has to be replaced before the page loads, so that the countdown runs on it. `runFor`
  // then fires 59 seconds of timers without waiting.
  await page.clock.install();
  await openLogin(page);
  await page.getByText('Şifremi Unuttum').click();
  await page.getByPlaceholder('E-posta adresiniz').fill(` ${userOf('mudur')} `);
  await press(page, 'Sifre Sifirlama Linki Gonder');
  await expect(button(page, /^Tekrar gonder/)).toBeDisabled();
  await page.clock.runFor(59_000);
  await expect(button(page, 'Sifre Sifirlama Linki Gonder')).toBeEnabled();
});

test('registration validates its fields and returns to the login', async ({ page }) => {
  await openLogin(page);
  await page.getByText('Kayıt Ol').click();
  const field = (name: string) => page.getByRole('textbox', { name });
  await field('işletme adı').fill('Lokanta');
  await field('isim soyisim').fill('Ayşe Kaya');
  // Ten digits, one short of a full number with its leading 0.
  await field('telefon').fill('0555 123 45 6');
  await field('email').fill(userOf('ayse'));
  await field('şifre').fill('Sifre123');
  await press(page, 'Kayıt Ol');
  await says(page, /^Telefon numaranizi dogru formatta giriniz!/);
  await checkAccessibility(page);

  // The country code turns into the leading 0 and the spaces go: +90 555 123 45 67 becomes
  // 05551234567.
  await field('telefon').fill('+90 555 123 45 67');
  await expect(field('telefon')).toHaveValue('05551234567');
  await press(page, 'Kayıt Ol');
  await press(page, 'Tamam');
  await showsPage(page, 'Giriş Yap');
});

test('the stored theme applies before signing in', async ({ page, colorScheme }) => {
  await openLogin(page);
  const color = await page.getByRole('heading').evaluate((heading) => getComputedStyle(heading).color);
  // The first number in the computed colour is its red part, taken as a measure of brightness:
  // rgb(20, 20, 20) gives 20, which counts as dark text. Light text is expected in the dark theme
  // only.
  const isLightText = Number(color.match(/\d+/)?.[0]) > 127;
  expect(isLightText).toBe(colorScheme === 'dark');
});
