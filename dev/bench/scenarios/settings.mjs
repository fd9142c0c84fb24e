/*
 * Times the taps that open the settings and then a page inside them, on a till that was granted
 * both rights. The runs share one page, so their order matters.
 */
import { median, ms, report, timeTap } from '../createBench.mjs';

export default async function settings(bench) {
  const { page } = await bench.openTill({
    prepare: (control) => control('grant-rights', { rights: ['Ayarlar', 'İade İkram Yönetimi'] }),
  });
  const button = (name) => page.getByRole('button', { name, exact: true });
  const openings = [];
  for (let run = 0; run < 6; run++) {
    // From the second run on, the settings are still open and must be left before they can be
    // opened again.
    if (run > 0) await button('Geri').click();
    openings.push(await timeTap(button('Ayarlar'), 'Log Kayıtları'));
  }
  report('opening the settings, with loading their code', ms(openings[0]));
  // The first opening also loads the code, so the median takes only the other five.
  report('opening them again', ms(median(openings.slice(1))));
  report('opening the reasons page', ms(await timeTap(button('İade İkram Yönetimi'), 'Yanlış Sipariş')));
}
