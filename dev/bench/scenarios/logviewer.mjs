/*
 * Times the log viewer with a long log, which is put straight into storage before the application
 * reads it. The first opening is reported apart from the later ones, and choosing a level is timed
 * last on the open viewer.
 */
import { median, ms, report, timeTap } from '../createBench.mjs';

export default async function logViewer(bench) {
  const { page } = await bench.openTill({
    prepare: (control) => control('grant-rights', { rights: ['Ayarlar'] }),
  });
  // The log is read from storage when it is first needed, which is after this.
  await page.evaluate(() => {
    // Entry 0 is the newest, each following one a second older.
    const entries = Array.from({ length: 5000 }, (_, index) => ({
      id: String(index),
      level: ['info', 'warn', 'error', 'debug'][index % 4],
      category: ['Printer', 'Ticket', 'Payment'][index % 3],
      message: `Adisyon ${index} kaydedildi`,
      data: { ticketId: `ticket-${index}`, lineCount: index % 20 },
      timestamp: new Date(Date.now() - index * 1000).toISOString(),
    }));
    localStorage.setItem('zuvori_logs', JSON.stringify({ entries }));
  });
  const button = (name) => page.getByRole('button', { name, exact: true });
  const openings = [];
  for (let run = 0; run < 6; run++) {
    // The first run starts on the home screen; later ones must first leave the viewer.
    if (run > 0) await button('Geri').click();
    await button('Ayarlar').click();
    openings.push(await timeTap(button('Log Kayıtları'), 'Adisyon 0 kaydedildi'));
  }
  report('opening the log viewer with 5,000 entries', ms(openings[0]));
  report('opening it again', ms(median(openings.slice(1))));
  // Levels repeat every four entries, so 5000 / 4 = 1250 of them are errors.
  report('choosing a level', ms(await timeTap(page.getByRole('radio', { name: 'ERROR' }), '1250 kayıt')));
}
