/*
 * Covers what surrounds the sale: the home screen, a failed start, locking, signing out, switching
 * the branch and the notices. The tests are independent of each other and reach the home screen
 * through `enterTill` or through `enterBranch`, which goes by way of a named branch. They call
 * `checkAccessibility` on screens along the way because the fixture checks only the last one.
 */
import type { Page } from '@playwright/test';
import { checkAccessibility, expect, test } from './fixtures';
import { button, enterTill, press, says, showsPage, signIn } from './steps/till';

/**
 * A pattern such as /^Satış/ may match several buttons, and Playwright refuses to act on more than
 * one.
 */
const menuButton = (page: Page, name: RegExp) => button(page, name).first();

/**
 * No terminal is chosen here, unlike in "Kadıköy Şubesi", where the branch test has to pick one
 * after "POS".
 */
async function enterBranch(page: Page) {
  await signIn(page, 'mudur');
  await press(page, 'Beşiktaş Şubesi');
  await press(page, 'POS');
}

test('shows the user and the till, follows the network, refreshes and switches the theme', async ({
  page,
}) => {
  await enterTill(page);
  await says(page, 'Merhaba, Derya Aksoy');
  await says(page, 'Kadıköy Şubesi • Kasa');
  await expect(menuButton(page, /^Satış/)).toBeEnabled();
  await checkAccessibility(page);

  await page.context().setOffline(true);
  await expect(page.getByRole('img', { name: 'Çevrimdışı' })).toBeVisible();
  await page.context().setOffline(false);

  await press(page, 'Yenile');
  await says(page, 'Veriler güncellendi.');

  const themeSwitch = button(page, /temaya geç/);
  const greeting = page.getByText('Merhaba, Derya Aksoy');
  const colorOfGreeting = () => greeting.evaluate((text) => getComputedStyle(text).color);
  const before = await colorOfGreeting();
  await themeSwitch.click();
  // The colour is polled because the new theme may be applied a moment after the click.
  await expect.poll(colorOfGreeting).not.toBe(before);
});

test('a failed start-up read is repeated by "Tekrar Dene"', async ({ page }) => {
  const businessDate = '**/work-period/current-date';
  // The route is set before signing in, since the read happens while the till starts.
  await page.route(businessDate, (route) => route.abort());
  await enterBranch(page);
  await expect(button(page, 'Tekrar Dene')).toBeVisible({ timeout: 15_000 });
  await checkAccessibility(page);

  // The block must be lifted before the button is pressed, or the repeated read would fail as
  // well.
  await page.unroute(businessDate);
  await press(page, 'Tekrar Dene');
  await expect(menuButton(page, /^Satış/)).toBeEnabled();
});

test('a waiter who unlocks after the manager can only sell', async ({ page }) => {
  await enterBranch(page);
  await expect(button(page, 'Ayarlar')).toBeVisible();
  await expect(menuButton(page, /^Raporlar/)).toBeEnabled();
  await press(page, 'Kilitle');
  await says(page, 'PIN kodunuzu giriniz');
  // The PIN alone decides who continues: the manager locked the till, and this one opens it as the
  // waiter.
  await page.keyboard.type('5678');

  await says(page, 'Merhaba, Emre Yıldız');
  await expect(menuButton(page, /^Satış/)).toBeEnabled();
  for (const name of [/^Kasa$/, /^Raporlar/, /^Gün Başı/])
    await expect(menuButton(page, name)).toBeDisabled();
  await expect(button(page, 'Ayarlar')).toBeHidden();
});

test('signing out asks first', async ({ page }) => {
  await enterTill(page, 'garson');
  await press(page, 'Çıkış Yap');
  await press(page, 'İptal');
  await showsPage(page, 'Ana Sayfa');

  // The anchors keep the pattern from matching "Evet, Çıkış Yap" in the question.
  await press(page, /^Çıkış Yap$/);
  await press(page, 'Evet, Çıkış Yap');
  await showsPage(page, 'Giriş Yap');
});

test('switches the branch and chooses a terminal there', async ({ page }) => {
  await enterBranch(page);
  await press(page, /Beşiktaş Şubesi/);
  // The button stays disabled until another branch is selected.
  await expect(button(page, 'Şube Değiştir')).toBeDisabled();
  await page.getByPlaceholder('Şube ara...').fill('KADIK');
  // The click needs exactly one radio button, so it also proves that the search left a single
  // branch.
  await page.getByRole('radio').click();
  await checkAccessibility(page);

  await press(page, 'Şube Değiştir');
  await says(page, 'Şube değiştirildi');
  await press(page, 'Kadıköy Şubesi');
  await press(page, 'POS');
  await press(page, /Kasa.*Ana Terminal/);
  await says(page, 'Kadıköy Şubesi • Kasa');
});

test('opens the notices, the release notes and the campaign', async ({ page }) => {
  await page.route('**/work-period/current-date', async (route) => {
    const response = await route.fetch();
    // Every date in the reply becomes 2025-03-10, so the notice has a fixed text, 10.03.2025,
    // whatever the day of the run.
    const body = (await response.text()).replace(/\d{4}-\d\d-\d\d/g, '2025-03-10');
    await route.fulfill({ response, body });
  });
  await enterTill(page);
  for (const [opener, text] of [
    ['Bildirimler', /İş tarihiniz: 10\.03\.2025/],
    [/Yeni Güncelleme Mevcut/, 'v2.4.0'],
    [/Detayları gör$|Halkbank Kampanyası/, 'Yazılım bedeliniz size geri dönüyor'],
  ] as const) {
    await press(page, opener);
    await says(page, text);
    await checkAccessibility(page);
    // Each dialog has to be gone before the next opener can be pressed.
    await page.keyboard.press('Escape');
    await expect(page.getByRole('dialog')).toBeHidden();
  }
});
