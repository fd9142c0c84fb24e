/*
 * Scenes about held orders that go from the counter to a table, whole or in part, and in one case
 * back again. Going to a table takes two presses, Masa Sec and then the table, and several scenes
 * let another till act between the two. They only play the steps and compare nothing themselves.
 */
import type { Scene } from '../day';
import { add, arrange, hold, MINUTE, openAtCounter, pay, recall, send, toDepartment } from './steps';

export const SEATING: Record<string, Scene> = {
  'a recalled order gets more lines and is held again while another till takes it to the hall': async (
    a,
    _,
    c,
  ) => {
    await hold(a);
    for (const waiter of [a, c]) await recall(waiter);
    // The table is not chosen yet. The other till first adds to the order and holds it again, so
    // this till goes on from an older state of it.
    await c.press('Masa Sec');
    const order = await add(a, 'cay', 2);
    await a.press('ASKIYA AL');
    order.isSent = true;
    await c.pressTable('Salon 1');
    await c.open('Salon 1');
    await pay(c);
  },

  'a recalled order is held again after another till has taken it to the hall': async (a, _, c) => {
    await hold(a);
    for (const waiter of [a, c]) await recall(waiter);
    await c.press('Masa Sec');
    await a.press('ASKIYA AL');
    await a.press('Geri');
    await c.pressTable('Salon 1');
  },

  'a till that could not take a held order to the hall opens it at its table': async (a, b, c) => {
    await hold(a);
    for (const waiter of [b, c]) await recall(waiter);
    // One failure is enough to keep this till from taking the order, while the other till
    // succeeds. It then finds the order by opening the table.
    arrange(c, '503', 1, /change-department/);
    await c.press('Masa Sec');
    await b.press('Masa Sec');
    await b.pressTable('Salon 1');
    await c.open('Salon 1');
  },

  'a held order goes to a table and comes back': async (a, _, c) => {
    await hold(a);
    await recall(a);
    await a.press('Masa Sec');
    await a.pressTable('Salon 1');
    await c.open('Salon 1');
    await toDepartment(c, 'Gel-Al');
    await c.press('ASKIYA AL');
  },

  'the dishes of a held order are split off to a table': async (a) => {
    await hold(a);
    await recall(a);
    if (a.lines[0]) await a.select(a.lines[0], 0);
    await a.press('Bol');
    await a.pressTable('Salon 1');
  },

  'no table is chosen for a held order': async (a, _, c) => {
    await hold(a);
    await recall(a);
    await a.press('Masa Sec');
    await a.press('İptal');
    await recall(c);
    await pay(c);
  },

  'a held order moves to the hall, but no till learns of it': async (a, _, c) => {
    await hold(a);
    await recall(c);
    // The till reads the ticket, moves it and reads it again.
    c.till.line?.arrange({ fault: 'response lost', from: 2, times: 2, on: /tickets\// });
    await c.press('Masa Sec');
    c.till.line?.arrange();
    await c.press('ASKIYA AL');
    await openAtCounter(c);
    await pay(c);
  },

  'a held order is taken to an occupied table': async (a, _, c) => {
    await send(c, 'Salon 1');
    await hold(a);
    await recall(a);
    await a.press('Masa Sec');
    await a.pressTable('Salon 1');
  },

  'a part of a held order is split off to a table': async (a) => {
    await hold(a);
    await recall(a);
    await a.select(a.lines[0]);
    await a.press('Bol');
    await a.pressTable('Salon 1');
  },

  ...Object.fromEntries(
    Object.entries({ 'taken to a table': /change-department/, 'taken off hold for a table': /recall/ }).map(
      ([what, on]): [string, Scene] => [
        `a held order cannot be ${what}`,
        async (a) => {
          // The two pairs around this function make two scenes, which differ in their name and in
          // the request that fails: change-department or recall.
          await hold(a);
          await recall(a);
          await a.press('Masa Sec');
          // Arranged after the recall and Masa Sec, so that the failures are kept for the choice
          // of the table.
          arrange(a, '503', 99, on);
          await a.pressTable('Salon 1');
          a.till.line?.arrange();
        },
      ],
    ),
  ),

  'a held order is paid on a till that has not noticed its merge': async (a, _, c) => {
    await send(c, 'Salon 1');
    await hold(a);
    for (const waiter of [a, c]) await recall(waiter);
    await c.press('Masa Sec');
    await c.pressTable('Salon 1');
    // The minute gives the till a chance to learn of the merge, yet the scene goes on as if it
    // still showed the order.
    await a.till.pause(MINUTE);
    await a.press('NAKİT');
    await a.press('Geri');
  },
};
