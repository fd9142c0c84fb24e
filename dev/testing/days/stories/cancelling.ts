/*
 * Plays scenes in which a bill is cancelled while a till pays it, splits it, gifts from it or
 * cannot read it. Most scenes bring the tills to different views of the same bill, then cancel,
 * and arrange a fault just before the step that it should hit. Some add their own findings to the
 * problems of the book.
 */
import type { Scene } from '../day';
import { changeLine, GIFT, RETURN } from '../waiter/changing';
import { arrange, expectFree, hold, MINUTE, MORE_TO_PAY, pay, recall, send, split } from './steps';

export const CANCELLING: Record<string, Scene> = {
  'a bill is paid on a till that has not noticed its cancellation': async (a, _, c) => {
    await send(a, 'Salon 1');
    // Both tills show the bill before it is cancelled, so the second one pays from an outdated
    // screen.
    for (const waiter of [a, c]) await waiter.open('Salon 1');
    await a.press('Adisyon Iptal');
    await c.till.pause(5 * MINUTE);
    await pay(c);
  },

  ...Object.fromEntries(
    Object.entries({
      'the bill': /GET .*tickets\//,
      'the list of open ones': /get-all-open-tickets/,
    }).map(([what, on]): [string, Scene] => [
      `a bill is paid after its cancellation, and ${what} cannot be read`,
      async (a, _, c) => {
        await send(a, 'Salon 1');
        for (const waiter of [a, c]) await waiter.open('Salon 1');
        await a.press('Adisyon Iptal');
        // Arranged only after the bill is open, so that opening it does not use up the fault. It
        // strikes once, and a second attempt gets through.
        arrange(c, 'never arrives', 1, on);
        await pay(c);
      },
    ]),
  ),

  'split lines are put back after their bill was cancelled and the table has new guests': async (a, _, c) => {
    await send(a, 'Salon 1', 'baklava', 2);
    await split(a, 'Salon 1', 1);
    await c.open('Salon 1');
    await c.press('Adisyon Iptal');
    // The new guests must sit down before the split is given up, or the lines would return to an
    // empty table.
    await send(c, 'Salon 1');
    await a.press('İptal');
  },

  'a table is tapped just after another till has cancelled its bill': async (a, _, c) => {
    await send(a, 'Salon 1');
    await a.open('Salon 1');
    await c.toPlan();
    // Not awaited, so that the other waiter can tap the table 1050 ms after this press began. It
    // is awaited at the end, so that the scene does not finish before it.
    const cancelled = a.press('Adisyon Iptal');
    await c.till.pause(1050);
    await c.pressTable('Salon 1');
    await pay(c);
    await cancelled;
  },

  'a bill is paid that another till has cancelled, while the list of open ones is slow': async (a, _, c) => {
    await send(a, 'Salon 1');
    await a.open('Salon 1');
    await c.open('Salon 1');
    await c.press('Adisyon Iptal');
    arrange(a, 'slow', 1, /get-all-open-tickets/);
    await pay(a);
  },

  'a bill is cancelled whose gift was just taken back, and the open bills cannot be read': async (a) => {
    await send(a, 'Salon 1');
    await a.open('Salon 1');
    await changeLine(a, GIFT, a.lines[0], 1);
    // Lasts until arrange is called without a trouble below; 99 only has to be more than the
    // requests until then.
    arrange(a, 'never arrives', 99, /regions|get-all-open-tickets/);
    // The step is looked up by its name, so renaming it there would skip it here without an error.
    await MORE_TO_PAY['its gift is taken back']?.(a);
    await a.press('Adisyon Iptal');
    a.till.line?.arrange();
    await a.till.pause(MINUTE);
    expectFree(a, 'Salon 1');
  },

  'a bill is paid that another till has just cancelled, and the plan is slow': async (a, _, c) => {
    await send(a, 'Salon 1');
    await c.open('Salon 1');
    await a.open('Salon 1');
    await a.press('Adisyon Iptal');
    arrange(c, 'slow', 1, /regions\/tables/);
    await c.press('NAKİT');
  },

  'a bill is paid that another till has just cancelled, and only the plan can be read': async (a, _, c) => {
    await send(a, 'Salon 1');
    await c.open('Salon 1');
    await a.open('Salon 1');
    await a.press('Adisyon Iptal');
    // A 400 never reaches the cloud's data. The pattern fits both a single bill and the list of
    // open ones, but not regions/tables, so the plan stays readable.
    arrange(c, '400', 2, /GET .*ticket/);
    await c.press('NAKİT');
  },

  'a bill is cancelled, and the open bills cannot be read for a while': async (a) => {
    const { slips, tickets } = a.till.restaurant;
    await send(a, 'Salon 1', 'baklava', 3);
    await a.open('Salon 1');
    void a.tap('Adisyon Iptal');
    // The reads may fail only once the cloud has cancelled the bill, so this looks at the cloud's
    // own ticket every 50 ms instead of waiting for the press to end.
    while (!tickets[0]?.isCanceled) await a.till.pause(50);
    arrange(a, 'never arrives', 99, /get-all-open-tickets|tables/);
    await a.till.pause(MINUTE);
    a.till.line?.arrange();
    // Counts the slips of the whole scene, the one for the order included.
    if (slips.length !== 2) a.book.problems.push(`${slips.length} slips`);
  },

  'a bill is cancelled whose dishes are being cooked, one of them just returned, and a held order': async (
    a,
  ) => {
    const { slips } = a.till.restaurant;
    await send(a, 'Salon 1', 'baklava', 3);
    await a.open('Salon 1');
    await changeLine(a, RETURN, a.lines[0], 1);
    await a.press('Adisyon Iptal');
    await a.press('Tamam');
    await a.till.pause(MINUTE);
    await hold(a);
    await recall(a);
    await a.press('Adisyon Iptal');
    await a.press('Tamam');
    await a.till.pause(MINUTE);
    const told = slips.flatMap(({ lines }) => lines.filter((line) => line.includes('IADE')));
    // The kitchen must hear of all three portions in a single line. A 1x for the return and a 2x
    // for the cancellation would fail, and so would any line for the held order, which was never
    // sent.
    if (told.join() !== '3x **IADE**Fistikli Baklava (Normal)')
      a.book.problems.push(`told the kitchen: ${told.join()}`);
  },

  'a bill is cancelled before the card payment for it is booked': async (a, b) => {
    await send(a, 'Salon 1');
    await b.open('Salon 1');
    // The power goes before the cloud handles the payment, so the other till can still cancel the
    // bill.
    arrange(b, 'restart before', 1, /add-payment-list/);
    await b.press('K.KARTI');
    await a.open('Salon 1');
    await a.press('Adisyon Iptal');
    await b.toPlan();
    await b.toCounter();
  },
};
