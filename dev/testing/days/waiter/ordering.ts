/*
 * Enters dishes and gets them off the screen by sending them, putting them on hold or taking
 * payment at once. New orders are added to the screen, a button is pressed, and what the till
 * shows afterwards decides whether confirm marks them as sent. A held order can be opened again
 * from its list, where the dice pick what happens to it next. The shared state is the book's
 * orders, whose marks tie them to lines on the till.
 */
import { markOf, type Order } from '../book';
import type { Deed } from '../deeds';
import type { Button } from '../place/drawn';
import { changeSome, GIFT, printSlips } from './changing';
import { splitLine } from './moving';
import { payAll } from './paying';
import type { Waiter } from './Waiter';

const confirm = (orders: Order[]): void => {
  for (const order of orders) order.isSent = true;
};

/** Sends an order. After an error the waiter looks at the table again and orders only what is missing. */
export async function orders(waiter: Waiter, deed: Deed): Promise<void> {
  const { till } = waiter;
  const wanted = waiter.newOrders(deed);
  // A visit on which the table does not open also uses up one of the six.
  for (let visit = 0; visit < 6; visit++) {
    if (!(await waiter.open(deed.table))) continue;
    const missing = wanted.filter((order) => !waiter.linesOf(order).length && !isElsewhere(waiter, order));
    // The first visit never ends here. Later, lines that are present but unsent skip the adding
    // below and go straight to the send button again.
    if (visit && !missing.length && waiter.lines.every(({ isSendDb }) => isSendDb)) {
      till.tell(' sees that everything is there');
      return confirm(wanted);
    }
    if (missing.length && waiter.isLocked()) break;
    for (const order of missing) {
      // The new mark is built from the first one, so an order marked "a" holds "a", "a-1" and
      // "a-2" after being added on three visits. The old marks stay, because a line from an
      // earlier attempt may still turn up and has to be recognised.
      if (visit) order.marks.push(`${order.marks[0]}-${visit}`);
      await waiter.add(order);
    }
    if (missing.some((order) => !waiter.linesOf(order).length)) {
      // The lock may show only after the bill has been read.
      if (waiter.isLocked()) break;
      continue;
    }
    if (!visit && deed.dice % 4 === 0 && (await waiter.tap('(+)', { patience: 0 }))) {
      // The tap raised a quantity on the screen, so the book takes over the number shown there, or
      // keeps its own if the line is gone.
      for (const order of missing) order.units = waiter.linesOf(order)[0]?.quantity ?? order.units;
    }
    if (deed.dice % 2 && till.restaurant.has('order slips print by hand')) await printSlips(waiter);
    for (let press = 0; press < (deed.isPersistent ? 4 : 1); press++) {
      if (!(await waiter.press(/^(GÖNDER|KAPAT)$/, { isTwice: deed.isDoubleTap }))) break;
      if (waiter.isAtPlan()) return confirm(wanted);
      // The button was pressed but the table plan did not appear, so the order may or may not have
      // been stored.
      for (const order of wanted) order.isDoubtful = true;
      if (!waiter.isOn()) break;
      till.tell(` still sees the order: ${waiter.hear().join(' | ')}`);
    }
  }
  till.tell(' gives up');
}

/** The colleague who moved, split or closed the ticket says where the lines are. */
function isElsewhere({ till, ticket }: Waiter, { marks }: Order): boolean {
  const isHere = (ticketId: string) => ticketId === ticket?.id;
  return till.restaurant.lines.some((line) => marks.includes(markOf(line)) && !isHere(line.ticketId));
}

/** Adds dishes to the order on the screen. */
export async function addAndSend(waiter: Waiter, deed: Deed): Promise<void> {
  const wanted = waiter.newOrders(deed);
  for (const order of wanted) await waiter.add(order);
  await waiter.press(/^(GÖNDER|KAPAT)$/);
  // An order without lines on the screen passes as well, since every is true for an empty list.
  const isSent =
    waiter.isOn() && wanted.every((order) => waiter.linesOf(order).every((line) => line.isSendDb));
  if (isSent) confirm(wanted);
}

