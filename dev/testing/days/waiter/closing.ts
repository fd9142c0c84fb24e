import { isOpen } from '../../../cloud/tickets';
import type { Ticket } from '../../../cloud/ticketTypes';
import { kurus } from '../../../terminal/sale';
import { isDebtSeparate } from '../audit/accepted';
import { TABLES } from '../deeds';
import type { Button } from '../place/drawn';
import { openListed } from './ordering';
import { payAll } from './paying';
import type { Waiter } from './Waiter';

/** Opens every table once, and compares what it owes with the cloud. */
export async function lookAround(waiter: Waiter): Promise<void> {
  const { till, book } = waiter;
  for (const table of TABLES) {
    await waiter.open(table);
    await waiter.settle();
    const ticket = till.restaurant.tickets.find(({ id }) => id === waiter.ticket?.id);
    if (ticket && kurus(ticket.remainingAmount) !== waiter.due)
      book.problems.push(
        `another total: ${till.name} shows ${waiter.due} for ${table}, which owes ${ticket.remainingAmount}`,
      );
  }
  await waiter.press('Cekmece Ac');
  const drawer = till.restaurant.slips.findLast((slip) => slip.till === till.name && !slip.lines.length);
  if (drawer && drawer.printer !== waiter.cashDesk) book.problems.push(`wrong drawer: ${drawer.printer}`);
  await waiter.toPlan();
}

/** The guests of a table get one bill, since no waiter opens a second one on purpose, beside those that are called back. */
export function checkTables({ till, book }: Waiter): void {
  const open = till.restaurant.bills.filter((ticket) => isOpen(ticket) && !ticket.returnTicket);
  for (const table of TABLES) {
    const own = open.filter(({ tableName }) => tableName === table);
    if (own.length > 1 && !isDebtSeparate(own))
      book.problems.push(
        `two bills: ${table} has ${own.map(({ ticketNumber }) => ticketNumber).join(' and ')}`,
      );
  }
}

/** Closes every ticket that is still open, and takes the money if it owes any. */
export async function closeAll(waiter: Waiter): Promise<void> {
  const { till, book } = waiter;
  for (const ticket of [...till.restaurant.bills]) {
    if (!isOpen(ticket)) continue;
    const name = `${ticket.ticketNumber} of ${ticket.tableName || ticket.departmentName}`;
    till.tell(`closes ${name}, which owes ${ticket.remainingAmount}`);
    till.deed++;
    waiter.hear();
    const isFound = ticket.tableId
      ? await waiter.open(ticket.tableName, ticket.ticketNumber)
      : await openAtCounter(waiter, ticket);
    if (!isFound || waiter.ticket?.id !== ticket.id) {
      // The till may have booked its payment on the way.
      if (isOpen(ticket)) book.problems.push(`cannot open: ${name} at closing time`);
      continue;
    }
    if (waiter.due > 0) await payAll(waiter, { dice: 1, isDoubleTap: false });
    // The first tap may only ask for a mandatory label.
    else for (let tap = 0; tap < 2 && isOpen(ticket); tap++) await waiter.press('KAPAT');
    if (isOpen(ticket)) book.problems.push(`cannot close: ${name}: ${waiter.text()}`);
  }
}

async function openAtCounter(waiter: Waiter, { ticketNumber, departmentName }: Ticket): Promise<boolean> {
  const choose = (rows: Button[]) => rows.find(({ name }) => name.includes(ticketNumber));
  await waiter.toCounter(departmentName);
  return (
    (await openListed(waiter, /Askida Adisyon$/, choose)) || (await openListed(waiter, 'Adisyonlar', choose))
  );
}
