/*
 * Times work that needs no screen: store updates, menu preparation and product search, all run by
 * functions of the bench page.
 */
import { ms, report } from '../createBench.mjs';

export default async function logic(bench) {
  const page = await bench.openBenchPage();
  const [updated, written] = await page.evaluate(() => window.bench.storeUpdates());
  report('10,000 store updates', `${ms(updated)}, written after ${ms(written)}`);
  report(
    'menu of 2,000 products with a price list',
    ms(await page.evaluate(() => window.bench.prepareMenu())),
  );
  report('searching it', ms(await page.evaluate(() => window.bench.searchMenu())));
}
