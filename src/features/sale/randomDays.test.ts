/** @jest-environment node */

import { startDevice } from '@dev/testing/device';
import { type Bill, countUnits, Ledger, type LedgerLine } from '@dev/testing/ledger';
import { setUpCloud } from '@dev/testing/setUpCloud';
import { type Screen, startShift, type Waiter } from '@dev/testing/waiter';
import fc from 'fast-check';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import { returnSplits } from '@/features/ticket/splitting/returnSplits';

// RANDOM_DAYS=150 runs that many new days for each case. By default a few fixed ones run.
const { RANDOM_DAYS } = process.env;
const RUNS = RANDOM_DAYS ? { numRuns: Number(RANDOM_DAYS) } : { numRuns: 3, seed: 1 };

const FAULTS = {
  lost: { isCarriedOut: true, control: { loseAnswer: true } },
  500: { isCarriedOut: true, control: { failAfterWork: 500 } },
  503: { isCarriedOut: true, control: { failAfterWork: 503 } },
  unavailable: { isCarriedOut: false, control: { refuse: 'Kapalı', status: 503 } },
  html: { isCarriedOut: false, control: { htmlPage: true } },
};
type FaultName = keyof typeof FAULTS;
type Reaction = 'retry' | 'leave' | 'restart';

interface Case {
  name: string;
  faults: FaultName[];
  reactions: Reaction[];
  onlyCreates?: true;
}

const ANY: Reaction[] = ['retry', 'leave', 'restart'];
const CASES: Case[] = [
  { name: 'responses are lost at several tables', faults: ['lost'], reactions: ['leave', 'retry'] },
  { name: 'the till restarts after a lost response', faults: ['lost'], reactions: ['restart'] },
  {
    name: 'a table is reopened after a lost create',
    faults: ['lost'],
    reactions: ['leave'],
    onlyCreates: true,
  },
  { name: 'the cloud responds with a 5xx', faults: [500, 503, 'unavailable'], reactions: ANY },
  { name: 'a proxy responds with an HTML page', faults: ['html'], reactions: ANY },
];

const TABLES = ['salon-1', 'salon-2', 'salon-3'];

const anyStep = ({ faults, reactions }: Case) =>
  fc.record({
    table: fc.constantFrom(...TABLES),
    action: fc.constantFrom(
      'send',
      'send',
      'store',
      'cancelUnit',
      'cancelUnit',
      'discount',
      'payPart',
      'payRest',
      'split',
      'split',
    ),
    lines: fc.uniqueArray(
      fc.record({
        productId: fc.constantFrom('cay', 'ayran', 'baklava'),
        units: fc.integer({ min: 1, max: 4 }),
      }),
      { minLength: 1, selector: (line) => line.productId },
    ),
    fault: fc.oneof(
      { arbitrary: fc.constant(null), weight: 3 },
      { arbitrary: fc.constantFrom(...faults), weight: 2 },
    ),
    failingReads: fc.integer({ min: 0, max: 2 }),
    reaction: fc.constantFrom(...reactions),
    isListOutdated: fc.boolean(),
    /** Null cancels the split. */
    splitTo: fc.constantFrom(null, ...TABLES),
    faultySplitStage: fc.constantFrom('take', 'place', 'return'),
  });
type Step = ReturnType<typeof anyStep> extends fc.Arbitrary<infer Value> ? Value : never;

interface Plan {
  /** Part of the path of the request that writes. */
  request: string;
  select?: () => Promise<void>;
  press: (screen: Screen) => Promise<void>;
  /** Enters the step in the ledger. */
  book: (isConfirmed: boolean) => void;
}

const cloud = setUpCloud();
let dayCount = 0;
let device: ReturnType<typeof startDevice>;

beforeAll(() => {
  for (const level of ['info', 'warn'] as const)
    jest.spyOn(console, level).mockImplementation(() => undefined);
  device = startDevice();
});

test.each(CASES)(
  'the ledger, the bills and the kitchen agree when $name',
  async (testCase) => {
    const anyDay = fc.array(anyStep(testCase), { minLength: 20, maxLength: 20 });
    await fc.assert(
      fc.asyncProperty(anyDay, (steps) => runDay(steps, testCase)),
      { ...RUNS, endOnFailure: !RANDOM_DAYS },
    );
  },
  RUNS.numRuns * 20_000,
);

async function runDay(steps: Step[], { onlyCreates }: Case): Promise<void> {
  await cloud.control('clear-faults');
  const branch = await cloud.openBranch(`day-${++dayCount}.test`);
  const waiter = await startShift();
  const ledger = new Ledger();
  /** Tables whose create response was lost, so the table list may still show them as free. */
  const unlisted = new Set<string>();

  const open = async (table: string, isListOutdated = false) => {
    await waiter.openTable(table, { isListOutdated: unlisted.delete(table) && isListOutdated });
    const owed = ledger.openBillOf(table)?.owed ?? 0;
    expect(waiter.owed().map(toKurus)).toEqual([owed, owed]);
  };

  for (const step of steps) {
    const bill = ledger.openBillOf(step.table);
    await open(step.table, step.isListOutdated);
    if (bill?.hasUnprintedLines) {
      // Leaving prints them; only then does "+" choose units of a line.
      await open(step.table);
      bill.hasUnprintedLines = false;
    }
    const fault = onlyCreates && bill ? null : step.fault;
    const splitLine = step.action === 'split' && bill?.findDivisibleLine();
    if (splitLine) {
      await runSplit(splitLine, { ...step, fault }, ledger, waiter);
      if (step.splitTo) unlisted.delete(step.splitTo);
    } else {
      const plan = (bill && planOnBill(step, bill, waiter)) ?? (await planOrder(step, ledger, waiter));
      await runStep(plan, { ...step, fault }, waiter);
    }
    if (!bill && fault && step.reaction !== 'retry') unlisted.add(step.table);
    expect((await branch.tickets()).map(summarizeTicket)).toEqual(ledger.bills.map(summarizeBill));
  }
  for (const table of [...TABLES, ...TABLES]) await open(table);
  expect(countUnits(waiter.cooked.map(toUnits))).toEqual(countUnits(ledger.ordered));
  waiter.crash();
}

