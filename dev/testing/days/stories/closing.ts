/*
 * Plays out bills that are closed while another till or a faulty line interferes, each scene keyed
 * by a sentence naming the case. A scene receives the waiters and drives their tills with awaited
 * steps; a press kept in a variable goes on while another waiter acts, and is awaited later. Some
 * scenes are generated from tables of variants and spread into the record, so their names must
 * stay distinct. Outcomes are noted through `isSent` on the added orders and through texts pushed
 * to a book's `problems`.
 */
import type { Scene } from '../day';
import { changeLine, GIFT } from '../waiter/changing';
import { add, arrange, expectFree, MINUTE, MORE_TO_PAY, pay, send } from './steps';

export const CLOSING: Record<string, Scene> = {
  'a table is tapped while another till closes it': async (a, _, c) => {
    await send(a, 'Salon 1');
    await a.open('Salon 1');
    await c.toPlan();
    // Not awaited yet: the payment has to be under way, but not known to be finished, when the
    // other waiter taps the table 500 later.
    const paid = pay(a);
    await c.till.pause(500);
    await c.pressTable('Salon 1');
    await paid;
    const order = await add(c, 'cay', 2);
    await c.press(/^(GÖNDER|KAPAT)$/);
    // The order counts as sent only if the press brought this waiter back to the plan.
    order.isSent = c.isAtPlan();
  },

  'a bill is closed on a till that has not noticed its payment': async (a, _, c) => {
    await send(a, 'Salon 1');
    for (const waiter of [a, c]) await waiter.open('Salon 1');
    await pay(a);
    await c.press('KAPAT');
  },

  ...Object.fromEntries(
    Object.entries(MORE_TO_PAY).flatMap(([what, act]) =>
      [true, false].map((isFirst): [string, Scene] => [
        `a table on the house is closed just ${isFirst ? 'after' : 'before'} ${what}`,
        async (a, _, c) => {
          await send(a, 'Salon 1');
          await a.open('Salon 1');
          await changeLine(a, GIFT, a.lines[0], 1);
          await c.open('Salon 1');
          // One of them does not learn what the other does.
          if (isFirst) arrange(a, 'slow', 1, /GET .*tickets\//);
          else arrange(c, 'never arrives', 1, /get-all-open-tickets/);
          // With `isFirst` the close is still pending when `act` runs, and is awaited only after
          // it. Without it the close is finished first, and the second await below returns at
          // once.
          const isClosed = a.press('KAPAT');
          if (!isFirst) await isClosed;
          await act(c);
          await isClosed;
        },
      ]),
    ),
  ),

  'a gift is taken back while another till closes the table': async (a, _, c) => {
    await send(a, 'Salon 1');
    await a.open('Salon 1');
    await changeLine(a, GIFT, a.lines[0], 1);
    await c.open('Salon 1');
    c.till.dice = () => 0;
    arrange(c, 'slow', 1, /GET .*tickets\//);
    // The key has to match an entry of MORE_TO_PAY exactly. Without a match the optional call
    // gives undefined, and nothing would compete with the close.
    const undone = MORE_TO_PAY['its gift is taken back']?.(c);
    await a.till.pause(1000);
    await a.press('KAPAT');
    await undone;
  },

  'a table is gifted and closed while a till that still shows its debt adds to it': async (a, _, c) => {
    await send(a, 'Salon 1');
    for (const waiter of [a, c]) await waiter.open('Salon 1');
    const order = await add(c, 'cay', 2);
    c.till.dice = () => 0.99;
    arrange(c, 'slow', 1, /GET .*tickets\//);
    const sent = c.press('GÖNDER');
    await changeLine(a, GIFT, a.lines[0], 1);
    await a.press('KAPAT');
    await sent;
    order.isSent = true;
  },

  'the only dish of a table is gifted, and the response to its close is lost': async (a) => {
    await send(a, 'Salon 1');
    await a.open('Salon 1');
    await changeLine(a, GIFT, a.lines[0], 1);
    arrange(a, 'response lost', 1, /close/);
    await a.press('KAPAT');
    if (!a.isAtPlan()) a.book.problems.push('not left');
    expectFree(a, 'Salon 1');
  },

  'a takeaway order is on the house': async (a) => {
    await a.toCounter();
    const order = await add(a, 'cay', 2);
    await changeLine(a, GIFT, a.lines[0], 2);
    await a.press('GÖNDER');
    order.isSent = true;
    if (!a.till.restaurant.tickets.every(({ isClosed }) => isClosed)) a.book.problems.push('not closed');
  },

  ...Object.fromEntries(
    Object.entries({
      'neither till learns of it': { fault: 'response lost', on: /regions|add-product/ },
      'its till cannot read the open bills': { fault: 'never arrives', on: /regions|get-all-open-tickets/ },
      'its till dies': { fault: 'never arrives', on: /regions|get-all-open-tickets/, isDying: true },
    } as const).map(([what, { fault, on, ...ending }]): [string, Scene] => [
      `an order reaches a bill that has just been closed, and ${what}`,
      async (a, _, c) => {
        await send(a, 'Salon 1');
        await c.open('Salon 1');
        const order = await add(c, 'cay', 2);
        await a.open('Salon 1');
        await changeLine(a, GIFT, a.lines[0], 1);
        await a.press('KAPAT');
        // The faults start only now, so that opening the table and adding the tea are not hit by
        // them.
        arrange(c, fault, 99, on);
        await c.press('GÖNDER');
        order.isSent = true;
        // `ending` holds what is left of the variant after `fault` and `on`, so the key exists
        // only for the till that dies.
        if ('isDying' in ending) void c.till.cutPower();
        else arrange(c, '503', 1, /get-back/);
        await c.toPlan();
        await c.till.pause(MINUTE);
        if (!c.till.restaurant.slips.some(({ printer }) => printer === 'Bar'))
          c.book.problems.push('cooked late');
      },
    ]),
  ),
};
