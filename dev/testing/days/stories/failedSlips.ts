import type { Scene } from '../day';
import { MINUTE, send } from './steps';

export const FAILED_SLIPS: Record<string, Scene> = {
  'all printers are off for the first ten minutes after a restart': async (a) => {
    const { till, book } = a;
    const { clock, printersOff } = till.restaurant;
    const questions: string[] = [];
    till.answer = (question) => {
      if (question.startsWith('Fiş yazdırılamadı')) questions.push(question);
      return printersOff.size === 0;
    };
    await send(a, 'Salon 1');
    void till.cutPower();
    for (const printer of ['Mutfak', 'Bar', 'Kasa']) printersOff.add(printer);
    const end = clock.now + 10 * MINUTE;
    for (let no = 0; clock.now < end; no++) {
      await send(a, `Salon ${(no % 3) + 1}`, no % 2 ? 'ayran' : 'baklava');
      await till.pause(MINUTE / 2);
    }
    printersOff.clear();
    await send(a, 'Salon 1', 'cay');
    await till.pause(2 * MINUTE);
    if (questions.length !== 2) book.problems.push(`${questions.length} questions`);
  },
};
