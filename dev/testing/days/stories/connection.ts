/*
 * Plays out orders and payments whose requests or responses get lost while a colleague changes the
 * same table. The usual course is to bring the tills into a known state, arrange a fault for
 * requests that match a pattern, act, and then call the line's `arrange` without a fault before
 * going on. The order of these steps decides which request is hit, so moving an `arrange` changes
 * the case. The scenes set `isSent` themselves, since the waiter's till may not have learned that
 * the order arrived.
 */
import type { Scene } from '../day';
import { changeLine, GIFT } from '../waiter/changing';
import type { Waiter } from '../waiter/Waiter';
import { add, arrange, move, pay, send, sendUnconfirmed, split } from './steps';

/** What a colleague does to the first table while a waiter does not know whether an order has arrived there. */
const MEANWHILE: Record<string, (colleague: Waiter) => Promise<unknown>> = {
  'moved to a free table': (colleague) => move(colleague, 'Salon 2'),
  'merged into another': (colleague) => move(colleague, 'Salon 3'),
  paid: pay,
  // The line is looked up when the colleague acts, so the table must be open on that till by then.
  gifted: (colleague) => changeLine(colleague, GIFT, colleague.lines[0], 1),
};

/**
 * Four things a colleague can do, each with a first and a second order, make eight scenes.
 */
const unconfirmedOrders = Object.entries(MEANWHILE).flatMap(([what, act]) =>
  ['a first order', 'a second order'].map((order): [string, Scene] => [
    `${order} is sent again after a lost response, but its table has been ${what}`,
    async (a, _, c) => {
      // Salon 3 gets a bill in both variants, so that the merge has a target, while Salon 2 stays
      // free for the move. Only a second order needs an earlier one on Salon 1.
      for (const table of order === 'a first order' ? ['Salon 3'] : ['Salon 3', 'Salon 1'])
        await send(c, table);
      const tea = await sendUnconfirmed(a, 'Salon 1', 'cay', 3);
      await c.open('Salon 1');
      await act(c);
      a.till.line?.arrange();
      await a.press('GÖNDER');
      tea.isSent = true;
    },
  ]),
);

export const CONNECTION: Record<string, Scene> = {
  ...Object.fromEntries(unconfirmedOrders),

  'more is sent twice to a locked bill, which cannot be read the second time': async (a, _, c) => {
    await send(a, 'Salon 1');
    for (const waiter of [a, c]) await waiter.open('Salon 1');
    // This order is never marked as sent, unlike those in the other scenes: the bill is locked
    // before the first attempt.
    await add(a, 'cay', 2);
    await c.press('Yazdır');
    await c.press('Hesap');
    await a.press('GÖNDER');
    arrange(a, 'never arrives', 2, /GET/);
    await a.press('GÖNDER');
  },

  'an order reaches a bill just after its payment, when the table has new guests': async (a, _, c) => {
    await send(a, 'Salon 1');
    await a.open('Salon 1');
    const order = await add(a, 'cay', 2);
    await c.open('Salon 1');
    await pay(c);
    // The new guests' bill must come after the payment and before the press below, because the
    // first till still shows the old bill of the same table.
    await send(c, 'Salon 1');
    arrange(a, 'never arrives', 1, /GET .*tickets\//);
    await a.press('GÖNDER');
    order.isSent = true;
  },

  'an order reaches a bill during its payment, and the till that was paid adds to it': async (a, _, c) => {
    await send(a, 'Salon 1');
    for (const waiter of [a, c]) await waiter.open('Salon 1');
    const order = await add(c, 'cay', 2);
    a.till.dice = () => 0;
    arrange(a, 'slow', 1, /GET .*tickets\//);
    // The payment stays pending while the colleague sends, and is awaited before the same till
    // orders again.
    const paid = a.press('NAKİT');
    await c.press('GÖNDER');
    order.isSent = true;
    await paid;
    await send(a, 'Salon 1', 'ayran');
  },

  'an order is sent again while the till cannot read the paid bills, of which one has it': async (
    a,
    _,
    c,
  ) => {
    const tea = await sendUnconfirmed(a, 'Salon 1', 'cay', 3);
    await c.open('Salon 1');
    await pay(c);
    // `[^/]+` stands for exactly one path segment, as in `department/7/tickets`.
    arrange(a, 'never arrives', 99, /department\/[^/]+\/tickets/);
    await a.press('GÖNDER');
    a.till.line?.arrange();
    await a.press('GÖNDER');
    tea.isSent = true;
  },

  'the menu of the counter cannot be read for a moment': async (a) => {
    await send(a, 'Salon 1');
    arrange(a, 'response lost', 2, /menus/);
    await a.press('Gel-Al');
    a.till.line?.arrange();
  },

  'a table is no longer free for an order, whose response is lost': async (a, _, c) => {
    // The table is opened while it is still free; the colleague's order must come after that.
    await a.open('Salon 1');
    await send(c, 'Salon 1');
    const order = await add(a, 'cay', 2);
    arrange(a, 'response lost', 1, /ticketsv3/);
    await a.press('GÖNDER');
    a.till.line?.arrange();
    await a.press('Geri');
    order.isSent = true;
  },

  'an order is gifted and its bill closed before its response arrives': async (a, _, c) => {
    const order = await sendUnconfirmed(a, 'Salon 1', 'cay', 2);
    await c.open('Salon 1');
    // Both units are gifted, so the bill can be closed without a payment.
    await changeLine(c, GIFT, c.lines[0], 2);
    await c.press('KAPAT');
    a.till.line?.arrange();
    await a.press('Geri');
    order.isSent = true;
  },

  'an order is split off before its response arrives': async (a, b) => {
    const order = await sendUnconfirmed(a, 'Salon 1', 'cay', 2);
    await split(b, 'Salon 1', 2);
    await b.pressTable('Salon 2');
    a.till.line?.arrange();
    await a.press('Geri');
    order.isSent = true;
  },

  'an order is paid whose units another till has split off before its response arrived': async (a, b) => {
    const order = await sendUnconfirmed(a, 'Salon 1', 'cay', 5);
    // Two of the five units leave for Salon 2, which leaves three on the bill that is paid below.
    await split(b, 'Salon 1', 2);
    await b.pressTable('Salon 2');
    a.till.line?.arrange();
    await pay(a);
    order.isSent = true;
  },

  'more dishes are answered without their ids': async (a) => {
    await send(a, 'Salon 1');
    await a.open('Salon 1');
    const order = await add(a, 'cay', 2);
    arrange(a, 'no data', 1, /add-product/);
    await a.press('GÖNDER');
    // The response lacks its data, so being back at the plan is what decides whether the order
    // counts as sent.
    order.isSent = a.isAtPlan();
  },
};
