/** @jest-environment node */
import { spawnSync } from 'node:child_process';

// RANDOM_DAYS=300 runs that many new days of each kind, and RANDOM_SEED picks them. The default is one fixed day.
const { RANDOM_DAYS, RANDOM_SEED } = process.env;
const count = Number(RANDOM_DAYS ?? 1);
const firstSeed = Number(RANDOM_SEED ?? (RANDOM_DAYS ? Date.now() % 1_000_000 : 4));

test(
  'the tills bill and cook every order once, and book every payment once',
  () => {
    const command = ['--import', 'tsx', 'dev/testing/days/main.ts', 'all', String(firstSeed), String(count)];
    const options = { encoding: 'utf8', maxBuffer: Number.POSITIVE_INFINITY } as const;
    const { status, stdout, stderr } = spawnSync(process.execPath, command, options);
    if (status !== 0) throw new Error(stdout + stderr);
  },
  count * 120_000,
);
