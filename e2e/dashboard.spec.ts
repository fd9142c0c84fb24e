/*
 * Checks that the sales chart of the dashboard shows a day in a tooltip, gives way to an error
 * when its request fails, and returns after a retry.
 */
import { expect, test } from './fixtures';
import { button, enterTill, press, says } from './steps/till';

test('the dashboard shows a day in a tooltip and refreshes', async ({ page }) => {
  await enterTill(page);
  await button(page, /^Raporlar/)
    .first()
    .click();
  const salesChart = page.getByRole('group', { name: 'Toplam Satış, günlük grafik' });
  const lastSale = salesChart.getByRole('button', { name: /Ciro: ₺[1-9]/ }).last();
  // The chart first scrolls to its end, which closes a tooltip that is already open.
  await expect(async () => {
    await lastSale.click();
    await expect(page.getByRole('tooltip')).toHaveText(/^\d\d \S{3} \d{4}Ciro: ₺[1-9][\d.]+$/, {
      timeout: 2000,
    });
  }).toPass();

  // Cutting off the request makes the refresh fail; the route has to be lifted before the retry
  // can succeed.
  await page.route('**/main-report-day?*', (route) => route.abort());
  await press(page, 'Yenile');
  await says(page, 'Rapor yüklenemedi.');
  await expect(salesChart).toHaveCount(0);

  await page.unroute('**/main-report-day?*');
  await press(page, 'Tekrar Dene');
  await expect(salesChart).toBeVisible();
});