const CHANGE = 'by-quantity';

async function arrangeFault(request: string, { fault, failingReads }: Step): Promise<void> {
  if (!fault) return;
  const { control } = FAULTS[fault];
  await cloud.control('fault', { on: request, ...control });
  const reads = { on: 'GET transactions/v1/tickets/', times: failingReads };
  // Without the read that precedes it, the change would not be sent.
  if (request === CHANGE) await cloud.control('fault', { on: reads.on, delay: 1 });
  if (failingReads) await cloud.control('fault', { ...reads, ...control });
}

async function runStep(plan: Plan, step: Step, waiter: Waiter): Promise<void> {
  const { fault, reaction } = step;
  await arrangeFault(plan.request, step);
  let attemptsLeft = reaction === 'retry' ? 4 : 1;
  let isConfirmed = false;
  while (!isConfirmed && attemptsLeft--) {
    await plan.select?.();
    await waiter.press(plan.press);
    isConfirmed = waiter.troubles().length === 0;
  }
  await cloud.control('clear-faults');
  if (!fault || reaction === 'retry') expect(isConfirmed).toBe(true);
  if (isConfirmed || (fault && FAULTS[fault].isCarriedOut)) plan.book(isConfirmed);
  if (reaction !== 'restart') return;

  waiter.crash();
  await device.restart({ duringRequest: Boolean(fault) });
}

/** Splits one unit off. It must end on the target if that request was carried out, and otherwise where it was. */
async function runSplit(line: LedgerLine, step: Step, ledger: Ledger, waiter: Waiter): Promise<void> {
  const { fault, splitTo, faultySplitStage } = step;
  /** Returns true if the stage's request was sent and carried out. */
  const runStage = async (stage: Step['faultySplitStage'], press: Plan['press']) => {
    const requestCount = device.requests.length;
    const isFaulty = stage === faultySplitStage;
    const request = stage === 'place' ? 'POST transactions' : 'change-quantities';
    device.beforeNextRequest = isFaulty ? () => arrangeFault(request, step) : undefined;
    await waiter.press(press);
    device.beforeNextRequest = undefined;
    return device.requests.length > requestCount && !(isFaulty && fault && !FAULTS[fault].isCarriedOut);
  };

  await waiter.select(line.productId, 1);
  await runStage('take', (screen) => screen.handleSplitItem());
  const isTaken = waiter.troubles().length === 0;
  if (!fault) expect(isTaken).toBe(true);
  if (isTaken && splitTo && (await runStage('place', (screen) => screen.placeSplitLines(splitTo)))) {
    ledger.moveUnit(line, splitTo);
  }
  const isRestart = step.reaction === 'restart';
  if (!isRestart || faultySplitStage === 'return')
    await runStage('return', (screen) => screen.leaveTableList());
  waiter.crash();
  if (isRestart) await device.restart({ duringRequest: true });
  await cloud.control('clear-faults');
  expect(await returnSplits()).toBe(true);
  waiter.troubles();
}

async function planOrder({ table, action, lines }: Step, ledger: Ledger, waiter: Waiter): Promise<Plan> {
  for (const { productId, units } of lines) await waiter.order(productId, units);
  return {
    request: ledger.openBillOf(table) ? 'add-product' : 'ticketsv3',
    press: (screen) => (action === 'store' ? screen.store() : screen.handleCloseTicket()),
    book: (isConfirmed) => {
      ledger.order(table, lines).hasUnprintedLines = !isConfirmed || action === 'store';
    },
  };
}

/** Returns null if the action is an order or does not fit the bill. */
function planOnBill({ action }: Step, bill: Bill, waiter: Waiter): Plan | null {
  const pay = (kurus: number): Plan => ({
    request: 'payments',
    press: (screen) => screen.pay('nakit', kurus / 100),
    book: () => void bill.payments.push(kurus),
  });
  if (action === 'payRest') return pay(bill.owed);
  if (action === 'payPart' && bill.owed > 1050) return pay(1050);
  if (action === 'discount' && !bill.percentOff && bill.owed > bill.total / 10) {
    const book = () => void Object.assign(bill, { percentOff: 10 });
    return { request: 'discounts', press: (screen) => screen.discount(10), book };
  }
  const line = bill.findDivisibleLine();
  if (action !== 'cancelUnit' || !line) return null;
  return {
    request: CHANGE,
    select: () => waiter.select(line.productId, 1),
    press: (screen) => screen.handleCancelItem(),
    book: () => void line.units--,
  };
}

const toKurus = (lira = 0): number => Math.round(lira * 100);

const toUnits = ({ productId, quantity }: TicketItem) => ({ productId, units: quantity }) as LedgerLine;

const summarizeBill = ({ lines, payments, owed }: Bill) => ({ units: countUnits(lines), payments, owed });

const summarizeTicket = ({ products, payments = [], remainingAmount }: Ticket) => ({
  units: countUnits(products.filter(({ state }) => state === 'None').map(toUnits)),
  payments: payments.map(({ amount }) => toKurus(amount)),
  owed: toKurus(remainingAmount),
});
