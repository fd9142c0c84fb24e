/*
 * Shows what logging adds to a product tap, and what writing a batch costs once the log is long.
 */
import { ms, report } from '../createBench.mjs';

export default async function log(bench) {
  const page = await bench.openBenchPage();
  const { off, on, write } = await page.evaluate(() => window.bench.loggedTap());
  report('product tap until its frame, logging off', ms(off));
  report('the same with logging on and 6,000 entries', ms(on));
  report('writing one batch to that log', ms(write));
}
