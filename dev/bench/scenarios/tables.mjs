/*
 * Measures a plan of 200 tables in two ways: how long it takes to open, and how long a changed
 * card takes to appear after a hub message. The openings are timed from outside by tapping. The
 * updates are timed inside the page, by a temporary replacement of `JSON.parse` that must be in
 * place before the ticket is added.
 */
import { median, ms, report, timeTap } from '../createBench.mjs';

const branch = 'besiktas';

export default async function tables(bench) {
  const { page, control } = await bench.openTill({
    async prepare(control) {
      await control('add-tables', { branch, count: 200 });
      // The even tables from 10 to 200 get a ticket, 96 in all. Tables 1 to 7 stay free for the
      // updates below.
      for (let table = 10; table <= 200; table += 2)
        await control('add-ticket', { branch, tableId: `salon-${table}` });
    },
  });
  const sales = page.getByRole('button', { name: 'Satışlar' });
  const openings = [];
  for (let run = 0; run < 6; run++) {
    if (run) await page.getByRole('button', { name: 'Geri' }).click();
    await page.waitForTimeout(1000);
    openings.push(await timeTap(sales, 'Salon 12'));
  }
  const [first, ...later] = openings;
  report('from "Satışlar" to a plan of 200 tables', `${ms(median(later))}, the first time ${ms(first)}`);

  const updates = [];
  for (let table = 1; table <= 7; table++) {
    await page.waitForTimeout(1000);
    // The amount to wait for differs in each run, so an earlier card cannot end the wait: table 1
    // gives 25 × 11 = 275,00 and table 7 gives 425,00.
    await page.evaluate(watchNextMessage, `${25 * (10 + table)},00`);
    await control('add-ticket', { branch, tableId: `salon-${table}`, teas: 10 + table });
    // The promise was stored on `window` because the message comes only after the watcher's own
    // call has returned.
    updates.push(await page.evaluate(() => window.hubUpdateTime));
  }
  report('from a hub message to the changed card', ms(median(updates)));
}

/** Runs in the page. The clock starts when the hub client parses the message. */
function watchNextMessage(amount) {
  const { parse } = JSON;
  window.hubUpdateTime = new Promise((resolve) => {
    JSON.parse = (text, ...rest) => {
      if (String(text).includes('"target":"tableHub')) {
        // Restored at the first matching message, so one call times one message and the next call
        // finds the real `parse`.
        JSON.parse = parse;
        const start = performance.now();
        const check = () => {
          if (!document.body.textContent.includes(amount)) return requestAnimationFrame(check);
          // A message posted from a frame callback is handled after that callback, which lets the
          // frame be painted before the clock stops.
          const { port1, port2 } = new MessageChannel();
          port1.onmessage = () => resolve(performance.now() - start);
          port2.postMessage(null);
        };
        requestAnimationFrame(check);
      }
      return parse(text, ...rest);
    };
  });
}
