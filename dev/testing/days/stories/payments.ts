/*
 * Scenes in which a payment meets something else: another till at the same bill, a cloud that
 * refuses or loses requests, or a payment terminal with scripted answers. Troubles and terminal
 * answers are set up before the step that should run into them. Some scenes then compare an amount
 * or a state and push a mismatch to the waiter's book. Two scenes also carry customs, which
 * Object.assign hangs on the scene function itself.
 */
import type { Scene } from '../day';
import { changeLine, GIFT } from '../waiter/changing';
import { callBack } from '../waiter/correcting';
import { cancelPayment, paymentCancels } from '../waiter/paying';
import { add, arrange, expectFree, hold, MINUTE, openAtCounter, pay, payPart, recall, send } from './steps';

export const PAYMENTS: Record<string, Scene> = {
  'a bill without its mandatory label is paid in place of one that was cancelled': Object.assign(
    async (...[a, , c]: Parameters<Scene>) => {
      await send(a, 'Salon 1');
      await c.open('Salon 1');
      await add(c, 'ayran', 1);
      await c.press('ÖDEME AL');
      await a.open('Salon 1');
      // The bill is cancelled after the other till has gone on to its payment, so that till still
      // shows it when Nakit is tapped.
      await a.press('Adisyon Iptal');
      for (let taps = 0; taps < 2; taps++) {
        await c.tap('Nakit');
        await c.till.pause(4000);
      }
    },
    { customs: ['asks for the number of guests' as const] },
  ),

  'the office raises a price while a counter waits, and before the next table orders': async (a, _, c) => {
    const { place, requests } = a.till.restaurant;
    await a.toCounter();
    await send(c, 'Salon 1');
    await a.till.pause(30 * MINUTE);
    // Prices are changed in place in the restaurant's own catalogue. Portions carry prices of
    // their own, so they are raised by 10 along with their product.
    for (const { products } of place.catalogue.menus.flatMap(({ categories }) => categories))
      for (const product of products) for (const priced of [product, ...product.portions]) priced.price += 10;
    // Requests are counted from here, which leaves out the first half hour. The limit of 90 in the
    // next 60 minutes allows one and a half a minute on average.
    const from = requests.length;
    await a.till.pause(60 * MINUTE);
    const count = requests.slice(from).filter(({ till }) => till === a.till.name).length;
    if (count > 90) a.book.problems.push(`${count} requests from an idle till`);
    await c.open('Salon 2');
    for (const waiter of [a, c]) {
      await add(waiter, 'ayran', 1);
      // A single ayran was added, so what is due must equal its current price in the department of
      // that ticket. One waiter went to the counter before the raise, the other opened a table
      // after it.
      const price = waiter.till.restaurant.priceOf(waiter.ticket?.departmentId, 'ayran');
      if (waiter.due !== price) waiter.book.problems.push(`old price: ${waiter.due} for ${price}`);
    }
    await a.press('NAKİT');
    await c.press('NAKİT');
  },

  'a takeaway order is paid while another till recalls it': async (a, _, c) => {
    await hold(a);
    await recall(a);
    await c.toCounter();
    // The list of held orders is opened before the payment and an entry is picked from it
    // afterwards, so the entry is out of date by then.
    await c.press(/Askida Adisyon$/);
    await pay(a);
    await c.press(/Adisyon #/);
  },

  'a part is paid elsewhere before a failed card payment is tried again': async (a, b) => {
    await send(a, 'Salon 1', 'baklava', 1);
    await b.open('Salon 1');
    b.till.terminal.script('lostBeforeCharge');
    // The bill stays open here after the failed charge while the other till takes a part, so the
    // second try has less to charge than the first.
    await b.press('K.KARTI');
    await a.open('Salon 1');
    await payPart(a);
    await b.till.pause(2 * MINUTE);
    await pay(b);
  },

  'a guest pays by card on one till while a friend pays in cash on another': async (a, b) => {
    await send(a, 'Salon 1');
    await Promise.all([a.open('Salon 1'), b.open('Salon 1')]);
    await Promise.all([pay(a), b.press('K.KARTI')]);
    await send(b, 'Salon 2', 'cay', 1);
    await b.open('Salon 2');
    await pay(b);
  },

  'two tills take a part each, and the cloud lists the last payment first': Object.assign(
    async (...[a, , c]: Parameters<Scene>) => {
      await send(a, 'Salon 1', 'baklava', 2);
      await a.open('Salon 1');
      await payPart(a);
      await c.open('Salon 1');
      await pay(c);
    },
    { customs: ['the cloud lists the newest first' as const] },
  ),

  'the payment terminal charges for an order that is put on hold meanwhile': async (_, b) => {
    await b.toCounter();
    const order = await add(b, 'ayran', 3);
    b.till.terminal.script('lostAfterCharge');
    b.till.terminal.scriptQueries('inProgress');
    await b.press('K.KARTI');
    order.isSent = true;
    await b.press('ASKIYA AL');
    await b.press('Geri');
  },

  'a takeaway order is paid on another till, ten minutes before its own till prints it': async (a, _, c) => {
    await a.toCounter();
    (await add(a, 'ayran', 2)).isSent = true;
    // The 400 is arranged for one payment request, and the power goes right after it. The other
    // till then takes the payment, and eleven minutes pass, which is longer than the ten in the
    // name of the scene.
    arrange(a, '400', 1, /payments/);
    await a.press('NAKİT');
    void a.till.cutPower();
    await openAtCounter(c);
    await pay(c);
    await c.till.pause(11 * MINUTE);
    await a.toPlan();
  },

  'a held order is looked at, and its bill printed and paid on another till': async (a, _, c) => {
    await hold(a);
    await recall(a);
    await a.press('KAPAT');
    await a.toPlan();
    await recall(c);
    await c.press('Yazdır');
    await c.press('Hesap');
    await pay(c);
  },

  'a held order is split while its card payment runs': async (a, b, c) => {
    await hold(a);
    await recall(b);
    await c.toCounter();
    await c.press(/Askida Adisyon$/);
    b.till.terminal.script('lostAfterCharge', 'lostAfterCharge');
    // Kept as a promise so that the order is split while the charge is running. It is awaited
    // last, so that the scene does not end before the charge does.
    const paid = b.press('K.KARTI');
    await c.till.pause(1000);
    await c.press(/Adisyon #/);
    await c.select(c.lines[0], 1);
    await c.press('Bol');
    await c.pressTable('Salon 1');
    await paid;
  },

  'a guest pays cash after a card payment of unknown outcome': async (a, b) => {
    await send(a, 'Salon 1');
    await b.open('Salon 1');
    b.till.terminal.script('lostAfterCharge', 'lostAfterCharge', 'lostAfterCharge');
    b.till.terminal.scriptQueries('lostBeforeCharge', 'lostBeforeCharge', 'lostBeforeCharge');
    await b.press('K.KARTI');
    await pay(b);
  },

  'a bill is closed before the till learns that its card payment was refunded': async (_, b) => {
    await send(b, 'Salon 1');
    await b.open('Salon 1');
    await pay(b);
    for (const ticket of b.till.restaurant.bills) await callBack(b, ticket);
    arrange(b, 'response lost', 2, /^terminal/);
    await cancelPayment(b, false);
    await b.closeDialog();
    await b.press('KAPAT');
  },

  'a refunded card payment cannot be taken off the bill at once': async (_, b) => {
    await send(b, 'Salon 1', 'baklava', 2);
    await b.open('Salon 1');
    await payPart(b, '200', 'Kredi Kartı');
    // The pattern matches the method of the request, so the refund goes through and only taking
    // the payment off the bill fails.
    arrange(b, 'never arrives', 1, /DELETE/);
    await paymentCancels(b, { table: 'Salon 1', isDoubleTap: false });
    await b.toPlan();
    await b.till.pause(MINUTE);
    await b.open('Salon 1');
    await pay(b);
  },

  'a bill is paid while a refunded card payment cannot be taken off it': async (_, b) => {
    await send(b, 'Salon 1', 'baklava', 2);
    await b.open('Salon 1');
    await payPart(b, '200', 'Kredi Kartı');
    arrange(b, '503', 6, /DELETE/);
    await paymentCancels(b, { table: 'Salon 1', isDoubleTap: false });
    await b.press('Kapat');
    await pay(b);
    await b.till.pause(MINUTE);
    expectFree(b, 'Salon 1');
  },

  'a terminal has refunded a payment without a response, and the bill is open when it is taken off': async (
    _,
    b,
  ) => {
    await send(b, 'Salon 1', 'baklava', 2);
    await b.open('Salon 1');
    await payPart(b, '200', 'Kredi Kartı');
    arrange(b, 'response lost', 9, /terminal/);
    await paymentCancels(b, { table: 'Salon 1', isDoubleTap: false });
    b.till.line?.arrange();
    await b.toPlan();
    await b.open('Salon 1');
    await b.till.pause(MINUTE);
    // Two baklava at 220 make 44_000. A total of 24_000 would mean that the refunded 200 still
    // counts as paid.
    if (b.due !== 44_000) b.book.problems.push(`another total: ${b.due}`);
  },

  'the payment of another terminal is deleted, and the response is lost': async (a, b) => {
    await send(a, 'Salon 1');
    await b.open('Salon 1');
    await payPart(b, '100', 'Kredi Kartı');
    await b.toPlan();
    await a.open('Salon 1');
    await a.press('Iptal Islemleri');
    // The bill can be read before the deletion, not after it.
    a.till.line?.arrange({ fault: 'response lost', from: 2, times: 2, on: /tickets\// });
    await a.press(/ödemesini iptal et$/);
  },

  'an order that the cloud keeps on hold is paid while another till shows it': async (a, _, c) => {
    await hold(a);
    for (const waiter of [a, c]) await recall(waiter);
    // A count this high is meant to keep the refusal up for the rest of the scene, not just for
    // one try.
    arrange(a, '400', 99, /recall/);
    await pay(a);
    await c.press('NAKİT');
    await c.press('Geri');
  },

  'a held order is left while a payment is on its way that the cloud refuses': async (a, _, c) => {
    await hold(a);
    await recall(a);
    arrange(a, '400', 99, /payments/);
    // The tap has no pause and is not awaited, so the scene can go back while the payment is still
    // on its way.
    void a.tap('NAKİT', { pause: 0 });
    await a.till.pause(300);
    await a.press('Geri');
    a.till.line?.arrange();
    await openAtCounter(c);
    await pay(c);
  },

  'a guest pays while a dish is being gifted': async (a) => {
    await send(a, 'Salon 1', 'baklava', 2);
    await a.open('Salon 1');
    const gift = changeLine(a, GIFT, a.lines[0], 2);
    await a.till.pause(500);
    // The button is pressed directly, because the waiter's own steps are still busy with the gift.
    // If it is not on the screen nothing is pressed, which is fine too: the scene only demands
    // that no payment is booked.
    a.find('NAKİT')?.press();
    await gift;
    if (a.till.restaurant.bookings.length) a.book.problems.push('a gift was paid for');
  },

  'a new order of a delivery platform is paid on the terminal': async (_, b) => {
    const { till, book } = b;
    await b.toPlan();
    till.restaurant.placeOrder(b.newOrders({ no: 0, dishes: [['ayran', 2]] }), false);
    // The order was placed from outside and no waiter's step has opened it, so the scene goes to
    // its ticket by id.
    till.app?.stack.navigate('SaleScreen', { ticketId: till.restaurant.tickets[0]?.id });
    await b.settle();
    await pay(b);
    // A missing first charge counts as unpaid too, since the optional access then gives undefined.
    if (!book.charges[0]?.isPaid) book.problems.push('not paid');
  },
};
