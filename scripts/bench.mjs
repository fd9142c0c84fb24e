// Times the till in Chromium with the processor slowed six-fold, about what a cheap payment terminal is.
import { spawn, spawnSync } from 'node:child_process';
import { chromium } from '@playwright/test';
import { findChromium } from './chromium.mjs';

const SLOWDOWN = 6;
const executablePath = findChromium();
if (!executablePath) {
  console.error('No Chromium found (CHROMIUM or PATH).');
  process.exit(1);
}

function build(page, folder) {
  const { status } = spawnSync('npx', ['expo', 'export', '--platform', 'web', '--output-dir', folder], {
    stdio: ['ignore', 'ignore', 'inherit'],
    env: { ...process.env, EXPO_NO_TELEMETRY: '1', EXPO_PUBLIC_PAGE: page },
  });
  if (status !== 0) process.exit(status ?? 1);
}

async function serve(folder, port) {
  const server = spawn('node', ['scripts/serve.mjs', folder, String(port)]);
  const address = `http://127.0.0.1:${port}`;
  while (!(await fetch(address).catch(() => null))) await new Promise((resolve) => setTimeout(resolve, 50));
  return { address, close: () => server.kill() };
}

async function openSlowly(browser) {
  const context = await browser.newContext({ viewport: { width: 1280, height: 800 } });
  const page = await context.newPage();
  const devtools = await context.newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN });
  await devtools.send('Performance.enable');
  await devtools.send('Network.enable');
  return { page, devtools };
}

async function timeStart(browser, address) {
  const { page, devtools } = await openSlowly(browser);
  let bytes = 0;
  devtools.on('Network.loadingFinished', ({ encodedDataLength }) => {
    bytes += encodedDataLength;
  });
  const start = performance.now();
  await page.goto(address, { waitUntil: 'commit' });
  await page.getByRole('textbox').first().waitFor();
  const usable = performance.now() - start;
  const { metrics } = await devtools.send('Performance.getMetrics');
  const script = metrics.find(({ name }) => name === 'ScriptDuration').value * 1000;
  await page.context().close();
  return { usable, script, bytes };
}

const middle = (values) => values.sort((a, b) => a - b)[Math.floor(values.length / 2)];
const ms = (value) => `${value.toFixed(value < 10 ? 1 : 0)} ms`;
const line = (what, value) => console.log(`${what.padEnd(52)} ${value}`);

build('', 'dist/bench-app');
build('bench', 'dist/bench-page');
const browser = await chromium.launch({ executablePath });
const app = await serve('dist/bench-app', 4321);
const bench = await serve('dist/bench-page', 4322);
try {
  const starts = [];
  for (let run = 0; run < 5; run++) starts.push(await timeStart(browser, app.address));
  console.log(`\nWeb export in Chromium, processor slowed ${SLOWDOWN}-fold\n`);
  line('first usable screen', ms(middle(starts.map(({ usable }) => usable))));
  line('script time at start-up', ms(middle(starts.map(({ script }) => script))));
  line('bytes loaded (compressed)', `${Math.round(starts[0].bytes / 1024)} kB`);

  const { page } = await openSlowly(browser);
  await page.goto(bench.address);
  await page.waitForFunction(() => 'bench' in window);
  const [updated, written] = await page.evaluate(() => window.bench.storeUpdates());
  line('10,000 store updates', `${ms(updated)}, written after ${ms(written)}`);
  line('product tap on a ticket of 50 lines', ms(await page.evaluate(() => window.bench.productTap())));
  line('menu of 2,000 products with a price list', ms(await page.evaluate(() => window.bench.prepareMenu())));
  line('searching it', ms(await page.evaluate(() => window.bench.searchMenu())));
  const [first, later] = await page.evaluate(() => window.bench.dialogTimes());
  line('dialog over a list of 1,000 products', `${ms(later)}, the first one ${ms(first)}`);
  const [frame, slowFrame] = await page.evaluate(() => window.bench.scrollTimes());
  line('frame while that list scrolls', `${ms(frame)}, one in twenty over ${ms(slowFrame)}`);
} finally {
  await browser.close();
  app.close();
  bench.close();
}
