/*
 * Reports the median time to turn a ticket of 50 lines into printer bytes.
 */
import { ms, report } from '../createBench.mjs';

export default async function print(bench) {
  const page = await bench.openBenchPage();
  report('building a print job of 50 lines', ms(await page.evaluate(() => window.bench.printJob())));
}
