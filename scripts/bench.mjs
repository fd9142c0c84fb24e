// Times the till in Chromium with the processor slowed six-fold, about the speed of a cheap payment terminal.
// npm run bench [-- <name>...] runs the files in dev/bench/scenarios, or only the named ones.
import { readdirSync } from 'node:fs';
import { createBench, SLOWDOWN } from '../dev/bench/createBench.mjs';
import { findChromium } from './chromium.mjs';

const SCENARIOS = new URL('../dev/bench/scenarios/', import.meta.url);

function fail(message) {
  console.error(message);
  process.exit(1);
}

const available = readdirSync(SCENARIOS).map((file) => file.replace(/\.mjs$/, ''));
const requested = process.argv.slice(2);
const unknown = requested.filter((name) => !available.includes(name));
if (unknown.length) fail(`No scenario named ${unknown.join(', ')}. Choose from: ${available.join(', ')}.`);

const bench = await createBench(findChromium() ?? fail('No Chromium found (CHROMIUM or PATH).'));
try {
  console.log(`Web export in Chromium, processor slowed ${SLOWDOWN}-fold`);
  for (const name of requested.length ? requested : available) {
    console.log(`\n${name}`);
    const { default: run } = await import(new URL(`${name}.mjs`, SCENARIOS));
    await run(bench);
    await bench.closePages();
  }
} finally {
  await bench.close();
}
