/*
 * Switches printers off and on around orders, returns, splits and payments, and checks what the
 * slips finally show. The restaurant's `printersOff` and `slips` are shared state that the scenes
 * change and read directly. A till's `answer` replies to its questions, and has to be set before
 * the slip fails.
 */
import type { Scene } from '../day';
import { changeLine, RETURN, takesBack } from '../waiter/changing';
import { callBack } from '../waiter/correcting';
import { add, MINUTE, pay, send, split } from './steps';

export const FAILED_SLIPS: Record<string, Scene> = {
  'all printers are off for the first ten minutes after a restart': async (a) => {
    const { till, book } = a;
    const { clock, printersOff } = till.restaurant;
    const questions: string[] = [];
    till.answer = (question) => {
      // Counts the questions about failed slips, and agrees to a question only once no printer is
      // off.
      if (question.startsWith('Fiş yazdırılamadı')) questions.push(question);
      return printersOff.size === 0;
    };
    await send(a, 'Salon 1');
    void till.cutPower();
    for (const printer of ['Mutfak', 'Bar', 'Kasa']) printersOff.add(printer);
    const end = clock.now + 10 * MINUTE;
    // Tables go round in threes and dishes alternate: 0 is baklava on Salon 1, 1 is ayran on Salon
    // 2, 3 is ayran on Salon 1. With half a minute of pause per round there are at most 20 rounds.
    for (let no = 0; clock.now < end; no++) {
      await send(a, `Salon ${(no % 3) + 1}`, no % 2 ? 'ayran' : 'baklava');
      await till.pause(MINUTE / 2);
    }
    printersOff.clear();
    await send(a, 'Salon 1', 'cay');
    await till.pause(2 * MINUTE);
    // Both fewer and more than two questions are a problem.
    if (questions.length !== 2) book.problems.push(`${questions.length} questions`);
  },

  'a return is taken back of which the kitchen could not be told': async (a, _, c) => {
    const { printersOff, slips } = a.till.restaurant;
    for (const product of ['baklava', 'ayran']) await send(a, 'Salon 1', product);
    await c.open('Salon 1');
    await changeLine(c, RETURN, c.lines[0], 1);
    printersOff.add('Mutfak');
    await c.press('KAPAT');
    await c.till.pause(MINUTE);
    printersOff.clear();
    await takesBack(c, { table: 'Salon 1', dice: 0, isDoubleTap: false });
    await c.press('KAPAT');
    await c.till.pause(MINUTE);
    const { length: count } = slips.filter(({ lines }) => lines.some((line) => line.includes('Baklava')));
    // Only the original order slip may name the dish: neither the return nor its undoing may print
    // once the printer is back.
    if (count !== 1) c.book.problems.push(`the dish was printed ${count} times`);
  },

  'a paid bill is called back and closed again before its kitchen slip can print': Object.assign(
    async (...[a, , c]: Parameters<Scene>) => {
      // Inside `Object.assign` the parameters get no type from the record, hence
      // `Parameters<Scene>` above. The result is the function itself with `customs` attached.
      const { till } = a;
      till.restaurant.printersOff.add('Mutfak');
      await send(a, 'Salon 1');
      await a.open('Salon 1');
      await pay(a);
      await c.toPlan();
      for (const ticket of till.restaurant.bills) await callBack(c, ticket);
      await c.press('KAPAT');
      till.restaurant.printersOff.clear();
      await send(a, 'Salon 2', 'sutlac');
      await a.open('Salon 2');
      await pay(a);
    },
    { customs: ['only drinks print with the order' as const, 'order slips show the whole bill' as const] },
  ),

  'a dish is split off whose slip has failed': async (a) => {
    const { printersOff, slips } = a.till.restaurant;
    a.till.answer = (question) => !question.startsWith('Fiş yazdırılamadı');
    printersOff.add('Mutfak');
    await send(a, 'Salon 1', 'baklava', 3);
    await split(a, 'Salon 1', 1);
    await a.pressTable('Salon 2');
    await a.till.pause(10_000);
    printersOff.clear();
    await send(a, 'Salon 2', 'sutlac');
    // Keeps only the rows that start with a quantity, such as `1x`. One of three units was split
    // off, so one may print along with the new dish, and the two left behind may not.
    const rows = slips.flatMap(({ lines }) => lines.filter((line) => /^\d+x/.test(line))).join();
    if (rows !== '1x Fistikli Baklava (Normal),1x Firin Sutlac (Normal)')
      a.book.problems.push(`printed ${rows}`);
  },

  'some units are returned whose slip has failed': async (a) => {
    const { printersOff, slips } = a.till.restaurant;
    a.till.answer = (question) => !question.startsWith('Fiş yazdırılamadı');
    await send(a, 'Salon 2');
    printersOff.add('Mutfak');
    await send(a, 'Salon 1', 'baklava', 3);
    await a.open('Salon 1');
    await changeLine(a, RETURN, a.lines[0], 1);
    printersOff.clear();
    // Three units less one returned leave `2x` for the first slip after the printer is back. The
    // second round expects the new dish alone, as the rest has printed by then.
    for (const rest of ['2x Fistikli Baklava (Normal),', '']) {
      (await add(a, 'sutlac', 1)).isSent = true;
      await a.press('GÖNDER');
      const dishes = slips.at(-1)?.lines.filter((line) => /^\d+x/.test(line));
      if (dishes?.join() !== `${rest}1x Firin Sutlac (Normal)`) a.book.problems.push(`printed ${dishes}`);
      await a.till.pause(30 * MINUTE);
      await a.open('Salon 1');
    }
  },
};
