/*
 * Exercises the period and branch filters of the end-of-day report. The tests judge the till by
 * its screen and by the requests it sends, whose query parameters openEndOfDayReport collects. One
 * test runs as a user without the right to select dates, the other picks a range of days and a
 * group of branches.
 */
import type { Page } from '@playwright/test';
import { checkAccessibility, expect, test } from './fixtures';
import { openReport, openReports } from './steps/reports';
import { button, control, enterTill, press, says, showsPage } from './steps/till';

/** Opens the end-of-day report and returns the query parameters of its requests, as they are sent. */
async function openEndOfDayReport(page: Page) {
  // The listener keeps filling this array after the function has returned, so callers see later
  // requests in it too. It is registered before the report opens, or the first request would be
  // missed.
  const requests: URLSearchParams[] = [];
  page.on('request', (request) => {
    if (request.url().includes('/end-of-day?')) requests.push(new URL(request.url()).searchParams);
  });
  await openReports(page);
  await openReport(page, 'Gün Sonu Raporu');
  await expect.poll(() => requests.length).toBeGreaterThan(0);
  return requests;
}

test('without the right to select dates the period cannot be changed', async ({ page }) => {
  await control(page, 'grant-rights', { rights: ['Raporlar', 'Günsonu Raporu'] });
  await enterTill(page, 'garson');
  const requests = await openEndOfDayReport(page);

  for (const name of ['Dün', 'Bu Hafta', 'Bu Ay', 'Tarih aralığı seç']) {
    await press(page, name);
    await says(page, 'Bu işlem için yetkiniz bulunmamaktadır.');
    await expect(button(page, name)).toHaveAttribute('aria-pressed', 'false');
  }
  await expect(page.getByRole('dialog')).toHaveCount(0);
  // A single distinct FirstDate over the requests so far shows that the refused presses didn't
  // change the period.
  expect(new Set(requests.map((query) => query.get('FirstDate'))).size).toBe(1);

  await press(page, /Bugün|İş Günü/);
  await expect(button(page, /Bugün|İş Günü/)).toHaveAttribute('aria-pressed', 'true');
});

test('reports on a range of days and on a group of branches', async ({ page }) => {
  await enterTill(page);
  const requests = await openEndOfDayReport(page);
  const day = page.getByLabel('Tarih', { exact: true });

  await press(page, 'Tarih aralığı seç');
  await press(page, /^Bitiş Tarihi/);
  await day.fill('2025-03-05');
  await says(page, 'Bitiş tarihi başlangıç tarihinden önce olamaz');
  await expect(button(page, 'Uygula')).toBeDisabled();
  await checkAccessibility(page);

  // A typed day is taken only when confirmed, not at the first digit of its year.
  await press(page, /^Başlangıç Tarihi/);
  await checkAccessibility(page);
  await day.click({ position: { x: 20, y: 24 } });
  // The digits are day, month and year: 03.03.2025.
  await day.pressSequentially('03032025');
  await press(page, 'Tamam');
  await press(page, 'Uygula');
  await says(page, '03.03.2025 - 05.03.2025');

  await press(page, 'Şube Seçimi: Kadıköy Şubesi');
  await page.getByRole('checkbox', { name: 'Anadolu Yakası' }).click();
  await press(page, 'ŞUBELER');
  // Ticking the group must also have ticked its branch in this list.
  await expect(page.getByRole('checkbox', { name: 'Yeni Şube' })).toBeChecked();
  await checkAccessibility(page);
  await press(page, 'Uygula');
  await says(page, 'Şube Seçimi: 2 şube seçildi');
  // The last request is decoded because URLSearchParams escapes the colons of the branch ids when
  // turned into text. The pattern is anchored at both ends, so an additional or reordered
  // parameter fails it.
  await expect
    .poll(() => decodeURIComponent(String(requests.at(-1))))
    .toMatch(
      /^Period=range&FirstDate=2025-03-03&LastDate=2025-03-05&BranchIds=[^&]+:kadikoy&BranchIds=[^&]+:yeni$/,
    );

  await press(page, 'Geri');
  await showsPage(page, 'Ana Sayfa');
});
