import type { Order } from '../book';
import { noteChange } from './changing';
import { noteSplit } from './moving';
import { noteHold } from './ordering';
import { noteQuickPayment } from './paying';
import type { Waiter } from './Waiter';

/** What a waiter in a hurry taps next, and what the book then has to know. */
const NEXT: [name: RegExp, note?: (waiter: Waiter, button: string) => unknown][] = [
  [/^Geri$/],
  [/^(GÖNDER|KAPAT)$/],
  [/^(Yazdır|Gel-Al|Masa (Degistir|Sec))$/],
  // The guest splits the payment on the terminal.
  [/^ÖDEME AL$/, (waiter) => waiter.till.pavo?.IsPartial && noteQuickPayment(waiter, 'K.KARTI')],
  [/^Salon \d/],
  [/^ASKIYA AL$/, noteHold],
  [/^(NAKİT|K\.KARTI)$/, noteQuickPayment],
  [/^(Ikram|Iade|Zayi|Iptal)$/, noteChange],
  [/^Bol$/, noteSplit],
  [/^Corba /],
  [/^(Adisyon (Notu|Iptal)|Iptal Islemleri|Servis Ücreti|Cari (Sec|Iptal)|Numaratör)$/],
  [/^(Kaydet|Kapat|Vazgeç|İptal)$/],
  [/^(Yanlış|Döküldü|Doğum)/],
  [/^(Ürünler|Sepet|Paket|Açık Adisyonlar|Adisyonlar|.*Askida Adisyon)$/],
  // A line that was sent, and its number of units.
  [/^\d+ \D.* ₺/],
  [/^\([+-]\)$/],
];

/** Taps the next thing before the till has answered. */
export async function tapAhead(waiter: Waiter): Promise<void> {
  const { till, book } = waiter;
  await till.pause(50 + till.dice() ** 2 * 3000);
  // An error makes the waiter look.
  if (till.messages.some(({ level }) => level === 'error' || level === 'warning')) return;
  const oneOf = <Item>(items: Item[]) => items[Math.floor(till.dice() * items.length)];
  const soup = `Corba ${till.deed}`;
  const isOrdered = book.orders.some(({ marks }) => marks.includes(soup));
  const isMeant = (name: string) => {
    if (name.startsWith('Corba')) return !isOrdered && name.startsWith(`${soup} `);
    // That would take a new dish off the order.
    return !/^(Iptal|\([+-]\))$/.test(name) || till.app?.selectedLines().every(({ isSendDb }) => isSendDb);
  };
  const buttons = waiter.buttons().filter(({ name, isDisabled }) => !isDisabled && isMeant(name));
  const choices = NEXT.map(([name, note]) => ({ note, own: buttons.filter((each) => name.test(each.name)) }));
  const { note, own = [] } = oneOf(choices.filter((choice) => choice.own.length)) ?? {};
  const button = oneOf(own);
  if (!button) return;
  till.tell(` taps ${button.name} at once`);
  note?.(waiter, button.name);
  button.press({ pageX: 900, pageY: 900 });
  if (button.name.startsWith(soup)) await orderSoup(waiter, soup);
}

/** A dish that the screen shows on the ticket is ordered, unless the till warns or asks. */
async function orderSoup(waiter: Waiter, soup: string): Promise<void> {
  const { till } = waiter;
  const product = `corba-${till.deed}`;
  const [order] = waiter.newOrders({ no: till.deed, dishes: [[product, 1]] }) as [Order];
  order.marks = [soup];
  waiter.notePrice(order);
  await till.pause(100);
  // It may still appear, once the till has done the last step.
  if (!waiter.linesOf(order).length) return till.tell(' does not see it yet');
  const { interruptions } = till;
  waiter.onLeaving = () => {
    order.isSent = till.interruptions === interruptions;
  };
}
