/*
 * Reports how a dialog opens over a long list and how smoothly that list scrolls, both measured
 * inside the bench page so that driver traffic is not counted.
 */
import { ms, report } from '../createBench.mjs';

export default async function list(bench) {
  const page = await bench.openBenchPage();
  const [first, later] = await page.evaluate(() => window.bench.dialogTimes());
  report('dialog over a list of 1,000 products', `${ms(later)}, the first one ${ms(first)}`);
  const [frame, slowFrame] = await page.evaluate(() => window.bench.scrollTimes());
  report('frame while that list scrolls', `${ms(frame)}, one in twenty over ${ms(slowFrame)}`);
}
