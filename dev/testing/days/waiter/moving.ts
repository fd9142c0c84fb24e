/*
 * Moves a whole ticket to another table, or splits units of one line off it, by pressing what the
 * till shows. A split goes into the book just before Bol is pressed, so the order already names
 * its ticket when the till starts to act.
 */
import { markOf } from '../book';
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

export function noteSplit({ till, book }: Waiter): void {
  for (const line of till.app?.selectedLines() ?? []) {
    const split = { ...till.moment, ticketId: String(line.ticketId) };
    book.orderOf(line)?.splits.push(split);
  }
}

/** Splits units of a line off and puts them on another table. */
export async function splitLine(waiter: Waiter, deed: Deed): Promise<void> {
  const { till, book } = waiter;
  const { line, units } = chooseLine(waiter, deed);
  if (!line || !book.orderOf(line)) return;
  await waiter.select(line, units);
  // Without this button nothing can be split, and noting it anyway would leave the book with a
  // split that was never asked for.
  if (!waiter.find('Bol')) return;
  till.tell(` splits ${units} of ${line.quantity} × ${markOf(line)} to ${deed.target}`);
  noteSplit(waiter);
  await waiter.press('Bol', { isTwice: deed.isDoubleTap });
  if (!till.app?.isSplitting()) return;
  await waiter.pressTable(deed.target, { isTwice: deed.isDoubleTap });
}
