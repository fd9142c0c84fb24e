/*
 * Times locking the till and then one key of the PIN pad, which is on screen only because the
 * first step locked it.
 */
import { ms, report, timeTap } from '../createBench.mjs';

export default async function lock(bench) {
  const { page } = await bench.openTill();
  const lockButton = page.getByRole('button', { name: 'Kilitle' });
  report('locking the till', ms(await timeTap(lockButton, 'PIN')));
  report('a key of the PIN pad', ms(await timeTap(page.getByRole('button', { name: '5', exact: true }))));
}
