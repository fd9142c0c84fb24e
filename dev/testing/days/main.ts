import { liveDay, type Outcome, playDay } from './day';
import { KINDS, planDay } from './deeds';
import { isCustom } from './place/customs';
import { shrink } from './shrink';
import { STORIES } from './stories';

// npx tsx dev/testing/days/main.ts [KIND|STORY|stories|all] [FIRST SEED] [DAYS] [--shrink]
// --with "CUSTOM, CUSTOM" plays the days in a restaurant with these customs only, or without any if it is empty.
// Prints the first bad day of each type, and with --shrink the shortest one that ends the same way. A story can be
// named by a part of its title.
const [kindName = 'all', first = '1', count = '10'] = process.argv.slice(2);
const isShrinking = process.argv.includes('--shrink');
const customs = process.argv.includes('--with')
  ? (process.argv[process.argv.indexOf('--with') + 1] ?? '').split(', ').filter(isCustom)
  : undefined;

async function main(): Promise<void> {
  // The till logs every failed request.
  for (const level of ['info', 'warn', 'error'] as const) console[level] = () => undefined;
  const isAll = kindName === 'all';
  if (isAll || !(kindName in KINDS)) await playStories(isAll || kindName === 'stories' ? '' : kindName);
  for (const name of Object.keys(KINDS)) if (isAll || name === kindName) await liveDays(name);
}

function show(title: string, { story, problems }: Outcome): void {
  console.log([`--- ${title}`, ...story, '', ...problems, ''].join('\n'));
  process.exitCode = 1;
}

async function playStories(part: string): Promise<void> {
  const stories = Object.entries(STORIES).filter(([title]) => title.includes(part));
  if (!stories.length) throw new Error(`The kinds are ${Object.keys(KINDS).join(', ')}`);
  for (const [title, scene] of stories) {
    const outcome = await playDay(scene);
    if (outcome.problems.length) show(title, outcome);
  }
}

/** Shows one day of each type of problem. */
async function liveDays(name: string): Promise<void> {
  const kind = KINDS[name] ?? {};
  const seedsByType = new Map<string, number[]>();
  const badSeeds: number[] = [];
  for (let seed = Number(first); seed < Number(first) + Number(count); seed++) {
    const planned = planDay(seed, kind);
    const day = { ...planned, customs: customs ?? planned.customs };
    const outcome = await liveDay(day);
    const types = new Set(outcome.problems.map((problem) => problem.split(':')[0] ?? ''));
    const newType = [...types].find((type) => !seedsByType.has(type));
    for (const type of types) seedsByType.set(type, [...(seedsByType.get(type) ?? []), seed]);
    if (types.size) badSeeds.push(seed);
    if (newType) show(`${name}, day ${seed}`, isShrinking ? await shrink(day, newType) : outcome);
  }
  console.log(`${name}: ${badSeeds.length} of ${count} days are bad`);
  for (const [type, seeds] of seedsByType) console.log(`  ${type}: ${seeds.join(', ')}`);
}

main().then(
  () => process.exit(),
  (error) => {
    process.stderr.write(`${error.stack}\n`);
    process.exit(1);
  },
);
