/*
 * Scenes in which units are split off a bill with Bol and placed at another table, while payments,
 * gifts, merges or a second till change the bills involved. One helper sets up a split that leaves
 * only what has been paid, and two scenes use it with different lost responses.
 */
import type { Scene } from '../day';
import type { Trouble } from '../place/requests';
import { changeLine, GIFT } from '../waiter/changing';
import type { Waiter } from '../waiter/Waiter';
import { arrange, expectFree, MINUTE, payPart, send, split } from './steps';

/**
 * Two baklava make 440 and 220 is paid, so splitting off one unit leaves a bill with nothing more
 * due. The helper stops after Bol, and choosing a table for the unit is up to the caller.
 */
async function splitUnpaidHalf(waiter: Waiter, lost: Omit<Trouble, 'fault'>): Promise<void> {
  await send(waiter, 'Salon 1', 'baklava', 2);
  await waiter.open('Salon 1');
  await payPart(waiter, '220');
  await waiter.open('Salon 1');
  await waiter.select(waiter.lines[0], 1);
  // Arranged right before Bol, so that the earlier steps are not disturbed. If only reads match,
  // from 2 and times 1 lose the read after the split. If the split matches too, from 2 and times 2
  // lose its response and the read that follows.
  waiter.till.line?.arrange({ fault: 'response lost', ...lost });
  await waiter.press('Bol');
}

export const SPLITTING: Record<string, Scene> = {
  'a guest pays for his tea before the slip prints, and the others move to another table': Object.assign(
    async (a: Waiter) => {
      await send(a, 'Salon 1', 'cay', 4);
      await a.open('Salon 1');
      await payPart(a, '25');
      await a.press('Kapat');
      await split(a, 'Salon 1', 3);
      await a.till.pause(3000);
      await a.pressTable('Salon 2');
    },
    { customs: ['orders print on payment' as const] },
  ),

  'a till gifts a unit that another till has split off': async (a, _, c) => {
    await send(a, 'Salon 1', 'baklava', 2);
    await c.open('Salon 1');
    await split(a, 'Salon 1', 1);
    await a.pressTable('Salon 2');
    await c.till.pause(3 * MINUTE);
    await changeLine(c, GIFT, c.lines[0], 1);
  },

  'two tills split the same line, one of which is slow to store it': async (a, _, c) => {
    await send(a, 'Salon 1', 'baklava', 2);
    for (const waiter of [a, c]) {
      await waiter.open('Salon 1');
      await waiter.select(waiter.lines[0], 1);
    }
    a.till.dice = () => 0.99;
    const slow = a.press('Bol');
    await a.till.pause(3500);
    await c.press('Bol');
    await c.pressTable('Salon 2');
    await slow;
    // The slow till may find its split overtaken by the other one, and then it is not at the plan
    // and has no table to choose.
    if (a.isAtPlan()) await a.pressTable('Salon 3');
  },

  'a table is merged into another while split lines are on their way to it': async (a, b) => {
    for (const table of ['Salon 1', 'Salon 2']) await send(a, table, 'baklava', 2);
    await split(b, 'Salon 1', 1);
    await a.open('Salon 2');
    await a.press('Masa Degistir');
    arrange(b, 'slow', 1, /get-all-open-tickets/);
    const placed = b.pressTable('Salon 2');
    await a.till.pause(1000);
    await a.pressTable('Salon 1');
    await placed;
  },

  'a split closes a bill, but its till does not learn of it at once': async (a) => {
    // The till reads the ticket before the split, and again after it.
    await splitUnpaidHalf(a, { from: 2, times: 1, on: /GET .*tickets\// });
    await a.pressTable('Salon 2');
  },

  'a split closes a bill, but its response is lost': (a) =>
    splitUnpaidHalf(a, { from: 2, times: 2, on: /change-quantities|GET .*tickets\// }),

  'a discount elsewhere leaves less than has been paid after a split': async (a, b) => {
    await send(a, 'Salon 1', 'baklava', 4);
    await a.open('Salon 1');
    await payPart(a, '220');
    await b.open('Salon 1');
    await a.open('Salon 1');
    await a.press('ÖDEME AL');
    for (const key of '10') await a.tap(key);
    await a.press('İskonto');
    await a.press(/^% 10/);
    await a.press('Kaydet');
    await b.select(b.lines[0], 3);
    await b.press('Bol');
    // With 10 % off, a baklava costs 198. Splitting off three of the four would leave 198 on a
    // bill on which 220 has been paid, so the till must not get as far as choosing a table.
    if (b.isAtPlan()) b.book.problems.push('split off what has been paid');
  },

  'a dish is split off to a table on the house that is closed meanwhile': async (a, _, c) => {
    await send(a, 'Salon 1');
    await a.open('Salon 1');
    await changeLine(a, GIFT, a.lines[0], 1);
    await send(c, 'Salon 2', 'cay', 2);
    await split(c, 'Salon 2', 1);
    arrange(c, 'never arrives', 2, /get-all-open-tickets|regions\/tables/);
    await Promise.all([c.pressTable('Salon 1'), a.press('KAPAT')]);
  },

  'the only dish of a table is split off': async (a) => {
    await send(a, 'Salon 1', 'baklava', 2);
    // Both units go, so the first table keeps a bill without dishes, which has to be closed by
    // hand before the table is free.
    await split(a, 'Salon 1', 2);
    await a.pressTable('Salon 2');
    await a.open('Salon 1');
    await a.press('KAPAT');
    expectFree(a, 'Salon 1');
  },
};
