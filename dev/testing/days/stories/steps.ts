/*
 * Scripted steps that drive a till through one action each and keep the book of expected orders in
 * step with what was tapped. The steps that order something open a table or the counter, put a
 * line on the bill through `add`, press a button and then set flags such as `isSent` themselves.
 * `payPart`, `discount`, `move` and `toDepartment` act on the ticket that is already open, so
 * another step has to open it first.
 */
import type { Order } from '../book';
import type { Trouble } from '../place/requests';
import { type Means, payAll } from '../waiter/paying';
import type { Waiter } from '../waiter/Waiter';

export const MINUTE = 60_000;

export async function add(waiter: Waiter, product: string, units: number): Promise<Order> {
  // The count of booked orders goes into the mark: after two orders the next one is marked `w2.0`.
  const no = waiter.book.orders.length;
  const [order] = waiter.newOrders({ no, dishes: [[product, units]] });
  if (!order) throw new Error('Nothing was ordered');
  await waiter.add(order);
  return order;
}

export async function send(waiter: Waiter, table: string, product = 'baklava', units = 1): Promise<Order> {
  await waiter.open(table);
  const order = await add(waiter, product, units);
  await waiter.press('GÖNDER');
  order.isSent = true;
  return order;
}

/** Leaves a held order on the counter's list. */
export async function hold(waiter: Waiter): Promise<void> {
  await waiter.toCounter();
  const order = await add(waiter, 'ayran', 3);
  order.isHeld = true;
  await waiter.press('ASKIYA AL');
  order.isSent = true;
}

export async function recall(waiter: Waiter): Promise<void> {
  await waiter.toCounter();
  await waiter.press(/Askida Adisyon$/);
  await waiter.press(/Adisyon #/);
}

/** Opens the first order of the day, which is neither at a table nor on hold. */
export async function openAtCounter(waiter: Waiter): Promise<void> {
  await waiter.toCounter();
  await waiter.press('Adisyonlar');
  await waiter.press(/1001/);
}

export const pay = (waiter: Waiter) => payAll(waiter, { dice: 1, isDoubleTap: false });

export async function payPart(waiter: Waiter, amount = '200', means: Means = 'Nakit'): Promise<void> {
  await waiter.press('ÖDEME AL');
  // One tap for each character, C before the digits: "200" becomes C, 2, 0, 0.
  for (const key of `C${amount}`) await waiter.tap(key);
  await waiter.press(means);
}

export async function discount(waiter: Waiter, amount: string): Promise<void> {
  await waiter.press('ÖDEME AL');
  for (const key of amount) await waiter.tap(key);
  await waiter.press('İskonto');
  // Matches whatever amount stands before the word; the first such button is taken.
  await waiter.tap(/ Yuvarlama/);
  await waiter.press('Kaydet');
}

export const arrange = ({ till }: Waiter, fault: Trouble['fault'], times: number, on: RegExp): void =>
  till.line?.arrange({ fault, times, from: 1, on });

/** The order's response is lost. Until the next `arrange` the till cannot look it up either. */
export async function sendUnconfirmed(
  waiter: Waiter,
  table: string,
  product: string,
  units: number,
): Promise<Order> {
  await waiter.open(table);
  const order = await add(waiter, product, units);
  // Set up only after the line is added, so that an earlier request cannot use up the single lost
  // response.
  arrange(waiter, 'response lost', 1, /ticketsv3|add-product/);
  await waiter.press('GÖNDER');
  arrange(waiter, 'never arrives', 99, /GET/);
  return order;
}

/** Splits units of the table's first line off, and leaves the plan open to place them. */
export async function split(waiter: Waiter, table: string, units: number): Promise<void> {
  await waiter.open(table);
  // Fewer units than the line has are picked with "(+)", so 2 of 5 takes two taps; otherwise the
  // whole line stays selected.
  await waiter.select(waiter.lines[0], units);
  await waiter.press('Bol');
}

export const move = async (waiter: Waiter, target: string): Promise<void> => {
  await waiter.press('Masa Degistir');
  await waiter.pressTable(target);
};

export async function toDepartment(waiter: Waiter, department: string): Promise<void> {
  await waiter.press('Departman Degistir');
  await waiter.press(department);
  await waiter.press('Kaydet');
}

export function expectFree({ till, book }: Waiter, table: string): void {
  const isOpen = till.restaurant.tickets.some(
    (ticket) => ticket.tableName === table && !ticket.isPaid && !ticket.isClosed && !ticket.isCanceled,
  );
  if (isOpen) book.problems.push(`not closed: ${table}`);
}

/** What makes a bill owe something again. */
export const MORE_TO_PAY: Record<string, (waiter: Waiter) => Promise<unknown>> = {
  'more is ordered': async (waiter) => {
    const order = await add(waiter, 'cay', 2);
    await waiter.press('GÖNDER');
    order.isSent = true;
  },
  'its gift is taken back': async (waiter) => {
    const { till, book } = waiter;
    const [order] = book.orders;
    // Negative units mean taking back. The book's first order must be the ticket's first line, or
    // the wrong order is noted.
    if (order) book.changes.push({ ...till.moment, order, state: 'Gifted', units: -1, isDone: false });
    await waiter.select(waiter.lines[0]);
    await waiter.press('Iptal');
  },
};
