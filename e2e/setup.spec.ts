/*
 * Walks the way from the sign-in to the home screen: branch, module, terminal. The tests cover a
 * taken terminal, a user with nothing to choose, failures at each load, and a user who has no
 * branch. Failures are made by blocking a request and lifting the block before the retry.
 */
import { checkAccessibility, expect, test } from './fixtures';
import { button, control, press, says, showsPage, signIn } from './steps/till';

test('a manager searches for a branch and takes over a terminal that is in use', async ({ page }) => {
  await signIn(page, 'mudur');
  await page.getByPlaceholder('Şube ara...').fill('KADIKOY');
  await expect(button(page, 'Beşiktaş Şubesi')).toBeHidden();
  await press(page, 'Kadıköy Şubesi');
  await showsPage(page, 'Hoş Geldiniz');
  await checkAccessibility(page);
  await press(page, 'POS');
  await expect(button(page, 'Üst Kat')).toBeInViewport();
  await checkAccessibility(page);

  await press(page, 'Bahçe');
  await says(page, 'Terminal Kullanimda');
  await checkAccessibility(page);
  // Measured while the dialog is open, because the button is gone after "Iptal" and its place is
  // needed for the stray tap.
  const confirm = await button(page, 'Devam Et').evaluate((element) => {
    const { x, y, width, height } = element.getBoundingClientRect();
    return { x: x + width / 2, y: y + height / 2 };
  });
  await press(page, 'Iptal');

  // The second tap of a double tap lands where the confirm button appears.
  await press(page, 'Bahçe');
  // A raw mouse click goes to the point at once. A locator's click would first wait until the
  // button is ready and so miss the moment being tested.
  await page.mouse.click(confirm.x, confirm.y);
  await expect(button(page, 'Devam Et')).toBeVisible();
  await press(page, 'Devam Et');
  await showsPage(page, 'Ana Sayfa');
});

test('a waiter with one branch and one terminal only selects the module', async ({ page }) => {
  await signIn(page, 'garson');
  await press(page, 'POS');
  await showsPage(page, 'Ana Sayfa');
});

test('setup recovers from failed loads, an expired session and a branch without terminals', async ({
  page,
}) => {
  // Set before signing in, since the branches are loaded right after it.
  await page.route('**/backoffice/v1/branches', (route) => route.abort());
  await signIn(page, 'mudur');
  await says(page, /^Şubeler yüklenemedi/);
  await checkAccessibility(page);
  await page.unroute('**/backoffice/v1/branches');
  await press(page, 'Tekrar Dene');
  await press(page, 'Yeni Şube');

  // The remembered login signs in again.
  await control(page, 'expire-tokens', { forGood: true });
  await press(page, 'POS');
  await says(page, /^Oturumunuzun süresi doldu/);
  // The branch has kept its selected mark through the expired session. The pattern accepts the
  // mark on either side of the name.
  await press(page, /Yeni Şube.*Seçili|Seçili.*Yeni Şube/);

  await page.route('**/all-terminal/**', (route) => route.abort());
  await press(page, 'POS');
  await says(page, /^Terminaller yüklenemedi/);
  await page.unroute('**/all-terminal/**');
  await press(page, 'Tekrar Dene');
  // An empty list after a successful retry is a state of its own, with a way to add a terminal,
  // and not the error from before.
  await says(page, 'Henüz terminal yok');
  await press(page, 'Yeni Terminal Ekle');
  await page.getByPlaceholder('Terminal adını girin').fill(' Bar ');
  await checkAccessibility(page);
  await press(page, 'Kaydet');
  await press(page, 'Tamam');
  await showsPage(page, 'Ana Sayfa');
});

test('a user without a branch is told to ask a manager', async ({ page }) => {
  await signIn(page, 'subesiz');
  await says(page, /^Yöneticinizden sizi bir şubeye eklemesini isteyin/);
  await press(page, 'Çıkış Yap');
  await showsPage(page, 'Giriş Yap');
});
