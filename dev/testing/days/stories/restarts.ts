/*
 * Scenes in which a till restarts or loses power in the middle of its work, and then comes back to
 * it or leaves the bill to a colleague. A restart is tied to a request by a pattern and falls
 * before, during or after it; cutPower is used where the moment depends on elapsed time instead.
 * Many scenes end with a pause or a return to the plan, which gives the till time to finish what
 * was left over. Where a number can tell the outcome, it is compared and a mismatch goes to the
 * waiter's book.
 */
import type { Scene } from '../day';
import { changeLine, GIFT } from '../waiter/changing';
import { paymentCancels } from '../waiter/paying';
import { add, arrange, discount, hold, MINUTE, move, pay, payPart, recall, send, split } from './steps';

export const RESTARTS: Record<string, Scene> = {
  'a till restarts before it takes an order off hold for a payment, and the order is left': async (
    a,
    _,
    c,
  ) => {
    await hold(a);
    await recall(a);
    // The restart falls before the request, so the order is still on hold when this till, and
    // later its colleague, recalls it.
    arrange(a, 'restart before', 1, /recall/);
    await a.press('NAKİT');
    await recall(a);
    await a.press('Geri');
    await a.till.pause(MINUTE);
    await recall(c);
    await pay(c);
  },

  'a till dies as it takes an order off hold, for which a colleague is then paid': async (a, _, c) => {
    await hold(a);
    await recall(a);
    arrange(a, 'restart before', 1, /recall/);
    await a.press('NAKİT');
    // The till that died does not come back to the order in this scene; the colleague alone takes
    // it on.
    await recall(c);
    await pay(c);
  },

  'a till dies before it splits a line, of which another till takes more': async (a, _, c) => {
    await send(a, 'Salon 1', 'baklava', 4);
    for (const waiter of [a, c]) await waiter.open('Salon 1');
    await a.select(a.lines[0], 1);
    arrange(a, 'restart before', 1, /get-all-open-tickets/);
    // Not awaited yet, so that the colleague can act while this till dies. One of the four units
    // is selected here, and the other till takes the remaining three.
    const died = a.press('Bol');
    await c.select(c.lines[0], 3);
    await c.press('Bol');
    await c.pressTable('Salon 2');
    await died;
    await a.toPlan();
  },

  'a till dies after it has merged a held order, before it has stored that the order is due': async (
    a,
    _,
    c,
  ) => {
    await send(c, 'Salon 1');
    await hold(a);
    await recall(a);
    await a.press('Masa Sec');
    a.till.dice = () => 0.99;
    // The restart comes after the merge, so the cloud is already ahead of what the till has stored
    // about the order.
    arrange(a, 'restart after', 1, /change-table/);
    await a.pressTable('Salon 1');
  },

  'the till dies between the booking of a held order and its response': async (_, b) => {
    await hold(b);
    await recall(b);
    arrange(b, 'restart after', 1, /add-payment-list/);
    await b.press('K.KARTI');
  },

  'a till dies while it charges for a held order that another till is paid for': async (a, b) => {
    await hold(b);
    for (const waiter of [a, b]) await recall(waiter);
    arrange(b, 'restart after', 1, /add-payment-list/);
    // Both tills have recalled the same order, so the cash payment runs against a card payment
    // whose till dies once it is booked.
    await Promise.all([pay(a), b.press('K.KARTI')]);
  },

  'a till restarts while it asks whether to print the slip of a paid order again': async (a) => {
    // Both are taken out at the start and used again after the power cut, so the restaurant has to
    // keep the same set and the same array and change them in place.
    const { printersOff, slips } = a.till.restaurant;
    await send(a, 'Salon 1');
    printersOff.add('Mutfak');
    await a.toCounter();
    (await add(a, 'baklava', 1)).isSent = true;
    await a.tap('NAKİT');
    await a.till.pause(9000);
    void a.till.cutPower();
    // The printers are back before the till is used again, so a slip that could not print has a
    // printer to go to.
    printersOff.clear();
    await send(a, 'Salon 2');
    await a.till.pause(MINUTE);
    // Three orders need the kitchen: one at each of the two tables and the baklava at the counter.
    // Two slips would mean that one was lost in the restart, four that one was printed twice.
    if (slips.filter(({ printer }) => printer === 'Mutfak').length !== 3) a.book.problems.push('not cooked');
  },

  'a till dies after a part payment, and another till takes the rest': async (a, b) => {
    await a.open('Salon 1');
    const order = await add(a, 'baklava', 4);
    arrange(a, 'restart after', 1, /payment/);
    await payPart(a);
    order.isSent = true;
    await b.open('Salon 1');
    await pay(b);
    await a.toPlan();
  },

  'a till dies after it has taken a held order to an occupied table': async (a, _, c) => {
    await hold(a);
    await send(c, 'Salon 1');
    await recall(a);
    await a.press('Masa Sec');
    arrange(a, 'restart after', 1, /change-table/);
    await a.pressTable('Salon 1');
    await a.toPlan();
    await c.open('Salon 1');
    await pay(c);
  },

  'a till dies while the receipt waits for printers that are off': async (a) => {
    for (const printer of ['Mutfak', 'Bar']) a.till.restaurant.printersOff.add(printer);
    await a.toCounter();
    for (const product of ['baklava', 'ayran']) (await add(a, product, 1)).isSent = true;
    await a.tap('NAKİT');
    // The cut has to come while the till is still waiting for its printers. Both stay off for the
    // rest of this scene, even after the restart.
    await a.till.pause(6500);
    void a.till.cutPower();
    await a.toPlan();
  },

  'a till dies after a kitchen slip, while two other printers are off': async (a) => {
    // The kitchen printer stays on, so the slip for the baklava can print while the other two
    // printers hold up the rest.
    for (const printer of ['Bar', 'Kasa']) a.till.restaurant.printersOff.add(printer);
    await a.toCounter();
    for (const product of ['baklava', 'ayran']) (await add(a, product, 1)).isSent = true;
    await a.tap('NAKİT');
    await a.till.pause(6500);
    void a.till.cutPower();
    a.till.restaurant.printersOff.clear();
    await a.toPlan();
  },

  'a till dies after a part payment, and a colleague splits the rest off': async (a, _, c) => {
    await send(c, 'Salon 1', 'baklava', 2);
    await a.open('Salon 1');
    arrange(a, 'restart after', 1, /payments/);
    // 220 pays for one of the two baklava, so the unit that the colleague splits off next is the
    // unpaid one.
    await payPart(a, '220');
    await split(c, 'Salon 1', 1);
    await c.pressTable('Salon 2');
    await a.toPlan();
  },

  'a till dies while it splits off what a guest has not paid': async (a) => {
    await send(a, 'Salon 1', 'baklava', 2);
    await a.open('Salon 1');
    await payPart(a, '220');
    await a.open('Salon 1');
    await a.select(a.lines[0], 1);
    // Arranged only after the part payment, so that the till dies on the split and not on an
    // earlier step.
    arrange(a, 'restart after', 1, /change-quantities/);
    await a.press('Bol');
    await a.toPlan();
  },

  'a till restarts after a part payment whose rest a colleague has split off': async (a, _, c) => {
    await send(c, 'Salon 1', 'baklava', 2);
    await a.open('Salon 1');
    await payPart(a, '220');
    await split(c, 'Salon 1', 1);
    await c.pressTable('Salon 2');
    // Here the till gets a minute to finish its payment before the power goes, and the colleague's
    // split is done by then as well.
    await a.till.pause(MINUTE);
    void a.till.cutPower();
    await a.toPlan();
  },

  'a till dies while it takes an order off hold, and a colleague adds to it': async (a, _, c) => {
    await hold(a);
    await recall(a);
    arrange(a, 'restart after', 1, /recall/);
    await a.tap('NAKİT', { pause: 0 });
    await a.till.pause(2000);
    await c.toCounter();
    await c.press('Adisyonlar');
    await c.press(/1001/);
    (await add(c, 'cay', 2)).isSent = true;
    await c.press('ASKIYA AL');
    await a.till.pause(MINUTE);
  },

  'a till dies while it adds to a bill, which a colleague then merges into another': async (a, _, c) => {
    for (const table of ['Salon 1', 'Salon 3']) await send(a, table);
    await a.open('Salon 1');
    // Marked before the tap, because the till restarts only after its request: the lines reach the
    // cloud although the till may not learn of it.
    (await add(a, 'ayran', 2)).isSent = true;
    arrange(a, 'restart after', 1, /add-product/);
    await a.tap('GÖNDER', { pause: 0 });
    await c.open('Salon 1');
    await move(c, 'Salon 3');
    await a.till.pause(MINUTE);
    await c.open('Salon 3');
    await pay(c);
  },

  'a till dies before the slip of an order has printed, and a colleague merges the bill': async (a, _, c) => {
    for (const table of ['Salon 1', 'Salon 3']) await send(a, table);
    await a.open('Salon 1');
    (await add(a, 'ayran', 2)).isSent = true;
    await discount(a, '10');
    void a.till.cutPower();
    await c.open('Salon 1');
    await move(c, 'Salon 3');
    await a.toPlan();
    await a.till.pause(MINUTE);
    await c.open('Salon 3');
    await pay(c);
  },

  'some units of an order are gifted before its till, which died, has printed it': async (a, _, c) => {
    await a.open('Salon 1');
    for (const product of ['cay', 'ayran']) (await add(a, product, 3)).isSent = true;
    await a.tap('GÖNDER', { pause: 0 });
    // The short wait puts the cut after the order has been sent but before its slips are printed.
    // The colleague then gifts one of the three units of the first line while that slip is still
    // owed.
    await a.till.pause(250);
    void a.till.cutPower();
    await c.open('Salon 1');
    await changeLine(c, GIFT, c.lines[0], 1);
    await a.toPlan();
    await a.till.pause(MINUTE);
  },

  'a till dies before it has merged the second bill of a table': async (a, _, c) => {
    for (const waiter of [a, c]) {
      // Both waiters open the table before either has sent anything, so each till starts a bill of
      // its own, and the second to send has to merge its bill into the first.
      await waiter.open('Salon 1');
      (await add(waiter, 'cay', 2)).isSent = true;
    }
    await a.press('GÖNDER');
    arrange(c, 'restart before', 1, /change-table/);
    await c.press('GÖNDER');
    await c.toPlan();
    await c.till.pause(MINUTE);
  },

  'a till restarts while a slow cloud is still storing its orders and their payment': async (a) => {
    for (const what of ['a first order', 'a second order']) {
      await a.open('Salon 1');
      // The length of the text serves as the amount, 13 and then 14 units, so the two orders can
      // be told apart.
      (await add(a, 'cay', what.length)).isSent = true;
      // The pattern names two requests, as the first round finds a free table and the second an
      // open bill.
      arrange(a, 'restart during', 1, /ticketsv3|add-product/);
      await a.press('GÖNDER');
      await a.toPlan();
      await a.till.pause(MINUTE);
    }
    await a.open('Salon 1');
    arrange(a, 'restart during', 1, /payment/);
    await pay(a);
    await a.toPlan();
    await a.till.pause(MINUTE);
  },

  'a till restarts while a slow cloud is still splitting off or placing lines': async (a) => {
    await send(a, 'Salon 1', 'baklava', 3);
    arrange(a, 'restart during', 1, /change-quantities/);
    await split(a, 'Salon 1', 1);
    await a.toPlan();
    await a.till.pause(MINUTE);
    await split(a, 'Salon 1', 1);
    // Arranged after the second split, so that the restart strikes while the unit is being placed
    // at the table, not while it is split off.
    arrange(a, 'restart during', 1, /ticketsv3/);
    await a.pressTable('Salon 2');
    await a.toPlan();
    await a.till.pause(MINUTE);
  },

  'a till restarts while a slow cloud is still moving its bill to a table that gets another one': async (
    a,
    _,
    c,
  ) => {
    await send(a, 'Salon 1');
    await a.open('Salon 1');
    arrange(a, 'restart during', 1, /change-table/);
    await move(a, 'Salon 2');
    await send(c, 'Salon 2');
    await a.toPlan();
    await a.till.pause(MINUTE);
  },

  'a waiter does not wait for a slow payment after a restart, and takes it again': async (a) => {
    await send(a, 'Salon 1', 'baklava', 3);
    await a.open('Salon 1');
    arrange(a, 'restart during', 1, /payment/);
    await payPart(a);
    // This is the waiter who does not wait: with the late request dropped, the scene goes straight
    // on to the second attempt.
    a.till.lateRequest = undefined;
    await a.open('Salon 1');
    await payPart(a);
    await a.till.pause(MINUTE);
    await a.open('Salon 1');
    // Three baklava make 66_000, and one part payment of 200 leaves 46_000. If both attempts
    // counted, only 26_000 would be due.
    if (a.due !== 46_000) a.book.problems.push(`another total: ${a.due}`);
  },

  'a till restarts before it has warned that a bill was cancelled while it added to it': async (a, _, c) => {
    await send(c, 'Salon 1');
    for (const waiter of [a, c]) await waiter.open('Salon 1');
    const order = await add(a, 'cay', 2);
    a.till.dice = () => 0.99;
    // Three troubles follow one another. A slow read leaves time for the bill to be cancelled,
    // lost reads then keep the till from finding out, and at last it restarts before a read, with
    // the warning still owed.
    arrange(a, 'slow', 1, /GET .*tickets\//);
    const sent = a.press('GÖNDER');
    await a.till.pause(500);
    await c.press('Adisyon Iptal');
    arrange(a, 'never arrives', 99, /GET/);
    await sent;
    order.isSent = true;
    await a.till.pause(5000);
    arrange(a, 'restart before', 1, /GET/);
    await a.till.pause(MINUTE);
    await a.toPlan();
    await a.till.pause(MINUTE);
    const warnings = a.till.messages.filter(({ level }) => level === 'warning').length;
    // Exactly one is right: none would mean that the restart swallowed the warning, and two that
    // it was repeated.
    if (warnings !== 1) a.book.problems.push(`warnings: ${warnings}`);
  },

  'a till restarts just before it takes an order off hold, and a colleague takes it over': async (
    a,
    _,
    c,
  ) => {
    await hold(a);
    await recall(a);
    arrange(a, 'restart before', 1, /recall/);
    await a.press('NAKİT');
    await a.toPlan();
    await a.till.pause(MINUTE);
    await recall(c);
    await pay(c);
  },

  'a till restarts while a slow cloud is still taking an order off hold': async (a) => {
    await hold(a);
    await recall(a);
    arrange(a, 'restart during', 1, /recall/);
    await a.press('NAKİT');
    await a.toPlan();
    await a.till.pause(MINUTE);
  },

  'a till restarts before it has taken a refunded card payment off the bill': async (a, b) => {
    await send(b, 'Salon 1', 'baklava', 2);
    await b.open('Salon 1');
    await payPart(b, '200', 'Kredi Kartı');
    arrange(b, 'restart before', 1, /DELETE/);
    await paymentCancels(b, { table: 'Salon 1', isDoubleTap: false });
    await b.toPlan();
    await b.till.pause(MINUTE);
    await a.open('Salon 1');
    // The other till reads the bill, so this is what the cloud holds and not what the restarted
    // till remembers. Two baklava make 44_000; with the refunded 200 still on the bill it would be
    // 24_000.
    if (a.due !== 44_000) a.book.problems.push(`another total: ${a.due}`);
  },

  'a till dies between a payment and its receipt': async (a) => {
    await send(a, 'Salon 1');
    await a.open('Salon 1');
    // With the receipt printer off, the payment can go through while the receipt has to wait,
    // which leaves a gap for the power cut.
    a.till.restaurant.printersOff.add('Kasa');
    await a.tap('NAKİT');
    await a.till.pause(2500);
    void a.till.cutPower();
    a.till.restaurant.printersOff.clear();
    await a.toPlan();
  },

  'a till restarts while a slow cloud is still closing a bill on the house, and more is ordered': async (
    a,
  ) => {
    await send(a, 'Salon 1');
    await a.open('Salon 1');
    // Gifting the only dish leaves nothing to pay, so the bill is closed with KAPAT and not with a
    // payment.
    await changeLine(a, GIFT, a.lines[0], 1);
    arrange(a, 'restart during', 1, /close/);
    await a.press('KAPAT');
    a.till.lateRequest = undefined;
    await a.toPlan();
    // The arranged trouble ends here, so the new order for the same table goes out undisturbed.
    a.till.line?.arrange();
    await send(a, 'Salon 1', 'ayran', 2);
    await a.till.pause(2 * MINUTE);
  },
};
