/** @jest-environment node */
import { runDay } from '@dev/testing/paymentDay/runDay';
import { anyDay } from '@dev/testing/paymentDay/steps';
import fc from 'fast-check';
import { queryClient } from '@/core/query/queryClient';

jest.mock('@/core/utils/timing', () => ({
  ...jest.requireActual('@/core/utils/timing'),
  sleep: async () => undefined,
}));

// RANDOM_DAYS=500 runs that many new days, and RANDOM_SEED picks them. By default a few fixed ones run.
const { RANDOM_DAYS, RANDOM_SEED } = process.env;
const numRuns = Number(RANDOM_DAYS ?? 40);
const seed = Number(RANDOM_SEED ?? (RANDOM_DAYS ? Date.now() : 1));

afterAll(() => queryClient.clear());

test(
  'guests pay once and get one receipt, whatever the network, the terminal and the power do',
  async () => {
    // The console's mocks would otherwise keep every call of a long run.
    const property = fc.asyncProperty(anyDay, runDay).afterEach(() => void jest.clearAllMocks());
    await fc.assert(property, {
      numRuns,
      seed,
      unbiased: true,
      endOnFailure: true,
      includeErrorInReport: true,
    });
  },
  numRuns * 5000,
);
