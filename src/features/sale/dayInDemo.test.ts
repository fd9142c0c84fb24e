/*
 * Plays the day of one table against the demo data, from the first order to the final payment. The
 * steps in DAY run in order on the same ticket, so each expected amount builds on the one before.
 * After each step, two figures from the till must equal the remaining amount in demoState.
 */
import { type Cashier, startCashier } from '@dev/testing/cashier';
import { registerDemoMode, registerSandboxModeProvider } from '@/core/http/demoMode';
import * as demoMode from '@/demo/demoMode';
import { demoState } from '@/demo/demoState';

interface Step {
  does: string;
  before?: (waiter: Cashier) => Promise<void>;
  press: (waiter: Cashier) => unknown;
  /** The step leaves the screen. */
  isLast?: true;
  owed: number;
}

const SAUCE = { propertyName: 'Bol sos', price: 12.5 };

/**
 * A cola costs 55: 352.5 + 4 × 55 = 572.5, less one gift is 517.5, less 10% is 465.75, less 100 in
 * cash is 365.75.
 */
const DAY: Step[] = [
  {
    does: 'sends a first order',
    before: (waiter) => waiter.order('prd-adana', 1, [SAUCE]),
    press: (waiter) => waiter.actions().handleCloseTicket(),
    isLast: true,
    owed: 352.5,
  },
  {
    does: 'adds a second one',
    before: (waiter) => waiter.order('prd-kola', 4),
    press: (waiter) => waiter.actions().handleCloseTicket(),
    isLast: true,
    owed: 572.5,
  },
  {
    does: 'gives one drink away',
    before: (waiter) => waiter.select('prd-kola', 1),
    press: (waiter) => waiter.actions().handleGiftItem(),
    owed: 517.5,
  },
  { does: 'takes ten per cent off', press: (waiter) => waiter.discount(10, 'Rate'), owed: 465.75 },
  { does: 'takes a part in cash', press: (waiter) => waiter.pay('pt-nakit', 100), owed: 365.75 },
];

test('till, footer and demo agree through a day that ends with a free table', async () => {
  jest.spyOn(console, 'info').mockImplementation(() => undefined);
  registerDemoMode(async () => demoMode);
  registerSandboxModeProvider(() => true);
  const waiter = await startCashier();
  await waiter.openTable('t-s-2');
  for (const { does, before, press, isLast, owed } of DAY) {
    await before?.(waiter);
    await waiter.press(() => press(waiter));
    // A step that leaves the screen needs the table opened again before its figures can be read.
    if (isLast) await waiter.openTable('t-s-2');
    const figures = [...waiter.owed(), demoState.getTicketByTableId('t-s-2')?.remainingAmount];
    // The step's name is in the array so that a failed comparison shows where the day went wrong.
    expect([does, ...figures]).toEqual([does, owed, owed, owed]);
  }

  await waiter.select('prd-kola', 2);
  await waiter.press((screen) => screen.handleSplitItem());
  await waiter.placeSplitLines('t-s-4');
  expect(demoState.getTicketByTableId('t-s-4')?.remainingAmount).toBe(110);

  await waiter.openTable('t-s-2');
  await waiter.press(() => waiter.pay('pt-kredikart', waiter.edited().remainingAmount));
  expect(demoState.getTicketByTableId('t-s-2')).toBeUndefined();
  // Of four colas one was given away and two moved to the other table, so the receipt lists the
  // gift and the one left.
  expect(waiter.printed).toEqual([
    'kitchen: 1x Adana Kebap',
    'kitchen: 4x Kola (330ml)',
    'till: Adana Kebap, Kola (330ml), Kola (330ml)',
  ]);
  expect(waiter.errors).toEqual([]);
});