export async function holds(waiter: Waiter, deed: Deed): Promise<void> {
  if (!(await waiter.toCounter())) return;
  await addAndHold(waiter, deed);
}

async function addAndHold(waiter: Waiter, deed: Deed): Promise<void> {
  const wanted = waiter.newOrders(deed);
  for (const order of wanted) await waiter.add(order);
  await hold(waiter, deed, wanted);
}

/** The order on the screen is put on hold. */
export function noteHold({ lines, book }: Waiter): void {
  // Goes by the lines on the screen, so it also covers orders that were entered before this deed.
  for (const line of lines) {
    const order = book.orderOf(line);
    if (order) order.isHeld = true;
  }
}

/**
 * Called without new orders, as for a recalled one, it has nothing to confirm. An emptied screen
 * is the sign that the hold worked.
 */
async function hold(waiter: Waiter, { isDoubleTap }: Deed, wanted: Order[] = []): Promise<void> {
  const { till } = waiter;
  noteHold(waiter);
  for (let press = 0; press < 5; press++) {
    if (!(await waiter.press('ASKIYA AL', { isTwice: isDoubleTap }))) return;
    if (!waiter.isOn()) return;
    if (!waiter.lines.length) return confirm(wanted);
    till.tell(` still sees the order: ${waiter.hear().join(' | ')}`);
    await till.pause(3000);
  }
}

export async function takesAway(waiter: Waiter, deed: Deed): Promise<void> {
  if (!(await waiter.toCounter())) return;
  const wanted = waiter.newOrders(deed);
  for (const order of wanted) await waiter.add(order);
  if (await payAll(waiter, deed)) confirm(wanted);
}

const HELD_ORDER_DEEDS: ((waiter: Waiter, deed: Deed) => Promise<unknown>)[] = [
  payAll,
  payAll,
  addAndHold,
  hold,
  toTable,
  // Only looks at it.
  (waiter) => waiter.press('KAPAT', { patience: 0 }),
  // Changes its mind on the table plan.
  (waiter) => waiter.press('Masa Sec', { patience: 1000 }),
  splitLine,
  changeSome(GIFT),
];

export async function recalls(waiter: Waiter, deed: Deed): Promise<void> {
  const choose = (rows: Button[]) => {
    const held = rows.filter(({ name }) => /Adisyon #/.test(name));
    // With no held orders the divisor becomes 1 and the result is undefined, which makes
    // openListed close the dialog.
    return held[deed.dice % (held.length || 1)];
  };
  if (!(await waiter.toCounter()) || !(await openListed(waiter, /Askida Adisyon$/, choose))) return;
  // Dividing by 11 lets the deed vary separately from the row: dice 35 with two held orders takes
  // row 35 % 2 = 1 and deed 3, hold.
  await HELD_ORDER_DEEDS[Math.floor(deed.dice / 11) % HELD_ORDER_DEEDS.length]?.(waiter, deed);
}

async function toTable(waiter: Waiter, { target }: Deed): Promise<void> {
  await waiter.press('Masa Sec', { patience: 1000 });
  if (waiter.isAtPlan()) await waiter.pressTable(target);
}

/** Opens the chosen row of a list of orders. */
export async function openListed(
  waiter: Waiter,
  list: string | RegExp,
  choose: (rows: Button[]) => Button | undefined,
): Promise<boolean> {
  if (!(await waiter.press(list, { patience: 3000 }))) return false;
  const row = choose(waiter.buttons());
  waiter.till.tell(` opens ${row?.name ?? 'nothing'}`);
  if (!row) await waiter.closeDialog();
  row?.press();
  await waiter.settle();
  // A dialog that is still open, or a screen without lines, means that the order did not open.
  return !waiter.title() && waiter.lines.length > 0;
}
