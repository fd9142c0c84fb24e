/*
 * Starts the app five times and reports the medians of the time to the first text box, the script
 * time and the bytes received. Each start has its own page, which is slowed down before it loads
 * and whose context is closed at the end.
 */
import { median, ms, report } from '../createBench.mjs';

export default async function start(bench) {
  const address = await bench.appAddress();
  const starts = [];
  for (let run = 0; run < 5; run++) starts.push(await timeStart(bench, address));
  report('first usable screen', ms(median(starts.map(({ usable }) => usable))));
  report('script time at start-up', ms(median(starts.map(({ script }) => script))));
  report('bytes loaded (compressed)', `${Math.round(median(starts.map(({ bytes }) => bytes)) / 1024)} kB`);
}

async function timeStart(bench, address) {
  const { page, devtools, slowDown } = await bench.newPage();
  await slowDown();
  // Both domains are enabled before the navigation, so the script time and the byte count cover
  // the whole load.
  await devtools.send('Performance.enable');
  await devtools.send('Network.enable');
  let bytes = 0;
  devtools.on('Network.loadingFinished', ({ encodedDataLength }) => {
    bytes += encodedDataLength;
  });
  const startedAt = performance.now();
  // Waiting only for the commit leaves the end of the measurement to the text box, not to the
  // page's load event.
  await page.goto(address, { waitUntil: 'commit' });
  await page.getByRole('textbox').first().waitFor();
  const usable = performance.now() - startedAt;
  const { metrics } = await devtools.send('Performance.getMetrics');
  // The metric is in seconds: 0.85 becomes 850 ms.
  const script = metrics.find(({ name }) => name === 'ScriptDuration').value * 1000;
  await page.context().close();
  return { usable, script, bytes };
}
