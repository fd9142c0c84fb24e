/*
 * Plays one simulated day in a restaurant and checks what it leaves behind. A scene drives three
 * waiters on the restaurant's simulated clock, and closing time then ends the planned troubles and
 * settles the open tickets. The audits read the restaurant's records, some of them against the
 * book that the waiters share, and return their findings as text. A planned day is turned into
 * such a scene, in which each waiter works through the deeds of one till. An error thrown on the
 * way ends the day without the audits.
 */
import { checkLocks, checkNotes } from './audit/bills';
import { checkBills, checkCharges, checkSales, checkTerminals } from './audit/money';
import { checkOrders } from './audit/orders';
import { checkPaper } from './audit/paper';
import { checkPlatforms } from './audit/platforms';
import { Book } from './book';
import { atCounter, type Day, type Deed } from './deeds';
import { createDice } from './place/clock';
import type { CustomName } from './place/customs';
import { openRestaurant, type Restaurant } from './place/Restaurant';
import { Till } from './place/Till';
import { checkTables, closeAll, lookAround } from './waiter/closing';
import { DEEDS_BY_NAME } from './waiter/deedsByName';
import { Waiter } from './waiter/Waiter';

const SECOND = 1000;

export interface Outcome {
  problems: string[];
  /** Every tap, request, message and slip. */
  story: string[];
}

export function liveDay({ seed, customs, deeds }: Day): Promise<Outcome> {
  const scene: Scene = async (...waiters) => {
    const deedsOf = (index: number) => deeds.filter(({ till }) => till === index);
    // The waiters overlap on the one clock, while each does the deeds of one till strictly in
    // turn.
    await Promise.all(waiters.map((waiter, index) => work(waiter, deedsOf(index))));
  };
  return playDay(scene, seed, customs);
}

export interface Scene {
  (a: Waiter, b: Waiter, c: Waiter): Promise<void>;
  /** Of the restaurant, if it is not the sample one. */
  customs?: CustomName[];
}

/**
 * Three waiters each have a till, the second one with a payment terminal. A till starts when it is first used. After the
 * scene they close all tickets.
 */
export async function playDay(scene: Scene, seed = 1, customs = scene.customs ?? []): Promise<Outcome> {
  const restaurant = await openRestaurant(seed, customs);
  const book = new Book();
  // The order matters: a deed's `till` is an index into this list. Seed 1 gives the tills the
  // seeds 7, 8 and 9, and seed 2 gives 14, 15 and 16, so no two tills share their dice.
  const waiters: Parameters<Scene> = [
    new Waiter(new Till(restaurant, 'A', 'kasa', undefined, seed * 7), book),
    new Waiter(new Till(restaurant, 'B', 'bahce', restaurant.pavo ?? undefined, seed * 7 + 1), book),
    new Waiter(new Till(restaurant, 'C', 'ust-kat', undefined, seed * 7 + 2), book),
  ];
  const live = async () => {
    await scene(...waiters);
    // Storage survives a power cut, so a till that is dead at this moment still counts.
    const used = waiters.filter(({ till }) => till.storage.size);
    await close(restaurant, used);
  };
  try {
    // This also rejects when no timer is left or the day exceeds its limit, so a waiter who hangs
    // is reported as a problem.
    await restaurant.clock.run(live());
  } catch (error) {
    book.problems.push(`error: ${(error as Error).stack}`);
    return { problems: book.problems, story: restaurant.story };
  }
  const problems = [
    ...book.problems,
    ...checkOrders(restaurant, book),
    ...checkCharges(restaurant, book),
    ...checkPaper(restaurant),
    ...checkPlatforms(restaurant),
    ...checkSales(restaurant),
    ...checkTerminals(restaurant),
    ...checkBills(restaurant, book),
    ...checkLocks(restaurant),
    ...checkNotes(restaurant, book),
    ...restaurant.tills.flatMap(
      ({ name, app }) => app?.leftOver().map((what) => `left over on ${name}: ${what}`) ?? [],
    ),
  ];
  return { problems, story: restaurant.story };
}

async function close(restaurant: Restaurant, waiters: Waiter[]): Promise<void> {
  const { clock } = restaurant;
  restaurant.tell('--- closing time');
  restaurant.printersOff.clear();
  for (const { terminal } of restaurant.tills) {
    // Outcomes scripted for sales that never came would otherwise hit the payments at closing.
    terminal.outcomes.length = 0;
    terminal.queryFaults.length = 0;
  }
  await clock.wait('waiter', 120 * SECOND);
  if (!restaurant.has('no tables')) for (const waiter of waiters) await lookAround(waiter);
  await clock.wait('waiter', 60 * SECOND);
  // `planDay` numbers its deeds from 0 to 26, so 1000 sets the work at closing apart from them.
  for (const { till } of waiters) till.deed = 1000;
  if (waiters[0]) {
    checkTables(waiters[0]);
    await closeAll(waiters[0]);
  }
  // The sale screen settles what the payment terminal has charged.
  for (const waiter of waiters) await waiter.toCounter();
  await clock.wait('waiter', 30 * SECOND);
}

async function work(waiter: Waiter, deeds: Deed[]): Promise<void> {
  const { till } = waiter;
  const { clock } = till.restaurant;
  for (const planned of deeds) {
    const deed = till.restaurant.has('no tables') ? atCounter(planned) : planned;
    // A deed planned for second 40 begins at once if the one before it lasted until second 55, as
    // the wait cannot be negative.
    await clock.wait('waiter', Math.max(0, clock.opening + deed.at * SECOND - clock.now));
    if (deed.printer) switchPrinter(till.restaurant, deed.printer);
    till.tell(`#${deed.no} ${deed.does} ${deed.table}`);
    till.deed = deed.no;
    till.dice = createDice(deed.dice);
    till.terminal.script(...deed.outcomes);
    till.terminal.scriptQueries(
      ...deed.outcomes.filter((outcome) => outcome === 'busy' || outcome === 'inProgress'),
    );
    waiter.hear();
    // Some troubles begin on the way to the ticket.
    const arrange = () => till.line?.arrange(deed.trouble);
    // A dice of 7 starts the trouble now, since 7 % 4 is 3, and a dice of 8 leaves it to the
    // arrival. `arrange` looks up the line only when called, because a restart replaces it.
    if (deed.dice % 4 === 3) arrange();
    else waiter.onArrival = arrange;
    waiter.isImpatient = deed.isImpatient;
    await DEEDS_BY_NAME[deed.does](waiter, deed);
    waiter.isImpatient = false;
    // A deed that never arrived would otherwise pass its trouble on to the next one.
    waiter.onArrival = undefined;
    till.line?.arrange();
    await waiter.toPlan();
    waiter.onLeaving?.();
    waiter.onLeaving = undefined;
  }
}

function switchPrinter({ printersOff, tell }: Restaurant, printer: string): void {
  // `delete` returns true only for a printer that was off, so each call flips the state: the first
  // one switches the printer off, the second one on again.
  const isOn = printersOff.delete(printer);
  if (!isOn) printersOff.add(printer);
  tell(`${printer} is ${isOn ? 'on' : 'off'}`);
}
