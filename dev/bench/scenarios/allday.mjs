/*
 * Checks that a till does not slow down or gather memory over a long day. It makes 200 table sales
 * in one page that is never reloaded, and compares heap, listeners, timers and nodes after sale 20
 * with those after sale 200. Two functions run inside the page: one is installed before the
 * application loads and tracks its timers, the other performs a sale by clicking through the
 * screens. The first 20 sales let caches and lazily loaded code settle before the baseline is
 * taken.
 */
import { median, ms, report } from '../createBench.mjs';

const [WARM_UP, SALES] = [20, 200];
/** Toasts and delayed writes of the last sale are over after this time. */
const SETTLE_MS = 6000;

export default async function allday(bench) {
  // Counts the messages sent to the print socket, which is answered here and needs no printer.
  let slips = 0;
  const { page, devtools } = await bench.openTill({
    async prepare(_control, page) {
      // An init script runs before the page's own scripts, so the application already gets the
      // tracked timer functions.
      await page.addInitScript(trackTimers);
      await page.routeWebSocket('ws://localhost:5001/print', (socket) => socket.onMessage(() => slips++));
    },
  });
  // openTill leaves the processor slowed; rate 1 brings back full speed.
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 1 });
  await devtools.send('Performance.enable');
  await page.getByRole('button', { name: 'Satışlar' }).click();

  const times = [];
  async function sellUpTo(count) {
    // Continues from the sales already made, so the second call adds 180 and not 200. The tables
    // rotate from Salon 1 to Salon 5.
    while (times.length < count) times.push(await page.evaluate(sell, `Salon ${1 + (times.length % 5)}`));
    return measure(page, devtools);
  }
  const early = await sellUpTo(WARM_UP);
  const late = await sellUpTo(SALES);

  // A heap that goes from 50 to 55 MB is reported as 10 %.
  const growth = `${(100 * (late.heap / early.heap - 1)).toFixed(0)} %`;
  const megabytes = ({ heap }) => `${(heap / 2 ** 20).toFixed(1)} MB`;
  report(`${SALES} table sales, not slowed`, `${slips} print jobs`);
  report(
    `heap after ${WARM_UP} and ${SALES} (at most 20 % more)`,
    `${megabytes(early)}, ${megabytes(late)}: ${growth}`,
  );
  for (const what of ['listeners', 'timers', 'nodes'])
    report(`${what} (no more)`, `${early[what]}, ${late[what]}`);
  report(
    `one of the first and of the last ${WARM_UP} sales`,
    `${ms(median(times.slice(0, WARM_UP)))}, ${ms(median(times.slice(-WARM_UP)))}`,
  );
}

async function measure(page, devtools) {
  // Without this wait, timers and nodes of the last sale would be counted as if they had been
  // kept.
  await page.waitForTimeout(SETTLE_MS);
  // Detached nodes take more than one collection.
  for (let run = 0; run < 3; run++) await devtools.send('HeapProfiler.collectGarbage');
  const { metrics } = await devtools.send('Performance.getMetrics');
  const metric = (wanted) => metrics.find(({ name }) => name === wanted).value;
  return {
    heap: metric('JSHeapUsedSize'),
    listeners: metric('JSEventListeners'),
    nodes: metric('Nodes'),
    timers: await page.evaluate(() => window.pendingTimers.size),
  };
}

/** Runs in the page: orders at a table, sends the order, opens it again and pays in cash. Returns the time taken. */
async function sell(table) {
  // The function is sent to the page as source text, so it can use only its argument and what the
  // page itself offers.
  const start = performance.now();
  async function find(selector, text, detail = '') {
    // Skips hidden, disabled and busy elements, as a user could not tap them. An aria-label is
    // preferred to the text for the start of the name, while `detail` is looked for in the text.
    const matches = (element) =>
      (element.ariaLabel ?? element.textContent).startsWith(text) &&
      element.textContent.includes(detail) &&
      element.checkVisibility() &&
      !element.closest('[aria-hidden=true], [aria-disabled=true], [aria-busy=true], :disabled');
    // The minute is counted from the start of the sale and shared by all its steps.
    while (performance.now() - start < 60_000) {
      await new Promise(requestAnimationFrame);
      const found = [...document.querySelectorAll(selector)].find(matches);
      if (found) return found;
    }
    throw new Error(`"${text}" did not appear on: ${document.body.textContent}`);
  }
  const BUTTON = ':is(button, [role=button])';
  const tap = async (text, within = '') => (await find(`${within} ${BUTTON}`, text)).click();

  for (const text of [table, 'Tatlılar', 'Künefe', 'GÖNDER']) await tap(text);
  // The amount on the table's button shows that the sent order has reached the table list; only
  // then is the table opened again.
  (await find(BUTTON, table, '240,00')).click();
  await find('[data-testid=ticket-total]', '₺240');
  await tap('ÖDEME AL');
  await tap('Nakit', '[role=dialog]');
  // The sale ends on the table list, which is where the next one begins.
  await find('[role=heading]', 'MASA LİSTESİ');
  return performance.now() - start;
}

/** Runs in the page: keeps the ids of the timeouts and intervals that have neither fired nor been cleared. */
function trackTimers() {
  const pending = new Map();
  window.pendingTimers = pending;
  // The browser's own functions are kept before they are replaced, otherwise the wrappers would
  // call themselves.
  const { setTimeout, setInterval, clearTimeout } = window;
  window.setTimeout = (callback, delay, ...args) => {
    const id = setTimeout(() => {
      // Removed before the callback runs, so a callback that sets a new timeout adds just that
      // one. An interval has no such step and stays until it is cleared.
      pending.delete(id);
      callback(...args);
    }, delay);
    pending.set(id, delay);
    return id;
  };
  window.setInterval = (callback, delay, ...args) => {
    const id = setInterval(callback, delay, ...args);
    pending.set(id, delay);
    return id;
  };
  window.clearTimeout = (id) => {
    pending.delete(id);
    clearTimeout(id);
  };
  // Timeouts and intervals share one set of ids in browsers, so one function can clear both.
  window.clearInterval = window.clearTimeout;
}
