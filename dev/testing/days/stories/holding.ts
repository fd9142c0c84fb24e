/*
 * Puts orders on hold, recalls them and lets a second till, a lost request or an early exit get in
 * between. Mostly one waiter holds and recalls an order, something interrupts, and a colleague
 * recalls and is paid for the same order. Orders added by hand need `isHeld` before the hold and
 * `isSent` after it, so that the book agrees with what was done. Where a step is started without
 * an await, the pause or loop after it decides how far it gets.
 */
import type { Scene } from '../day';
import { changeLine, GIFT, RETURN } from '../waiter/changing';
import type { Waiter } from '../waiter/Waiter';
import { add, arrange, hold, MINUTE, openAtCounter, pay, payPart, recall, send, toDepartment } from './steps';

export const HOLDING: Record<string, Scene> = {
  ...Object.fromEntries(
    Object.entries({
      gifts: async (c: Waiter) => changeLine(c, GIFT, c.lines[0], 1),
      splits: async (c: Waiter) => {
        // A single unit is selected first, because the split applies to the selection; the table
        // tapped last is its destination.
        await c.select(c.lines[0], 1);
        await c.press('Bol');
        await c.pressTable('Salon 1');
      },
    }).map(([what, act]): [string, Scene] => [
      `a colleague ${what} a unit of a held order between a part payment and its slip`,
      async (a, _, c) => {
        await a.toCounter();
        for (const product of ['ayran', 'baklava']) (await add(a, product, 3)).isHeld = true;
        await a.press('ASKIYA AL');
        // Marks both orders at once, as they went on hold together with a single press.
        for (const order of a.book.orders) order.isSent = true;
        await recall(a);
        // The part payment has to come before the colleague opens the order, and the slip only
        // after the colleague has changed it.
        await payPart(a, '50');
        await c.toCounter();
        await c.press('Adisyonlar');
        await c.press(/1001/);
        await act(c);
        await c.toPlan();
        await a.toPlan();
      },
    ]),
  ),

  'a slow till is left just after it has put an order on hold': async (a, _, c) => {
    await a.toCounter();
    const order = await add(a, 'ayran', 3);
    order.isHeld = true;
    a.till.dice = () => 0.99;
    // Pressed through `find` so that the scene does not wait for the hold to finish. The button
    // must be on the screen, since the loop below ends only when its request shows up.
    a.find('ASKIYA AL')?.press();
    const { requests } = a.till.restaurant;
    // Looks every 50 until the request that changes the status has been recorded, so that the
    // waiter leaves just after it and not before.
    while (!requests.some(({ path }) => path.includes('update-ticket-status'))) await a.till.pause(50);
    await a.press('Geri');
    order.isSent = true;
    await recall(c);
    await pay(c);
  },

  'a colleague is paid for an order that is put on hold again without a response': async (a, _, c) => {
    await hold(a);
    await recall(a);
    arrange(a, 'timeout', 1, /update-ticket-status/);
    // Still waiting for its response while the colleague recalls the order and takes the money.
    const held = a.press('ASKIYA AL');
    await recall(c);
    await pay(c);
    await held;
    await a.till.pause(MINUTE);
    await a.press('Geri');
    await a.till.pause(MINUTE);
    const { length: count } = a.till.restaurant.slips.filter(({ printer }) => printer === 'Bar');
    // Two tills handled the order, yet the bar must get exactly one slip: none is as wrong as two.
    if (count !== 1) a.book.problems.push(`printed ${count} times`);
  },

  'a held order is only looked at': async (a, _, c) => {
    await hold(a);
    await recall(a);
    // Nothing was changed since the recall, so closing and going back must leave an order that can
    // be recalled again.
    await a.press('KAPAT');
    await recall(c);
    await c.press('Geri');
    await recall(c);
    await pay(c);
  },

  'a cooked bill is moved to the counter and put on hold': async (a, _, c) => {
    await send(a, 'Salon 1');
    await a.open('Salon 1');
    await toDepartment(a, 'Gel-Al');
    await a.press('ASKIYA AL');
    await openAtCounter(c);
    await pay(c);
  },

  'a colleague is paid for a held order while more for it is unconfirmed': async (a, _, c) => {
    await hold(a);
    await recall(a);
    const tea = await add(a, 'cay', 2);
    tea.isHeld = true;
    arrange(a, 'response lost', 1, /add-product/);
    const held = a.press('ASKIYA AL');
    // Arranged after the press has begun, so that the till cannot read back whether the tea
    // arrived.
    arrange(a, 'never arrives', 99, /GET/);
    await held;
    await recall(c);
    await pay(c);
    await a.till.pause(2 * MINUTE);
    // The line recovers only after the colleague was paid; the pause below gives the till time to
    // sort out the tea.
    a.till.line?.arrange();
    tea.isSent = true;
    await a.till.pause(2 * MINUTE);
  },

  'the cloud cannot take a held order off hold at first': async (a) => {
    // Three ways in which a held order leaves its hold, played one after the other on the same
    // till. Each starts from a fresh hold and loses its first recall.
    for (const act of [
      () => a.press(/^Bol$/).then(() => a.pressTable('Salon 1')),
      () => a.press('Yazdır').then(() => a.press('Bar Fişi')),
      () => changeLine(a, GIFT, a.lines[0], 3).then(() => a.press('KAPAT')),
    ]) {
      await hold(a);
      await recall(a);
      await a.select(a.lines[0]);
      arrange(a, 'never arrives', 1, /recall/);
      await act();
      await a.toPlan();
    }
  },

  'an order is put on hold again after a colleague has cancelled it': async (a, _, c) => {
    await hold(a);
    await recall(a);
    await recall(c);
    await c.press('Adisyon Iptal');
    await c.toPlan();
    // The texts heard so far are dropped, so that the check below concerns the press that follows.
    a.hear();
    await a.press('ASKIYA AL');
    if (!a.hear().some((text) => text.startsWith('Adisyon artık açık değil')))
      a.book.problems.push('not told');
  },

  'a held order is left after a payment that failed, and a colleague is paid': async (a, _, c) => {
    await hold(a);
    await recall(a);
    // Only POST requests fail; the till can still read the order.
    arrange(a, 'never arrives', 99, /POST/);
    await a.press('NAKİT');
    a.till.line?.arrange();
    await a.press('Geri');
    await recall(c);
    await pay(c);
    void a.till.cutPower();
    await a.toPlan();
  },

  'a cooked bill goes to the counter and is put on hold': async (a, _, c) => {
    await send(a, 'Salon 1', 'baklava', 2);
    await a.open('Salon 1');
    await toDepartment(a, 'Gel-Al');
    await a.press('ASKIYA AL');
    await a.toPlan();
    await recall(c);
    await pay(c);
  },

  'a printed order on the house cannot be taken off hold for twenty minutes': async (a) => {
    await hold(a);
    await recall(a);
    await changeLine(a, GIFT, a.lines[0], 3);
    // There are far more faults than the 100 attempts allowed below, so a till that asks too often
    // cannot get through by using them up.
    arrange(a, '503', 1000, /recall/);
    await a.press('Yazdır');
    await a.press('Bar Fişi');
    await a.toPlan();
    await a.till.pause(20 * MINUTE);
    // At most 100 attempts in twenty minutes means no more than five a minute on average.
    const attempts = a.till.restaurant.requests.filter(({ path }) => path.endsWith('recall')).length;
    if (attempts > 100) a.book.problems.push(`too many requests: ${attempts}`);
    a.till.line?.arrange();
    await a.till.pause(2 * MINUTE);
  },

  'an order is put on hold again after a colleague has split a dish off': async (a, _, c) => {
    await hold(a);
    await recall(a);
    // The refused payment leaves the order open on this till, with its old content, while the
    // colleague splits a unit off.
    arrange(a, '400', 1, /payments/);
    await a.press('NAKİT');
    await openAtCounter(c);
    await c.select(c.lines[0], 1);
    await c.press('Bol');
    await c.pressTable('Salon 1');
    await a.press('ASKIYA AL');
  },

  'a held order is left while its till cannot learn whether it has taken it off hold': async (a, _, c) => {
    await hold(a);
    await recall(a);
    // The till reads the order first.
    a.till.line?.arrange({ fault: 'response lost', from: 2, times: 99, on: /tickets\// });
    await a.press('NAKİT');
    await a.press('Geri');
    a.till.line?.arrange();
    await a.till.pause(MINUTE);
    await openAtCounter(c);
    await pay(c);
  },

  'an order is put on hold after one of its dishes was returned': async (a) => {
    await a.toCounter();
    for (const product of ['ayran', 'baklava']) (await add(a, product, 2)).isHeld = true;
    arrange(a, '400', 1, /payments/);
    await a.press('NAKİT');
    // Returns both units of the first dish, so that only the other dish is left to be held.
    await changeLine(a, RETURN, a.lines[0], 2);
    await a.press('ASKIYA AL');
    for (const order of a.book.orders) order.isSent = true;
    const isHeld = a.till.restaurant.tickets.some(({ orderStatus }) => orderStatus === 'Pending');
    if (!isHeld) a.book.problems.push('not on hold');
  },

  ...Object.fromEntries(
    (['slow', 'timeout'] as const).map((fault) => [
      `a waiter goes back while an order is being put on hold, on a line with the fault "${fault}"`,
      async (a: Waiter) => {
        await a.toCounter();
        const order = await add(a, 'baklava', 1);
        order.isHeld = true;
        arrange(a, fault, 1, /update-ticket-status/);
        const held = a.press('ASKIYA AL');
        await a.till.pause(4000);
        // Goes back 4000 after the press, while the hold may still be running.
        a.find('Geri')?.press();
        await a.till.pause(7000);
        // Checked 11000 after the press, and for the timeout only: a waiter must not be stuck at
        // the sale until the request gives up.
        if (fault === 'timeout' && a.isAtSale()) a.book.problems.push('cannot leave');
        await held;
        order.isSent = true;
        await a.till.pause(MINUTE);
        // The minute before gives a wrongly released slip time to print; a held order must not
        // have produced any.
        if (a.till.restaurant.slips.length) a.book.problems.push('cooked while on hold');
      },
    ]),
  ),
};
