import { checkBills, checkCharges, checkTerminals } from './audit/money';
import { checkOrders } from './audit/orders';
import { Book } from './book';
import type { Deed } from './deeds';
import { createDice } from './place/clock';
import { openRestaurant, type Restaurant } from './place/Restaurant';
import { Till } from './place/Till';
import { closeAll, lookAround } from './waiter/closing';
import { DEEDS_BY_NAME } from './waiter/deedsByName';
import { Waiter } from './waiter/Waiter';

const SECOND = 1000;

export interface Outcome {
  problems: string[];
  /** Every tap, request, message and slip. */
  story: string[];
}

/** Three waiters live through the day, each at a till; the second till has a payment terminal. */
export async function liveDay(deeds: Deed[], seed: number): Promise<Outcome> {
  const restaurant = await openRestaurant(seed);
  const book = new Book();
  const waiters = [
    new Till(restaurant, 'A', 'kasa', false, seed * 7),
    new Till(restaurant, 'B', 'bahce', true, seed * 7 + 1),
    new Till(restaurant, 'C', 'ust-kat', false, seed * 7 + 2),
  ].map((till) => new Waiter(till, book));
  try {
    await restaurant.clock.run(live(restaurant, waiters, deeds));
  } catch (error) {
    book.problems.push(`error: ${(error as Error).stack}`);
    return { problems: book.problems, story: restaurant.story };
  }
  const problems = [
    ...book.problems,
    ...checkOrders(restaurant, book),
    ...checkCharges(restaurant, book),
    ...checkTerminals(restaurant),
    ...checkBills(restaurant, book),
    ...restaurant.tills.flatMap(
      ({ name, app }) => app?.leftOver().map((what) => `left over on ${name}: ${what}`) ?? [],
    ),
  ];
  return { problems, story: restaurant.story };
}

async function live(restaurant: Restaurant, waiters: Waiter[], deeds: Deed[]): Promise<void> {
  const { clock } = restaurant;
  await Promise.all(
    waiters.map((waiter, index) =>
      work(
        waiter,
        deeds.filter(({ till }) => till === index),
      ),
    ),
  );

  restaurant.tell('--- closing time');
  restaurant.printersOff.clear();
  const lookAroundEverywhere = async () => {
    for (const waiter of waiters) await lookAround(waiter);
  };
  await clock.wait('waiter', 120 * SECOND);
  await lookAroundEverywhere();
  await clock.wait('waiter', 60 * SECOND);
  for (const { till } of waiters) till.deed = 1000;
  if (waiters[0]) await closeAll(waiters[0]);
  await lookAroundEverywhere();
  await clock.wait('waiter', 30 * SECOND);
}

async function work(waiter: Waiter, deeds: Deed[]): Promise<void> {
  const { till } = waiter;
  const { clock } = till.restaurant;
  await till.start();
  for (const deed of deeds) {
    await clock.wait('waiter', Math.max(0, clock.opening + deed.at * SECOND - clock.now));
    if (deed.printer) switchPrinter(till.restaurant, deed.printer);
    till.tell(`#${deed.no} ${deed.does} ${deed.table}`);
    till.deed = deed.no;
    till.dice = createDice(deed.dice);
    till.terminal.script(...deed.outcomes);
    waiter.hear();
    // Some troubles begin on the way to the ticket.
    const arrange = () => till.line?.arrange(deed.trouble);
    if (deed.dice % 4 === 3) arrange();
    else waiter.onArrival = arrange;
    await DEEDS_BY_NAME[deed.does](waiter, deed);
    waiter.onArrival = undefined;
    till.line?.arrange();
    await waiter.toPlan();
  }
}

function switchPrinter({ printersOff, tell }: Restaurant, printer: string): void {
  const isOn = printersOff.delete(printer);
  if (!isOn) printersOff.add(printer);
  tell(`${printer} is ${isOn ? 'on' : 'off'}`);
}
