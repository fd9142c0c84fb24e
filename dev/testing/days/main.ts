import { liveDay } from './day';
import { KINDS, planDay } from './deeds';
import { shrink } from './shrink';

// npx tsx dev/testing/days/main.ts [KIND|all] [FIRST SEED] [DAYS] [--shrink]
// Prints the story of the first bad day of each type, and with --shrink the shortest one that ends the same way.
const [kindName = 'all', first = '1', count = '10'] = process.argv.slice(2);
const isShrinking = process.argv.includes('--shrink');

async function main(): Promise<void> {
  const names = kindName === 'all' ? Object.keys(KINDS) : [kindName];
  // The till logs every failed request.
  for (const level of ['info', 'warn', 'error'] as const) console[level] = () => undefined;
  for (const name of names) {
    const kind = KINDS[name];
    if (!kind) throw new Error(`The kinds are ${Object.keys(KINDS).join(', ')}`);
    const seeds = Array.from({ length: Number(count) }, (_, index) => Number(first) + index);
    const seedsByType = new Map<string, number[]>();
    let badCount = 0;
    for (const seed of seeds) {
      const deeds = planDay(seed, kind);
      const { problems, story } = await liveDay(deeds, seed);
      const types = new Set(problems.map((problem) => problem.split(':')[0] ?? ''));
      const newType = [...types].find((type) => !seedsByType.has(type));
      for (const type of types) seedsByType.set(type, [...(seedsByType.get(type) ?? []), seed]);
      if (!types.size) continue;
      badCount++;
      if (!newType) continue;
      const told = isShrinking ? await shrink(deeds, seed, newType) : { problems, story };
      console.log([`--- ${name}, day ${seed}`, ...told.story, '', ...told.problems, ''].join('\n'));
    }
    console.log(`${name}: ${badCount} of ${seeds.length} days are bad`);
    for (const [type, bad] of seedsByType) console.log(`  ${type}: ${bad.join(', ')}`);
    if (badCount) process.exitCode = 1;
  }
}

main().then(
  () => process.exit(),
  (error) => {
    process.stderr.write(`${error.stack}\n`);
    process.exit(1);
  },
);
