/*
 * Times the sale screen in a bench page and reports one line for each action. The timing functions
 * live in the page under `window.bench` and are called there by name. Each gives a pair: the first
 * run, then one figure for the later runs.
 */
import { ms, report } from '../createBench.mjs';

export default async function sale(bench) {
  const page = await bench.openBenchPage();
  const time = (name) => page.evaluate((key) => window.bench[key](), name);
  const withFirst = ([first, later]) => `${ms(later)}, the first time ${ms(first)}`;

  report('opening the screen: 30 lines, 2,000 products', withFirst(await time('openingTimes')));
  const [, text] = await time('singleTextTimes');
  const [, tap] = await time('productTapTimes');
  report('update that mounts a single text, until painted', ms(text));
  // The tap is also given relative to the single-text update: with 4 ms for the text and 12 ms for
  // the tap, the report says 3.0 times.
  report('product tap, until painted', `${ms(tap)}, ${(tap / text).toFixed(1)} times that (target 3.5)`);
  report('changing the category', ms((await time('categoryTimes'))[1]));
  report('opening the product dialog', withFirst(await time('productDialogTimes')));
  report('opening the payment dialog: 50 lines', withFirst(await time('paymentDialogTimes')));
}
