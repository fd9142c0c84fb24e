import type { Deed } from '../deeds';
import { chooseLine } from './changing';
import type { Waiter } from './Waiter';

export async function moves(waiter: Waiter, { table, target, isDoubleTap }: Deed): Promise<void> {
  if (!(await waiter.open(table)) || !waiter.ticket?.id) return;
  if (!(await waiter.tap('Masa Degistir', { patience: 1000 }))) return;
  await waiter.settle();
  for (let press = 0; press < 3 && waiter.till.app?.isChangingTable(); press++) {
    await waiter.tap(new RegExp(`^${target}( |$)`), { isTwice: isDoubleTap });
    await waiter.settle();
    waiter.hear();
  }
}

/** Splits units of a line off and puts them on another table. */
export async function splits(waiter: Waiter, deed: Deed): Promise<void> {
  const { till, book } = waiter;
  if (!(await waiter.open(deed.table))) return;
  const { line, units } = chooseLine(waiter, deed);
  const order = line && book.orderOf(line);
  if (!order || !(await waiter.select(line, units)) || !waiter.find('Bol')) return;
  till.tell(` splits ${units} of ${line.quantity} × ${line.note} to ${deed.target}`);
  const { name, restaurant } = till;
  if (deed.trouble)
    order.troubledSplits.push({ ticketId: String(line.ticketId), till: name, at: restaurant.clock.now });
  await waiter.tap('Bol', { isTwice: deed.isDoubleTap });
  await waiter.settle();
  if (!till.app?.isSplitting()) return;
  await waiter.tap(new RegExp(`^${deed.target}( |$)`), { isTwice: deed.isDoubleTap });
  await waiter.settle();
}
