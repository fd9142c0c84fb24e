/** @jest-environment node */
import { type Equipment, runDay } from '@dev/testing/paymentDay/runDay';
import { anyDay } from '@dev/testing/paymentDay/steps';
import fc from 'fast-check';

jest.mock('@/core/utils/timing', () => ({
  ...jest.requireActual('@/core/utils/timing'),
  sleep: async () => undefined,
}));

// RANDOM_DAYS=150 runs that many new days for each case; RANDOM_SEED repeats a run. By default a few fixed ones run.
const { RANDOM_DAYS, RANDOM_SEED } = process.env;
const numRuns = Number(RANDOM_DAYS ?? 10);
const seed = Number(RANDOM_SEED ?? (RANDOM_DAYS ? Date.now() : 1));

const CASES: [string, Equipment][] = [
  ['without a terminal', {}],
  ['with the terminal on the device', { transport: 'port' }],
  ['with a terminal on the network', { transport: 'http' }],
  ['with payments split on the terminal', { transport: 'port', isPartial: true }],
];

afterEach(() => jest.clearAllMocks());

test.each(CASES)(
  'guests pay once and get one receipt %s',
  async (name, equipment) => {
    await fc.assert(
      fc.asyncProperty(anyDay, (day) => runDay(day, equipment)),
      {
        numRuns,
        seed: seed * 100 + name.length,
        unbiased: true,
        endOnFailure: true,
        includeErrorInReport: true,
      },
    );
  },
  numRuns * 5000,
);
