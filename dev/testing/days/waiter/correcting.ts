/*
 * Reopens a bill that was paid or cancelled, makes one correction and has it settled again.
 * `callsBack` picks the bill from the dice and lets `callBack` open it, goes on only once the sale
 * screen has arrived, and may cancel a payment before the correction. What is due afterwards
 * decides between paying and just closing.
 */
import { isOpen } from '../../../cloud/tickets';
import type { Ticket } from '../../../cloud/ticketTypes';
import { kurus } from '../../../terminal/sale';
import type { Deed } from '../deeds';
import { changeSome, chooseLine, GIFT, RETURN } from './changing';
import { cancelPayment, payAll } from './paying';
import type { Waiter } from './Waiter';

/** Every order has one price. */
async function changePrice(waiter: Waiter, deed: Deed): Promise<void> {
  const { till, book } = waiter;
  const { line } = chooseLine(waiter, deed);
  const order = line && book.orderOf(line);
  // An order spread over several lines is left alone, as a new price on one of them would give it
  // two.
  if (!order || till.restaurant.lines.filter((own) => book.orderOf(own) === order).length > 1) return;
  await waiter.select(line);
  if (!(await waiter.press('Fiyat Degistir', { patience: 1000, isCareful: true }))) return;
  const price = deed.dice % 3 ? '15' : '300';
  await waiter.type(price);
  // Noted before saving, so the book knows the possible price even if no confirmation comes.
  order.doubtfulPrice = kurus(Number(price));
  await waiter.press('Kaydet', { isTwice: deed.isDoubleTap });
  if (till.messages.some(({ text }) => text === 'Fiyat güncellendi.')) order.price = order.doubtfulPrice;
}

const CORRECTIONS = [changeSome(RETURN), changeSome(GIFT), changePrice];

/** Chooses the bill in the report of all. */
export async function callBack(waiter: Waiter, ticket: Ticket | undefined): Promise<void> {
  if (!ticket) return;
  const { till } = waiter;
  const { id, ticketNumber: number, departmentName: name = '', isCanceled } = ticket;
  till.tell(` calls ${number} back`);
  const status = isCanceled ? 'İptal' : 'Ödenmiş';
  void till.app?.callBack({ id, number, department: { name, type: 0 }, status });
  await waiter.settle();
}

/** Notices a mistake on a bill that was paid or cancelled, and corrects it. Then the guest pays again. */
export async function callsBack(waiter: Waiter, deed: Deed): Promise<void> {
  const { till } = waiter;
  const { dice, isDoubleTap } = deed;
  await waiter.toPlan();
  const ended = till.restaurant.bills.filter((ticket) => !isOpen(ticket));
  const cancelled = dice % 2 ? ended.find(({ isCanceled }) => isCanceled) : undefined;
  await callBack(waiter, cancelled ?? ended[dice % (ended.length || 1)]);
  if (!waiter.arrive()) return;
  if (dice % 5 < 2) await cancelPayment(waiter, isDoubleTap);
  waiter.hear();
  // Dice 15 looks for a cancelled bill first, cancels a payment (15 % 5 = 0) and changes a price
  // (2 % 3 = 2).
  await CORRECTIONS[Math.floor(dice / 7) % CORRECTIONS.length]?.(waiter, deed);
  if (waiter.title()) await waiter.closeDialog();
  if (waiter.due > 0) await payAll(waiter, deed);
  else await waiter.press('KAPAT', { patience: 1000 });
}
