/*
 * Checks the log page on entries placed in local storage before the till starts. The test narrows
 * the list by level, exports what is left as a text file, then clears one category behind a
 * password and counts what remains.
 */
import { readFileSync } from 'node:fs';
import { checkAccessibility, expect, test } from './fixtures';
import { openSettings } from './steps/settings';
import { enterTill, press, says } from './steps/till';

test('the log is filtered, an entry is shared, and a category is cleared with the password', async ({
  page,
}) => {
  await page.addInitScript(() => {
    // The first two entries, error and warn, belong to Printer, and info and debug to Ticket. That
    // gives one entry for WARN and two once Printer is cleared.
    const entries = ['error', 'warn', 'info', 'debug'].map((level, index) => ({
      id: level,
      level,
      category: index < 2 ? 'Printer' : 'Ticket',
      message: `Kayıt ${index}`,
      data: { index },
      timestamp: new Date().toISOString(),
    }));
    localStorage.setItem('zuvori_logs', JSON.stringify({ entries }));
  });
  await enterTill(page);
  await openSettings(page, 'Log Kayıtları');
  await says(page, '4 kayıt');
  await checkAccessibility(page);

  await page.getByRole('radio', { name: 'WARN' }).click();
  await says(page, '1 kayıt');
  // The wait starts before the press, so a fast download cannot be missed.
  const download = page.waitForEvent('download');
  await press(page, /^Kopyala$/);
  expect(readFileSync(await (await download).path(), 'utf8')).toContain('[WARN] [Printer] Kayıt 1');

  await page.getByRole('radio', { name: 'Hepsi' }).click();
  await page.getByRole('radio', { name: 'Printer' }).click();
  await press(page, 'Printer Sil');
  const password = page.getByPlaceholder('Yetkili şifresini girin');
  await password.fill('1111111111');
  await expect(password).toHaveAttribute('type', 'password');
  await press(page, 'Göster');
  await expect(password).not.toHaveAttribute('type', 'password');
  await checkAccessibility(page);
  await press(page, 'Onayla');
  await says(page, 'Hatalı şifre girdiniz');
  await password.fill('0123456789');
  await press(page, 'Onayla');
  // The list is empty only because the Printer filter is still on; choosing all categories shows
  // the two Ticket entries.
  await says(page, 'Henüz log kaydı bulunmuyor');
  await page.getByRole('radio', { name: 'Tümü' }).click();
  await says(page, '2 kayıt');
});
