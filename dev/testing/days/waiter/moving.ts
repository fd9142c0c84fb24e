import type { Deed } from '../deeds';
import { chooseLine } from './changing';
import type { Waiter } from './Waiter';

export async function moves(waiter: Waiter, { table, target, isDoubleTap }: Deed): Promise<void> {
  if (!(await waiter.open(table)) || !waiter.ticket?.id) return;
  if (!(await waiter.press('Masa Degistir', { patience: 1000 }))) return;
  for (let press = 0; press < 3 && waiter.till.app?.isChangingTable(); press++) {
    await waiter.pressTable(target, { isTwice: isDoubleTap });
    waiter.hear();
  }
}

export async function splits(waiter: Waiter, deed: Deed): Promise<void> {
  if (await waiter.open(deed.table)) await splitLine(waiter, deed);
}

/** Splits units of a line off and puts them on another table. */
export async function splitLine(waiter: Waiter, deed: Deed): Promise<void> {
  const { till, book } = waiter;
  const { line, units } = chooseLine(waiter, deed);
  const order = line && book.orderOf(line);
  if (!order) return;
  await waiter.select(line, units);
  if (!waiter.find('Bol')) return;
  till.tell(` splits ${units} of ${line.quantity} × ${line.note} to ${deed.target}`);
  const { name, restaurant } = till;
  order.splits.push({ ticketId: String(line.ticketId), till: name, at: restaurant.clock.now });
  await waiter.press('Bol', { isTwice: deed.isDoubleTap });
  if (!till.app?.isSplitting()) return;
  await waiter.pressTable(deed.target, { isTwice: deed.isDoubleTap });
}
