import type { TicketItem } from '@/data/tickets/ticketTypes';
import { kurus } from '../../../terminal/sale';
import { type Charge, markOf } from '../book';
import type { Deed } from '../deeds';
import type { Waiter } from './Waiter';

export type Choice = Pick<Deed, 'dice' | 'isDoubleTap'>;

/** A payment type, by its name in the payment dialog. */
export type Means = 'Nakit' | 'Kredi Kartı' | 'Yemek Kartı' | 'Cari';

const MEANS: Means[] = ['Kredi Kartı', 'Nakit', 'Kredi Kartı', 'Nakit', 'Yemek Kartı', 'Cari'];
const AMOUNTS = ['20', '33.33', '20', '0.07', '250.5'];
const ONE_TAP_BUTTONS = { 'Kredi Kartı': 'K.KARTI', Nakit: 'NAKİT', 'Yemek Kartı': 'Y.KARTI' };

/** The name in the list of customers. */
export const customerOf = (dice: number): RegExp => (dice % 4 < 2 ? /^Ayşe/ : /^Can/);

const itemAt = <Item>(items: readonly Item[], dice: number) => items[dice % items.length] as Item;

/** A guest who pays is charged once, also if the waiter taps several buttons. */
function startCharge(waiter: Waiter, means: Means): Charge {
  const { till, lines, book } = waiter;
  const earlier = book.charges.findLast(({ till: name }) => name === till.name);
  const isSame = earlier?.deed === till.deed && isOnScreen(earlier, lines);
  return isSame ? Object.assign(earlier, { means }) : newCharge(waiter, means);
}

export const newCharge = ({ till, ticket, lines }: Waiter, means: Means): Charge => ({
  ...till.moment,
  deed: till.deed,
  dishes: lines.map(markOf),
  ticketId: ticket?.id ?? undefined,
  means,
  shown: [],
  seen: [],
  change: 0,
  isPaid: false,
});

/** Taps the payment type with `shown` kuruş on the screen. */
async function charge(
  waiter: Waiter,
  own: Charge,
  shown: number,
  button: string,
  isTwice: boolean,
): Promise<void> {
  noteCharge(waiter, own, shown);
  waiter.hear();
  await waiter.press(button, { isTwice });
  if (waiter.title() === 'Yemek Kartı Seçimi') await waiter.press('Yemek Kartı', { isTwice });
}

export function noteCharge(waiter: Waiter, own: Charge, shown: number): void {
  const { book, ticket } = waiter;
  own.ticketId ??= ticket?.id ?? undefined;
  own.shown.push(shown);
  if (shown === waiter.due)
    own.seen = (ticket?.payments ?? []).flatMap(({ id = '', mediatorPaymentReference = '' }) => [
      id,
      mediatorPaymentReference,
    ]);
  if (!book.charges.includes(own)) book.charges.push(own);
}

/** The waiter has tapped the button without waiting for what follows. */
export const noteQuickPayment = (waiter: Waiter, button: string): void =>
  noteCharge(waiter, startCharge(waiter, button === 'NAKİT' ? 'Nakit' : 'Kredi Kartı'), waiter.due);

const isOnScreen = ({ dishes }: Charge, lines: TicketItem[]): boolean =>
  lines.some((line) => dishes.includes(markOf(line)));

/** The bill is no longer on the screen. */
const hasLeft = (waiter: Waiter, own: Charge): boolean =>
  !waiter.isAtSale() || !isOnScreen(own, waiter.lines);

export async function pays(waiter: Waiter, deed: Deed): Promise<void> {
  if ((await waiter.open(deed.table)) && waiter.lines.length) await payAll(waiter, deed);
}

/** Takes the whole rest, with one tap if there is a button for it. Returns true once the till shows the ticket as paid. */
export async function payAll(waiter: Waiter, choice: Choice): Promise<boolean> {
  const { till } = waiter;
  const own = startCharge(waiter, itemAt(MEANS, choice.dice));
  for (let press = 0; press < 6; press++) {
    const button = own.means === 'Cari' ? undefined : waiter.find(ONE_TAP_BUTTONS[own.means]);
    // After a mandatory label the payment dialog opens.
    if (!button) return payInDialog(waiter, choice);
    if (button.isDisabled) return false;
    await charge(waiter, own, waiter.due, button.name, choice.isDoubleTap);
    if (!waiter.isOn()) return false;
    const errors = waiter.hear();
    if (hasLeft(waiter, own)) {
      own.isPaid = !errors.some((text) =>
        /zaten ödenmiş|artık açık değil|Ödeme kaydedilemedi|tutarı değişti|oluşturulamadı/.test(text),
      );
      return own.isPaid;
    }
    till.tell(` still sees the bill: ${errors.join(' | ')}`);
    await till.pause(4000);
    // The guest has had enough of the terminal.
    if (choice.dice % 7 === 0) own.means = 'Nakit';
  }
  return false;
}

