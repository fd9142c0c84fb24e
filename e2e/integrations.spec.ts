/*
 * Checks the dialogs of the integrations page: that the kitchen screen's own steps survive a
 * refused save and are stored in order, and that a dialog whose code is still loading blocks the
 * others. Both tests use routes to create the awkward moment, one by refusing a save and one by
 * slowing down scripts.
 */
import { checkAccessibility, expect, test } from './fixtures';
import { activeIntegrations, openIntegration, openIntegrations } from './steps/integrations';
import { cardAction } from './steps/settings';
import { button, enterTill, press, says } from './steps/till';

test('the kitchen screen is switched on with its own steps; a failed save keeps them', async ({ page }) => {
  await enterTill(page);
  await openIntegrations(page);
  await checkAccessibility(page);

  const dialog = await openIntegration(page, 'Mutfak Ekranı');
  await dialog.getByRole('switch', { name: 'Mutfak Ekranı Kullan' }).click();
  await dialog.getByRole('switch', { name: 'Özel Akış Kullan' }).click();
  // The locator is looked up anew at each use, so it also finds the fields after the dialog is
  // reopened.
  const names = dialog.getByPlaceholder('Durum adı giriniz');
  for (const [at, name] of ['Pişiyor', 'Fazla', 'Hazırlanıyor'].entries()) {
    await press(page, 'Adım Ekle');
    await names.nth(at).fill(name);
  }
  // Deleting step 2 leaves Pişiyor, Hazırlanıyor; moving the new step 2 up gives Hazırlanıyor,
  // Pişiyor, the order expected at the end.
  await press(page, '2. adımı sil');
  await press(page, '2. adımı yukarı taşı');
  let isRefused = false;
  await page.route('**/v1/integrations', (route) => {
    // The save first reads the records.
    if (isRefused || route.request().method() !== 'PATCH') return route.fallback();
    // Only the first save is refused; the flag lets the second one through to the server.
    isRefused = true;
    return route.fulfill({ status: 400, json: { message: 'Kayıt reddedildi' } });
  });
  await press(page, 'Kaydet');
  await says(page, 'Kayıt reddedildi');
  await checkAccessibility(page);
  // Nothing is typed again, so this save succeeds with the right steps only if the dialog kept
  // them.
  await press(page, 'Kaydet');
  await expect(activeIntegrations(page).getByText('Mutfak Ekranı')).toBeVisible();

  await openIntegration(page, 'Mutfak Ekranı');
  await expect(names).toHaveCount(2);
  await expect(names.first()).toHaveValue('Hazırlanıyor');
  await expect(names.last()).toHaveValue('Pişiyor');
});

test('while the code of a dialog loads, the page opens no other one', async ({ page }) => {
  await enterTill(page);
  await openIntegrations(page);
  // The route is added once the page is open, so it delays just the scripts that are loaded from
  // now on.
  await page.route('**/*.js', async (route) => {
    await page.waitForTimeout(2000);
    await route.continue();
  });
  await cardAction(page, 'Mutfak Ekranı', 'Düzenle');
  await expect(page.getByRole('alertdialog')).toBeHidden();
  const other = await button(page, 'Caller ID işlemleri').boundingBox();
  // A raw mouse click does not wait for the button to become clickable, as a locator's click
  // would, so it lands while the code is still loading.
  await page.mouse.click((other?.x ?? 0) + 10, (other?.y ?? 0) + 10);
  await expect(page.getByRole('dialog', { name: 'Mutfak Ekranı' })).toBeVisible();
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
});
