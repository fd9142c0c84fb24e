/*
 * Scenes that drive one or two waiters at their tills while bills move between tables or to the
 * counter. Steps are awaited one after another, and a promise is left open where two tills have to
 * overlap. Some scenes end with a check and push a problem to the waiter's book when the outcome
 * is wrong.
 */
import type { Scene } from '../day';
import { changeLine, GIFT } from '../waiter/changing';
import { add, discount, expectFree, move, payPart, send, toDepartment } from './steps';

export const MOVING: Record<string, Scene> = {
  'a bill is moved to a table where another till is just opening one': async (a, _, c) => {
    await send(a, 'Salon 1');
    await c.open('Salon 2');
    const order = await add(c, 'cay', 2);
    await a.open('Salon 1');
    a.till.dice = () => 0.99;
    // Not awaited yet, so that the other till can send its own order for the same table while the
    // move is still running.
    const moved = move(a, 'Salon 2');
    await c.till.pause(4000);
    await c.press('GÖNDER');
    order.isSent = true;
    await moved;
  },

  'a partly paid bill is merged into one whose discount exceeds it': async (a) => {
    for (const product of ['baklava', 'cay']) await send(a, 'Salon 1', product);
    await a.open('Salon 1');
    await discount(a, '240');
    await a.open('Salon 1');
    // The gift comes after the discount of 240: with the line of 220 no longer charged, only the
    // tea is left to set against it.
    await changeLine(
      a,
      GIFT,
      a.lines.find(({ price }) => price === 220),
      1,
    );
    await send(a, 'Salon 2', 'ayran', 2);
    await a.open('Salon 2');
    await payPart(a, '20');
    await a.open('Salon 2');
    await move(a, 'Salon 1');
  },

  'guests join another table while a colleague types their order': async (a, _, c) => {
    await send(a, 'Salon 1');
    await send(a, 'Salon 2', 'ayran');
    await c.open('Salon 1');
    const order = await add(c, 'sutlac', 2);
    await a.open('Salon 1');
    await move(a, 'Salon 2');
    await c.press('GÖNDER');
    order.isSent = true;
    expectFree(c, 'Salon 1');
  },

  'a bill goes from its table to the counter, and the next guests sit down': async (a, _, c) => {
    await send(a, 'Salon 1');
    await a.open('Salon 1');
    await toDepartment(a, 'Gel-Al');
    await send(c, 'Salon 1');
    if (a.ticket?.tableId) a.book.problems.push(`still at ${a.ticket.tableName}`);
  },

  'a cooked order at the counter is left after a colleague has printed and locked its bill': async (
    a,
    _,
    c,
  ) => {
    await send(a, 'Salon 1');
    for (const waiter of [a, c]) await waiter.open('Salon 1');
    await toDepartment(a, 'Gel-Al');
    await c.press('Yazdır');
    await c.press('Hesap');
    await a.press('ASKIYA AL');
    if (a.ticket?.id) a.book.problems.push('not left');
  },
};