export async function paysPart(waiter: Waiter, deed: Choice & Pick<Deed, 'table'>): Promise<void> {
  const enter = async () => {
    for (const key of `C${itemAt(AMOUNTS, deed.dice)}`) await waiter.tap(key, { pause: 20 });
  };
  if (await waiter.open(deed.table)) await payInDialog(waiter, deed, enter);
}

export async function paysLine(waiter: Waiter, deed: Deed): Promise<void> {
  const enter = async () => {
    // Each tap selects one more unit.
    for (let tap = 0; tap <= deed.dice % 9; tap++) {
      const lines = waiter.buttons().filter(({ name }) => /^\d+,00 .*₺$/.test(name));
      lines[(deed.dice + tap) % (lines.length || 1)]?.press();
      await waiter.till.pause(400);
    }
  };
  if (await waiter.open(deed.table)) await payInDialog(waiter, deed, enter);
}

/** Takes the amount that `enter` puts into the payment dialog, or the whole rest. */
async function payInDialog(waiter: Waiter, choice: Choice, enter?: () => Promise<void>): Promise<boolean> {
  const { till } = waiter;
  const { bookings } = till.restaurant;
  if (!waiter.lines.length) return false;
  const own = startCharge(waiter, itemAt(MEANS, choice.dice));
  // Opening the bill may have booked an earlier charge.
  const earlierBookings = bookings.length;
  for (let attempt = 0; attempt < 4; attempt++) {
    // The guest splits the payment on the terminal.
    if (till.pavo?.IsPartial && !waiter.title()) {
      await charge(waiter, own, waiter.due, 'ÖDEME AL', choice.isDoubleTap);
      // Some orders are paid in the dialog all the same.
      if (!waiter.title()) return false;
    }
    if (!waiter.title() && !(await waiter.press('ÖDEME AL', { patience: 1000 }))) return false;
    if (!waiter.title()) return false;
    await chooseMeans(waiter, own, choice);
    await enter?.();
    const typed = kurus(till.app?.typedAmount() ?? 0);
    if (!typed) return false;
    const { due } = waiter;
    // Only cash that does not go through the terminal can be more than what is due.
    const givesChange = own.means === 'Nakit' && !till.pavo;
    own.change = givesChange ? Math.max(0, typed - due) : 0;
    const bookingCount = bookings.length;
    till.tell(` takes ${typed / 100} of ${due / 100}`);
    const shown = givesChange ? typed : Math.min(typed, due);
    await charge(waiter, own, shown, own.means, choice.isDoubleTap);
    if (!waiter.isOn()) return false;
    const errors = waiter.hear();
    // Also if the till finds only at the next tap that an earlier one was stored.
    const isOnBill = bookings
      .slice(earlierBookings)
      .some(
        (booking) =>
          booking.till === till.name && waiter.ticket?.payments?.some(({ id }) => id === booking.paymentId),
      );
    const isGone = hasLeft(waiter, own);
    // Without a closed bill the till shows no change: the cash pays what has been ordered since.
    if (!isGone) own.change = 0;
    // A till with a terminal may have tried again after showing an error, or have booked another ticket's charge.
    const isBooked = bookings
      .slice(bookingCount)
      .some((booking) => booking.till === till.name && booking.ticketId === own.ticketId);
    own.isPaid = isOnBill || (errors.length ? Boolean(till.pavo) && isBooked : isGone);
    if (own.isPaid) return true;
    till.tell(` did not get it: ${errors.join(' | ')}`);
    await till.pause(4000);
  }
  return false;
}

/** Makes the button of the payment type appear. */
async function chooseMeans(waiter: Waiter, own: Charge, { dice }: Choice): Promise<void> {
  if (own.means === 'Yemek Kartı' && !waiter.find('Yemek Kartı')) await waiter.tap(/^Yemek Kartları/);
  if (own.means !== 'Cari') return;
  if (waiter.find('Cari Seç') && (await waiter.press('Cari Seç'))) await waiter.press(customerOf(dice));
  own.customer = waiter.ticket?.customerName ?? undefined;
}

export async function paymentCancels(
  waiter: Waiter,
  { table, isDoubleTap }: Pick<Deed, 'table' | 'isDoubleTap'>,
): Promise<void> {
  if (await waiter.open(table)) await cancelPayment(waiter, isDoubleTap);
}

export async function cancelPayment(waiter: Waiter, isTwice: boolean): Promise<void> {
  if (await waiter.press('Iptal Islemleri', { patience: 1000 }))
    await waiter.press(/ödemesini iptal et$/, { patience: 1000, isTwice });
}

export async function billCancels(waiter: Waiter, { table, isDoubleTap }: Deed): Promise<void> {
  if (!(await waiter.open(table)) || !waiter.ticket?.id) return;
  await waiter.press('Adisyon Iptal', { patience: 1000, isTwice: isDoubleTap });
}
