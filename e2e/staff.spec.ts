/*
 * Checks that roles decide what a user may do, by changing roles and users in the settings and
 * then unlocking the till as that user. Both long tests switch between a manager and the affected
 * user with PINs, so the order matters: grants are saved and the settings left before the till is
 * locked. The helpers hide the differences between the phone and the wide layout.
 */
import type { Page } from '@playwright/test';
import { checkAccessibility, expect, test } from './fixtures';
import { dialog, openPlan, openTable, pressAction, selectLine, showsTotal } from './steps/sale';
import { answer, card, cardAction, leaveSettings, openSettings } from './steps/settings';
import { button, control, enterTill, press, says, showsPage, userOf } from './steps/till';

/**
 * 767 pixels is a phone, 768 is not. Without a viewport size the width counts as 0, so as a phone.
 */
const isPhone = (page: Page) => (page.viewportSize()?.width ?? 0) < 768;
/**
 * Limited to the dialog, because the page behind it can have a button of the same name, such as
 * "Kaydet" on the roles page.
 */
const pressInDialog = (page: Page, name: string) =>
  dialog(page).getByRole('button', { name, exact: true }).click();

/** The phone editor shows one role and starts with its sections closed. */
async function tick(page: Page, role: string, section: string, right: string) {
  if (isPhone(page)) {
    await page.getByRole('radio', { name: role }).click();
    await press(page, section);
  }
  // The name holds the role and the right, as in "Komi: Satış Ekranı", so one lookup serves both
  // layouts. A click toggles, so the right must not be granted yet.
  await page.getByRole('checkbox', { name: `${role}: ${right}`, exact: true }).click();
}

async function saveGrants(page: Page) {
  await press(page, 'Kaydet');
  await says(page, /^Rol yetkileri (başarıyla )?kaydedildi/);
}

/**
 * Switches users: the PIN alone decides who continues. It is typed on the keyboard, not into a
 * field, so the prompt has to be up first.
 */
async function unlockWith(page: Page, pin: string) {
  await press(page, 'Kilitle');
  await says(page, 'PIN kodunuzu giriniz');
  await page.keyboard.type(pin);
  await showsPage(page, 'Ana Sayfa');
}

