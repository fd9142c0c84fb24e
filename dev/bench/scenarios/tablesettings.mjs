/*
 * Times two things with 500 tables: opening the tables page of the settings, and opening the sheet
 * that sorts them. Both wait for the text "Salon 12", so it must be gone from the screen before
 * each tap.
 */
import { median, ms, report, timeTap } from '../createBench.mjs';

export default async function tableSettings(bench) {
  const { page } = await bench.openTill({
    async prepare(control) {
      await control('grant-rights', { rights: ['Ayarlar', 'Masa / Alan Yönetimi'] });
      await control('add-tables', { branch: 'besiktas', count: 500 });
    },
  });
  const button = (name) => page.getByRole('button', { name, exact: true });
  await button('Ayarlar').click();
  const openings = [];
  for (let run = 0; run < 6; run++) {
    // Moving to another settings page first makes each run open the tables page anew.
    await button('İade İkram Yönetimi').click();
    await page.waitForTimeout(1000);
    openings.push(await timeTap(button('Masa / Alan Yönetimi'), 'Salon 12'));
  }
  const [first, ...later] = openings;
  report('opening the tables page with 500 tables', `${ms(median(later))}, the first time ${ms(first)}`);

  // The grid behind the sheet shows the same names, so the search empties it first.
  await page.getByPlaceholder('Masa Ara').fill('yok');
  // Each sheet is cancelled after its timing, so the next run starts from the closed state. The
  // median covers the last three of the four.
  const sheets = [];
  for (let run = 0; run < 4; run++) {
    await page.waitForTimeout(1000);
    sheets.push(await timeTap(button('Masaları Sırala'), 'Salon 12'));
    await button('İptal').click();
  }
  report('opening their sort sheet', `${ms(median(sheets.slice(1)))}, the first time ${ms(sheets[0])}`);
}
