/*
 * Times the tap that opens the package list, once with 20 waiting orders and once with 500. The
 * orders are placed before the sign-in, so none arrives during the measurement.
 */
import { median, ms, report, timeTap } from '../createBench.mjs';

const PLATFORMS = ['yemeksepeti', 'getir', 'trendyol', 'migros'];

export default async function delivery(bench) {
  report('opening the package list with 20 orders', ms(await timeOpening(bench, 20)));
  report('the same with 500', ms(await timeOpening(bench, 500)));
}

/** Every run signs in anew, so the time includes loading the screen's code and reading the orders. */
async function timeOpening(bench, count) {
  const times = [];
  for (let run = 0; run < 3; run++) {
    const { page } = await bench.openTill({
      async prepare(control) {
        for (let at = 0; at < count; at++) {
          // The platforms take turns, so 20 orders are 5 from each.
          const platform = PLATFORMS[at % PLATFORMS.length];
          await control('place-order', { branch: 'besiktas', platform, announce: false });
        }
      },
    });
    await page
      .getByRole('button', { name: /^Satış/ })
      .first()
      .click();
    // A visible table shows that the sale screen has loaded, which keeps its loading out of the
    // timed tap.
    await page
      .getByRole('button', { name: /^Salon 1/ })
      .first()
      .waitFor();
    times.push(await timeTap(page.getByRole('tab', { name: 'Paket' }), 'Kabul Et'));
    await page.close();
  }
  return median(times);
}
