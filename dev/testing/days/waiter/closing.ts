import { TABLES } from '../deeds';
import { payAll } from './paying';
import type { Waiter } from './Waiter';

/** Opens every table once. */
export async function lookAround(waiter: Waiter): Promise<void> {
  for (const table of TABLES) {
    await waiter.open(table);
    await waiter.settle();
  }
  await waiter.toPlan();
}

/** Takes the money for every ticket that is still open. */
export async function closeAll(waiter: Waiter): Promise<void> {
  const { till, book } = waiter;
  for (const ticket of [...till.restaurant.bills]) {
    if (ticket.isPaid || ticket.isClosed || ticket.isCanceled) continue;
    const name = `${ticket.ticketNumber} of ${ticket.tableName || ticket.departmentName}`;
    till.tell(`closes ${name}, which owes ${ticket.remainingAmount}`);
    till.deed++;
    waiter.hear();
    const isOpen = ticket.tableId
      ? await waiter.open(ticket.tableName, ticket.ticketNumber)
      : (await waiter.toCounter()) && (await recall(waiter, ticket.ticketNumber));
    if (!isOpen || waiter.ticket?.id !== ticket.id)
      book.problems.push(`cannot open: ${name} at closing time`);
    else if (waiter.due > 0 && !(await payAll(waiter, { dice: 1, isDoubleTap: false })))
      book.problems.push(`cannot close: ${name}: ${waiter.text()}`);
  }
}

async function recall(waiter: Waiter, ticketNumber: string): Promise<boolean> {
  for (const list of [/Askida Adisyon$/, 'Adisyonlar']) {
    if (!(await waiter.tap(list, { patience: 3000 }))) continue;
    await waiter.settle();
    const row = waiter.buttons().find(({ name }) => name.includes(ticketNumber));
    if (row) {
      row.press();
      await waiter.settle();
      return true;
    }
    await waiter.tap('Kapat');
  }
  return false;
}
