/*
 * Plays scenes in which a bill gets gifts, returns, discounts, notes or another customer while a
 * second till works on it or the line is bad. The order of steps makes the conflict: a till opens
 * the bill first, the bill then changes elsewhere, and the till acts on what it still shows.
 * Presses that must overlap are started without await and awaited at the end. Where a scene taps
 * by hand what a helper would do, it also has to keep the book by hand.
 */
import type { Scene } from '../day';
import { changeLine, customerChanges, GIFT, notes, RETURN, takesBack } from '../waiter/changing';
import { paysPart } from '../waiter/paying';
import type { Waiter } from '../waiter/Waiter';
import { add, arrange, discount, MINUTE, move, pay, payPart, send } from './steps';

/**
 * Passed as dice to both paysPart and customerChanges. The scenes with two customers need these
 * numbers to lead to different ones in both.
 */
const [ON_AYSE, ON_CAN] = [5, 11];

/**
 * Ends on the plan, so a scene has to open the bill again before it goes on with it.
 */
async function oweHalf(waiter: Waiter, table: string, dice: number): Promise<void> {
  await paysPart(waiter, { table, dice, isDoubleTap: false });
  await waiter.toPlan();
}

export const CHANGING: Record<string, Scene> = {
  'a return is taken back on a later visit': async (a) => {
    for (const product of ['baklava', 'sutlac']) await send(a, 'Salon 1', product);
    await a.open('Salon 1');
    await changeLine(a, RETURN, a.lines[0], 1);
    await takesBack(a, { table: 'Salon 1', dice: 1, isDoubleTap: false });
  },

  'a bill is changed on a till that has not noticed its payment': async (a, _, c) => {
    await send(a, 'Salon 1', 'baklava', 4);
    await c.open('Salon 1');
    await a.open('Salon 1');
    await pay(a);
    await c.till.pause(5 * MINUTE);
    // The line comes from the screen as it was before the payment.
    await c.select(c.lines[0], 1);
    await c.press('Ikram');
  },

  'a bill is paid while a gift waits for a slow response': async (a, _, c) => {
    await send(a, 'Salon 1', 'baklava', 4);
    await c.open('Salon 1');
    await a.open('Salon 1');
    await c.select(c.lines[0], 1);
    // Arranged after the selection, so that the slow read is the one for the gift. It takes at
    // least 2 seconds, in which the other till pays.
    arrange(c, 'slow', 1, /GET .*tickets\//);
    const gift = c.press('Ikram');
    await pay(a);
    await gift;
  },

  'a discount is given on a till that can only read the list of open bills after a payment elsewhere': async (
    a,
    _,
    c,
  ) => {
    await send(a, 'Salon 1');
    for (const waiter of [a, c]) await waiter.open('Salon 1');
    await pay(a);
    // The pattern wants a slash after "tickets", so it stops reads of a single bill but not
    // get-all-open-tickets.
    arrange(c, 'never arrives', 2, /GET .*tickets\//);
    await discount(c, '110');
  },

  'a discount leaves less than a colleague has been paid': async (a, _, c) => {
    await send(a, 'Salon 1');
    for (const waiter of [a, c]) await waiter.open('Salon 1');
    await payPart(c, '120');
    // Only the first read fails, so the discount starts without news of the 120 that the colleague
    // has just taken.
    arrange(a, 'never arrives', 1, /GET .*tickets\//);
    await discount(a, '110');
  },

  'another dish is tapped before the dialog with the reasons opens': async (a) => {
    const order = await send(a, 'Salon 1', 'baklava', 3);
    await send(a, 'Salon 1', 'sutlac');
    await a.open('Salon 1');
    await a.select(a.lines[0], 1);
    arrange(a, 'slow', 1, /lookups/);
    // The book has to expect one wasted portion, and the scene notes it here because it taps the
    // buttons itself instead of calling changeLine.
    a.book.changes.push({ ...a.till.moment, order, state: 'Wasted', units: 1, isDone: true });
    // Without a pause, the next tap lands while the reasons are still loading. The waste must
    // still go to the dish that was selected first.
    await a.tap('Zayi', { pause: 0 });
    await a.tap(/^1 Fırın Sütlaç/);
    await a.till.pause(20_000);
    await a.tap('Döküldü');
    await a.press('Kaydet');
  },

  'a gift takes more than is left to pay, while the next dish is not sent yet': async (a) => {
    await send(a, 'Salon 1', 'baklava', 3);
    await a.open('Salon 1');
    await payPart(a, '250');
    await a.press('Kapat');
    const order = await add(a, 'sutlac', 1);
    // Looks for the line that the cloud already has, since the dish just added stands among the
    // lines too.
    await a.select(
      a.lines.find(({ isSendDb }) => isSendDb),
      2,
    );
    await a.press('Ikram');
    await a.press('GÖNDER');
    // The dish was added without send, so the book learns only here that it went out.
    order.isSent = true;
  },

  'a note is written while another till reads the last one on a slow line': async (a, _, c) => {
    await send(a, 'Salon 1');
    // The dialog reads the note when it opens and before it saves.
    a.onArrival = () => a.till.line?.arrange({ fault: 'slow', from: 2, times: 1, on: /GET .*tickets\// });
    // The cloud answers the slow read at once and only the way back takes long, so this till can
    // receive a note that is older than the one saved meanwhile.
    const slow = notes(a, { no: 1, table: 'Salon 1', isDoubleTap: false });
    await notes(c, { no: 2, table: 'Salon 1', isDoubleTap: false });
    await slow;
  },

  'a note is written while another till cannot read the last one': async (a, _, c) => {
    await send(a, 'Salon 1');
    await a.open('Salon 1');
    await notes(c, { no: 1, table: 'Salon 1', isDoubleTap: false });
    // Only reads fail, and the cloud would still accept a write. The first press of Ekle therefore
    // meets a note that cannot be read, the second one a working line.
    arrange(a, 'response lost', 99, /GET/);
    await a.press('Adisyon Notu');
    await a.type('alerji 2');
    await a.press('Ekle');
    a.till.line?.arrange();
    await a.press('Ekle');
  },

  'the customer is taken off a bill with a debt': async (a) => {
    await send(a, 'Salon 1', 'baklava', 2);
    await oweHalf(a, 'Salon 1', ON_AYSE);
    await customerChanges(a, { table: 'Salon 1', dice: ON_AYSE });
  },

  'a bill with a debt is merged into one that cannot be read': async (a, _, c) => {
    await send(a, 'Salon 1', 'baklava', 2);
    await send(c, 'Salon 2', 'baklava', 2);
    await oweHalf(a, 'Salon 1', ON_AYSE);
    await customerChanges(c, { table: 'Salon 2', dice: ON_CAN });
    await a.open('Salon 1');
    await a.press('Masa Degistir');
    // Arranged after the button is pressed, so that the fault meets the first read of a bill from
    // here on.
    arrange(a, 'never arrives', 1, /GET .*tickets\//);
    await a.pressTable('Salon 2');
  },

  'a bill with a debt is merged into the bill of another customer': async (a, _, c) => {
    await send(a, 'Salon 1', 'baklava', 2);
    await send(c, 'Salon 2', 'baklava', 2);
    await oweHalf(a, 'Salon 1', ON_AYSE);
    // Each bill now has a debt of its own customer, so the merge brings two debtors together.
    await oweHalf(c, 'Salon 2', ON_CAN);
    await a.open('Salon 1');
    await move(a, 'Salon 2');
  },

  'a dish is gifted beside new lines, though another till has printed the bill': async (a, b) => {
    await send(a, 'Salon 1');
    await a.open('Salon 1');
    await add(a, 'cay', 1);
    await b.open('Salon 1');
    await b.press('Yazdır');
    await b.press('Hesap');
    // This till opened the bill before the other one printed it. The first line must be the dish
    // already sent, as the tea is still new.
    await changeLine(a, GIFT, a.lines[0], 1);
  },
};
