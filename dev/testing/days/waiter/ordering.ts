import type { Order } from '../book';
import type { Deed } from '../deeds';
import { payAll } from './paying';
import type { Waiter } from './Waiter';

const confirm = (orders: Order[]): void => {
  for (const order of orders) order.isSent = true;
};

/** Sends an order. After an error the waiter looks at the table again and orders only what is missing. */
export async function orders(waiter: Waiter, deed: Deed): Promise<void> {
  const { till } = waiter;
  const wanted = waiter.newOrders(deed);
  for (let visit = 0; visit < 6; visit++) {
    if (!(await waiter.open(deed.table))) continue;
    const missing = wanted.filter((order) => !waiter.linesOf(order).length && !isElsewhere(waiter, order));
    if (visit && !missing.length && waiter.lines.every(({ isSendDb }) => isSendDb)) {
      till.tell(' sees that everything is there');
      return confirm(wanted);
    }
    for (const order of missing) {
      if (visit) order.marks.push(`${order.marks[0]}-${visit}`);
      await waiter.add(order);
    }
    if (!visit && deed.dice % 4 === 0 && (await waiter.tap('(+)', { patience: 0 }))) {
      for (const order of missing) order.units = waiter.linesOf(order)[0]?.quantity ?? order.units;
    }
    for (let press = 0; press < (deed.isPersistent ? 4 : 1); press++) {
      if (!(await waiter.tap(/^(GÖNDER|KAPAT)$/, { isTwice: deed.isDoubleTap }))) break;
      await waiter.settle();
      if (waiter.isAtPlan()) return confirm(wanted);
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
  return till.restaurant.lines.some(
    ({ note, ticketId }) => marks.includes(String(note)) && !isHere(ticketId),
  );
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

async function hold(waiter: Waiter, { isDoubleTap }: Deed, wanted: Order[] = []): Promise<void> {
  const { till } = waiter;
  for (const order of wanted) order.isHeld = true;
  for (let press = 0; press < 5; press++) {
    if (!(await waiter.tap('ASKIYA AL', { isTwice: isDoubleTap }))) return;
    await waiter.settle();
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

/** Recalls a held order, and pays it, adds to it, holds it again or takes it to a table. */
export async function recalls(waiter: Waiter, deed: Deed): Promise<void> {
  if (!(await waiter.toCounter()) || !(await recall(waiter, deed.dice))) return;
  const choice = Math.floor(deed.dice / 11) % 5;
  if (choice < 2) await payAll(waiter, deed);
  else if (choice === 2) await addAndHold(waiter, deed);
  else if (choice === 3) await hold(waiter, deed);
  else if (await waiter.tap('Masa Sec', { patience: 1000 })) {
    await waiter.settle();
    if (!waiter.isAtPlan()) return;
    await waiter.tap(new RegExp(`^${deed.target}( |$)`));
    await waiter.settle();
  }
}

async function recall(waiter: Waiter, dice: number): Promise<boolean> {
  if (!(await waiter.tap(/Askida Adisyon$/, { patience: 3000 }))) return false;
  await waiter.settle();
  const held = waiter.buttons().filter(({ name }) => /Adisyon #/.test(name));
  const row = held[dice % (held.length || 1)];
  waiter.till.tell(` recalls ${row?.name ?? 'nothing'}`);
  row?.press();
  await waiter.settle();
  return Boolean(row) && !waiter.title() && waiter.lines.length > 0;
}
