/*
 * Follows order slips and return notices to the printers when they are printed by hand, delayed,
 * or overtaken by payments, gifts, merges and other tills. Scenes that depend on a house rule
 * carry it as `customs`, attached to the function with `Object.assign`; their parameters need
 * written types, because they get none from the record there. Several scenes finish by counting
 * slips or comparing their rows, and push a text to `problems` if the kitchen was told too little
 * or too much. The others only play the steps through.
 */
import type { Scene } from '../day';
import { changeLine, GIFT, RETURN, takesBack } from '../waiter/changing';
import type { Waiter } from '../waiter/Waiter';
import { add, arrange, hold, MINUTE, openAtCounter, pay, recall, send, sendUnconfirmed } from './steps';

export const KITCHEN: Record<string, Scene> = {
  'the slip of a paid order that the cloud keeps on hold is printed by hand on another till': async (
    a,
    _,
    c,
  ) => {
    await hold(a);
    await recall(a);
    await c.toCounter();
    // The colleague opens the list before the payment, so it still offers the order as held when
    // it is tapped afterwards.
    await c.press(/Askida Adisyon$/);
    arrange(a, '400', 99, /recall/);
    await pay(a);
    await c.press(/Adisyon #/);
    await c.press('Yazdır');
    await c.press('Bar Fişi');
    await c.press('Geri');
  },

  'a bill is merged into another while a till asks whether to print its slip again': async (a, _, c) => {
    const { printersOff, slips } = a.till.restaurant;
    await send(a, 'Salon 2');
    // The printer goes off between the two orders: the slip of Salon 2 has printed, that of Salon
    // 1 cannot.
    printersOff.add('Mutfak');
    await send(a, 'Salon 1');
    await a.toPlan();
    await send(c, 'Salon 3', 'cay');
    await c.open('Salon 1');
    await c.press('Masa Degistir');
    await c.pressTable('Salon 3');
    printersOff.clear();
    await a.till.pause(MINUTE);
    // One slip for Salon 2 and one for Salon 1 make two. The merge must neither lose the waiting
    // slip nor print it twice.
    if (slips.filter(({ printer }) => printer === 'Mutfak').length !== 2) a.book.problems.push('not cooked');
  },

  'a held order is printed by hand, and left before its slip has printed': async (a) => {
    await hold(a);
    await recall(a);
    await a.press('Yazdır');
    a.till.dice = () => 0.99;
    // Tapped without waiting, so that the waiter can go back 4000 later while the slip is still on
    // its way.
    void a.tap('Bar Fişi', { pause: 0 });
    await a.till.pause(4000);
    await a.press('Geri');
  },

  'the slip of a held order is printed by hand before it is paid': async (a) => {
    await a.toCounter();
    for (const product of ['ayran', 'baklava']) (await add(a, product, 2)).isHeld = true;
    await a.press('ASKIYA AL');
    for (const order of a.book.orders) order.isSent = true;
    await recall(a);
    await a.press('Yazdır');
    await a.press('Bar Fişi');
    await pay(a);
  },

  ...Object.fromEntries(
    ['NAKİT', 'GÖNDER'].map((next): [string, Scene] => [
      `an order is printed by hand before "${next}"`,
      async (a) => {
        // A cash payment is played at the counter, sending at a table.
        await (next === 'NAKİT' ? a.toCounter() : a.open('Salon 1'));
        const order = await add(a, 'baklava', 2);
        await a.press('Yazdır');
        await a.press('Mutfak Fişi');
        // Ten minutes lie between the slip printed by hand and the press that would normally bring
        // it.
        await a.till.pause(10 * MINUTE);
        await a.press(next);
        order.isSent = true;
      },
    ]),
  ),

  'an order slip that comes with the payment is printed by hand before': Object.assign(
    async (a: Waiter, _: Waiter, c: Waiter) => {
      await send(c, 'Salon 1', 'baklava', 3);
      await a.open('Salon 1');
      await a.press('Yazdır');
      await a.press('Mutfak Fişi');
      // The order slip is an hour old when the payment, which prints slips under this custom,
      // comes.
      await a.till.pause(60 * MINUTE);
      await pay(a);
    },
    { customs: ['orders print on payment' as const] },
  ),

  'a return that was printed by hand is taken back before the payment brings the order slip': Object.assign(
    async (a: Waiter) => {
      for (const product of ['baklava', 'sutlac']) await send(a, 'Salon 1', product);
      await a.open('Salon 1');
      await a.press('Yazdır');
      await a.press('Mutfak Fişi');
      await changeLine(a, RETURN, a.lines[0], 1);
      // Printed a second time so that the kitchen learns of the return by hand as well, before it
      // is taken back.
      await a.press('Yazdır');
      await a.press('Mutfak Fişi');
      await takesBack(a, { table: 'Salon 1', dice: 1, isDoubleTap: false });
    },
    { customs: ['orders print on payment' as const] },
  ),

  ...Object.fromEntries(
    (['orders print on payment', 'only drinks print with the order'] as const).flatMap((custom) =>
      [['KAPAT'], ['Yazdır', 'Hesap']].map((taps): [string, Scene] => [
        `${custom}, and "${taps.at(-1)}" closes a bill on the house`,
        Object.assign(
          async (a: Waiter) => {
            await send(a, 'Salon 1', 'baklava', 3);
            await a.open('Salon 1');
            // All three units are gifted, so nothing is left to pay and the bill closes without a
            // payment.
            await changeLine(a, GIFT, a.lines[0], 3);
            // Two customs with two ways of closing make four scenes. The scene's name shows just
            // the last tap, so `Hesap` stands for `Yazdır` followed by `Hesap`.
            for (const name of taps) await a.press(name);
          },
          { customs: [custom] },
        ),
      ]),
    ),
  ),

  'a bill whose order slips came with the payment is called back, and more is ordered': Object.assign(
    async (a: Waiter, _: Waiter, c: Waiter) => {
      await send(a, 'Salon 1', 'baklava', 3);
      await a.open('Salon 1');
      await pay(a);
      const [bill] = a.till.restaurant.tickets;
      // Reopens the bill by changing the restaurant's ticket directly instead of tapping through a
      // till. If there is no ticket, the values go to a throwaway object and nothing changes.
      Object.assign(bill ?? {}, { isPaid: false, isHeldOpen: true, returnTicket: true });
      await send(c, 'Salon 1', 'ayran', 2);
      await a.open('Salon 1');
      await pay(a);
    },
    { customs: ['orders print on payment' as const] },
  ),

  'order slips print by hand, after the order was sent, with what is added and what is returned':
    Object.assign(
      async (a: Waiter) => {
        const { slips } = a.till.restaurant;
        await send(a, 'Salon 1', 'baklava', 3);
        await a.till.pause(30 * MINUTE);
        // The first round prints the baklava, adds the sutlac and prints again; the second prints
        // twice with nothing new to tell.
        for (let round = 0; round < 2; round++) {
          await a.open('Salon 1');
          await a.press('Yazdır');
          await a.press('Mutfak Fişi');
          if (!round) (await add(a, 'sutlac', 2)).isSent = true;
          await a.press('Yazdır');
          await a.press('Mutfak Fişi');
          await a.press('Geri');
        }
        // Each round returns one more unit, closes the bill and prints by hand, so each should add
        // one notice.
        for (let round = 0; round < 2; round++) {
          await a.open('Salon 1');
          await changeLine(a, RETURN, a.lines[0], 1);
          await a.press('KAPAT');
          await a.open('Salon 1');
          await a.press('Yazdır');
          await a.press('Mutfak Fişi');
          await a.press('Geri');
          await a.till.pause(30 * MINUTE);
        }
        const dishes = slips.flatMap(({ lines }) => lines.filter((line) => /^\d+x/.test(line))).join();
        // Expects `3x` baklava, `2x` sutlac and two rows of `1x **IADE`, in this order. `[^,]*`
        // stops at the comma that joins the rows, so a repeated row breaks the match.
        if (!/^3x Fist[^,]*,2x Firin[^,]*(,1x \*\*IADE[^,]*){2}$/.test(dishes))
          a.book.problems.push(`printed ${dishes}`);
      },
      { customs: ['order slips print by hand' as const] },
    ),

  'a held order is split off to a table on a slow line, before its slip shows the whole bill': Object.assign(
    async (a: Waiter) => {
      await hold(a);
      await recall(a);
      arrange(a, 'timeout', 1, /change-quantities/);
      // Selects all three units, so the whole held order moves to the table, not a part of it.
      await a.select(a.lines[0], 3);
      await a.press('Bol');
      await a.pressTable('Salon 1');
    },
    { customs: ['order slips show the whole bill' as const] },
  ),

  'two tills close a bill on the house, whose order slips wait for the payment': Object.assign(
    async (a: Waiter, _: Waiter, c: Waiter) => {
      await send(a, 'Salon 1', 'baklava', 3);
      await a.open('Salon 1');
      await changeLine(a, GIFT, a.lines[0], 3);
      // The colleague opens the table after the gift and before the close, and so still shows the
      // bill a minute after it was closed.
      await c.open('Salon 1');
      await a.press('KAPAT');
      await a.till.pause(MINUTE);
      await c.press('KAPAT');
    },
    { customs: ['orders print on payment' as const] },
  ),

  'a dish is returned and the table left, while a colleague shows it': async (a, _, c) => {
    const { slips } = a.till.restaurant;
    await send(a, 'Salon 1', 'baklava', 3);
    await send(a, 'Salon 1', 'sutlac');
    await c.open('Salon 1');
    await a.open('Salon 1');
    // The line is found by its product rather than its position, as the table has two dishes.
    await changeLine(
      a,
      RETURN,
      a.lines.find(({ productId }) => productId === 'sutlac'),
      1,
    );
    await a.press('KAPAT');
    await a.till.pause(MINUTE);
    const order = await add(c, 'baklava', 1);
    await c.press('GÖNDER');
    order.isSent = true;
    // The return notice must print exactly once, although the colleague's till still showed the
    // returned dish when it sent more.
    const notices = slips.filter(({ lines }) => lines.some((line) => line.includes('IADE')));
    if (notices.length !== 1) a.book.problems.push(`told the kitchen ${notices.length} times`);
  },

  'the request that takes an order off hold for its slip is lost': async (a, _, c) => {
    await hold(a);
    await recall(a);
    // Only the first recall is lost, so a later attempt can succeed before the colleague takes
    // over.
    arrange(a, 'never arrives', 1, /recall/);
    await a.press('Yazdır');
    await a.press('Bar Fişi');
    await a.toPlan();
    await a.till.pause(MINUTE);
    await recall(c);
    await pay(c);
  },

  'an order is changed on two tills before its slip has printed': async (a, _, c) => {
    await a.toCounter();
    const order = await add(a, 'ayran', 5);
    // The first payment is refused, which leaves the order open on this till while the colleague
    // changes it.
    arrange(a, '400', 1, /payments/);
    await a.press('NAKİT');
    order.isSent = true;
    // Each round the colleague gifts one unit and the first waiter, whose till has not been told,
    // tries to be paid again.
    for (let gift = 0; gift < 2; gift++) {
      await openAtCounter(c);
      await changeLine(c, GIFT, c.lines[0], 1);
      await a.press('NAKİT');
    }
    // Gifted units are lines of their own by now, so the line to increase has to be one that is
    // not gifted.
    await a.select(a.lines.find(({ isGifted }) => !isGifted));
    await a.press('(+)');
    // The book must follow the tap: five units become six. The gifts do not lower this number,
    // since the dishes are still served.
    order.units++;
    await openAtCounter(c);
    await c.select(c.lines[0], 2);
    await c.press('Bol');
    await c.pressTable('Salon 1');
    await pay(a);
  },

  'a return is taken back that the kitchen heard of together with its order': async (a, _, c) => {
    await send(c, 'Salon 1');
    const order = await sendUnconfirmed(a, 'Salon 1', 'cay', 2);
    await c.open('Salon 1');
    // The second line is the tea, as the colleague's own order came first; both of its units are
    // returned.
    await changeLine(c, RETURN, c.lines[1], 2);
    a.till.line?.arrange();
    // Sent again only after the return, so the till learns of its order and of the return at the
    // same time.
    await a.press('GÖNDER');
    order.isSent = true;
    await takesBack(c, { table: 'Salon 1', dice: 0, isDoubleTap: false });
  },

  'a held order is printed by hand although the cloud cannot take it off hold, and then paid': async (a) => {
    await a.toCounter();
    for (const product of ['ayran', 'baklava']) (await add(a, product, 2)).isHeld = true;
    await a.press('ASKIYA AL');
    for (const order of a.book.orders) order.isSent = true;
    await recall(a);
    arrange(a, 'never arrives', 99, /recall/);
    await a.press('Yazdır');
    await a.press('Bar Fişi');
    // Recalls fail just while the slip is printed by hand; the payment finds a working line.
    a.till.line?.arrange();
    await pay(a);
  },

  'a colleague takes back a return that the kitchen has heard of': async (a, _, c) => {
    await send(a, 'Salon 1', 'baklava', 2);
    await a.open('Salon 1');
    await changeLine(a, RETURN, a.lines[0], 1);
    await a.press('KAPAT');
    await takesBack(c, { table: 'Salon 1', dice: 0, isDoubleTap: false });
    await c.press('KAPAT');
    // The waiter who made the return opens and closes the bill once more, after the colleague has
    // undone it.
    await a.open('Salon 1');
    await a.press('KAPAT');
  },

  'a return is taken back without a response after the kitchen has heard of it': async (a) => {
    for (const product of ['baklava', 'ayran']) await send(a, 'Salon 1', product);
    await a.open('Salon 1');
    await changeLine(a, RETURN, a.lines[0], 1);
    await a.press('KAPAT');
    // Set as a hook because `takesBack` goes to the table by itself. The first two matching
    // requests get through, and the responses from the third on are lost.
    a.onArrival = () => a.till.line?.arrange({ fault: 'response lost', from: 3, times: 99, on: /tickets/ });
    await takesBack(a, { table: 'Salon 1', dice: 0, isDoubleTap: false });
    await a.press('Geri');
    a.till.line?.arrange();
  },

  'a return is taken back after the kitchen has heard of it': async (a) => {
    for (const product of ['baklava', 'ayran']) await send(a, 'Salon 1', product);
    await a.open('Salon 1');
    await changeLine(a, RETURN, a.lines[0], 1);
    // The new dish goes out with the same press as the return, so the kitchen hears of both
    // together.
    (await add(a, 'sutlac', 1)).isSent = true;
    await a.press('GÖNDER');
    await takesBack(a, { table: 'Salon 1', dice: 0, isDoubleTap: false });
    await a.press('Geri');
  },
};
