import { kurus } from '../../../terminal/sale';
import type { Charge } from '../book';
import type { Deed } from '../deeds';
import type { Waiter } from './Waiter';

type Choice = Pick<Deed, 'dice' | 'isDoubleTap'>;

function startCharge({ till, ticket }: Waiter): Charge {
  const count = till.terminal.sales.length;
  return {
    deed: till.deed,
    till: till.name,
    ticketId: ticket?.id ?? undefined,
    shown: [],
    tappedAt: [],
    change: 0,
    isPaid: false,
    sales: [count, count],
  };
}

/** Taps the payment type with `shown` kuruş on the screen. */
async function charge(
  waiter: Waiter,
  own: Charge,
  shown: number,
  button: string,
  isTwice: boolean,
): Promise<void> {
  const { till, book, ticket } = waiter;
  own.ticketId ??= ticket?.id ?? undefined;
  own.shown.push(shown);
  own.tappedAt.push(till.restaurant.clock.now);
  if (!book.charges.includes(own)) book.charges.push(own);
  waiter.hear();
  await waiter.tap(button, { isTwice });
  await waiter.settle();
  own.sales[1] = till.terminal.sales.length;
}

export async function pays(waiter: Waiter, deed: Deed): Promise<void> {
  if ((await waiter.open(deed.table)) && waiter.lines.length) await payAll(waiter, deed);
}

/** With one tap. Returns true once the till shows the ticket as paid. */
export async function payAll(waiter: Waiter, { dice, isDoubleTap }: Choice): Promise<boolean> {
  const { till } = waiter;
  const own = startCharge(waiter);
  const button = dice % 2 ? 'NAKİT' : 'K.KARTI';
  for (let press = 0; press < 6; press++) {
    if (waiter.find(button)?.isDisabled !== false) return false;
    await charge(waiter, own, waiter.due, button, isDoubleTap);
    if (!waiter.isOn()) return false;
    const errors = waiter.hear();
    if (!waiter.isAtSale() || !waiter.lines.length) {
      own.isPaid = !errors.some((text) => /zaten ödenmiş|artık açık değil/.test(text));
      return own.isPaid;
    }
    till.tell(` still sees the bill: ${errors.join(' | ')}`);
    await till.pause(4000);
  }
  return false;
}

export const paysPart = (waiter: Waiter, deed: Deed): Promise<void> =>
  payPart(waiter, deed, async () => {
    for (const key of deed.dice % 3 ? 'C20' : 'C33.33') await waiter.tap(key, { pause: 20 });
  });

export const paysLine = (waiter: Waiter, deed: Deed): Promise<void> =>
  payPart(waiter, deed, async () => {
    // Each tap selects one more unit.
    for (let tap = 0; tap <= deed.dice % 9; tap++) {
      const lines = waiter.buttons().filter(({ name }) => /^\d+,00 .*₺$/.test(name));
      lines[(deed.dice + tap) % (lines.length || 1)]?.press();
      await waiter.till.pause(400);
    }
  });

/** Takes the amount that `enter` puts into the payment dialog. */
async function payPart(waiter: Waiter, deed: Deed, enter: () => Promise<void>): Promise<void> {
  const { till } = waiter;
  if (!(await waiter.open(deed.table)) || !waiter.lines.length) return;
  const own = startCharge(waiter);
  const isCash = deed.dice % 2 === 1;
  for (let attempt = 0; attempt < 4; attempt++) {
    // The guest splits the payment on the terminal.
    if (till.pavo?.IsPartial) return charge(waiter, own, waiter.due, 'ÖDEME AL', deed.isDoubleTap);
    if (!waiter.title() && !(await waiter.tap('ÖDEME AL', { patience: 1000 }))) return;
    await waiter.settle();
    if (!waiter.title()) return;
    await enter();
    const typed = kurus(till.app?.typedAmount() ?? 0);
    if (!typed) return;
    const { due } = waiter;
    // Only cash that does not go through the terminal can be more than what is due.
    const givesChange = isCash && !till.pavo;
    own.change = givesChange ? Math.max(0, typed - due) : 0;
    const paymentCount = waiter.ticket?.payments?.length ?? 0;
    till.tell(` takes ${typed / 100} of ${due / 100}`);
    const shown = givesChange ? typed : Math.min(typed, due);
    await charge(waiter, own, shown, isCash ? 'Nakit' : 'Kredi Kartı', deed.isDoubleTap);
    if (!waiter.isOn()) return;
    const errors = waiter.hear();
    const isOnBill = (waiter.ticket?.payments?.length ?? 0) > paymentCount;
    // A till with a terminal may have tried again after showing an error.
    own.isPaid = errors.length ? Boolean(till.pavo) && isOnBill : isOnBill || !waiter.isAtSale();
    if (own.isPaid) return;
    till.tell(` did not get it: ${errors.join(' | ')}`);
    await till.pause(4000);
  }
}

export async function paymentCancels(waiter: Waiter, { table, isDoubleTap }: Deed): Promise<void> {
  if (!(await waiter.open(table)) || !(await waiter.tap('Iptal Islemleri', { patience: 1000 }))) return;
  await waiter.settle();
  await waiter.tap(/ödemesini iptal et$/, { patience: 1000, isTwice: isDoubleTap });
  await waiter.settle();
}

export async function billCancels(waiter: Waiter, { table, isDoubleTap }: Deed): Promise<void> {
  if (!(await waiter.open(table)) || !waiter.ticket?.id) return;
  await waiter.tap('Adisyon Iptal', { patience: 1000, isTwice: isDoubleTap });
  await waiter.settle();
}