test('a new user can give a gift only after the role is granted the right', async ({ page }) => {
  test.slow();
  // Runs before the page's own scripts on each load, so logging is on from the start and after the
  // reload too.
  await page.addInitScript(() => localStorage.setItem('zuvori_log_enabled', 'true'));
  await control(page, 'add-ticket', { tableId: 'salon-1', teas: 1 });
  await enterTill(page);
  await openSettings(page, 'Rol Yönetimi');
  await press(page, 'Yeni Rol Ekle');
  await page.getByLabel('Rol Adı *').fill('Komi');
  await pressInDialog(page, 'Kaydet');
  await tick(page, 'Komi', 'Sayfalar', 'Satış Ekranı');
  await checkAccessibility(page);
  await saveGrants(page);

  await openSettings(page, 'Kullanıcı Yönetimi');
  await press(page, 'Yeni Ekle');
  await page.getByLabel('Ad Soyad *').fill('İsmail Er');
  await page.getByRole('radio', { name: 'Komi' }).click();
  await page.getByLabel('Telefon *').fill('5551112233');
  await page.getByLabel('E-Mail *').fill(userOf('komi'));
  await page.getByLabel('Pin Kodu *').fill('8642');
  await page.getByLabel('Şifre *').fill('Lokanta77');
  await press(page, 'Kaydet');
  await says(page, 'En az bir şube seçilmelidir.');
  await press(page, 'Şube Seç');
  // The ratio of 1 asks for the whole checkbox to be in view, not just an edge of it.
  await expect(page.getByRole('checkbox', { name: 'Kadıköy Şubesi' })).toBeInViewport({ ratio: 1 });
  await page.getByRole('checkbox', { name: 'Kadıköy Şubesi' }).click();
  await checkAccessibility(page);
  await press(page, 'Kaydet');
  await expect(card(page, 'İsmail Er')).toContainText('Komi');
  await leaveSettings(page);

  await unlockWith(page, '8642');
  await openPlan(page);
  await openTable(page, 'Salon 1');
  await selectLine(page, 'Çay');
  // Wait for the line's actions before looking for a missing one: on a screen that isn't drawn
  // yet, a count of 0 would pass at once. `isVisible` below doesn't wait either.
  await expect(button(page, '(+)')).toBeVisible();
  if (await button(page, 'Daha Fazla').isVisible()) await press(page, 'Daha Fazla');
  await expect(button(page, 'Ikram')).toHaveCount(0);

  // The log is written in batches. It has the create request, but not its secrets.
  const isStored = (text: RegExp) =>
    page.evaluate((pattern) => pattern.test(JSON.stringify(localStorage)), text);
  // Wait for the phone number first, here with its country code; before the batch is written, the
  // search for secrets would find nothing and prove nothing.
  await expect.poll(() => isStored(/905551112233/), { timeout: 20_000 }).toBe(true);
  // Quotes inside stored text are escaped, so a logged PIN reads \"8642\" here. Matching the quote
  // and the backslash around it keeps longer numbers with these digits from counting.
  expect(await isStored(/Lokanta77|"8642\\/)).toBe(false);

  await page.reload();
  await says(page, 'PIN kodunuzu giriniz');
  await page.keyboard.type('1234');
  await openSettings(page, 'Rol Yönetimi');
  await tick(page, 'Komi', 'Ürün İşlemleri', 'İkram Yapma');
  await saveGrants(page);
  await leaveSettings(page);
  await unlockWith(page, '8642');
  await openPlan(page);
  await openTable(page, 'Salon 1');
  await selectLine(page, 'Çay');
  await pressAction(page, 'Ikram');
  // The tea is the only item on the table, so giving it away brings the total to zero.
  await showsTotal(page, '0,00');
});

test('a user is edited, gets a role in one branch and is deleted', async ({ page }) => {
  await enterTill(page);
  await openSettings(page, 'Kullanıcı Yönetimi');
  await cardAction(page, 'Emre Yıldız', 'Düzenle');
  // The same PIN unlocks the till further down, so saving this form must leave it unchanged.
  await expect(page.getByLabel('Pin Kodu *')).toHaveValue('5678');
  await page.getByRole('checkbox', { name: 'Kadıköy Şubesi' }).click();
  await checkAccessibility(page);
  await press(page, 'Kaydet');
  await says(page, 'Kullanıcı başarıyla güncellendi');

  await cardAction(page, 'Emre Yıldız', 'Eşleştir');
  // Each branch has its own row with the same role names, so the radio is looked up within the row
  // of this branch.
  const kadikoy = page.getByTestId('role-match').filter({ hasText: 'Kadıköy Şubesi' });
  await kadikoy.getByRole('radio', { name: 'Yönetici' }).click();
  await checkAccessibility(page);
  await pressInDialog(page, 'Eşleştir');
  await says(page, 'Kullanıcı rol eşleştirmeleri başarıyla kaydedildi');
  await leaveSettings(page);
  await unlockWith(page, '5678');

  // Only the role in this branch lets the waiter open the page.
  await openSettings(page, 'Kullanıcı Yönetimi');
  await cardAction(page, 'Kerem Demir', 'Sil');
  await answer(page, 'Tamam');
  await says(page, 'Kullanıcı başarıyla silindi');
  await expect(card(page, 'Kerem Demir')).toBeHidden();
});

test('grants that could not be read cannot be saved', async ({ page }) => {
  // Blocked before the sign-in, so that no earlier read can supply the grants.
  await page.route('**/permissions/role-actions', (route) => route.fulfill({ status: 504 }));
  await enterTill(page);
  await openSettings(page, 'Rol Yönetimi');
  await says(page, 'Henüz rol veya yetki tanımlanmamış.');
  // Without the button, an empty set that stands for "unknown" can't overwrite the stored grants.
  // The message is awaited first, as the count would also be 0 on a page still loading.
  await expect(button(page, 'Kaydet')).toHaveCount(0);
});
